#include "lobby/minigames/lotto/game_data.h"
#include "lobby/minigames/mini_test.h"

namespace {

struct MiniLotto : MiniLobby {
  MiniLotto() : MiniLobby({"mini_lotto"}) {
    enter();
    open("MiniLotto_Icon");
  }
  void press(const std::string& digits) {
    for (const char digit : digits) d.tap(std::string("Keyboard/Key ") + digit);
  }
  void stake(const std::string& title, const std::string& unit) {
    if (!d.sees("MethodPanel")) d.tap("MethodBtn");
    d.tap("MethodPanel/Method " + title);
    d.tap("BetInput");
    press(unit);
    d.tap("NumInput");
  }
};

TEST_F(MiniLotto, TakesWagersAndANumberAndPaysByTheDraw) {
  const int64_t before = server.money();
  picture("lotto_titles");
  stake("1", "010");
  d.tap("MethodObj/Mode Pack");
  press("57");
  EXPECT_EQ(d.read("NumInput"), "Pack 5");
  picture("lotto_pack");
  d.tap("Page Bets/Bet");
  EXPECT_TRUE(says("Totals/Number", "190"));
  for (const std::string half : {"Front", "Behind"}) {
    stake("3", "1");
    d.tap("Mode " + half);
    picture("lotto_modes");
    d.tap("Page Bets/Bet");
  }
  EXPECT_EQ(credit(), before - 1190);

  d.tap("Tab Numbers");
  d.until([] { return MGLotto_Data::Instance().RemainTime <= 2000; }, 60);
  d.tap("InputNumber");
  press("012345");
  picture("lotto_number");
  d.tap("Page Numbers/Send");
  EXPECT_TRUE(says("Line 18/Number", "01234"));

  ASSERT_TRUE(appears("Digit 5/Roll"));
  d.run(1.7);
  picture("lotto_draw");
  ASSERT_TRUE(appears("BigChest")) << "the last number of a player who has staked enough";
  d.run(0.5);
  picture("lotto_won");
  const MGLotto_Data& data = MGLotto_Data::Instance();
  const int award = std::stoi(data.AwardNumber);
  EXPECT_EQ(d.read("Digit 5"), std::to_string(award % 10));
  const int won = 900 + (award % 10 == 5 || award / 10 % 10 == 5 ? 900 : 0);
  EXPECT_EQ(number("Totals/Number"), won);
  EXPECT_TRUE(d.sees("FireWork"));
  EXPECT_EQ(credit(), before - 1190 + won + number("BigChest"));
  EXPECT_TRUE(appears("Page Bets"));
  EXPECT_FALSE(d.sees("BigChest"));
}

TEST_F(MiniLotto, RefusesWhatIsNotWhole) {
  d.tap("MethodPanel/Method 3");
  d.tap("NumInput");
  EXPECT_EQ(d.read("ErrorMsg"), "Please enter your stake first.");
  stake("3", "5");
  press("12");
  d.tap("Page Bets/Bet");
  EXPECT_EQ(d.read("ErrorMsg"), "Please enter 3 digit(s).");
  stake("3", "999999999");
  d.tap("Mode Odd");
  d.tap("Page Bets/Bet");
  EXPECT_EQ(d.read("ErrorMsg"), "You do not have enough credits.");
  d.tap("Tab Numbers");
  d.tap("InputNumber");
  press("00000");
  d.tap("Page Numbers/Send");
  EXPECT_EQ(d.read("ErrorMsg"), "The number cannot be 00000.");
  EXPECT_EQ(server.count("service25<70"), 0);
}

TEST_F(MiniLotto, KeepsWagersOverACutLinkButNotForTheNextPlayer) {
  stake("2", "20");
  press("07");
  d.tap("Page Bets/Bet");
  ASSERT_TRUE(says("Totals/Number", "20"));
  const Ref<Object> window = scene::find("Mini Games/MiniLotto");
  server.tell("close base");
  ASSERT_TRUE(d.until([&] { return !window && scene::find("Mini Games/MiniLotto"); }));
  d.run(3);
  open("MiniLotto_Icon");
  d.tap("Tab Records");
  EXPECT_TRUE(says("Wagers/Wager/Number", "07"));
  d.tap("MainUI/Close");
  changePlayer();
  open("MiniLotto_Icon");
  EXPECT_EQ(d.read("Totals/Number"), "0");
}

}  // namespace
