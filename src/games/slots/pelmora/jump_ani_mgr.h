#pragma once

#include "engine/engine.h"

class GameSoundMgr;
class Slot_Blasts;

// The rabbit and the heroine, who hop from reel to reel in the fever. Where they land they are wild.
class Pelmora_PelmoraJumpAniMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Slot_Blasts> Blasts;  // for the places of the cells
  Ref<Object> m_Rabbit, m_Pelmora;

  Routine PlayFeverAnimation(int round, int rabbitRow);  // ends when the heroine has landed, if she jumps
  void PlayRecoverAnimation(int round, int rabbitRow);   // she stands where she was, and the rabbit hops there
  void init();

  FIELDS(SndMgr, Blasts, m_Rabbit, m_Pelmora)

 protected:
  void onStart() override { init(); }

 private:
  Run move(Ref<Object> who, int from, int to, Vec3 step);
  Run moveRabbit(int round, int row);
  Routine jump(Ref<Object> who, int to, Vec3 step);
  Vec3 placeOf(int entry) const;
  Vec3 oneReel() const;
};
