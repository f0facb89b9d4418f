#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"

class FaReelCtrl;

// A window of fifteen cells in which features change single ones: face() is always what they have made of it so far.
// How the cells stop, and what is heard then, is the game's own.
class FaWheelMgr : public CellSet {
 public:
  Ref<GameSoundMgr> SndMgr;

  void ShowChgSyb(int cell, uint8_t symbol);  // one that still spins has stopped with that
  void ShowBrightChgSyb(int cell, uint8_t symbol);
  void ShowMaskAll() { _SymbolAllSetDark(true); }
  Vec3 placeOf(int cell, const Object& in) const { return in.toLocal(reel(cell).object().worldPos()); }

  FIELDS_ON(CellSet, SndMgr)

 protected:
  FaReelCtrl& control(int cell) const;
};
