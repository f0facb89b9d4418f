#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

class GameSoundMgr;
class Slot_Blasts;

// The two cats that look over the reels and throw bombs at cells.
class Pelmora_CatAnimationMgr : public Component {
 public:
  using Hit = Callback<void(int entry)>;  // a bomb has burst there
  Ref<GameSoundMgr> SndMgr;
  Ref<Slot_Blasts> Blasts;
  Ref<Skeleton> NormalCat, FireCat;
  std::vector<Ref<Object>> m_vecBomb;  // by entry
  Vec2 m_v2Paw;                        // from where they fly

  Routine PlayNormalCat(std::vector<int> entries, Hit);  // until the last bomb is thrown
  Routine PlayFireCat(std::vector<int> entries, Hit);    // until the cat has left
  void init();

  FIELDS(SndMgr, Blasts, NormalCat, FireCat, m_vecBomb, m_v2Paw)

 protected:
  void onStart() override { init(); }

 private:
  Routine play(Ref<Skeleton> cat, double untilBombs, std::vector<int> entries, const char* sound, Hit);
  Routine leave(Ref<Skeleton> cat);
  Routine fly(int entry, const char* sound, Hit);
};
