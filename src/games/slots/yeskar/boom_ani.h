#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/face.h"

class GameSoundMgr;
class Slot_Blasts;
class Yeskar_ShowResult;

// The bombs of a spin. They tick from when they have landed. Then all chains go off in step: a bomb explodes, its fuse
// burns on to the next cell, and what has exploded is wild.
class Yeskar_BoomAni : public Component {
 public:
  Ref<Slot_Blasts> Blasts;
  Ref<Yeskar_ShowResult> ShowResultMgr;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> WoodBoom;  // by entry: what burns on a bomb that ticks

  void StartBombAniLoop(int entry);
  Routine ShowBomb(slot::Face blown, std::vector<std::vector<int>> chains);
  void init();

  FIELDS(Blasts, ShowResultMgr, SndMgr, sized(WoodBoom, slot::kCells))

 protected:
  void onStart() override { init(); }

 private:
  void explode(int entry, uint8_t symbol);
  std::vector<int> m_ticking;
};
