/*
 * Plays the bonus rounds against the local server and checks what the screen shows. A test first
 * sets the server's fields, which decide what the next spin deals, then taps buttons by their
 * scene path and waits for a state with a time limit. The main game and the egg game each have
 * their own state, and the fixture's helpers wait on one or the other. The expected totals follow
 * from the fixed wins of the local server, so a change of those wins changes the numbers here.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/core/cmd_sender.h"
#include "games/slots/common/long_symbols/rules/local_server.h"
#include "games/slots/common/long_symbols/rules/protocol.h"
#include "games/slots/gravona/main_game.h"
#include "net/wire/command.h"

namespace {

// Free games and egg games of the local server, played through what the player sees. A main spin wins 100, a free one
// 2,000.
struct GravonaBonus : testing::Test {
  Driver d{"gravona"};
  Ref<GV_MainGame> game = scene::one<GV_MainGame>();
  Ref<PickJpGame> eggs = scene::one<PickJpGame>();
  long_symbols::LongLocalServer& server =
      dynamic_cast<long_symbols::LongLocalServer&>(*scene::one<GameLink>()->localServer());

  GravonaBonus() { EXPECT_TRUE(reaches(GV_MainGame::WAIT_SPIN_CLICK)); }
  // The type of the state picks the overload: GV_MainGame::State waits on the main game,
  // PickJpGame::JpState on the eggs.
  bool reaches(GV_MainGame::State s, double limit = 30) {
    const bool has = d.until([this, s] { return game->m_stu == s; }, limit);
    if (s == GV_MainGame::WAIT_SPIN_CLICK) d.step(2);  // the bar is unlocked
    return has;
  }
  bool reaches(PickJpGame::JpState s, double limit = 30) {
    return d.until([this, s] { return eggs->m_stu == s; }, limit);
  }
  // Taps towards the wanted level, at most five times, and reads the label anew before each tap.
  // The levels are compared as numbers, because as text "8" would come after "68".
  void goldLevel(const std::string& base) {
    const int32_t wanted = std::stoi(base);
    for (int i = 0; i < 5 && d.read("Gold Level/Value") != base; ++i)
      d.tap(std::stoi(d.read("Gold Level/Value")) < wanted ? "Gold Level/Plus" : "Gold Level/Minus");
    d.run(0.1);
  }
  // The server has to know of the free game before the tap, since that spin is the one that wins
  // it. ASSERT_TRUE returns from the function it stands in, which is why the helpers that use it
  // return void.
  void winFreeGame(int32_t freeSpins) {
    server.m_bisFreeGame = true;
    server.m_iFreeTotalTimes = freeSpins;
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(d.until([this] { return game->m_bIsInFree; }, 30));
  }
  // A card is tapped only once its glow is seen; a card without a glow makes this fail after 10
  // seconds.
  void choose(const std::string& card) {
    ASSERT_TRUE(d.until([&] { return d.sees(card + "/Glow"); }, 10));
    d.tap(card + "/Card");
  }
  // Ends a round: it takes the win and waits until the main game accepts a spin again, so that the
  // next tap on the spin button counts.
  void take() {
    d.run(0.1);
    d.tap("SlotBar/TakeBtn");
    ASSERT_TRUE(reaches(GV_MainGame::WAIT_SPIN_CLICK));
    d.run(0.5);
  }
  void pickAll() {  // one egg with the finger, the others as the time runs out
    ASSERT_TRUE(reaches(PickJpGame::WAIT_CHOOSE, 90));
    d.run(0.2);
    d.tap("Eggs/Egg 9/Gift");
    ASSERT_TRUE(reaches(GV_MainGame::JP_END, 120));
    d.run(0.1);
  }
};

TEST_F(GravonaBonus, TheLevelOfTheBetOpensTheModes) {
  goldLevel("88");
  winFreeGame(1);
  ASSERT_TRUE(d.until([&] { return d.sees("Choice/Mode 3/Glow"); }, 10));
  d.run(1);
  d.picture("gravona_free_choice.png");
  for (int mode = 1; mode <= 5; ++mode) {
    const std::string card = "Choice/Mode " + std::to_string(mode);
    // At level 88 the first three modes glow and modes 4 and 5 stay dark.
    EXPECT_EQ(d.sees(card + "/Glow"), mode <= 3) << mode;
    // Mode 1 reads 12 and mode 5 reads 4; the number is shown on the dark cards too.
    EXPECT_EQ(d.read(card + "/Times"), std::to_string(14 - 2 * mode));
  }
  choose("Choice/Mode 1");
  ASSERT_TRUE(reaches(GV_MainGame::FREE_EXIT));
  take();

  goldLevel("48");  // no choice: the player starts the monkeys' game
  winFreeGame(1);
  // Ten seconds without a tap show that this game does not start by itself.
  d.run(10);
  EXPECT_EQ(game->m_stu, GV_MainGame::WAIT_START_CLICK);
  d.tap("SlotBar/StartBtn");
  EXPECT_FALSE(d.sees("Door Opens"));
  ASSERT_TRUE(reaches(GV_MainGame::FREE_EXIT));
  take();
}

// Ten free spins that win twelve more, and an egg game among them.
TEST_F(GravonaBonus, AFreeGameWinsMoreSpinsAndAnEggGame) {
  winFreeGame(10);
  choose("Choice/Mode 2");
  ASSERT_TRUE(d.until([&] { return d.sees("Grown 1/Cover"); }));
  d.run(1.2);
  d.picture("gravona_free_grown.png");
  ASSERT_TRUE(d.until([&] { return d.sees("Free Game Titles/More"); }, 60));
  d.run(1);
  // The title opens for 0.3 seconds and holds for one more before it counts down, so after one
  // second the full 6 is still there.
  EXPECT_EQ(d.read("Free Game Titles/More/Number"), "6");
  d.picture("gravona_free_more.png");
  ASSERT_TRUE(reaches(GV_MainGame::FREE_INIT));
  // The 10 spins won at first and the 6 more.
  EXPECT_EQ(d.read("Title/Words/Total"), "16");

  pickAll();
  // The main spin's 100 and four free spins of 2,000 each; the jackpot of the eggs is not added to
  // this label.
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "8,100") << "the free game's own total stays";
  d.tap("SlotBar/TakeBtn");
  // Taking the jackpot leads back into the free game, which goes on with its next spin, and not to
  // the main game.
  ASSERT_TRUE(reaches(GV_MainGame::WAIT_SPIN_ACK, 10));
  EXPECT_FALSE(d.sees("Egg Game/Board"));

  ASSERT_TRUE(reaches(GV_MainGame::FREE_EXIT, 400));
  // Six more spins are won twice: 10 + 6 + 6 = 22.
  EXPECT_EQ(d.read("Title/Words/Played") + " of " + d.read("Title/Words/Total"), "22 of 22");
  // 100 for the main spin and 22 times 2,000.
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "44,100");
  d.picture("gravona_free_total.png");
  take();
  EXPECT_FALSE(d.sees("Background/Night"));
  EXPECT_TRUE(d.sees("Background/Dusk"));
}

TEST_F(GravonaBonus, ThreeEggsWinAJackpotAndThreeIngotsABonus) {
  server.m_bisJP = true;
  // The second round repeats the first with the bonus, which adds 200 to the jackpot of 4,000.
  for (const bool bonus : {false, true}) {
    server.m_bisBonus = bonus;
    d.tap("SlotBar/SpinBtn");
    pickAll();
    EXPECT_EQ(d.read("Jackpot Win/Win/Field/Amount"), "4000");
    EXPECT_EQ(d.read("Jackpots/Mini/Amount"), "4000");
    EXPECT_EQ(d.sees("Jackpot Win/Bonus"), bonus);
    EXPECT_EQ(d.read("SlotBar/Win/Label"), bonus ? "4,200" : "4,000");
    int left = 0;
    // Counts the eggs whose gift is still to be seen, out of 24.
    for (int egg = 1; egg <= 24; ++egg) left += d.sees("Eggs/Egg " + std::to_string(egg) + "/Gift");
    EXPECT_EQ(left, 0) << "all eggs are open";
    d.picture(bonus ? "gravona_jackpot_bonus.png" : "gravona_jackpot.png");
    take();
    // Once the win is taken, the board falls from the 4000 that was won back to 3000.
    EXPECT_EQ(d.read("Jackpots/Mini/Amount"), "3000");
    EXPECT_FALSE(d.sees("Egg Game/Board"));
    EXPECT_TRUE(d.sees("Tree/Level 1"));
  }
}

TEST_F(GravonaBonus, AFreeSpinThatCouldNotBeChargedIsSpunAnew) {
  int refused = 0;
  pX_cmdSender::Instance().setSendLocalFunc([&](Va2::Common::Command& request) {
    // The type is tested first, so refused counts spin requests and nothing else. The first one
    // finds 0 and is refused; the second finds 1 and goes to the server, as does every other
    // request.
    if (request.type() != long_symbols::GV_U2G_FREEGAME_SPIN_REQ || refused++) return server.receive(request);
    Va2::Common::Command refusal(long_symbols::GV_G2U_CHARGE_FAILED);
    for (int i = 0; i < 6; ++i) refusal.WriteInt32(0);
    pX_cmdSender::Instance().SendToClientCommand(refusal);
  });
  winFreeGame(1);
  choose("Choice/Mode 1");
  ASSERT_TRUE(reaches(GV_MainGame::FREE_EXIT, 60));
  // Two requests for one free spin: the refused one and its repeat. The win below is 100 + 2,000,
  // so the spin paid once.
  EXPECT_EQ(refused, 2);
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "2,100");
}

TEST_F(GravonaBonus, ReelsThatGrowOtherwiseThanTheServersEndThePlay) {
  winFreeGame(1);
  choose("Choice/Mode 1");
  ASSERT_TRUE(reaches(GV_MainGame::FREE_INIT));
  // Set before the reply to the first free spin arrives, so that the comparison made on that reply
  // finds a difference.
  game->m_WheelChange->_SetSpecialSymbol(3);
  d.run(1);
  EXPECT_TRUE(d.sees("TopFrame/MessageBox/Window"));
  d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
  d.run(5);
  // The play has stopped for good: five seconds after the message the game still waits, and only
  // the way home is open.
  EXPECT_EQ(game->m_stu, GV_MainGame::WAIT_SPIN_ACK);
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));
}

TEST_F(GravonaBonus, OnlyABetThatWasNotChargedCountsAsGivenBack) {
  // Sums the bets that are given back. It registers itself as the bar's host and signs off in its
  // destructor, so the host pointer does not outlive the test.
  struct Books : BarHost {
    int64_t givenBack = 0;
    void uncountBet(int32_t, int32_t total, bool) override { givenBack += total; }
    Books() { set(this); }
    ~Books() override { set(nullptr); }
  } books;
  const auto readMessage = [this] {
    d.run(1);
    d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
    d.run(1);
  };
  // A reference, so that setting it changes the room itself. With a gate one above the player's
  // credit the spin is turned down before it is charged.
  int32_t& least = game->m_Client->room.m_iMinGate;
  least = game->m_Client->money() + 1;
  d.tap("SlotBar/SpinBtn");
  readMessage();
  EXPECT_EQ(books.givenBack, 68);

  least = 0;
  winFreeGame(1);
  choose("Choice/Mode 1");
  ASSERT_TRUE(reaches(GV_MainGame::FREE_INIT));
  game->m_WheelChange->_SetSpecialSymbol(3);  // the reels grow otherwise than the server's
  readMessage();
  // Still the 68 of the first spin: the bet that led to the free game was charged, so the message
  // about the reels gives nothing back.
  EXPECT_EQ(books.givenBack, 68);
}

TEST_F(GravonaBonus, TheTreeGrowsByOneLevelASpin) {
  server.m_iBowlLv = 2;
  // The second spin brings the tree to level 3, and the third leaves it there.
  for (const char* level : {"Level 2", "Level 3", "Level 3"}) {
    d.tap("SlotBar/SpinBtn");
    // The win is awaited first, because WAIT_SPIN_CLICK may still hold just after the tap and
    // would then end the wait before the spin began.
    ASSERT_TRUE(reaches(GV_MainGame::SHOW_YOU_WIN));
    ASSERT_TRUE(reaches(GV_MainGame::WAIT_SPIN_CLICK));
    ASSERT_TRUE(d.until([&] { return d.sees(std::string("Tree/") + level); }, 5));
  }
}

TEST_F(GravonaBonus, ABetTellsWhatItUnlocks) {
  // One letter for each board from Mini to Grand: x where the lock is more than half opaque, -
  // where the board is open.
  const auto locked = [&] {
    std::string boards;
    for (const char* board : {"Mini", "Minor", "Major", "Grand"})
      boards += scene::find(std::string("Jackpots/") + board + "/Locked")->get<Image>()->color.a > 0.5f ? 'x' : '-';
    return boards;
  };
  EXPECT_EQ(locked(), "-xxx");
  for (int click = 0; click < 3; ++click) {  // each one gives the bar two more seconds
    d.tap("Gold Level/Plus");
    // The checks come 1.2, 2.4 and 3.6 seconds after the first click. Were the two seconds not
    // renewed, the second check would find the dark gone.
    d.run(1.2);
    EXPECT_TRUE(d.sees("Reels/Scaled/Dark")) << click;
  }
  EXPECT_EQ(locked(), "----");
  // Now 2.2 seconds have passed since the last click.
  d.run(1);
  EXPECT_FALSE(d.sees("Reels/Scaled/Dark"));
}

TEST_F(GravonaBonus, JackpotBoardsRollUpAndFallAtOnce) {
  const Ref<PickJpBoardMgr> boards = scene::one<PickJpBoardMgr>();
  // Reads the boards from Grand to Mini, the order in which SetJpValues takes its values.
  const auto shown = [&] {
    std::string all;
    for (const char* board : {"Grand", "Major", "Minor", "Mini"})
      all += d.read(std::string("Jackpots/") + board + "/Amount") + " ";
    return all;
  };
  boards->StopUpdate();  // deaf for the local server's news
  boards->SetJpValues({20000, 10000, 5000, 3000}, true);
  d.step();
  EXPECT_EQ(shown(), "20000 10000 5000 3000 ");
  boards->SetJpValues({20000, 9000, 5000, 3050}, false);
  d.step(2);
  // Major has dropped to 9000 at once, while Mini has not yet begun its way up to 3050.
  EXPECT_EQ(shown(), "20000 9000 5000 3000 ");
  d.run(1);
  EXPECT_NE(d.read("Jackpots/Mini/Amount"), "3050") << "it takes its time";
  // The outcome of this wait is not tested here; the 3050 in the last check stands for it.
  d.until([&] { return d.read("Jackpots/Mini/Amount") == "3050"; }, 200);
  // Three values for four boards are ignored as a whole, even when they are to be shown at once.
  boards->SetJpValues({1, 2, 3}, true);
  d.step();
  EXPECT_EQ(shown(), "20000 9000 5000 3050 ");
}

}  // namespace
