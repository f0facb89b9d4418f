/*
 * Plays the whole slot through its buttons against the local server and checks states, texts and
 * times. Each test in the fixture begins with a loaded game that waits for a spin; waitFor then
 * steps the game until a given state or a time limit. Some tests set the server's win or replace
 * the sender, so that a result or a refusal is known beforehand. The cheat test builds its own
 * driver, because it must change the version flag first.
 */
#include <gtest/gtest.h>

#include "app/sound/sound_manager.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "engine/test/driver.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/long_symbols/rules/local_server.h"
#include "games/slots/common/long_symbols/rules/protocol.h"
#include "games/slots/gravona/main_game.h"
#include "net/wire/command.h"

namespace {

// The whole slot against its local server, played through its buttons.
struct GravonaGame : testing::Test {
  // Must stay the first member: members are initialized in their order of declaration, and the two
  // below look for objects that the driver has loaded.
  Driver d{"gravona"};
  Ref<GV_MainGame> game = scene::one<GV_MainGame>();
  // The cast to a reference throws if the link runs another kind of server, so a wrong setup fails
  // here.
  long_symbols::LongLocalServer& server =
      dynamic_cast<long_symbols::LongLocalServer&>(*scene::one<GameLink>()->localServer());
  GravonaGame() { EXPECT_TRUE(waitFor(GV_MainGame::WAIT_SPIN_CLICK, 2)); }
  bool waitFor(GV_MainGame::State state, double limit) {
    const bool has = d.until([this, state] { return game->m_stu == state; }, limit);
    if (state == GV_MainGame::WAIT_SPIN_CLICK) d.step(2);  // the bar is unlocked
    return has;
  }
  double spin() {  // seconds from the settled result to the next spin
    d.tap("SlotBar/SpinBtn");
    // The first wait is needed because the game may still be in WAIT_SPIN_CLICK right after the
    // tap, and the second would then end at once.
    EXPECT_TRUE(waitFor(GV_MainGame::SHOW_YOU_WIN, 12));
    const double from = Clock::now();
    EXPECT_TRUE(waitFor(GV_MainGame::WAIT_SPIN_CLICK, 12));
    return Clock::now() - from;
  }
};

TEST_F(GravonaGame, ASpinGoesThroughItsRound) {
  EXPECT_EQ(d.read("TopBar/Credit/Number"), "50,000");
  EXPECT_EQ(d.read("SlotBar/TotalPlay/Label"), "68");
  EXPECT_TRUE(plexaslib::SoundManager::Instance().GetMusicIsPlaying());
  d.picture("gravona_ready.png");
  d.tap("SlotBar/SpinBtn");
  d.run(0.6);
  d.picture("gravona_spinning.png");
  EXPECT_TRUE(waitFor(GV_MainGame::SHOW_RESULT, 10));
  d.run(0.6);
  d.picture("gravona_win.png");
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "100");
  EXPECT_TRUE(waitFor(GV_MainGame::WAIT_SPIN_CLICK, 5));
}

TEST_F(GravonaGame, AHighWinIsShownForItsTime) {
  struct {
    int32_t win;
    // The bet is 68, so 679 is the highest win without a show and 680, ten times the bet, the
    // first with one. Twenty and thirty times the bet add two seconds each.
    double shown;
  } const cases[] = {{0, 0}, {9 * 68 + 67, 0}, {10 * 68, 5.75}, {20 * 68, 7.75}, {30 * 68, 9.75}};
  for (const auto& c : cases) {
    server.m_iTotalWin = c.win;
    // The round itself takes a little time as well: a win of 680 must end between 5.70 and 6.00
    // seconds, a win of 0 between 0.05 and 0.35.
    EXPECT_NEAR(spin(), c.shown + (c.shown > 0 ? 0.1 : 0.2), 0.15) << c.win;
  }
}

TEST_F(GravonaGame, TheSpinButtonStopsTheReels) {
  d.tap("SlotBar/SpinBtn");
  EXPECT_TRUE(waitFor(GV_MainGame::WAIT_STOP, 2));
  const double from = Clock::now();
  d.step(2);
  // The same button that started the spin now stops it; the limit of 2.5 seconds is counted from
  // the first frame in which a stop was possible.
  d.tap("SlotBar/SpinBtn");
  EXPECT_TRUE(waitFor(GV_MainGame::WAIT_SETTLE_ACK, 5));
  EXPECT_LT(Clock::now() - from, 2.5);
}

TEST_F(GravonaGame, ASpinThatCouldNotBeChargedEndsWithoutAResultAndIsTold) {
  // Whatever the game sends is answered with a failed charge, so the spin never gets a result.
  pX_cmdSender::Instance().setSendLocalFunc([](Va2::Common::Command&) {
    Va2::Common::Command refusal(long_symbols::GV_G2U_CHARGE_FAILED);
    for (int i = 0; i < 6; ++i) refusal.WriteInt32(0);
    pX_cmdSender::Instance().SendToClientCommand(refusal);
  });
  d.tap("SlotBar/SpinBtn");
  EXPECT_TRUE(waitFor(GV_MainGame::WAIT_MONEY_ROLLING, 5));
  EXPECT_TRUE(TopViewModel::Instance().IsShowMessageUI(game_result::unchargedText()));
  EXPECT_TRUE(waitFor(GV_MainGame::WAIT_SPIN_CLICK, 1));
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "0");
}

TEST_F(GravonaGame, ARefusalIsTold) {
  const std::pair<int32_t, const char*> cases[] = {{-1, "Player Error State."},
                                                   {-2, "Player Bet Value Out Of Range."},
                                                   {-3, "Player Bet Value Wrong."},
                                                   {-10, "Player Bet Value Wrong."},
                                                   {-11, "Player Money Not Enough."},
                                                   {-13, "Player Money Out Of Range."},
                                                   {-101, "Player Has Incomplete Bonus Game."},
                                                   {-1001, "Something went wrong. Please try again.\n(-1001)"}};
  for (const auto& [code, words] : cases) {
    Va2::Common::Command refusal(long_symbols::GV_G2U_MAINGAME_SPIN_ACK);
    refusal.WriteInt32(code);
    pX_cmdSender::Instance().SendToClientCommand(refusal);
    d.run(0.5);
    EXPECT_EQ(d.read("TopFrame/MessageBox/Window/Text"), words) << code;
    // The box must be closed before the next case, or its old text could be read again.
    d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
    d.run(0.5);
  }
}

TEST_F(GravonaGame, BetsChangeBetweenSpinsOnly) {
  d.tap("SlotBar/Play/Positive");
  // Two steps of play double the bet of 68 to 136. The next gold level costs 88 and keeps the two
  // steps, hence 176.
  EXPECT_EQ(d.read("SlotBar/TotalPlay/Label"), "136");
  d.tap("Gold Level/Plus");
  EXPECT_EQ(d.read("Gold Level/Value"), "88");
  EXPECT_EQ(d.read("SlotBar/TotalPlay/Label"), "176");
  d.run(1);
  d.picture("gravona_gold_bet.png");
  d.tap("TopBar/InfoBtn");
  d.run(0.5);
  EXPECT_TRUE(d.sees("Info/Pages"));
  EXPECT_EQ(d.read("Page/Pays/Pay 02/Odds 1"), "300");
  d.picture("gravona_info.png");
  d.tap("Pages/Sheet/Close");
  d.step();
  EXPECT_FALSE(d.sees("Info/Pages"));
  d.tap("SlotBar/SpinBtn");
  EXPECT_EQ(game->m_iTotalBet, 176);
}

TEST_F(GravonaGame, ACreditOutsideTheGatesEndsAutoSpin) {
  struct {
    int32_t min, max;
  } const gates[] = {{game->m_Client->money() + 1, 0}, {0, game->m_Client->money()}};
  bowl::Room& theme = game->m_Client->room;
  for (const auto& gate : gates) {
    theme.m_iMinGate = gate.min;
    theme.m_iMaxGate = gate.max;
    // Holding the spin button for 1.2 seconds brings up the choice of auto spins.
    d.press("SlotBar/SpinBtn");
    d.run(1.2);
    d.release();
    d.tap("SlotBar/AutoSpinPanel/Spin1Btn");
    d.run(0.5);
    ASSERT_TRUE(d.sees("TopFrame/MessageBox/Window"));
    EXPECT_EQ(game->m_stu, GV_MainGame::WAIT_SPIN_CLICK);
    d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
    d.run(1);
    EXPECT_FALSE(d.sees("SlotBar/AutoSpinBtn"));
    d.tap("SlotBar/Play/Positive");
  }
  // The minimum is 0 since the last pair, so both gates are now open and a normal spin must work
  // again.
  theme.m_iMaxGate = 0;
  spin();
}

TEST(GravonaCheats, ATesterChoosesTheNextResult) {
  // Set before the driver loads the scene, so that the game starts as a test version.
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  Driver d("gravona");
  int asked = -1;
  d.step();
  pX_cmdSender::Instance().setSendFunc(
      {}, [&asked](Va2::Common::Command& cmd) { asked = cmd.type() == 100 ? cmd.contentData()[0] : -1; });
  d.tap("CheatPanel/CheatBtn");
  const auto entries = scene::find("CheatPanel/CheatBtn/MenuBg/List/Entries")->children();
  EXPECT_EQ(entries.at(10)->first<Label>()->text, "Scatter 3");
  entries.at(10)->get<Button>()->click();
  // The entry at index 10 asks for 9, one less than its place in the list.
  EXPECT_EQ(asked, 9);
}

}  // namespace
