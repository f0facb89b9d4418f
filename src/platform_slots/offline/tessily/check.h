#pragma once

#include "platform_slots/offline/tessily/game.h"

namespace VyrnSlotGame {

// Tessily's wild reels, multipliers, ways and gold reels. In a free spin the calculator tells it "selection",
// "last_win_amount" and "jackpot_times" by the result's temporary data, and reads "wild_multiple", "longest_win" and
// "spin_gold_wheel" there.
class LS_qebTessilys_Check : public LS_MainGameCheckWays {
 public:
  LS_qebTessilys_Check(const LS_qebTessilys_game& game, eng::Random& random)
      : LS_MainGameCheckWays(game), m_tables(game), m_random(random) {}
  void game_check(const Spin&) const override;

 private:
  using Tables = LS_qebTessilys_game;
  struct Gold {
    int count = 0, jackpot = -1;  // of reels; the kind that the jackpot game will pay
  };

  int levelOf(const Spin& spin) const { return m_tables.bet_level(spin.play_info.line_bet); }
  void whole_line_wild_featrue(const Spin&, LS_Grid& check_reel) const;
  LS_Grid cal_wild_multiple(const Spin&, const LS_Grid& check_reel) const;
  void remove_feature(const Spin&) const;
  LS_List check_gold_reel_feautre(const Spin&) const;  // 1 for each gold reel that is not covered
  Gold drawGold(const Spin&) const;
  Gold jp_check(const Spin&, const LS_List& gold_weights) const;
  int64_t awardGold(const Spin&, Gold, const Tables::GoldAward&) const;
  LS_List coverGold(const Spin&, int count, int start) const;

  const Tables& m_tables;
  eng::Random& m_random;
};

}  // namespace VyrnSlotGame
