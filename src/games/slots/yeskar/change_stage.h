#pragma once

#include "engine/engine.h"

class GameSoundMgr;

// A wave that rolls over the ship. While it covers everything, the stage behind it is changed.
class Yeskar_ChangeStage : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goWave;

  Routine ChangeStageStart(Callback<void()> behindIt);  // none: for the look of it
  void init() { m_goWave->setActive(false); }

  FIELDS(SndMgr, m_goWave)

 protected:
  void onStart() override { init(); }
};
