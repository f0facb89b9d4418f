#include "games/arcade/common/lamp_ring/panel/bet_bar_btn_mgr.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/round/bet_bar.h"

REGISTER_COMPONENT(lamp_ring::BetBarBtnMgr)

namespace lamp_ring {
namespace {

constexpr betting::BarLooks kBarLooks = [] {
  betting::BarLooks looks =
      betting::usualLooks({.rebet = -1, .undo = 0, .twice = 0, .confirm = 0, .chips = 0, .clear = -1});
  looks[size_t(betting::BarStatus::UNABLE)] = {.rebet = 0, .undo = 0, .twice = 0, .confirm = 0, .chips = 0, .clear = 2};
  return looks;
}();

}  // namespace

void BetBarBtnMgr::onStart() {
  pX_TableGameBar::Instance().UnitEvent.set({this, &BetBarBtnMgr::nextBetUnit});
  setStatus(betting::BarStatus::UNABLE);
}

std::vector<UnitType> BetBarBtnMgr::unitsOf(const ThemeInfo& theme) {
  const int32_t least = std::min(theme.m_iMainMinBet, theme.m_iBaccaratMinBet);
  std::vector<UnitType> units;
  for (const int32_t credits : {1, 10, 100}) {
    if (credits <= least) units.clear();
    const int32_t cents = pX_RatioCtrl::creditToCent(float(credits), theme.m_iMoneyRatio);
    units.push_back({cents < 10000 ? text::number(cents) : text::number(cents / 1000) + "K", cents});
  }
  return units;
}

void BetBarBtnMgr::setUnits(const ThemeInfo& theme) {
  setTotalBet(0);
  if (m_iBetUnit) return;  // joined anew: the bar has them
  const std::vector<UnitType> units = unitsOf(theme);
  m_iBetUnit = inCredits(units[0].UnitValue);
  m_slotBar->SetChip(units);
}

void BetBarBtnMgr::nextBetUnit(int32_t centUnit) {
  if (m_bUnitIsHeard) SndMgr->playSoftly("NOR_SE_CHG_RATE");
  m_iBetUnit = inCredits(centUnit);
}

void BetBarBtnMgr::setTotalBet(int64_t credits) { m_slotBar->SetTotalBet(inCents(credits)); }

void BetBarBtnMgr::setStatus(betting::BarStatus stu) {
  betting::BarLook look = kBarLooks[size_t(stu)];
  if (!m_bSetsUndoAndDouble) look.undo = look.twice = betting::ENABLE_IGNORE__VISIBLE_IGNORE;
  betting::showButtons(*m_slotBar, look);
  m_slotBar->SetUnitBtnActive(true);
  m_slotBar->SetUnitBtnDisable(look.chips != betting::ENABLE_TRUE__VISIBLE_TRUE);
  m_slotBar->SetTakeBtnActive(false);
  showOdds(false);
}

void BetBarBtnMgr::showOdds(bool isShown) {
  m_slotBar->SetOddsBtnActive(isShown);
  m_slotBar->SetOddsBtnDisable(!isShown);
}

void BetBarBtnMgr::showTake(bool canTake) {
  m_slotBar->SetTakeBtnActive(true);
  m_slotBar->SetTakeBtnDisable(!canTake);
  m_slotBar->SetTakeLightBtnActive(canTake);
}

}  // namespace lamp_ring
