#pragma once

#include "engine/engine.h"

class GV_GlobalRes;

// The tree jackpot: eggs are picked one by one until the server ends the game. onUpdate does one step of the present
// state; in WAIT a routine decides what comes next.
class GV_JpGame : public Component {
 public:
  ENUM(JpState, int32_t, NONE = -1, WAIT, INIT, WAIT_CHOOSE, WAIT_SPIN_ACK, WAIT_OPEN, WAIT_SETTLE_ACK, CHECK_STATE,
       SHOW_WIN, JP_END)
  JpState m_stu = NONE;
  Ref<Panel> m_cvsGrpWheel, m_cvsGrpJp, m_cvsGrpJpWin;  // the reels, which go away meanwhile, the eggs and the win

  bool m_bIsJpFinish = false;  // cleared by who entered the game

  void EnterJp();

  FIELDS(m_cvsGrpWheel, m_cvsGrpJp, m_cvsGrpJpWin)

 protected:
  void onStart() override;
  void onEnable() override;
  void onUpdate() override;
  void onDisable() override;

 private:
  Routine _waitStart();
  void Init();
  void WaitChoose();
  void WaitSpinAck();
  void CheckState();
  Routine _delayShowAllChicken();
  Routine _delayShowWin();
  void JpTake();
  Routine _FadeOut();

  Ref<GV_GlobalRes> GlobalRes;
  bool m_bJpSpinAck = false, m_bJpSettleAck = false, m_bJpTakeClicked = false;
};
