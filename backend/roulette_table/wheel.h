#pragma once

#include <deque>

#include "backend/core/chance.h"
#include "backend/core/purse.h"
#include "games/table/common/roulette_table/rules/room.h"

// What the hosts of both roulettes share.
namespace backend::roulette_table {

using ::roulette_table::Numbers;

::roulette_table::RoomSetting roomOf(int32_t leastChip,
                                     std::string betLevel = "");  // all limits grow with the least chip
Limits limitsOf(const ::roulette_table::RoomSetting&);
::roulette_table::Draw throwBall(Chance&, std::string_view wish);  // "zero", a number in digits, or by chance
int64_t paidFor(int spot, int64_t bet, int number);                // with the stake

// What players are told of past draws, the newest first.
struct Statistics {
  static constexpr size_t kKept = 500;
  explicit Statistics(const std::deque<::roulette_table::Draw>&);

  Numbers last;       // twenty
  Numbers hot, cold;  // six each, number and rate by turns, the rates in hundredths of a percent
  Numbers counts;     // of zero, and of the twelve outside areas
};

}  // namespace backend::roulette_table
