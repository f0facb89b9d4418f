#include "lobby/minigames/mini_test.h"
#include "lobby/minigames/sicbo_new/game_data.h"

namespace {

struct MiniSicBoNew : MiniLobby {
  MiniSicBoNew() : MiniLobby({"mini_sicbo_new"}) {}
};

TEST_F(MiniSicBoNew, RepeatsABetWhileItsWindowIsClosed) {
  enter();
  const int64_t before = server.money();
  EXPECT_TRUE(appears("MiniGames/IconNew"));
  open("NewRaduDovev_Icon");
  d.tap("MainUI/Chip 3");
  d.tap("Side Small");
  d.tap("Side Small");
  d.run(0.7);
  EXPECT_EQ(d.read("Side Small/Mine"), "100") << "one chip flies at a time";
  picture("sicbo_new_bet");
  d.tap("Side Big");
  EXPECT_TRUE(says("MainUI/Banner", "You cannot bet on big and small in one round. (2)"));
  for (const char* rounds : {"10", "0", "10"}) {
    d.tap("MainUI/Pack 2");
    EXPECT_EQ(d.read("AutoTimeText"), rounds);
  }
  picture("sicbo_new_pack");
  d.tap("AddAutoTime");
  EXPECT_FALSE(d.sees("RectRing"));
  for (int i = 0; i < 12; ++i) d.tap("MinusAutoTime");
  EXPECT_EQ(d.read("AutoTimeText"), "99");
  for (int i = 0; i < 3; ++i) d.tap("AddAutoTime");
  d.tap("StartAuto");

  server.deal("service24 win");
  ASSERT_TRUE(appears("Side Big/Dark"));
  d.run(0.9);
  picture("sicbo_new_draw");
  EXPECT_TRUE(says("Win/Number", "196"));
  EXPECT_EQ(credit(), before + 96);
  d.tap("MainUI/Close");
  EXPECT_TRUE(d.sees("MiniGames/IconAutoRign"));
  EXPECT_TRUE(d.until([&] { return !d.sees("MiniGames/IconAutoRign"); }, 120));
  EXPECT_EQ(server.books().bet, 300);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(MiniSicBoNew, AfterASilenceItBetsInTheOpenRoundOnly) {
  enter();
  open("NewRaduDovev_Icon");
  d.tap("MainUI/Chip 3");
  d.tap("Side Small");
  d.run(0.7);
  d.tap("MainUI/Pack 2");
  d.tap("StartAuto");
  const int bets = server.count("service24<60");
  server.tell("silence 100");
  d.run(98);
  d.until([&] { return server.count("service24<60") > bets; });
  d.run(3);
  EXPECT_EQ(server.count("service24<60"), bets + 1);
  EXPECT_EQ(server.books().open, 100);
}

TEST_F(MiniSicBoNew, StaysOnTheScreenAndDropsHalfACommand) {
  enter();
  open("NewRaduDovev_Icon");
  d.drag("MainUI/RoundNumText", {400, 0});
  const Object& window = *scene::find("RaduDovev_New/MainUI");
  EXPECT_NEAR(window.pos().x + window.size().x / 2, window.parent()->size().x / 2, 1);

  const uint32_t round = MGSicbo_New_GameData::Instance().m_uiRoundNum;
  server.push("service24", 40, "01000000ff");
  d.step(3);
  EXPECT_EQ(MGSicbo_New_GameData::Instance().m_uiRoundNum, round);
  EXPECT_FALSE(d.sees("MainUI/Win"));

  d.tap("MenuBtn");
  tapSoon("Menu/Item Record");
  EXPECT_EQ(std::stoi(d.read("SmallCountText")) + std::stoi(d.read("BigCountText").substr(1)), 100);
  picture("sicbo_new_record");
  d.tap("Record Page/Close");
  d.drag("MainUI/RoundNumText", {-150, 0});
  for (const std::string page : {"Trend", "Info"}) {
    d.tap("Menu/Item " + page);
    picture("sicbo_new_" + page);
    d.tap(page + " Page/Close");
  }
}

TEST_F(MiniSicBoNew, SpeaksTheServicesBytesAndTellsOfItsSilence) {
  enter();
  open("NewRaduDovev_Icon");
  hear("service24", 10, "02010000 14000000");
  server.fault("service24>*", "drop", "", -1);
  d.tap("MainUI/Chip 4");
  d.tap("Side Big");
  expectSent("service24<60", "02010000 01000000 00000000 f4010000");
  EXPECT_TRUE(says("MainUI/Banner", "The server does not answer. Please check your network.", 6));

  server.tell("clear");
  hear("service24", 60, "00000000 02010000 01000000 0a000000 dc050000");
  EXPECT_EQ(d.read("Side Small/Mine") + " " + d.read("Side Big/Mine"), "10 1,500");
  hear("service24", 30, "02010000 09000000 0300 343136");
  hear("service24", 40, "02010000 7c0b0000 00000000 09000000 0300 343136");
  EXPECT_EQ(d.read("Win/Number"), "2,940");
  EXPECT_TRUE(d.sees("Side Small/Dark"));
  picture("sicbo_new_win");
}

}  // namespace
