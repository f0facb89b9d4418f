#pragma once

#include "games/slots/common/line_slots/line_slot_round.h"

// Gondrel's main game. Its music plays only while the reels run, and a win sounds by what has won it.
class Gondrel_MainGame : public LineSlotRound {
 public:
  Gondrel_MainGame();
  void playWinSound() override;

 protected:
  void connect() override;
  void onSpin() override { SndMgr->PlayBGM("BGM_MAIN"); }
  void onStopped() override { SndMgr->FadeOut(0.5f); }
};
