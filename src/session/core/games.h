#pragma once

#include <array>

#include "net/records/protocol.h"
#include "session/core/game_client.h"

namespace Va2::User::Detail {

// The games of one session: the joins that are under way, and the joined ones, each in the place that the base server
// has given it.
class Games {
 public:
  explicit Games(UserClient& session) : m_session(session) {}
  void join(std::shared_ptr<GameClient>, RequestJoinGame);
  void leave(const RequestLeaveGame&);

  // Commands of the base server.
  void onJoinPermit(Command&);
  void onLeavePermit(Command&);
  void onRedirected(Command&);
  void onPassed(Command&);
  void onLeft(uint32_t gameIndex, LeaveGameReason);
  void onAllLeft(LeaveGameReason);

  std::vector<std::shared_ptr<GameClient>> joined() const;
  void tellChatrooms(const eng::Callback<bool(const IGameClient&)>& isMeant,
                     const eng::Callback<void(INotification&)>& tell) const;

 private:
  struct Joining {
    std::shared_ptr<GameClient> game;
    RequestJoinGame request;
  };
  GameClient& at(uint32_t gameIndex) const;  // throws when there is none

  UserClient& m_session;
  std::vector<Joining> m_joining;
  std::array<std::shared_ptr<GameClient>, BaseUserProtocol::MAX_GAMES_PER_USER> m_places;
};

}  // namespace Va2::User::Detail
