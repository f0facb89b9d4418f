#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/face.h"

class GameSoundMgr;
class ReelSet;
class Slot_Blasts;

// A bomb on the middle reel goes off: it turns wild, and so does what its burning fuses reach.
class Salvenor_BombCrl : public Component {
 public:
  Ref<ReelSet> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<Slot_Blasts> Blasts;  // with as many fuses as cells can be hit

  Routine explode(slot::Face landed, slot::Face blown);

  FIELDS(WheelMgr, SndMgr, Blasts)
};
