#include "app/main/check_version.h"

#include "app/config/game_error_code.h"
#include "app/device/debug_console.h"
#include "app/main/application_test.h"
#include "app/version.h"
#include "engine/service/device.h"
#include "entry/catalogue/lobby_game_def.h"

using plexaslib::GameErrorCode;

struct CheckVersionTest : testing::Test, Application {
  std::string heard;
  CheckVersionTest() {
    host::browsed.add([this](const std::string& address) { heard += address + " "; });
  }
  // What the player sees of a check: "in", or the box.
  std::string check() {
    CheckVersion& v = *scene::use("app/version_check", scene::find("Blank")).get<CheckVersion>();
    EXPECT_TRUE(d.until([&] { return v.IsCheckVersionFinished(); }, 5));
    d.step();
    return CheckVersion::m_bCheckVersionSuccess ? "in " + box() : box();
  }
};

TEST_F(CheckVersionTest, LetsThePlayerInOrSaysWhyNot) {
  const std::string update = GameErrorCode::GetMsg(GameErrorCode::LOBBY_NEW_VERSION_DETECTED);
  const std::string closed = GameErrorCode::GetMsg(GameErrorCode::LOGINFAILED_LOGIN_FAILED);
  const std::string& ours = plexaslib::Version::MB_VERSION;
  const struct {
    std::string version, test, state, sees;
  } cases[] = {{ours, "", "1", "in none"},
               {"9.9.9", "", "1", update},
               {"9.9.9", ours, "1", "in none"},
               {"9.9.9", "", "0", closed}};
  for (const auto& c : cases) {
    server.tell("set Version " + c.version);
    server.tell("set TestVersion " + c.test);
    server.tell("set ServerState " + c.state);
    EXPECT_EQ(check(), c.sees) << c.version << " " << c.test << " " << c.state;
    TopViewModel::Instance().DefaultBtn_CloseWindow();
  }
}

TEST_F(CheckVersionTest, ShowsWhatThisClientIs) {
  check();
  EXPECT_EQ(d.read("Blank/Version"), "v4.140.163_near_r");
}

TEST_F(CheckVersionTest, ComparesPartByPart) {
  EXPECT_GT(CheckVersion::compare("1.2.10", "1.2.9"), 0);
  EXPECT_LT(CheckVersion::compare("1.2", "1.3.0"), 0);
  EXPECT_LT(CheckVersion::compare("4.140.163", "4.140.163.1"), 0);
  EXPECT_GT(CheckVersion::compare("1.2.0", "1.2"), 0);
  EXPECT_EQ(CheckVersion::compare("1.02", "1.2"), 0);
}

TEST_F(CheckVersionTest, OffersTheNewVersion) {
  server.tell("set Version 9.9.9");
  server.tell("set MoreVersions <ApkUrl>http://127.0.0.1/apk</ApkUrl>");
  check();
  answer("OK");
  EXPECT_NE(heard.find("http://127.0.0.1/apk/9.9.9/local_9.9.9.apk "), heard.npos) << heard;
  EXPECT_TRUE(d.until([] { return host::quitting; }, 1));
}

TEST_F(CheckVersionTest, AfterFiveTriesTheNextIsThePlayers) {
  for (const char* what : {"status", "body"}) {
    server.fault("http>/content/*", what, what[0] == 's' ? "500" : "<PXGameConfig><Version>1</Version></PXGameConfig>",
                 -1);
    const int before = server.count("http</content/*");
    EXPECT_EQ(check(), GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED));
    d.run(1);
    EXPECT_EQ(server.count("http</content/*") - before, 5);
    server.tell("clear");
    answer("Confirm");
    EXPECT_TRUE(d.until([] { return CheckVersion::m_bCheckVersionSuccess; }, 1));
    EXPECT_FALSE(host::quitting);
  }
}

TEST_F(CheckVersionTest, TellsAFreePlayerOfAVersionThatIsNone) {
  plexaslib::GameConfig_PX::SetConfigSettingXml(Xml::parse(
      "<ConfigSetting><Assetbundle><IP>127.0.0.1</IP></Assetbundle><FreePlayer>1</FreePlayer></ConfigSetting>"));
  EXPECT_EQ(check(), "in none");
  server.tell("set Version 4.140.x");
  EXPECT_EQ(check(), GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED));
}

TEST_F(CheckVersionTest, OpensTheConsoleOfARelease) {
  server.tell("set MoreVersions <DebugConsole UserName=\"*\"/>");
  check();
  EXPECT_TRUE(DebugConsole::IsOpen());
}

TEST_F(CheckVersionTest, BringsSwitchesAndNews) {
  CheckVersion::feature("BRD4_EventPuzzleType").add([&](const std::string& id, int32_t place) {
    heard += text::format("{0}:{1} ", {place, id});
  });
  CheckVersion::BroadCastOpen = "1";
  const std::string news =
      "<Broadcast start=\"2000/1/1 00:00\" end=\"{0}-01-01 00:00:00\" utc=\"8\">Good day</Broadcast>";
  const std::string more =
      "<CategoryArr>1 2\t3</CategoryArr><BRD4_EventPuzzleType item=\"0\">5</BRD4_EventPuzzleType>"
      "<BRD4_EventPuzzleType item=\"2\">6</BRD4_EventPuzzleType><RegisterGift>2</RegisterGift>"
      "<TopViewBroadCast>yes</TopViewBroadCast>";
  const std::string required =
      "<Version>4.140.163</Version><TestVersion/><Area>MIS</Area><ApkName>a</ApkName><ServerState>1</ServerState>"
      "<DeviceLog>1</DeviceLog>";
  for (const char* end : {"2001", "2999"}) {
    server.tell("page /content/RAVizorIvozizEdodera3.xml <PXGameConfig>" + required + more + text::format(news, {end}) +
                "</PXGameConfig>");
    EXPECT_EQ(check(), end[1] == '0' ? "in none" : "in Good day");
  }
  EXPECT_EQ(heard, "0:5 2:6 0:5 2:6 ");
  EXPECT_EQ(LobbyGameDef::Instance().GetCategoryByGameName("PX_Aubriths"), 2) << "the second in the catalogue";
  EXPECT_EQ(LobbyGameDef::Instance().GetCategoryByGameName("PX_Skellum"), 3);
  EXPECT_TRUE(CheckVersion::m_bRegisterGift && !CheckVersion::m_bShowRegisterGift);
  EXPECT_TRUE(CheckVersion::IsEnableDeviceLog() && CheckVersion::IsEnableOpenDebugConsole());
  EXPECT_EQ(CheckVersion::BroadCastOpen, "1");
}
