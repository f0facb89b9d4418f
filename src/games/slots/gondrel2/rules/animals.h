#pragma once

#include <string>

#include "games/slots/gondrel2/rules/records.h"

namespace gondrel2 {

using AnimalID = Gondrel2_Protocol::AnimalID;
using Field = std::vector<uint8_t>;  // seven slots

constexpr bool isAnimal(int symbol) { return symbol >= Gondrel2_Protocol::Crane && symbol <= Gondrel2_Protocol::Lion; }
constexpr bool isPrey(int symbol) { return isAnimal(symbol) && symbol != Gondrel2_Protocol::Lion; }
constexpr AnimalID animalOf(int symbol) {
  return isAnimal(symbol) ? AnimalID(Gondrel2_Protocol::Wild - symbol) : AnimalID::Init;
}
constexpr bool mayLead(AnimalID animal) { return animal >= AnimalID::Lion && animal <= AnimalID::Respin; }
bool isWildReel(const std::vector<uint8_t>& symbols);  // three animals

Field fieldOf(const std::vector<CollectedField>&, int32_t lineBet);  // the last that is that bet's, or an empty one
std::vector<uint8_t> animalsOf(const Field&);

// Before the free games that bet must have one field. "": it has; else what the message says of it.
std::string fieldFault(const std::vector<CollectedField>&, int32_t lineBet);

int runningSlot(const std::vector<uint8_t>& finished);  // of the recovery data

// Which cells of the second reel the elephant covers: 0 the bottom one, 2 all, 4 the top one. -1: he can't.
int bigWildStopType(const std::vector<uint8_t>& held);

}  // namespace gondrel2
