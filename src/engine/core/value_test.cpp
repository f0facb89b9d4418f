/*
 * Checks the plain values of the engine: vectors and turns, random numbers and noise, decimals,
 * easing, text, JSON and check numbers. The tests share no state and can run in any order. Several
 * go through a table or a list of inputs and print the row with a failure, since one loop covers
 * many cases. The two records in the unnamed namespace exist for the test that fills them from
 * JSON.
 */
#include <gtest/gtest.h>

#include <clocale>
#include <cmath>

#include "engine/core/crc32.h"
#include "engine/core/json.h"
#include "engine/core/registry.h"
#include "engine/core/text.h"

namespace eng {

TEST(Geometry, TurnsAndAngles) {
  const Vec3 up = turnBy({0, 0, 90}) * Vec3{1, 0, 0};
  EXPECT_NEAR(up.x, 0, 1e-6);
  EXPECT_NEAR(up.y, 1, 1e-6);
  // Angles come back between 0 and 360: 270 must not return as -90. The x angle gets the wider
  // tolerance.
  for (const Vec3 a :
       {Vec3{0, 0, 270}, Vec3{75, 0, 0}, Vec3{0, 180, 0}, Vec3{20, 130, 250}, Vec3{300, 40, 10}, Vec3{90, 30, 0}}) {
    const Vec3 back = anglesOf(turnBy(a));
    EXPECT_NEAR(back.x, a.x, 0.05) << a.x << " " << a.y << " " << a.z;
    EXPECT_NEAR(back.y, a.y, 0.01);
    EXPECT_NEAR(back.z, a.z, 0.01);
  }
  // From 350 to 30 it is 40 degrees through 0, so halfway lies 350 + 20 = 370, which is 10.
  EXPECT_NEAR(anglesOf(slerp(turnBy({0, 0, 350}), turnBy({0, 0, 30}), 0.5f)).z, 10, 0.01);  // the shorter way
  // A vector this short has no usable direction and gives zero.
  EXPECT_EQ(unit({0.000001f, 0}), Vec2{});
  // The far edge is outside: x is 10 in a rectangle that ends at 10.
  EXPECT_FALSE((Rect{0, 0, 10, 10}.contains({10, 5})));
}

TEST(Random, SameNumbersOnEveryPlatform) {
  // Seeds 5 and -5 have the same rows: the sign makes no difference there. In these rows the first
  // three of `eight` are the samples times 8, rounded down: 0.920463917 * 8 = 7.36 gives 7.
  const struct {
    int32_t seed;
    double samples[3];
    int eight[8];
  } rows[] = {{0, {0.920463917, 0.256651765, 0.999286998}, {7, 2, 7, 1, 0, 4, 6, 5}},
              {5, {0.152417286, 0.013066592, 0.769934751}, {1, 0, 6, 5, 0, 2, 5, 2}},
              {-5, {0.152417286, 0.013066592, 0.769934751}, {1, 0, 6, 5, 0, 2, 5, 2}},
              {100, {0.559531290, 0.384948311, 0.412242057}, {4, 3, 3, 2, 5, 6, 6, 7}},
              {-128, {0.058470154, 0.020871344, 0.127869473}, {0, 0, 1, 0, 5, 5, 7, 3}}};
  for (const auto& row : rows) {
    // Two generators from one seed, because the samples drawn from `a` would move the sequence
    // that `b` must start from its beginning.
    Random a(row.seed), b(row.seed);
    for (const double s : row.samples) EXPECT_NEAR(a.sample(), s, 1e-9) << row.seed;
    // The upper bound is excluded, so 5 is the only possible result. If this used up a number, the
    // eight that follow would be shifted by one.
    EXPECT_EQ(b.range(5, 6), 5);  // draws nothing
    for (const int n : row.eight) EXPECT_EQ(b.range(0, 8), n) << row.seed;
  }
}

TEST(Noise, SmoothAroundTheMiddle) {
  // Start at the opposite ends, so that the samples pull them apart.
  float low = 1, high = 0;
  for (int i = 0; i < 4000; ++i) {
    const float x = float(i) * 0.05f, v = noise(x, 3.3f);
    // Two points 0.01 apart may differ by less than 0.05: no jumps over the whole stretch from 0
    // to 200.
    EXPECT_LT(std::abs(noise(x + 0.01f, 3.3f) - v), 0.05f);
    low = std::min(low, v);
    high = std::max(high, v);
  }
  // At whole coordinates the noise sits exactly in the middle.
  EXPECT_FLOAT_EQ(noise(7, -3), 0.5f);
  // The values must spread past both quarters, yet may leave 0 to 1 by no more than a tenth.
  EXPECT_LT(low, 0.25f);
  EXPECT_GT(high, 0.75f);
  EXPECT_GT(low, -0.1f);
  EXPECT_LT(high, 1.1f);
}

TEST(Decimal, ExactMoney) {
  EXPECT_EQ(decimal(0.1) + decimal(0.2), decimal(0.3));
  // A unit is a ten-thousandth: 123.45 is 1234500 units.
  EXPECT_EQ((decimal(12345) * decimal(0.01)).units, 1234500);
  // Decimal{1} is a single unit. Half of it is 0.5 units and goes to 0, half of three is 1.5 and
  // goes to 2.
  EXPECT_EQ((Decimal{1} * decimal(0.5)).units, 0);  // halves to even
  EXPECT_EQ((Decimal{3} * decimal(0.5)).units, 2);
  EXPECT_EQ((Decimal{-3} * decimal(0.5)).units, -2);
  EXPECT_EQ((decimal(2) / decimal(-3)).units, -6667);
  EXPECT_THROW(decimal(1) / Decimal{}, Error);
  // The first factor just fits with 9e18 units; the product would need 9e21, more than 64 bits
  // hold.
  EXPECT_THROW(decimal(900000000000000) * decimal(1000), Error);
}

TEST(Ease, EndsWhereItShould) {
  // Relies on the kinds from OutQuad to OutBounce having consecutive numbers; one added between
  // them is tested as well.
  for (int k = Ease::OutQuad; k <= Ease::OutBounce; ++k) {
    const auto kind = Ease::Kind(k);
    EXPECT_NEAR(ease(kind, 0.00001f), 0, 0.01) << k;
    EXPECT_NEAR(ease(kind, 0.99999f), 1, 0.01) << k;
    // Past the end the result is exactly 1, also for kinds that overshoot on the way.
    EXPECT_EQ(ease(kind, 1.5f), 1) << k;
  }
  // 1 - (1 - 0.5)² = 0.75.
  EXPECT_FLOAT_EQ(ease(Ease::OutQuad, 0.5f), 0.75f);
  EXPECT_GT(ease(Ease::OutBack, 0.7f), 1.05f);
  const Curve pop{{{0, 0}, {0.6f, 1.2f}, {1, 1}}};
  EXPECT_FLOAT_EQ(pop.at(0.6f), 1.2f);
  // Halfway between the keys at 0 and 0.6, so half of 1.2.
  EXPECT_FLOAT_EQ(pop.at(0.3f), 0.6f);
  // After the last key its value holds; a curve without keys, below, returns the time itself.
  EXPECT_FLOAT_EQ(pop.at(9), 1);
  EXPECT_FLOAT_EQ(Curve().at(0.25f), 0.25f);
  EXPECT_FLOAT_EQ((Curve{{{0, 0, 0, 1}, {2, 2, 1, 0}}}.at(0.5f)), 0.5f);  // slopes of 1: a straight line
}

TEST(Text, Numbers) {
  // Takes the locale of the environment, which may write a decimal comma; the expected texts must
  // not change with it.
  std::setlocale(LC_ALL, "");
  const struct {
    text::Value value;
    const char *form, *expected;
  } rows[] = {{1234567, "N0", "1,234,567"},
              {-1234.5, "N0", "-1,235"},
              {0.5, "N0", "1"},
              {999.995, "N2", "1,000.00"},
              {2.675, "F2", "2.68"},
              {-0.4, "N0", "0"},
              {1.0 / 3, "F", "0.33"},
              {12345.6, "F0", "12346"},
              {7, "000", "007"},
              {-1, "D2", "-01"},
              {1.5f, "0.00", "1.50"},
              {0.04, "0.0", "0.0"},
              {1234.5, "#,##0.##", "1,234.5"},
              {0, "#0", "0"},
              {255, "X4", "00FF"},
              {0.1f, "", "0.1"},
              {12345 * 0.01, "", "123.45"},
              {0.1 + 0.2, "", "0.3"},
              {1e20, "", "1E+20"},
              {0.00001234, "", "1.234E-05"},
              {decimal(12.5), "N2", "12.50"},
              {decimal(-0.0001), "", "-0.0001"},
              {true, "", "True"},
              {INT64_MIN, "", "-9223372036854775808"},
              {0.0, "", "0"},
              {100.0, "", "100"},
              {1e15, "N0", "1,000,000,000,000,000"}};
  // 2.675 is stored slightly below its written value and still gives 2.68, because the rounding
  // sees 15 decimal digits.
  for (const auto& row : rows) EXPECT_EQ(text::number(row.value, row.form), row.expected) << row.form;
  EXPECT_THROW(text::number(1, "money"), Error);
}

TEST(Text, FormatAndParse) {
  // {7} has no value and {x} no number, so both stay as written.
  EXPECT_EQ(text::format("{1} of {0:N0}, {{0}} {2:00}:{2:00} {7} {x}", {1000, "one", 5}),
            "one of 1,000, {0} 05:05 {7} {x}");
  // Each of the two signs is one UTF-16 unit, though three bytes long, so a width of 4 adds two
  // spaces.
  EXPECT_EQ(text::format("[{0,4}|{0,-4}]", {"中文"}), "[  中文|中文  ]");
  double d = 7;
  EXPECT_TRUE(text::parse(" -1,234.5 ", d));
  EXPECT_EQ(d, -1234.5);
  EXPECT_TRUE(text::parse("1E+20", d));
  EXPECT_EQ(d, 1e20);
  int64_t i = 7;
  EXPECT_TRUE(text::parse("9,223,372,036,854,775,807", i));
  EXPECT_EQ(i, INT64_MAX);
  for (const char* bad : {"", " ", "1,2", ",123", "12,34,567", "1.5x", "0x10", "9223372036854775808", "--1", "nan"}) {
    EXPECT_FALSE(text::parse(bad, i)) << bad;
    // The one starting with 9 is INT64_MAX + 1: too large for the integer, but a valid double.
    if (bad[0] != '9') EXPECT_FALSE(text::parse(bad, d)) << bad;
  }
  // None of the failures above has touched the result of the last success.
  EXPECT_EQ(i, INT64_MAX);
}

TEST(Text, PartsCountAsOtherClientsCount) {
  // The first three signs count one each and the last two: 1 + 1 + 1 + 2 = 5.
  EXPECT_EQ(text::units("aé中😀"), 5);
  EXPECT_EQ(text::part("aé中😀b", 1, 2), "é中");
  EXPECT_EQ(text::part("aé中😀b", 3, 2), "😀");
  // The four-byte sign covers units 3 and 4, so a cut at 4 splits it and only the b at 5 remains.
  EXPECT_EQ(text::part("aé中😀b", 4), "b");  // half a sign is none
  EXPECT_EQ(text::part("ab", 5), "");
}

TEST(Text, SplitsAndReplaces) {
  using Parts = std::vector<std::string>;
  // The marks are found at 1 and 3, without overlap; the single semicolon at the end is no mark.
  EXPECT_EQ(text::split("a;;;;b;", ";;"), (Parts{"a", "", "b;"}));
  EXPECT_EQ(text::split("a,", ","), (Parts{"a", ""}));
  EXPECT_EQ(text::split("", ","), (Parts{""}));
  EXPECT_EQ(text::replaced("%s of %s", "%s", "%s!"), "%s! of %s!");
}

TEST(SmoothDamp, ArrivesWithoutSwingingPast) {
  float at = 0, speed = 0;
  for (int i = 0; i < 100; ++i) {
    const float before = std::exchange(at, smoothDamp(at, 10, speed, 0.3f, 0.02f));
    // An assertion that ends the test, as one step back or past the target makes the later ones
    // meaningless.
    ASSERT_TRUE(at >= before && at <= 10) << i;
    // After 15 steps of 0.02 the time equals the smoothing time of 0.3.
    if (i == 14) EXPECT_NEAR(at, 5.94f, 0.01f);  // 10 - 30 / e²
  }
  EXPECT_NEAR(at, 10, 0.001f);
}

TEST(Json, WritesWhatItRead) {
  // Numbers keep their spelling, as in 1.10 and -0.5e+3, and members their order.
  const char* const same = R"({"z":1.10,"a":[true,null,-0.5e+3,{}],"big":18446744073709551615,"t":"a\"\\\n中\u0001"})";
  const Json j = Json::parse(same);
  EXPECT_EQ(j.write(), same);
  EXPECT_EQ(uint64_t(j["big"].whole()), UINT64_MAX);
  EXPECT_EQ(j["a"].at(2).number(), -500);
  EXPECT_EQ(j["a"].at(0).text(), "True");
  // A missing member can be asked further and ends in an empty text, while an index outside a list
  // throws.
  EXPECT_EQ(j["none"]["deeper"].text(), "");
  // Two escaped halves join into one sign; a lone half becomes U+FFFD, the replacement sign.
  EXPECT_EQ(Json::parse(R"("\ud83d\ude00\u00e9 \ud83d")").text(), "😀é \xEF\xBF\xBD");
  EXPECT_EQ(Json::parse("\"a\tb\n中\xE4\xB8\"").text(), "a\tb\n中\xEF\xBF\xBD");
  EXPECT_THROW(j["a"].at(9), Error);
  EXPECT_THROW(j["t"].number(), Error);
}

TEST(Json, NamesThePlaceOfAnError) {
  for (const char* bad :
       {"", "{", "[1,]", "[1 2]", "{\"a\"}", "{a:1}", "01x", "\"abc", "\"\\", "\"\\u12", "nul", "[1]]", "1.", "-"})
    EXPECT_THROW(Json::parse(bad), Error) << bad;
  // Deep nesting must end in an Error and not in an exhausted call stack.
  EXPECT_THROW(Json::parse(std::string(100000, '[')), Error);
  try {
    Json::parse("{\"a\": 1,\n \"b\": x}");
    FAIL();
  } catch (const Error& e) {
    // Lines and columns count from 1: on the second line the x follows a space, "b", a colon and
    // another space.
    EXPECT_STREQ(e.what(), "JSON, line 2, column 7: no value here");
  }
}

TEST(Json, IsBuiltAndChanged) {
  Json j = Json::object().set("id", 7).set("bets", Json::list().add(10).add(0.1).add("x").add(false));
  // A copy, which the changes to `j` below must not reach.
  const Json before = j;
  j.set("id", uint64_t(UINT64_MAX)).set("new", Json()).remove("bets");
  EXPECT_EQ(j.write(), R"({"id":18446744073709551615,"new":null})");
  EXPECT_EQ(before.write(), R"({"id":7,"bets":[10,0.1,"x",false]})");
  EXPECT_THROW(j.add(1), Error);
}

namespace {
// GOLD has a number that differs from its position, so that the test can tell the two apart.
struct JsonRow {
  ENUM(Kind, int8_t, PLAIN, GOLD = 7)
  Kind kind = PLAIN;
  Vec2 place;
  FIELDS(kind, place)
};
struct JsonSheet {
  int8_t small = 1;
  bool on = false;
  // The JSON of the test does not mention it, so this default must survive.
  std::string name = "kept";
  std::vector<float> waits;
  std::array<uint16_t, 2> pair{};
  std::vector<JsonRow> rows;
  FIELDS(small, on, name, waits, pair, rows)
};
}  // namespace

// Covers a number given as text, an enum by name and by number, and an unknown member, which is
// ignored. Enums are written back as numbers.
TEST(Json, FillsRecords) {
  JsonSheet s;
  Json::parse(
      R"({"small":"-5","on":true,"waits":[0.1,2],"pair":[1,65535],"rows":[{"kind":"GOLD"},{"kind":7,"place":{"x":3,"y":4}}],"other":1})")
      .fill(s);
  EXPECT_EQ(Json::of(s).write(), R"({"small":-5,"on":true,"name":"kept","waits":[0.1,2],"pair":[1,65535],"rows":[)"
                                 R"({"kind":7,"place":{"x":0,"y":0}},{"kind":7,"place":{"x":3,"y":4}}]})");
  // In turn: out of range for int8_t, too few elements, no list, negative for an unsigned type, an
  // unknown name, and a list in place of a record.
  for (const char* bad : {R"({"small":300})", R"({"pair":[1]})", R"({"waits":5})", R"({"pair":[1,-1]})",
                          R"({"rows":[{"kind":"SILVER"}]})", "[]"})
    EXPECT_THROW(Json::parse(bad).fill(s), Error) << bad;
  // The refused 300 has not replaced the value read before.
  EXPECT_EQ(s.small, -5);
}

TEST(Values, CheckNumbersAreThoseOfZlib) {
  EXPECT_EQ(Crc32::CountCrc(""), 0u);
  // The usual check value of CRC-32 for these nine digits.
  EXPECT_EQ(Crc32::CountCrc("123456789"), 0xCBF43926u);
  EXPECT_EQ(Crc32::CountCrc("The quick brown fox jumps over the lazy dog"), 0x414FA339u);
}

}  // namespace eng
