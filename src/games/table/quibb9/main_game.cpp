#include "games/table/quibb9/main_game.h"

#include "app/text/localization_system.h"
#include "framework/game/purse/won_away.h"

REGISTER_COMPONENT(Quibb9::Q9_Main)

namespace Quibb9 {

void Q9_Main::onStart() {
  m_watchdog = object().add<betting::TimeOutChk>();
  m_TopbarOriPos = m_TopBarCtrl->object().pos();
  m_TopBarCtrl->SetInfoBtnClickedCB({this, [this] {
    sounds->PlayOnce("Info", 1);
    m_InfoCtrl->ShowInfo();
  }});
  m_TopBarCtrl->SetHomeBtnClickedCB({this, &Q9_Main::OnHomeBtnClick});
  m_PlayerAllWinAnim->setActive(false);
  m_WaitNewRoundObj->setActive(false);
  bar->takesBets = {this, [this] { return m_State == Bet; }};
  bar->takesCalls = {this, [this] { return m_State == CallAndCheck; }};
  listen();
}

void Q9_Main::listen() {
  for (Event<bool>* covers : {&m_InfoCtrl->covers, &autoSet->covers, &cards->m_CheckCallPokeCtrl->covers})
    covers->add({this, [this](bool isCovered) { ActiveTopBar(!isCovered); }});
  client->link().moneyAdded.add({this, &Q9_Main::OnMoneyAdd});
  client->s_cbJoinLobbyComplete.add({this, [this] {
    m_WaitNewRoundObj->setActive(true);
    client->SendJoinRoomReq();
    m_InfoCtrl->SetWaterAmt(client->data.m_ThemeSetting.m_iWaterRate);
  }});
  client->s_cbJoinRoom.add({this, &Q9_Main::OnJoinRoomAck});
  client->s_cbPlayerUpdate.add({this, [this] {
    m_RoundNumTxt->text =
        text::format(LocalizationSystem::GetLocalizedValue("id_round_number"), {client->data.m_uiRoundNo});
    seats->UpdatePlayerInfo();
  }});
  client->s_cbChangeSeat.add({this, &Q9_Main::OnChangeSeatAck});
  client->changeSeatRefused.add({this, [this](int32_t) {
    messages->ShowError(Q9_ErrorMsgCtrl::Error, "ChangeSeatFail", true);
    seats->EnableCouchBtn(true);
  }});
  client->s_cbBetting.add({this, [this] {
    if (m_State != WaitToBet) return;
    m_WaitNewRoundObj->setActive(false);
    seats->ShowFinger();
    GoNextState(WaitToBet);
  }});
  client->s_cbBetUpdate.add({this, &Q9_Main::OnUpdateBetState});
  client->s_cbBetAck.add({this, [this] {
    IdleCheckStop();
    autoSet->DecreaseBetTimes();
    seats->own().UpdateBet(client->data.m_iBetAmt);
    ActiveHomeBtn(false);
  }});
  client->betRefused.add({this, [this](int32_t) {
    m_TopBarCtrl->purse.end();
    messages->ShowError(Q9_ErrorMsgCtrl::Error, "BetFail", true);
    if (!autoSet->AutoBet()) bar->CheckBet();
  }});
  client->s_cbStopBetting.add({this, [this] {
    if (m_State != Bet) return;
    bar->ChangeRightBtnState(Q9_BottomUICtrl::StopBetting);
    GoNextState(Bet);
  }});
  client->s_cbCallUpdate.add({this, &Q9_Main::OnCallState});
  // Who sits a round out waits as long as it lasts.
  for (Event<>* word :
       {&client->s_cbPlayerUpdate, &client->s_cbStopBetting, &client->s_cbCallUpdate, &client->s_cbDrawing})
    word->add({this, [this] { m_State == WaitToBet ? watch() : void(); }});
  client->s_cbDrawing.add({this, [this] {
    m_bIsServerDraw = m_State >= BetStop && m_State <= WaitToDraw;
    if (m_State == WaitToBet) endOldStake();
  }});

  cards->dealt.add({this, [this] { GoNextState(Deal); }});
  cards->firstShown.add({this, [this] { GoNextState(FirstShow); }});
  cards->callOver.add({this, [this] { GoNextState(CallAndCheck); }});
  cards->drawn.add({this, [this] { GoNextState(Draw); }});
  chips->settled.add({this, [this] { GoNextState(Reslut); }});
  messages->answered.add({this, [this] { IdleCheckStart(true); }});
}

// --- the bars

void Q9_Main::ActiveTopBar(bool active) {
  constexpr float kAway = 9999;
  m_TopBarCtrl->object().setPos(m_TopbarOriPos + Vec3{0, active ? 0 : kAway, 0});
}

void Q9_Main::ActiveHomeBtn(bool active) { m_TopBarCtrl->SetHomeBtnDisable(!active || autoSet->AutoBet()); }

void Q9_Main::OnMoneyAdd(int32_t balance, int32_t) {
  if (client->data.m_iMySeatId >= 0) bar->CheckBalanceCanBet(balance);
}

// --- into the room

void Q9_Main::OnJoinRoomAck() {
  sounds->PlayBGM("MainBgm", 0.3f);
  bar->Init();
  autoSet->Init();
  beginAnew();
  seats->UpdatePlayerInfo();
  m_TopBarCtrl->purse.end();
  if (client->oldStake()) m_TopBarCtrl->purse.resume();
  client->link().ready();
}

// --- a stake from before a lost connection

void Q9_Main::resumeBet(int32_t stake) {
  client->data.m_iBetAmt = stake;
  seats->own().UpdateBet(stake);
  m_TopBarCtrl->purse.count(stake);  // the seat has taken it off once more
  ActiveHomeBtn(false);
  bar->ChangeRightBtnState(Q9_BottomUICtrl::StopBetting);
}

// Who has come back too late to play on reads what the round has brought.
void Q9_Main::endOldStake() {
  const PlayerInfo* stake = client->oldStake();
  if (!stake) return;
  const PlayerDrawInfo& draw = client->data.m_PlayerDrawInfoDic[stake->m_iSeatID];
  m_TopBarCtrl->purse.end();
  if (draw.totalWin() > 0) WonAway::tell(draw.m_iWinAmt);
  client->SendGameDrawingAck();
}

void Q9_Main::beginAnew() {
  stopAll();
  cancelInvoke({this, &Q9_Main::CallCheckProtect});
  cards->stopAll();
  cards->cancelInvokes();
  cards->ShowCallLight(-1);
  cards->CleanAllPoker();
  chips->clear();
  m_State = WaitToBet;
  UpdateState();
}

void Q9_Main::OnChangeSeatAck(int32_t seat) {
  const PlayerInfo* found = client->data.playerAt(client->data.m_iMySeatId);
  const PlayerInfo info = found ? *found : PlayerInfo{};
  const int32_t before = std::exchange(client->data.m_iMySeatId, seat);
  seats->PersonLeaveSeat(before, info);
  seats->EnableCouchBtn(true);
}

// --- the steps

void Q9_Main::GoNextState(State from) {
  if (from != m_State) return;
  m_State = from == End ? WaitToBet : State(from + 1);
  watch();
  UpdateState();
}

void Q9_Main::UpdateState() {
  log::write(log::Debug, "[Q9_Main] UpdateState() --> Now = " + std::string(enumName(m_State)));
  const Q9_GameData& data = client->data;
  switch (m_State) {
    case WaitToBet:
      return enterWaitToBet();
    case Bet:
      return enterBet();
    case BetStop:
      seats->UpdateBetting();
      seats->EnableCouchBtn(false);
      return GoNextState(BetStop);
    case Deal:
      return cards->Deal();
    case FirstShow:
      bar->ChangeRightBtnState(Q9_BottomUICtrl::Calling);
      return cards->FirstShow();
    case CallAndCheck: {
      const PlayerCallInfo* own = data.GetOwnPokeCallInfo();
      if (data.m_CallStateData.m_iNowCall < 0 || (own && isNatural(own->m_iPokeType))) return GoNextState(CallAndCheck);
      if (own && own->m_iAct != Q9_Protocol::None) cards->SelfCall();  // decided while the line was silent
      return;
    }
    case WaitToDraw:
      return enterWaitToDraw();
    case Draw:
      return cards->Draw();
    case Reslut:
      chips->DoResult();
      return ShowPlayerAllWinAnim();
    case End:
      m_TopBarCtrl->purse.end();
      client->SendGameDrawingAck();
      cards->CleanAllPoker();
      GoNextState(End);
  }
}

void Q9_Main::enterWaitToBet() {
  client->data.m_iBetAmt = 0;
  m_bIsServerDraw = false;
  m_PlayerAllWinAnim->setActive(false);
  seats->Init();
  bar->CheckBalanceCanBet(client->link().money());
  bar->ChangeRightBtnState(Q9_BottomUICtrl::None);
  seats->EnableCouchBtn(false);
}

void Q9_Main::enterBet() {
  const PlayerInfo* stake = client->oldStake();
  if (stake && stake->m_iSeatID == client->data.m_iMySeatId) return resumeBet(stake->m_iBet);
  m_TopBarCtrl->purse.end();  // a round before the line was lost may have paid
  if (bar->ChooseBetChipId() < 0) messages->ShowError(Q9_ErrorMsgCtrl::Hint, "PleaseChooseBet", false);
  IdleCheckStart(false);
  seats->EnableCouchBtn(true);
  sounds->PlayOnce("PleaseBet", 1);
  bar->CheckBet();
  ActiveHomeBtn(true);  // automatic bets may just have ended for want of credit
}

void Q9_Main::OnUpdateBetState() {
  if (m_State > Bet && m_State < Draw) beginAnew();  // bets are taken again: the line was silent at that round's end
  if (m_State != WaitToBet && m_State != Bet) return;
  watch();
  seats->UpdateBetting();
  const float before = std::exchange(m_fLastBetLeftTime, client->data.m_fLeftBetTime);
  if (before >= m_fLastBetLeftTime) return;
  m_WaitNewRoundObj->setActive(false);
  seats->ShowFinger();
  seats->WaitToBet();
  GoNextState(WaitToBet);
}

void Q9_Main::OnCallState() {
  constexpr double kLongestCheck = 10;
  const Q9_GameData& data = client->data;
  const int32_t awaited = data.m_CallStateData.m_iNowCall;
  if (m_State < CallAndCheck || m_State > WaitToDraw || m_bIsServerDraw) return;
  cards->ShowCallLight(awaited);
  if (data.m_iBetAmt < 1) GoNextState(CallAndCheck);
  if (awaited < 0) {
    seats->StopCallCountDown(Q9_Protocol::kSeats);
    watch();
    return invoke({this, &Q9_Main::CallCheckProtect}, kLongestCheck);
  }
  if (awaited == data.m_iMySeatId) {
    bar->CheckCallOrFold();
    cards->SelfCall();
  } else {
    cards->OtherCall();
  }
  seats->StopCallCountDown(awaited);
}

void Q9_Main::enterWaitToDraw() {
  cancelInvoke({this, &Q9_Main::CallCheckProtect});
  const PlayerCallInfo* own = client->data.GetOwnPokeCallInfo();
  if (client->data.m_iBetAmt > 0 && own && cards->hasAll(*own)) {
    static constexpr std::string_view kKinds[] = {"", "ThreePeoplex3", "Straightx3", "StraightFlushx5", "Threex5"};
    if (!isNatural(own->m_iPokeType)) cards->ShowResultAnim(*own);
    if (own->m_iPokeType == Normal && own->m_iPokerPoint >= 0 && own->m_iPokerPoint <= 9)
      sounds->PlayOnce(text::format("Point{0}{1}", {own->m_iPokerPoint, own->m_iOdds > 2    ? "x3"
                                                                        : own->m_iOdds == 2 ? "x2"
                                                                                            : ""}),
                       1);
    if (own->m_iPokeType > Normal && own->m_iPokeType < God8) sounds->PlayOnce(kKinds[own->m_iPokeType], 1);
  }
  bar->ChangeRightBtnState(Q9_BottomUICtrl::CallEnd);
  start(WaitToDrawCor());
}

Routine Q9_Main::WaitToDrawCor() {
  while (!m_bIsServerDraw) co_await seconds(0.1);
  cards->ShowCallLight(-1);
  GoNextState(WaitToDraw);
}

void Q9_Main::ShowPlayerAllWinAnim() {
  if (!client->data.haveAllWon()) return;
  sounds->PlayOnce("PlayerAllWin", 1);
  m_PlayerAllWinAnim->setActive(true);
  invoke({this, [this] { m_PlayerAllWinAnim->setActive(false); }}, 2);
}

// --- a round that stalls, a player who sleeps

void Q9_Main::watch() {
  m_watchdog->Stop();
  constexpr float kLongestState = 60;
  const bool haveAllCalled = m_State == WaitToDraw && client->data.m_CallStateData.m_iNowCall < 0;
  m_watchdog->StartCD(kLongestState, 0, enumName(m_State), haveAllCalled ? 0 : Patience::kNever);
}

void Q9_Main::IdleCheckStart(bool forceStart) {
  if (std::exchange(m_bIsIdleCheck, true) && !forceStart) return;
  invoke({this, &Q9_Main::ShowBetTimeOutMsg}, 90);
  invoke({this, &Q9_Main::ShowBetTimeOutMsg_kick}, 300);
}

void Q9_Main::IdleCheckStop() {
  m_bIsIdleCheck = false;
  cancelInvoke({this, &Q9_Main::ShowBetTimeOutMsg});
  cancelInvoke({this, &Q9_Main::ShowBetTimeOutMsg_kick});
}

void Q9_Main::ShowBetTimeOutMsg_kick() {
  bar->ChangeRightBtnState(Q9_BottomUICtrl::None);
  messages->ShowError(Q9_ErrorMsgCtrl::Error, "NoBetKick", true);
  invoke({this, &Q9_Main::OnHomeBtnClick}, 4);
  IdleCheckStop();
}

}  // namespace Quibb9
