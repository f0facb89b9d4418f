// Haldrune, and with it the round and the protocol that the line slots share.
#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "engine/scene/scene.h"
#include "games/slots/common/rules/line_slot_server.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/haldrune/feature_wild.h"
#include "games/slots/haldrune/rules/records.h"

namespace {

using namespace line_slots;
using plexaslib::GameErrorCode;

struct Haldrune : testing::Test, LocalSlot {
  // Fifteen symbols without a wild (10) or a scatter (11).
  const std::vector<uint8_t> plain{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 4, 3, 0, 1, 2};
  Haldrune() : LocalSlot("haldrune") {}
  // Sends a join answer of the test's own, so that a test can begin in an interrupted round or in
  // a room with other limits.
  void joinWith(const RecoverData& recovery, ThemeSettings theme = scriptedTheme()) {
    receive(commandOf(JOIN_LOBBY_COMPLETE, 0, 0, 100, theme, HDR_GameSettings{scriptedPayTable(), {8, 12, 15}},
                      recovery, JPSetting{}));
  }
};

TEST_F(Haldrune, AWinWithABannerWaitsToBeTaken) {
  // The local server answers this key with a win of 150. The take button is waited for only when
  // the rate reaches a banner tier.
  spin(HDR_Protocol::TenTimes);
  d.until([this] { return d.canTap("SlotBar/TakeBtn"); });
  EXPECT_TRUE(d.sees("Banners/Stage/Banner 1"));
  EXPECT_EQ(round.play.m_iTotalWin, 150);
  EXPECT_TRUE(shows(round.play.m_vecReelMatrix));
  playOut();
  EXPECT_FALSE(d.sees("Banners/Stage/Banner 1"));
}

TEST_F(Haldrune, FreeGamesHaveAWildReelAndEndOnTheFaceThatWonThem) {
  spin(HDR_Protocol::Scatter_X3);
  d.until([this] { return d.canTap("SlotBar/StartBtn"); });
  // Kept now, because the free spins will change the face.
  const slot::Face won = reels.face();
  // Three scatters pick the first of the counts sent at the join: 8 of {8, 12, 15}.
  EXPECT_EQ(d.read("Free Games/Won/Number"), "8");
  d.tap("SlotBar/StartBtn");
  // Caught while it is up, since the list of wild reels is emptied when the reels have stopped.
  d.until([] { return scene::one<HDR_FeatureWild>()->isShown(); });
  playOut();
  EXPECT_EQ(round.play.m_iFreeGameRunCnt, 8);
  EXPECT_TRUE(shows(won));
}

TEST_F(Haldrune, InterruptedFreeGamesGoOnAtTheirBet) {
  // The 45 comes back below as the total bet and the 5 as the games played.
  joinWith({GAME_STU_FREEGAME, 3, 45, 5, 12, 700, plain, plain});
  d.until([this] { return d.canTap("SlotBar/StartBtn"); });
  EXPECT_TRUE(d.sees("Free Games/Back"));
  EXPECT_EQ(d.read("Free Counter/Played"), "5");
  EXPECT_EQ(round.Bars->bottom().GetNowTotalBet(), 45);
  // The message holds the face in the server's order, so it is converted before it is compared
  // with the reels.
  EXPECT_TRUE(shows(slot::ChangeReelMatrix(plain)));
}

TEST_F(Haldrune, ARefusedSpinStopsOnTheLastFace) {
  const slot::Face before = reels.face();
  forge(MAIN_GAME_SPIN, ErrorCode::CHARGE_TIMEOUT);
  spin();
  d.run(2);
  EXPECT_TRUE(tells(refusalText("CHARGE_TIMEOUT", 5) + "(# 5 )"));
  EXPECT_TRUE(reels.isSpinFinish() && shows(before));
}

TEST_F(Haldrune, AWinAboveTheHighestOddsOnAllLinesIsNotShown) {
  // The limit is 10000 on each of 15 lines, 150000 in all. Exactly that much is played out, and
  // one more brings the error message.
  constexpr int32_t code = GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK, kMost = 10000 * 15;
  forge(MAIN_GAME_SPIN, 0, HDR_MainSpinAck{kMost, plain, {}});
  spin();
  playOut();
  forge(MAIN_GAME_SPIN, 0, HDR_MainSpinAck{kMost + 1, plain, {}});
  spin();
  d.run(3);
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(code) + "(2011)"));
  // The rejected answer does not move the round on.
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_ACK);
}

TEST_F(Haldrune, APlayerBelowTheRoomsMinimumCanNotSpin) {
  joinWith({GAME_STU_MAINGAME, 0, 0, 0, 0, 0, plain, plain}, {20000, 0, 1, 1, 5, {0, 1, 2, 5}});
  // The 0 in the list that was sent does not become a bet level.
  EXPECT_EQ(round.room.m_vecBetLevel, (std::vector{1, 2, 5}));
  d.tap("SlotBar/SpinBtn");
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM)));
  EXPECT_TRUE(reels.isSpinFinish());
}

}  // namespace
