#include "app/main/game_app.h"
#include "app/sound/sound_player.h"
#include "entry/catalogue/lobby_game_def.h"
#include "lobby/cashier/web/open_h5_manager.h"
#include "lobby/features/feature_test.h"
#include "lobby/web/call_webview.h"

namespace {

struct WebGames : FeatureLobby {
  WebGames() : FeatureLobby({"web_games", "cashier"}) {}
  Ref<WebView> play() {
    tapSoon("MenuList/Tab 3");
    d.run(1);
    tapSoon("Games/Content/Web_PearlDive/Icon");
    reaches("WebH5Scene");
    appears("OpenH5Manager/View/Page");
    return scene::one<OpenH5Manager>()->m_view;
  }
};

TEST_F(WebGames, OpenOutlastACutLinkAndClose) {
  std::string logged;
  log::written.add([&](log::Level, std::string_view line) { logged += line; });
  enter();
  EXPECT_TRUE(CallWebview::m_strH5GameLogUrl.ends_with("/history"));
  plexaslib::SoundPlayer::globalSoundMute = true;
  const std::string url = play()->url;
  look("web_game");
  EXPECT_NE(url.find("/web/site?&logo=quillor&user=demo&lang=en-us&currency=Q&game=Web_PearlDive&aid="), url.npos)
      << url;
  EXPECT_TRUE(url.ends_with("&quendar=true&fsBtn=false&isMute=true&ShowLogo="));
  EXPECT_EQ(logged.find(url.substr(url.find("&atoken=") + 8, 12)), logged.npos);

  cutLink();
  ASSERT_EQ(scene::all<OpenH5Manager>().size(), 1u);
  const Ref<WebView> view = scene::one<OpenH5Manager>()->m_view;
  view->message("view://score?isMute=false");
  EXPECT_TRUE(plexaslib::SoundPlayer::globalSoundMute);
  view->message("view://close?a=1&isMute=false");
  ASSERT_TRUE(reaches("Lobby3_1") && appears("Cashier Icon"));
  d.run(1);
  EXPECT_FALSE(plexaslib::SoundPlayer::globalSoundMute || view || GameApp::isInGame());
  EXPECT_TRUE(LobbyGameDef::Instance().IsInitGameList()) << "the other games are there, too";
  EXPECT_EQ(server.count("platform<Lobby/LEAVE_VYRN_GAME"), 1);

  play();
  d.tap("OpenH5Manager/View/Page/Close");
  ASSERT_TRUE(reaches("Lobby3_1") && appears("Cashier Icon"));
  play();
  pretend("Lobby/LEAVE_VYRN_GAME", R"({"Code":-202})");
  d.tap("OpenH5Manager/View/Page/Close");
  EXPECT_TRUE(told("Leave game failed!!!!(-202)") && reaches("Login3"));
  EXPECT_EQ(server.count("platform<Lobby/LEAVE_VYRN_GAME"), 2 + 4);
  log::written.clear();
}

TEST_F(WebGames, ThatThePlatformDoesNotOpenLeaveTheLobbyAsItWas) {
  enter();
  server.fault("platform>Lobby/ENTER_VYRN_GAME", "drop", "", -1);
  tapSoon("MenuList/Tab 3");
  d.run(1);
  tapSoon("Games/Content/Web_PearlDive/Icon");
  ASSERT_TRUE(d.until([this] { return box() != "none"; }, 120));
  answer();
  EXPECT_TRUE(d.canTap("Cashier Icon"));
}

}  // namespace
