#pragma once

#include "framework/game/jackpot_games/common/jackpot_game.h"

class JP_GodCtrl;
class JP_JpTurnMgr;
class JP_SoundMgr;
class JP_TurnCircleCtrl;
class JP_WheelCtrl;
class JP_WinMgr;

// The jackpot game of modes 11 and 12: the god of wealth brings a wheel, Start spins it, it stops on the prize that the
// server drew, and Take ends it. For that time it has the slot's bottom bar; between games it keeps the board of pools.
class JP_GameCtrl : public JackpotGame {
 public:
  ENUM(State, int32_t, NONE, WAIT, WAIT_TURN_AND_SPIN_ACK, PREPARE_TO_SPIN, WAIT_START_CLICK, SPIN, SETTLE,
       SHOW_YOU_WIN, WAIT_TAKE_PRESS, TURN_OUT, EXIT)
  static constexpr int32_t DEF_CD_TIME = 10;  // seconds until the wheel starts by itself

  static Ref<JP_GameCtrl> Instance();  // made from its template; none unless pX_JpCtrlMgr has one of the two modes

  // Once more after a reconnection: a game that still runs is broken off.
  void Init(Ref<PX_SlotBar>, const std::vector<pX_PJPLevel>&, const std::vector<int32_t>& vecJpValueNow) override;
  void Init(Ref<PX_U_GameDownBar>, const std::vector<pX_PJPLevel>&, const std::vector<int32_t>& vecJpValueNow) override;
  void JpGameStart() override;
  bool IsJpGameFinish() const override { return m_sStu == EXIT; }

  Ref<JP_WheelCtrl> WheelCtrl;
  Ref<JP_GodCtrl> GodCtrl;
  Ref<JP_JpTurnMgr> TurnMgr;
  Ref<JP_TurnCircleCtrl> TurnCircleCtrl;
  Ref<JP_WinMgr> WinMgr;
  Ref<JP_SoundMgr> SndMgr;
  Ref<Label> m_txtCDTimeNum;
  std::vector<Ref<Object>> m_arrMainCntr;  // shown during a game only
  FIELDS_ON(JackpotGame, WheelCtrl, GodCtrl, TurnMgr, TurnCircleCtrl, WinMgr, SndMgr, m_txtCDTimeNum, m_arrMainCntr)

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  void join(Ref<SpinBar>, const std::vector<pX_PJPLevel>&, const std::vector<int32_t>& values);
  void enter(State);
  Routine play();
  Routine turnIn();
  Routine waitForStart();
  Routine spin();
  Routine settle();
  Routine showWin();
  Routine waitForTake();
  void _UpdCDShow(int32_t secondsLeft);
  void clearCountdown();
  void offerStart(bool);
  void offerTake(bool);
  void onStartPressed() { m_bStartOK = true; }
  void onTakePressed() { m_bTakePressed = true; }
  void followBroadcasts();
  void showMain(bool);
  void Clear();

  static inline Ref<JP_GameCtrl> m_Instance;
  Ref<PX_SlotBar> m_SlotBar;  // m_bar is one of these two
  Ref<PX_U_GameDownBar> m_GameDownBar;
  State m_sStu = NONE;
  bool m_bRecvSpinAck = false, m_bRecvSettleAck = false, m_bStartOK = false, m_bTakePressed = false;
  bool m_bJP1JP2 = false;  // the god makes a show of it, as he now and then does for Major and Grand
};
