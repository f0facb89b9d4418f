#pragma once

#include "engine/engine.h"
#include "framework/game/sound/game_sound_mgr.h"

// What has been won, on its way: sparks that leap to a place and burst there.
class Lisbrook_Flight : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_psFly, m_psAppear;  // the second lies where the flight ends
  float m_fJump = 120;

  Routine fly(Vec3 from);  // from a place in the world, until it has arrived
  void Clear();

  FIELDS(SndMgr, m_psFly, m_psAppear, m_fJump)

 protected:
  void onCreate() override { Clear(); }
};
