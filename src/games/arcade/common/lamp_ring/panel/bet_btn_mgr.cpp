#include "games/arcade/common/lamp_ring/panel/bet_btn_mgr.h"

REGISTER_COMPONENT(lamp_ring::BetBtnMgr)
REGISTER_COMPONENT(lamp_ring::BetCheckMgr)

namespace lamp_ring {

void BetBtnMgr::onCreate() {
  book.rules.ignoresPressAtMax = true;
  book.changed.add({this, [this](int field) { m_vecBetBtn[size_t(field)]->setBet(book.bet(field)); }});
  for (int field = 0; field < kFields; ++field)
    m_vecBetBtn[size_t(field)]->m_cbOnBtnPressed.set({this, [this, field] { pressed(field); }});
}

void BetBtnMgr::setLimits(const ThemeInfo& theme) {
  book.limits = {theme.m_iMinGate, theme.m_iMaxGate, 0, 0, {}, {}};
  for (int field = 0; field < kFields; ++field) {
    book.limits.m_vecMinBet.push_back(theme.minOf(field));
    book.limits.m_vecMaxBet.push_back(theme.maxOf(field));
  }
}

void BetBtnMgr::clear() {
  book.nextRound();
  setOdds({});
  setAllStatus(BetBtnHnd::LOCK_DARK);
  clearEfft();
}

void BetBtnMgr::clearEfft() {
  for (const auto& button : m_vecBetBtn) button->m_shineEfftHnd->clear();
}

void BetBtnMgr::setOdds(const Amounts& odds) {
  for (size_t field = 0; field < kFields; ++field) m_vecBetBtn[field]->setOdds(field < odds.size() ? odds[field] : 0);
}

void BetBtnMgr::setAllStatus(BetBtnHnd::Status stu) {
  for (const auto& button : m_vecBetBtn) button->setStatus(stu);
}

void BetBtnMgr::showStopBetting() {
  for (const auto& button : m_vecBetBtn)
    button->setStatus(button->hasBet() ? BetBtnHnd::LOCK_BRIGHT : BetBtnHnd::LOCK_DARK);
}

void BetBtnMgr::showResult(const PrizeInfo& prize) {
  for (int field = 0; const auto& button : m_vecBetBtn) {
    const bool wins = prize.wins(field++);
    button->setStatus(wins ? BetBtnHnd::LOCK_BRIGHT : BetBtnHnd::LOCK_DARK);
    if (wins && button->hasBet()) button->m_shineEfftHnd->doShine();
  }
}

void BetCheckMgr::ShowSymbolCheck(const Amounts& bets) {
  for (size_t lamp = 0; lamp < kLamps; ++lamp)
    m_goBetCheck[lamp]->setActive(lamp % kMainFields < bets.size() && bets[lamp % kMainFields] > 0);
}

}  // namespace lamp_ring
