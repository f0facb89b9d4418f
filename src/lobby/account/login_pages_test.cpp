#include "app/engine/game_engine.h"
#include "app/main/check_version.h"
#include "engine/service/device.h"
#include "lobby/login/deep_link.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/login_test.h"
#include "lobby/login/user_info.h"

// The login screen of an operator who creates accounts without a code by message.
struct AccountCreation : LoginScreen {
  void open() {
    begin();
    CheckVersion::m_sLWM_SMSUrl.clear();
    d.step(2);
  }
  void write(const char* field, const char* words) {
    scene::find(std::string("CreateAccount/Page/Window/") + field)->get<TextField>()->text = words;
  }
  void pictures(const char* name) {
    for (const int width : {1280, 1600}) {
      device().screen = {float(width), 720};
      d.run(0.2);
      d.picture(text::format("account_{0}_{1}.png", {name, width}));
    }
  }
};

TEST_F(AccountCreation, LogsTheNewAccountIn) {
  files::write("save/promoter.dat", "LUCKY7");
  server.tell("set MoreVersions <RegisterGift>1</RegisterGift>");
  open();
  d.tap("CreateAccount/Open");
  EXPECT_EQ(d.read("Window/Referral"), "LUCKY7");
  d.type("CreateAccount/Page/Window/Name", "wanderer");
  write("Password", "Abc123");
  write("Again", "abc123");
  d.tap("Window/Create");
  EXPECT_EQ(box(), words(91006));
  answer();
  EXPECT_EQ(d.read("Again/Note"), words(91006));
  pictures("create");
  d.type("CreateAccount/Page/Window/Again", "x");
  EXPECT_FALSE(d.sees("Again/Note"));
  EXPECT_EQ(server.count("merchant"), 0);

  write("Again", "Abc123");
  server.fault("http>/api/account/CreateAccount", "close");  // it is made, and the client doesn't hear of it
  d.tap("Window/Create");
  ASSERT_TRUE(d.until([this] { return box() != "none"; }));
  answer();
  d.tap("Window/Create");
  EXPECT_FALSE(scene::find("Window/Name")->get<TextField>()->interactable);
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(LoginStage::m_sUserName, "wanderer");
  EXPECT_EQ(files::read("save/promoter.dat"), "");
  EXPECT_TRUE(files::read("save/vizarorureri_user_info.txt").starts_with("wanderer\n"));
  EXPECT_NE(told.find("1001002 wanderer Success;"), told.npos) << told;
}

TEST_F(AccountCreation, MayBeTriedAgain) {
  open();
  d.tap("CreateAccount/Open");
  write("Name", "demo");
  d.tap("Window/Create");
  d.run(0.2);
  EXPECT_EQ(box(), words(90201));
  answer();
  EXPECT_NE(told.find("1001002  Fail:" + words(90201) + "(-90201);"), told.npos) << told;
  server.fault("http>/api/account/CreateAccount", "status", "503", -1);
  d.tap("Window/Create");
  d.run(0.2);
  EXPECT_NE(box().find("503"), std::string::npos) << box();
  answer();
  EXPECT_TRUE(scene::find("Window/Create")->get<Button>()->interactable);
}

TEST_F(AccountCreation, IsOpenedByAPromotersLink) {
  begin();
  for (const char* other : {"https://newplayer?promoter=A=B", "https://elsewhere?promoter=A"}) {
    DeepLink::m_sDeepLink = other;
    d.step(2);
    EXPECT_FALSE(d.sees("CreateAccount/Page")) << other;
  }
  DeepLink::m_sDeepLink = "https://newplayer?promoter=LUCKY7";
  d.step(2);
  EXPECT_EQ(d.read("Window/Referral"), "LUCKY7");
  EXPECT_FALSE(scene::find("Window/Referral")->get<TextField>()->interactable);
  EXPECT_EQ(files::read("save/promoter.dat"), "LUCKY7");
  DeepLink::m_sDeepLink.clear();
}

// --- free play

TEST_F(LoginScreen, HasAButtonForFreePlay) {
  server.tell("set MoreConfig <FreePlayer>1</FreePlayer>");
  server.tell("set MoreVersions " + text::format("<FreePlayUrl>http://127.0.0.1:{0}</FreePlayUrl>", {server.http}) +
              "<FreePlayServer>localhost</FreePlayServer>");
  LobbyHandleUserInfoConfig::save("demo", "demo1");
  begin();
  d.run(0.2);
  d.picture("login_free_play.png");
  server.fault("http>/PlatformWeb/GetFreePlayAccount.ashx", "body", "sorry");
  d.tap("LoginWindow/Free Play");
  d.run(0.2);
  EXPECT_EQ(LoginStage::m_sUserName, "");
  d.tap("LoginWindow/Free Play");
  d.tap("LoginWindow/Free Play");
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_TRUE(plexaslib::GameConfig_PX::isFreePlayLogin);
  EXPECT_EQ(GameEngine::Instance()->m_accountInfo->baseip, "localhost");
  EXPECT_EQ(server.count("http</PlatformWeb/GetFreePlayAccount.ashx"), 2);
}
