#include "app/main/game_state.h"

namespace KVL {

GameStateManager& GameStateManager::Instance() {
  static GameStateManager one;
  return one;
}

void GameStateManager::NextState(GameState next) {
  m_StateChanging = true;
  m_NextStateEnum = next;
  if (m_CurrentState) m_CurrentState->OnPreShutdown();
}

// Whether the step under way has ended; the state then hears of it.
bool GameStateManager::ready() {
  if (!m_CurrentState) return true;
  GameStateBase& s = *m_CurrentState;
  switch (m_InnerStateStatus) {
    case InnerGameState::QEB_SHUTDOWN:
      return !s.OnWaitShutdown() && (s.OnShutdown(), true);
    case InnerGameState::QEB_LOCAL:
      return !s.OnWaitLocalReady() && (s.OnLocalReady(), true);
    case InnerGameState::QEB_REMOTE:
      return !s.OnWaitRemoteReady() && (s.OnRemoteReady(), true);
    case InnerGameState::QEB_MAX:
      break;
  }
  return true;
}

void GameStateManager::Update() {
  if (!m_StateChanging) {
    if (m_CurrentState) m_CurrentState->OnUpdate();
    return;
  }
  if (m_InnerStateStatus == InnerGameState::QEB_MAX) m_InnerStateStatus = InnerGameState::QEB_SHUTDOWN;
  if (!ready()) return;
  switch (m_InnerStateStatus) {
    case InnerGameState::QEB_SHUTDOWN:
      m_CurrentStateEnum = m_NextStateEnum;
      m_CurrentState = createMethod(m_CurrentStateEnum);
      if (m_CurrentState) m_CurrentState->OnInit();
      m_InnerStateStatus = InnerGameState::QEB_LOCAL;
      break;
    case InnerGameState::QEB_LOCAL:
      m_InnerStateStatus = InnerGameState::QEB_REMOTE;
      break;
    default:
      m_InnerStateStatus = InnerGameState::QEB_MAX;
      if (m_CurrentState) m_CurrentState->OnRunEnter();
      m_StateChanging = false;
  }
}

}  // namespace KVL
