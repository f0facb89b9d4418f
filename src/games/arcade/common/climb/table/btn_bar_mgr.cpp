#include "games/arcade/common/climb/table/btn_bar_mgr.h"

#include "framework/game/bars/top_bar.h"
#include "framework/game/chips/table_game_bar.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/table/bet_panel_all_hnd.h"
#include "games/arcade/common/climb/table/info_ctrl.h"

REGISTER_COMPONENT(climb::BtnBarMgr)

namespace climb {

void BtnBarMgr::onCreate() {
  record->book.staked.add({this, &BtnBarMgr::onStaked});
  m_BetPanelAllHnd->pressed.set({this, &BtnBarMgr::BetPanel_MouseLeftClicked});
  m_TableGameBarMgr->SetOddsBtnActive(false);
  m_TableGameBarMgr->SetClearBtnActive(false);
  setBtnState(BTN_DISABLE);
  AddBottomBtnListener();
}

void BtnBarMgr::AddBottomBtnListener() {
  const auto unlessInfoShows = [this](Callback<void()> click) -> Callback<void(Ref<Object>, bool)> {
    return {this, [this, click](Ref<Object>, bool isPress) {
      if (isPress && !m_InfoCtrl->isShown()) click();
    }};
  };
  pX_TableGameBar& hub = pX_TableGameBar::Instance();
  hub.ConfirmEvent.set(unlessInfoShows({this, [this] { confirmed(); }}));
  hub.ClearEvent.set(unlessInfoShows({this, &BtnBarMgr::ClearClick}));
  hub.RebetEvent.set(unlessInfoShows({this, &BtnBarMgr::RebetClick}));
  hub.DoubleEvent.set(unlessInfoShows({this, &BtnBarMgr::DoubleBet}));
  hub.UndoEvent.set(unlessInfoShows({this, &BtnBarMgr::UndoBet}));
  hub.TakeEvent.set({this, [this] { setBtnState(BTN_TAKE), taken(); }});
  hub.UnitEvent.set({this, &BtnBarMgr::nextBetUnit});
}

void BtnBarMgr::BtnBarMgrInit() {
  if (!std::exchange(m_hasUnits, true)) {
    std::vector<UnitType> m_vecBetUnit;
    for (const int32_t value : m_iCopperCoin() == 10 ? Numbers{10, 50, 100} : Numbers{50, 100, 500})
      m_vecBetUnit.push_back({text::number(value), value});
    m_TableGameBarMgr->SetChip(m_vecBetUnit);
    record->m_iNowCoinNum = m_iCopperCoin();
  }
  m_goCoinParticle->setActive(false);
  betResult->close();
  setBtnState(BTN_DISABLE);
}

void BtnBarMgr::setBtnState(State state) {
  m_iBtnState = state;
  pX_TableGameBarManager& bar = *m_TableGameBarMgr;
  if (state == BTN_CAN_TAKE || state == BTN_TAKE) {
    bar.SetTakeLightBtnActive(state == BTN_CAN_TAKE);
    bar.SetTakeBtnActive(true);
    bar.SetTakeBtnDisable(state == BTN_TAKE);
    return;
  }
  const bool isOpen = state != BTN_DISABLE, hasBets = state == BTN_CLEAR_NO_CONFIRM || state == BTN_CLEAR_CONFIRM;
  bar.SetConfirmBtnDisable(state != BTN_CLEAR_CONFIRM);
  bar.SetDoubleBtnDisable(!hasBets);
  bar.SetUnitBtnDisable(!isOpen);
  bar.SetUndoBtnDisable(!isOpen || !record->book.canUndo());
  bar.SetClearBtnDisable(!hasBets);
  bar.SetRebetBtnDisable(state != BTN_REBET);
  bar.SetTakeBtnActive(false);
  if (!isOpen) return;
  bar.SetClearBtnActive(hasBets);
  bar.SetRebetBtnActive(!hasBets);
}

// --- the player's steps

void BtnBarMgr::BetPanel_MouseLeftClicked(int betId) {
  if (m_iBtnState == BTN_DISABLE || !passes(record->place(betId))) return;
  play("BtnPanelBet");
  offerConfirm();
}

void BtnBarMgr::ClearClick() {
  record->book.clear();
  offerRebet();
  play("BtnClear");
}

void BtnBarMgr::RebetClick() {
  if (!passes(record->rebet())) return;
  setBtnState(BTN_CLEAR_CONFIRM);
  play("BtnRebet");
}

void BtnBarMgr::DoubleBet() {
  if (!passes(record->doubleAll())) return;
  offerConfirm();
  play("BtnPanelBet");
}

void BtnBarMgr::UndoBet() {
  record->book.undo();
  record->total() > 0 ? offerConfirm() : offerRebet(false);
  play("BtnRebet");
}

void BtnBarMgr::nextBetUnit(int32_t nowNum) {
  record->m_iNowCoinNum = nowNum;
  play("BtnInfoAndOther");
}

void BtnBarMgr::onStaked(int64_t more) {
  showTotal(record->total());
  m_TopBar->SetHomeBtnDisable(record->total() > 0);
  m_TopBar->purse.stake(inCents(more));
}

// The panels take no touch while a refusal is on show, and afterwards only if bets are still open.
bool BtnBarMgr::passes(betting::Refusal refusal) {
  const auto _onMsgBoxEnd = [this] {
    if (m_iBtnState != BTN_DISABLE && !m_InfoCtrl->isShown()) m_BetPanelAllHnd->AddBetBtnListener();
  };
  if (record->tell(refusal, {this, _onMsgBoxEnd})) m_BetPanelAllHnd->RemoveBetBtnListener();
  return refusal == betting::Refusal::None;
}

bool BtnBarMgr::isOverMinTotalBet() {
  return record->book.limits.isOverMinTotalBet(record->total()) || passes(betting::Refusal::UnderMinTotal);
}

void BtnBarMgr::showTotal(int32_t total) { m_TableGameBarMgr->SetTotalBet(total); }

void BtnBarMgr::play(const char* sound) { m_AudioManager->playSoundLocal(AudioManager::kButtons, sound); }

// --- what became of the bets

void BtnBarMgr::ConfirmOK(int32_t acceptedTotal) {
  betResult->ShowBetResult(true);
  record->BetToLocalRecord(acceptedTotal);
  m_BetPanelAllHnd->BetPanelNoBetDisable();
  showTotal(acceptedTotal);
}

void BtnBarMgr::ConfirmErr() {
  betResult->ShowBetResult(false);
  record->book.clear();
  record->book.forgetSteps();
  m_BetPanelAllHnd->BetPanelAllDisable();
}

void BtnBarMgr::showBetResultMsgChangePos(bool first) { betResult->object().setPos({0, first ? -150.f : -65.f}); }

}  // namespace climb
