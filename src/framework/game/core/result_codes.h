/*
 * Turns the servers' numeric refusals into localized text for the player. textOf picks a text id
 * for the codes it knows, and gives back the caller's own text for the others. unchargedText is
 * textOf with the message for too few coins as that text.
 */
#pragma once

#include <cstdint>
#include <string>

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"

// The result codes that the older game servers share, and their words.
namespace game_result {

enum ErrorCode : int16_t {
  ERR_NUM_NULL = 0,
  ERR_SPIN_FAILED_UNKNOWN = -1,
  ERR_SPIN_FAILED_OVER_MAXBET = -2,
  ERR_SPIN_FAILED_MINUS_BET = -3,
  ERR_CHARGE_FAILED_UNKNOWN = -10,
  ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT = -11,
  ERR_CHARGE_FAILED_OVER_MAXGATE = -12,
  ERR_CHARGE_FAILED_UNDER_MINGATE = -13,
  ERR_JOIN_LOBBY_FAILED_UNFINISHED_BONUS_GAME_WITH_INCORRECT_THEMEID = -101,
  CROSS_JP_FAILED_JP_SERVER_NO_RESPONSE = -1001,
  CROSS_JP_FAILED_JP_SERVER_ERROR = -1002,
  CROSS_JP_FAILED_ASK_JP_WIN_ERROR = -1003,
  CROSS_JP_FAILED_GOT_JP_INVALID_WIN = -1004,
};

// Takes a plain int32_t, so numbers outside the enum may come in and get `otherwise`. ERR_NUM_NULL
// and the CROSS_JP codes get it too: textOf(-1001, "x") is "x".
inline std::string textOf(int32_t code, std::string otherwise) {
  const auto words = [](const char* id) { return LocalizationSystem::GetLocalizedValue(id); };
  switch (code) {
    case ERR_SPIN_FAILED_UNKNOWN:
      return words("id_refused_state");
    case ERR_SPIN_FAILED_OVER_MAXBET:
      return words("id_refused_bet_range");
    case ERR_SPIN_FAILED_MINUS_BET:
    case ERR_CHARGE_FAILED_UNKNOWN:
      return words("id_refused_bet_wrong");
    case ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT:
      return words("id_refused_poor");
    case ERR_CHARGE_FAILED_OVER_MAXGATE:
    case ERR_CHARGE_FAILED_UNDER_MINGATE:
      return words("id_refused_money_range");
    case ERR_JOIN_LOBBY_FAILED_UNFINISHED_BONUS_GAME_WITH_INCORRECT_THEMEID:
      return words("id_refused_bonus_open");
    default:
      return otherwise;
  }
}

// What the player reads when a bet could not be charged, whether the server says why or not.
inline std::string unchargedText(int32_t reason = 0) {
  using plexaslib::GameErrorCode;
  // The default reason 0 matches no case, so the fallback is shown; -12 gives the text of
  // id_refused_money_range instead.
  return textOf(reason, GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH));
}

}  // namespace game_result
