#include <gtest/gtest.h>

#include <algorithm>

#include "games/test/game_visit.h"

namespace {

TEST(Tour, EveryHostedGameHasAPlayer) {
  backend::Control server{backend::Hosted{.games = {"all"}}};
  const std::vector<GamePlayer> players = gamePlayers();
  for (const auto& game : server.games())
    EXPECT_GT(std::ranges::count(players, game.folder, &GamePlayer::folder), 0)
        << game.folder << " has no player_test.cpp";
}

// No game may leave behind what spoils the next.
TEST(Tour, PlaysARoundOfEveryGameInOneRun) {
  GameVisit visit({"all"});
  for (const GamePlayer& player : gamePlayers()) {
    visit.enter(player);
    visit.play(player.deals.front());
    visit.leave();
  }
}

}  // namespace
