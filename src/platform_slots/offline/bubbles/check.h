#pragma once

#include "platform_slots/offline/bubbles/bubbles.h"
#include "platform_slots/offline/bubbles/game.h"

namespace VyrnSlotGame {

// Moves the bubbles, brings new ones and lets them make their wilds, before anything is counted. The spin's extra_info
// holds the bubbles of each line bet. In a fever spin the calculator tells it "spin_times", "super_fever" and
// "fever_change_gate" by the result's temporary data.
class LS_BubbleCheck : public LS_MainGameCheckLine {
 public:
  LS_BubbleCheck(const LS_BubbleGame& game, eng::Random& random)
      : LS_MainGameCheckLine(game), m_tables(game), m_random(random) {}
  void game_check(const Spin&) const override;

 private:
  struct Wanted {                      // new bubbles, before they have found their places
    LS_List bottom_big, bottom_small;  // reels
    int fly_big = 0, fly_small = 0;
  };

  Wanted new_bubble_feature(const Spin&) const;
  Wanted dev_new_bubble_feature(const Spin&) const;
  LS_Gate flyGate(const Spin&) const;
  LS_Bubbles bottom_bubble_position(const Wanted&, const LS_Bubbles& present) const;
  LS_Bubbles fly_bubble_position(const Wanted&, const LS_Bubbles& present) const;

  void check_bubble_explosion(LS_MainReelInfo&, LS_Grid& check_reel, const LS_Bubbles&) const;
  LS_Cells square_explode_position(LS_Cell) const;
  void cover(LS_MainReelInfo&, LS_Grid& check_reel, const LS_Cells&) const;
  bool isInWindow(LS_Cell) const;

  const LS_BubbleGame& m_tables;
  eng::Random& m_random;
};

}  // namespace VyrnSlotGame
