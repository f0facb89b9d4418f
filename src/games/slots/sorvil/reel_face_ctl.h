#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/reel_set.h"

namespace Sorvil {

// Sorvil's reels: each is stopped once the one on its left has come to rest. From the second scatter on the others run
// up instead, each in its turn, fast and in a frame, and stop by themselves.
class ReelFaceCtl : public ReelSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_anims;  // the frames, by reel
  float reelHandupDuration = 1.8f;
  Event<int /*entry*/> scatterLanded;

  FIELDS_ON(ReelSet, SndMgr, m_anims, reelHandupDuration)

 protected:
  void onCreate() override;
  void onSpin() override { m_scatterCounter = 0; }
  void onStop(How) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override { endHandup(); }

 private:
  void Handup(int reel);
  void endHandup();

  int m_scatterCounter = 0;
};

}  // namespace Sorvil
