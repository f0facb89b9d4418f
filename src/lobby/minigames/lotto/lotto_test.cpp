/*
 * Plays the mini lotto through its window against a test server, from stake to payout. The fixture
 * logs in and opens the window; its helpers tap the keys as a player would. Some tests let the
 * server draw, others feed in the service's bytes or drop its commands to check decoding and lost
 * answers. The last cuts the link and changes the player.
 */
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
  // Leaves the number keys open for the chosen title, so that a test can go on with digits or a
  // mode. The panel may be open already, as it is until a title has been chosen.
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
  // The leading zero is dropped, so the unit is 10.
  stake("1", "010");
  d.tap("MethodObj/Mode Pack");
  // A pack on this title takes one digit, so the 7 is ignored.
  press("57");
  EXPECT_EQ(d.read("NumInput"), "Pack 5");
  picture("lotto_pack");
  d.tap("Page Bets/Bet");
  // The pack covers 19 numbers, at 10 each.
  EXPECT_TRUE(says("Totals/Number", "190"));
  for (const std::string half : {"Front", "Behind"}) {
    stake("3", "1");
    d.tap("Mode " + half);
    picture("lotto_modes");
    d.tap("Page Bets/Bet");
  }
  // 190 for the pack and 500 for each half at a unit of 1: 190 + 500 + 500 = 1190.
  EXPECT_EQ(credit(), before - 1190);

  server.deal("service25 win");
  d.tap("Tab Numbers");
  // The time is in milliseconds, so this waits for the last two seconds of betting.
  d.until([] { return MGLotto_Data::Instance().RemainTime <= 2000; }, 60);
  d.tap("InputNumber");
  // One digit more than fits; the sixth is ignored and 01234 is sent.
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
  // The pack wins when either of the last two digits is a 5.
  EXPECT_TRUE(award % 10 == 5 || award / 10 % 10 == 5);
  const int won = 10 * 90 + 900;  // the pack, and one of the halves
  EXPECT_EQ(number("Totals/Number"), won);
  EXPECT_TRUE(d.sees("FireWork"));
  // The chest's bonus is paid on top of the wins and isn't part of the total above.
  EXPECT_EQ(credit(), before - 1190 + won + number("BigChest"));
  EXPECT_TRUE(appears("Page Bets"));
  EXPECT_FALSE(d.sees("BigChest"));
}

TEST_F(MiniLotto, PaysAnExactNumberOnlyWhenItIsDrawn) {
  // An exact number pays 90 times its stake: 20 on 07 brings 1800 if the first two digits are 07,
  // and nothing otherwise.
  for (const auto& [deal, won] : {std::pair{"win", 1800}, {"lose", 0}}) {
    const int64_t before = server.money();
    ASSERT_TRUE(appears("Page Bets"));
    stake("2", "20");
    press("07");
    d.tap("Page Bets/Bet");
    server.deal(std::string("service25 ") + deal);
    ASSERT_TRUE(appears("Page Records", 60));
    d.run(7);
    EXPECT_EQ(d.read("Digit 1") + d.read("Digit 2") == "07", won > 0);
    EXPECT_EQ(number("Wagers/Wager/Win"), won);
    EXPECT_FALSE(d.sees("FireWork"));
    EXPECT_EQ(credit(), before - 20 + won);
  }
}

TEST_F(MiniLotto, LooksUpAWagerWhoseAnswerIsLost) {
  // Command 70 answers a bet. With it dropped, the wager has to show up by way of the records, and
  // without an error for the player.
  server.fault("service25>70", "drop");
  stake("2", "20");
  press("07");
  d.tap("Page Bets/Bet");
  EXPECT_TRUE(says("Totals/Number", "20", 6));
  d.run(6);
  EXPECT_FALSE(d.sees("ErrorMsg"));
}

TEST_F(MiniLotto, SpeaksTheServicesBytesAndTellsOfItsSilence) {
  // The bytes are little-endian: 02010000 is round 258. In the next command d8ef0000 is 61400, the
  // milliseconds left.
  hear("service25", 10, "02010000 37000000");
  hear("service25", 5, "02010000 d8ef0000");
  server.fault("service25>*", "drop", "", -1);
  const auto clock = [] {  // the pictures are numbered 1 to 9, and 10
    std::string digits;
    for (const Ref<Object>& card : scene::find("MainUI/Timer")->children())
      if (const Ref<Object> half = card->find("CurrentDown")) digits += half->get<Image>()->picture->name.back();
    return digits;
  };
  EXPECT_TRUE(d.until([&] { return clock() == "0100"; }, 2)) << "61.4 s, and running";
  d.until([&] { return d.sees("Card 2/RollUp"); });
  d.run(0.08);
  d.picture("minigames_lotto_flaps.png");
  EXPECT_TRUE(d.until([&] { return clock() == "0059"; }, 0.4));

  stake("3", "2");
  d.tap("MethodObj/Mode Pack");
  press("05");
  d.tap("Page Bets/Bet");
  // Round 258, type 1, stake 40, number 5, title 3, mode 6. The stake is the unit of 2 times the
  // 20 numbers of this pack.
  expectSent("service25<70", "02010000 01000000 28000000 05000000 03000000 06000000");
  EXPECT_TRUE(says("ErrorMsg", "The server does not answer. Please check your network.", 11));

  server.tell("clear");
  // Result 0 for taken, then round 258 and wager 7 with the values just sent; the text of 8 bytes
  // is 10:21:33, of which the page shows 21:33.
  hear("service25", 70,
       "00000000 02010000 07000000 01000000 28000000 05000000 03000000 06000000 0800 31303a32313a3333");
  server.fault("service25>*", "drop", "", -1);
  d.tap("Tab Records");
  EXPECT_EQ(d.read("Wagers/Wager/Number") + " " + d.read("Wagers/Wager/Time"), "Pack 05 21:33");

  // Round, total, nothing, players, a list of one number, the award, the total win; wager 7 wins
  server.tell("clear");
  hear("service25", 40,
       "02010000 0200 3432 0000 01000000 01000000 0100 01000000 0200 416c 2a000000 0100 30 08070000 "
       "0100 07000000 08070000 00000000");
  EXPECT_EQ(d.read("Totals/Number"), "1800");
  EXPECT_TRUE(d.read("ErrorMsg").starts_with("Too few numbers"));
  // The command itself names 0 as the award. The total of 42 appears instead, because with a
  // single number there is nothing to subtract.
  EXPECT_EQ(MGLotto_Data::Instance().AwardNumber, "42");
}

TEST_F(MiniLotto, RefusesWhatIsNotWhole) {
  d.tap("MethodPanel/Method 3");
  d.tap("NumInput");
  EXPECT_EQ(d.read("ErrorMsg"), "Please enter your stake first.");
  stake("3", "5");
  press("12");
  d.tap("Page Bets/Bet");
  EXPECT_EQ(d.read("ErrorMsg"), "Please enter 3 digit(s).");
  // Nine digits is the most the stake takes; the price of an odd wager is a multiple of that,
  // beyond the player's credit.
  stake("3", "999999999");
  d.tap("Mode Odd");
  d.tap("Page Bets/Bet");
  EXPECT_EQ(d.read("ErrorMsg"), "You do not have enough credits.");
  d.tap("Tab Numbers");
  d.tap("InputNumber");
  press("00000");
  d.tap("Page Numbers/Send");
  EXPECT_EQ(d.read("ErrorMsg"), "The number cannot be 00000.");
  // Command 70 towards the service is a bet: each refusal above must come before anything is sent.
  EXPECT_EQ(server.count("service25<70"), 0);
}

TEST_F(MiniLotto, KeepsWagersOverACutLinkButNotForTheNextPlayer) {
  stake("2", "20");
  press("07");
  d.tap("Page Bets/Bet");
  ASSERT_TRUE(says("Totals/Number", "20"));
  const Ref<Object> window = scene::find("Mini Games/MiniLotto");
  server.fault("service25>80", "drop");
  server.tell("close base");
  // The held reference turns empty when the old window is destroyed, so this waits for the one
  // built after the new login.
  ASSERT_TRUE(d.until([&] { return !window && scene::find("Mini Games/MiniLotto"); }));
  d.run(3);
  open("MiniLotto_Icon");
  d.tap("Tab Records");
  EXPECT_TRUE(says("Wagers/Wager/Number", "07"));
  d.tap("MainUI/Close");
  changePlayer();
  open("MiniLotto_Icon");
  // The data went with the former session, so the next player starts without wagers.
  EXPECT_EQ(d.read("Totals/Number"), "0");
}

}  // namespace
