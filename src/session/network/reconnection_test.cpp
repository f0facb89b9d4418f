#include "session/network/client_test.h"

TEST_F(Client, ComesBackToTheLobby) {
  enterLobby();
  for (const char* how : {"script drop", "script shutdown"}) {
    SCOPED_TRACE(how);
    logins = 0;
    TopViewModel::Tell("Your request may have been sent.");
    lose(how);
    d.run(4.5);
    EXPECT_EQ(logins, 0);
    // A download has ended, of a game of the platform.
    session.m_handleLoginFinishedCB.add([this](bool) { GameApp::enterGame(), platformGame = "Fruits"; });
    ASSERT_TRUE(reaches("Lobby3_1", 2));
    EXPECT_FALSE(GameApp::isInGame() || isInPlatformGame());
    EXPECT_EQ(logins, 1);
    EXPECT_FALSE(isWaiting());
    EXPECT_EQ(box(), "Your request may have been sent.");
  }
}

TEST_F(Client, ComesBackIntoTheGame) {
  enterLobby();
  enterGame();
  TopViewModel::Tell("It has no rooms.", {&session, &ClientNetwork::OnReturnSelectGame});
  int64_t credit = 0;
  session.m_cbDoLogin.add({this, [&] { credit = session.m_userClient->money(); }});
  lose();
  server.tell("script no-platform-login");
  ASSERT_TRUE(d.until([this] { return server.count("base<22") == 2; }));
  EXPECT_TRUE(isWaiting()) << "until there is a game again";
  EXPECT_EQ(credit, 500000) << "is on show meanwhile";
  lose();  // on the way
  server.tell("clear");
  server.fault("base>60", "delay", "30");
  ASSERT_TRUE(reaches("LoadingGame", 40));
  EXPECT_FALSE(session.m_userClient->GameList().empty()) << "or the game would seem closed";
  EXPECT_FALSE(isWaiting());
  EXPECT_EQ(box(), "none") << "its answer would lead out of the game again";
  enterGame();
  EXPECT_EQ(server.count("base<18"), 2);
}

TEST_F(Client, ComesBackIntoAGameOfThePlatform) {
  enterLobby();
  platformGame = "Fruits";
  refusals = 3;
  lose();
  ASSERT_TRUE(reaches("LoadingGame"));
  EXPECT_EQ(asked, "Fruits Fruits Fruits Fruits ");

  platformGame = "Fruits";
  refusals = 9;
  lose();
  ASSERT_TRUE(d.until([this] { return box() != "none"; }));
  EXPECT_EQ(box(), "Reconnect game failed!!!!(-202)");
  confirm();
  d.run(1);
  EXPECT_EQ(scene::current(), "Login3");
  EXPECT_EQ(session.m_userClient, nullptr);
}

// As on a phone that goes from Wi-Fi to mobile data; and after a long silence an old connection wakes late.
TEST_F(Client, LeavesADeadConnectionAsSoonAsANewOneIsPossible) {
  enterLobby();
  for (const int silence : {0, 60}) {
    SCOPED_TRACE(silence);
    enterGame();
    const double begun = Clock::real();
    server.tell("strand 1000");
    lose("silence " + std::to_string(silence));
    EXPECT_NEAR(Clock::real() - begun, std::max(silence + 3, 24), 3);
    ASSERT_TRUE(reaches("LoadingGame", 2));
  }
}

struct ClientOfAnotherHouse : Client {
  ClientOfAnotherHouse() : Client({}, {"--operator", "hold"}) {}
};

TEST_F(ClientOfAnotherHouse, ComesBackOnceTheServersLetGoOfADeadConnection) {
  enterLobby();
  enterGame();
  server.tell("strand 1000");
  lose("silence 0");
  EXPECT_TRUE(reaches("LoadingGame", 70)) << box();
}

TEST_F(Client, LeavesAConnectionThatDiedWhileThePhoneWasPutAside) {
  enterLobby();
  server.tell("strand 1000");
  Loop::frame(60);
  EXPECT_TRUE(d.until([] { return isWaiting(); }, 3));
}

TEST_F(Client, KeepsAConnectionOnWhichTheServersOnlyAnswer) {
  enterLobby();
  server.fault("base>2", "drop", "", -1);  // the sign of life that they give by themselves
  d.run(150);
  EXPECT_EQ(logins, 1);
}

TEST_F(Client, GivesUpAfterTwelveChecks) {
  enterLobby();
  server.fault("http>/content/*", "close", "", -1);
  lose();
  d.run(58);
  EXPECT_EQ(box(), "none");
  ASSERT_TRUE(d.until([this] { return box() != "none"; }));
  EXPECT_EQ(box(), words(200));
  EXPECT_FALSE(isWaiting());
  confirm();
  d.run(6);
  EXPECT_EQ(session.m_userClient, nullptr);
  server.tell("clear");
  enterLobby();
}

// The game's server has ended it, and the connection goes while the player still reads about it.
TEST_F(Client, ComesBackToTheLobbyFromAGameThatIsOver) {
  enterLobby();
  enterGame();
  GameApp::enterGame();
  session.m_bEnableReconnect = false;
  server.tell("script drop");
  d.run(6);
  EXPECT_EQ(logins, 1);
  session.m_bEnableReconnect = true;
  session.OnReturnSelectGame();
  EXPECT_TRUE(isWaiting());
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_FALSE(wasInGame);
}

TEST_F(Client, ComesBackToTheLobbyWhenTheConnectionIsLostAsThePlayerGoesHome) {
  enterLobby();
  enterGame();
  server.tell("script drop");
  ASSERT_TRUE(d.until([] { return isWaiting(); }));
  session.LeaveGame();
  session.OnReturnSelectGame();
  d.run(4);
  EXPECT_TRUE(isWaiting());
  EXPECT_EQ(scene::current(), "ExitGame") << "there is no lobby yet";
  EXPECT_TRUE(reaches("Lobby3_1"));
}

TEST_F(Client, GoesHomeFromTheWayBackIntoTheGame) {
  enterLobby();
  enterGame();
  server.fault("base>215", "delay", "5");
  lose();
  ASSERT_TRUE(d.until([this] { return server.count("base<215") == 2; }));
  session.LeaveGame();
  session.OnReturnSelectGame();
  EXPECT_TRUE(reaches("Lobby3_1"));
  d.run(5);
  EXPECT_EQ(scene::current(), "Lobby3_1");
}

TEST_F(Client, LogsInAndComesBackIntoTheGameOnASlowLine) {
  server.tell("delay 4");
  server.fault("http>/platform/auth", "close");  // and one answer is lost
  startLogin();
  ASSERT_TRUE(reaches("Lobby3_1", 70));
  scene::load("LoadingGame");
  session.RegistGameClient(game, 3233, "PX_Gravona");
  d.run(20);
  lose();
  EXPECT_TRUE(reaches("LoadingGame", 60));

  server.tell("clear");
  session.RegistGameClient(game, 3233, "PX_Gravona");
  d.run(1);
  server.fault("http>/platform/auth", "silence", "25");
  lose();
  EXPECT_TRUE(reaches("LoadingGame", 40)) << "the line is silent once more on the way back";
  EXPECT_EQ(box(), "none");
}

TEST_F(Client, StaysOutWhenItWasThrownOut) {
  for (const std::string where : {"lobby", "game", "way into a game"}) {
    SCOPED_TRACE(where);
    const bool inGame = where == "game";
    logins = 0;
    enterLobby();
    if (where != "lobby") enterGame();
    if (where == "way into a game") {
      session.LeaveGame();
      server.fault("base>18", "drop");
      session.RegistGameClient(game, 3233, "PX_Gravona");
      d.run(1);
    }
    server.tell("kick");
    d.run(7);
    EXPECT_FALSE(isWaiting());
    EXPECT_EQ(logins, 1);
    EXPECT_EQ(box(), inGame ? "none" : words(222) + "\n(222)") << "a game says it itself";
    if (inGame)
      session.OnReturnSelectGame();
    else
      confirm();
    ASSERT_TRUE(reaches("Login3"));
  }
}
