#include "entry/loading/loading_bar.h"
#include "games/fish/brindor4/game_state_machine.h"
#include "games/fish/brindor4/net/local_server.h"
#include "games/fish/common/flow/main_game.h"
#include "lobby/bars/lobby_controllers.h"

namespace Brindor4 {

class GameLauncher : public BD2Plus_MainGame {
 public:
  GameLauncher() : BD2Plus_MainGame({"Brindor4", 3725, "PX_Cadrowin"}) {}

 protected:
  // The lobby leaves it to this game to say when it has begun; it has, once the loading screen goes.
  void onStart() override {
    BD2Plus_MainGame::onStart();
    LoadingBar::entered.add({this, &GameLauncher::tellLobby});
  }

  std::unique_ptr<::LocalServer> makeLocalServer() const override {
    return std::make_unique<Network::LocalGameServer>();
  }

  void report(const std::string& failure) override {
    dynamic_cast<Network::NetworkManager&>(*m_Network).Send_Error_Msg(" -- Condition: " + failure);
  }

 private:
  void tellLobby() { LobbyBrindorLink::Instance().SetRealStartGameOK(); }
};

}  // namespace Brindor4

REGISTER_COMPONENT(Brindor4::GameLauncher)
