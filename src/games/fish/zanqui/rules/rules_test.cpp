/*
 * Checks the rules whose exact numbers matter: drill codes, packed hits, the bytes of messages,
 * the meaning of level names and the monkey king's path. Each test compares results with values
 * written out by hand, so a changed constant or field order shows up here.
 */
#include <gtest/gtest.h>

#include "games/fish/zanqui/rules/level.h"
#include "games/fish/zanqui/rules/records.h"
#include "games/fish/zanqui/rules/yarnok_pathes.h"
#include "net/wire/serializer.h"

namespace BD2PlusZQ {
namespace {

// Of seven attacks, the first has type 6 by rule. After 1 and 2 are done, 6 and 5 are left, which
// is still 6; with 4 to 2 left it is 7, and the last one is 8.
TEST(Drill, CountsDownToTwoFlashesAndOneExplosion) {
  std::vector<int32_t> types;
  for (int32_t done = 0; done < 7; ++done) types.push_back(BulletHelper::Decode(DrillCode(2, 7, done)).bullet);
  EXPECT_EQ(types, (std::vector<int32_t>{6, 6, 6, 7, 7, 7, 8}));
  EXPECT_EQ(DrillCode(2, 7, 6), BulletHelper::Code(2, 8, 8, 4006));
}

TEST(Hit, CarriesTheDrillsAngleAndPlaceInWholeNumbers) {
  // Packing cuts fractions toward zero, so 271.9 becomes 271 and -300.7 becomes -300. The negative
  // start also checks that the upper half keeps its sign and leaves the angle below it untouched.
  const HitData hit = PackHit({271.9f, 0}, {-300.7f, 45.2f});
  EXPECT_EQ(AngleOf(hit), 271);
  EXPECT_EQ(StartOf(hit), (Vec2{-300, 45}));
}

TEST(Wire, AHitOnTheDrillFishAndATableAgainstTheirBytes) {
  using namespace Va2::Serialization;
  using namespace std::string_view_literals;
  Serializer::stringEncoding(SerializationStringEncoding::BIG5);
  Stream out(64);
  Serializer::Serialize(out,
                        BlastReq{BulletHelper::Code(1, 2, 2, 7), {5, 300}, PackHit({271.9f, 0}, {-300.7f, 45.2f})});
  // Numbers go out lowest byte first. The list opens with its count in 16 bits, then 5 and 300. In
  // the hit's first word, 0f 01 is the angle 271 and d4 fe is -300. The length is passed along
  // because the bytes contain zeros.
  EXPECT_EQ(std::string_view(reinterpret_cast<const char*>(out.data()), out.position),
            "\xa7\xb3\x14\x06"  // 102020007
            "\2\0\5\0\x2c\1"
            "\x0f\1\xd4\xfe\0\0\x2d\0"sv);

  // Texts and lists carry a 16-bit count in front. Money is a double, whose last bytes 40 8f 40
  // make 1000, while credit is an integer, where e8 3 makes the same 1000.
  const std::string_view bytes =
      "\7\0\0\0\4\0\0\0\2"                 // room, seats, the own seat
      "\1\0\5\0S01_M\xb0\x36\0\0\3\0\0\0"  // one level
      "\1\0\2\3\0Ann\0\x32\0\0\0\0"        // one player: seat, name, gun, bet, focus
      "\0\0\0\0\0\x40\x8f\x40\xe8\3\0\0"   // money, credit
      "\0\0\0\0\0\0\0\0\xe7\3\4\0"         // wins, rush odds, the slot's bar and item
      "\1\0\x2c\1\xd2\4\0\0"sv;            // a dead fish, the table's code
  Stream in{bytes};
  GameInfo game;
  Serializer::Deserialize(in, game);
  // Reading to the exact end shows that no field was left out or read at a wrong width, even one
  // that is not compared below.
  EXPECT_EQ(in.position, bytes.size());
  const MainScriptInfo& level = game.m_vecMainScript.at(0);
  const PlayerInfo& player = game.m_vecPlayerInfo.at(0);
  EXPECT_EQ(std::tuple(game.m_iRoomID, game.m_iPlayerID, game.m_vecDeathFishSID.at(0), game.m_iGamePassword),
            std::tuple(7, 2, 300, 1234));
  EXPECT_EQ(std::tuple(level.m_MainScriptName, level.m_MainScriptFrame, level.m_MainScriptSceneID),
            std::tuple("S01_M", 14000, 3));
  EXPECT_EQ(std::tuple(player.m_UserName, player.m_Bet, player.m_Money, player.m_Credit),
            std::tuple("Ann", 50, 1000, 1000));
  EXPECT_EQ(std::tuple(player.m_SlotProgress, player.m_SlotItem), std::tuple(999, 4));
}

TEST(Level, ItsTypeChoosesBossGroundMusicAndHero) {
  // The scene given for B03 is 1, yet the boss table must turn it into 3. SW02 has no boss, so its
  // scene 2 stays and serves as the music too.
  const Level boss({"B03_MBKJ01", 0, 1}), plain({"SW02_M002", 0, 2});
  EXPECT_EQ(std::tuple(boss.script, boss.SceneID, boss.BgmID, boss.isDark()), std::tuple("MBKJ01", 3, 5, true));
  EXPECT_EQ(std::tuple(plain.boss, plain.SceneID, plain.BgmID), std::tuple(Kind::NONE, 2, 2));
  EXPECT_FALSE(HeroShowOf(boss.ScriptType));
  EXPECT_TRUE(HeroShowOf(plain.ScriptType)->isLate);
  EXPECT_EQ(HeroShowOf(plain.ScriptType)->kind(), FISH_GOLDEN_HERO_WARRIOR);
  // Without an underscore the name has only one part, which the constructor refuses.
  EXPECT_THROW(Level({"M001", 0, 0}), eng::Error);
}

TEST(MonkeyKing, CirclesFromTheNearestPointAtAnEvenSpeed) {
  const std::vector<Vec2> way = YarnokPathes::GetEnterPath(YarnokPathes::GetEnterNearestPoint({700, 0}), 2);
  ASSERT_EQ(way.size(), 16u);
  EXPECT_EQ(way.front(), (Vec2{480, -80}));
  const Route route(way);
  const auto step = [&route](float at) { return fish::Length(route.at(at + 0.002f) - route.at(at)); };
  // Steps of the same size taken at two places on the route must cover nearly the same distance,
  // though the path's points need not be evenly spaced.
  EXPECT_NEAR(step(0.1f), step(0.43f), 0.5);
  EXPECT_EQ(route.at(2), way.back());
}

}  // namespace
}  // namespace BD2PlusZQ
