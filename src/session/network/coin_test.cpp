#include "games/test/coin/coin.h"
#include "session/network/client_test.h"

// A real game on the session, as the loading screen opens it.
struct CoinOnline : Client {
  CoinOnline() : Client({.games = {"coin"}}) { coin::open(); }
  void open() {
    scene::load("Gravona");
    ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/SpinBtn"); }, 10));
  }
  std::string credit() {
    const std::string shown = d.read("TopBar/Credit/Number");
    EXPECT_EQ(shown, text::number(session.m_userClient->money(), "N0"));
    return shown;
  }
};

TEST_F(CoinOnline, IsPlayedOnAfterALostConnection) {
  enterLobby();
  open();
  EXPECT_EQ(credit(), "500,000");
  server.deal("lose");
  server.tell("script drop-in-round 10");
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(d.until([] { return isWaiting(); }, 5));
  ASSERT_TRUE(reaches("LoadingGame"));
  open();
  EXPECT_EQ(credit(), "499,900") << "the bet";
  d.tap("SlotBar/SpinBtn");
  d.run(1);
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/SpinBtn"); }, 30));
  credit();
  d.step(2);
  d.tap("TopBar/HomeBtn");
  ASSERT_TRUE(reaches("Lobby3_1"));
}
