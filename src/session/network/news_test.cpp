#include "net/records/announcement.h"
#include "session/network/client_test.h"

// What the servers tell of money, jackpots and promotions, and who hears of it.
struct News : Client {
  std::string told;
  void say(const std::string& word) { told += word + " "; }
  void SetUp() override {
    enterLobby();
    session.RegistGameClient(game, 3233, "PX_Gravona");
    d.run(0.2);
    game.told.clear();
  }
  std::string push(const char* link, int type, const char* hex) {
    told.clear();
    server.push(link, type, hex);
    d.run(0.06);
    return told;
  }
};

TEST_F(News, OfMoneyReachesTheGame) {
  session.AddTransferMoneyType(108);
  session.AddTransferMoneyType(108);
  session.m_dgOnTransferMoney = {this, [this](int64_t, int64_t, int32_t type) { say(std::to_string(type)); }};
  const std::pair<const char*, const char*> transfers[] = {{"01000000 05000000 64000000", "1 "},  // type 100
                                                           {"02000000 05000000 6c000000", "2 "},  // 108
                                                           {"03000000 05000000 6d000000", ""}};   // 109
  for (const auto& [transfer, expected] : transfers) {
    game.told.clear();
    push("base", 61, transfer);
    EXPECT_EQ(game.told, expected);
  }
  EXPECT_EQ(session.m_userClient->money(), 3);
  EXPECT_EQ(told, "109 ");
}

TEST_F(News, OfServicesReachesWhoAskedForIt) {
  session.m_cbLarnwick2_Fortune_Jp.add(
      {this, [this](const auto& values, bool init) { say(std::to_string(values[3]) + (init ? "!" : "")); }});
  session.m_cbJumpUp_Jp.add({this, [this](const JackpotWin& win) { say(win.sMaskUserName + win.sTime); }});
  ClientNetwork::linkingJackpot.add({this, [this](const JackpotWin& win) { say(std::to_string(win.iGameID)); }});
  session.m_cbRedEnlpResultAck.add({this, [this](int a, int b) { say(std::to_string(a) + "/" + std::to_string(b)); }});
  ClientNetwork::gameTicker.add({this, [this](const plexaslib::S2U_BROADCAST_GAME_TICKER& ticker) {
    say(std::to_string(ticker.m_iGameTickerID) + ticker.m_sGameTickerText);
  }});
  ClientNetwork::mailbox.add({this, [this](ClientNetwork::Command& command) { say(std::to_string(command.type())); }});
  session.m_BroadGSJPEvent.add(
      {this, [this](int theme, int type, int value) { say(std::to_string(theme * 100 + type * 10 + value)); }});
  session.m_BroadGSJPConfigEvent.add({this, [this](int, int, const std::string& config) { say(config); }});
  session.MultiHistory_Result_CB.add({this, [this](ClientNetwork::Command& c) { say(std::to_string(c.ReadInt32())); }});

  const char* win = "0b000000 02000000 02004142 10270000 a10c0000 01000000 02003131";
  const struct {
    const char* link;
    int type;
    const char *content, *told;
  } cases[] = {
      {"service11", 0, "01000000020000000300000004000000", "4 "},
      {"service11", 1, "01000000020000000300000005000000", "5! "},
      {"service11", 1, "0100000002000000", ""},  // half of it
      {"service11", 10, win, "3233 "},
      {"service12", 10, win, "AB11 "},
      {"service10", 1, "0700000008000000", "7/8 "},
      {"service10", 9, "07000000", ""},
      {"service10", 200, "03000000 07000000 09000000 0b000000 01004100", "11A "},
      {"service27", 6, "", "6 "},
      {"base", 47, "010000000200000003000000", "123 "},
      {"base", 65, "010000000000000002004142", "AB "},
      {"base", 63, "02040005000000", "5 "},
      {"base", 63, "05040005000000", ""},
  };
  d.expect("OnServiceCommand() throw: it is too short");
  for (const auto& c : cases) EXPECT_EQ(push(c.link, c.type, c.content), c.told) << c.link << " " << c.type;
  EXPECT_EQ(session.JP_Fortune, (std::array<int32_t, 4>{1, 2, 3, 5}));
  EXPECT_EQ(session.JP_Mega, (std::array<int32_t, 4>{}));
}

TEST_F(News, OfACancelledDepositIsShown) {
  push("service1", 2, "01000000 f4010000 0100 3100");
  EXPECT_NE(box().find("500"), std::string::npos) << box();
  EXPECT_EQ(box().find("%s"), std::string::npos) << box();
}
