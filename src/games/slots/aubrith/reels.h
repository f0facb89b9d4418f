#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/fever/fever_reels.h"

class FeverWins;

// Aubrith's cells. A drum roll goes with them until the last one has landed; only lanterns and wilds are heard by
// themselves.
class AUSpinReelGroupCtrl : public FeverReels {
 public:
  Ref<FeverWins> Results;
  Ref<GameSoundMgr> SndMgr;
  FIELDS_ON(FeverReels, Results, SndMgr)

 protected:
  void onRest(int cell, How) override;
};
