#include "games/slots/fennow_plus/odds_table.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::OddsTable)

void OddsTable::SetOddsNumber(const std::vector<int32_t>& odds) {
  m_odds = odds;
  for (int row = 0; row < int(m_oddsNumber.size()); ++row) SetMode(row, true);
}

void OddsTable::SetMode(int row, bool beShowOdds) {
  m_oddsNumber.at(size_t(row))->text = beShowOdds ? "x" + text::number(m_odds.at(size_t(row))) : "?";
}

void OddsTable::ReadyState() {
  m_flash.stop();
  for (const Ref<Object>& light : m_focus) light->setActive(false);
}

void OddsTable::FlashOdds(int row, float each, int times) {
  m_flash.stop();
  m_flash = start(_Flash(row, each, times));
}

Routine OddsTable::_Flash(int row, float each, int times) {
  for (bool isLit = true; times != 0; isLit = !isLit, --times) {
    SetDark(row, !isLit);
    co_await seconds(each);
  }
}

}  // namespace FennowPlus
