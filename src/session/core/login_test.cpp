/*
 * Runs whole logins of a Player against the backend in simulated time and compares, word for word,
 * what the application is told. The tests make the backend lose, change or cut chosen messages,
 * then look at the session's state and at how many commands the server got. The words pile up in
 * told, so a test that compares all of it has to start from an empty one.
 */
#include "entry/catalogue/catalogue.h"
#include "session/core/player_test.h"

namespace Va2::User {

struct Login : Player, testing::Test {};

TEST_F(Login, LeadsIntoAGameAndOut) {
  logIn();
  user->FindThemes("PX_Test");  // waits until there is somebody to ask
  ASSERT_TRUE(untilTold("PX_Test_01"));
  EXPECT_EQ(told, "connected themes: PX_Test_01");
  EXPECT_EQ(user->nickname(), "demo");
  EXPECT_EQ(user->money(), 500000);
  EXPECT_EQ(user->GameList(), "1:" + std::to_string(std::size(kCatalogue)) + "&0:10");
  EXPECT_EQ(server.journal("base<22").at(0).text, "0b00446964656475526f7265760200010200000000");

  told.clear();
  Join("PX_Test_01");
  SendCommand(Command(9));  // too early
  ASSERT_TRUE(untilTold("game0"));
  EXPECT_EQ(told, "in3233 joined game0");
  EXPECT_EQ(game->themeId().id, 32330001u);
  SendCommand(Command(10, int32_t(7)));
  ASSERT_TRUE(untilTold("game11"));
  // Command 10 alone has reached the game: what is sent before the join is answered is dropped,
  // not kept for later.
  EXPECT_EQ(server.journal("game<*").size(), 1u);
  EXPECT_EQ(server.journal("game<10").at(0).text, "07000000");

  told.clear();
  Leave();
  // The word in0 comes from Leave() itself, before time moves on; left0 has to wait for the
  // server's answer.
  EXPECT_EQ(told, "in0");
  ASSERT_TRUE(untilTold("left"));
  user->Disconnect();
  ASSERT_TRUE(untilTold("disconnected"));
  EXPECT_EQ(told, "in0 left0 disconnected24");
  EXPECT_EQ(server.count("base<21"), 1);
  EXPECT_EQ(server.count("error"), 0);
}

// However an attempt fails, the player hears of it exactly once and can try again.
TEST_F(Login, HasOneOutcome) {
  // A patch gives a position and a byte in hex: 49:0a writes 10, which the player hears as
  // denied10.
  const struct {
    const char *what, *at, *act, *value;  // the backend's fault
    const char* told;
    bool directly = false;
    int registrations = 0;
  } cases[] = {
      {"wrong password", "login>1", "patch", "49:05", "denied5"},
      {"no login server", "login+", "drop", "", "failed denied27"},
      {"transfer refused", "login>17", "content", "0200000000", "denied27"},
      {"transfer not answered", "login>17", "drop", "", "denied27"},
      {"link closed instead of an answer", "login>17", "close", "", "failed denied27"},
      {"base server refuses", "base>1", "patch", "49:09", "denied9"},
      {"no base server", "base+", "drop", "", "failed denied27"},
      {"player's data never come", "base>23", "drop", "", "denied28", false, 1},
      {"data cut short before the money", "base>23", "cut", "20", "denied28", false, 1},
      {"transfer timed out", "login>20", "type", "19", "denied28", false, 1},
      {"transfer not completed", "login>20", "drop", "", "failed denied27", false, 1},
      {"directly: data never come", "base>23", "drop", "", "denied28", true, 5},
      {"directly: refused", "base>1", "patch", "49:0a", "denied10", true},
  };
  announced = "cmd.Type=23";
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    const int before = server.count("base<22");
    server.fault(c.at, c.act, c.value, -1);
    logIn(c.directly);
    EXPECT_TRUE(until([&] { return user->IsDisconnected(); }, 60, 0.1));
    // Another second passes so that a second outcome, if there were one, would show up in told.
    frames(1);
    EXPECT_EQ(std::exchange(told, ""), c.told);
    EXPECT_EQ(server.count("base<22") - before, c.registrations);
    server.tell("clear");
  }
  logIn();
  EXPECT_TRUE(untilTold("connected"));
}

TEST_F(Login, TriesAgainAsOftenAsItIsTold) {
  for (const char* server : {"login+", "base+"}) {
    SCOPED_TRACE(server);
    told.clear();
    // The two drops use up both repeats that logIn() allows, so the third attempt connects.
    this->server.fault(server, "drop", "", 2);
    logIn(false, 2);
    EXPECT_TRUE(untilTold("connected"));
    EXPECT_EQ(told, "again again connected");
  }
}

TEST_F(Login, IsCalledOffAtAnyPoint) {
  bool wasConnected = false;
  for (int after = 1; !wasConnected && after < 50; ++after) {
    SCOPED_TRACE(after);
    told.clear();
    logIn();
    // Half a frame is taken off so that rounding cannot add one: 3 gives 0.05 s, which takes three
    // frames of 0.02 s.
    frames(after * 0.02 - 0.01);
    wasConnected = user->IsConnected();
    user->Disconnect();
    EXPECT_TRUE(until([&] { return user->IsDisconnected(); }));
    EXPECT_EQ(told, wasConnected ? "connected disconnected24" : "disconnected24");
  }
  EXPECT_TRUE(wasConnected);
}

TEST(LoginOwner, MayLetGoInACallback) {
  struct Leaver : Player {
    // The player's pointer goes while the session is still inside its own callback.
    void OnConnected() override { user.reset(); }
  } leaver;
  leaver.logIn(true);
  EXPECT_TRUE(leaver.until([&] { return !leaver.user; }));
}

}  // namespace Va2::User
