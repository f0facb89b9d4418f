#include "game.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "entry/catalogue/catalogue.h"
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

bool addGame(Game game, const char* file) {
  if (game.assets.empty()) game.assets = std::filesystem::path(file).parent_path().filename();
  if (game.themes.empty()) game.themes = {{game.name + "_01"}};
  if (!game.id) {
    const auto row = std::ranges::find(kCatalogue, game.name, &CatalogueRow::name);
    if (row == std::end(kCatalogue)) throw std::invalid_argument("the catalogue has no " + game.name);
    game.id = uint32_t(row->id);
    game.file = row->file;
    game.scene = row->scene;
  }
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
