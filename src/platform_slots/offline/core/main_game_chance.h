#pragma once

#include <array>

#include "platform_slots/offline/core/main_game_result.h"

namespace VyrnSlotGame {

// Decides which symbols a spin shows. A game derives from it for the boards that its testers can force.
class LS_MainGameChance {
 public:
  using WeightTable = std::vector<std::array<int, 2>>;  // of one reel: symbol and weight

  explicit LS_MainGameChance(eng::Random& random) : m_random(random) {}
  virtual ~LS_MainGameChance() = default;

  LS_Grid get_init_reel(const std::vector<LS_Grid>& strip_sets, int reel_length) const;
  // A stop on each strip, or each cell by weight; or the board of a dev_mode, where there is one.
  void get_spin_result(LS_MainReelInfo&, const LS_Grid& strips, int reel_length, int dev_mode) const;
  void get_spin_result(LS_MainReelInfo&, const std::vector<WeightTable>&, int reel_length, int dev_mode) const;

 protected:
  virtual LS_Grid _get_dev_spin_result(int dev_mode) const;  // empty: this mode forces no board
  LS_Grid randomBoard(int reels, int rows, int least_symbol, int most_symbol) const;

  eng::Random& m_random;

 private:
  LS_Grid _get_spin_result_from_reel(const LS_Grid& strips, int reel_length) const;
  LS_Grid _get_spin_result_from_weight(const std::vector<WeightTable>&, int reel_length) const;
};

}  // namespace VyrnSlotGame
