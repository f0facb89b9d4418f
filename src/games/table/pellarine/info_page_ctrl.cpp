#include "games/table/pellarine/info_page_ctrl.h"

REGISTER_COMPONENT(Pellarine_InfoPageCtrl)

void Pellarine_InfoPageCtrl::open(const Pellarine_GameData& data) {
  using enum PellarineProtocol::EM_BET_LIMIT;
  constexpr int kClasses[] = {BET_LIMIT_TRIPLE, BET_LIMIT_SINGLE, BET_LIMIT_SINGLE,
                              BET_LIMIT_SINGLE, BET_LIMIT_MATCH,  BET_LIMIT_MATCH};
  const Pellarine_ThemeInfo& theme = data.m_ThemeSetting;
  for (size_t row = 0; row < odds.size(); ++row) {
    minBets[row]->text = text::number(table::entryOf(theme.m_vecMinBet, kClasses[row]), "N0");
    maxBets[row]->text = text::number(table::entryOf(theme.m_vecMaxBet, kClasses[row]), "N0");
    odds[row]->text = text::number(table::entryOf(data.m_vecOdds, int(row))) + ":1";
  }
  totalBets[0]->text = text::number(theme.m_iMinTotalBet, "N0");
  totalBets[1]->text = text::number(theme.m_iMaxTotalBet, "N0");
  pages->root->setActive(true);
}
