#include "app/engine/game_engine.h"
#include "app/main/application_test.h"
#include "engine/core/world.h"
#include "engine/service/device.h"

namespace {

struct GameEngineTest : testing::Test, Application {
  GameEngine* engine = nullptr;
  void begin() {
    plexaslib::GameConfig_PX::SetConfigSettingXml({});
    engine = &scene::create("MainEntry").add<GameEngine>();
  }
  void beginReady() {
    begin();
    d.until([&] { return engine->IsFinishLoadingConfig(); });
  }
};

}  // namespace

TEST_F(GameEngineTest, AsksAgainUntilTheConfigurationIsThere) {
  const char* page = "http>/content/ConfigSetting.xml";
  server.fault(page, "status", "500");
  server.fault(page, "body", "<html><body>Please pay for the network</body></html>");
  server.fault(page, "body", "no page at all");
  begin();
  for (int tries = 0; tries < 3; ++tries) {
    d.until([&] { return box() != "none"; });
    EXPECT_EQ(box(), "Failed to get config, please check network connection!");
    EXPECT_FALSE(engine->IsFinishLoadingConfig());
    answer("Confirm");
  }
  d.until([&] { return engine->IsFinishLoadingConfig(); });
  EXPECT_EQ(box(), "none");
  EXPECT_EQ(plexaslib::GameConfig_PX::GetAgentName(), "LocalTest");
  EXPECT_TRUE(engine->IsClientMoneyMode());
}

TEST_F(GameEngineTest, ADamagedInstallationEndsWithAMessage) {
  d.expect("config.xml parse fail");
  plexaslib::GameConfig_PX::OnConfigLoaded("<GameConfig broken='1'/>");
  begin();
  d.until([&] { return box() != "none"; });
  EXPECT_EQ(box(), "The app is damaged. Please install it again.");
  answer("Confirm");
  d.until([&] { return host::quitting; });
}

TEST_F(GameEngineTest, ClosesOnlyBetweenRounds) {
  server.fault("http>/content/ConfigSetting.xml", "drop");  // the splash stays
  begin();
  engine->object().add<GameApp>();
  engine->SetCanCloseGame(false);
  bool stays = false;
  host::closing(stays);
  EXPECT_TRUE(stays);
  d.step();
  EXPECT_EQ(box(), "A round is still running. Please finish it first.");
  answer("Confirm");

  engine->onJSAskCloseGame();
  engine->onJSAskCloseGame();
  d.step();
  answer("Confirm");
  d.step();
  EXPECT_EQ(box(), "none") << "one box for both";
  engine->onJSAskCloseGame();
  d.step();
  EXPECT_NE(box(), "none");
  answer("Confirm");

  engine->SetCanCloseGame(true);
  host::closing(stays = false);
  EXPECT_TRUE(stays) << "until the servers know that the player has gone";
  EXPECT_EQ(session.heard, "disconnect ");
  d.until([&] { return host::quitting; });
  host::closing(stays = false);
  EXPECT_FALSE(stays);
}

TEST_F(GameEngineTest, KnowsHowThePlayerHasCome) {
  beginReady();
  EXPECT_FALSE(engine->IsDemoMode());
  engine->m_accountInfo = LoginInfo::parse("0;;ann;;pw;;to&ken;;th-TH;;10.0.0.1;;2595;;4000000000;;[DEMO][CARD_MODE]");
  EXPECT_TRUE(engine->IsDemoMode() && engine->IsCardMode());
  EXPECT_FALSE(engine->IsSingleMode());
  EXPECT_EQ(engine->m_accountInfo->basecheckkey, 4000000000u);
  EXPECT_EQ(LoginInfo::parse(engine->m_accountInfo->toString())->temp, "[DEMO][CARD_MODE]");
  EXPECT_FALSE(LoginInfo::parse("0;;ann"));
  EXPECT_THROW(LoginInfo::parse("x;;;;;;;;;;;;0;;0;;"), Error);

  std::string page, logged;
  host::browsed.add([&](const std::string& url) { page = url; });
  log::written.add([&](log::Level, std::string_view line) { logged += line; });
  plexaslib::GameConfig_PX::SetConfigSettingXml(
      Xml::parse("<ConfigSetting><LinkURL><PXLog>http://h/PXLog/a.html</PXLog></LinkURL></ConfigSetting>"));
  engine->ShowHistoryPage();
  EXPECT_TRUE(page.starts_with("http://h/PXLog/a.html?lobby=1&lang=th-TH&method=gamelog&account=ann&token=to%26ken&"));
  EXPECT_EQ(logged.find("ken"), std::string::npos) << "the token is a secret";
}

TEST_F(GameEngineTest, ARightClickLastsTwoFrames) {
  beginReady();
  engine->OnRightMouseClick();
  EXPECT_TRUE(engine->IsRightMousePress());
  d.step();
  EXPECT_TRUE(engine->IsRightMousePress());
  d.step();
  EXPECT_FALSE(engine->IsRightMousePress());
}
