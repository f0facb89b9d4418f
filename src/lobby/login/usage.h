#pragma once

#include "engine/engine.h"

// What the player did on the login screen, for the usage log, which adds itself: the event's number, the account as it
// is known there, a text of its own. There is no session yet that would know the account.
inline Event<int32_t, std::string, std::string> loginUsage;

enum LoginUsageId : int32_t {
  LOGIN_SHOW_SCREEN = 1000001,
  LOGIN_CREATE_ACCOUNT_CLICK = 1001001,
  LOGIN_CREATE_ACCOUNT_RESULT = 1001002,
  LOGIN_ON_LOGIN_CLICK = 1002001,
  LOGIN_SHOW_CHANGE_PASSWORD = 2002001,
  LOGIN_SHOW_CHANGE_PASSWORD_RESULT = 2002002,
};
