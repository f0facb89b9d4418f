#include "app/config/common_string_table.h"
#include "games/fish/brindor4/game_state_machine.h"
#include "games/fish/brindor4/net/local_server.h"
#include "games/fish/common/flow/main_game.h"

namespace Brindor4 {

// A failure in a frame stops the game, and leads to the lobby.
class GameLauncher : public BD2Plus_MainGame {
 public:
  GameLauncher() : BD2Plus_MainGame({"Brindor4", 3725, "PX_Cadrowin"}) {}

 protected:
  std::unique_ptr<::LocalServer> makeLocalServer() const override {
    return std::make_unique<Network::LocalGameServer>();
  }

  void onUpdate() override {
    using plexaslib::CommonStringTable;
    try {
      BD2Plus_MainGame::onUpdate();
    } catch (const std::exception& failure) {
      StopGame();
      dynamic_cast<Network::NetworkManager&>(*m_Network)
          .Send_Error_Msg(std::string(" -- Condition: ") + failure.what());
      m_Network->link().leaveWith(CommonStringTable::GetMsg(CommonStringTable::BD4_RUNTIME_ERROR));
      throw;  // to the log
    }
  }
};

}  // namespace Brindor4

REGISTER_COMPONENT(Brindor4::GameLauncher)
