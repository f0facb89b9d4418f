#pragma once

#include "app/config/game_error_code.h"
#include "engine/engine.h"

template <class E>
std::string reasonName(E reason) {  // its number where it is not one of ours
  const std::string_view name = enumName(reason);
  return name.empty() ? text::number(int(reason)) : std::string(name);
}

// For a failed login that has no words of its own.
template <class E>
std::string unknownFailure(E reason) {
  using plexaslib::GameErrorCode;
  return GameErrorCode::GetMsg(GameErrorCode::LOGINFAILED_UNKNOWN) + "(" + reasonName(reason) + ")";
}
