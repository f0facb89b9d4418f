#pragma once

#include <array>

#include "games/arcade/common/animal_ring/rules/records.h"

// Which animal stands where. Dishes and ring positions count clockwise, the animals' models the other way round.
namespace animal_ring {

constexpr int AnimalMaxNum = 24, kSlotAngle = 360 / AnimalMaxNum;
constexpr int onRing(int index) { return (index % AnimalMaxNum + AnimalMaxNum) % AnimalMaxNum; }

int animalOf(int model);  // a SYMBOL_ANIMAL
bool isGold(int model);
int colorAt(const Colors&, int dish);  // COLOR_ERROR where the list ends

struct Stop {  // where pointer and ring come to rest
  int dish = 0, offset = 0;

  int pointAngle() const { return onRing(-dish) * kSlotAngle; }
  int animalAngle() const { return onRing(offset) * kSlotAngle; }
  int facing(int index) const { return onRing(offset - index); }  // the model before a dish, or the dish of a model
  int winner() const { return facing(dish); }
  std::vector<int> jumpersOfColor(const Colors&, int color) const;  // models, in the order in which they jump
  std::vector<int> jumpersOfAnimal(int animal) const;
};

// The lucky wheel of the bonus prize.
namespace lucky {

constexpr int LevelUp = 50, Exit = -1;
constexpr std::array<int, 6> kValueOfType{1, 2, 5, 10, 20, LevelUp};
constexpr std::array<int, 5> kLevelUpAwards{50, 100, 150, 200, 300};
constexpr std::array<int, 24> RightWheelBonusList{2, 5, 10,   20, 2, 5, 1,  Exit, 2, 10, 1,    LevelUp,
                                                  2, 1, Exit, 1,  2, 5, 10, 20,   2, 5,  Exit, 1};
struct Spin {
  int value, total;  // total: of all spins so far
};
std::vector<Spin> spinsOf(const std::vector<BonusWinItem>&);  // the last one is onto an exit

}  // namespace lucky
}  // namespace animal_ring
