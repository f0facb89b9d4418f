#pragma once

#include "platform_slots/offline/bubbles/game.h"

namespace VyrnSlotGame {

// The bubble slots' main spin and fever game. The fever has bubbles of its own; those of the main game wait for its
// end. Its first step only sets it up.
class LS_BubbleCalculator : public LS_DefaultCalculator {
 public:
  enum MapKey { SpinsLeft, SpinsInAll, Wheels, SmallBubbles, BigBubbles, MainBoard, SpinsAgain };

  LS_BubbleCalculator(const LS_BubbleGame&, eng::Random&);
  Json get_init_reel_info(const LS_PlayerGameState&) const override;
  Json get_extra_info(const LS_PlayerGameState&) const override;  // "save": the small bubbles of each line bet
  bool check_fever_protect(int64_t this_win, int64_t fever_win, int spin_times, int64_t total_bet) const;  // may stand

 private:
  LS_MainGameResult spin(const LS_MainGamePlayInfo&, LS_PlayerGameState&, int dev_mode) const override;
  void fever_game(LS_FeverLevelResult&, const Json& client_action, LS_PlayerGameState&, int dev_mode) const override;
  void setUpFever(LS_FeverLevelResult&, LS_SpecialGameState&) const;
  LS_MainGameResult drawFeverSpin(LS_SpecialGameState&, int dev_mode) const;
  void hideEnteringBubbles(LS_MainReelInfo&) const;

  const LS_BubbleGame& m_tables;
};

}  // namespace VyrnSlotGame
