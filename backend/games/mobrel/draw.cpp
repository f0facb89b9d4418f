#include "backend/games/mobrel/draw.h"

#include <algorithm>

namespace backend::mobrel {
namespace {

constexpr std::array<int32_t, kAnimals> kThreeAlike{2, 2, 2, 2, 3, 4, 5}, kFourAlike{8, 8, 10, 10, 15, 20, 40};

// How likely the light stops on a lamp, by its symbol.
constexpr std::array kStopWeights{10, 10, 10, 10, 5, 5, 4, 22, 6, 4};
int weightOf(int lamp) { return kStopWeights[size_t(kRing[size_t(lamp)]) - 1]; }

Wins winsOfAnimals(const std::vector<int>& lamps, const std::array<SYMBOL, kReels>& animals, int32_t totalBet) {
  Wins wins{.animals = animals};
  for (const SYMBOL animal : animals) {
    const auto alike = std::ranges::count(animals, animal);
    if (alike < 3) continue;
    wins.fields.m_sOdds[0] = uint16_t((alike == 3 ? kThreeAlike : kFourAlike)[size_t(animal) - 1]);
    wins.fields.m_sNum[0] = 1;
    for (size_t reel = 0; reel < kReels; ++reel) wins.line[reel] = animals[reel] == animal;
  }
  for (size_t corner = 0; corner < kCorners; ++corner) {
    const SYMBOL own = kRing[size_t(kCornerLamps[corner])];
    const SYMBOL second = totalBet >= kSpecialBets[corner] ? kSecondSymbols[corner] : own;
    int8_t hits = 0;
    for (const int lamp : lamps)
      for (size_t reel = 0; reel < kReels; ++reel)
        if (const SYMBOL lit = kRing[size_t(lamp)]; lit == animals[reel] && (lit == own || lit == second))
          ++hits, wins.pairs[reel] = 1;
    wins.fields.m_sNum[corner + 1] = hits;
    wins.fields.m_sOdds[corner + 1] = uint16_t(hits > 0 ? kCornerOdds[corner] : 0);
  }
  for (size_t field = 0; field < kFields; ++field) wins.odds += wins.fields.m_sOdds[field] * wins.fields.m_sNum[field];
  return wins;
}

}  // namespace

Wins winsOf(const Table& table, int32_t totalBet) {
  std::array<SYMBOL, kReels> animals = table.reels;
  const auto joker = std::ranges::find(animals, SYMBOL_JOKER);
  if (joker == animals.end()) return winsOfAnimals(table.lamps, animals, totalBet);
  Wins best{.odds = -1};
  for (int animal = SYMBOL_OWL; animal <= SYMBOL_MOBREL; ++animal) {
    *joker = SYMBOL(animal);
    if (Wins wins = winsOf({table.lamps, animals}, totalBet); wins.odds > best.odds) best = std::move(wins);
  }
  return best;
}

int drawStop(Chance& chance) {
  std::array<int, kLamps> weights{};
  for (int lamp = 0; lamp < kLamps; ++lamp) weights[size_t(lamp)] = weightOf(lamp);
  return weighted(chance, weights);
}

std::array<SYMBOL, kReels> drawReels(Chance& chance) {
  std::array<SYMBOL, kReels> reels{};
  for (size_t reel = 0; reel < kReels; ++reel) reels[reel] = SYMBOL(oneOf(chance, kStrips[reel]) - '0');
  return reels;
}

std::vector<std::vector<int>> drawFreeLamps(Chance& chance, int stop) {
  std::vector<std::vector<int>> runs;
  std::array<int, kLamps> weights{};
  for (int lamp = 0; lamp < kLamps; ++lamp) weights[size_t(lamp)] = lamp == stop ? 0 : weightOf(lamp);
  for (int from = stop; (from == kLampX6 || from == kLampX4) && runs.size() < 2;) {
    std::vector<int> lamps;
    for (int left = from == kLampX6 ? 6 : 4; left > 0; --left) {
      lamps.push_back(weighted(chance, weights));
      weights[size_t(lamps.back())] = 0;
    }
    std::ranges::sort(lamps, std::greater());
    const int other = from == kLampX6 ? kLampX4 : kLampX6;
    from = std::ranges::count(lamps, other) > 0 ? other : -1;
    runs.push_back(std::move(lamps));
  }
  return runs;
}

}  // namespace backend::mobrel
