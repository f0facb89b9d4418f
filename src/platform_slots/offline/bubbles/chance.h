#pragma once

#include "platform_slots/offline/core/main_game_chance.h"

namespace VyrnSlotGame {

// The boards of the bubble slots' testers' modes. The check forces the bubbles that go with them.
class LS_BubbleChance : public LS_MainGameChance {
 public:
  using LS_MainGameChance::LS_MainGameChance;

 private:
  LS_Grid _get_dev_spin_result(int dev_mode) const override;
  LS_Grid marked(LS_Grid board, const LS_List& reels) const;  // each of them gets a fever symbol
};

}  // namespace VyrnSlotGame
