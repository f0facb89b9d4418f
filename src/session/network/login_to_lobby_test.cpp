#include "entry/catalogue/catalogue.h"
#include "session/network/client_test.h"

TEST_F(Client, LogsInAndOut) {
  for (const bool way : {false, true}) {
    directly = way;
    enterLobby();
    EXPECT_EQ(games, "1:" + std::to_string(std::size(kCatalogue)) + "&0:10");
    EXPECT_EQ(box(), "none");
    session.OnReturnLogin();
    EXPECT_EQ(session.m_userClient, nullptr);
    ASSERT_TRUE(reaches("Login3"));
    d.run(0.5);
    EXPECT_EQ(server.count("base<21"), 1 + way);
  }
}

TEST_F(Client, TellsTheBaseServerAboutThePlayer) {
  configure("<GroupName>local</GroupName>");
  enterLobby();
  d.run(25);
  EXPECT_EQ(server.count("base<58"), 2) << "heartbeats, every ten seconds";
  for (const auto& [command, text] : {std::pair{"215", "01000000"}, {"203", "05006c006f00630061006c00"}, {"70", ""}})
    EXPECT_EQ(server.journal(std::string("base<") + command).at(0).text, text) << command;
  EXPECT_EQ(server.count("base<206") + server.count("base<59"), 2) << "device and address";
}

TEST_F(Client, JoinsAGameAndLeavesIt) {
  enterLobby();
  enterGame();
  EXPECT_EQ(session.m_iJoinedGameID, 3233);
  session.LeaveGame();
  session.OnReturnSelectGame();
  ASSERT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(server.count("base<19"), 1);
}

TEST_F(Client, OffersTheThemesThatAreForThisClient) {
  server.tell("host 3705 PX_Brindor2 1_B B Fish PX_Brindor2_Normal PX_Brindor2_Normal_99 PX_Brindor2Plus_01");
  server.tell("host 3706 PX_Brindor2Old 1_C C Fish PX_Brindor2_Old");
  server.tell("host 3707 PX_Caldrith 1_D D Arcade PX_Caldrith_01 PX_Caldrith_02");
  enterLobby();
  const std::pair<const char*, const char*> cases[] = {
      {"PX_Brindor2", "PX_Brindor2: PX_Brindor2_Normal_99 PX_Brindor2Plus_01"},
      {"PX_Caldrith", "PX_Caldrith: PX_Caldrith_01 PX_Caldrith_02"},
      {"PX_Brindor2Old", ""}};
  for (const auto& [name, expected] : cases) {
    choice.clear();
    session.RegistGameClient(game, 1, name);
    d.run(0.2);
    EXPECT_EQ(choice, expected);
  }
  EXPECT_EQ(game.told, "not joined ");
  EXPECT_EQ(box(), words(311));
  confirm();
  EXPECT_TRUE(reaches("Lobby3_1"));
}

// However a login fails, the player reads one message, comes back to the login screen, and can try again.
TEST_F(Client, SaysOnceWhyALoginFailed) {
  const struct {
    const char* fault;
    std::string message;
    int logins;  // those that it took
    const char* group = "";
  } cases[] = {
      {"script refuse-login 5", words(5), 1},
      {"script refuse-login 10", words(190) + "(ACCOUNT_BANNED)", 1},
      {"script refuse-base 9", words(9), 1},
      {"script refuse-base 3", words(3), 7},
      {"script refuse-base 255", words(190) + "(UNKNOWN)", 7},
      {"script refuse-transfer 04", words(27), 7},
      {"script no-platform-login", words(200), 1},
      {"script platform-fails", words(200), 1},
      {"script platform-babbles", words(200), 1},
      {"fault base>60 -1 drop", words(200), 1},
      {"script wrong-group", words(192) + "(192)", 1, "<GroupName>local</GroupName>"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.fault);
    std::string ended;
    logins = 0;
    configure(c.group);
    server.tell(c.fault);
    session.m_handleLoginFinishedCB.add([&](bool isIn) { ended += isIn ? "in" : "out"; });
    startLogin();
    ASSERT_TRUE(d.until([this] { return box() != "none"; }, 70));
    EXPECT_EQ(box(), c.message);
    EXPECT_EQ(logins, c.logins);
    EXPECT_TRUE(ended == "in" || ended == "out") << ended;
    confirm();
    d.run(7);
    EXPECT_EQ(scene::current(), "Login3");
    EXPECT_EQ(box(), "none");
    EXPECT_EQ(logins, c.logins);
    server.tell("clear");
  }
  configure("");
  enterLobby();
}
