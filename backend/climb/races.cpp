#include "races.h"

#include <algorithm>

#include "games/arcade/common/climb/rules/motion_table.h"

namespace backend::climb {
namespace {

using namespace ::climb;

// By the pairs alone 87 of 100 come back. The bonus adds five, and free monkeys, who come the more seldom the more
// they would pay, another four.
constexpr double kBonusChance = 0.02, kFreeBudget[] = {0.4, 0.15}, kAttackChance = 0.2, kWanderChance = 0.25;
constexpr int kSideWeights[] = {447, 106, 447};

struct Events {
  std::string_view name;
  int32_t bonus = 0;
  long free = 0;
  bool attacks = false;
};
// The testers' keys from 2 on, in their order; then the deals.
constexpr Events kEvents[] = {{"x3", 3},
                              {"x4", 4},
                              {"x5", 5},
                              {"free", 0, 1},
                              {"free2", 0, 2},
                              {"x3free", 3, 1},
                              {"x3free2", 3, 2},
                              {"x4free", 4, 1},
                              {"x4free2", 4, 2},
                              {"x5free", 5, 1},
                              {"x5free2", 5, 2},
                              {"bonus", 4},
                              {"eagle", 0, 0, true},
                              {"all", 5, 2, true}};

Draw plainRace(Chance& chance, const Numbers& odds) {
  std::vector<int> weights;
  for (int id = 0; id < kPairs; ++id) weights.push_back(1'000'000 / odds[id]);
  const Pair pair = pairOf(weighted(chance, weights));
  Numbers rank{pair.m_iLightLeft, pair.m_iLightTop}, others;
  for (int32_t monkey = 1; monkey <= kMonkeys; ++monkey)
    if (!std::ranges::count(rank, monkey)) others.push_back(monkey);
  mix(chance, rank), mix(chance, others);
  rank.insert(rank.end(), others.begin(), others.end());

  Draw draw;
  draw.m_vecMonkeyRank = rank;
  for (int place = 0; place < kMonkeys; ++place) {
    draw.m_vecMonkeyPath.push_back(between(chance, pathsOf(place).first, pathsOf(place).last));
    draw.m_vecMonkeyTable.push_back(roll(chance, kTables));
  }
  draw.m_iBaccaratResult = kPairs + weighted(chance, kSideWeights);
  return draw;
}

Draw with(Draw draw, const Events& events) {
  const Numbers& rank = draw.m_vecMonkeyRank;
  draw.m_iBonusOdds = events.bonus;
  draw.m_vecFreeMonkey.assign(rank.begin() + 2, rank.begin() + 2 + events.free);
  if (events.attacks) draw.m_vecEagleEvent = {rank.back()};
  return draw;
}

double sumOfOdds(const Draw& draw, const Numbers& odds) {
  double sum = 0;
  for (int id = 0; id < kPairs; ++id) sum += draw.wins(id) ? odds[id] : 0;
  return sum;
}

}  // namespace

Numbers dealOdds(Chance& chance) {
  Numbers odds(kPairOdds.begin(), kPairOdds.end());
  mix(chance, odds);
  odds.insert(odds.end(), kSideOdds.begin(), kSideOdds.end());
  return odds;
}

Draw drawRace(Chance& chance, const Numbers& odds, std::string_view special) {
  const Draw plain = plainRace(chance, odds);
  if (const auto* wished = std::ranges::find(kEvents, special, &Events::name); wished != std::end(kEvents))
    return with(plain, *wished);

  Events events;
  if (happens(chance, kBonusChance)) events.bonus = between(chance, 3, 5);
  for (const long free : {1, 2}) {
    const double more = sumOfOdds(with(plain, {"", 0, free}), odds) - sumOfOdds(plain, odds);
    if (happens(chance, kFreeBudget[free - 1] / more)) events.free = free;
  }
  events.attacks = happens(chance, kAttackChance);
  Draw draw = with(plain, events);
  if (!events.attacks && happens(chance, kWanderChance)) draw.m_vecEagleEvent = {Draw::kEagleWanders};
  return draw;
}

std::vector<std::string> deals() { return {"bonus", "free", "free2", "eagle", "all"}; }

std::string wishOf(int32_t cheatKey) {
  if (cheatKey == CHEATKEY_NORMAL_BIGWIN) return "big";
  const bool isKnown = cheatKey >= CHEATKEY_BONUS_X3 && cheatKey <= CHEATKEY_BONUS_X5_FREEMON_X2;
  return isKnown ? std::string(kEvents[cheatKey - CHEATKEY_BONUS_X3].name) : "";
}

Limits limitsOf(const ThemeInfo& theme) {
  return {theme.m_iMinBet, theme.m_iMaxBet, theme.m_iMinGate, theme.m_iMaxGate, theme.m_iMoneyRatio};
}

ThemeInfo themeFor(const Seat& seat, ThemeInfo theme) {
  const Limits& limits = seat.theme().limits;
  theme.m_iMoneyRatio = limits.ratio;
  theme.m_iMinGate = int32_t(limits.minGate);
  return theme;
}

int32_t onTheWire(int64_t amount) { return int32_t(std::min<int64_t>(amount, INT32_MAX)); }

}  // namespace backend::climb
