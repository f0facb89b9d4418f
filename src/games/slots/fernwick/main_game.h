#pragma once

#include "games/slots/common/trucks/main_game.h"

class SlidingMsgMgr;

// Fernwick: older bars, a message bar of its own, and neither a counter nor a jackpot that must hit.
class FRW_MainGame : public Truck_MainGame {
 public:
  Ref<SlidingMsgMgr> MsgMgr;
  Ref<Object> m_sptHighRollerTitle;

  FRW_MainGame();
  void clearShow() override;
  FIELDS_ON(Truck_MainGame, MsgMgr, m_sptHighRollerTitle)

 protected:
  void connect() override;
  void setUp() override;
  void say(Truck_ShowResult::Text, int32_t win, int32_t line) override;
  void askForSpin(float secs) override;
  void hush() override;
  Routine ShowWinEft() override;
  Routine lookAtWin() override;

 private:
  Routine winSirens();
  Run m_winSirens;
};
