#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "accounts.h"
#include "chance.h"
#include "journal.h"
#include "loop.h"

namespace backend {

struct Play {  // a player has bet so much and won so much, in money; a free spin's bet is 0
  Account& account;
  uint32_t gameId, themeId;
  std::string kind;  // the game's: Slot, Fish, Casino, Arcade, PVP; Mini for a service
  int64_t bet, won;
};

// What all games and features share: time, chance, the players and the record of what happened. It needs no sockets.
class House {
 public:
  explicit House(uint32_t seed);
  double now() const { return loop.now(); }  // seconds since the start
  // Seconds since 1970. A driven run begins when the clients' simulated day does: 2 June 2025, 02:00 UTC.
  int64_t unixTime() const;
  void log(std::string key, std::string text = "") { journal.add(now(), std::move(key), std::move(text)); }
  void complain(std::string what) { log("complaint", std::move(what)); }      // of what no sound client or host does
  void every(double secs, std::weak_ptr<void> owner, std::function<void()>);  // the first time after so many, too

  Journal journal;
  Chance chance;
  Accounts accounts;
  Store shared;                                               // pools, rooms: one of each for all players
  std::map<std::string, std::string, std::less<>> settings;   // server.cpp has their first values
  std::vector<std::function<void(const Play&)>> hearsOfPlay;  // never of computer players
  Loop loop;
};

// "2025-06-02 10:00:00", in the operator's zone, which is eight hours east of UTC. The form is strftime's.
std::string dateText(int64_t unixTime, const char* form = "%Y-%m-%d %H:%M:%S");

}  // namespace backend
