// What the player and the session tell a bowl slot's round, and its money.
#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/slots/common/bowl/round.h"
#include "games/slots/common/rules/bets.h"

void BowlRound::onStart() {
  BowlClient& link = *m_Client;
  link.joined.add({this, &BowlRound::showCredit});
  link.joinComplete.add({this, &BowlRound::onJoinComplete});
  link.potsChanged.add({m_JpGame->m_jpBoardMgr.get(), &PickJpBoardMgr::onBroadcastJpAck});
  link.moneyAdded.add({this, [this](int32_t, int32_t added) { _addUsrMoney(added); }});
  link.liveMoneyAdded.add({this, &BowlRound::onLiveMoneyAdded});
  link.reconnected.add({this, &BowlRound::onReconnectNotify});
  link.left.add({this, [this] { stopAll(); }});
  link.connect();
  m_CheatKey->chosen.add({&link, &BowlClient::Send_CheatReq});

  m_TopBar->SetAllBtnsDisable(true);
  connectBars();
  m_SlotBarCover->money = {&link, [&link] { return link.money(); }};
  m_SlotBarCover->changed.add({this, &BowlRound::onGoldSymPosiNegaBtnClick});
  m_Buttons->betsLocked.add({this, [this](bool are) { m_SlotBarCover->SetGoldPosiNegaBtnsDisable(are); }});

  m_WheelMgr->SetPictures({this, [this](int32_t symbol) { return pictureOf(symbol); }});
  m_WheelMgr->lands.add({this, [this](int32_t reel) { ReelStopSound(reel); }});
  m_WheelMgr->rests.add({this, [this](int32_t reel) { m_ShowResult->ReelStopSymEft(reel, m_WheelMgr->m_bisStopNow); }});
  m_WheelMgr->listens.add(
      {this, [this](int32_t) { m_AudioMgr->PlaySoundByOrder(kListenChannel, "Listen", rules.listenVolume); }});
  m_WheelMgr->listenEnds.add({this, [this] { m_AudioMgr->StopSoundbyOrder(kListenChannel); }});
}

void BowlRound::connectBars() {
  m_TopBar->SetHomeBtnClickedCB({this, [this] { m_Client->leaveForLobby(); }});
  m_TopBar->SetInfoBtnClickedCB({this, &BowlRound::onInfoClick});
  m_SlotBar->SetSpinBtnClickedCB({this, &BowlRound::onSpinClick});
  m_SlotBar->SetChangeAutoSpinStateCB({this, &BowlRound::onAutoSpinStateChg});
  m_SlotBar->SetPositiveBtnClickedCB({this, &BowlRound::onPosiNegaBtnClick});
  m_SlotBar->SetNegativeBtnClickedCB({this, &BowlRound::onPosiNegaBtnClick});
}

void BowlRound::onDisable() {
  if (!m_AudioMgr) return;
  m_AudioMgr->StopSound(true);
  m_AudioMgr->StopMusic();
}

void BowlRound::onSpinClick(int32_t totalbet) {
  if (m_stu == WAIT_SPIN_CLICK && !m_isClicked && m_bCanSpinNext && _chkMaxMinGate()) {
    wakeMusic();
    _initShow();
    m_iTotalBet = totalbet;
  } else if (m_stu != WAIT_STOP || m_bIsInFree) {
    return;
  }
  m_isClicked = true;
  m_AudioMgr->Play("Spin", false, 0.5f);
}

void BowlRound::onAutoSpinStateChg(bool bInAutoSpin) {
  m_Buttons->m_bIsAutoSpin = bInAutoSpin;
  m_SlotBar->SetAutoSpinBtnActive(bInAutoSpin);
  if (bInAutoSpin || m_stu != WAIT_SPIN_CLICK || m_isClicked) return;
  m_bIgnoreCheckBtn = false;
  showButtons(SlotBtnStates::WAIT_TO_SPIN);  // it has ended between two spins, with all buttons locked
  m_TopBar->SetAllBtnsDisable(false);
}

void BowlRound::onPosiNegaBtnClick() {
  if (m_stu != WAIT_SPIN_CLICK) return;
  m_AudioMgr->Play("InfoBtn", false, 0.5f);
  clearForNewBet();
  m_SlotBarCover->FollowBar(true);
}

void BowlRound::onGoldSymPosiNegaBtnClick() {
  if (m_stu != WAIT_SPIN_CLICK) return;
  clearForNewBet();
  applyLevel(false);
  onLevelChanged();
}

void BowlRound::clearForNewBet() {
  _initShow();
  wakeMusic();
  askForSpinAnew(true);
  checkMoney();
  m_Info->HideInfo();
  m_Client->jackpot.betChanged();
}

void BowlRound::onInfoClick() {
  _initShow();
  wakeMusic();
  m_Info->OnInfoToggle();
  askForSpinAnew(m_Info->isShown());
  playInfoSound();
}

void BowlRound::askForSpinAnew(bool hidesMessage) {
  if (m_MoreMsg) m_MoreMsg->CloseMsgAndInit();
  if (m_MsgMgr->eNowMsg == SlidingMsgMgr::CLICK_SPIN) return;
  if (hidesMessage) m_MsgMgr->HideMsg();
  m_MsgMgr->AskForSpinIn(10);
}

void BowlRound::wakeMusic() {
  constexpr float kSetMusicFadeInTime = 1;
  m_AudioMgr->StopSoundbyOrder(kWinChannel);
  if (m_AudioMgr->GetMusicVolume() < 0.1f) m_AudioMgr->SetMusicFadeIn(kSetMusicFadeInTime, 0.5f);
}

bool BowlRound::_chkMaxMinGate() {
  using plexaslib::GameErrorCode;
  constexpr int32_t kLocalCredit = 10000;
  const slot::Gate gate =
      slot::gateOf(m_Client->isLocal() ? kLocalCredit : m_Client->money(), room().m_iMinGate, room().m_iMaxGate);
  if (gate == slot::Gate::Open) return true;
  showButtons(SlotBtnStates::DISABLE);
  endPlayWith(gate == slot::Gate::Below ? GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM
                                        : GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM);
  return false;
}

void BowlRound::endPlayWith(int32_t errorCode) {
  const auto _onMsgBoxEnd = [this] {
    if (isAutoSpin()) m_SlotBar->OnAutoSpinBtnClicked();
    m_SlotBar->SetSpinState(PX_SlotBar::State_SpinFinish);
    showButtons(SlotBtnStates::WAIT_TO_SPIN);
    m_TopBar->SetAllBtnsDisable(false);
  };
  TopViewModel::Tell(plexaslib::GameErrorCode::GetMsg(errorCode), {this, _onMsgBoxEnd});
}

void BowlRound::showCredit() { m_TopBar->SetMoneyNow(m_Client->money()); }

void BowlRound::checkMoney() { m_bCanSpinNext = m_SlotBar->SetMoney(m_Client->money(), m_bIgnoreCheckBtn); }

void BowlRound::_updUsrMoney() {
  showCredit();
  checkMoney();
}

void BowlRound::_addUsrMoney(int32_t added) {
  m_TopBar->AddMoney(added);
  checkMoney();
}

void BowlRound::onLiveMoneyAdded(int32_t, int32_t added) {
  TopViewModel::Tell(text::format("LiveMoneyAdded : {0}", {added}), {this, [this, added] { _addUsrMoney(added); }});
}

void BowlRound::onReconnectNotify() {
  stopAll();
  enter(WAIT_JOIN_COMPLETE);
  if (isAutoSpin()) m_SlotBar->OnAutoSpinBtnClicked();
  showButtons(SlotBtnStates::DISABLE);
  m_TopBar->SetAllBtnsDisable(true);
}
