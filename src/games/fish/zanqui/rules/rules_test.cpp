#include <gtest/gtest.h>

#include "games/fish/zanqui/rules/level.h"
#include "games/fish/zanqui/rules/records.h"
#include "games/fish/zanqui/rules/yarnok_pathes.h"

namespace BD2PlusZQ {
namespace {

TEST(Drill, CountsDownToTwoFlashesAndOneExplosion) {
  std::vector<int32_t> types;
  for (int32_t done = 0; done < 7; ++done) types.push_back(BulletHelper::Decode(DrillCode(2, 7, done)).bullet);
  EXPECT_EQ(types, (std::vector<int32_t>{6, 6, 6, 7, 7, 7, 8}));
  EXPECT_EQ(DrillCode(2, 7, 6), BulletHelper::Code(2, 8, 8, 4006));
}

TEST(Hit, CarriesTheDrillsAngleAndPlaceInWholeNumbers) {
  const HitData hit = PackHit({271.9f, 0}, {-300.7f, 45.2f});
  EXPECT_EQ(AngleOf(hit), 271);
  EXPECT_EQ(StartOf(hit), (Vec2{-300, 45}));
}

TEST(Level, ItsTypeChoosesBossGroundMusicAndHero) {
  const Level boss({"B03_MBKJ01", 0, 1}), plain({"SW02_M002", 0, 2});
  EXPECT_EQ(std::tuple(boss.script, boss.SceneID, boss.BgmID, boss.isDark()), std::tuple("MBKJ01", 3, 5, true));
  EXPECT_EQ(std::tuple(plain.boss, plain.SceneID, plain.BgmID), std::tuple(Kind::NONE, 2, 2));
  EXPECT_FALSE(HeroShowOf(boss.ScriptType));
  EXPECT_TRUE(HeroShowOf(plain.ScriptType)->isLate);
  EXPECT_EQ(HeroShowOf(plain.ScriptType)->kind(), FISH_GOLDEN_HERO_WARRIOR);
  EXPECT_THROW(Level({"M001", 0, 0}), eng::Error);
}

TEST(MonkeyKing, CirclesFromTheNearestPointAtAnEvenSpeed) {
  const std::vector<Vec2> way = YarnokPathes::GetEnterPath(YarnokPathes::GetEnterNearestPoint({700, 0}), 2);
  ASSERT_EQ(way.size(), 16u);
  EXPECT_EQ(way.front(), (Vec2{480, -80}));
  const Route route(way);
  const auto step = [&route](float at) { return fishing::Length(route.at(at + 0.002f) - route.at(at)); };
  EXPECT_NEAR(step(0.1f), step(0.43f), 0.5);
  EXPECT_EQ(route.at(2), way.back());
}

}  // namespace
}  // namespace BD2PlusZQ
