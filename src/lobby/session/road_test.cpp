#include "app/main/game_app.h"
#include "lobby/loading/loading_bar.h"
#include "lobby/login/login_test.h"
#include "session/network/client_network.h"

// From the login screen into a game and back.
struct Road : LoginScreen {
  void enterLobby() {
    begin();
    d.tap("LoginWindow/Login");
    reaches("Lobby3_1");
  }
  void choose(const char* file) {
    LoadingBar::choose(std::make_shared<GameIconData>(
        Xml::parse(eng::text::format("<Game Name='{0}'><Type>Slot</Type></Game>", {file})), false));
    LobbyABLoader::Instance()->getLoadingGamePic(file, "Gravona");
    scene::load("LoadingGame");
  }
};

TEST_F(Road, LeadsIntoAGameAndBack) {
  enterLobby();
  choose("56_Gravona");
  d.run(0.1);
  EXPECT_TRUE(GameApp::m_bGameInLoading);
  d.run(0.4);
  d.picture("loading.png");
  d.until([] { return !scene::find("LoadingGame"); });
  EXPECT_EQ(LoadingBar::m_sNowSceneName, "Gravona");
  d.tap("TopBar/HomeBtn");
  reaches("Lobby3_1");
}
