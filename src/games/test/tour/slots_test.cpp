// What a slot's own deals never bring: the other kinds of the shared jackpot, the results that testers force, and a
// line that drops at each of their first replies. With GAMES=all every slot is tried, not only one; with GAMES="crelix
// torvane" those are.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "engine/scene/scene.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/test/game_visit.h"

namespace {

std::vector<std::string> slotFolders() {
  const char* games = std::getenv("GAMES");
  if (!games) return {"kestrane"};
  std::vector<std::string> slots;
  for (const GamePlayer& player : gamePlayers())
    if (std::filesystem::is_directory("src/games/slots/" + player.folder) &&
        !std::ranges::count(slots, player.folder) &&
        (games == std::string_view("all") || std::string_view(games).find(player.folder) != std::string_view::npos))
      slots.push_back(player.folder);
  return slots;
}

struct Slot : testing::TestWithParam<std::string> {
  Testers testers;
  GameVisit visit{{"all"}};
  GamePlayer player;

  Slot() {
    const std::vector<GamePlayer> all = gamePlayers();
    player = *std::ranges::find(all, GetParam(), &GamePlayer::folder);
  }
};

TEST_P(Slot, PlaysEachKindOfSharedJackpot) {
  if (!std::ranges::count(player.deals, "jackpot")) GTEST_SKIP() << "it has none";
  for (const std::string mode : {"9", "11", "12"}) {
    visit.server.tell("set JackpotMode " + mode);
    visit.enter(player);
    int halves = 0;
    visit.eachHalfSecond = [&] {
      if (++halves % 16 == 0 && std::getenv("PICTURES")) visit.picture("mode" + mode + "_" + std::to_string(halves));
    };
    const int64_t won = visit.server.books().won;
    visit.play("jackpot");
    EXPECT_GT(visit.server.books().won, won) << mode;
    visit.eachHalfSecond = {};
    visit.play("lose");
    visit.leave();
  }
}

// The server has dealt, picked or settled, and the player who comes back never heard of it.
TEST_P(Slot, GoesOnWhicheverReplyIsLost) {
  constexpr int kLatest = 12;
  visit.enter(player);
  for (const std::string& deal : player.deals) {
    bool isLost = true;
    for (int request = 1; isLost && request <= kLatest; ++request) {
      SCOPED_TRACE(deal + ", reply " + std::to_string(request));
      isLost = false;
      visit.server.fault("game>*", "delay", "0.7", -1);
      visit.eachHalfSecond = [&, last = visit.server.count("game<*") + request] {
        if (isLost || visit.server.count("game<*") < last) return;
        isLost = true;
        visit.server.tell("script drop");
        visit.server.tell("clear");
      };
      visit.server.deal(deal);
      player.begin(visit.d);
      visit.d.run(0.5);
      visit.comeToRest();
      visit.expectCredit();
      visit.server.tell("clear");
    }
  }
}

TEST_P(Slot, PlaysOutEachKeyOfItsTestersPanel) {
  std::string key;
  player.begin = [&key, spin = player.begin](Driver& d) {
    Testers::choose(d, key);
    d.run(0.3);
    spin(d);
  };
  visit.enter(player);
  for (const std::string& entry : std::vector(scene::one<CheatKeys>()->m_vecKey)) {
    key = entry.substr(0, entry.find('='));
    SCOPED_TRACE(key);
    visit.play("lose");
  }
}

INSTANTIATE_TEST_SUITE_P(, Slot, testing::ValuesIn(slotFolders()), [](const auto& info) { return info.param; });

}  // namespace
