/*
 * Checks the numbering and timing of scripted fish, their motion along lines and by laws, and the
 * wire form of shots and results. The script tests build their JSON with quoted(), group() and
 * level(), then read the fish that FishOf makes of it; the wire tests compare with fixed bytes and
 * log text.
 */
#include <gtest/gtest.h>

#include "games/fish/common/rules/bullet_code.h"
#include "games/fish/common/rules/fish_path_behavior.h"
#include "games/fish/common/rules/records.h"
#include "net/wire/serializer.h"

namespace fish {
namespace {

using PathScript::PathFactor;

// Scripts hold JSON as strings inside JSON. Escaping both quotes and backslashes lets this be
// applied again to text that is already quoted.
std::string quoted(const std::string& json) {
  std::string text = "\"";
  for (const char c : json) text += c == '"' || c == '\\' ? std::string{'\\', c} : std::string{c};
  return text + '"';
}

// The line or law is quoted once by itself and once more with its group. A head that isn't empty
// must bring its own trailing comma; an empty line or law leaves its list empty.
std::string group(const std::string& head, const std::string& line, const std::string& law) {
  return quoted("{" + head + R"("LinePathJsonList":[)" + (line.empty() ? "" : quoted(line)) +
                R"(],"AIPathJsonList":[)" + (law.empty() ? "" : quoted(law)) + "]}");
}

std::vector<FishPlan> level(const std::string& groups) {
  return FishOf(PathFactor::LoadScriptByJSON(R"({"GroupDataJsonList":[)" + groups + "]}"));
}

// Places and times are in hundredths: the line starts at (-700, 200), turns at 1.5 seconds and
// ends at 3.25.
const std::string kLine =
    R"({"FishKind":3,"PtArray":[{"x":-70000,"y":20000},{"x":0,"y":20000},{"x":0,"y":0}],"TimeCountArray":[0,150,325]})";

TEST(Script, NumbersFishByGroupsThenTheirCopiesAndLinesFirst) {
  const auto fish =
      level(group(R"("DelayTime":5,"LoopCount":2,"LoopIntervalTime":30,)", kLine, R"({"FishKind":1})") + "," +
            group("", "", R"({"FishKind":2,"FishCount":2,"SpecialFishIndex":1,"SpecialFishKind":130})"));
  std::vector<std::pair<int, float>> all;
  for (const FishPlan& each : fish) {
    EXPECT_EQ(each.info.SID, int(all.size()));
    all.emplace_back(int(each.info.Kind), each.info.StartTime);
  }
  // The first copy of every group comes before the repeats of the first group, and within a copy
  // the line (kind 3) precedes the law (kind 1). The repeats start at 5 + 30 and 5 + 60; fish 1 of
  // the second group takes the special kind 130.
  EXPECT_EQ(all, (decltype(all){{3, 5}, {1, 5}, {2, 0}, {130, 1}, {3, 35}, {1, 35}, {3, 65}, {1, 65}}));
  // 5 seconds of delay and the line's own 3.25; the fish after it, which has a law, gets 5 + 70.
  EXPECT_FLOAT_EQ(fish[0].info.EndTime, 8.25f);
  EXPECT_FLOAT_EQ(fish[1].info.EndTime, 75);
}

TEST(Script, MakesCrossesOfFiveAndRingsOfThirty) {
  const auto crosses = level(group("", "", R"({"TeamType":1,"FishCount":2,"StartPoint":{"x":100,"y":0}})"));
  ASSERT_EQ(crosses.size(), 10u);
  // Member 1 stands 60 to the left of the start at 100. Member 9 is the last of the second cross,
  // whose offset is zero.
  EXPECT_EQ(FishPathBehavior(crosses[1]).position, (Vec2{40, 0}));
  EXPECT_EQ(FishPathBehavior(crosses[9]).position, (Vec2{100, 0}));

  const auto rings = level(group("", "", R"({"TeamType":2,"LoopCount":1,"LoopIntervalTime":4})"));
  // LoopCount counts repeats, so 1 makes two rings of 30.
  ASSERT_EQ(rings.size(), 60u);
  const auto heading = [&](size_t i) { return dynamic_cast<const PathScript::AIPath&>(*rings[i].path).Direction; };
  EXPECT_EQ(rings[30].info.StartTime, 4);
  EXPECT_NEAR(Length(heading(30) - heading(29)), 0, 1e-4) << "a ring begins where the last has ended";
}

TEST(Script, RefusesWhatIsNone) {
  // In turn: no text, no list of groups, a group that isn't JSON, and a line with a point but no
  // time.
  for (const std::string& text :
       {std::string(), std::string("{}"), std::string(R"({"GroupDataJsonList":["x"]})"),
        R"({"GroupDataJsonList":[)" + group("", R"({"PtArray":[{"x":0,"y":0}],"TimeCountArray":[]})", "") + "]}"})
    EXPECT_THROW(PathFactor::LoadScriptByJSON(text), eng::Error) << text;
}

TEST(Path, FollowsALineByItsTimesAndEndsAtTheLast) {
  FishPathBehavior path(level(group("", kLine, "")).front());
  // The first and last times lie halfway through their spans: 0.75 of 1.5, and 1.5 + 1.75 / 2 =
  // 2.375.
  for (const auto& [time, place] : {std::pair{0.75f, Vec2{-350, 200}}, {1.5f, {0, 200}}, {2.375f, {0, 100}}}) {
    EXPECT_TRUE(path.update(time));
    EXPECT_NEAR(Length(path.position - place), 0, 0.01) << time;
  }
  EXPECT_FALSE(path.update(3.26f));
}

TEST(Path, LawsGiveHeadingAndSpeed) {
  const struct {
    int32_t path, speed;
    float time, degrees, unitsASecond;
  } kCases[] = {{0, 0, 1, 0, 80},       {1, 1, 1.5708f, 90, 178.5f}, {2, 5, 9, -110, 40},  {3, 2, 3, -30, 90},
                {4, 6, 10, 120, 37.5f}, {4, 4, 16, -80, 80},         {0, 3, 0.8f, 0, 120}, {5, 0, 1.5f, 0, 0.1f}};
  for (const auto& c : kCases) {
    FishAIPath path({3, 0}, 0, c.path, c.speed);
    // Brings the path's clock to a hundredth of a second before the time in question, so that the
    // next step times 100 is the speed per second.
    path.GetNextPosition({}, c.time - 0.01f);
    const Vec2 step = path.GetNextPosition({}, c.time);
    EXPECT_NEAR(std::atan2(step.y, step.x) * eng::kDegrees, c.degrees, 0.1) << c.path;
    EXPECT_NEAR(Length(step) * 100, c.unitsASecond, 0.2) << c.speed;
  }
  EXPECT_EQ(FishAIPath({1, 0}, 0, 0, 0).GetNextPosition({}, 5), (Vec2{10, 0})) << "a long frame is one step";
}

TEST(Wire, BulletCodes) {
  // Decimal places hold the parts: one digit for the player, two for the cannon, two for the
  // bullet, four for the serial number, as in 2 01 03 0057.
  EXPECT_EQ(BulletHelper::Code(2, 1, 3, 57), 201030057);
  EXPECT_EQ(BulletHelper::Decode(312129998), (BulletParts{3, 12, 12, 9998}));
}

TEST(Wire, AShotAndAResultAgainstTheirBytes) {
  using namespace Va2::Serialization;
  Stream out(64);
  Serializer::Serialize(out, ShootReq{1010007, 10, 123, -45, -1});
  // The length is given because the text contains zero bytes, at which a plain literal would end.
  EXPECT_EQ(std::string(reinterpret_cast<const char*>(out.data()), out.position),
            std::string("\x57\x69\x0f\0\x0a\0\0\0\x7b\0\xd3\xff\xff\xff", 14));

  const std::string bytes("\x57\x69\x0f\0\x0a\0\0\0\x0b\4\0\0\0\x1e\0\2\0\x14\0\7\0\5\0\x2c\1\0\0\x80\x3f\0\0\0\xbf",
                          33);
  Stream in{std::string_view(bytes)};
  BlastResultInfo result;
  Serializer::Deserialize(in, result);
  EXPECT_EQ(
      ToString(result),
      "\n===== BLAST_RESULT_REQ =====\nbulletCode = 1010007\nplayer = 0\ncannon = 1\nbullet = 1\nbullet SID = 7\n"
      "bet = 10\nplayerState = 11\nrushTime = 4\nrushOdds = 30\nbullet X = 1\nbullet Y = -0.5\n"
      "\n===== DIE_RESULT =====\nfishOdds = 20\nfishSID = 7\n\n===== DIE_RESULT =====\nfishOdds = 5\nfishSID = 300\n");
  // The bet of 10 times the odds of both dead, 20 + 5.
  EXPECT_EQ(result.Win(), 250);
}

}  // namespace
}  // namespace fish
