#pragma once

#include "games/arcade/wobblin/board/run.h"
#include "games/arcade/wobblin/board/scenery.h"
#include "games/arcade/wobblin/game_app.h"

namespace wobblin {

// A part of the game, from its beginning to its end, and the stage that all of them use.
class RoundState : public Component {
 public:
  virtual Routine run() = 0;
  FIELDS(app, audio, m_runCtl, scrollBg, m_monkeyReadyCtl)

 protected:
  Ref<Wobblin_GameApp> app;
  Ref<Wobblin_Audio> audio;
  Ref<Run> m_runCtl;
  Ref<ScrollBg> scrollBg;
  Ref<MonkeyReadyCtl> m_monkeyReadyCtl;
};

}  // namespace wobblin
