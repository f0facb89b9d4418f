#pragma once

#include <any>
#include <functional>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include "wire.h"

namespace backend {

// What a hosted game may ask of the server that it runs in: one player's place in one joined theme.
class Seat {
 public:
  virtual ~Seat() = default;
  virtual void reply(uint8_t type, std::string content) = 0;
  virtual void after(double secs, std::function<void()>) = 0;  // forgotten when the player leaves
  virtual int64_t money() const = 0;
  virtual void setMoney(int64_t) = 0;  // the client hears of it before the next reply
  virtual std::any& kept() = 0;        // outlives the connection
  virtual std::mt19937& chance() = 0;
};

// One player's game. Made when a join is permitted, destroyed when the player leaves in whatever way.
class GameHost {
 public:
  virtual ~GameHost() = default;
  virtual void joined() = 0;  // sends the first command
  virtual void command(uint8_t type, Reader content) = 0;
  virtual void deal(std::string_view what);  // what a driver wants to see next; throws when it can't be had
};

struct Game {
  uint32_t id;
  std::string name, file, scene;    // as the client's catalogue has them
  std::string kind;                 // Slot, Fish, Casino, Arcade or PVP
  std::string assets;               // the folder that its bundle is made of
  std::vector<std::string> themes;  // one is joined at once, several give the player a choice
  std::function<std::unique_ptr<GameHost>(Seat&)> host;
};

// Every game that is hosted. A file in games/ adds its own: `const bool isHosted = addGame({3233, "PX_Gravona", ...});`
std::vector<Game>& games();
bool addGame(Game);

}  // namespace backend
