#pragma once

#include "framework/kit/runtime/fsm.h"
#include "framework/kit/runtime/game.h"

namespace kit {

// The root of a game with stages. It takes over the volumes, waits for the scene's sheets and asks for the first stage;
// from then on each frame runs stages, jobs, scheduled calls and sounds, in this order. A game derives from it, sets
// `options` in its constructor and passes the commands of its server to `fsm`.
class App : public Game {
 public:
  FSM fsm;
  float reqMusicVolumn = 0.85f, reqSoundVolumn = 0.85f;
  bool beInitFinish() const { return m_beInitFinish; }
  bool running() const { return m_beInitFinish && m_beEnable; }

  void stopEverything();  // jobs, scheduled calls and sounds: when a room is left
  void OnExitThemeCB();   // the game is over, and the lobby has its volumes back; also when the scene goes
  FIELDS(reqMusicVolumn, reqSoundVolumn)

 protected:
  virtual BaseStage& begin() = 0;  // all is ready; the first stage
  void onStart() override { start(startUp()); }
  void onUpdate() override;
  void onDestroy() override { restoreVolumes(); }

 private:
  Routine startUp();
  void restoreVolumes();
  float m_originalGlobalMusicVolumn = 0, m_originalGlobalSoundVolumn = 0;
  bool m_beInitFinish = false, m_beEnable = true, m_hasVolumes = false;
};

}  // namespace kit
