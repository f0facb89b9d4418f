#pragma once

#include "app/config/refusal.h"
#include "app/text/localization_system.h"

// Why the servers of the horse race and of the duel refuse a request, and the words for it.
namespace bet_error {

enum Code : int32_t {
  ERR_NUM_NULL = 0,
  ERR_NUM_PLAYER_STATE = -1,
  ERR_NUM_OVER_LINE_BET = -2,
  ERR_NUM_UNDER_LINE_BET = -3,
  ERR_NUM_BET_LEVEL = -4,
  ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET = -5,
  ERR_NUM_PLAYER_MONEY_OVER_MAX_GATE = -6,
  ERR_NUM_PLAYER_MONEY_UNDER_MIN_GATE = -7,
  ERR_NUM_BET_OVER_MAXGATE = -8,
  ERR_NUM_BET_UNDER_MINGATE = -9,
  ERR_NUM_PLAYER_BANKRUPTCY = -20,
  ERR_CHARGE_TIME_OUT = -21,
  ERR_CHEATKEY = -30
};

inline std::string textOf(int32_t code) {
  const auto words = [](const char* id) { return LocalizationSystem::GetLocalizedValue(id); };
  switch (code) {
    case ERR_NUM_PLAYER_STATE:
      return words("id_refused_state_2");
    case ERR_NUM_OVER_LINE_BET:
      return words("id_refused_over");
    case ERR_NUM_UNDER_LINE_BET:
      return words("id_refused_under");
    case ERR_NUM_BET_LEVEL:
      return words("id_refused_bet_wrong");
    case ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET:
      return words("id_refused_poor_bet");
    case ERR_NUM_PLAYER_MONEY_OVER_MAX_GATE:
    case ERR_NUM_PLAYER_MONEY_UNDER_MIN_GATE:
      return words("id_refused_money_range");
    case ERR_NUM_BET_OVER_MAXGATE:
      return words("id_refused_total_over");
    case ERR_NUM_BET_UNDER_MINGATE:
      return words("id_refused_total_under");
    case ERR_NUM_PLAYER_BANKRUPTCY:
      return words("id_refused_poor");
    case ERR_CHEATKEY:
      return "Cheat Key Error.";
    case ERR_CHARGE_TIME_OUT:
      return refusalText("ERR_CHARGE_TIME_OUT", code);
    default:
      return refusalText("", code);
  }
}

}  // namespace bet_error
