#pragma once

#include <memory>

#include "engine/engine.h"

namespace KVL {

enum class GameState : int32_t { GS_LOGIN, GS_PARTY, GS_PLAY, GS_EXIT, GS_MAX };       // GS_MAX: none
enum class InnerGameState : int32_t { QEB_LOCAL, QEB_REMOTE, QEB_SHUTDOWN, QEB_MAX };  // QEB_MAX: the state runs

// One phase of the application. A wait that answers true is asked again in the next frame.
class GameStateBase {
 public:
  virtual ~GameStateBase() = default;
  virtual void OnInit() {}
  virtual bool OnWaitLocalReady() { return false; }
  virtual void OnLocalReady() {}
  virtual bool OnWaitRemoteReady() { return false; }
  virtual void OnRemoteReady() {}
  virtual void OnRunEnter() {}
  virtual void OnUpdate() {}
  virtual void OnPreShutdown() {}  // at once when another state is asked for
  virtual bool OnWaitShutdown() { return false; }
  virtual void OnShutdown() {}
};

// Which phase of its life the application is in. A change takes a frame for each of its steps: the old state goes and
// the new one comes, it is ready here, it is ready at the servers and runs.
class GameStateManager {
 public:
  static GameStateManager& Instance();

  Callback<std::unique_ptr<GameStateBase>(GameState)> createMethod;
  void NextState(GameState);
  void Update();  // once a frame
  GameState CurrentState() const { return m_CurrentStateEnum; }

 private:
  bool ready();
  std::unique_ptr<GameStateBase> m_CurrentState;
  GameState m_CurrentStateEnum = GameState::GS_MAX, m_NextStateEnum = GameState::GS_MAX;
  InnerGameState m_InnerStateStatus = InnerGameState::QEB_MAX;
  bool m_StateChanging = false;
};

}  // namespace KVL
