#pragma once

#include "games/arcade/common/animal_ring/table/main_game.h"
#include "games/arcade/quorrel_single/bet_prompts.h"

// Quorrel for one player: the answer to a bet is its drawing, a win waits to be taken, and the answer to the settling
// brings the next round.
class Quorrel3DSp_MainGame : public animal_ring::MainGame {
 public:
  Ref<QR3DSP_BetPrompts> prompts;
  Ref<Clips> GameStart;
  Ref<Skeleton> m_AniMark;  // twirls once the banner has come
  float CONFIRM_DELAY_SHOW = 1.2f, DEF_WAIT_TO_RESULTING = 8, ResultTime = 2;
  FIELDS_ON(animal_ring::MainGame, prompts, GameStart, m_AniMark, CONFIRM_DELAY_SHOW, DEF_WAIT_TO_RESULTING, ResultTime)

 protected:
  void onStart() override;
  Routine setUp() override;
  Routine playRounds() override;

 private:
  Routine settle();
  void onBetPanelIn();

  uint64_t m_RoundNum = 1;
  bool m_bResultShown = false, m_bTaken = false;
};
