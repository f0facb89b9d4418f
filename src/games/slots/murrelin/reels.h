#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/fever/fever_reels.h"

class FeverWins;

// Murrelin's cells. Chests jump as long as there may still be three of them, and the hermit crab glints.
class MurrelinSpinReelGroupCtrl : public FeverReels {
 public:
  Ref<FeverWins> Results;
  Ref<GameSoundMgr> SndMgr;

  void stopOn(slot::Face, int pattern, bool isFever);  // a real fever comes twice as fast as a false one

  FIELDS_ON(FeverReels, Results, SndMgr)

 protected:
  void onStop(How) override;
  float onTurn(int cell) override;
  void onLand(int cell, How) override;
  void onRest(int cell, How) override;

 private:
  bool mayBeReached(int cell) const;
  std::vector<float> m_waits;  // after each turn of m_vecStopOrder
};
