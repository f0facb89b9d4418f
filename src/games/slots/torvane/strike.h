#pragma once

#include <set>

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

class GameSoundMgr;

// Torvane stands beside the reels. When he strikes he runs along them and knocks the red jars open with his head; at
// the last one the whole screen shakes, and jars stand where there were none.
class Torvane_Strike : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Skeleton> m_Perch;                            // where he rests: Rest, Cheer
  Ref<Skeleton> TorvaneAni;                         // on the reels: Charge, Knock, Cheer
  std::vector<Ref<Object>> vec_explosionSymbolAni;  // by entry
  Ref<Object> m_goShaken;
  float m_fFarAway = 640;

  Routine PlayTorvane(std::set<int> jars, Callback<void()> atTheLast);
  void explode(int entry);
  void shake(int32_t offset);
  void cheer();
  void reset();

  FIELDS(SndMgr, m_Perch, TorvaneAni, vec_explosionSymbolAni, m_goShaken, m_fFarAway)

 protected:
  void onStart() override { reset(); }

 private:
  Wait runTo(Vec3);
};
