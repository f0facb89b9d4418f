#pragma once

#include "framework/game/client/session_game.h"

namespace Gravona {

// The slot in the server session. Without a session it only knows the local server's credit.
class GV_Client : public SessionGame {
 public:
  static GV_Client& Instance();
  static int32_t Money();  // the player's credit

 private:
  GV_Client();
};

}  // namespace Gravona
