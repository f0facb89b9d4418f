#pragma once

#include <cstdint>
#include <string_view>

// The results with which the servers of the slots with trucks, fa symbols or splashes refuse a request, and their
// words.
namespace slot::refusal {

enum Code : int16_t {
  ERR_NUM_NULL = 0,
  ERR_NUM_PLAYER_STATE = -1,
  ERR_NUM_PLAYER_STATE2 = -2,
  ERR_NUM_PLAYER_BET_OUT_OF_RANGE = -3,
  ERR_NUM_PLAYER_BET_VALUE_WRONG = -4,
  ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET = -5,
  ERR_NUM_PLAYER_BANKRUPTCY = -6,
  ERR_NUM_PLAYER_MONEY_OUT_OF_RANGE = -7
};

constexpr std::string_view idOf(int32_t result) {  // of its words; "" for any other
  constexpr std::string_view kTexts[] = {"id_refused_state_a",    "id_refused_state_b",  "id_refused_out_of_range",
                                         "id_refused_bet_wrong",  "id_refused_bet_poor", "id_refused_poor",
                                         "id_refused_money_range"};
  return result < 0 && result >= ERR_NUM_PLAYER_MONEY_OUT_OF_RANGE ? kTexts[-1 - result] : std::string_view();
}

}  // namespace slot::refusal
