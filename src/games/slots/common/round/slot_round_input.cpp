#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/common/rules/bets.h"

// What the player and the session tell a slot's round, and its money.

void SlotRound::onStart() {
  m_jackpot.connect(*Link, rules.jackpot);
  connect();
  Bars->connect(Link->money());
  Bars->SetAllBtnsDisable(true);
  Bars->home.add({Link.get(), &GameLink::leaveForLobby});
  Bars->info.add({this, &SlotRound::onInfoClick});
  Bars->spin.add({this, &SlotRound::onSpinClick});
  Bars->autoSpin.add({this, &SlotRound::onAutoSpinStateChg});
  Bars->betChanged.add({this, &SlotRound::onNegativeBtnClick});
  InfoMgr->opened.add({this, [this] {
                         clearShow();
                         Bars->bottom().SetWinMoneyNow(0);
                       }});
  Link->moneyAdded.add({this, [this](int32_t, int32_t added) { _addUsrMoney(added); }});
  Link->liveMoneyAdded.add({this, &SlotRound::onLiveMoneyAdded});
  Link->reconnected.add({this, &SlotRound::onReconnectNotify});
  Link->left.add({this, [this] {
                    stopAll();
                    SndMgr->StopMusic();
                    SndMgr->StopSound();
                  }});
}

void SlotRound::onSpinClick() {
  InfoMgr->HideInfo();
  if (m_step == DO_STOP || (m_step == WAIT_SPIN_CLICK && m_bCanSpinNext && _chkMaxMinGate())) m_isClicked = true;
}

void SlotRound::onAutoSpinStateChg(bool bInAutoSpin) {
  m_bAutoSpin = bInAutoSpin;
  Bars->bottom().SetAutoSpinBtnActive(bInAutoSpin);
  if (bInAutoSpin)
    SndMgr->PlayOn(rules.autoStartChannel, "SE_AUTO_START");
  else
    SndMgr->PlayOn(rules.autoStopChannel, "SE_AUTO_STOP");
  if (bInAutoSpin || m_step != WAIT_SPIN_CLICK || m_isClicked) return;
  showButtons(SlotBars::WAIT_TO_SPIN);  // it has ended between two spins, with all buttons locked
  Bars->SetAllBtnsDisable(false);
}

void SlotRound::onNegativeBtnClick() {
  if (m_step != WAIT_SPIN_CLICK) return;
  _initShow(false);
  InfoMgr->HideInfo();
  m_jackpot.betChanged();
  checkMoney();
  closeCheer();
  SndMgr->Play("SE_BET");
  onBetChanged();
}

void SlotRound::onInfoClick() {
  InfoMgr->OnInfoToggle();
  closeCheer();
  SndMgr->Play("SE_INFO");
}

void SlotRound::onReconnectNotify() {
  stopAll();
  enter(WAIT_JOIN_COMPLETE);
  showButtons(SlotBars::DISABLE);
  Bars->SetAllBtnsDisable(true);
}

bool SlotRound::_chkMaxMinGate() {
  using plexaslib::GameErrorCode;
  const int32_t credits = pX_RatioCtrl::Instance().CentToCredit(float(Link->money()));
  const slot::Gate gate = slot::gateOf(credits, room.m_iMinBalance, room.m_iMaxBalance);
  if (gate == slot::Gate::Open) return true;
  showButtons(SlotBars::DISABLE);
  const int32_t code = gate == slot::Gate::Below ? rules.belowGate : rules.aboveGate;
  TopViewModel::Tell(GameErrorCode::GetMsg(code), {this, [this] {
                                                     if (m_bAutoSpin) Bars->bottom().OnAutoSpinBtnClicked();
                                                     _GameInit();
                                                     if (rules.gateLeaves) Link->leaveForLobby();
                                                   }});
  return false;
}

void SlotRound::_updUsrMoney() {
  Bars->SetMoneyNow(Link->money());
  checkMoney();
}

void SlotRound::checkMoney() {
  SpinBar& bar = Bars->bottom();
  m_bCanSpinNext = bar.SetMoney(Link->money(), m_bIgnoreCheckBtn);
  play.m_iBet = bar.GetNowTotalBet() / std::max(rules.lines > 0 ? rules.lines : bar.m_iLines, 1);
}

void SlotRound::_addUsrMoney(int32_t added) {
  Bars->AddMoney(added);
  checkMoney();
}

void SlotRound::onLiveMoneyAdded(int32_t, int32_t added) {
  TopViewModel::Tell(text::format("LiveMoneyAdded : {0}", {added}), {this, [this, added] { _addUsrMoney(added); }});
}
