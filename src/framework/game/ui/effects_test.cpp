/*
 * Checks shakes and circling by counting frames of 0.02 s and comparing positions. The expected
 * numbers depend on the exact count of frames run before them, so a frame added in the middle
 * shifts what follows.
 */
#include "framework/game/ui/effects.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "framework/game/ui/shake_effect.h"

namespace {

struct Effects : testing::Test {
  Object& thing = world::make("Thing");
  ~Effects() override { world::clear(); }
  static void frames(int n) {
    while (n-- > 0) Loop::frame(0.02);
  }
};

TEST_F(Effects, AShakeRunsItsZigZagAndRests) {
  thing.setPos({10, 20, 5});
  pX_ShakeEffect& shake = thing.add<pX_ShakeEffect>();
  frames(1);
  EXPECT_FALSE(shake.enabled());
  shake.doShake();
  // x and y take turns, and each offset is 0.9 times the one before with the sign changing every
  // second step: -2, -1.8, 1.62, 1.458, -1.3122.
  const Vec2 steps[] = {{-2, 0}, {-2, -1.8f}, {1.62f, -1.8f}, {1.62f, 1.458f}, {-1.3122f, 1.458f}};
  for (const Vec2 by : steps) {
    frames(1);
    EXPECT_NEAR(thing.pos().x, 10 + by.x, 0.001f);
    EXPECT_NEAR(thing.pos().y, 20 + by.y, 0.001f);
  }
  shake.doShake(1, 9, true);  // the running one goes on
  frames(23);
  EXPECT_TRUE(shake.enabled());
  frames(1);
  EXPECT_FALSE(shake.enabled());
  EXPECT_EQ(thing.pos(), (Vec3{10, 20, 5}));

  Object& other = world::make("Other");
  shake.doShake(1, 2, false, other, 1, 3);
  // Five steps without fading leave x at its third value, -2, and y at its second, 2.
  frames(5 * 3);
  EXPECT_EQ(other.pos(), (Vec3{-2, 2}));  // each step lasts three frames
  frames(1);
  EXPECT_EQ(other.pos(), Vec3{});
  shake.doShake(1);
  frames(1);
  EXPECT_EQ(thing.pos().x, 8);
}

TEST_F(Effects, ObjectsShakeEachForItself) {
  Object& other = world::make("Other");
  pX_ShakeEffectEx& all = pX_ShakeEffectEx::Instance();
  all.doShake(thing, -1, 2, 1);
  all.doShake(other, -1, 4, 1);
  frames(1);
  EXPECT_EQ(thing.pos().x, -2);
  EXPECT_EQ(other.pos().x, -4);
  all.stopShake(thing);
  frames(1);
  EXPECT_EQ(thing.pos(), Vec3{});
  frames(2);
  EXPECT_EQ(other.pos().x, 4);
  EXPECT_THROW(all.doShake({}), Error);
}

TEST_F(Effects, ACircleIsBuiltAroundWhereItsObjectStands) {
  thing.setPos({5, 0});
  Batch batch;
  auto& circle = thing.add<pX_CircleRotate>();
  circle.DEF_RANGE_RADIUS = {0, 100};
  circle.DEF_PER_SECOND_ANGLE = 90;
  batch.wake();
  // The centre is (5, 0) - (0, 100) = (5, -100). A frame turns 1.8 degrees, but the first one
  // still applies the angle 0, so 51 frames make 90 degrees clockwise, from the top to the right:
  // (105, -100).
  frames(51);
  EXPECT_NEAR(thing.pos().x, 105, 0.1f);
  EXPECT_NEAR(thing.pos().y, -100, 2);
}

}  // namespace
