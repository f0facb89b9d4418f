/*
 * Plays Harrowind's main game through its scene and checks what the player would see. The fixture
 * joins a local slot in the main game; from there a test can rejoin in another state, put its own
 * answer in place of the server's, or spin with a cheat key. Tests move time on themselves, so
 * each expectation belongs to a known moment of the round. The visit test and the test of the
 * fever rule need no fixture.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/ui/input_source.h"
#include "framework/game/bars/slot_bar.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/harrowind/bonus1_spin.h"
#include "games/slots/harrowind/rules/local_server.h"
#include "games/test/game_visit.h"

namespace {

using namespace Harrowind;

// The local server lets a player join in the middle of the board walk.
struct HarrowindGame : testing::Test, LocalSlot {
  HarrowindGame() : LocalSlot("harrowind/HarrowindMainGame") { rejoin({}); }

  // The answer is replaced before the tap, because the tap is what asks for it. The lambda keeps
  // its own copy of the answer, as callers pass temporaries.
  void deal(const CMD_MainSpinAck& ack) {
    replace(Protocol::MAIN_SPIN, [ack] { return commandOf(Protocol::MAIN_SPIN, ack); });
    d.tap("SlotBar/SpinBtn");
  }
  // The recovery is taken by value, and its main face and line bet are overwritten, so a caller's
  // values for these two are lost.
  void rejoin(CMD_RecoverData recovery, int32_t minGate = 0, int32_t maxGate = 1'000'000) {
    recovery.m_mainReelFace = {7, 1, 2, 3, 4, 5, 6, 7, 4, 3, 1, 2, 3, 4, 6};
    recovery.m_curLineBet = 10;
    receive(commandOf(Protocol::JOIN_LOBBY_COMPLETE,
                      CMD_JoinLobbyComplete{
                          {.m_betLevel = {1, 10}, .m_maxGate = maxGate, .m_minGate = minGate}, usualOdds(), recovery}));
  }
};

TEST_F(HarrowindGame, AnInterruptedRoundGoesOnWhereItWas) {
  // Fives lie on the X of cells 0, 2, 4, 6 and 8 and on cell 1, to which the last spin gave the
  // number 6. The scene counts from one, so cell 1 is Number 2.
  CMD_RecoverData fever{.m_curTotalWin = 40,
                        .m_recoverState = Define::RECOVER_FEVER_GAME,
                        .m_feverReelFace = {5, 5, 5, 2, 5, 2, 5, 7, 5, 4, 8, 4, 3, 6, 3},
                        .m_lastHitNum = {0, 6},
                        .m_feverSymbol = 5};
  CMD_RecoverData gifts{.m_recoverState = Define::RECOVER_BONUS_XMAS};
  // The 3 is the extra odds. The 8 in the list is BONUS1_EXIT, which stands where an item has been
  // won.
  gifts.m_recoverBonusXmas = {Define::RECOVER_BONUS1_SPIN_REQ, 3, 0, 0, 0, 2, {1, 8, 3, 4, 5, 6, 7}};
  CMD_RecoverData walk{.m_recoverState = Define::RECOVER_BONUS_LION};
  // On square 15 with the odds doubled: the first prize pays 20 times the bet, so its row reads
  // x40.
  walk.m_recoverBonusLion = {2, 15, 2, BoardWalk::usualBoard()};
  CMD_RecoverData oven{.m_recoverState = Define::RECOVER_BONUS_KITCHEN};
  oven.m_recoverBonusKitchen.m_bonusKitchenItem = {0, 3, 0, 0, 5};
  const struct {
    const CMD_RecoverData& recovery;
    const char *place, *text, *shows;
  } cases[] = {{fever, "Fever/Number 2/Text", "6", "Fever/Fire 2"},
               {gifts, "Gift Table/Pays/Row 1/Odds", "x36", "Gift Table/Table/Cloth"},
               {walk, "Prizes/Prize 1/Odds", "x40", "Board Walk/Squares"},
               {oven, "Pays/Row 6/Odds", "x2", "Happy Oven/Oven/Open"}};
  for (const auto& each : cases) {
    rejoin(each.recovery);
    d.run(1);
    EXPECT_TRUE(d.sees(each.shows)) << each.shows;
    EXPECT_EQ(d.read(each.place), each.text);
  }
  // All joins use the same scene, so a join has to clear away the round before it as well as show
  // its own.
  rejoin({});
  EXPECT_TRUE(d.sees("Main/Reels") && !d.sees("Happy Oven/Oven/Open") && !d.sees("Fever/Fire 2"));
}

TEST_F(HarrowindGame, TheGiftTableStopsAtAnyFrameRate) {
  rejoin({.m_recoverState = Define::RECOVER_BONUS_XMAS});
  Bonus1Spin& table = *scene::one<Bonus1Spin>();
  // The rate must be a double, or 1 / rate below would be an integer division and give 0.
  for (const double rate : {20, 30, 45, 60}) {
    const eng::Run spin = table.start(table.PlaySpin());
    // The result is set before the first frame. Then fifteen seconds pass in equal steps, 300
    // frames at a rate of 20 and 900 at 60.
    table.SetSpinResult(3);
    for (int frame = 0; frame < 15 * rate; ++frame) eng::Loop::frame(1 / rate);
    EXPECT_FALSE(spin.running()) << rate << " frames a second";
  }
}

TEST(HarrowindVisit, ALostLinkDuringAnySpecialRoundLeadsBackToIt) {
  GameVisit visit{{"harrowind"}};
  visit.enter(gamePlayers().front());
  for (const char* deal : {"fever", "gifts", "oven"}) visit.dropDuring(deal);
}

TEST_F(HarrowindGame, AFeversPatternStopsFirstAndASixthSymbolSpoilsIt) {
  // Six fives: five fill the X on the first three reels, and the one on cell 10 lies outside it,
  // so there is no fever.
  const slot::Face face{5, 1, 5, 2, 5, 2, 5, 7, 5, 4, 5, 4, 3, 6, 3};
  std::string rested;
  reels.rests.add([&rested](int cell) { rested += text::number(cell) + " "; });
  deal({.m_mainReelFace = face});
  d.until([&] { return rested == "0 2 4 6 8 "; }, 5);
  // For this long after the X has stopped, no other cell may come to rest.
  d.run(1.5);
  EXPECT_EQ(rested, "0 2 4 6 8 ");
  // The gaps of the X stop next, then the last two reels; the wait ends inside the fourth reel,
  // with four cells to go.
  d.until([&] { return rested.ends_with("9 10 "); }, 5);
  d.run(1.3);
  EXPECT_EQ(rested, "0 2 4 6 8 1 3 5 7 9 10 11 12 13 14 ");
}

TEST_F(HarrowindGame, InTurboModeTheResultFollowsAFullTeaserAtOnce) {
  scene::one<PX_SlotBar>()->OnTurboBtnClicked();
  ASSERT_TRUE(round.Bars->isTurboMode());
  deal({.m_mainReelFace = {5, 1, 5, 2, 5, 2, 5, 7, 5, 4, 5, 4, 3, 6, 3}});
  ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 15));
  d.run(0.1);
  EXPECT_EQ(round.step(), SlotRound::SHOW_RESULT);
}

TEST_F(HarrowindGame, AFeverIsPlayedInTheOpenAndAddsToWhatItsSpinHasWon) {
  // The face of this cheat pays two lines besides its fever, so a show comes before the Start
  // button.
  spin(Define::CHEAT_FEVER_LION);
  ASSERT_TRUE(d.until([this] { return d.sees("Big Win/Show/Win"); }, 20));
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 20));
  EXPECT_FALSE(d.sees("Big Win/Show/Win") || d.sees("Big Win/Shade"));
  const int32_t before = round.play.m_iTotalWin;
  // This answer ends the fever at its first spin. Its 50 is the fever's own win, to which the game
  // must add what the main spin brought.
  replace(Protocol::FEVER_SPIN, [face = round.play.m_vecReelMatrix] {
    return commandOf(Protocol::FEVER_SPIN,
                     CMD_FeverSpinAck{.m_feverReelFace = face, .m_beEnd = true, .m_totalWin = 50});
  });
  playOut();
  EXPECT_EQ(d.read("SlotBar/Win/Label"), text::number(before + 50, "#,0"));
}

TEST_F(HarrowindGame, AShowBeginsAboveTenTimesTheBetAndGoesAtATouch) {
  // The limit itself starts no show: 90 stays quiet and 91 does not.
  for (const int32_t win : {90, 91}) {
    deal({.m_prizeType = Define::PRIZE_WIN,
          .m_totalWin = win,
          .m_lineInfo = {{1, win, 3}},
          .m_mainReelFace = {2, 1, 3, 2, 1, 3, 4, 1, 5, 7, 7, 2, 6, 6, 4}});
    d.run(6);
    EXPECT_EQ(d.sees("Big Win/Show/Win"), win > 90) << win;
    playOut();
  }
  EXPECT_TRUE(d.sees("Big Win/Show/Win"));
  // The last show is still up after playOut. Press and release each get a frame of their own.
  for (const bool isDown : {true, false}) {
    input::push(0, {640, 300}, isDown);
    d.step();
  }
  EXPECT_FALSE(d.sees("Big Win/Show/Win"));
}

TEST(HarrowindRules, EachCellThatAFeverTurnsShowsAPicture) {
  for (int symbol = Define::SYMBOL_LION; symbol <= Define::SYMBOL_LAMP; ++symbol) {
    for (const double drawn : {0.01, 0.5, 0.99}) {
      slot::Face face(Define::kCells, Define::SYMBOL_WILD);
      // The draws alternate between 0.99 and the tested value, starting with 0.99. The face starts
      // as fifteen wilds, so a cell left unturned would fail the check.
      turnFever(face, uint8_t(symbol), [drawn, nth = 0]() mutable { return nth++ % 2 ? drawn : 0.99; });
      EXPECT_TRUE(std::ranges::all_of(face, isPicture)) << symbol << " " << drawn;
    }
  }
}

TEST_F(HarrowindGame, ACreditOutsideTheRoomsLimitsIsToldBeforeTheCellsSpin) {
  using plexaslib::GameErrorCode;
  const int32_t money = round.Link->money();
  // A credit equal to the lower limit may spin, while one equal to the upper limit, as in the
  // second join, is refused. The credit is read again there because the spin between may have
  // changed it.
  rejoin({}, money, money + 1);
  spin();
  playOut();
  rejoin({}, 0, round.Link->money());
  d.tap("SlotBar/SpinBtn");
  d.run(0.3);
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::EXPIRE_MAX_CREDIT)));
  EXPECT_TRUE(reels.isSpinFinish());
}

TEST_F(HarrowindGame, ARefusedBetIsToldAndTheCellsComeToRest) {
  // A refusal carries no face, so the cells have to stop without one.
  deal({.m_chargeResult = Define::CODE_MONEY_NOT_ENOUGH_BET});
  d.run(1);
  EXPECT_TRUE(reels.isSpinFinish());
  reach(SlotRound::WAIT_SPIN_CLICK);
}

}  // namespace
