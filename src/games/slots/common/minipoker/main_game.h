#pragma once

#include "games/slots/common/minipoker/window.h"

class Mini_U_SlotBar;
class PX_UNumberAnimation;
class Slot_WheelCore;

namespace MGPoker {

// Plays the mini poker, round after round: spin, five cards that stop in turn, settle, the win. Beside that it shows
// the chosen bet's share of the jackpot.
class MGPoker_Main : public Component {
 public:
  void onDisconnect();  // for good

  Ref<MiniGame::MGPoker> m_window;
  Ref<Mini_U_SlotBar> SlotBar;
  Ref<Slot_WheelCore> SlotWheelMgr;
  std::vector<Ref<Object>> FakeSpinReel;  // in the place of each reel while it runs
  Ref<ScaleTween> WinScale, m_JackpotScale;
  Ref<PX_UNumberAnimation> Win;
  Ref<Label> Jackpot;
  Ref<Object> JP_Firework, Error_Msg;
  float m_fReelStopWaitTime = 0.8f;
  FIELDS(m_window, SlotBar, SlotWheelMgr, FakeSpinReel, WinScale, m_JackpotScale, Win, Jackpot, JP_Firework, Error_Msg,
         m_fReelStopWaitTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  enum State { NONE, WAIT_SPIN_CLICK, WAIT_SPIN_ACK, DO_STOP, SEND_SETTLE, SHOW_RESULT };
  void connectBar();
  void dealStrips();
  Routine play();
  Routine awaitSpinClick();
  Routine stopReels();
  Routine showResult();
  void offerSpin();
  void setSpinning(size_t reel, bool);
  void StopAllNow();
  void _initShow();
  void onChangeBet();
  void _updJPValue();
  void showJackpot(bool rolls);

  State m_sStu = NONE;
  bool m_bAutoSpin = false, m_bSpinStartClick = false, m_bSpinStopClick = false;
  bool m_bRecvSpinAck = false, m_bRecvSettleAck = false;
  int32_t m_iJPNow = 0, _nowScore = 0;  // the pool, and what shows of it
  Tween _twRolling;
};

}  // namespace MGPoker
