#include "game.h"

namespace backend {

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
