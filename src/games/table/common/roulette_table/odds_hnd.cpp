#include "games/table/common/roulette_table/odds_hnd.h"

REGISTER_COMPONENT(RL_OddsHnd)

void RL_OddsHnd::setOddsValue(const roulette_table::RoomSetting& room) {
  const auto fill = [](const std::vector<Ref<Label>>& rows, const roulette_table::Numbers& limits) {
    for (size_t i = 0; i < std::min(rows.size(), limits.size()); ++i) rows[i]->text = text::number(limits[i]);
  };
  fill(m_arrMinBetTxt, room.m_vecMinBet);
  fill(m_arrMaxBetTxt, room.m_vecMaxBet);
  m_txtMinBet->text = text::number(room.m_iMinBet);
  m_txtMaxBet->text = text::number(room.m_iMaxBet);
}
