#include "pictures.h"

#include <algorithm>

#include "backend/core/bundles.h"
#include "backend/core/game.h"
#include "backend/core/words.h"
#include "engine/assets/loader.h"

namespace backend {

static Response pictureAt(const std::string& path, const char* type) {
  const auto bytes = contentOf(std::filesystem::path(eng::assets::root()) / path);
  return bytes ? Response{*bytes, 200, type} : Response{"no such picture\n", 404};
}

Response poster(const std::string& name) {
  return pictureAt("web/posters/" + language() + "/" + name + ".webp", "image/webp");
}

Response gameIcon(const Request& request) {
  std::string id = request.path.substr(request.path.rfind('/'));
  std::erase_if(id, [](char c) { return c < '0' || c > '9'; });
  const auto game = std::ranges::find(games(), id, [](const Game& g) { return std::to_string(g.id); });
  return pictureAt("game_icons/" + (game == games().end() ? "" : game->file) + ".png", "image/png");
}

}  // namespace backend
