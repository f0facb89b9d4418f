#pragma once

#include "framework/game/jackpot_games/common/jackpot_game.h"

class QMR_GoalBarMgr;
class QMR_JpTitleMgr;
class QMR_SoundMgr;
class QMR_TreasureMgr;
class QMR_UISymbolHnd;

// The jackpot game of mode 9. On up to four levels the player opens treasures, whose scores fill a bar towards the
// pools; the server says when it is over and which pool is won. Between games it keeps the slot's board of pools.
class QMR_JpGameCtrl : public JackpotGame {
 public:
  ENUM(State, int32_t, NONE, WAIT, WAIT_START_ACK, WAIT_CLICK, WAIT_SPIN_ACK, WAIT_SHOW_REMAIN_RESULT,
       WAIT_SEND_SETTLE_REQ, WAIT_SETTLE_ACK, SHOW_YOU_WIN, WAIT_TAKE_PRESS, EXIT)
  static constexpr int32_t DEF_CD_TIME = 5;  // seconds until a treasure is picked by chance

  static Ref<QMR_JpGameCtrl> Instance();  // made from its template

  // Once more after a reconnection: a game that still runs is broken off.
  void Init(Ref<PX_SlotBar>, const std::vector<pX_PJPLevel>&, const std::vector<int32_t>& vecJpValueNow) override;
  void Init(Ref<PX_U_GameDownBar>, const std::vector<pX_PJPLevel>&, const std::vector<int32_t>& vecJpValueNow) override;
  void JpGameStart() override;
  bool IsJpGameFinish() const override { return m_sStu == EXIT; }
  void onBroadcastJpAck();

  Ref<QMR_JpTitleMgr> m_JpTitleMgr;
  Ref<QMR_GoalBarMgr> m_GoalBarMgr;
  Ref<QMR_TreasureMgr> m_TreasureMgr;
  Ref<QMR_SoundMgr> m_SndMgr;
  Ref<Object> m_goMainCntr;
  FIELDS_ON(JackpotGame, m_JpTitleMgr, m_GoalBarMgr, m_TreasureMgr, m_SndMgr, m_goMainCntr)

 protected:
  void onCreate() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  void join(Ref<SpinBar>, const std::vector<pX_PJPLevel>&, const std::vector<int32_t>& values);
  void enter(State);
  Routine QuenmarStart();
  Routine beginLevel();
  Routine pick();
  Routine collect();
  Routine settle();
  Routine showWin();
  Routine pickSounds();
  void _onSymbolBtn(QMR_UISymbolHnd&);
  void _onTakePress();
  void clear();

  static inline Ref<QMR_JpGameCtrl> m_Instance;
  State m_sStu = NONE;
  Run m_game;
  size_t m_iWaterLever = 0;  // the next goal mark that the bar has to pass
  Ref<QMR_UISymbolHnd> m_btnHndClicked;
  bool m_bRecvStartAck = false, m_bRecvSpinAck = false, m_bRecvSettleAck = false, m_bTakePressed = false;
};
