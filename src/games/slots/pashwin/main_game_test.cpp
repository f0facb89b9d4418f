#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/pashwin/main_game.h"

namespace {

using enum PW_Protocol::SymbolNum;
constexpr splash::Commands kCommands = PW_Protocol::kCommands;

struct Pashwin : testing::Test, LocalSlot {
  Pashwin() : LocalSlot("pashwin") {}
  template <class... A>
  void answer(uint8_t type, const A&... content) {  // once it is asked for
    ASSERT_TRUE(asks(type + splash::kRequest)) << int(type);
    LocalSlot::answer(type, content...);
  }
};

TEST_F(Pashwin, FreeGamesRunByThemselvesAndAddUp) {
  const std::vector<uint8_t> face{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 0, 1, 2, 3, 4};
  forge(kCommands.spin, PW_SpinAck{.m_uiTotalWin = 20, .m_vecMainReelFace = face, .m_ubHitFreeGame = 1});
  d.tap("SlotBar/SpinBtn");
  for (int left = PW_Protocol::kFreeTimes - 1; left >= 0; --left) {
    answer(kCommands.freeSpin,
           PW_FreeSpinAck{.m_iRemainingFreeTimes = left, .m_uiTotalWin = 10, .m_vecMainReelFace = face});
    EXPECT_TRUE(d.sees("Walls/Wall 2"));
    EXPECT_EQ(d.read("Free Counter/Played"), text::number(PW_Protocol::kFreeTimes - left));
    answer(kCommands.freeSpin + 1, left > 0 ? 1 : 0);
  }
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 30));
  EXPECT_EQ(d.read("Banner 1/Amount/Number"), "70");
  EXPECT_FALSE(d.sees("Walls/Wall 2"));
  d.tap("SlotBar/TakeBtn");
  reach(SlotRound::WAIT_SPIN_CLICK);
}

TEST_F(Pashwin, AJackpotThatComesWithFreeGamesIsPlayedBeforeTheirSpins) {
  const std::vector<uint8_t> face(slot::kCells);
  forge(kCommands.spin, PW_SpinAck{.m_vecMainReelFace = face, .m_ubHitFreeGame = 1});
  d.tap("SlotBar/SpinBtn");
  reach(SlotRound::DO_STOP);
  forge(kCommands.spin + 1, splash::PLAYER_STATE_JPGAME);
  reach(SlotRound::SHOW_JP_GAME);
  EXPECT_TRUE(d.sees("Walls/Wall 2"));
  ASSERT_TRUE(d.until([this] { return round.step() != SlotRound::SHOW_JP_GAME; }, 60));
  answer(kCommands.freeSpin, PW_FreeSpinAck{.m_vecMainReelFace = face});
  answer(kCommands.freeSpin + 1, splash::PLAYER_STATE_MAIN);
  reach(SlotRound::WAIT_SPIN_CLICK);
}

TEST_F(Pashwin, TheMessageBarSaysWhatTheMomentNeeds) {
  const auto says = [this] { return d.read("Message/Window/Frame/Text"); };
  EXPECT_EQ(says(), "Click SPIN to start loc");
  std::vector<PW_LineInfo> lines(PW_Protocol::kLines);
  lines[2] = lines[11] = {.m_vecLineSpace = {0}, .m_uiLineOdds = 8, .m_ubLineNum = 3, .m_uiLineWin = 40};
  forge(
      kCommands.spin,
      PW_SpinAck{.m_uiTotalWin = 80, .m_vecMainReelFace = std::vector<uint8_t>(slot::kCells), .m_vecLineInfo = lines});
  d.tap("SlotBar/SpinBtn");
  d.run(0.1);
  EXPECT_EQ(says(), "Good Luck loc");
  for (const char* words : {"You won 40 on line 3 loc", "You won 40 on line 12 loc", "Loc You won a total of 80"})
    EXPECT_TRUE(d.until([&] { return says() == words; }, 10)) << words;
  reach(SlotRound::WAIT_SPIN_CLICK);
  d.run(5);
  EXPECT_EQ(says(), "Loc You won a total of 80");
  d.tap("SlotBar/Play/Positive");
  EXPECT_EQ(says(), "Click SPIN to start loc");
}

TEST_F(Pashwin, ARefusedSpinStopsTheReelsAndIsTold) {
  replace(kCommands.spin, [] { return commandOf(kCommands.spin, -5); });
  d.tap("SlotBar/SpinBtn");
  d.run(2);
  EXPECT_TRUE(reels.isSpinFinish());
  EXPECT_TRUE(tells("Player Bet Value Not Enough."));
}

}  // namespace
