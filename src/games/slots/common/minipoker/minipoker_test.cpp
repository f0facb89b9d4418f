#include "app/top/top_view_model.h"
#include "lobby/minigames/mini_test.h"
#include "session/network/client_network.h"

namespace {

struct MiniPoker : MiniLobby {
  MiniPoker() : MiniLobby({"mini_poker"}) {
    enter();
    open("MiniPoker_Icon");
  }
  void spin(const std::string& deal) {
    server.deal("service23 " + deal);
    d.tap("SpinBtn");
    d.step(3);
  }
  bool rests(double limit = 10) {
    return d.until([&] { return d.canTap("SpinBtn"); }, limit);
  }
};

TEST_F(MiniPoker, PaysHandsAndTheJackpot) {
  const int64_t before = server.money();
  picture("poker_rest");
  spin("win");
  d.run(1.4);
  picture("poker_spin");
  ASSERT_TRUE(rests());
  EXPECT_EQ(credit(), before + 150);
  EXPECT_EQ(number("WinPlate/Win"), 250);

  spin("jackpot");
  d.tap("StopBtn");
  ASSERT_TRUE(rests(1.5));
  d.run(1);
  EXPECT_TRUE(d.sees("MiniGames/IconSunLight"));
  picture("poker_jackpot");
  EXPECT_EQ(credit(), before + 50 + number("WinPlate/Win"));
  d.tap("MainUI/Winners");
  EXPECT_TRUE(says("Row 1/id", "demo"));
  picture("poker_winners");
  d.tap("RecordPage/Close");
  d.tap("MainUI/Info");
  EXPECT_EQ(d.read("Hand 1/Odds") + " " + d.read("Hand 8/Odds"), "1000 2.5");
  picture("poker_info");
  d.tap("InfoPage/Close");

  d.tap("MainUI/Close");
  changePlayer();
  open("MiniPoker_Icon");
  EXPECT_FALSE(d.sees("JP_Firework"));
  EXPECT_FALSE(d.canTap("Chip/Chip 4")) << "777 do not pay for it";
}

TEST_F(MiniPoker, ShowsTheHandAfterASilentMinute) {
  server.tell("script mute");
  spin("win");
  d.run(70);
  server.tell("clear");
  ASSERT_TRUE(rests(30));
  EXPECT_EQ(number("WinPlate/Win"), 250);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(MiniPoker, ChargesAResentSpinOnceAndGivesUpOnSilence) {
  server.fault("service23>10", "drop");
  spin("lose");
  d.tap("MainUI/Winners");
  d.tap("RecordPage/Close");
  ASSERT_TRUE(rests());
  EXPECT_EQ(server.count("service23<10"), 2);
  EXPECT_EQ(server.books().bet, 100);

  server.fault("service23>10", "drop", "", -1);
  spin("lose");
  ASSERT_TRUE(rests(65));
  EXPECT_TRUE(d.sees("Error_Msg"));
  server.tell("clear");
  d.tap("SpinBtn");
  d.step(3);
  ASSERT_TRUE(rests());
  EXPECT_EQ(server.books().bet, 200);

  server.fault("service23>11", "drop", "", -1);
  spin("lose");
  EXPECT_TRUE(told("The server does not answer. Please check your network.", 65));
  ASSERT_TRUE(rests());

  server.fault("service23>30", "drop", "", -1);
  d.tap("MainUI/Winners");
  EXPECT_TRUE(d.until([&] { return !d.sees("RecordPage"); }, 15));
  EXPECT_TRUE(TopViewModel::Instance().IsShowMessageUI());
}

TEST_F(MiniPoker, SpinsOnByItselfWhileItIsClosed) {
  d.tap("TurboToggle");
  d.tap("AutoSpinBtn");
  d.tap("MainUI/Close");
  EXPECT_TRUE(d.until([&] { return server.books().bet >= 1000; }, 15));
  EXPECT_TRUE(d.sees("MiniGames/IconAutoRign"));
  open("MiniPoker_Icon");
  d.tap("AutoSpinToggle");
  ASSERT_TRUE(rests());
  EXPECT_EQ(credit(), server.money());
  EXPECT_EQ(server.books().open, 0);
}

TEST_F(MiniPoker, SpeaksTheServicesBytesAndStopsWhenItCloses) {
  const auto spinUnanswered = [&](const std::string& bytes) {
    server.fault("service23>10", "drop");
    d.tap("SpinBtn");
    expectSent("service23<10", bytes);
  };
  spinUnanswered("01000000 64000000");
  // Result, counter, win, face, no jackpot; two pairs at 50 tenths
  hear("service23", 10, "00000000 01000000 f4010000 0500 150c1d0322 00000000 02000000 32000000 f4010000 00000000");
  ASSERT_TRUE(rests());
  expectSent("service23<11", "02000000");
  EXPECT_EQ(number("WinPlate/Win"), 500);

  spinUnanswered("03000000 64000000");
  hear("service23", 10, "00000000 03000000 41420f00 0500 150c1d0322 00000000 02000000 32000000 41420f00 00000000");
  EXPECT_TRUE(box().ends_with("(2011)")) << "1,000,001 are more than 100 can win";
  answer();

  tapSoon("MainUI/Winners");
  hear("service23", 30, "0100 0200 41006c00 0a000000 c8000000 0500 2d33292a31 0100 3900");
  EXPECT_EQ(d.read("Row 1/id") + " " + d.read("Row 1/win") + " " + d.read("Row 1/time"), "Al 200 9");
  EXPECT_FALSE(d.sees("Row 2"));

  hear("service23", 2, "");
  EXPECT_FALSE(d.sees("MiniPoker/MainUI"));
  open("MiniPoker_Icon");
  EXPECT_FALSE(d.canTap("SpinBtn"));
}

TEST(MiniPokerOffline, PlaysWithTheLocalServersBalance) {
  Driver d("minipoker");
  d.run(0.3);
  EXPECT_EQ(d.read("Pool/Jackpot"), "12345678");
  d.tap("SpinBtn");
  d.run(0.5);
  EXPECT_EQ(d.read("Offline/Credit"), "500");
  ASSERT_TRUE(d.until([&] { return d.canTap("SpinBtn"); }));
  d.picture("minigames_poker_offline.png");
  EXPECT_EQ(d.read("Offline/Credit"),
            text::number(500 + std::stoll(text::replaced(d.read("WinPlate/Win"), ",", "")), "N0"));
  EXPECT_FALSE(ClientNetwork::IsInstanceExist());
}

}  // namespace
