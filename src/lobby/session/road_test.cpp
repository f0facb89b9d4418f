#include "app/config/agreement_msg.h"
#include "app/main/game_app.h"
#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "entry/download/lobby_downloader.h"
#include "entry/loading/loading_bar.h"
#include "entry/visit.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/login/login_test.h"
#include "net/client/game_client.h"
#include "session/network/client_network.h"

// From the login screen into a game and back.
struct Road : LoginScreen {
  void SetUp() override {
    begin();
    d.tap("LoginWindow/Login");
    reaches("Lobby3_1");
    agree();
  }
  void choose(const char* file) {
    Visit::begin(std::make_shared<GameIconData>(
        Xml::parse(eng::text::format("<Game Name='{0}'><Type>Slot</Type></Game>", {file})), false));
    LobbyABLoader::Instance()->getLoadingGamePic("56_Gravona", "Gravona");
    scene::load("LoadingGame");
  }
  void play() {
    reaches("LoadingGame", 60);
    d.until([] { return !scene::find("LoadingGame"); });
  }
};

TEST_F(Road, EndsWhenThePlayerLogsOutAtTheLastMoment) {
  d.until([] { return scene::find("Games/Content/56_Gravona") != nullptr; });
  d.run(0.5);
  d.tap("Games/Content/56_Gravona/Icon");
  Callback<void()>& isHere = scene::one<LobbyDownloader>()->m_DownloadFinishCallBack;
  isHere = [open = isHere] {
    GameApp::OnReturnLogin();
    open();
  };
  EXPECT_TRUE(reaches("Login3"));
  EXPECT_EQ(box(), "none");
}

TEST_F(Road, MayBringTheGameFirst) {
  LoadingBar::m_bStartDownloadFile = true;
  choose("56_Gravona");
  play();
  EXPECT_GT(server.count("http</ab/4.140.163/Gravona/*"), 1);
}

TEST_F(LoginScreen, ATabThatIsTouchedTooEarlyShowsItsGamesOnceTheyCome) {
  const std::string slots = "MenuList/Tab 2";
  hasBeenHere();
  begin();
  settings::set("AgreementOf1001", text::number(crypto::crc32(plexaslib::AgreementMsg::inAllLanguages())));
  fill("demo", "demo1");
  server.tell("fault http>* -1 delay 0.1");
  d.tap("LoginWindow/Login");
  reaches("Lobby3_1");
  d.until([&] { return scene::find(slots) && d.canTap(slots); });
  ASSERT_TRUE(GameIconLists::m_AllGameList.empty());
  d.tap(slots);
  EXPECT_TRUE(d.until([] { return !GameIconLists::m_CurrentGameList.empty(); }));
}

// A game that only joins the room that it is told to, and never gets ready by itself.
struct SilentGame : Road, Va2::User::IGameClientCallbacks {
  std::string joined, name = "PX_Caldrith";
  void OnInit(Ref<Va2::User::IUserClient> user, const std::string& name) override { user->FindThemes(name); }
  void Join(const std::string& theme) override { joined += theme; }
  std::string GetGameName() override { return name; }
  void OnJoined() override {}
  void OnJoinFailed() override {}
  void OnLeft() override {}
  void OnCommand(Va2::User::Command&) override {}
  void Leave() override {}
  void SendCommand(const Va2::User::Command&) override {}

  void open(const std::string& themes) {
    Bundle::open(Archive::write("caldrith", {{"game.xml", "<scene><object name='Game'/></scene>"}}));
    server.tell("host 3820 PX_Caldrith 55_Caldrith Caldrith Arcade " + themes);
    choose("55_Caldrith");
    d.until([] { return scene::find("Game") != nullptr; });
    ClientNetwork::Instance().RegistGameClient(*this, 3820, "PX_Caldrith");
  }
};

TEST_F(SilentGame, IsGivenUp) {
  open("PX_Caldrith_01");
  d.run(20);
  EXPECT_EQ(joined, "PX_Caldrith_01");
  EXPECT_EQ(box(), "none") << "it is opened anew";
  d.until([this] { return box() != "none"; }, 60);  // nothing else comes, but a sign of life every 20 s
  EXPECT_EQ(box(), words(312));
  answer();
  EXPECT_TRUE(reaches("Lobby3_1"));
}

// Something that throws does no harm, unless it leaves the player in a round that doesn't go on.
TEST_F(SilentGame, IsOpenedAnewWhenItsRoundHasBroken) {
  struct Round : Component {
    Routine run() { co_await frame(), throw Error("a number that isn't there"); }
  };
  const auto breakDown = [this](bool isLocked) {
    GameApp::SetGameReady();
    d.until([] { return !scene::find("LoadingGame"); });
    GameApp::lockIn(isLocked);
    auto& round = scene::find("Game")->add<Round>();
    d.expect("a number that isn't there");
    round.start(round.run());
    d.run(12);
    return scene::find("LoadingGame") != nullptr;
  };
  open("PX_Caldrith_01");
  EXPECT_FALSE(breakDown(false));
  EXPECT_TRUE(breakDown(true));
  EXPECT_EQ(box(), "none");
}

TEST_F(SilentGame, IsWaitedForWhileTheLineIsSilent) {
  open("PX_Caldrith_01");
  server.tell("script mute");
  d.run(80);
  EXPECT_EQ(box(), "none");
  d.picture("loading_waits.png");
  d.tap("Waiting/Box/Home");
  server.tell("clear");
  EXPECT_TRUE(reaches("Lobby3_1"));
}

TEST_F(SilentGame, IsLeftForALobbyThatWaitsForTheNewLogin) {
  open("PX_Caldrith_01");
  server.tell("strand 1000");
  server.tell("silence 28");
  d.until([this] { return d.canTap("Waiting/Box/Home"); }, 25);
  d.tap("Waiting/Box/Home");
  server.fault("l1>1", "delay", "3");
  d.run(7);
  EXPECT_EQ(d.read("ExitGame/Text"), "Waiting for the network");
  d.picture("exit_waits.png");
  d.run(38);
  EXPECT_EQ(scene::current(), "Lobby3_1");
  EXPECT_EQ(box(), "none");
}

// Its scene is also that of a game which the operator has closed.
TEST_F(SilentGame, IsOpenAfterALostLineToo) {
  open("PX_Caldrith_01");
  server.tell("host 3824 PX_CaldrithClub 55_CaldrithClub Caldrith Arcade PX_CaldrithClub_01");
  choose("55_CaldrithClub");
  d.run(3);
  name = "PX_CaldrithClub";
  d.expectStandIns("55_CaldrithClub");
  ClientNetwork::Instance().RegistGameClient(*this, 3824, name);
  d.run(1);
  server.fault("base>60", "content", "1200313a35393b303a313b313a383926303a3130");  // 1:59;0:1;1:89&0:10
  server.tell("script drop");
  d.until([] { return !scene::find("Game"); });
  EXPECT_TRUE(d.until([] { return scene::find("Game") != nullptr; })) << box();
}

TEST_F(SilentGame, OffersItsRooms) {
  open("PX_Caldrith_01 PX_Caldrith_02 PX_Caldrith_03 PX_Caldrith_04");
  d.until([this] { return d.sees("Rooms/Super"); });
  d.picture("loading_rooms.png");
  d.run(70);
  EXPECT_EQ(box(), "none") << "the player takes the time";
  d.tap("Rooms/High");
  EXPECT_EQ(joined, "PX_Caldrith_02");
  d.step();
  EXPECT_FALSE(d.sees("Rooms/Classic"));
  GameApp::SetGameReady();
  d.until([] { return !scene::find("LoadingGame"); });
  EXPECT_TRUE(scene::find("Game"));
}
