#include "games/table/fendlow/rules/protocol.h"

namespace Fendlow {

const char* Protocol::errorText(int32_t code) {
  switch (code) {
    case ERR_NUM_PLAYER_STATE:
      return "Player State Error.";
    case ERR_NUM_OVER_LINE_BET:
      return "Player Bet Over Limit.";
    case ERR_NUM_UNDER_LINE_BET:
      return "Player Bet Under Limit.";
    case ERR_NUM_BET_LEVEL:
      return "Player Bet Value Wrong.";
    case ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET:
      return "Player Money Not Enough To Bet";
    case ERR_NUM_PLAYER_MONEY_OVER_MAX_GATE:
    case ERR_NUM_PLAYER_MONEY_UNDER_MIN_GATE:
      return "Player Money Out Of Range.";
    case ERR_NUM_BET_OVER_MAXGATE:
      return "Player Total Bet Over Limit.";
    case ERR_NUM_BET_UNDER_MINGATE:
      return "Player Total Bet Under Limit.";
    case ERR_NUM_PLAYER_BANKRUPTCY:
      return "Player Money Not Enough.";
    case ERR_CHEATKEY:
      return "Cheat Key Error.";
  }
  return "";
}

}  // namespace Fendlow
