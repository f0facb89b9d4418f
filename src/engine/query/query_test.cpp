/*
 * Checks rays, moved circles and boxes, and the enter and leave events of colliders in a small
 * world of known shapes. The fixture builds five colliders before each test and clears the world
 * after it. The tests compare hits as text, with distances in tenths, and use layer masks to show
 * which colliders take part.
 */
#include "engine/query/query.h"

#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/world.h"

namespace eng {
namespace {

struct Query : testing::Test {
  void SetUp() override {
    fish("wall", {10, 0}, 10).size = {2, 20};
    Collider& ball = fish("ball", {5, 0}, 10);
    ball.shape = Collider::Circle;
    ball.radius = 1;
    Collider& tip = fish("tip", {0, 8}, 10);
    tip.shape = Collider::Polygon;
    tip.points = {{-1, 0}, {1, 0}, {0, -2}};
    fish("other", {3, 0}, 11).size = {1, 1};
    Collider& grown = fish("grown", {-8, 0}, 10);  // a diamond, its corner at -8 + 2 * sqrt(2)
    grown.size = {2, 2};
    grown.object().setScale({2, 2, 1});
    grown.object().setAngles({0, 0, 45});
  }
  void TearDown() override { world::clear(); }
  static Collider& fish(std::string_view name, Vec2 at, int layer) {
    Object& o = world::make(name);
    o.layer = layer;
    o.setPos(vec3(at));
    return o.add<Collider>();
  }
  static std::string text(const std::vector<Hit>& hits) {
    std::string all;
    // Distances are rounded to tenths: 5.17 becomes int(51.7 + 0.5) = 52, so small float errors do
    // not change the text.
    for (const Hit& h : hits)
      all += h.collider->object().name + " " + std::to_string(int(h.distance * 10 + 0.5f)) + ", ";
    return all;
  }
};
constexpr uint32_t kFish = 1 << 10;

TEST_F(Query, FindsWhatLiesOnTheWay) {
  EXPECT_EQ(text(query::rayAll({}, {3, 0}, 80, kFish)), "ball 40, wall 90, ");
  EXPECT_EQ(text(query::rayAll({}, {1, 0}, 5, kFish | 1 << 11)), "other 25, ball 40, ");
  EXPECT_EQ(text(query::rayAll({}, {0, 1}, 80, kFish)), "tip 60, ");
  EXPECT_EQ(text(query::rayAll({}, {-1, 0}, 80, kFish)), "grown 52, ");
  EXPECT_EQ(text(query::rayAll({5, 0.5f}, {1, 0}, 80, kFish)), "ball 0, wall 40, ");
  EXPECT_EQ(text(query::circle({}, 5, {0, 1}, 5, kFish)), "ball 0, tip 10, ");
  EXPECT_EQ(text(query::circle({}, 20, {0, 1}, 20, kFish)), "wall 0, ball 0, tip 0, grown 0, ");
  EXPECT_EQ(text(query::box({0, -9}, {2, 2}, 0, {1, 0}, 80, kFish)), "wall 80, ");
  // Turned by 90 degrees the box is 30 wide and 2 high, so its upper edge starts at -11. The
  // wall's lower edge at -10 is 1 away, written as 10.
  EXPECT_EQ(text(query::box({0, -12}, {2, 30}, 90, {0, 1}, 30, kFish)), "wall 10, grown 82, ball 100, tip 170, ");
}

TEST_F(Query, SeesEverythingWhereItIsNow) {
  const auto hit = query::ray({0, 1.5f}, {1, 0}, 80, kFish);
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit->collider->object().name, "wall");
  EXPECT_NEAR(hit->point.x, 9, 0.02f);
  EXPECT_NEAR(hit->point.y, 1.5f, 0.02f);
  // No frame runs between this move and the next ray, which must already miss the wall, now from y
  // 30 to 50.
  hit->collider->object().setPos({10, 40, 0});
  EXPECT_FALSE(query::ray({0, 1.5f}, {1, 0}, 80, kFish));
}

TEST_F(Query, AColliderHearsOnceOfEachThatComesAndGoes) {
  Collider& net = fish("net", {3, 0}, 12);
  net.size = {0.5f, 0.5f};
  net.meets = kFish;
  std::string told;
  net.entered.add([&](Ref<Collider> c) { told += "+" + c->object().name; });
  net.left.add([&](Ref<Collider> c) { told += "-" + c->object().name; });
  // The net reaches 0.25 to each side and the ball spans 4 to 6. At 4.5 they meet, at 5 nothing
  // new is told, and at 10 the net has left the ball for the wall.
  for (const float x : {3.f, 4.5f, 5.f, 10.f, 20.f}) {
    net.object().setPos({x, 0});
    Loop::frame(0.02);
  }
  EXPECT_EQ(told, "+ball-ball+wall-wall");
}

}  // namespace
}  // namespace eng
