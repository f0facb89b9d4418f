/*
 * Starts a game, drives it frame by frame and brings it to a stop. onStart subscribes everything
 * and then opens the link; onUpdate runs the network and the states while m_Running holds.
 * StopGame, a failed frame and a reconnecting session each clear that flag, and nothing here sets
 * it again, so play goes on only in a new scene. What the player was firing crosses over in
 * KeptFire.
 */
#include "games/fish/common/flow/main_game.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/fish/common/flow/debug_log.h"
#include "games/fish/common/flow/kept_fire.h"
#include "games/fish/common/stage/debug.h"
#include "session/network/client_network.h"

namespace fish {

void BD2Plus_MainGame::onStart() {
  Debug::isActive = IsDebugMode;
  Debug::gameName = m_identity.GAME_NAME;
  if (IsDebugMode && IsDebugLogPrintToScreen) scene::one<BD2Plus_DebugLog>()->setEnabled(true);
  m_Network->IsDebugMode = IsDebugMode && IsDebugNetworkPackets;
  m_Network->Initialize();
  m_Network->onProtocolError.add({this, &BD2Plus_MainGame::StopGame});
  m_FSM->Initialize();
  m_Running = true;

  GameLink& link = m_Network->link();
  Debug::Log(Debug::SYSTEM, "Start {0} game on {1}", m_identity.GAME_NAME, link.isLocal() ? "local" : "online");
  if (link.isLocal() && m_Network->IsDebugMode)
    Debug::Log("Network - trying to connect local server...", Debug::NETWORK);
  log::written.add({this, &BD2Plus_MainGame::HandleQuendarLog});
  link.left.add({this, &BD2Plus_MainGame::keepFire});
  // Opened last, when the handlers and states are in place, so that nothing the link brings finds
  // them missing.
  link.open(m_identity.REGISTER_GAME_ID, m_identity.REGISTER_GAME_NAME, makeLocalServer());
}

void BD2Plus_MainGame::HandleQuendarLog(log::Level level, std::string_view line) {
  if (level == log::Failure) Debug::Log(line, Debug::ERROR);
}

void BD2Plus_MainGame::onUpdate() {
  if (!m_Running) return;
  try {
    // The network goes first, so that a state switched by its commands is initialized and updated
    // in this same frame.
    m_Network->Update(Clock::dt());
    m_FSM->Update(Clock::dt());
  } catch (const std::exception& failure) {
    // Stopped before the link is touched, so the failing frame is not run again. A local game is
    // left with a message; an online one reports the failure and joins anew.
    StopGame();
    GameLink& link = m_Network->link();
    if (link.isLocal()) {
      link.leaveWith(plexaslib::GameErrorCode::GetMsg(0));
    } else {
      report(failure.what());
      link.joinAnew();
    }
    throw;  // to the log
  }
  if (ClientNetwork::IsInstanceExist() && ClientNetwork::Instance().m_iDoReconnect >= 1) freeze();
}

void BD2Plus_MainGame::keepFire() {
  const GameSystems& game = m_FSM->systems;
  if (game.user->BetTable().empty()) return;  // they never came to the table
  const Fort& fort = game.forts->GetLocalFort();
  // Automatic fire that is only waiting to resume counts as well, so a second loss before play
  // restarts does not forget it. JoinState::Cmd_create_game takes this up.
  KeptFire{game.user->Bet(), fort.baseCannon(), fort.m_autoShoot || fort.m_resumesAuto}.keep();
}

static std::string lostLine() {
  using plexaslib::GameErrorCode;
  return GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_TIMEOUT);
}

// The session brings the player back into a new scene; this one only has to stand still.
void BD2Plus_MainGame::freeze() {
  Debug::Log("client reconnect...", Debug::WARNING);
  // Also keeps onUpdate from coming here again while the session reconnects.
  m_Running = false;
  TopViewModel::Tell(lostLine());
  m_messages = TopViewModel::Instance();
  m_FSM->systems.forts->LockAllForts();
  m_FSM->systems.forts->events().EVENT_TOGGLE_AUTO_SHOOT(false);
}

void BD2Plus_MainGame::onDestroy() {
  // m_messages is set only by freeze, so a scene that ends otherwise closes no message. The text
  // is compared as well, to leave a different message alone.
  if (m_messages && m_messages->IsShowMessageUI(lostLine())) m_messages->ExecuteDefaultCB();  // the line is back
}

void BD2Plus_MainGame::StopGame() {
  m_Running = false;
  m_Network->isError = true;
}

}  // namespace fish
