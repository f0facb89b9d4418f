// One game of the operator's site of web games. The site is that of the lucky mission.

#include "backend/core/feature.h"

namespace backend::web_games {
namespace {

const bool isServed = addFeature("web_games", [](Feature& feature) {
  const std::string file = "Web_PearlDive", game = "Game=" + file;
  feature.versions = {{game + "/Web", "1"},
                      {game + "/Id", "9001"},
                      {game + "/Type", "Arcade"},
                      {game + "/Sort", "900"},
                      {"LableOption/Lable_Arcade", "1"}};
  feature.iconTitles = {{file, "Pearl Dive"}};
  feature.config = {{"LinkURL/WebGameURL", feature.http() + "/web/site"},
                    {"LinkURL/H5GameLog", feature.http() + "/web/page/history"}};
});

}  // namespace
}  // namespace backend::web_games
