#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "engine/core/crc32.h"
#include "games/test/game_visit.h"

namespace {

struct YeskarFilms : testing::Test {
  GameVisit visit{{"yeskar"}};
  eng::Driver& d = visit.d;

  void fault(const char* file, const char* act, const std::string& value) {
    const std::string address = plexaslib::GameConfig_PX::GetAssetbundleCDNVersionURL("/_Movie/44_ChangeStage");
    visit.server.fault("http>" + address.substr(address.find("/ab/")) + file, act, value, -1);
  }
  void winFreeGames() {
    visit.enter(gamePlayers().at(0));
    visit.run(1);  // the films arrive
    visit.server.deal("free");
    d.tap("SlotBar/SpinBtn");
  }
};

TEST_F(YeskarFilms, OneLeadsIntoTheStormAndAnotherPlaysBehindIt) {
  winFreeGames();
  ASSERT_TRUE(d.until([&] { return d.sees("Yeskar/Film"); }, 40));
  const double begun = eng::Clock::now();
  d.run(2.9);
  EXPECT_FALSE(d.sees("Yeskar/Wave"));
  d.picture("yeskar_change.png");
  ASSERT_TRUE(d.until([&] { return d.canTap("SlotBar/StartBtn"); }));
  EXPECT_NEAR(eng::Clock::now() - begun, 5, 0.2);
  EXPECT_FALSE(d.sees("Yeskar/Film"));
  EXPECT_TRUE(d.sees("Sea/Tempest/Film"));
  d.picture("yeskar_storm.png");
  visit.comeToRest();
  EXPECT_FALSE(d.sees("Sea/Tempest/Film"));
}

TEST_F(YeskarFilms, ALostLineInTheMidstOfItBringsTheStormBackBehindAWave) {
  winFreeGames();
  ASSERT_TRUE(d.until([&] { return d.sees("Yeskar/Film"); }, 40));
  visit.server.tell("script drop");
  ASSERT_TRUE(d.until([&] { return !d.sees("Yeskar/Film") && d.sees("Yeskar/Wave"); }, 60));
  EXPECT_FALSE(d.sees("Sea/Tempest"));
  ASSERT_TRUE(d.until([&] { return d.canTap("SlotBar/StartBtn"); }));
  EXPECT_TRUE(d.sees("Sea/Tempest/Film"));
  visit.comeToRest();
}

// Whatever comes in a film's place, the wave and a still picture do.
TEST_F(YeskarFilms, TheStormComesWithoutThemToo) {
  const struct {
    const char *file, *fault;
    std::string value;
  } cases[] = {
      {".txt", "status", "404"}, {".mp4", "cut", "100000"}, {".mp4", "damage", ""}, {".mp4", "body", "no film"}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.fault);
    visit.server.tell("reset");
    fault(c.file, c.fault, c.value);
    if (c.value == "no film") fault(".txt", "body", std::to_string(Crc32::CountCrc(c.value)));
    winFreeGames();
    ASSERT_TRUE(d.until([&] { return d.sees("Yeskar/Wave"); }, 40));
    EXPECT_FALSE(d.sees("Yeskar/Film"));
    ASSERT_TRUE(d.until([&] { return d.canTap("SlotBar/StartBtn"); }));
    EXPECT_TRUE(d.sees("Sea/Tempest"));
    visit.comeToRest();
    visit.leave();
  }
}

}  // namespace
