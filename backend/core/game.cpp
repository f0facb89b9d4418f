#include "game.h"

#include <stdexcept>

namespace backend {

void GameHost::deal(std::string_view) { throw std::runtime_error("this game deals as it likes"); }

std::vector<Game>& games() {
  static std::vector<Game> all;
  return all;
}

bool addGame(Game game) {
  std::erase_if(games(), [&](auto& g) { return g.name == game.name; });
  games().push_back(std::move(game));
  return true;
}

}  // namespace backend
