#include "games/fish/common/flow/main_game.h"

#include "games/fish/brindor2/net/local_server.h"

namespace BD2 {

class Brindor2_MainGame : public fish::BD2Plus_MainGame {
 public:
  Brindor2_MainGame() : BD2Plus_MainGame({"BRINDOR II", 3705, "PX_Brindor2"}) {}

 protected:
  std::unique_ptr<::LocalServer> makeLocalServer() const override { return std::make_unique<BD2_LocalSever>(); }
};

}  // namespace BD2

REGISTER_COMPONENT(BD2::Brindor2_MainGame)
