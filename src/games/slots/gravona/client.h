#pragma once

#include "framework/game/client/game_link.h"

namespace Gravona {

// The slot's link to its server, or to its local server. GV_Send writes to it, GV_Recv reads from it.
class GV_Client : public GameLink {
 public:
  static GV_Client& Instance() { return *s_instance; }
  static int32_t Money() { return Instance().money(); }  // the player's credit

 protected:
  void onCreate() override;

 private:
  static inline Ref<GV_Client> s_instance;
};

}  // namespace Gravona
