/*
 * Works out which animal model stands before a dish, which models share a colour or an animal, and
 * how bonus prizes become spins of the lucky wheel. Models run against the ring positions, so a
 * model is negated and folded by onRing before it indexes the position tables.
 */
#include "games/arcade/common/animal_ring/rules/ring.h"

#include <algorithm>

namespace animal_ring {
namespace {

// Both by ring position; the animals count from 0 here.
constexpr std::array<int, AnimalMaxNum> WheelAniTable{0, 1, 3, 2, 3, 0, 3, 2, 3, 1, 3, 2,
                                                      0, 1, 2, 3, 2, 0, 3, 2, 3, 1, 3, 2};
constexpr std::array<int, 4> GoldAnimalTable{1, 6, 12, 19};

}  // namespace

int animalOf(int model) { return WheelAniTable[size_t(onRing(-model))] + ANIMAL_LION; }
bool isGold(int model) { return std::ranges::count(GoldAnimalTable, onRing(-model)) > 0; }

int colorAt(const Colors& colors, int dish) {
  return size_t(onRing(dish)) < colors.size() ? colors[size_t(onRing(dish))] : COLOR_ERROR;
}

std::vector<int> Stop::jumpersOfColor(const Colors& colors, int color) const {
  std::vector<int> models;
  for (int at = dish; at < dish + AnimalMaxNum; ++at)
    if (colorAt(colors, at) == color && !isGold(facing(at))) models.push_back(facing(at));
  return models;
}

std::vector<int> Stop::jumpersOfAnimal(int animal) const {
  std::vector<int> models;
  for (int position = winner(); position < winner() + AnimalMaxNum; ++position)
    if (const int model = onRing(-position); animalOf(model) == animal && !isGold(model)) models.push_back(model);
  return models;
}

std::vector<lucky::Spin> lucky::spinsOf(const std::vector<BonusWinItem>& prizes) {
  std::vector<Spin> spins;
  int total = 0;
  size_t levelUps = 0;
  for (const BonusWinItem& prize : prizes) {
    // The cast turns a negative type into a huge number, so this one test drops types below and
    // above the table.
    if (size_t(prize.m_bonusPrizeType) >= kValueOfType.size()) continue;
    const int value = kValueOfType[size_t(prize.m_bonusPrizeType)];
    // The third level-up adds 150, and from the fifth on each adds 300. The spin itself keeps the
    // value LevelUp, because the wheel finds its slot by that value.
    total += value == LevelUp ? kLevelUpAwards[std::min(levelUps++, kLevelUpAwards.size() - 1)] : value;
    spins.push_back({value, total});
  }
  spins.push_back({Exit, total});
  return spins;
}

}  // namespace animal_ring
