#include <gtest/gtest.h>

#include "engine/core/text.h"
#include "games/fish/brindor2/rules/control_manager.h"
#include "games/fish/brindor2/rules/records.h"
#include "games/fish/brindor2/rules/taco_ring.h"
#include "net/wire/serializer.h"

namespace BD2 {
namespace {

using namespace std::string_view_literals;

constexpr const char* kLine =
    "<Serial{0}><ID>L,{0}</ID><Fish>{1}</Fish><FishKind>{2}</FishKind><DelayTime>{3}</DelayTime><BaseSpeed>2</"
    "BaseSpeed>"
    "<Interval>0.5</Interval><SpeedKind>0</SpeedKind><BaseLinePos>0,10,0</BaseLinePos>"
    "<NodeList><Node>-500,0,0</Node><Node>0,0,0</Node><Node>500,0,0</Node></NodeList>"
    "<SpeedCruve><frameKey>1,1,0,0,0</frameKey><frameKey>1,1,0,1,1</frameKey></SpeedCruve></Serial{0}>";

// Group 7 has two lines, the second with the whirlwind, and comes three times; the fourth would be after the end.
std::string table(const std::string& file) {
  if (file == "LineTable")
    return "<Group>" + eng::text::format(kLine, {4, "1,1,1", 0, 1}) + eng::text::format(kLine, {5, "0,0", 3, 0}) +
           "</Group>";
  if (file == "ServerLineTable")
    return "<GroupInfo><Group><GroupID>7</GroupID><Line><LineID>4</LineID><FishNum>3</FishNum><FishKindIndex>0"
           "</FishKindIndex></Line><Line><LineID>5</LineID><FishNum>2</FishNum><FishKindIndex>1</FishKindIndex></Line>"
           "</Group></GroupInfo>";
  return "<Main><MainGroup><Data>M1</Data><ID>1</ID><TotalTime>100</TotalTime><Group><ID>7</ID><GroupDelayTime>10"
         "</GroupDelayTime><Loop>True</Loop><LoopCount>3</LoopCount><LoopIntervalTime>40</LoopIntervalTime></Group>"
         "</MainGroup></Main>";
}

TEST(Tables, NumberTheFishOfAScriptAndOfEveryGroupThatIsAdded) {
  ControlManager manager(std::make_shared<const PathTables>(PathTables::Read(&table)));
  const auto fish = manager.SetMainGroup(1);
  ASSERT_EQ(fish.size(), 15u);
  for (size_t i = 0; i < fish.size(); ++i) EXPECT_EQ(fish[i].info.SID, int32_t(i));
  EXPECT_FLOAT_EQ(fish[2].info.StartTime, 12);
  EXPECT_FLOAT_EQ(fish[5].info.StartTime, 51);
  EXPECT_NEAR(fish[0].info.EndTime - fish[0].info.StartTime, 12, 0.1);

  const auto added = manager.SetSchedule(7, 33);
  const auto& path = dynamic_cast<const TablePath&>(*added.at(4).path);
  EXPECT_EQ(std::tuple(added[4].info.SID, path.indexOf(19), path.GroupID, path.LineID), std::tuple(19, 1, 7, 5));
  EXPECT_EQ(path.featureOf(19), eFishKind::Flash_Fish);
  EXPECT_EQ(path.featureOf(18), eFishKind::Normal) << "one of its line carries the whirlwind";
  EXPECT_TRUE(manager.SetMainGroup(2).empty());
  EXPECT_TRUE(manager.SetSchedule(8, 0).empty());
}

TEST(Tables, ABrokenOneIsNamed) {
  try {
    PathTables::Read(
        [](const std::string& file) { return file == "LineTable" ? "<Group><Serial1/></Group>" : table(file); });
    FAIL();
  } catch (const eng::Error& e) {
    EXPECT_TRUE(std::string_view(e.what()).starts_with("xml load error: LineTable")) << e.what();
  }
}

TEST(Curve, GoesThroughItsKeysWithTheirSlopes) {
  const AnimationCurve curve{{{0, 2, 0, 0}, {0, 0, 1, 1}}};
  EXPECT_FLOAT_EQ(curve.at(-1), 0);
  EXPECT_FLOAT_EQ(curve.at(0.5f), 0.75f);
  EXPECT_FLOAT_EQ(curve.at(2), 1);
}

TEST(Ring, StandsForTenSecondsAndThenTurnsByAQuarter) {
  for (int hole = 0; hole < 4; ++hole) {
    EXPECT_EQ(TacoPlace(hole, 14), TacoPlace(hole, 19.5f));
    EXPECT_NEAR(fish::Length(TacoPlace(hole, 23) - TacoPlace((hole + 3) % 4, 19)), 0, 0.01f);
  }
}

TEST(Bullets, AreNumberedByRoomSeatAndCount) {
  EXPECT_EQ(BulletIDOf(12, 3, 999), 123'999);
  EXPECT_EQ(SerialOf(123'999), 1000);
  EXPECT_EQ(SerialOf(0), 0);
}

TEST(Wire, AShotAndABlastAgainstTheirBytes) {
  using namespace Va2::Serialization;
  Stream out(64);
  Serializer::Serialize(out, ShootRequest{{.m_cPlayerID = 2,
                                           .m_cGunID = 1,
                                           .m_iBet = 50,
                                           .m_vIredSerialID = 300,
                                           .m_iLocationX = -7,
                                           .m_iLocationY = 260,
                                           .m_iBulletID = 12'001,
                                           .m_cBulletProperty = 4,
                                           .m_iStartLocationX = 5,
                                           .m_cCrabUseNumber = 3}});
  EXPECT_EQ(std::string_view(reinterpret_cast<const char*>(out.data()), out.position),
            "\2\1\x32\0\0\0\0\x2c\1\0\0\xf9\xff\xff\xff\4\1\0\0\4\5\0\0\0\0\0\0\0\3\xe1\x2e\0\0"sv);

  Stream in{"\1\x0a\0\0\0\xe1\x2e\0\0\7\7\0\0\0\xe8\3\0\0\2\0\0\0\1\0\x14\0\0\0\xc8\0\0\0\x14\0\0\0\x2c\1\0\0"sv};
  pX06_BlastResultInfo blast;
  Serializer::Deserialize(in, blast);
  EXPECT_EQ(std::tuple(blast.m_iBulletID, blast.m_cBulletProperty, blast.m_iPlayerState, blast.m_iRushTime,
                       blast.m_iRushOdds),
            std::tuple(12'001, 7, 7, 1000, 2));
  ASSERT_EQ(blast.m_vecDieFishInfo.size(), 1u);
  EXPECT_EQ(blast.m_vecDieFishInfo[0].m_vIredSerialID, 300);
}

TEST(Blast, IsRefusedByTheServerWhenItNamesWhatDoesNotExist) {
  BlastRequest blast{1, 12'001, SPEED, {{.m_vIredIndexID = dragon_23}}};
  EXPECT_TRUE(blast.isValid());
  blast.m_vecHitFishInfo[0].m_vIredIndexID = Total;
  EXPECT_FALSE(blast.isValid());
  blast.m_vecHitFishInfo.assign(MAX_FISH_CAST_HIT + 1, {});
  EXPECT_FALSE(blast.isValid());
}

}  // namespace
}  // namespace BD2
