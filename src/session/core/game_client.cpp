#include "session/core/game_client.h"

#include "session/core/user_client.h"

namespace Va2::User::Detail {

using Morwen::Tracer;
using Types::UserDisconnectReason;

GameClient::GameClient(UserClient& userClient, IGameClientCallbacks& callbacks)
    : m_userClient(userClient), m_callbacks(callbacks) {
  if (Community::makeChatroom) m_chatroom = Community::makeChatroom(userClient, *this);
  if (Community::makeRanking) m_ranking = Community::makeRanking(userClient, *this);
}

void GameClient::Join(std::string_view themeName, const Types::ReleaseVersion& version) {
  if (m_state != INITIAL) return warn("A GameClient can not join more than once");
  m_state = JOINING;
  m_permit.themeName = themeName;
  if (m_userClient) m_userClient->games().join(shared_from_this(), {m_permit.themeName, version});
}

void GameClient::Leave() { leave(LeaveGameReason::UNDEF, UserDisconnectReason::USER_LEAVE_GAME); }

void GameClient::onExpelled(LeaveGameReason reason) {
  leave(reason, UserDisconnectReason(reason));
  Tracer::WriteInfo("expelled by " + std::string(eng::enumName(reason)));
}

void GameClient::leave(LeaveGameReason expelReason, UserDisconnectReason reason) {
  if (m_state != JOINED) return warn("State is not JOINED");
  m_state = LEAVING;
  m_expelReason = expelReason;
  if (m_userClient) m_userClient->games().leave({m_permit.gameIndex, reason});
}

void GameClient::SendCommand(const Command& command) {
  if (m_state == JOINED && m_userClient) m_userClient->SendCommandToGame(m_permit.gameIndex, command);
}

void GameClient::SendCommandToService(Types::ServiceType type, const Command& command) {
  if (m_userClient) m_userClient->SendCommandToService(type, command);
}

template <class F>
void GameClient::tellGame(std::string_view callback, F&& call) {
  if (m_callbacks) tell(m_userClient->exceptionHandler(), callback, [&] { call(*m_callbacks); });
}

void GameClient::OnJoinedGame(const PermitJoinGameContent& permit) {
  if (m_state != JOINING) return warn("State is not JOINING");
  const std::string wanted = std::exchange(m_permit, permit).themeName;
  m_permit.themeName = wanted;
  if (permit.result == UserJoinGameResult::SUCCESS) {
    m_state = JOINED;
    if (!isHeard()) Leave();
    tellGame("OnJoined()", [](auto& game) { game.OnJoined(); });
  } else {
    m_state = JOIN_FAILED;
    tellGame("OnJoinFailed()", [](auto& game) { game.OnJoinFailed(); });
  }
}

LeaveGameReason GameClient::permittedReason() const {
  return m_expelReason == LeaveGameReason::UNDEF ? LeaveGameReason::USER_REQUEST : m_expelReason;
}

void GameClient::onLeaveRefused() {
  if (m_state == LEAVING) m_state = JOINED;
}

void GameClient::OnLeftGame(LeaveGameReason reason) {
  if (m_state == LEFT) return;
  m_state = LEFT;
  m_leaveReason = reason;
  tellGame("OnLeft()", [](auto& game) { game.OnLeft(); });
}

void GameClient::OnCommand(Command& command) {
  if (m_state != JOINED) return warn("command for a game that is not joined");
  tellGame("IGameClientCallbacks::OnCommand()", [&](auto& game) { game.OnCommand(command); });
}

void GameClient::warn(std::string_view what) const {
  Tracer::WriteWarn(what);
  Tracer::WriteInfo("themeName: " + m_permit.themeName + " state: " + std::string(eng::enumName(m_state)));
}

}  // namespace Va2::User::Detail
