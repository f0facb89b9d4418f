#include <gtest/gtest.h>

#include "engine/ui/input_source.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/gondrel/rules/records.h"
#include "games/slots/gondrel/rules/win_sound.h"

namespace {

TEST(Gondrel, AWinSoundsByWhatHasWonIt) {
  using enum gondrel::WinSound;
  const Slot_LineInfo three{3, {}, 1, 3, 5, 1}, four{3, {}, 1, 4, 5, 1}, doubled{3, {}, 1, 3, 5, 2};
  const Slot_LineInfo scatters{Gondrel_Protocol::Scatter, {}, 0, 4, 5, 1},
      twoScatters{Gondrel_Protocol::Scatter, {}, 0, 2, 5, 1};
  EXPECT_EQ(gondrel::winSoundOf({three}), ByOdds);
  EXPECT_EQ(gondrel::winSoundOf({three, doubled}), Wild);
  EXPECT_EQ(gondrel::winSoundOf({doubled, twoScatters}), Scatter);
  EXPECT_EQ(gondrel::winSoundOf({twoScatters, four}), OfAKind);
  EXPECT_EQ(gondrel::winSoundOf({scatters}), Scatter);
}

TEST(Gondrel, FreeGamesCanBeWonAgain) {
  LocalSlot slot("gondrel");
  slot.spin(Gondrel_Protocol::kFreeAgainKey);
  slot.d.until([&] { return slot.d.canTap("SlotBar/StartBtn"); });
  slot.d.tap("SlotBar/StartBtn");
  slot.d.until([&] { return slot.d.sees("Free Games/Again"); });
  EXPECT_EQ(slot.d.read("Free Counter/Total"), "15");
  slot.playOut();
  EXPECT_EQ(slot.round.play.m_iFreeGameRunCnt, 30);
}

TEST(Gondrel, ABannerLeavesTheReelsToAPlayerWhoTouchesThem) {
  constexpr int32_t kTenTimesKey = 1;
  LocalSlot slot("gondrel");
  const auto touchTheReels = [&slot] {
    for (const bool isDown : {true, false}) {
      input::push(0, {640, 300}, isDown);
      slot.d.step();
    }
  };
  slot.spin(kTenTimesKey);
  slot.d.until([&] { return slot.d.sees("Banners/Shade"); });
  touchTheReels();
  EXPECT_TRUE(slot.d.sees("Banners/Stage/Banner 1")) << "it still counts";
  slot.reach(SlotRound::WAIT_SPIN_CLICK);
  slot.d.run(0.3);
  EXPECT_FALSE(slot.d.sees("Banners/Shade"));
  EXPECT_TRUE(slot.d.sees("Banners/Stage/Banner 1"));
  touchTheReels();
  EXPECT_FALSE(slot.d.sees("Banners/Stage/Banner 1"));
  EXPECT_EQ(slot.d.read("SlotBar/Win/Label"), text::number(slot.round.play.m_iTotalWin));
}

}  // namespace
