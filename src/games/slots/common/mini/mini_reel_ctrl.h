#pragma once

#include "games/slots/common/reels/reel_ctrl.h"

// A reel of the mini games, in the template mini/reels. Once it has spun it takes a face only after Clear.
class Mini_Slot_ReelCtrl : public Slot_ReelCtrl {
 public:
  void SetReelShowNow(const Column&) override;
};
