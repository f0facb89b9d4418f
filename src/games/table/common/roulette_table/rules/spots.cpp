/*
 * Works out from a spot's id which numbers it covers, and derives the other answers from that set:
 * what a bet wins and which outside areas a number hits. Ids run in blocks by kind, so the range
 * checks depend on their order, each relying on the ones above it.
 */
#include "games/table/common/roulette_table/rules/spots.h"

#include <algorithm>
#include <array>

namespace roulette_table {
namespace {

constexpr std::array DEF_ARY_RED_NUM{1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36};
constexpr std::array kFirstOfKind{0, 37, 97, 111, 134, 145, 151};
constexpr std::array<float, NUM_NUMBER_COUNT> m_vecV3NumRotZ{
    0,     136, -58.5, 19.5, -39,  175, -97.5, 57.5, -155.5, 97, -175, -136,   38.5,  -117, 117, -19.5, 155, -78,   77,
    -29.5, 127, -48.5, 87.5, -165, 165, -68,   10,   -107.5, 48, 67.5, -145.5, 107.5, -9.5, 146, -88,   29,  -126.5};

Numbers span(int first, int count, int step = 1) {
  Numbers numbers;
  for (int i = 0; i < count; ++i) numbers.push_back(first + i * step);
  return numbers;
}

}  // namespace

bool isRed(int number) { return std::ranges::count(DEF_ARY_RED_NUM, number) > 0; }

// Finds the last block that starts at or before the id: 36 gives 0, 37 gives 1 and 156 gives 6. A
// negative id gives -1.
int kindOf(int btnID) { return int(std::ranges::upper_bound(kFirstOfKind, btnID) - kFirstOfKind.begin()) - 1; }

Numbers getRelativeBtnID(int id) {
  // Two spots share a row of three numbers, and this gives the higher number of the spot's first
  // pair. With base 72, id 73 gives 0 + 2 = 2 for {1, 2}, and 74 gives 3 + 0 = 3 for {2, 3}. The
  // base must be even, as the side is read from the id's own parity.
  const auto secondOfPair = [id](int base) { return 3 * ((id - base) / 2) + 2 * (id % 2); };
  if (id < 0 || id >= MAX_BET_BTN_NUM) return {};
  if (id <= 36) return {id};
  if (id <= 39) return {0, id - 36};
  if (id <= 72) return {id - 39, id - 36};
  if (id <= 96) return span(secondOfPair(72) - 1, 2);
  if (id <= 108) return span(3 * id - 290, 3);
  if (id <= 110) return {0, id - 108, id - 107};
  if (const int c = secondOfPair(110); id <= 132) return {c - 1, c, c + 2, c + 3};
  if (id == 133) return span(0, 4);
  if (id <= 144) return span(3 * id - 401, 6);
  if (id <= 147) return span(id - 144, 12, 3);
  if (id <= 150) return span(12 * (id - 148) + 1, 12);
  if (id <= 152) return span(18 * (id - 151) + 1, 18);
  if (id <= 154) return span(id - 152, 18, 2);
  Numbers ofColour = span(1, 36);
  // 155 keeps the red numbers and 156 the others; 0 is not in the span, so it loses on both.
  std::erase_if(ofColour, [id](int number) { return isRed(number) != (id == 155); });
  return ofColour;
}

bool covers(int btnID, int number) { return std::ranges::count(getRelativeBtnID(btnID), number) > 0; }

int64_t winOf(int btnID, int64_t bet, int number) {
  // One number pays 36 / 1 - 1 = 35 times the bet, a dozen 2 and a colour 1. Asking `covers` first
  // also keeps an empty set out of the division.
  return covers(btnID, number) ? bet * (36 / int(getRelativeBtnID(btnID).size()) - 1) : 0;
}

Numbers checkCondition(int number) {
  Numbers areas = span(0, NUM_CONDITION_COUNT);
  std::erase_if(areas, [number](int area) { return !covers(kFirstOutside + area, number); });
  return areas;
}

float pocketAngle(int number) { return m_vecV3NumRotZ.at(size_t(number)); }

Numbers bySpot(const Numbers& byKind) {
  Numbers limits;
  // A kind that the list is too short for gives its spots a limit of 0.
  for (int id = 0; id < MAX_BET_BTN_NUM; ++id)
    limits.push_back(size_t(kindOf(id)) < byKind.size() ? byKind[size_t(kindOf(id))] : 0);
  return limits;
}

}  // namespace roulette_table
