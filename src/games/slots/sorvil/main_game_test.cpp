#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/cheat/cheat_keys.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/sorvil/reel_ctl.h"
#include "games/slots/sorvil/rules/ways.h"

namespace Sorvil {
namespace {

using plexaslib::GameErrorCode;

struct SorvilGame : testing::Test, LocalSlot {
  SorvilGame() : LocalSlot("sorvil") {}
  static Cmd_MainGameSpinAck answerWith(const slot::Face& before) {
    const Face face{before, expanded(before, false)};
    const Evaluation result = evaluate(face, 50);
    return {.m_iTotalWin = result.totalWin,
            .m_vecBeforeReelMatrix = slot::inServerOrder(face.before),
            .m_vecAfterReelMatrix = slot::inServerOrder(face.after),
            .m_sLineInfo = result.lines};
  }
  void winFreeGamesInAutoPlay() {
    round.object().first<CheatKeys>()->chosen(DEF_CHEATKEY_FREEGAME);
    d.step(2);
    round.Bars->bottom().OnSpinNumberBtnClicked(2);
    d.until([this] { return d.sees("Wood/Dusk"); }, 30);
  }
  double secondsToStopOn(const slot::Face& face) {
    reels.Clear(), reels.Spin();
    d.run(1);
    const double from = Clock::now();
    reels.Stop(face);
    d.until([this] { return reels.isSpinFinish(); }, 20);
    EXPECT_TRUE(shows(face));
    return Clock::now() - from;
  }
};

TEST(SorvilReel, RestsOnASymbolWhateverTheFrameRate) {
  constexpr int64_t kBlock = 140'000;
  for (const float dt : {0.004f, 0.0167f, 0.03f})
    for (const int frames : {1, 7, 60}) {
      ReelMoveScript script;
      script.Play({}, kBlock);
      int64_t way = 0, written = -1;
      for (int i = 0; i < frames; ++i) way += script.step(dt);
      script.Stop();
      const int64_t told = way;
      for (int i = 0; i < 3000 && !script.beEnd(); ++i) {
        way += script.step(dt);
        if (const auto at = script.takeOverridePos()) written = *at;
      }
      EXPECT_TRUE(script.beEnd());
      EXPECT_EQ(written, (told / kBlock + 2) * kBlock - SCALE_VALUE);
      EXPECT_EQ(way, written + SCALE_VALUE + 3 * kBlock);
    }
}

TEST(SorvilReel, AShortStripIsRepeatedAndAResultLeavesWithIt) {
  Ring ring;
  EXPECT_THROW(ring.InitRing({}, 100, 5, 0), Error);
  ring.InitRing({1, 2, 3}, 100, 5, 1);
  EXPECT_EQ(ring.getViewValue(0).symbol, 2);
  ring.SetOverrideValue(ring.index() + 1, {7, 8, 9});
  EXPECT_EQ(ring.getViewValue(2), (Ring::Value{8, 1}));
  ring.ClearOverrideValue();
  for (int i = 0; i < 24; ++i) ring.move(-100);  // once round
  EXPECT_EQ(ring.getViewValue(2).row, Ring::NULL_VALUE);
}

TEST_F(SorvilGame, TwoScattersMakeEachOtherReelRunUpInItsTurn) {
  const slot::Face plain{0, 1, 2, 3, 4, 5, 0, 1, 2, 3, 4, 5, 0, 1, 2};
  slot::Face scatters = plain;
  scatters[0] = scatters[4] = SYMBOL_Scatter;
  const double usual = secondsToStopOn(plain);
  EXPECT_NEAR(secondsToStopOn(scatters), usual + 3 * 1.8, 0.4);
}

TEST_F(SorvilGame, ArrowsSplitCellsAndBothHalvesStayUntilTheNextSpin) {
  replace(SORVIL_G2U_MAINGAME_SPIN_ACK, [this] {
    return commandOf(SORVIL_G2U_MAINGAME_SPIN_ACK, 0, round.Link->count.now + 1,
                     answerWith({14, 1, 2, 0, 21, 4, 5, 0, 1, 3, 2, 0, 1, 2, 3}));
  });
  spin();
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(d.sees("Reel 1/Cell 2/Split"));
  EXPECT_TRUE(d.sees("Reel 1/Cell 3/Split"));
  EXPECT_FALSE(d.sees("Reel 1/Cell 1/Split"));
  EXPECT_TRUE(d.sees("Window/Reel 1/Place 3/Flames"));
  d.run(0.5);
  d.tap("Play/Negative");
  EXPECT_TRUE(d.sees("Reel 1/Cell 2/Split"));
  spin();
  EXPECT_FALSE(d.sees("Reel 1/Cell 2/Split"));
}

TEST_F(SorvilGame, AutoPlayGoesThroughFreeGamesByItself) {
  winFreeGamesInAutoPlay();
  d.until([this] { return !round.isAutoSpin() && round.step() == SlotRound::WAIT_SPIN_CLICK; }, 120);
  EXPECT_FALSE(d.sees("Wood/Dusk"));
}

TEST_F(SorvilGame, AutoPlayCanBeEndedInFreeGames) {
  winFreeGamesInAutoPlay();
  d.until([this] { return !reels.isSpinFinish(); }, 30);
  d.tap("SlotBar/AutoSpinBtn");
  EXPECT_FALSE(round.isAutoSpin());
  EXPECT_FALSE(d.sees("SlotBar/AutoSpinBtn"));
  EXPECT_TRUE(d.sees("SlotBar/StartBtn"));
  d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 120);
  d.run(5);
  EXPECT_TRUE(d.canTap("SlotBar/TakeBtn")) << "it is the player's to press again";
}

TEST_F(SorvilGame, ARefusedSpinIsToldAndCountedAndPlayGoesOn) {
  const int32_t counter = round.Link->count.now;
  spin();
  receive(commandOf(SORVIL_G2U_MAINGAME_SPIN_ACK, int32_t(Result::ERR_NUM_BET_LEVEL), 13));
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::BET_ERROR)));
  TopViewModel::Instance().ButtonClickMessageUI("Btn_Confirm");
  reach(SlotRound::WAIT_SPIN_CLICK);
  d.until([this] { return reels.isSpinFinish(); });
  EXPECT_EQ(round.Link->count.now, counter + 1);
}

}  // namespace
}  // namespace Sorvil
