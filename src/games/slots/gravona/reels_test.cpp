/*
 * Runs the slot's real scene step by step and checks the reels, the flashing and blinking, the
 * coins, the growing reels, the high win panel and the base bet buttons. The fixture waits until
 * the game is ready for a spin; the tests then call the components directly, in the order the
 * game's flow would. Faces are lists of 15 cells, reel by reel from the left and top to bottom
 * within a reel, so cell 7 is the middle of the third reel.
 */
#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/slots/common/bowl/bowl_flight.h"
#include "games/slots/common/long_symbols/show_result.h"
#include "games/slots/gravona/main_game.h"

namespace {

using bowl::Face;
constexpr int32_t S = 14, W = 15, F = 16;

// The slot's own scene, waiting for a spin; the tests take the place of the game's flow.
struct GravonaReels : testing::Test {
  // Must stay the first member: it sets up the scene in which the members below are looked up, and
  // members are initialised in the order they are declared.
  Driver d{"gravona"};
  Ref<GV_MainGame> game = scene::one<GV_MainGame>();
  ColumnWheelMgr& wheels = *game->m_WheelMgr;
  // A cast to a reference throws if the scene holds another type, so a wrong scene fails here and
  // not later.
  LongShowResult& result = dynamic_cast<LongShowResult&>(*game->m_ShowResult);
  LongWheelChange& change = *game->m_WheelChange;

  GravonaReels() {
    d.until([this] { return game->m_stu == GV_MainGame::WAIT_SPIN_CLICK; });
  }

  void startSpin(const Face& face) {
    wheels.StartSpin();
    // The reels turn for a moment before the face comes, as they would while waiting for a reply.
    // The check for listening needs the face and so follows it.
    d.run(0.3);
    wheels.SetReelFace(face);
    wheels.ChkHaveListen();
  }

  // The reels stop one after the other; gives the seconds between them.
  std::vector<double> stop() {
    wheels.StopReel();
    std::vector<double> rested;
    const double from = Clock::now();
    // Watches one reel at a time, the next that has not rested yet, and gives up after 20 seconds;
    // the caller sees that as fewer than five values.
    while (rested.size() < 5 && Clock::now() < from + 20) {
      d.step();
      if (wheels.m_vecReel[rested.size()]->GetIsStop()) rested.push_back(Clock::now());
    }
    // Goes backwards, so each time is reduced by a predecessor that is still absolute: rests at
    // 1.1, 1.4 and 1.7 seconds after the start become 1.1, 0.3 and 0.3.
    for (size_t i = rested.size(); i-- > 1;) rested[i] -= rested[i - 1];
    if (!rested.empty()) rested[0] -= from;
    d.until([this] { return wheels.m_bAllStop; });
    return rested;
  }
  std::string shown(size_t reel) {  // with the hidden cells
    std::string all;
    // Cuts the four characters of "sym_" from the picture's name, so "sym_27" is listed as "27".
    for (const auto& cell : wheels.m_vecReel[reel]->m_vecImgCorrect) all += " " + cell->image().picture->name.substr(4);
    return all.substr(1);
  }
};

// A reel waits when the chain from the left has reached it over at least two reels. In the second
// case the second reel breaks the chain, so nothing waits. In the third, W continues it and the
// third reel waits, but has nothing to add. In the last the chain holds throughout, and the last
// three reels wait.
TEST_F(GravonaReels, StopOneAfterTheOtherAndWaitWhereAChainMayGoOn) {
  struct {
    Face face;
    std::array<bool, 5> waits;
  } const cases[] = {
      {{5, 9, 10, 11, 12, 13, 9, 10, 11, 12, 13, 9, 10, 11, 5}, {}},
      {{S, 9, S, 11, 12, 13, S, 10, 11, S, 13, 9, S, 10, 11}, {}},
      {{S, 9, S, 11, W, 13, 9, 10, 11, S, 13, 9, 10, 11, 5}, {false, false, true}},
      {{W, 9, 9, 11, S, 13, F, 10, 11, S, 13, 9, 10, 11, 5}, {false, false, true, true, true}},
  };
  for (const auto& c : cases) {
    startSpin(c.face);
    EXPECT_EQ(wheels.haveListen(), c.waits[2]);
    const std::vector<double> between = stop();
    ASSERT_EQ(between.size(), 5u);
    for (size_t reel = 0; reel < 5; ++reel) {
      const double expected = reel == 0 ? 1.1 : c.waits[reel] ? 2.2 : 0.3;
      // The tolerance is well below the gaps between 0.3, 1.1 and 2.2, so one kind of stop can't
      // pass for another.
      EXPECT_NEAR(between[reel], expected, 0.21) << "reel " << reel;
      // The cells include the hidden one on top, hence row + 1.
      for (size_t row = 0; row < 3; ++row)
        EXPECT_EQ(wheels.m_vecReel[reel]->m_vecImgCorrect[row + 1]->image().picture,
                  game->m_SpStorage->ChangeSprite(c.face[reel * 3 + row]));
      EXPECT_EQ(wheels.m_vecReel[reel]->object().pos().y, 0);
    }
    for (const Ref<Object>& frame : wheels.m_vecListenObj) EXPECT_FALSE(frame->activeSelf());
  }
}

// One step after the first reel rests all must have stopped, which the usual 0.3 seconds between
// reels would not allow.
TEST_F(GravonaReels, StopAtOnce) {
  startSpin({5, 9, 10, 11, 12, 13, 9, 10, 11, 12, 13, 9, 10, 11, 5});
  wheels.StopReelNow();
  d.until([this] { return wheels.m_vecReel[0]->GetIsStop(); }, 1);
  d.step();
  EXPECT_TRUE(wheels.m_bAllStop);
}

// The golden animals are 0 to 3 and their plain forms 5 to 8. Each level turns one more golden,
// from 3 downwards: at level 2 symbol 7 becomes 2, while 1 still shows as 6. Symbols 4 and 13 stay
// as they are.
TEST_F(GravonaReels, AnimalsAreGoldenByLevel) {
  struct {
    int32_t level, symbol;
    const char* picture;
  } const cases[] = {{0, 3, "sym_08"}, {1, 8, "sym_03"}, {2, 2, "sym_02"}, {2, 7, "sym_02"}, {2, 1, "sym_06"},
                     {3, 5, "sym_05"}, {4, 5, "sym_00"}, {0, 4, "sym_04"}, {0, 13, "sym_13"}};
  for (const auto& c : cases) {
    game->m_SpStorage->SetActiveSymbol(c.level);
    EXPECT_EQ(game->m_SpStorage->ChangeSprite(c.symbol)->name, c.picture) << c.level << " " << c.symbol;
  }
  // In the free game 13 gets the picture of 32; numbers outside the symbols have none.
  game->m_bIsInFree = true;
  EXPECT_EQ(wheels.m_vecReel[0]->pictureOf(13)->name, "sym_32");
  EXPECT_FALSE(game->m_SpStorage->ChangeSprite(33));
  EXPECT_FALSE(game->m_SpStorage->ChangeSprite(-1));
}

// The long symbol is 26, 27, 28 from top to bottom, but stands in the strip bottom first, as the
// strip enters from above. Whatever part the face shows, the hidden cells must hold the next
// piece: 27 above a top row of 28, or 28 below a bottom row of 27. The whole symbol has 32 on both
// sides.
TEST_F(GravonaReels, ALongSymbolGoesOnOutsideTheWindow) {
  wheels.setInFree(true);
  change._SetSpecialSymbol(1);  // 26, 27, 28
  wheels.setFreeStrips(bowl::Strips(5, {0, 13, 9, 14, 12, 32, 32, 28, 27, 26, 32, 32, 10, 11, 10}));
  startSpin({28, 9, 10, 27, 28, 9, 26, 27, 28, 9, 26, 27, 9, 10, 26});
  stop();
  // Eleven characters are four names of two digits, so the cell below the window is left out. In
  // the last two reels the cell above is dropped instead.
  EXPECT_EQ(shown(0).substr(0, 11), "27 28 09 10");
  EXPECT_EQ(shown(1).substr(0, 11), "26 27 28 09");
  EXPECT_EQ(shown(2), "32 26 27 28 32");
  EXPECT_EQ(shown(3).substr(3), "09 26 27 28");
  EXPECT_EQ(shown(4).substr(3), "09 10 26 27");
  // Place 9 of the strip holds 26; 28 is in the top row and 27 in the cell above it.
  EXPECT_EQ(wheels.m_vecReel[0]->m_free.index, 9) << "its top comes next";
}

// Cells of S flash as long as each reel from the left continues the chain. W continues it and
// sends coins, but does not flash. F sends coins too, yet carries the chain on only with a win:
// the last two cases have the same face, and cell 9 flashes in the second of them.
TEST_F(GravonaReels, ScattersFlashInAChainFromTheLeft) {
  struct {
    Face face;
    int32_t win;
    std::vector<size_t> flashing;
    std::vector<int32_t> coins;
  } const cases[] = {
      {{9, 9, 9, S, 9, 9, 9, 9, W, 9, 9, 9, 9, 9, 9}, 0, {}, {8}},
      {{9, 9, S, 9, S, 9, 9, 9, 9, S, 9, 9, 9, 9, 9}, 0, {2, 4}, {}},
      {{9, 9, 9, W, 9, 9, S, 9, 9, 9, 9, 9, 9, 9, 9}, 0, {}, {3}},
      {{S, 9, 9, W, 9, 9, S, 9, S, S, 9, 9, S, 9, 9}, 0, {0, 6, 8, 9, 12}, {3}},
      {{S, 9, 9, S, 9, 9, F, 9, 9, S, 9, 9, 9, 9, 9}, 0, {0, 3}, {6}},
      {{S, 9, 9, S, 9, 9, F, 9, 9, S, 9, 9, 9, 9, 9}, 5, {0, 3, 9}, {6}},
  };
  EXPECT_TRUE(result.ChkScatterShineStop());
  for (const auto& c : cases) {
    std::vector<int32_t> coins;
    // Set anew in each round, because it refers to that round's list.
    result.wildStopped.set([&coins](int32_t cell) { coins.push_back(cell); });
    result.ChkReelStopAni({.face = c.face, .m_iTotalWin = c.win}, false);
    // Stands in for the reels' own stops, which come from left to right.
    for (int32_t reel = 0; reel < 5; ++reel) result.ReelStopSymEft(reel, false);
    std::vector<size_t> flashing;
    for (size_t cell = 0; cell < 15; ++cell)
      if (!result.m_vecScatterShine[cell]->GetComplete()) flashing.push_back(cell);
    EXPECT_EQ(flashing, c.flashing);
    EXPECT_EQ(coins, c.coins);
    EXPECT_EQ(result.m_bHaveWildSym, !c.coins.empty());
    EXPECT_TRUE(d.until([this] { return result.ChkScatterShineStop(); }, 2.1));
  }
}

// Cell 0 belongs to the win and cell 1 does not. While the blink is on, the first has frame and
// symbol and the second a veil; while it is off, the symbol alone remains. After the reset nothing
// may come back, even 3 seconds later.
TEST_F(GravonaReels, WinsBlinkInTheirFrames) {
  const bowl::Spin spin{false, {5, 9, 9, 9, 5, 9, 5, 9, 9, 9, 9, 9, 9, 9, 9}, 10, 0, {1, 0, 0, 0, 1, 0, 1}};
  wheels.SetReelFaceNow(spin.face);
  result.ChkReelStopAni(spin, false);
  result.WinFrameShow();
  result.ShowSingleSymbol();
  const auto seen = [this] {  // frame, veil and symbol of the cells 0 and 1
    std::string all;
    for (size_t cell = 0; cell < 2; ++cell) {
      all += result.m_vecImgWinFrame[cell]->color.a > 0 ? 'F' : '-';
      all += result.m_vecImgWinFrameDark[cell]->color.a > 0 ? 'V' : '-';
      all += result.m_vecUiaSymAni[cell]->object().active() ? 'S' : '-';
    }
    return all;
  };
  EXPECT_EQ(seen(), "F-S-V-");
  d.run(2.1);
  EXPECT_EQ(seen(), "--S---");
  d.run(0.5);
  EXPECT_EQ(seen(), "F-S-V-");
  d.picture("gravona_win_frames.png");
  result.WinFrameInit();
  result.SymAniClose();
  d.run(3);
  EXPECT_EQ(seen(), "------");
}

// The flight takes 30 steps. After 15 the coin is at half its height, 50, but at -250 it is well
// beyond the straight middle of -160, and it has not begun to shrink. After 30 it is in the bowl
// and fully shrunk, and one more step reports the end.
TEST(GravonaCoins, SwingToTheSideAndIntoTheBowl) {
  BowlFlight flight({150, -50}, {-470, 150}, -450 - 150);
  const auto fly = [&flight](int steps) {
    bool flying = true;
    while (steps-- > 0) flying = flight.fly(0.031f);
    return flying;
  };
  EXPECT_TRUE(fly(15));
  EXPECT_NEAR(flight.place().x, -250, 0.01);
  EXPECT_NEAR(flight.place().y, 50, 0.01);
  EXPECT_EQ(flight.shrunk(), 0);
  EXPECT_TRUE(fly(15));
  EXPECT_NEAR(flight.place().x, -470, 0.01);
  EXPECT_NEAR(flight.place().y, 150, 0.01);
  EXPECT_EQ(flight.shrunk(), 1);
  EXPECT_FALSE(fly(1));
}

// Two wilds with four coins each, plus a trail for each wild, make ten objects. All must be gone
// before the manager counts as complete.
TEST_F(GravonaReels, EachWildSendsItsCoins) {
  BowlWildObjMgr& wilds = *game->m_WildObjMgr;
  EXPECT_TRUE(wilds.GetAllComplete());
  wilds.SetCoinCount(4);
  wilds.ShowWildStopObj(3);
  wilds.ShowWildStopObj(13);
  d.run(0.5);
  EXPECT_EQ(wilds.m_goCoinGroup->children().size(), 2u * (4 + 1)) << "coins and a trail each";
  EXPECT_FALSE(wilds.GetAllComplete());
  d.run(2.5);
  EXPECT_TRUE(wilds.GetAllComplete());
  EXPECT_TRUE(wilds.m_goCoinGroup->children().empty());
}

// The three covers belong to the middle reels. With 28 in the top row two pieces are missing
// above, so the pack shrinks to 0.63 and moves down; with 26 and 27 at the bottom one is missing,
// and 0.75 is enough. A symbol that is already whole, as on the fourth reel of the second case,
// makes nothing grow.
TEST_F(GravonaReels, GrowSoThatTheLongSymbolShowsWhole) {
  struct {
    Face face;
    float scale, height;
    std::array<bool, 3> grown;
  } const cases[] = {
      {{9, 9, 9, 9, 9, 9, 28, 9, 10, 9, 9, 9, 9, 9, 9}, 0.63f, -66.5f, {false, true, false}},
      {{9, 9, 9, 9, 26, 27, 9, 9, 9, 26, 27, 28, 9, 9, 9}, 0.75f, -43, {true, false, false}},
      {{9, 9, 9, 26, 27, 28, 9, 9, 9, 9, 9, 9, 9, 9, 9}, 0.93f, 0, {}},
  };
  change._SetSpecialSymbol(1);
  for (const auto& c : cases) {
    change.start(change.ShowLongReel(c.face));
    d.run(1.6);
    EXPECT_FLOAT_EQ(change.m_goScalePack->scale().x, c.scale);
    EXPECT_FLOAT_EQ(change.m_goScalePack->pos().y, c.height);
    for (size_t k = 0; k < 3; ++k) {
      EXPECT_EQ(change.m_vecReelCover[k]->object().active(), c.grown[k]);
      // 390 is the height of three rows of 130, the size of a cover that has not grown.
      EXPECT_EQ(change.m_vecReelCover[k]->object().size().y > 390, c.grown[k]);
    }
    change.start(change.LongSymbolReturn());
    d.run(2.1);
    EXPECT_FLOAT_EQ(change.m_goScalePack->scale().x, 0.93f);
    EXPECT_FLOAT_EQ(change.m_vecReelCover[1]->object().size().y, 390);
  }
}

// A grown face has five cells per reel. The second reel's 9, 10, 26 gains 27 and 28 below, and the
// third's 28, 9, 10 gains 26 and 27 above. The fourth does not grow and is padded with 33.
// Changing the third reel's top cell must be noticed.
TEST_F(GravonaReels, AGrownReelThatTheServerSeesOtherwiseIsAnError) {
  change._SetSpecialSymbol(1);
  bowl::Spin spin{.face = {9, 9, 9, 9, 10, 26, 28, 9, 10, 9, 9, 9, 9, 9, 9},
                  .grownFace = {0, 0, 0, 0, 0, 9, 10, 26, 27, 28, 26, 27, 28, 9, 10, 33, 33, 9, 9, 9, 0, 0, 0, 0, 0}};
  EXPECT_TRUE(change.CompareData(spin));
  spin.grownFace[10] = 9;
  EXPECT_FALSE(change.CompareData(spin));
}

TEST_F(GravonaReels, AHighWinRollsUpOnItsPanel) {
  for (int32_t level = 0; level < 3; ++level) {
    game->m_ShowWin->ShowWin(level, 2040);
    // Long enough for the amount to finish rolling, as the final number is what gets read.
    d.run(6);
    EXPECT_EQ(d.read("Big Win/Panel/Amount"), "2,040");
    EXPECT_EQ(d.sees("Mega Tree/Level 3"), level == 2);
    d.picture("gravona_high_win_" + std::to_string(level) + ".png");
    game->m_ShowWin->ShowWinInit();
    d.step();
    EXPECT_FALSE(d.sees("Big Win/Panel"));
  }
}

// The buttons step through the base bets and go round at both ends, from 128 up to 48 and back.
// Both labels are read together, so that the total is seen to follow the level.
TEST_F(GravonaReels, TheBaseBetGoesWithTheGoldSymbolLevel) {
  const auto bet = [this] { return d.read("Gold Level/Value") + "*" + d.read("SlotBar/TotalPlay/Label"); };
  BaseBetCover& cover = dynamic_cast<BaseBetCover&>(*game->m_SlotBarCover);
  cover.SetBaseForce(108);
  EXPECT_EQ(bet(), "108*108");
  EXPECT_EQ(cover.GetNowBaseIndex(), 3);
  d.tap("Gold Level/Plus");
  EXPECT_EQ(bet(), "128*128");
  EXPECT_TRUE(cover.GetJpOpenClose());
  d.tap("Gold Level/Plus");
  EXPECT_EQ(bet(), "48*48") << "round the end";
  d.tap("Gold Level/Minus");
  EXPECT_EQ(cover.GetNowBase(), 128);

  // A level is skipped when line bet times base bet exceeds the credit. At 700, going down from
  // 128 passes 108, which would cost 75,600, and ends at 68 for 47,600. At 900 even 68 costs
  // 61,200, so the level stays at 48 and a warning appears.
  struct {  // the credit is 50,000; from the level of 128 or the lowest
    int32_t lineBet, from;
    const char* button;
    int32_t baseBet;
    bool warned;
  } const cases[] = {{700, 128, "Minus", 68, false}, {700, 68, "Plus", 48, false},  {700, 48, "Plus", 68, false},
                     {900, 48, "Plus", 48, true},    {2000, 48, "Minus", 48, true}, {1, 48, "Minus", 128, false}};
  for (const auto& c : cases) {
    cover.SetBaseForce(c.from);
    game->m_SlotBar->SetBetForce(c.lineBet);
    d.tap(std::string("Gold Level/") + c.button);
    EXPECT_EQ(cover.GetNowBase(), c.baseBet) << c.lineBet << c.button;
    EXPECT_EQ(TopViewModel::Instance().IsShowMessageUI(), c.warned) << c.lineBet << c.button;
    // Closes the warning, which would otherwise still be up in the next round.
    if (c.warned) TopViewModel::Instance().ExecuteDefaultCB();
    d.run(0.5);
  }

  cover.SetGoldPosiNegaBtnsDisable(true);
  d.step();
  EXPECT_FALSE(cover.m_btnGoldSymPositive->interactable);
}

}  // namespace
