#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/reel_set.h"

// Gondrel's reels keep their even pace, whatever lands; each reel with a scatter sounds a note higher than the last.
class Gondrel_WheelMgr : public ReelSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  FIELDS_ON(ReelSet, SndMgr)

 protected:
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override { m_iScatterState = 0; }

 private:
  int m_iScatterState = 0;  // reels whose scatter was heard in this spin
};
