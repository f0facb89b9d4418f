#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/fever/fever_reels.h"

class FeverWins;

// Veltora's cells, with an element for each column. Elements and wilds spring forward as they land, and each further
// element sounds higher.
class JQ_SpinReelGroupCtrl : public FeverReels {
 public:
  Ref<FeverWins> Results;
  Ref<GameSoundMgr> SndMgr;
  FIELDS_ON(FeverReels, Results, SndMgr)

 protected:
  void onSpin() override { m_MainSpinElementNum = 0; }
  void onStop(How) override;
  void onLand(int cell, How) override;
  void onRest(int cell, How) override;
  uint8_t ofStrip(uint8_t symbol, int cell) const override;

 private:
  int m_MainSpinElementNum = 0;  // that have landed
};
