#pragma once

#include "app/config/refusal.h"

namespace slot {

// Why the servers whose requests carry a counter refuse one.
ENUM_CLASS(ErrorCode, int32_t, NONE = 0, PLAYER_STATE = -1, PLAYER_STATE2 = -2, PLAYER_BET_OUT_OF_RANGE = -3,
           PLAYER_BET_LEVEL = -4, PLAYER_MONEY_NOT_ENOUGH_BET = -5, PLAYER_BANKRUPTCY = -6,
           PLAYER_MONEY_OVER_MAXGATE = -7, PLAYER_MONEY_UNDER_MINGATE = -8, PLAYER_DOUBLE_OVER_MAXGATE = -9,
           PLAYER_DOUBLE_WRONG_BET = -10, PLAYER_UNKNOW_DOUBLETYPE = -11, PLAYER_NO_SETTLE = -12,
           PLAYER_NOT_NEED_SETTLE = -13, PLAYER_ERR_SETTLE_TYPE = -14)

inline std::string errorText(int32_t code) {  // with the name as the operator's list has it
  const std::string_view name = eng::enumName(ErrorCode(code));
  return refusalText(name.empty() ? "" : "ERR_NUM_" + std::string(name), code);
}

}  // namespace slot
