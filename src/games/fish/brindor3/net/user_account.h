#pragma once

#include "games/fish/common/net/local_user.h"

namespace Brindor3::Player {

// Writes the player's wins to the log file, a line for each, once it is paid.
class UserAccount : public fish::BD2Plus_LocalUser {
 public:
  void logWin(std::string_view fish, int32_t odds, int32_t bet) const;
  void logJackpot(int32_t win) const;
};

}  // namespace Brindor3::Player
