#include <gtest/gtest.h>

#include "backend/core/platform_visitor.h"

namespace backend::game88 {
namespace {

class UlvagenHost : public testing::Test {
 protected:
  Json ask(PlatformCommand type, Json request = Json::object()) {
    return askPlatformGame(player, "Ulvagen", type, std::move(request));
  }

  House house{1};
  Visitor player{house, games().at(0), "demo", 10'000'000};
};

}  // namespace

// The audit's player never takes the extra bet.
TEST_F(UlvagenHost, PaysBackAsMuchWithTheExtraBet) {
  constexpr int rounds = 20'000;
  for (int round = 0; round < rounds; ++round) {
    ask(SpinReels, {{"bet_value", 1}, {"extra_bet", true}});
    while (!player.seat->host().rests()) ask(NextFever);
  }
  const auto& books = player.account.books;
  EXPECT_EQ(books.bet, rounds * 30);
  EXPECT_NEAR(100.0 * double(books.won) / double(books.bet), 92, 7);
}

TEST_F(UlvagenHost, AFreeGameGoesOnAfterALostLinkAndAPoorOneEndsWithABonus) {
  for (int bonuses = 0, games = 0; bonuses == 0 || bonuses == games; ++games) {
    player.seat->host().deal("free");
    ask(SpinReels, {{"bet_value", 5}, {"extra_bet", true}});
    const int64_t before = player.account.money;
    ask(NextFever);
    const Json first = ask(NextFever)["data"]["sg_map"];

    player.join();
    const Json start = ask(StartGame)["data"];
    EXPECT_EQ(start["game_state"]["current_script"]["sg_map"]["0"], first["0"]);
    EXPECT_EQ(start["ExtraBet"]["Status"], true);
    EXPECT_EQ(ask(SpinReels, {{"bet_value", 5}})["result"]["id"], 29);

    Json last;
    while (!player.seat->host().rests()) last = ask(NextFever)["data"]["sg_map"];
    const int64_t total = last["FGWin"], bonus = last["Bonus"]["Win"];
    EXPECT_EQ(player.account.money, before + total);
    EXPECT_EQ(bonus, 100 * last["Bonus"]["Odds"].get<int>());
    ASSERT_EQ(bonus > 0, total - bonus < 20 * 100);
    bonuses += bonus > 0;
  }
}

}  // namespace backend::game88
