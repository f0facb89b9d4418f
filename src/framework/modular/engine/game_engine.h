#pragma once

#include <memory>

#include "framework/modular/core/globals.h"
#include "framework/modular/core/module.h"

namespace plexaMobile {

// What a GameEngine launches and drives. After Quit() it gets no more ticks, but still its Exit().
class Game : public Thing {
 public:
  virtual int32_t Init() = 0;  // 0: success
  virtual void Exit() = 0;
  virtual void Tick() = 0;
  virtual void FixedTick() = 0;
  void Quit() { running = false; }
  bool IsRunning() const { return running; }

 private:
  bool running = true;
};

// The one component with which a scene runs a game on the library. When it is made it sets up the six modules and their
// facades: resource, input, message, pool, animation, UI. It launches its game before the first frame, ticks the
// modules in that order and then the game, and at its end takes all down again, the singletons too. An error in a tick
// ends that frame's ticks; one on the way down holds up nothing.
class GameEngine : public Component {
 public:
  static Ref<GameEngine> Get() { return _instance; }
  Ref<plexaMobile::Game> Game() const { return m_game.get(); }
  static void Log(std::string_view message);

 protected:
  virtual std::unique_ptr<plexaMobile::Game> LaunchGame() = 0;

  void onCreate() override;
  void onStart() override;
  void onUpdate() override;
  void onFixed() override;
  void onDestroy() override;

 private:
  void InitEngine();
  void InitModules();
  template <class T>
  T& RegisterModule();

  static inline Ref<GameEngine> _instance;
  std::vector<std::unique_ptr<Module>> _modules;  // none in a second engine, which does nothing
  std::unique_ptr<plexaMobile::Game> m_game;
  int m_frameRateBefore = 0;
};

}  // namespace plexaMobile
