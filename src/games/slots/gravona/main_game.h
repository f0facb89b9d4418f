#pragma once

#include "engine/engine.h"

class GV_GlobalRes;
class pX_JpCtrlBase;

// The slot's main game: from the player's spin over the server's face and the win back to the next spin. It hands over
// to the free game and the jackpot games and takes the game back. onUpdate does one step of the present state; in WAIT
// a routine decides what comes next.
class GV_MainGame : public Component {
 public:
  ENUM(State, int32_t, NONE = -1, WAIT, WAIT_JOIN_COMPLETE, INIT, WAIT_SPIN_CLICK, WAIT_SPIN_ACK, WAIT_STOP,
       SEND_SETTLE, WAIT_SETTLE_ACK, SHOW_RESULT, SHOW_YOU_WIN, CHANGE_INTO_GV_JP, CHK_GV_JP_END, CHANGE_INTO_JP,
       CHK_JP_END, CHANGE_INTO_FREE, CHK_FREE_END, WAIT_MONEY_ROLLING)
  State m_stu = NONE;

  // The bars' buttons.
  void onSpinClick(int32_t totalbet);
  void onAutoSpinStateChg(bool bInAutoSpin);
  void onPosiNegaBtnClick();
  void onGoldSymPosiNegaBtnClick();
  void onInfoClick();
  void onBtnHomeClick();
  METHODS(onInfoClick)

 protected:
  void onStart() override;
  void onEnable() override;
  void onUpdate() override;
  void onDisable() override;

 private:
  // main_game_start.cpp: from the loaded scene to the first spin, and what the session reports.
  void WaitJoinComplete();
  void setUpReels();
  void setUpBets();
  void setUpJackpots();
  bool resumeFreeGame();
  void onRecvJoin();
  void onMoneyAdded(int32_t money, int32_t addMoney);
  void onLiveMoneyAdded(int32_t money, int32_t addMoney);
  void addToCredit(int32_t addMoney);
  void onReconnectNotify();
  void OnExitThemeCB();

  // main_game.cpp: the round.
  void init();
  void WaitSpinClick();
  void WaitSpinAck();
  void WaitStop();
  void SendSettle();
  void goOn(State inMainGame);  // as the last settled result says
  void ChangeIntoJp();
  void ChkJpEnd();
  void ChkFreeEnd();
  void ChkGVJpEnd();
  void WaitMoneyRolling();
  Routine _delayShowResult();
  Routine _delayShowYouWin();
  Routine _waitToInit();
  Routine _ChangeIntoFree();
  Routine _WaitBG_Change();
  Routine _ChangeIntoGVJp();
  Routine _WaitGVJpEndChange();
  Routine JP_Win_to_Zero();

  void _initShow();
  void _initFlag();
  void _updUsrMoney(int32_t money, bool rightNow);
  void restoreMusic();
  void askForSpinLater();  // unless the message bar asks for it already
  void WaitShowClickMsg();
  bool _chkMaxMinGate(bool bShowMsg);
  void checkMoney();
  void clearForNewBet();

  Ref<GV_GlobalRes> GlobalRes;
  Ref<pX_JpCtrlBase> JpCtrl;  // of the shared jackpot
  bool m_bReelInfoAck = false, m_bFreeReelInfoAck = false, m_bSpinAck = false, m_bSettleAck = false;
  bool m_bSpinStartClick = false, m_bSpinStopClick = false;
  bool m_bShowResultOK = false, m_bMoneyRolling = false;
  bool m_bCanSpinNext = true;      // the credit covers the bet
  bool m_bIgnoreCheckBtn = false;  // for PX_SlotBar::SetMoney: leave bet and buttons alone
  bool m_bFirstIn = true;
};
