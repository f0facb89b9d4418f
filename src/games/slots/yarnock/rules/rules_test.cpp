/*
 * Checks the rules that need no screen: joined wilds, fever corners, bonus odds and the wire form
 * of a spin. Faces are written as rows of digits, which faceOf turns into the order by columns
 * that the rules expect; the odds are those of the local server, so changing its settings can fail
 * the ring's test.
 */
#include <gtest/gtest.h>

#include "games/slots/yarnock/rules/bonus_ring.h"
#include "games/slots/yarnock/rules/local_server.h"
#include "games/slots/yarnock/rules/reel_face.h"
#include "net/wire/command.h"

namespace yarnock {
namespace {

// With the default rows a top of "12345" begins 1, 8, 7, the first column from the top. Neither
// default row holds a wild or a bonus.
slot::Face faceOf(std::string_view top, std::string_view middle = "88888", std::string_view bottom = "77777") {
  slot::Face face;
  for (size_t column = 0; column < slot::kReels; ++column)
    for (const std::string_view row : {top, middle, bottom}) face.push_back(uint8_t(row[column] - '0'));
  return face;
}

TEST(YarnockFace, WildsOfARowJoinAcrossOneColumnAtLeast) {
  const struct {
    const char* row;
    int first, last;  // the same: no bar
  } cases[] = {{"02130", 0, 4}, {"00000", 0, 4}, {"02103", 0, 3}, {"12033", 0, 0}, {"10320", 1, 4},
               {"30103", 1, 3}, {"12030", 2, 4}, {"10033", 0, 0}, {"12003", 0, 0}};
  for (const auto& each : cases) {
    const std::vector<WildBar> bars = wildBars(faceOf(each.row));
    // The comparison counts as 1 or 0, so a row may give one bar at most.
    ASSERT_EQ(bars.size(), each.first != each.last) << each.row;
    if (!bars.empty()) EXPECT_EQ(bars[0], (WildBar{0, each.first, each.last})) << each.row;
  }
  // Wilds in columns 1 and 4 also turn the 3 and the 2 between them into 0.
  EXPECT_EQ(withBars(faceOf("12345", "10320", "77777")), faceOf("12345", "10000", "77777"));
}

TEST(YarnockFace, AFeverHasItsSymbolInTheCornersAlone) {
  EXPECT_TRUE(standsInCorners(faceOf("51235", "12341", "51235")));
  // Each refusal changes one cell of the face above: here a corner, then the centre to the
  // corners' symbol, then the centre to a wild.
  EXPECT_FALSE(standsInCorners(faceOf("51234", "12341", "51235")));
  EXPECT_FALSE(standsInCorners(faceOf("51235", "12541", "51235")));
  EXPECT_FALSE(standsInCorners(faceOf("51235", "12041", "51235")));
}

TEST(YarnockRing, TheSkillPaysByTheLevelFromWhichItLeads) {
  const YrnK_GameSettings settings = YrnK_LocalServer::setting();
  EXPECT_EQ(lampsOf(BonusSymbol::FIST), (std::vector{1, 5, 8, 12, 16, 18, 21, 23}));
  EXPECT_EQ(bonusOdds(settings, BonusSymbol::EARTHQUAKE, 3, 3), 20);
  EXPECT_EQ(bonusOdds(settings, BonusSymbol::EXIT, 3, 3), 0);
  // From 3 to 4 the third entry counts; in the next check the level cannot rise, so the tenth
  // does.
  EXPECT_EQ(bonusOdds(settings, BonusSymbol::ULTRA_SKILL, 3, 4), 250);
  EXPECT_EQ(bonusOdds(settings, BonusSymbol::ULTRA_SKILL, 10, 10), 1000);
  EXPECT_EQ(levelOdds(settings, 99), 1000);
  EXPECT_EQ(levelOdds({}, 1), 0);
}

TEST(YarnockRecords, ASpinHasItsFieldsInWireOrder) {
  // Neighbouring fields hold different values, so exchanging two of them changes the bytes and
  // fails the test.
  const auto command = commandOf(10, 0, YrnK_SpinAck{2, 500, {9}, {0, 1}, {{17, 500, {14, 255}}}, 1, 3});
  const std::vector<uint8_t> bytes{0, 0, 0, 0, 2, 0,  0, 0, 0xf4, 1,    0, 0, 1, 0, 9, 0,  0,   0, 2, 0, 0, 0, 0, 0, 1,
                                   0, 0, 0, 1, 0, 17, 0, 0, 0,    0xf4, 1, 0, 0, 2, 0, 14, 255, 1, 0, 0, 0, 3, 0, 0, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

}  // namespace
}  // namespace yarnock
