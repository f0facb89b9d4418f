#pragma once

#include "games/slots/common/line_slots/line_slot_round.h"

class HDR_FeatureWild;
class HDR_FreeGame;

// Haldrune's main game. Its own: a strong win with a whole reel of wilds gets the feature wild before the reels stop,
// and a win with a banner is taken by the player.
class HDR_MainGame : public LineSlotRound {
 public:
  Ref<HDR_FreeGame> OwnFreeGame;
  Ref<HDR_FeatureWild> FeatureWild;

  HDR_MainGame();
  FIELDS_ON(LineSlotRound, OwnFreeGame, FeatureWild)

 protected:
  void connect() override;
  void setUp() override;
  void onRest() override;
  void onSpin() override;
  Routine beforeStop() override;
  void onStopped() override;
  Routine afterYouWin() override;
};
