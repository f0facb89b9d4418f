/*
 * Rules for reading the animals out of the server's lists, kept free of any state. Lists of
 * unexpected length are allowed for: a field is brought to seven slots, and positions past the end
 * count as not held.
 */
#include "games/slots/gondrel2/rules/animals.h"

#include <algorithm>

namespace gondrel2 {

bool isWildReel(const std::vector<uint8_t>& symbols) {
  return symbols.size() == slot::kRows && std::ranges::all_of(symbols, isAnimal);
}

Field fieldOf(const std::vector<CollectedField>& all, int32_t lineBet) {
  Field field;
  for (const CollectedField& each : all)
    if (each.m_iLineBet == lineBet) field = each.m_vec_ucFieldAnimal;
  field.resize(Gondrel2_Protocol::kAllSlots);
  return field;
}

std::vector<uint8_t> animalsOf(const Field& field) {
  std::vector<uint8_t> animals = field;
  std::erase_if(animals, [](uint8_t symbol) { return !isAnimal(symbol); });
  return animals;
}

std::string fieldFault(const std::vector<CollectedField>& all, int32_t lineBet) {
  const Field shown = fieldOf(all, lineBet);
  std::string slots;
  int matches = 0;
  for (const CollectedField& each : all) {
    // Each entry of this bet is compared with the one shown, the last. A single entry matches
    // itself in five slots and passes; two equal ones make ten, and none makes 0, so both are
    // reported.
    if (each.m_iLineBet != lineBet) continue;
    const Field field = fieldOf({each}, lineBet);
    for (size_t i = 0; i < Gondrel2_Protocol::kFieldSlots; ++i) {
      slots += std::to_string(shown[i]);
      matches += field[i] == shown[i];
    }
  }
  if (matches == Gondrel2_Protocol::kFieldSlots) return "";
  return (slots.empty() ? "0000" : "1000") + std::to_string(matches) + "000" + slots;
}

// The highest of the five slots marked 1: {1, 1} gives 1. An empty list gives 0.
int runningSlot(const std::vector<uint8_t>& finished) {
  int last = 0;
  for (int i = 0; i < int(finished.size()) && i < Gondrel2_Protocol::kFieldSlots; ++i)
    if (finished[size_t(i)] == 1) last = i;
  return last;
}

int bigWildStopType(const std::vector<uint8_t>& held) {
  static constexpr int byCells[] = {-1, 0, -1, 1, 4, -1, 3, 2};
  const auto bit = [&held](size_t position) { return position < held.size() && held[position] == 1 ? 1 : 0; };
  // Positions 1, 6 and 11 are the second reel from the bottom up. Holding 1 and 6 makes index 3
  // and so type 1; the middle alone, or both ends without it, gives -1.
  return byCells[bit(1) + 2 * bit(6) + 4 * bit(11)];
}

}  // namespace gondrel2
