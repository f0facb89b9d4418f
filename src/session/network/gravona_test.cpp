#include "games/slots/gravona/main_game.h"
#include "session/network/client_test.h"

// A real game on the session, as the loading screen opens it.
struct GravonaOnline : Client {
  void open() {
    scene::load("gravona/game");
    ASSERT_TRUE(d.until([] { return scene::one<GV_MainGame>() && isReady(); }, 10));
  }
  static bool isReady() { return scene::one<GV_MainGame>()->m_stu == GV_MainGame::WAIT_SPIN_CLICK; }
  std::string credit() {
    const std::string shown = d.read("TopBar/Credit/Number");
    EXPECT_EQ(shown, text::number(session.m_userClient->money(), "N0"));
    return shown;
  }
};

TEST_F(GravonaOnline, IsPlayedOnAfterALostConnection) {
  enterLobby();
  open();
  EXPECT_EQ(credit(), "500,000");
  server.tell("script drop-in-round 10");
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(d.until([] { return isWaiting(); }, 5));
  ASSERT_TRUE(reaches("LoadingGame"));
  open();
  EXPECT_EQ(credit(), "499,872") << "the bet";
  d.tap("SlotBar/SpinBtn");
  d.run(1);
  ASSERT_TRUE(d.until([] { return isReady(); }, 30));
  credit();
  d.step(2);
  d.tap("TopBar/HomeBtn");
  ASSERT_TRUE(reaches("Lobby3_1"));
}
