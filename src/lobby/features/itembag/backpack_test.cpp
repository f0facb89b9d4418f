/*
 * Feeds records straight to the launcher and watches the icon, its dot and the page: code 0 opens
 * the way, and -10 takes both page and icon away.
 */
#include "lobby/features/feature_test.h"
#include "lobby/features/itembag/backpack_launcher.h"

namespace {

TEST_F(Lobby, KeepsTheBagShutUnlessARecordOpensIt) {
  enter("<LinkURL><WebGameURL>https://games.example/</WebGameURL></LinkURL>");
  EXPECT_FALSE(scene::find("Backpack"));
  const auto apply = [this](const char* record) {
    scene::one<BackpackLauncher>()->OnGetBagSetting(Json::parse(record));
    d.run(0.5);
  };
  apply(R"({"Code":0,"New":true})");
  // A record without New leaves the dot that the one before it has lit.
  apply(R"({"Code":0})");
  EXPECT_TRUE(d.sees("Backpack/Dot"));
  d.picture("features_bag.png");
  d.tap("Backpack");
  d.run(1);
  d.picture("features_bag_page.png");
  EXPECT_FALSE(d.sees("Backpack/Dot") || d.canTap("Bar/Menu"));
  apply(R"({"Code":-10})");
  EXPECT_TRUE(d.canTap("Bar/Menu"));
  EXPECT_FALSE(d.sees("Backpack"));
}

}  // namespace
