#pragma once

#include <nlohmann/json.hpp>

#include "backend/core/platform_games.h"
#include "platform_slots/offline/core/game_status_code.h"

namespace backend {

// A game of the slot platform (`.isOfPlatform = true`; its name is the requests' "game_id"). Each command gets the
// request's data and returns the reply's "data", or throws Refused; "result" and "balance" are added here. A player
// may go at any time, so every step pays its own win at once, and a special game waits in m_seat.kept().
class PlatformHost : public GameHost {
 public:
  using GameHost::GameHost;
  void command(Message&) final;

 protected:
  using Status = VyrnSlotGame::LS_GameStatusCode;
  struct Refused {
    int id;
    std::string msg;
    Refused(VyrnSlotGame::LS_Status status) : id(status.id), msg(status.msg) {}
  };

  virtual Json startGame(const Json& request) = 0;
  virtual Json spin(const Json& request) = 0;
  virtual Json nextFever(const Json& request) = 0;
  virtual Json jackpots() { return {{"jp_winners", Json::array()}}; }

  void mustAfford(int64_t bet) const;                 // throws Refused
  void book(int64_t bet, int64_t win);                // a free step's bet is 0
  Frame requestOf(PlatformCommand, Json data) const;  // for nextRequest()
};

}  // namespace backend
