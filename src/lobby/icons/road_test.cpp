#include "lobby/icons/game_icon_controller.h"
#include "lobby/loading/loading_bar.h"
#include "lobby/login/login_test.h"

struct LobbyRoad : LoginScreen {
  void enterLobby() {
    begin();
    d.tap("LoginWindow/Login");
    reaches("Lobby3_1");
    agree();
    d.until([] { return bool(scene::find("56_Gravona")); });
    d.run(0.5);
  }
};

TEST_F(LobbyRoad, LeadsFromAnIconIntoItsGameAndBack) {
  enterLobby();
  d.picture("lobby.png");
  server.fault("http>/ab/4.140.163/Gravona/Gravona_9.bin", "delay", "2");
  d.tap("56_Gravona/Icon");
  d.run(1.5);
  d.picture("lobby_download.png");
  reaches("LoadingGame");
  d.until([] { return !scene::find("LoadingGame"); });
  d.tap("TopBar/HomeBtn");
  reaches("Lobby3_1");
  d.until([] { return bool(scene::find("56_Gravona")); });
  EXPECT_FALSE(d.sees("56_Gravona/Icon/State"));
}
