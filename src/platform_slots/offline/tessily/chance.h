#pragma once

#include "platform_slots/offline/core/main_game_chance.h"

namespace VyrnSlotGame {

// The boards of the testers' modes 1 to 14. The check forces the wild and gold reels that go with them.
class LS_qebTessilys_Chance : public LS_MainGameChance {
 public:
  using LS_MainGameChance::LS_MainGameChance;

 private:
  LS_Grid _get_dev_spin_result(int dev_mode) const override;
};

}  // namespace VyrnSlotGame
