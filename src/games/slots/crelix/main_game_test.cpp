#include <gtest/gtest.h>

#include <numeric>

#include "app/config/game_error_code.h"
#include "engine/scene/scene.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/crelix/feature_mgr.h"
#include "games/slots/crelix/jp_wheel_mgr.h"
#include "games/slots/crelix/main_game.h"
#include "games/slots/crelix/rules/tables.h"

namespace {

using enum Crelix777_Protocol::Command;
using plexaslib::GameErrorCode;

struct Crelix : testing::Test, LocalSlot {
  Crelix777_MainGame& game = dynamic_cast<Crelix777_MainGame&>(round);
  Crelix() : LocalSlot("crelix") {}
  static std::string wordsOf(const Crelix777_FeatureMgr& small, std::string_view path) {
    return small.object().find(path)->first<Label>()->text;
  }
};

TEST(CrelixRules, AFaceIsSentRowByRowFromTheBottom) {
  std::vector<int32_t> sent(15);
  std::iota(sent.begin(), sent.end(), 0);
  EXPECT_EQ(crelix::fixReelMatrix(5, sent), (slot::Face{10, 5, 0, 11, 6, 1, 12, 7, 2, 13, 8, 3, 14, 9, 4}));
  sent.pop_back();
  EXPECT_ANY_THROW(crelix::fixReelMatrix(5, sent));
}

TEST(CrelixRules, AFeatureIsReadFromItsBytes) {
  GameLink::Command reply = commandOf(FEATURE_SPIN, 2, 5, 1, 800, 4, 2);
  for (const int byte : {1, 0, 6, 0, 0, 0, 0, 0, 1}) reply.WriteObject(uint8_t(byte));
  reply.ResetContentPosition();
  const auto data = reply.ReadObject<Crelix777_FeatureData>();
  EXPECT_EQ(std::tie(data.m_iWinType, data.m_iWinScore, data.m_iWinExtraOdds), std::tuple(5, 800, 2));
  EXPECT_EQ(data.m_vec_iReelData, std::vector{6});
  EXPECT_TRUE(data.m_bBigWheelFlag && !reply.underrun());
}

TEST(CrelixRules, TheWheelTeasesWithTheBetterNeighbour) {
  const std::vector<int64_t> prizes{9, 2, 3, 8, 4, 1};
  EXPECT_EQ(crelix::teasingCurve(prizes, 0), 2);  // a peak, and the next is better than the last
  EXPECT_EQ(crelix::teasingCurve(prizes, 2), 1);
  EXPECT_EQ(crelix::teasingCurve(prizes, 4), 2);
}

TEST_F(Crelix, TheWildTopPrizeHasTheBetsShareOfTheBoard) {
  const Crelix777_FeatureMgr& wild = *game.FeatureMgr[4];
  EXPECT_EQ(wordsOf(wild, "Open/Side/Table/Top"), "500969");  // 500, and 70 of 71,495,688: more than 32 bits hold
  receive(commandOf(BROADCAST_CRELIXJP, 1'000'000));
  EXPECT_EQ(wordsOf(wild, "Open/Side/Table/Top"), "7500");
  for (int i = 0; i < 3; ++i) d.tap("Negative");
  EXPECT_EQ(wordsOf(wild, "Open/Side/Table/Top"), "350");
}

TEST_F(Crelix, ARoundRunsThroughTwoSlotsAndTheWheelAndLeavesThemParked) {
  spin();
  EXPECT_FALSE(game.FeatureMgr[1]->isParked());
  d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 90);
  d.tap("SlotBar/StartBtn");
  d.until([this] { return round.Link->lastRequest() == CRELIXJP_SETTLE; });
  EXPECT_NEAR(scene::one<Crelix777_JPWheelMgr>()->m_tfWheel->angles().z, 360 - 3 * 30, 0.1);
  d.until([this] { return d.canTap("SlotBar/TakeBtn"); });
  EXPECT_EQ(round.play.m_iTotalWin, 2500 + 8 * 500);
  playOut();
  EXPECT_TRUE(game.FeatureMgr[0]->isParked() && game.FeatureMgr[4]->isParked());
  EXPECT_EQ(wordsOf(*game.FeatureMgr[4], "Open/Slot/FeatureWin"), "4,000");
  spin();
  playOut();
}

TEST_F(Crelix, WhoComesBackBetweenTwoSlotsFindsTheFirstOnesWin) {
  Crelix777_JoinData join = game.joinData();
  join.m_RecoverData.m_iNextGameStatus = Crelix777_Protocol::ENUM_GAME_STATE_FEATURE_DOUBLE;
  join.m_RecoverData.m_vec_oFeatureGameData.resize(2);
  receive(commandOf(JOIN_LOBBY_COMPLETE, 1, join));
  EXPECT_EQ(round.play.m_iTotalWin, 25000 + 1000);
  EXPECT_TRUE(game.FeatureMgr[1]->isParked() && !game.FeatureMgr[3]->isParked());
  d.until([this] { return round.Link->lastRequest() == FEATURE_SPIN; });
  EXPECT_TRUE(game.FeatureMgr[2]->m_tfTable->active());
}

TEST_F(Crelix, ASmallReelStopsOnItsResultWhateverItsStripIs) {
  Crelix777_FeatureMgr& small = *game.FeatureMgr[0];
  const slot::Face face{0, 1, 0, 2, 3, 4, 5, 0, 2};
  small.Reels->SetReelChain({{{0, 0}}, {{1, 2, 3}}});
  small.spin();
  const eng::Run stopping = small.start(small.result(face));
  d.until([stopping] { return !stopping.running(); });
  for (int entry = 0; entry < 9; ++entry)
    EXPECT_EQ(small.Reels->cell(entry).image().picture, small.Reels->picture(face[size_t(entry)])) << entry;
}

TEST_F(Crelix, AChargeThatFailsIsToldAndCounts) {
  const int32_t counter = game.counter();
  spin();
  round.Link->localServer()->replied = [](GameLink::Command&) {};
  receive(commandOf(MAIN_SPIN, 1, counter, -6));
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH)));
  EXPECT_EQ(game.counter(), counter + 1);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
}

}  // namespace
