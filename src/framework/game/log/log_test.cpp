#include "engine/core/json.h"
#include "engine/service/store.h"
#include "entry/usage.h"
#include "framework/game/log/click_log.h"
#include "session/network/client_test.h"

namespace {

using Id = PX_ClickLogID;

struct ClickLog : Client {
  // The client starts with this in its packaged configuration.
  void begin(const std::string& agent, const std::string& more) {
    std::string config = server.tell("config");
    config.replace(config.find("LocalTest"), 9, agent);
    config.insert(config.find("</GameConfig>"), more);
    plexaslib::GameConfig_PX::OnConfigLoaded(config);
    PX_ClickLog::Instance().object().destroyNow();
    GameApp::usage(Id::SYSTEM_CLICK_ICON);
  }
  int count() {
    d.run(0.2);
    return server.count("http</clicklog");
  }
  Json record(int i) {
    const std::string sent = server.journal("http</clicklog").at(size_t(i)).text;
    return Json::parse(sent.substr(sent.find('{')));
  }
  std::string summary(int i) {
    const Json r = record(i);
    return text::format("{0} after {1}: {2} {3} {4} {5}",
                        {r["gameStatus"].text(), r["lastGameStatus"].text(), r["accountID"].text(),
                         r["userName"].text(), r["customJSON"].text(), r["gameID"].text()});
  }
};

TEST_F(ClickLog, HearsOfAllThatTheClientReports) {
  begin("LocalTest", "");
  EXPECT_EQ(count(), 0) << "nobody had named an address yet";

  loginUsage(Id::LOGIN_SHOW_SCREEN, "ann", "");
  enterLobby();
  const std::string id = std::to_string(session.userClient()->accountId().id);
  lobbyUsage(Id::LOBBY_START_DOWNLOADING_GAME, "Gravona", 3233);
  PX_ClickLog::Instance().SendClickLog(Id::GEM_CLICK, 7, "bob");
  enterGame();
  GameApp::usage(Id::GAME_DOWNBAR_SPIN_CLICK);
  const std::string expected[] = {"5 after : 0 ann  0",
                                  "1000001 after 5: 0 ann  0",
                                  "2 after 1000001: " + id + " demo  0",
                                  "2999003 after 2: " + id + " demo Gravona 3233",
                                  "4000099 after 2999003: 7 bob  0",
                                  "3000004 after 4000099: " + id + " demo  3233",
                                  "4002005 after 3000004: " + id + " demo  3233"};
  ASSERT_EQ(count(), int(std::size(expected)));
  for (int i = 0; i < int(std::size(expected)); ++i) EXPECT_EQ(summary(i), expected[i]);
  EXPECT_FALSE(files::has("save/ClickLog.txt"));
}

// One agent's records are kept on the device, too, from the client's last start on.
TEST_F(ClickLog, KeepsACopyForOneAgent) {
  const std::string address = "http://127.0.0.1:" + std::to_string(server.http) + "/clicklog";
  server.tell("fault http>/content/* -1 close");
  for (int i = 0; i < 2; ++i) begin("VizaRorureri101", "<ClickLogUrl>" + address + "</ClickLogUrl>");
  GameApp::usage(Id::LOBBY_CLICK_VIP);
  ASSERT_EQ(count(), 3);
  const std::string copy = files::read("save/ClickLog.txt");
  std::string time = copy.substr(0, 19);
  EXPECT_EQ(copy, time + "\n" + record(1).write() + "\n" + time + "\n" + record(2).write() + "\n");
  EXPECT_EQ(record(2)["merchant"].text(), "VizaRorureri101");
  EXPECT_EQ(record(2)["clientTime"].text(), time.replace(10, 1, "T") + "Z");
  EXPECT_TRUE(record(2)["PXCID"].text().starts_with("PXAID_"));
}

}  // namespace
