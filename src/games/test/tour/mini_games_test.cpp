// A mini game moves the money of whatever game lies below it. With GAMES=all every game is tried, not only one of each
// kind.
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "games/test/game_visit.h"
#include "net/wire/hex.h"

namespace {

GamePlayer playerOf(const std::string& folder) {
  const std::vector<GamePlayer> all = gamePlayers();
  return all.at(size_t(std::ranges::find(all, folder, &GamePlayer::folder) - all.begin()));
}

void openWindow(Driver& d, const std::string& icon) {
  for (const std::string& path : {std::string("MiniGames"), icon}) {
    d.until([&] { return d.canTap(path); }, 5);
    d.run(0.4);
    d.tap(path);
  }
}

void showEvents(Driver& d, bool isShown) {
  if (scene::find("InGameEvents/List/View")->get<Panel>()->touchable == isShown) return;
  d.tap("List/Fold");
  d.run(0.4);
}

std::vector<std::string> foldersBelow() {
  if (!std::getenv("GAMES"))
    return {"gravona", "haldrune", "voskarn", "gorrowin", "kordane", "drovik", "caldrith", "skellum", "brindor2_plus"};
  std::vector<std::string> all;  // but those of the platform
  for (const GamePlayer& player : gamePlayers())
    if (!std::ranges::count(all, player.folder) && player.folder != "sennavar" && player.folder != "game88")
      all.push_back(player.folder);
  return all;
}

struct BelowAMiniGame : testing::TestWithParam<std::string> {
  GameVisit visit{{"all"}, {"mini_poker"}};
  Driver& d = visit.d;
  GamePlayer player = playerOf(GetParam());

  BelowAMiniGame() {  // the list of events lies over the left edge of a game, until the player folds it
    player.answer = [own = player.answer](Driver& d) {
      if (d.canTap("MiniGames")) showEvents(d, false);
      if (own) own(d);
    };
  }
  void tell(int64_t money, int64_t added) {  // as the base server does of the mini poker's stakes and wins
    const int32_t fields[] = {int32_t(money), int32_t(added), 123};
    visit.server.push("base", 61, hex({reinterpret_cast<const uint8_t*>(fields), sizeof fields}));
    d.step(3);
  }
};

TEST_P(BelowAMiniGame, ShowsTheOneCreditAtRestAndAfterARound) {
  visit.enter(player);
  showEvents(d, true);
  openWindow(d, "MiniPoker_Icon");
  d.tap("MiniBar/TurboToggle");
  visit.server.deal("service23 lose");
  d.tap("MiniBar/SpinBtn");
  d.run(0.5);
  if (std::getenv("PICTURES")) visit.picture("below_a_mini_game");
  d.tap("MiniPoker/MainUI/Close");
  showEvents(d, false);
  ASSERT_EQ(visit.server.books().bet, 100);
  visit.expectCredit();

  int spins = 0;
  visit.eachHalfSecond = [&] {  // as auto spin does, but with known hands
    Button& spin = *scene::find("MiniBar/SpinBtn")->get<Button>();
    if (!spin.interactable) return;
    visit.server.deal(++spins % 4 == 2 ? "service23 win" : "service23 lose");
    spin.click();
  };
  for (const std::string& deal : {player.deals.at(0), player.deals.at(1), player.deals.back()}) {
    visit.play(deal);
    d.run(1);
    visit.expectCredit();
  }
  EXPECT_GE(spins, 2);
  visit.leave();
}

TEST_P(BelowAMiniGame, PlaysItsRoundOutWhileAllCreditIsStakedAndWonBack) {
  visit.enter(player);
  const int64_t less = visit.server.money() - 1000;
  visit.server.tell("money " + std::to_string(less));
  tell(less, -1000);
  visit.expectCredit();
  visit.eachHalfSecond = [&] {  // the servers have won it back before a bet comes that it has to cover
    const int64_t all = visit.server.money();
    tell(0, -all);
    tell(visit.server.money(), all);  // the game may have paid meanwhile
  };
  visit.play(player.deals.at(1));
  visit.play(player.deals.back());
  visit.leave();
}

INSTANTIATE_TEST_SUITE_P(, BelowAMiniGame, testing::ValuesIn(foldersBelow()),
                         [](const auto& info) { return info.param; });

// No window lies over a game of the platform, but a bet that was made before is paid there.
TEST(BelowAMiniBet, AGameOfThePlatformShowsItsWinAtRestAndAfterARound) {
  GameVisit visit({"all"}, {"mini_sicbo_new"});
  Driver& d = visit.d;
  for (const bool isInARound : {false, true}) {
    openWindow(d, "NewRaduDovev_Icon");
    d.until([&] { return d.canTap("Side Big") && d.read("Dish/Calm") == "18"; }, 60);
    d.tap("Side Big");
    visit.server.deal("service24 win");
    d.tap("RaduDovev_New/MainUI/Close");
    visit.enter(playerOf("sennavar"));
    EXPECT_FALSE(d.sees("MiniGames"));
    const int results = visit.server.count("service24>40"), draws = visit.server.count("service24>30");
    ASSERT_EQ(visit.server.books().open, 10);
    if (isInARound) {
      d.until([&] { return visit.server.count("service24>30") > draws; });
      d.run(5);  // of the six until it pays
      visit.play("win");
      ASSERT_GT(visit.server.count("service24>40"), results);
    }
    d.until([&] { return visit.server.books().open == 0; });
    visit.expectCredit();
    visit.leave();
  }
}

}  // namespace
