#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/ombrisk/main_game.h"
#include "games/slots/ombrisk/show_result.h"
#include "games/slots/ombrisk/wheel_mgr.h"

namespace {

using plexaslib::GameErrorCode;
using enum Ombrisk_Protocol::Command;
using enum Ombrisk_Protocol::Cheat;

struct Ombrisk : testing::Test, LocalSlot {
  Ombrisk() : LocalSlot("ombrisk") {}

  // All of it 9s and 10s in turns, but for the top row.
  static std::vector<uint8_t> faceWith(std::vector<uint8_t> top) {
    for (int cell = 5; cell < 20; ++cell) top.push_back(cell % 2 ? 10 : 11);
    return top;
  }
  void answerSpin(PX31_MainSpinAck ack) {
    replace(MAIN_SPIN, [ack] { return commandOf(MAIN_SPIN, ack); });
  }
  void playOneFreeGame(const PX31_FreeSpinAck& ack) {
    answerSpin({.m_prizeType = 2, .m_mainReelFace = faceWith({13, 13, 13, 1, 2}), .m_freeGameTimes = 1});
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 40));
    replace(FREE_SPIN, [ack] { return commandOf(FREE_SPIN, ack); });
    d.picture("ombrisk_won.png");
    d.tap("Board Start");
    ASSERT_TRUE(d.until([this] { return d.read("Wilds/Number") == "4"; }, 20));
  }
};

TEST_F(Ombrisk, CubsBringTheWildsThatWin) {
  answerSpin({.m_prizeType = 1,
              .m_totalWin = 1000,
              .m_lineInfo = {{1, 1000, 3}},
              .m_mainReelFace = faceWith({4, 12, 4, 12, 7})});
  spin(CHEAT_FLAG_SUCCESS);
  ASSERT_TRUE(d.until([this] { return d.sees("Over the Reels/Wild 05"); }, 20));
  EXPECT_TRUE(reels.isSpinning(1)) << "the reels still turn";
  EXPECT_FALSE(d.sees("Over the Reels/Wild 13")) << "that one wins nothing";
  d.picture("ombrisk_cub.png");
  ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 20));
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(reels.face()[4], Ombrisk_Protocol::SYMBOL_WILD);
}

TEST_F(Ombrisk, FramesBeginWithThePanda) {
  answerSpin({.m_prizeType = 1,
              .m_totalWin = 20,
              .m_lineInfo = {{7, 10, 3}, {1, 10, 3}},
              .m_mainReelFace = faceWith({4, 1, 4, 5, 7})});
  spin();
  ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 20));
  std::string framed;
  const auto& cells = eng::scene::one<Ombrisk_ShowResultMgr>()->m_arrResultReel;
  d.run(1);
  for (size_t entry = 0; entry < cells.size(); ++entry)
    if (cells[entry]->m_imgWinFrame->object().active()) framed += eng::text::number(int64_t(entry)) + " ";
  EXPECT_EQ(framed, "4 8 ");
}

TEST_F(Ombrisk, ARefusedSpinStopsTheReelsAndIsTold) {
  answerSpin({.m_chargeResult = Ombrisk_Protocol::MONEY_NOT_ENOUGH_BET});
  d.tap("SlotBar/SpinBtn");
  d.run(2);
  EXPECT_TRUE(reels.isSpinFinish());
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH)));
}

TEST_F(Ombrisk, FreeGamesThatWinNothingEnd) {
  playOneFreeGame({.m_freeReelFace = faceWith({1, 2, 3, 4, 5})});
  ASSERT_TRUE(d.until([this] { return round.step() == SlotRound::WAIT_SPIN_CLICK; }, 40));
  EXPECT_FALSE(d.sees("Free Counter/Played"));
}

TEST_F(Ombrisk, TheTotalOfFreeGamesStaysUntilItIsTaken) {
  playOneFreeGame({.m_freeReelFace = faceWith({1, 2, 3, 4, 5}), .m_totalWin = 70});
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 60));
  EXPECT_EQ(d.read("Banner 1/Amount/Number"), "70");
  d.tap("SlotBar/TakeBtn");
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_FALSE(d.sees("Banner 1/Amount/Number"));
}

TEST_F(Ombrisk, CubsPullTheColumnsDownForTheBestWin) {
  const std::vector<uint8_t> sent = faceWith({4, 12, 12, 4, 7});
  const slot::Face face = Ombrisk_Protocol::kWindow.faceOf(sent);
  playOneFreeGame({.m_freeReelFace = sent, .m_totalWin = 70, .m_lineInfo = {{1, 70, 4}}, .m_thisTurnWin = 70});
  ASSERT_TRUE(d.until([this] { return reels.isSpinFinish() && d.sees("Falling/Panda 1"); }, 40));
  EXPECT_EQ(reels.face()[4], face[5]) << "the second reel stands a row too high";
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "0");
  ASSERT_TRUE(d.until([this] { return d.sees("Over the Reels/Wild 09"); }, 10));
  d.picture("ombrisk_catch.png");
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 60));
  EXPECT_EQ(reels.face(), face);
  EXPECT_FALSE(d.sees("Over the Reels/Wild 09"));
}

}  // namespace
