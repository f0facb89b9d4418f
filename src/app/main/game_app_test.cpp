#include "app/config/game_error_code.h"
#include "app/main/application_test.h"
#include "app/main/check_version.h"
#include "app/main/game_state.h"
#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "engine/service/store.h"

using plexaslib::GameErrorCode;

namespace {

struct Phase : KVL::GameStateBase {
  std::string& told;
  std::string name;
  int waits;
  Phase(std::string& to, std::string called, int frames) : told(to), name(std::move(called)), waits(frames) {}
  void say(const char* what) { told += name + what + " "; }
  void OnInit() override { say("init"); }
  bool OnWaitLocalReady() override { return waits-- > 0; }
  void OnLocalReady() override { say("local"); }
  void OnRemoteReady() override { say("remote"); }
  void OnRunEnter() override { say("run"); }
  void OnUpdate() override { say("update"); }
  void OnPreShutdown() override { say("leaving"); }
  void OnShutdown() override { say("down"); }
};

}  // namespace

TEST(GameStates, ChangeInSteps) {
  std::string told;
  KVL::GameStateManager states;
  states.createMethod = [&](KVL::GameState s) {
    return std::make_unique<Phase>(told, s == KVL::GameState::GS_LOGIN ? "a." : "b.", 1);
  };
  states.NextState(KVL::GameState::GS_LOGIN);
  for (int i = 0; i < 5; ++i) {
    states.Update();
    told += "| ";
  }
  EXPECT_EQ(told, "a.init | | a.local | a.remote a.run | a.update | ");
  told.clear();
  states.NextState(KVL::GameState::GS_PLAY);
  states.Update();
  EXPECT_EQ(told, "a.leaving a.down b.init ");
}

struct GameAppTest : testing::Test, Application {
  GameApp& app = scene::create("MainEntry").add<GameApp>();
  GameAppTest() {
    CheckVersion::m_bCheckVersionSuccess = true;
    d.step();
  }
  std::string back() {
    d.key("back");
    d.step();
    return box();
  }
};

TEST_F(GameAppTest, OpensTheSplash) {
  EXPECT_TRUE(d.until([] { return scene::current() == "Prepare"; }, 1));
  d.run(0.5);
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    d.step(2);
    d.picture(text::format("splash_{0}.png", {width}));
  }
}

TEST_F(GameAppTest, TheBackKeyClosesWhatLiesOnTop) {
  d.until([] { return scene::current() == "Prepare"; }, 1);
  d.step();
  Object& rules = scene::create("Rules");
  rules.add<Screen>();
  std::string closed;
  for (const std::string name : {"lower", "upper"}) {
    Object& page = scene::create(name, rules);
    page.setSize({400, 300});
    page.add<Touch>();
    Object& close = scene::create("Close", page);
    close.setSize({60, 60});
    close.add<Button>().click.add([&closed, &page, name] { closed += name + " ", page.setActive(false); });
  }
  d.step();
  EXPECT_EQ(back() + back(), "nonenone");
  d.step();
  EXPECT_EQ(closed, "upper lower ");
  EXPECT_EQ(back(), GameErrorCode::GetMsg(GameErrorCode::WANT_QUIT));
}

TEST_F(GameAppTest, TheBackKeyAsksBeforeItLeaves) {
  const std::string quit = GameErrorCode::GetMsg(GameErrorCode::WANT_QUIT);
  EXPECT_EQ(back(), quit);
  EXPECT_EQ(back(), "none") << "it answers the open box";

  GameApp::Add_LockBackEvent("mail", "Close the mail first");
  GameApp::Add_LockBackEvent("gift", "Take the gift first");
  GameApp::Add_LockBackEvent("mail", "again");
  EXPECT_EQ(back(), "Take the gift first");
  back();
  GameApp::Remove_LockBackEvent("gift");
  EXPECT_EQ(back(), "Close the mail first");
  back();
  GameApp::Remove_LockBackEvent("mail");

  int home = 0;
  GameApp::backInGame.add([&] { ++home; });
  GameApp::enterGame();
  EXPECT_EQ(back(), "none");
  EXPECT_EQ(home, 0);
  GameApp::lockIn(true);
  EXPECT_EQ(back(), "none") << "no round runs yet";
  GameApp::SetGameReady();
  EXPECT_EQ(back(), GameErrorCode::GetMsg(GameErrorCode::LOBBY_GAME_PROGRESSING));
  back();
  GameApp::lockIn(false);
  EXPECT_EQ(back(), "none");
  EXPECT_EQ(home, 1);
  GameApp::closesAPage.set([](bool& hasClosed) { hasClosed = true; });
  EXPECT_EQ(back(), "none");
  EXPECT_EQ(home, 1) << "a page in front has taken the key";
  GameApp::closesAPage.clear();

  GameApp::leaveGame();
  for (bool* held : {&GameApp::m_bEnableEscapeKey, &CheckVersion::m_bCheckVersionSuccess}) {
    *held = false;
    EXPECT_EQ(back(), "none");
    *held = true;
  }
  session.m_iDoReconnect = 1;
  EXPECT_EQ(back(), "none");
  session.m_iDoReconnect = 0;

  back();
  answer("OK");
  EXPECT_EQ(session.heard, "disconnect ");
  EXPECT_TRUE(d.until([] { return host::quitting; }, 1));
}

TEST_F(GameAppTest, LooksForTheNetworkTwelveTimes) {
  server.fault("http>/content/*", "close", "", -1);
  session.m_bCheckNetwork = true;
  d.run(58);
  EXPECT_EQ(box(), "none");
  d.run(10);
  EXPECT_EQ(server.count("http</content/*"), 12);
  EXPECT_EQ(box(), GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED));
  answer("Confirm");
  EXPECT_EQ(session.heard, "login ");

  server.tell("clear");
  session.m_bCheckNetwork = true;
  d.run(6);
  EXPECT_EQ(session.heard, "login online ");
  EXPECT_EQ(session.reLoginCount, 1);
}

TEST_F(GameAppTest, KeepsTheDevicesIdentifier) {
  files::write("save/uuid.dat", std::string(4096, 'x'));  // which no login could send
  GameApp::InitUUID();
  EXPECT_TRUE(d.until([] { return !GameApp::GetUUID().empty(); }, 2));
  EXPECT_EQ(files::read("save/uuid.dat"), GameApp::GetUUID());
  EXPECT_LT(GameApp::GetUUID().size(), 100u);
}

TEST_F(GameAppTest, KeepsNoIdentifierThatIsTooLong) {
  server.fault("http>/PlatformWeb/GetUUID.ashx", "body", std::string(5000, 'x'));
  GameApp::InitUUID();
  d.run(1);
  EXPECT_EQ(server.count("http</PlatformWeb/GetUUID.ashx"), 1);
  EXPECT_EQ(GameApp::GetUUID(), "");
  EXPECT_FALSE(files::has("save/uuid.dat"));
}

TEST_F(GameAppTest, ReportsEachAccountOnce) {
  server.fault("http>/PlatformWeb/CatchEnIP.ashx", "body", "<html>Welcome to our hotel</html>");
  GameApp::AskUserRealIP();
  d.run(1);
  EXPECT_EQ(session.heard, "");
  GameApp::AskUserRealIP();
  EXPECT_TRUE(d.until([&] { return session.heard == "127.0.0.1 "; }, 2));
  for (int i = 0; i < 2; ++i) {
    GameApp::SendFBTokenToWeb("", "L", 7, 100);
    GameApp::SendAppVersionToWeb("L", 7, "1.2.3", 100);
  }
  d.run(0.2);
  ASSERT_EQ(server.count("http</PlatformWeb/Save*"), 1);
  const std::string sent = server.journal("http</PlatformWeb/SaveAppVersion.ashx")[0].text;
  const std::string time = sent.substr(sent.find("ts=") + 3, 10);
  EXPECT_NE(sent.find("md=" + crypto::hex(crypto::digest(crypto::Md5, "L1.2.37key" + time + "100"))), sent.npos)
      << sent;
}
