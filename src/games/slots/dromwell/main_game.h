#pragma once

#include "games/slots/common/trucks/must_hit_game.h"

// Dromwell, whose engine is heard for as long as the reels turn.
class DW_MainGame : public Truck_MustHitGame {
 public:
  DW_MainGame();

 protected:
  void connect() override;
  void onSpin() override;
  Routine conclude() override;
  Routine wildSound() override;
  Routine lookAtWin() override;
};
