#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/face.h"

class GameSoundMgr;
class ReelSet;

// A bomb on the middle reel goes off: it turns wild, and so does what its burning fuses reach.
class Salvenor_BombCrl : public Component {
 public:
  Ref<ReelSet> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_listBomb;      // explosions, in the order of a face
  std::vector<Ref<Object>> m_vecFireLine;   // fuses that burn to the right; as many as can be hit
  std::vector<Ref<Object>> m_vecFireSpark;  // at their heads

  Routine explode(slot::Face landed, slot::Face blown);
  void clear();

  FIELDS(WheelMgr, SndMgr, m_listBomb, m_vecFireLine, m_vecFireSpark)

 protected:
  void onStart() override { clear(); }

 private:
  void burn(size_t fuse, int from, int to);
};
