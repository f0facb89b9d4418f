/*
 * Checks the rules on small hand-made boards: the forms of symbols, the merging and collecting of
 * scatter values, the bound on a win, the wire order of the extended join and the order of free
 * spins on the scripted server. Cells that a test does not name are 0.
 */
#include <gtest/gtest.h>

#include "games/slots/common/remblo/rules/local_server.h"
#include "games/slots/common/remblo/rules/scatters.h"

namespace remblo {
namespace {

Values at(std::initializer_list<std::pair<size_t, int32_t>> cells) {
  Values values(slot::kCells);
  for (const auto& [cell, value] : cells) values[cell] = value;
  return values;
}

TEST(RembloRules, TheBaseLevelDecidesTheFormOfASymbol) {
  // Each case is symbol, level, form. Golden symbols lie 5 above their plain ones and go back when
  // the level is too low: 10 at level 2 becomes 5, as only 3 and 4 are golden there.
  const std::array<int, 3> cases[] = {{3, 0, 3},  {8, 0, 3}, {3, 1, 8}, {4, 1, 4},  {10, 2, 5},
                                      {6, 4, 11}, {7, 4, 7}, {2, 4, 2}, {12, 0, 12}};
  for (const auto& [symbol, level, form] : cases) EXPECT_EQ(formOf(uint8_t(symbol), level), form) << symbol;
}

TEST(RembloRules, TheReelsShowTheValuesOfTheGameThatRuns) {
  // Cell 0 has a red 5 and a golden 7, to show that red wins step by step.
  const Scatters all{at({{0, 5}}), at({{1, 6}}), at({{0, 7}, {2, 7}})};
  EXPECT_EQ(CombineReel(all, NormalFree), at({{1, 6}}));
  EXPECT_EQ(CombineReel(all, StepByStep), at({{0, 5}, {1, 6}, {2, 7}}));
  // An empty green list falls back to the red values, while an empty red list step by step gives
  // zeros, not the greens.
  EXPECT_EQ(CombineReel({at({{0, 5}}), {}, at({{2, 7}})}, NormalFree), at({{0, 5}}));
  EXPECT_EQ(CombineReel({{}, at({{1, 6}}), at({})}, StepByStep), at({}));
}

TEST(RembloRules, ValuesAreCollectedByColourAndSize) {
  const Scatters all{at({{1, 8}, {2, 3}, {7, 3}}), at({{5, 9}, {6, 1}}), at({{4, 20}, {9, 2}})};
  // Red and golden go from small to large, equal values by cell; the greens keep 5, worth 9,
  // before 6, worth 1.
  EXPECT_EQ(collectOrder(all), (std::vector{2, 7, 1, 5, 6, 9, 4}));
}

TEST(RembloRules, AWinIsPlausibleUpToABound) {
  GameSettings game;
  EXPECT_EQ(mostWin(game, 1), INT64_MAX);
  game.m_vec_stMainSymbolOdds = {{{100, 900}}, {{500}}, {}};
  EXPECT_EQ(mostWin(game, 1), 1'715'000);
  // Both results fit 1'215'000 * bet + 500'000, and this one no longer fits into 32 bits.
  EXPECT_EQ(mostWin(game, 5000), 6'075'500'000);
}

TEST(RembloRules, TheExtraBetStandsInThreePlacesOfTheJoin) {
  // Lists are preceded by a 16-bit length, so these two need their type; the plain literals are
  // 32-bit fields.
  const int16_t none = 0, one = 1;
  auto command =
      commandOf(0, 1, 10000, /* theme */ 0, 0, 1, 48, 128, 1, 500, one, 48, one, 2, /* extra */ 1, one, 24,
                /* game */ none, none, one, 8, none, 6888, /* extra */ one, 10, one, 18,
                /* recovery */ 2, 48, 2, /* extra */ 48, 144, 1, 3, 6, 70, 0, 53, none, none, none, none, none,
                /* jackpot */ 12, none, none);
  command.ResetContentPosition();
  const auto ack = command.ReadObject<JoinAckEx>();
  EXPECT_FALSE(command.underrun());
  EXPECT_EQ(ack.m_Extra.m_vec_iExtraBet, std::vector{24});
  EXPECT_EQ(ack.m_Extra.m_vec_iExtraBetFreeGameTimes, std::vector{10});
  EXPECT_EQ(ack.m_Extra.m_iExtraBet, 48);
  EXPECT_EQ(ack.m_RecoverData.m_iTotalBet, 144);
  // Stands behind all three insertions, so a field read too many or too few would shift it.
  EXPECT_EQ(ack.m_JpSetting.m_iJPMode, 12);
}

TEST(RembloRules, TheLocalServerAnswersOnlyTheFreeSpinThatIsDue) {
  ScriptedServer server({});
  int answers = 0;
  server.replied = [&](LocalServer::Command& reply) { answers += reply.type() == FREEGAME_SPIN; };
  const auto ask = [&](auto... content) {
    auto request = commandOf(content...);
    request.ResetContentPosition();
    server.receive(request);
    // The running total, not the answers to this one request.
    return answers;
  };
  // No free game has been started, so even spin 1 is ignored.
  EXPECT_EQ(ask(FREEGAME_SPIN, 0, 1), 0);
  ask(FREEGAME_START, 0, StepByStep);
  EXPECT_EQ(ask(FREEGAME_SPIN, 1, 2), 0);
  EXPECT_EQ(ask(FREEGAME_SPIN, 1, 1), 1);
}

}  // namespace
}  // namespace remblo
