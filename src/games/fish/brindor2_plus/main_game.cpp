#include "games/fish/common/flow/main_game.h"

#include "games/fish/brindor2_plus/rules/local_server.h"

namespace BD2Plus {

class BD2Plus_MainGame : public fishing::BD2Plus_MainGame {
 public:
  BD2Plus_MainGame() : fishing::BD2Plus_MainGame({"BRINDOR II PLUS", 3716, "PX_Brindor2Plus"}) {}

 protected:
  std::unique_ptr<::LocalServer> makeLocalServer() const override { return std::make_unique<LocalServer>(); }
};

}  // namespace BD2Plus

REGISTER_COMPONENT(BD2Plus::BD2Plus_MainGame)
