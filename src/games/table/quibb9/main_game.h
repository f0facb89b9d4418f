#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/round/time_out_chk.h"
#include "games/table/quibb9/bottom_bar.h"
#include "games/table/quibb9/cards.h"

namespace Quibb9 {

// The round, step by step. The server's word moves it on, or the end of what is shown; a step that is asked for from
// another state than the present one is none.
class Q9_Main : public Component {
 public:
  ENUM(State, int32_t, WaitToBet, Bet, BetStop, Deal, FirstShow, CallAndCheck, WaitToDraw, Draw, Reslut, End)
  Ref<Q9_GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<PX_TopBar> m_TopBarCtrl;
  Ref<Q9_InfoCtrl> m_InfoCtrl;
  Ref<Q9_SeatMgr> seats;
  Ref<Q9_PokerMgr> cards;
  Ref<Q9_BetMgr> chips;
  Ref<Q9_BottomUICtrl> bar;
  Ref<Q9_AutoSetCtrl> autoSet;
  Ref<Q9_ErrorMsgCtrl> messages;
  Ref<Object> m_PlayerAllWinAnim, m_WaitNewRoundObj;
  Ref<Label> m_RoundNumTxt;

  State CurrentState() const { return m_State; }
  FIELDS(client, sounds, m_TopBarCtrl, m_InfoCtrl, seats, cards, chips, bar, autoSet, messages, m_PlayerAllWinAnim,
         m_WaitNewRoundObj, m_RoundNumTxt)

 protected:
  void onStart() override;

 private:
  void listen();
  void GoNextState(State from);
  void UpdateState();
  void enterWaitToBet();
  void enterBet();
  void enterWaitToDraw();
  Routine WaitToDrawCor();
  void OnJoinRoomAck();
  void beginAnew();  // whatever was left of the round before
  void OnUpdateBetState();
  void OnCallState();
  void OnChangeSeatAck(int32_t seat);
  void OnMoneyAdd(int32_t balance, int32_t added);
  void resumeBet(int32_t stake);
  void endOldStake();
  void ActiveTopBar(bool active);
  void ActiveHomeBtn(bool active);
  void IdleCheckStart(bool forceStart);
  void IdleCheckStop();
  void watch();  // from now on: a table that stands still for long is left
  void CallCheckProtect() { GoNextState(CallAndCheck); }
  void ShowBetTimeOutMsg() { messages->ShowError_Window("IdleAsk", "Yes", 30); }
  void ShowBetTimeOutMsg_kick();
  void OnHomeBtnClick() { client->link().leaveForLobby(); }
  void ShowPlayerAllWinAnim();

  Ref<betting::TimeOutChk> m_watchdog;
  State m_State = WaitToBet;
  bool m_bIsServerDraw = false, m_bIsIdleCheck = false;
  float m_fLastBetLeftTime = 0;
  Vec3 m_TopbarOriPos;
};

}  // namespace Quibb9
