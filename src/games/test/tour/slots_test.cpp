// What a slot's own deals never bring: the other kinds of the shared jackpot, and the results that testers force. With
// GAMES=all every slot is tried, not only one.
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/scene/scene.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/test/game_visit.h"

namespace {

std::vector<std::string> slotFolders() {
  if (!std::getenv("GAMES")) return {"kestrane"};
  return {"crelix",  "gondrel",  "gondrel2",  "gorrowin", "gravona", "haldrune", "jevrin7",  "kestrane", "mirrowen",
          "nishkel", "pommeral", "remblatto", "talquin",  "tessily", "voskarn",  "yarnock2", "zindle2"};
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
