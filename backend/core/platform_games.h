#pragma once

#include <map>

#include "feature.h"

namespace backend {

// What a host of the slot platform gets and sends as a command's type. The content is the command's data, as JSON.
enum PlatformCommand : uint8_t { StartGame = 1, SpinReels, NextFever, GetJpInfo };

// The seats of those who play a game of the slot platform. Such a game is never joined over the session: its commands
// come as web requests. In the journal and for faults they are "game<2" and "game>2", like those of all games.
class PlatformGames {
 public:
  explicit PlatformGames(Server& server) : m_server(server) {}
  // The reply's data; null: no such command or game. The first one seats the player.
  Json ask(Account&, const std::string& command, const Json& data);  // "SlotGame/spin"
  void leave(Account&);
  GameHost* hostOf(const Account*) const;

 private:
  struct Player {
    std::unique_ptr<Seat> seat;
    Frame reply;
  };
  Json bent(Frame reply);

  Server& m_server;
  std::map<const Account*, Player> m_players;
};

}  // namespace backend
