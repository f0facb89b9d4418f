#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "purse.h"
#include "wire.h"

namespace backend {

class Message;
class Seat;

// One player's game. Made when a join is permitted, destroyed when the player leaves in whatever way. What it throws
// is a complaint in the journal, and play goes on.
class GameHost {
 public:
  explicit GameHost(Seat& seat) : m_seat(seat) {}
  virtual ~GameHost() = default;
  virtual void joined() {}  // sends the first command
  virtual void command(Message&) = 0;
  virtual void cutShort(uint8_t /*type*/) {}  // the refusal of a request that broke off, where the protocol has one
  virtual void left() {}                      // nothing can be sent any more: pay what no later visit would
  virtual void deal(std::string_view what);   // notes it as the seat's wish; throws when the game does not know it

  // For the audit, which plays without a client: what a plain player would send now, if anything; and whether the last
  // round is over with all its special rounds.
  virtual std::optional<Frame> nextRequest() { return {}; }
  virtual bool rests() const { return true; }

  double betsUntil = 0;  // so long the table takes them at which the player sits

 protected:
  Seat& m_seat;
};

using MakesHost = std::function<std::unique_ptr<GameHost>(Seat&)>;
template <class Host>
std::unique_ptr<GameHost> hostOf(Seat& seat) {
  return std::make_unique<Host>(seat);
}

struct Theme {
  std::string name;
  Limits limits{};
  std::string title{}, description{};  // of its button; no title: the game's and a number
};

struct Game {
  uint32_t themeId(size_t index) const { return id * 10000 + 1 + uint32_t(index); }
  bool knows(std::string_view deal) const;

  uint32_t id = 0;  // this, file and scene: as the client's catalogue has them for the name
  std::string name, file, scene;
  std::string kind;           // Slot, Fish, Casino, Arcade or PVP
  std::string assets;         // the folder that its bundle is made of, by which tests name the game, too; the host's
  std::vector<Theme> themes;  // one is joined at once, several give the player a choice; none: NAME_01
  std::vector<std::string> deals;  // one for each special round; all games know lose, win and big
  bool countsRepeats = false;      // the protocol can't tell a repeated request from a new one
  bool isOfPlatform = false;       // it is played by web requests (platform_games.h), not over the session
  MakesHost host;
  std::string title{};              // in the lobby, the news and the missions
  std::set<std::string> patches{};  // folders of assets that it fetches itself, as bundles, from _AssetBundles/FILE/
};

// Every game that is hosted. A folder in games/ adds its own: `const bool isHosted = addGame({.name = ...});`
std::vector<Game>& games();
bool addGame(Game, const char* file = __builtin_FILE());
void hostOnly(const std::vector<std::string>& folders);  // "all": all; throws at one that this program lacks

}  // namespace backend
