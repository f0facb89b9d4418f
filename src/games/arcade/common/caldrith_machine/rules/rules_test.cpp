/*
 * Tests for the wire format, the bet rules and the buffer of rounds. The wire tests build raw
 * bytes by hand with words and joined, and received feeds them to Wire::read as if they had come
 * from the server. The bet tests run tables of cases through the limit check and the payout, with
 * numbers small enough to add up by eye.
 */
#include <gtest/gtest.h>

#include "games/arcade/common/caldrith_machine/rules/bet_rules.h"
#include "games/arcade/common/caldrith_machine/rules/round_cmd_buf.h"
#include "games/arcade/common/caldrith_machine/rules/wire.h"

namespace caldrith_machine {
namespace {

using Bytes = std::vector<uint8_t>;
using Va2::Common::Command;

// Each value becomes four bytes, the lowest first: 7 gives 7, 0, 0, 0.
Bytes words(std::initializer_list<uint32_t> values) {
  Bytes bytes;
  for (const uint32_t value : values)
    for (int shift = 0; shift < 32; shift += 8) bytes.push_back(uint8_t(value >> shift));
  return bytes;
}

Bytes joined(std::initializer_list<Bytes> pieces) {
  Bytes all;
  for (const Bytes& piece : pieces) all.insert(all.end(), piece.begin(), piece.end());
  return all;
}

// The type number is the same for whatever record is read, because Wire::read never looks at it.
// Writing leaves the position at the end, so it has to be reset before the read.
template <class Record>
Record received(Wire wire, const Bytes& bytes) {
  Command command(G2U_GAME_DRAWING);
  for (const uint8_t byte : bytes) command.WriteObject(byte);
  command.ResetContentPosition();
  return wire.read<Record>(command);
}

// Each client slot holds its server slot plus one, so a correct reordering yields 1 to 13 in
// sequence. The 1 in front is FINAL, 91 is the sum of the bets, and {13, 0} is the list's length
// in two bytes.
TEST(Wire, SendsTheBetsInTheServersOrder) {
  const Command sent =
      Wire{}.write(U2G_ROLL_REQ, Cmd_RollReq{FINAL, 7, 91, {1, 6, 5, 10, 3, 8, 4, 9, 2, 7, 11, 12, 13}, 4});
  EXPECT_EQ(Bytes(sent.contentData().begin(), sent.contentData().end()),
            joined({words({1, 7, 91}), {13, 0}, words({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 4})}));
}

// The words are round, server prize, dragon flag, dragon odds, bonus odds, animal position and
// dragon position. Server prize 1 is the client's prize 8.
TEST(Wire, ReadsTheOlderDrawing) {
  const auto draw = received<Cmd_GameDrawing>({}, words({7, 1, 1, 40, 6, 11, 21}));  // a dragon, then the red elephant
  EXPECT_TRUE(draw.beDragonPrize());
  EXPECT_EQ(draw.animalType(), 8);
  EXPECT_EQ(std::tuple(draw.m_uiDragonPostion, draw.m_uiDragonOdds, draw.m_uiBonusOdds), std::tuple(21u, 40u, 6u));
}

// Two stops, 11 and 2, follow the prize type. The 2 among the fourteen factors stands in server
// slot 1, which must arrive as client slot 8; the fourteenth, for the bonus, keeps its place.
TEST(Wire, ReadsTheNewerDrawing) {
  const Bytes bytes = joined({words({7, 2}),
                              {2, 0, 11, 2},
                              {0, 0},
                              words({28, 0, 0}),
                              {14, 0},
                              words({1, 2, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1})});
  const auto draw = received<Cmd_GameDrawing>({Wire::Newer}, bytes);
  EXPECT_EQ(draw.m_vecAnimalPos, Bytes({11, 2}));
  EXPECT_EQ(Payout(draw, {}, {}, 10).doubledOddsIndex(), 8);
}

// The first drawing is one word short. The third claims server prize 1 at position 12, which has
// another prize, and the last puts the dragon at 11, where the elephant stands.
TEST(Wire, RefusesADrawingThatTheRingCannotShow) {
  for (const Bytes& bytes : {words({7, 1, 0, 0, 0, 11}), words({7, 1, 0, 0, 0, 28, 0}), words({7, 1, 0, 0, 0, 12, 0}),
                             words({7, 10, 0, 0, 0, 0, 0}), words({7, 1, 1, 40, 6, 11, 11})})
    EXPECT_ANY_THROW(received<Cmd_GameDrawing>({}, bytes));
}

TEST(BetRules, TheFirstBrokenLimitDecides) {
  const Str_ThemeSetting theme{.m_iMoneyRatio = 2,
                               .m_iMinGate = 200,
                               .m_iMaxGate = 30000,
                               .m_vecMinBet = {50, 50, 50},
                               .m_vecMaxBet = {10000, 20000, 10000}};
  // At ratio 2 a bet of 500 costs exactly 1000, and 501 costs 1002. Money of 399 wouldn't cover
  // 500 either, but it must be reported as too poor, which fixes the order of the checks.
  const struct {
    Bets bets;
    int64_t money;
    BetCheck check;
  } cases[]{{{500}, 1000, BetCheck::Fine},           {{501}, 1000, BetCheck::NotCovered},
            {{500}, 60001, BetCheck::TooRich},       {{500}, 399, BetCheck::TooPoor},
            {{99}, 1000, BetCheck::BelowGate},       {{9000, 9000}, 50000, BetCheck::AboveGate},
            {{100, 30}, 1000, BetCheck::OutOfLimits}};
  for (const auto& c : cases) EXPECT_EQ(CheckBetMoneyEnough(c.bets, theme, c.money), c.check) << int(c.check);

  // Slots without a bet stay at 0 and aren't raised to the minimum. The two bets of 25000 are cut
  // differently because slot 10 has the dragon's limit and slot 11 a colour's.
  Bets bets{30, 0, 0, 0, 0, 0, 0, 0, 0, 0, 25000, 25000};
  EXPECT_TRUE(ApplyMinMaxBet(bets, theme));
  EXPECT_EQ(bets, (Bets{50, 0, 0, 0, 0, 0, 0, 0, 0, 0, 10000, 20000}));
}

TEST(BetRules, PaysEachStopEachColourOnceAndTheDoubledPrizeTwice) {
  const Bets odds{60, 0, 45, 80, 0, 0, 0, 0, 0, 0, 0, 19, 19};  // in tenths
  Bets bets;
  bets.fill(10);
  // Each slot has a bet of 10 and the odds are in tenths, so a win equals its odds. The three
  // stops of the free prize cover only two colours, hence 19 twice and not three times.
  const struct {
    Cmd_GameDrawing draw;
    int64_t win;
  } cases[]{
      {{.m_vecAnimalPos = {12}}, 60 + 19},
      {{.m_vecAnimalPos = {12}, .m_vecDoubleOdds = doubleOddsFor(ODDS_INDEX_RED)}, 60 + 2 * 19},
      {{.m_uiPrizeType = PRIZE_TYPE_FREE_TWO, .m_vecAnimalPos = {12, 8, 2}}, 60 + 45 + 80 + 19 + 19},
      {{0, PRIZE_TYPE_DRAGON, {12}, {}, 0, 300, 50, doubleOddsFor(ODDS_INDEX_BONUS)}, 300 + 60 + 19 + 2 * 50},
  };
  for (const auto& c : cases) EXPECT_EQ(sumOf(Payout(c.draw, odds, bets, 10).wins()), c.win);
}

// The prepare command for 42 comes before its betting and must vanish. The second 41 must not be
// appended, or the newest round would be 41.
TEST(RoundCmdBuf, OffersOnlyTheNewestRound) {
  RoundCmdBuf rounds;
  rounds.PushCmd(Cmd_PrepareDrawing{42});
  for (const uint32_t round : {41, 42, 41}) rounds.PushCmd(Cmd_GameBetting{round});
  EXPECT_EQ(rounds.GetNewRound(0)->roundNo(), 42u);
  EXPECT_FALSE(rounds.GetRoundCmd(42)->cmdPrepareDrawing);
  EXPECT_FALSE(rounds.GetNewRound(42));
  rounds.RemoveOldRound(41);
  EXPECT_FALSE(rounds.GetRoundCmd(41));
  EXPECT_TRUE(rounds.GetRoundCmd(42));
}

}  // namespace
}  // namespace caldrith_machine
