/*
 * Checks that a steered fish's place depends on the seed and the time and not on how often it is
 * updated, and that the king turtle and the tentacle can be hit at the right times. make() builds
 * a fish that starts at 5 seconds; the first test runs five kinds with six seeds each.
 */
#include <gtest/gtest.h>

#include "games/fish/common/steering/king_steering.h"
#include "games/fish/common/steering/swing_steering.h"
#include "games/fish/common/steering/taco_steering.h"

namespace fish {
namespace {

const SeaField kField{{640, 345}, {960, 555}};

template <class Own>
std::unique_ptr<Steering> make(int32_t seed) {
  return std::make_unique<Own>(Steering::Start{seed, {-1000, 120}, {0, 0}, 5}, kField);
}

// The server moves its fish ten times a second, a client with its frames, and one that comes late all at once.
void expectOnePlaceForAll(std::unique_ptr<Steering> (*fish)(int32_t seed), int32_t seed) {
  const auto server = fish(seed), client = fish(seed);
  for (int i = 50; i <= 400; ++i) {
    const float time = float(i) * 0.1f;
    bool isThere = true;
    // Six frames a sixtieth apart, the last one at the server's own time.
    for (int frame = 5; frame >= 0; --frame) isThere = client->update(time - float(frame) / 60);
    ASSERT_EQ(server->update(time), isThere) << time;
    if (!isThere) return;
    ASSERT_LT(Length(server->position - client->position), 0.1) << time;
    ASSERT_EQ(server->clip, client->clip) << time;
    if (i % 50) continue;
    const auto late = fish(seed);
    late->sync(time);
    late->update(time);
    ASSERT_LT(Length(server->position - late->position), 0.1) << time;
  }
}

TEST(SteeredFish, IsAtTheSamePlaceForEverybody) {
  for (const auto& fish : {&make<KingTurtleSteering>, &make<KingCrocodileSteering>, &make<DragonSteering>,
                           &make<KingTacoSteering>, &make<ElectricFishSteering>})
    for (int32_t seed = 0; seed < 6; ++seed) expectOnePlaceForAll(fish, seed);
}

TEST(KingTurtle, BouncesThreeTimesBeforeItCanBeHit) {
  const auto turtle = make<KingTurtleSteering>(0);
  int bounces = 0;
  // A bounce must have been counted too, so the value that canBeHit has before the first update
  // can't end the loop.
  for (float time = 5; !turtle->canBeHit || bounces == 0; time += 0.05f) {
    ASSERT_TRUE(turtle->update(time));
    for (const Moment moment : turtle->moments()) bounces += moment == Moment::Bounces;
  }
  EXPECT_EQ(bounces, 3);
  EXPECT_EQ(turtle->clip, "swim");
}

TEST(KingTaco, IsHitForItsTimeAndTurnsWithTheGround) {
  KingTacoSteering arm({3, {}, {}, 5}, kField, [] { return 90.f; });
  // Place 3 is at (14.5, -50), turned by -5; a ground turn of 90 brings it to (50, 14.5) and 85
  // degrees.
  arm.update(5.1f);
  EXPECT_NEAR(arm.position.x, 50, 0.01);
  EXPECT_NEAR(arm.position.y, 14.5, 0.01);
  EXPECT_EQ(arm.angle, 85);
  // It started at 5 and its time is 12 seconds, so it ends at 17.
  arm.update(16.9f);
  EXPECT_TRUE(arm.canBeHit);
  arm.update(17.1f);
  EXPECT_FALSE(arm.canBeHit);
}

}  // namespace
}  // namespace fish
