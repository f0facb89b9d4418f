#pragma once

#include "engine/service/http.h"

// An account for somebody who only wants to try the games: the operator's web pages make one for this device.
//
//   const eng::Http answer = FreeAccount::ask();
//   co_await answer;
//   const FreeAccount account = FreeAccount::read(answer);
struct FreeAccount {
  std::string name, password;  // both empty: there is none. Never log them
  static eng::Http ask();
  static FreeAccount read(const eng::Http& answer);
};
