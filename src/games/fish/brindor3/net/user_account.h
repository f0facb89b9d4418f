#pragma once

#include "games/fish/common/net/local_user.h"

namespace Brindor3::Player {

// The player's credit is never above what the session says: a win that would lift it higher is in there already.
class UserAccount : public fish::BD2Plus_LocalUser {
 public:
  // Each of the player's wins as a line in the log file, once it is paid.
  void logWin(std::string_view fish, int32_t odds, int32_t bet) const;
  void logJackpot(int32_t win) const;

 protected:
  void add(int32_t amount) override;
};

}  // namespace Brindor3::Player
