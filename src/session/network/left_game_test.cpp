#include "session/network/client_test.h"

// What the servers still have to say of a game that the player has left.
struct LeftGame : Client {
  SomeGame next;
  void leaveOnTheWayIn(double after) {
    enterLobby();
    server.tell("host 3707 PX_Caldrith 1_D D Arcade PX_Caldrith_01");
    scene::load("LoadingGame");
    session.RegistGameClient(game, 3707, "PX_Caldrith");
    d.run(after);
    session.LeaveGame();
    session.OnReturnSelectGame();
    ASSERT_TRUE(reaches("Lobby3_1"));
  }
};

TEST_F(LeftGame, ItsRoomsAreNotTakenForTheNextOnes) {
  server.fault("base>17", "gap", "0.1");
  leaveOnTheWayIn(1);
  scene::load("LoadingGame");
  session.RegistGameClient(next, 3233, "PX_Gravona");
  EXPECT_TRUE(d.until([this] { return next.told.find("got0") != next.told.npos; }));
  EXPECT_EQ(server.count("base<18"), 1) << "joins";
  session.LeaveGame();
}

TEST_F(LeftGame, ItsRoomsAreTakenForItselfAlsoAfterAnotherGame) {
  SomeGame again;
  enterLobby();
  server.tell("host 3707 PX_Caldrith 1_D D Arcade PX_Caldrith_01");
  scene::load("LoadingGame");
  server.tell("silence 4");
  const auto enter = [this](SomeGame& one, int16_t id, const char* name) {
    session.LeaveGame();
    session.RegistGameClient(one, id, name);
    d.run(0.3);
  };
  enter(game, 3707, "PX_Caldrith");
  enter(next, 3233, "PX_Gravona");
  enter(again, 3707, "PX_Caldrith");
  EXPECT_TRUE(d.until([&] { return again.told.starts_with("joined"); }, 12)) << again.told;
  const std::string caldrith = "43616c6472697468";
  for (const auto& join : server.journal("base<18")) EXPECT_NE(join.text.find(caldrith), std::string::npos);
  session.LeaveGame();
}

TEST_F(LeftGame, ALostListOfItsRoomsCostsTheNextGameNothing) {
  server.fault("base>17", "drop");
  enterLobby();
  scene::load("LoadingGame");
  session.RegistGameClient(game, 3233, "PX_Gravona");
  d.run(1);
  enterGame();  // it is opened anew
  session.LeaveGame();
  server.tell("host 3707 PX_Caldrith 1_D D Arcade PX_Caldrith_01");
  session.RegistGameClient(next, 3707, "PX_Caldrith");
  EXPECT_TRUE(d.until([this] { return next.told.starts_with("joined"); }, 2));
  session.LeaveGame();
}

TEST_F(LeftGame, ItsRefusalIsNotTold) {
  server.fault("base>18", "refuse", "16");
  server.fault("base>18", "delay", "5");
  leaveOnTheWayIn(2);
  d.run(8);
  EXPECT_EQ(server.count("base>18"), 1);
  EXPECT_EQ(box(), "none");
}
