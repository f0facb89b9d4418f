#pragma once

#include "framework/kit/runtime/job.h"

namespace caldrith_machine {

class GameData;
class RunCtl;

// A machine's own set pieces. The round plays the same steps on all of them, and calls these at their moments.
class DrawShow : public Component {
 public:
  struct Pace {  // of a dragon round and of the result; milliseconds unless they are floats
    int dragonPlayCounts = -1, dragonPasses = 1;
    int32_t afterDragon = 800, beforeLights = 400, lights = 1000;
    float dragonMusicFade = 1.5f;
    int32_t result = 3500, dragonResult = 4900;
  };
  Pace pace;

  virtual void tableUp() {}
  virtual Routine betsClosed() { co_return; }
  virtual Routine drawingBegins() { co_return; }
  virtual void playRoundMusic();  // of a round without a dragon
  virtual Routine dragonOpening() = 0;
  virtual Routine PlayLazer() = 0;
  virtual Routine dragonLanded(int pos) = 0;
  virtual void dragonPaid() {}
  virtual void dragonMusicFaded() {}
  virtual Routine StopLazer() = 0;
  virtual void headFaded() {}
  virtual Routine winPanelUp(kit::PSJob /*itsFadein*/) { co_return; }
  virtual void resultEnds() {}
  virtual void Reset() {}  // between two rounds

  FIELDS(m_data, m_runCtl)

 protected:
  Ref<GameData> m_data;
  Ref<RunCtl> m_runCtl;
};

// Shots that set off round the ring one after the other, each at the moment when the one before is about to shoot.
class DragonOMgt : public Component {
 public:
  using Shot = Callback<Routine(Ref<Object>)>;
  Routine Play(Shot);  // until the last one is about to shoot
  void Reset();
  FIELDS(m_ctls)

 private:
  Routine launch(Ref<Object> container, Shot);
  std::vector<Ref<Object>> m_ctls;  // each is turned to its angle
};

}  // namespace caldrith_machine
