#pragma once

#include "games/fish/common/net/local_user.h"

namespace BD2 {

// Shows the session's money as the server tells it; coins that arrive add nothing to it.
class BD2_LocalUser : public fish::BD2Plus_LocalUser {
 protected:
  void onCreate() override;
  void add(int32_t amount) override;
};

}  // namespace BD2
