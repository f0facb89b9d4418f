#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

// The 157 bet spots of a single-zero table: 0 to 36 are the numbers, then come splits, streets, corners, lines and the
// twelve outside areas.
namespace roulette_table {

using Numbers = std::vector<int32_t>;

constexpr int NUM_NUMBER_COUNT = 37, NUM_CONDITION_COUNT = 12, MAX_BET_BTN_NUM = 157;
constexpr int kFirstOutside = MAX_BET_BTN_NUM - NUM_CONDITION_COUNT, kKinds = 7;

// The racetrack's bets: the neighbours of zero, the orphans, the thirds. A spot that stands twice is raised twice.
inline const Numbers m_aryTrack_L{110, 110, 127, 127, 43, 51, 57, 58, 71}, m_aryTrack_M{1, 45, 53, 56, 70},
    m_aryTrack_R{44, 79, 52, 88, 66, 72};

inline bool isNumber(int64_t number) { return number >= 0 && number < NUM_NUMBER_COUNT; }
bool isRed(int number);
int kindOf(int btnID);                // its place in a room's lists of limits
Numbers getRelativeBtnID(int btnID);  // the numbers that it covers; none for an unknown spot
bool covers(int btnID, int number);
int64_t winOf(int btnID, int64_t bet, int number);  // without the stake, which a winner keeps
Numbers checkCondition(int number);                 // the outside areas that it wins, counted from kFirstOutside
float pocketAngle(int number);                      // degrees, counter-clockwise from the pocket of 0
Numbers bySpot(const Numbers& byKind);              // a room's limits, one for each spot

// A table as both protocols have it: the spots that hold chips, and their stakes.
template <class T>
struct BetLists {
  std::vector<T> ids, amounts;

  static BetLists of(const std::vector<int64_t>& table) {
    BetLists lists;
    for (size_t id = 0; id < table.size(); ++id)
      if (table[id] != 0) lists.ids.push_back(T(id)), lists.amounts.push_back(T(table[id]));
    return lists;
  }
  std::vector<int64_t> table() const {  // empty when the lists make no sense
    if (ids.size() != amounts.size()) return {};
    std::vector<int64_t> table(MAX_BET_BTN_NUM);
    for (size_t i = 0; i < ids.size(); ++i) {
      if (size_t(ids[i]) >= table.size() || int32_t(amounts[i]) < 0) return {};
      table[size_t(ids[i])] += amounts[i];
    }
    return table;
  }
};

}  // namespace roulette_table
