#include "lobby/login/login_test.h"

#include "app/engine/game_engine.h"
#include "app/main/game_app.h"
#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "lobby/login/deep_link.h"
#include "lobby/login/login_stage.h"

static constexpr const char* kSavedAccount = "save/vizarorureri_user_info.txt";

TEST_F(LoginScreen, LeadsANewcomerIntoTheLobby) {
  begin();
  EXPECT_EQ(window(), "demo/demo1");
  d.tap("LoginWindow/Login");
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(box(), "none");
  EXPECT_EQ(told, "1000001  ;1002001 demo ;");
  EXPECT_EQ(files::read(kSavedAccount), "demo\n\n1\n" + device().model + "\t" + device().name + "\t0");

  GameApp::OnReturnLogin();
  reaches("Login3");
  EXPECT_EQ(window(), "demo/demo1");
  d.until([] { return CheckVersion::m_bCheckVersionSuccess; });
  d.step();
  d.type("LoginWindow/Account", "\n");
  EXPECT_TRUE(reaches("Lobby3_1")) << "the second login of a run, by Enter";
}

TEST_F(LoginScreen, LetsNoOutdatedClientIn) {
  server.tell("script update");
  scene::load("app/Boot");
  reaches("Login3");
  host::link("client://demo;demo1;");
  d.until([this] { return box() != "none"; });
  EXPECT_EQ(box(), words(3002));
  EXPECT_FALSE(LoginStage::logIn("demo", "demo1", {}));
  d.run(2);
  EXPECT_EQ(server.count("l1<*"), 0);
}

TEST_F(LoginScreen, TakesThePasswordOutOfAnOldFile) {
  using crypto::base64;
  const std::string old = base64(base64("phone") + "\t" + base64("mine") + "\t" + base64("7") + "\t" + base64("demo1"));
  files::write(kSavedAccount, "demo2\n" + old + "\n1\nphone\tmine\t7");
  begin();
  EXPECT_EQ(window(), "demo2/demo1");
  EXPECT_EQ(files::read(kSavedAccount).substr(0, 9), "demo2\n\n1\n");
  scene::load("Login3");
  d.run(0.1);
  EXPECT_EQ(window(), "demo2/demo1");
}

TEST_F(LoginScreen, AsksForAnAccountForFreePlay) {
  server.tell("set MoreConfig <FreePlayer>1</FreePlayer>");
  server.tell("set MoreVersions <FreePlayUrl>http://127.0.0.1:" + std::to_string(server.http) + "</FreePlayUrl>");
  begin();
  d.until([this] { return window().starts_with("guest"); });
  d.tap("LoginWindow/Login");
  EXPECT_TRUE(reaches("Lobby3_1"));
  GameApp::OnReturnLogin();
  reaches("Login3");
  d.run(1);
  EXPECT_EQ(server.count("http</PlatformWeb/GetFreePlayAccount.ashx"), 1);
}

TEST_F(LoginScreen, LogsInByALink) {
  server.tell("account anna secret 100");
  scene::load("app/Boot");
  reaches("Login3");
  host::link("client://anna;secret;more");
  EXPECT_EQ(window(), "anna/secret");
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(LoginStage::m_sUserName, "anna");

  host::link("client://demo;demo1;");  // waits until nobody is logged in
  d.run(1);
  EXPECT_EQ(LoginStage::m_sUserName, "anna");
  GameApp::OnReturnLogin();
  reaches("Login3");
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(LoginStage::m_sUserName, "demo");
}

TEST_F(LoginScreen, LogsInWhomAHostProgramNames) {
  begin();
  const auto logIn = [this](std::optional<LoginInfo> info) {
    GameEngine::Instance()->SetDebugMode(false);
    LoginStage::askHost = [info] { LoginStage::Instance()->OnLocalConnected(info); };
    LoginStage::Instance()->DoStartLogin();
    d.until([this] { return box() != "none" || scene::current() == "Lobby3_1"; });
    const std::string said = box();
    if (said != "none") answer();
    return said;
  };
  EXPECT_EQ(logIn({}), words(190));
  EXPECT_EQ(logIn(LoginInfo{.result = 101}), words(101));
  EXPECT_EQ(logIn(LoginInfo{.account = "demo", .pswd = "demo1", .baseip = "127.0.0.1", .baseport = server.base}),
            "none");
  EXPECT_EQ(server.count("l1<*"), 0);
}

TEST_F(LoginScreen, EndsWhenTheServersSayNothing) {
  begin();
  server.fault("l1>*", "drop", "", -1);
  d.tap("LoginWindow/Login");
  d.until([this] { return box() != "none"; }, 130);
  EXPECT_EQ(box(), words(190) + "(LOGIN_FAILED)");
}

TEST_F(LoginScreen, TellsWhoMayNotComeBackWithoutTryingForAMinute) {
  begin();
  d.tap("LoginWindow/Login");
  ASSERT_TRUE(reaches("Lobby3_1"));
  server.tell("account demo demo1 500000 10");
  server.tell("script drop");
  d.until([this] { return box() != "none"; }, 12);
  EXPECT_EQ(box(), words(10));
}

TEST(DeepLink, ReadsWhatAnAndroidLinkSays) {
  const std::pair<const char*, const char*> cases[] = {{"client://anna;secret;", "anna/secret"},
                                                       {"anna;secret;rest;more", "anna/secret"},
                                                       {"client://anna;secret", "/"},
                                                       {"client://anna;;", "/"},
                                                       {"client://;secret;", "/"},
                                                       {"client://null;secret;", "/"},
                                                       {"client://", "/"}};
  for (const auto& [url, expected] : cases) {
    const DeepLink link = DeepLink::fromAndroid(url);
    EXPECT_EQ(link.account + "/" + link.password, expected) << url;
  }
}

TEST(DeepLink, ReadsWhatAnIphoneLinkSays) {
  const struct {
    const char *url, *clipboard, *account, *address, *left;
  } cases[] = {
      {"client://login/?u=anna&p=secret", "", "anna/secret", "", ""},
      {"client://l?u=a&p=b", "", "/", "", ""},  // too short to be looked at
      {"client://login/?u=ann&p=secret", "promoter=7", "/", "", "promoter=7"},
      {"client://login/?u=https://shop&p=1", "", "/", "https://shop", ""},
      {"client://login/?promoter=42", "promoter=7", "/", "https://newplayer?promoter=42", "promoter=7"},
      {"", "promoter=7", "/", "https://newplayer?promoter=7", ""},
      {"", "promoters=7", "/", "", "promoters=7"},
      {"", "promoter=", "/", "", "promoter="},
  };
  for (const auto& c : cases) {
    DeepLink::m_sDeepLink.clear();
    host::copy(c.clipboard);
    const DeepLink link = DeepLink::fromIos(c.url);
    EXPECT_EQ(link.account + "/" + link.password, c.account) << c.url;
    EXPECT_EQ(DeepLink::m_sDeepLink, c.address) << c.url << c.clipboard;
    EXPECT_EQ(host::paste(), c.left) << c.url << c.clipboard;
  }
}

TEST(LoginStage, CompletesNamesForASpecialLogin) {
  const std::pair<const char*, const char*> cases[] = {
      {"0123", "lw_60123"}, {"anna", "lw_anna"}, {"86139", "lw_886139"}, {"", ""}};
  for (const char* flag : {"0", "1"}) {
    plexaslib::GameConfig_PX::SetConfigSettingXml(
        Xml::parse(text::format("<ConfigSetting><SpecialLoginFlag>{0}</SpecialLoginFlag></ConfigSetting>", {flag})));
    for (const auto& [typed, full] : cases) EXPECT_EQ(LoginStage::withLoginPrefix(typed), *flag == '1' ? full : typed);
  }
}

TEST_F(LoginScreen, MayBeAPlainWindow) {
  Bundle::open(Archive::write("plain", {{"Plain.xml", R"(<scene><object name="Window"><Screen/>
    <LobbyLoginBtn m_UserIDLabel="Name" m_PasswdIDInput="Key"/>
    <object name="Name" at="0 90"><TextField text="demo"/><object name="Text"><Label/></object></object>
    <object name="Key" at="0 -20"><TextField text="wrong"/><object name="Text"><Label/></object></object>
    <object name="Go" at="0 -130"><Button click="LobbyLoginBtn.OnLoginClick"/></object></object></scene>)"}}));
  begin();
  scene::load("Plain");
  d.step(2);
  for (int clicks = 0; clicks < 3; ++clicks) d.tap("Window/Go");
  d.until([this] { return box() != "none"; });
  EXPECT_EQ(server.count("l1<1"), 1);
  answer();
  d.tap("Window/Go");
  d.until([this] { return server.count("l1<1") == 2; });
}

TEST_F(LoginScreen, SpeaksThePlayersLanguage) {
  begin();
  fill("", "");
  d.tap("Languages/Entry (3)");
  d.run(0.2);
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    d.run(0.2);
    d.picture(text::format("login_languages_{0}.png", {width}));
  }
  d.tap("Languages/Entry (6)");
  d.run(0.2);
  EXPECT_EQ(d.read("LoginWindow/Account"), "Tài khoản");
  EXPECT_EQ(settings::get("LanguageKey"), "vn");
  EXPECT_FALSE(d.sees("Languages/Entry (3)"));
  d.tap("Languages/Entry (6)");
  d.tap("Languages/Entry (0)");
  EXPECT_TRUE(d.sees("Languages/Entry (6)") && !d.sees("Languages/Entry (0)"));
}

TEST_F(LoginScreen, Pictures) {
  begin();
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    d.run(1);
    d.picture(text::format("login_{0}.png", {width}));
  }
  d.tap("LoginWindow/Login");
  d.run(0.2);
  d.picture("login_busy.png");
}
