/*
 * Builds the ring from a table of prize slots and converts bets between the fixed array and the
 * list form. Animal and colour of a position both follow from its slot.
 */
#include "games/arcade/common/caldrith_machine/rules/game_define.h"

#include <algorithm>

namespace caldrith_machine {
namespace {

constexpr std::array kAnimalOfSlot{4, 4, 0, 0, 2, 2, 1, 1, 3, 3, 5, 6, 7};
constexpr std::array kColorOfSlot{0, 1, 0, 1, 0, 1, 0, 1, 0, 1, 2, 0, 1};

constexpr std::array<RUN_ITEM_DEFINE, RUN_LEN> ringOfTwoHalves() {
  constexpr std::array prizes{10, 10, 3, 7, 5, 9, 1, 10, 2, 6, 4, 8, 0, 10};
  std::array<RUN_ITEM_DEFINE, RUN_LEN> ring{};
  for (int pos = 0; pos < RUN_LEN; ++pos) {
    // The 14 prizes repeat for the second half: position 16 takes entry 2, slot 3, thus animal 0
    // in colour 1.
    const int prize = prizes[pos % prizes.size()];
    ring[pos] = {kAnimalOfSlot[prize], kColorOfSlot[prize], prize};
  }
  return ring;
}

}  // namespace

// Built at compile time, so other static initialisers can read it.
constinit const std::array<RUN_ITEM_DEFINE, RUN_LEN> RUN_LIST = ringOfTwoHalves();

int animalOfSlot(int slot) { return kAnimalOfSlot.at(slot); }

int colorOfSlot(int slot) { return kColorOfSlot.at(slot); }

Bets betsOf(const std::vector<uint32_t>& list) {
  Bets bets{};
  // A short list leaves the remaining slots at 0.
  std::copy_n(list.begin(), std::min(list.size(), bets.size()), bets.begin());
  return bets;
}

std::vector<uint32_t> listOf(const Bets& bets) { return {bets.begin(), bets.end()}; }

std::vector<int> positionsOfAnimal(int animalIndex) {
  std::vector<int> positions;
  for (int pos = 0; pos < RUN_LEN; ++pos)
    if (RUN_LIST[pos].animalIndex == animalIndex) positions.push_back(pos);
  return positions;
}

}  // namespace caldrith_machine
