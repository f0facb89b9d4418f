#include "bundles.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>
#include <utility>

#include "engine/assets/loader.h"

namespace backend {

TEST(Bundles, AListPacksOneAtMostAndRemembersThoseThatWereFetched) {
  const auto root = std::filesystem::temp_directory_path() / ("bundles-" + std::to_string(getpid()));
  for (const char* game : {"a", "b", "c"}) {
    std::filesystem::create_directories(root / game);
    std::ofstream(root / game / "game.xml") << game;
  }
  const std::string realRoot = std::exchange(eng::assets::root(), root);
  const auto listOfANewRun = [&root](bool mayPack) {
    Bundles bundles("", root / "notes");
    std::vector<std::optional<uint32_t>> crcs;
    for (const char* game : {"a", "b", "c", "none"}) crcs.push_back(bundles.crc(game, game, mayPack));
    return crcs;
  };
  const auto first = listOfANewRun(true);
  const uint32_t fetched = Bundles("", root / "notes").find("c", "c")->crc;
  EXPECT_NE(first[0], 0u);
  EXPECT_EQ(first, (decltype(first){first[0], 0u, 0u, std::nullopt}));
  EXPECT_EQ(listOfANewRun(false), (decltype(first){first[0], 0u, fetched, std::nullopt}));
  std::ofstream(root / "c" / "game.xml") << "changed";
  EXPECT_EQ(listOfANewRun(false)[2], 0u) << "no client's copy is that one";
  eng::assets::root() = realRoot;
  std::filesystem::remove_all(root);
}

}  // namespace backend
