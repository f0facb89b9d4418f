#include "backend/games/hollisk/race.h"

#include <algorithm>
#include <limits>

#include "backend/climb/races.h"
#include "games/arcade/hollisk/rules/protocol.h"

namespace backend::hollisk {
namespace {

// By the pairs alone 87 of 100 come back. The multipliers add six, and the free horse, who comes the more seldom the
// more it would pay, up to five.
constexpr double kJackpotChance = 0.04, kFreeBudget = 0.4, kBadWeatherChance = 0.35;
constexpr int kJackpotWeights[] = {6, 2, 1, 1};  // of times 2 to times 5

struct Wish {
  std::string name;
  int32_t least = 0, most = std::numeric_limits<int32_t>::max();  // the sum of the odds
  int32_t jackpot = 0;
  bool isFree = false;

  bool fits(const GameResult& race) const {
    const int32_t sum = race.SumOdds();
    return sum >= least && sum <= most && (jackpot == 0 || race.m_iJackpotOdds == jackpot) &&
           (!isFree || race.m_byteFreeHorse != 0);
  }
};

const std::vector<Wish>& wishes() {  // in the order of the testers' keys, from the first odds on
  static const std::vector<Wish> all = [] {
    std::vector<Wish> list;
    for (const int32_t odds : kPairOdds) list.push_back({std::to_string(odds), odds, odds});
    for (const int32_t times : {2, 3, 4, 5}) list.push_back({.name = "x" + std::to_string(times), .jackpot = times});
    list.push_back({.name = "free", .isFree = true});
    list.push_back({.name = "dark", .most = 9});
    list.push_back({"smallrain", 10, 49});
    list.push_back({"mediumrain", 50, 199});
    list.push_back({"rain", 200});
    list.push_back({.name = "legend", .least = 1000, .jackpot = 5});
    return list;
  }();
  return all;
}

ResultInfo pairOf(int32_t first, int32_t second, const Numbers& odds) {
  return {uint8_t(first), uint8_t(second), odds.at(size_t(::climb::idOf(first, second)))};
}

GameResult raceOf(Chance& chance, int pair, const Numbers& odds) {
  auto [first, second] = ::climb::pairOf(pair);
  if (happens(chance, 0.5)) std::swap(first, second);
  return {{pairOf(first, second, odds), {}, {}}};
}

void addFreeHorse(GameResult& race, int32_t number, const Numbers& odds) {
  const auto [first, second, unused] = race.winners();
  race.m_byteFreeHorse = uint8_t(number);
  race.m_ResultInfoList[1] = pairOf(first, number, odds);
  race.m_ResultInfoList[2] = pairOf(second, number, odds);
}

int32_t anyOther(Chance& chance, const ResultInfo& winners) {
  return drawUntil([&] { return between(chance, 1, kHorses); }, [&](int32_t number) {
    return number != winners.m_byteFirstHorse && number != winners.m_byteSecoundHorse;
  });
}

}  // namespace

GameInfo dealTable(Chance& chance) {
  GameInfo table;
  table.m_OddsList = climb::dealOdds(chance);
  table.m_OddsList.resize(kPairs);
  std::array<double, kHorses> strength{};
  for (int pair = 0; pair < kPairs; ++pair) {
    const auto [lower, higher] = ::climb::pairOf(pair);
    for (const int32_t number : {lower, higher}) strength[size_t(number - 1)] += 1.0 / table.m_OddsList[size_t(pair)];
  }
  for (uint8_t number = 1; number <= kHorses; ++number) table.m_HorseStatus.push_back(number);
  std::ranges::sort(table.m_HorseStatus, std::greater(), [&](uint8_t number) { return strength[number - 1u]; });
  table.m_byteWeatherStatus = happens(chance, kBadWeatherChance);
  return table;
}

GameResult drawRace(Chance& chance, const Numbers& odds) {
  std::vector<int> weights;
  for (const int32_t each : odds) weights.push_back(1'000'000 / each);
  GameResult race = raceOf(chance, weighted(chance, weights), odds);
  if (happens(chance, kJackpotChance)) race.m_iJackpotOdds = 2 + weighted(chance, kJackpotWeights);
  GameResult withFree = race;
  addFreeHorse(withFree, anyOther(chance, race.winners()), odds);
  return happens(chance, kFreeBudget / (withFree.SumOdds() - race.SumOdds())) ? withFree : race;
}

int64_t wonBy(const GameResult& race, const Numbers& odds, const Numbers& bets) {
  int64_t won = 0;
  for (const ResultInfo& paid : race.m_ResultInfoList)
    if (paid.m_iOdds > 0)
      won += int64_t(bets.at(size_t(std::ranges::find(odds, paid.m_iOdds) - odds.begin()))) * paid.m_iOdds;
  return won * race.m_iJackpotOdds;
}

std::vector<std::string> deals() { return {"free", "x2", "x3", "x4", "x5", "rain"}; }

std::string wishOf(int32_t cheatKey) {
  if (cheatKey == DEF_CHEAT_KEY_ODDS_NO) return "lose";
  const size_t place = size_t(cheatKey - DEF_CHEAT_KEY_ODDS_3);
  return place < wishes().size() ? wishes()[place].name : "";
}

GameResult drawRace(Chance& chance, const Numbers& odds, const Numbers& bets, const std::string& wish) {
  const auto found = std::ranges::find(wishes(), wish, &Wish::name);
  const int64_t total = std::accumulate(bets.begin(), bets.end(), int64_t(0));
  const auto any = [&] {
    GameResult race = raceOf(chance, roll(chance, kPairs), odds);
    if (wish == "big" || (found != wishes().end() && found->jackpot)) race.m_iJackpotOdds = between(chance, 2, 5);
    if (found != wishes().end() && found->isFree) addFreeHorse(race, anyOther(chance, race.winners()), odds);
    return race;
  };
  if (found != wishes().end()) return drawUntil(any, [&](const GameResult& race) { return found->fits(race); });
  if (wish.empty()) return drawRace(chance, odds);

  const int sign = wish == "lose" ? -1 : 1;
  const int64_t enough = wish == "lose" ? 0 : wish == "win" ? total + 1 : 11 * total;
  GameResult best = any();
  for (int tries = 0; tries < 5000 && sign * wonBy(best, odds, bets) < sign * enough; ++tries)
    if (GameResult other = any(); sign * wonBy(other, odds, bets) > sign * wonBy(best, odds, bets))
      best = std::move(other);
  return best;
}

}  // namespace backend::hollisk
