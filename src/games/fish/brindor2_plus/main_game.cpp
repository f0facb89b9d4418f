/*
 * Sets up the shared main game with this game's title, number and name, and after the shared start
 * adds a cheat entry that leaves the room, provided there is a cheat panel.
 */
#include "games/fish/common/flow/main_game.h"

#include "framework/game/cheat/cheat_panel.h"

namespace BD2Plus {

class BD2Plus_MainGame : public fish::BD2Plus_MainGame {
 public:
  BD2Plus_MainGame() : fish::BD2Plus_MainGame({"BRINDOR II PLUS", 3716, "PX_Brindor2Plus"}) {}

 protected:
  void onStart() override {
    fish::BD2Plus_MainGame::onStart();
    if (const auto panel = pX_UICheatPanel::Instance())
      panel->AddItem("LeaveRoom Test", Callback<void()>{m_Network.get(), &fish::BD2Plus_Network::Send_leave_room_req});
  }
};

}  // namespace BD2Plus

REGISTER_COMPONENT(BD2Plus::BD2Plus_MainGame)
