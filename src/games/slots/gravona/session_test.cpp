/*
 * Plays the slot through a session against a test server, with lost answers, lost connections and
 * long play. The fixture opens the slot from the lobby and hooks into the driver's frames, where
 * it times the game's states and counts main spins. Tests have the server deal a result, let
 * playUntil do the player's part, and compare the credit with what the round should have cost and
 * brought.
 */
#include "games/slots/gravona/main_game.h"
#include "games/test/game_visit.h"
#include "session/network/client_test.h"

namespace {

// How long the states of a round may last, in seconds. Where the player or another game decides, it does not matter;
// what is not listed is over at once.
constexpr double kAnyTime = 1e9;
// Keys are the names of the game's states. A state without an entry may last 0.1 seconds, which
// watch applies as the default.
const std::map<std::string, double> kLongest{
    {"WAIT_JOIN_COMPLETE", 1},
    {"WAIT_SPIN_CLICK", kAnyTime},
    {"WAIT_SPIN_ACK", 0.5},
    {"WAIT_STOP", 12},  // with every reel lingering
    {"WAIT_SETTLE_ACK", 0.5},
    {"SHOW_RESULT", 25},
    {"SHOW_YOU_WIN", 10.5},
    {"WAIT_MONEY_ROLLING", 0.2},
    {"CHANGE_INTO_FREE", 10},
    {"WAIT_START_CLICK", 4},
    {"WAIT_SELECT", 8},
    {"FREE_INIT", 0.5},
    {"FREE_EXIT", 1},
    {"CHANGE_INTO_JP", 130},
    {"JP_END", 1},
};

// The slot over the session, against the backend's real results.
struct GravonaSession : Client {
  Ref<GV_MainGame> game;
  std::string last;  // its state,
  double since = 0;  // and since when
  int spins = 0;

  void enterSlot() {
    enterLobby();
    openSlot();
    // The earlier hook is kept and runs first, because it answers for the server; replacing it
    // alone would leave requests unanswered.
    d.afterFrame = [this, answerServer = d.afterFrame] {
      answerServer();
      if (!game) return;
      watch();
    };
    ASSERT_TRUE(d.until([this] { return waitsForSpin(); }));
  }
  void openSlot() {
    assets::root() = "assets";
    scene::load("gravona/game");
    d.step(2);
    game = scene::one<GV_MainGame>();
  }
  // The way back to the loading screen uses the network tests' assets. openSlot then sets the root
  // to the real ones before it loads the slot.
  void loseConnection() {
    assets::root() = "src/session/network/test_assets";
    lose();
    ASSERT_TRUE(reaches("LoadingGame"));
    openSlot();
  }
  // Runs after each frame. A change of state restarts the clock, and entering WAIT_STOP outside
  // the free game counts as one spin, so free spins are left out of the number.
  void watch() {
    const std::string state(enumName(game->m_stu));
    if (std::exchange(last, state) != state) {
      since = Clock::now();
      spins += game->m_stu == GV_MainGame::WAIT_STOP && !game->m_bIsInFree;
    }
    const auto limit = kLongest.find(state);
    if (Clock::now() - since <= (limit == kLongest.end() ? 0.1 : limit->second)) return;
    ADD_FAILURE() << state << " lasts too long";
    // Puts the start far in the future, so the time passed is negative and the same state is
    // reported once, not on each further frame.
    since = kAnyTime;
  }
  const bowl::Play& play() { return game->m_Client->play; }
  bool waitsForSpin() { return game && game->m_stu == GV_MainGame::WAIT_SPIN_CLICK; }

  // Does what the screen asks of the player, until all is over.
  void playUntil(Callback<bool()> over, const std::string& card = "Choice/Mode 2") {
    // Looks at the screen every half second and gives up after 1500 seconds on the clock. The
    // assertion only leaves this function; the calling test goes on.
    for (const double end = Clock::now() + 1500; !over(); d.run(0.5)) {
      ASSERT_LT(Clock::now(), end);
      if (d.sees(card + "/Glow")) d.tap(card + "/Card");
      // The start button can be seen before it accepts a tap, so both are asked.
      if (d.sees("SlotBar/StartBtn") && scene::find("SlotBar/StartBtn")->get<Button>()->interactable)
        d.tap("SlotBar/StartBtn");
      if (d.sees("SlotBar/TakeBtn/Light") && d.canTap("SlotBar/TakeBtn")) d.tap("SlotBar/TakeBtn");
    }
  }
  // Orders the result before tapping, then returns once the reels have stopped and the settling or
  // showing has begun. The rest of the round is left to the caller.
  void spin(const std::string& result) {
    server.tell("deal " + result);
    d.until([this] { return d.canTap("SlotBar/SpinBtn"); }, 1);
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(d.until(
        [this] { return game->m_stu == GV_MainGame::WAIT_SETTLE_ACK || game->m_stu == GV_MainGame::SHOW_RESULT; }));
    d.run(0.2);
  }
  // The client's credit and the number on the screen are compared separately, since one can be
  // right while the other lags.
  void expectCredit(int32_t credit) {
    EXPECT_EQ(game->m_Client->money(), credit);
    EXPECT_EQ(d.read("TopBar/Credit/Number"), text::number(credit, "N0"));
  }
};

struct GravonaSilence : GravonaSession, testing::WithParamInterface<const char*> {};
// Names the cases by the first word, as a test name may not hold the space in "cut 12".
INSTANTIATE_TEST_SUITE_P(, GravonaSilence, testing::Values("drop", "cut 12", "type 5"),
                         [](const auto& info) { return text::split(info.param, " ")[0]; });

TEST_P(GravonaSilence, AnAnswerThatIsLostIsAskedForAgain) {
  enterSlot();
  // Replaces the fixture's hook and with it the watch: waiting for a lost answer may exceed the
  // 0.5 seconds allowed to WAIT_SPIN_ACK.
  d.afterFrame = [this] { server.time(Clock::real()); };
  if (GetParam() == std::string("cut 12")) d.expect("Reply 10 is too short");
  server.tell(std::string("fault game>10 1 ") + GetParam());
  d.tap("SlotBar/SpinBtn");
  d.run(1);
  EXPECT_FALSE(waitsForSpin());
  EXPECT_TRUE(d.until([this] { return waitsForSpin(); }, 20));
  expectCredit(game->m_Client->money());
}

struct GravonaJackpot : testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(, GravonaJackpot, testing::Values(9, 11), testing::PrintToStringParamName());

TEST_P(GravonaJackpot, ThatGetsNoAnswerIsPaidAndTheSlotJoinsAnew) {
  GameVisit visit{{"gravona"}};
  visit.server.tell("set JackpotMode " + std::to_string(GetParam()));
  visit.enter(gamePlayers().at(0));
  // The second pass loses an answer again in the slot that was opened anew, after a normal round
  // has shown that it still plays.
  for (int loss = 0; loss < 2; ++loss) {
    visit.server.fault(GetParam() == 9 ? "game>40" : "game>41", "drop", "", -1);
    visit.server.deal("mini");
    visit.d.tap("SlotBar/SpinBtn");
    visit.seeOpenedAnew(60);
    visit.expectCredit();
    visit.play("lose");
  }
}

TEST_F(GravonaSession, ACreditThatWasInDoubtIsRightInTheMiddleOfARound) {
  enterSlot();
  spin("free");
  ASSERT_TRUE(d.until([this] { return d.sees("Choice/Mode 2/Glow"); }, 30));
  // The second amount is below the first, so a correction downwards is covered as well.
  for (const int32_t right : {700'000, 300'000}) {
    server.fault("base>25", "drop");
    server.tell("money " + std::to_string(right));
    ClientNetwork::doubtCredit();
    d.run(3);
    expectCredit(right);
  }
}

TEST_F(GravonaSession, AnEveningAtTheSlot) {
  enterSlot();
  // Holding the spin button, rather than tapping it, brings up the panel from which the automatic
  // spins are chosen.
  d.press("SlotBar/SpinBtn");
  d.run(1.2);
  d.release();
  d.picture("gravona_auto.png");
  d.tap("SlotBar/TurboPanel/TurboBtn");
  d.tap("SlotBar/AutoSpinPanel/Spin4Btn");
  playUntil([this] { return spins >= 100 && waitsForSpin(); });
  // Time for a further spin to begin, if the automatic spins did not end at 100.
  d.run(5);
  EXPECT_EQ(spins, 100) << "and then no more";
  expectCredit(game->m_Client->money());

  for (int mode = 0; mode < 5; ++mode) {
    const int32_t before = game->m_Client->money();
    spin("9");
    // Read before a connection may be lost, because openSlot then puts another game in place of
    // this one.
    const int32_t bet = game->m_iTotalBet;
    if (mode == 0) loseConnection();  // with the choice on the screen
    if (mode == 1) {
      playUntil([this] { return play().m_iFreeTimes == 3; });
      loseConnection();
      ASSERT_TRUE(d.until([this] { return d.sees("Title/Words/Played"); }));
      d.run(2);
      EXPECT_EQ(d.read("Title/Words/Played"), "3");
      d.picture("gravona_resumed.png");
    }
    playUntil([this] { return waitsForSpin(); }, "Choice/Mode " + std::to_string(mode + 1));
    EXPECT_EQ(play().m_iFreeTimes, play().m_iFreeTotalTimes);
    // The chosen mode decides the large symbol: 29 for mode 0, 26 for mode 1, down to 17 for mode
    // 4.
    EXPECT_EQ(game->m_WheelChange->m_vecReel[1]->m_arrBigSymbol[0], 29 - 3 * mode);
    // The free win alone has to explain the credit, so a win of the main spin must already be in
    // it. The jackpot round below adds its main win separately.
    expectCredit(before - bet + game->m_iFreeWin);
  }

  const int32_t before = game->m_Client->money();
  spin("jackpot");
  const int32_t mainWin = play().spin.m_iTotalWin;
  playUntil([this] { return waitsForSpin(); });
  EXPECT_GT(game->m_Client->pick.m_iJpWin, 0);
  expectCredit(before - game->m_iTotalBet + mainWin + game->m_Client->pick.m_iJpWin +
               game->m_Client->pick.m_iJpBonusWin);
  d.picture("gravona_session.png");
}

}  // namespace
