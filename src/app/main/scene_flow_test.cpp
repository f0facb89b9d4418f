#include "app/main/scene_flow.h"

#include "app/main/application_test.h"
#include "app/version.h"
#include "engine/assets/archive.h"
#include "engine/assets/loader.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "net/transport/line.h"

TEST(Start, LeadsFromTheBootSceneThroughTheSplash) {
  backend::Control server;
  plexaslib::GameConfig_PX::OnConfigLoaded(server.tell("config"));
  Driver d("app/Boot");
  std::string told;
  GameApp::usage.add([&](int32_t id) { told += std::to_string(id) + " "; });
  d.afterFrame = [&] { server.time(Clock::real()); };
  d.until([] { return scene::current() == "Prepare"; }, 1);
  EXPECT_TRUE(GameApp::Session() && TopViewModel::Instance().object().path() == "TopFrame");
  d.until([] { return scene::one<EngineMoney>()->IsFinishLoadingConfig(); }, 2);
  EXPECT_EQ(plexaslib::GameConfig_PX::GetAgentName(), "LocalTest");
  EXPECT_EQ(told, "1 ");
}

// Which way the exit scene sends the player: "lobby", or "login" by the session.
struct ExitGameTest : testing::Test, Application {
  GameApp& app = scene::create("MainEntry").add<GameApp>();
  std::string way;
  ExitGameTest() {
    GameApp::usage.add({&app, [this](int32_t id) {
      if (id == 3100001) way = "lobby";
    }});
    d.step(3);
  }
  std::string leave(double limit = 5) {
    way.clear();
    session.heard.clear();
    scene::load("ExitGame");
    d.until([&] { return way == "lobby" || !session.heard.empty(); }, limit);
    return way + session.heard;
  }
};

TEST_F(ExitGameTest, LooksAtTheVersionListFirst) {
  const std::string& ours = plexaslib::Version::MB_VERSION;
  const struct {
    std::string version, test, state, way;
  } cases[] = {
      {ours, "", "1", "lobby"}, {"2.0", ours, "1", "lobby"}, {"2.0", "", "1", "login "}, {ours, "", "0", "login "}};
  for (const auto& c : cases) {
    server.tell("set Version " + c.version);
    server.tell("set TestVersion " + c.test);
    server.tell("set ServerState " + c.state);
    EXPECT_EQ(leave(), c.way) << c.version << " " << c.test << " " << c.state;
  }
}

TEST_F(ExitGameTest, WaitsForThePlatformAndNotForEver) {
  host::turn(true);
  ExitGame::LeaveFromVyrnGame = true;
  scene::load("ExitGame");
  d.run(2);
  EXPECT_EQ(way, "");
  EXPECT_GT(device().screen.x, device().screen.y) << "the lobby isn't for an upright screen";
  ExitGame::LeaveFromVyrnGame = false;
  d.run(0.1);
  EXPECT_EQ(way, "lobby");

  ExitGame::LeaveFromVyrnGame = true;
  EXPECT_EQ(leave(12), "lobby");
  ExitGame::LeaveFromVyrnGame = ExitGame::ForceReturnLogin = true;
  EXPECT_EQ(leave(), "login ");

  server.fault("http>/content/*", "status", "500", -1);
  EXPECT_EQ(leave(20), "lobby");
}

TEST_F(ExitGameTest, OpensNoLobbyOnALineThatIsDead) {
  scene::load("ExitGame");
  for (int frames = 0; frames < 80; ++frames) Line::watch(Clock::real() - 60), d.step();
  EXPECT_EQ(way, "lobby");
  EXPECT_EQ(scene::current(), "ExitGame");
  session.m_iDoReconnect = 1;
  d.run(1);
  EXPECT_EQ(scene::current(), "ExitGame") << "the session opens it once it is back";
}

TEST_F(ExitGameTest, Picture) {
  ExitGame::LeaveFromVyrnGame = true;
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    scene::load("ExitGame");
    d.run(1);
    d.picture(text::format("exit_game_{0}.png", {width}));
  }
}

TEST(SceneInitLoader, PlacesWhatABundleBrings) {
  assets::root() = files::place("assets");
  files::write("assets/hall/Hall.xml",
               "<scene><object name='First' layer='3'><SceneInitLoader MainAssetToLoad='hall_parts'/></object>"
               "<object name='Named'><SceneInitLoader MainAssetToLoad='hall_parts' useMainAssetName='true' "
               "MainAssetName='lamp'/></object>"
               "<object name='Note'><SceneInitLoader MainAssetToLoad='hall_parts' useMainAssetName='true' "
               "MainAssetName='note'/></object></scene>");
  files::write("assets/bundles/hall_parts",
               Archive::write("hall_parts", {{"chair.xml", "<object name='Chair' at='5 5'/>"},
                                             {"lamp.xml", "<object name='Lamp'/>"},
                                             {"note.txt", "no object"}}));
  Driver d("hall");
  d.until([] { return scene::find("Named/Lamp") && scene::find("First/Chair"); }, 2);
  EXPECT_EQ(scene::find("First/Chair")->layer, 3);
  EXPECT_EQ(scene::find("First/Chair")->pos(), Vec3());
  EXPECT_TRUE(scene::find("Note")->children().empty());
}
