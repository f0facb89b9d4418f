/*
 * Draws a round and works out what it pays. drawOdds makes the list of multipliers by bet,
 * drawPrize picks lamps to suit a given kind of result, and lampsPay combines the two for one bet.
 * All chance comes in through the roll argument, so the same rolls give the same round.
 */
#include "games/arcade/wobblin/rules/draw.h"

#include <numeric>

namespace wobblin {
namespace {

using D = Wobblin_Define;

constexpr int kThreeOfAHero[][3] = {{0, 11, 1},  {12, 23, 13}, {3, 14, 4}, {15, 2, 16},
                                    {9, 20, 10}, {21, 8, 22},  {6, 17, 7}, {18, 5, 19}};
constexpr int kFourOfAColor[][4] = {{21, 6, 12, 3}, {20, 5, 23, 14}, {10, 19, 13, 4}};

}  // namespace

Numbers drawOdds(const Roll& roll) {
  std::vector<Numbers> pools{{6, 5, 7}, {10, 8, 11}, {17, 15, 20}, {35, 31, 40}};
  Numbers odds;
  for (int color = 0; color < 3; ++color) {
    // Drawn without putting back, so no two colours share a value: if the first colour takes 5
    // from the first pool, 6 and 7 are left for the other two.
    for (Numbers& pool : pools) {
      const auto drawn = pool.begin() + roll(int(pool.size()));
      odds.push_back(*drawn);
      pool.erase(drawn);
    }
  }
  // The side bets follow the twelve hero bets, at places 12 to 14.
  odds.insert(odds.end(), {2, 8, 2});
  return odds;
}

Wobblin_CmdRoomStatePlay drawPrize(int playResult, const Roll& roll) {
  Numbers free(kLamps);
  std::iota(free.begin(), free.end(), 0);
  // A plain symbol keeps only its own lamps to draw from; for other kinds every lamp stays free.
  if (playResult >= 0 && playResult < D::SYMBOL_END)
    std::erase_if(free, [playResult](int lamp) { return symbolAt(lamp) != playResult; });

  Wobblin_CmdRoomStatePlay play{.m_playResult = playResult,
                                .m_freeCounts = 1,
                                .m_awardRate = 1,
                                .m_beFightWin = true,
                                .m_scriptSeed = roll(9999),
                                .m_reelResult = {0, 0, 0},
                                .m_doubleResult = roll(D::DOUBLE_END),
                                .m_showAPrize = true};
  // Kinds from RESULT_PLAY_RESULT_END on start with no lamp, so m_runList stays empty unless a
  // case below sets a number.
  int lamps = playResult < D::RESULT_PLAY_RESULT_END ? 1 : 0;
  if (playResult == D::RESULT_ANIMAL1_TYPE || playResult == D::RESULT_ANIMAL1_COLOR) {
    const auto take = [&](const auto& sets) {
      const auto& set = sets[roll(int(std::size(sets)))];
      play.m_runList = {std::begin(set), std::end(set)};
    };
    playResult == D::RESULT_ANIMAL1_TYPE ? take(kThreeOfAHero) : take(kFourOfAColor);
    return play;
  }
  // Either 6 or 12 lamps, and the free count always matches the number drawn.
  if (playResult == D::RESULT_ANIMAL1_STING) lamps = play.m_freeCounts = 6 * (1 + roll(2));
  if (playResult == D::RESULT_ANIMAL1_CANNON) play.m_awardRate = 2 + roll(2);
  if (playResult == D::RESULT_ANIMAL1_LUCKYNO) {
    lamps = 2;
    play.m_luckRate = 1 + roll(3);
    play.m_luckSeatPos = kEverySeat;
  }
  while (lamps-- > 0) {
    const auto drawn = free.begin() + roll(int(free.size()));
    play.m_runList.push_back(*drawn);
    // Removing the drawn lamp keeps it from coming up twice in one round.
    free.erase(drawn);
  }
  return play;
}

int32_t bonusOf(int64_t totalBet) {
  // Must run from the highest threshold down, since the first match wins: 120 units give 864, and
  // fewer than 50 give nothing.
  constexpr std::pair<int, int32_t> kSteps[] = {{205, 3456}, {155, 1728}, {105, 864}, {55, 432}, {50, 345}};
  for (const auto& [least, bonus] : kSteps)
    if (totalBet >= least) return bonus;
  return 0;
}

int64_t lampsPay(int bet, int64_t units, const Numbers& odds, const Wobblin_CmdRoomStatePlay& play, bool isLucky) {
  // Side bets depend on the drawn side alone and pay once, however many lamps there are.
  if (bet >= kHeroBets) return bet == sideBetOf(play.m_doubleResult) ? units * odds[size_t(bet)] : 0;
  int64_t won = 0;
  for (size_t i = 0; i < play.m_runList.size(); ++i) {
    if (betAt(play.m_runList[i]) != bet) continue;
    const bool hasLuck = i == 1 && isLucky && play.m_playResult == D::RESULT_ANIMAL1_LUCKYNO;
    // Added up per matching lamp: 10 units at odds of 8 and an award rate of 3 bring 240 for each.
    // The lucky rate counts only for the second lamp, and the lower bound of 1 keeps an unset rate
    // from wiping out the win.
    won += units * odds[size_t(bet)] * std::max(1, play.m_awardRate) * (hasLuck ? std::max(1, play.m_luckRate) : 1);
  }
  return won;
}

Wobblin_StHistoryData historyOf(const Wobblin_CmdRoomStatePlay& play) {
  const int32_t color = play.m_runList.empty() ? 0 : colorAt(play.m_runList[0]);
  const bool isPlain = !play.m_beFightWin && !play.m_runList.empty();  // a fight that was lost leaves no other mark
  return {.m_playResult = isPlain ? symbolAt(play.m_runList[0]) : play.m_playResult,
          .m_symbolColor = color,
          .m_doubleGame = play.m_doubleResult,
          .m_color = color,
          .m_counts = play.m_freeCounts,
          .m_rate = play.m_awardRate,
          .m_luckSeatPos = play.m_luckSeatPos};
}

}  // namespace wobblin
