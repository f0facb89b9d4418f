/*
 * Checks the level's clock, the notices of bonus fish and the layers of fish with small numbers
 * that can be followed by hand.
 */
#include <gtest/gtest.h>

#include "games/fish/common/sea/fish_layer_manager.h"
#include "games/fish/common/sea/fish_notifier.h"
#include "games/fish/common/sea/script_clock.h"

namespace fish {
namespace {

// Each case starts at 10. Told 13 or 7, the clock is exactly 3 off and is left alone. Told 14 it
// runs at 2 * trunc(4 / 3) = 2, told 17 at 2 * trunc(7 / 3) = 4. It jumps at the beginning of a
// game, and when it is too far ahead, as for 6.5.
TEST(ScriptClock, CatchesUpOrJumpsOnlyBeyondThreeSeconds) {
  const struct {
    float server;
    bool beginGame;
    float aSecondLater;
  } kCases[] = {{13, false, 11}, {7, false, 11}, {14, false, 12}, {17, false, 14}, {14, true, 15}, {6.5f, false, 7.5f}};
  for (const auto& c : kCases) {
    ScriptClock clock;
    clock.SetServerTime(10, true);
    clock.SetServerTime(c.server, c.beginGame);
    clock.Advance(1);
    EXPECT_FLOAT_EQ(clock.local(), c.aSecondLater) << c.server;
  }
}

TEST(ScriptClock, StopsHurryingEvenWhenALongFrameOvertakesTheServer) {
  ScriptClock clock;
  clock.SetServerTime(30, false);
  // The lag of 30 gives a rate of 20, so a frame adds 2 to the local time and 0.1 to the server's.
  // After 16 frames they stand at 32 and 31.6, and the rate falls back to 1.
  for (int frames = 0; frames < 100; ++frames) clock.Advance(0.1f);
  EXPECT_NEAR(clock.local(), clock.server(), 2);
}

TEST(ScriptClock, SlidesOntoTheServersOrJumpsAsTheGameWants) {
  ScriptClock sliding, jumping;
  sliding.behind = sliding.ahead = 6, sliding.blend = 5;
  jumping.hurries = false, jumping.ahead = 6;
  for (ScriptClock* clock : {&sliding, &jumping}) clock->SetServerTime(20, true);

  sliding.SetServerTime(26, false);
  sliding.Advance(1);
  EXPECT_EQ(sliding.local(), 21);
  EXPECT_FALSE(sliding.SetServerTime(28, false));
  // The lag of 7 exceeds 6, so a slide of five steps begins. The first goes to 22, then a fifth of
  // the way to 29: 23.4. The last lands on the server's 33.
  for (float before = 21; sliding.local() < 33; before = sliding.local()) {
    sliding.Advance(1);
    ASSERT_GT(sliding.local(), before + 1) << "it gains on the server's";
  }
  EXPECT_FLOAT_EQ(sliding.local(), 33);

  ScriptClock even;
  even.behind = even.ahead = even.blend = 1.2f, even.slidesEvenly = true;
  EXPECT_TRUE(even.SetServerTime(0.5f, true)) << "it begins exactly";
  even.SetServerTime(30, true);
  // Told 32, it slides from 30 and is halfway to 32.6 after 0.6 s, at 31.3. Being told 32.6 is
  // again beyond 1.2, but must not restart the slide, which ends on 33.2.
  for (const float told : {32.f, 32.6f}) {  // the later one only names its aim
    even.SetServerTime(told, false);
    even.Advance(0.6f);
  }
  EXPECT_FLOAT_EQ(even.local(), 33.2f);

  EXPECT_FALSE(jumping.SetServerTime(14, false));
  EXPECT_TRUE(jumping.SetServerTime(24, false));
  EXPECT_EQ(jumping.local(), 24);
}

TEST(FishNotifier, AnnouncesBonusFishEarlyAndKeepsThemApart) {
  FishNotifier notifier;
  notifier.AddNotification(100.5f, Kind::FISH_FROZEN_NEMO);
  for (const float time : {50.f, 100.f}) notifier.AddNotification(time, Kind::FISH_BONUS_BOMB_CRAB);
  notifier.SetGameTime(50);
  std::vector<std::pair<float, Kind>> told;
  for (float time = 50; time < 400; time += 0.25f)
    if (const auto kind = notifier.Update(time)) told.emplace_back(time, *kind);
  // The crab due at 100 is told 2 s early. The nemo due at 100.5 is told 1.5 s after it, and the
  // crab of 50, where the clock was set, not at all.
  EXPECT_EQ(told, (decltype(told){{98, Kind::FISH_BONUS_BOMB_CRAB}, {99.5f, Kind::FISH_FROZEN_NEMO}}));
}

TEST(FishLayerManager, GoesRoundAfterFiftyAndCountsFrozenFishWithTheirKind) {
  FishLayerManager manager;
  manager.layers = {0, 1200};
  for (int i = 0; i < 49; ++i) manager.GetFishLayerOrder(Kind::FISH_NEMO);
  // The fiftieth of its kind gets 1200 + 49 * 2; the next starts again at 1200.
  EXPECT_EQ(manager.GetFishLayerOrder(Kind::FISH_FROZEN_NEMO), 1298);
  EXPECT_EQ(manager.GetFishLayerOrder(Kind::FISH_NEMO), 1200);
  EXPECT_EQ(manager.GetFishLayerOrder(Kind::FISH_KRAKEN_CRAB), 0);
}

}  // namespace
}  // namespace fish
