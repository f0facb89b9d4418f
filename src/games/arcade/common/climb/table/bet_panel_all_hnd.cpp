/*
 * Passes changes of the record on to the panels, and presses on the panels to whoever listens to
 * the pressed event. A press does not alter a panel here: the bet shows only when the record's
 * book reports a change. Panels are indexed by bet id, while the lights along the edges follow the
 * monkeys.
 */
#include "games/arcade/common/climb/table/bet_panel_all_hnd.h"

#include "games/arcade/common/climb/board/bet_panel_record.h"
#include "games/arcade/common/climb/table/bet_panel_show.h"

REGISTER_COMPONENT(climb::BetPanelAllHnd)

namespace climb {

void BetPanelAllHnd::onCreate() {
  record->book.changed.add({this, [this](int id) { panel(id).showBet(record->book.bet(id)); }});
  for (int id = 0; id < kBets; ++id)
    panel(id).m_uibBetBG->down.add({this, [this, id] {
      // Both must allow it: the switch for the whole board and the state of the single panel.
      if (m_listens && panel(id).m_uibBetBG->interactable) pressed(id);
    }});
}

void BetPanelAllHnd::_SetBetOdds(const Numbers& odds) {
  record->setOdds(odds);
  // Read back from the record, so that the panels show what it holds and not the list passed in.
  for (int id = 0; id < kBets; ++id) panel(id).showOdds(record->odds[size_t(id)]);
}

void BetPanelAllHnd::BetPanelAllEnable() {
  for (const auto& each : m_vecBetPanelShow) each->BetPanelEnable();
}

void BetPanelAllHnd::BetPanelAllDisable() {
  for (const auto& each : m_vecBetPanelShow) each->BetPanelDisable();
}

void BetPanelAllHnd::BetPanelNoBetDisable() {
  for (const auto& each : m_vecBetPanelShow) each->BetPanelNoBetDisable();
}

void BetPanelAllHnd::MultiBetInit() {
  for (const auto& each : m_vecBetPanelShow) each->ChkMultiCoin(0, 0);
}

void BetPanelAllHnd::endCoinDrops() {
  for (const auto& each : m_vecBetPanelShow) each->stopAll();
}

void BetPanelAllHnd::LightEffectInit() {
  for (size_t i = 0; i < m_vecLightEft_L.size(); ++i) {
    m_vecLightEft_L[i]->picture = m_vecLightNor[i];
    // The top row runs backwards, from monkey 6 at index 0 to monkey 2 at index 4.
    m_vecLightEft_T[i]->picture = m_vecLightNor[kMonkeys - 1 - i];
  }
}

void BetPanelAllHnd::ChkPanelShow(const Draw& draw) {
  for (int id = 0; id < kBets; ++id) {
    panel(id).showResult(draw.wins(id));
    if (isSideBet(id) || !draw.wins(id)) continue;
    const auto [left, top] = pairOf(id);
    // For the pair 2-5 this lights index 1 on the left and index 1 on top. Lights only go on here;
    // LightEffectInit puts them out.
    m_vecLightEft_L[size_t(left - 1)]->picture = m_vecLightWin[size_t(left - 1)];
    m_vecLightEft_T[size_t(kMonkeys - top)]->picture = m_vecLightWin[size_t(top - 1)];
  }
}

}  // namespace climb
