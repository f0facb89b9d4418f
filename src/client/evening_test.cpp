#include "client/player_test.h"

// All that a player does on an evening, as the servers see it and as the player does.
struct Evening : Player {
  // These messages came, in this order, among others: each line is how an entry of the servers' journal begins.
  void follows(const std::string& messages) {
    const auto all = server.journal();
    std::istringstream lines(messages);
    for (std::string line; std::getline(lines >> std::ws, line);) {
      size_t at = m_read;
      while (at < all.size() && !(all[at].key + " " + all[at].text).starts_with(line)) ++at;
      if (at == all.size())
        ADD_FAILURE() << line << " is missing after " << all.at(m_read - 1).key;
      else
        m_read = at + 1;
    }
  }
  // The same for a link whose messages may come before or after those that follow: web requests wait for a connection.
  void followsBeside(const std::string& messages) {
    const size_t from = m_read;
    follows(messages);
    m_read = from;
  }
  void picture(const char* name, std::vector<int> widths = {1280}) {
    for (const int width : widths) {
      device().screen = {float(width), 720};
      d.step(2);
      d.picture(text::format("road_{0}_{1}.png", {name, width}));
    }
  }
  bool until(const std::string& what) {
    return d.until([&] { return sees() == what; });
  }

 private:
  size_t m_read = 0;
};

TEST_F(Evening, LeadsFromTheStartThroughAGameToTheLogout) {
  begin();
  d.run(0.2);
  follows(R"(
    http</content/ConfigSetting.xml
    http</ab/_Common/Release/GameIcon/localization.json
    http</web/Game/GameLobby/EventIcon/quillor/setting.json
    http</ab/4.140.163/LobbyAB/common/patch.json
    http</ab/4.140.163/LobbyAB/common/lobbyuiprefab
    http</PlatformWeb/GetUUID.ashx
    http</content/RAVizorIvozizEdodera3.xml
    http</clicklog)");

  d.tap("LoginWindow/Login");
  d.run(0.1);
  picture("2_waits");
  until("agreement");
  d.run(0.3);
  picture("3_agreement");
  confirm();
  until("lobby");
  follows(R"(
    l1 login demo version 17 permission 1
    l1<4
    l1>15 57796e6d6172636832
    l1>16
    l1<11 01000000
    l1>31 01000000
    l1<12 demo
    login login demo version 17 permission 16
    login<4
    login<17 ffffffff0b00446964656475526f726576
    login>17 0009003132372e302e302e31
    base login demo version 17 permission 16
    base<4
    base<22 0b00446964656475526f7265760200010200000000
    base>23 040064656d6f0400640065006d006f00
    base>60 1:
    login>20
    base<215 01000000
    base>215 demo
    base<206
    http</platform/ GET sn=1
    platform<login {"from_type":"vidudivo","from_id":"demo"
    platform<auth {"auto_id":"1001")");
  followsBeside(R"(
    base<70
    base>70
    base<59 09003132372e302e302e31)");
  follows(R"(
    http</PlatformWeb/CatchEnIP.ashx
    http</PlatformWeb/SaveAppVersion.ashx
    http</ab/4.140.163/_AllSceneCrc.bin
    http</ab/_Common/Release/GameIcon/version.json)");
  d.until([] { return scene::find("56_Gravona/Icon/State") != nullptr; });
  d.run(0.6);
  EXPECT_EQ(d.read("Bar/Player/Name"), "demo");
  EXPECT_EQ(d.read("Bar/Credit/Number"), "500,000");
  picture("4_lobby", {1600, 1280});

  server.fault("http>/ab/4.140.163/Gravona/Gravona_9.bin", "delay", "1");
  d.tap("56_Gravona/Icon");
  d.run(0.8);
  picture("5_download");
  until("loading");
  d.run(0.6);
  picture("6_loading", {1600, 1280});
  until("game");
  follows(R"(
    http</ab/_Common/Release/GameIcon/56_Gravona.png
    http</PlatformWeb/LoadingGameSceneLog.ashx
    http</ab/4.140.163/Gravona_version.bin
    http</ab/4.140.163/Gravona/Gravona_0.bin
    http</ab/4.140.163/Gravona/Gravona_1.bin
    base<204 a10c0000
    base<17 0a0050585f477261766f6e61
    base>17 0100000001
    base<18 0d0050585f477261766f6e615f3031010308000000
    base>18 00000000001151ed010d0050585f477261766f6e615f3031
    game>0
    game<1 01000000
    game<2 01000000)");

  d.tap("SlotBar/SpinBtn");
  d.run(12);
  const std::string credit = d.read("TopBar/Credit/Number");
  follows(R"(
    game<10 0200000080000000
    base>25
    game>10
    game<11 03000000
    game>11 0000000003000000)");
  EXPECT_NE(credit, "500,000");
  d.tap("TopBar/HomeBtn");
  until("leaving");
  d.run(0.3);
  picture("7_leaving");
  until("lobby");
  d.run(1.5);
  EXPECT_EQ(d.read("Bar/Credit/Number"), credit);
  EXPECT_FALSE(d.sees("56_Gravona/Icon/State")) << "its bundle is here now";

  d.tap("Bar/Menu");
  d.run(0.3);
  picture("8_menu");
  d.tap("Menu List/Lobby/Logout");
  until("login");
  d.run(0.5);
  follows(R"(
    base<19 000000003e
    base>19 00000000001151ed01
    http</ab/4.140.163/_AllSceneCrc.bin
    base<21
    http</content/RAVizorIvozizEdodera3.xml)");
  EXPECT_EQ(server.count("base<58"), int(Clock::real() / 10)) << "heartbeats";
  EXPECT_EQ(server.count("error"), 0);
  EXPECT_EQ(story, "login waits agreement lobby loading game leaving lobby login");
}
