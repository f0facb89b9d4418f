#include "game.h"

#include <algorithm>
#include <stdexcept>

#include "operator.h"
#include "seat.h"

namespace backend {

void GameHost::deal(std::string_view what) {
  if (!m_seat.game().knows(what)) throw std::invalid_argument("this game has no such deal");
  m_seat.wish = what;
}

bool Game::knows(std::string_view deal) const {
  return deal == "lose" || deal == "win" || deal == "big" || std::ranges::count(deals, deal);
}

std::vector<Game>& games() {
  static std::vector<Game> all;
  return all;
}

bool addGame(Game game) {
  std::erase_if(games(), [&](auto& g) { return g.name == game.name; });
  games().push_back(std::move(game));
  return true;
}

void hostOnly(const std::vector<std::string>& folders) {
  if (std::ranges::count(folders, "all")) return;
  for (auto& folder : folders) {
    if (!std::ranges::count(games(), folder, &Game::assets)) throw std::invalid_argument("no host for " + folder);
  }
  std::erase_if(games(), [&](auto& game) { return !std::ranges::count(folders, game.assets); });
}

}  // namespace backend
