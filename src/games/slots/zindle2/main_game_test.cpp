#include <gtest/gtest.h>

#include "framework/game/core/cmd_sender.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/zindle2/rules/features.h"
#include "games/slots/zindle2/rules/local_server.h"
#include "games/test/game_visit.h"

namespace {

using namespace zindle2;
using enum ZDL2_Protocol::Command;

struct Zindle2 : testing::Test, LocalSlot {
  const slot::Face plain{8, 8, 8, 7, 4, 8, 8, 5, 5, 7, 3, 8, 8, 9, 4};
  ZDL2_LocalServer& server = dynamic_cast<ZDL2_LocalServer&>(*round.Link->localServer());
  Zindle2() : LocalSlot("zindle2") {}
  double secondsToStopOn(std::vector<size_t> scatters) {
    slot::Face face = plain;
    for (const size_t cell : scatters) face[cell] = kScatter;
    reels.Clear(), reels.Spin(), reels.Stop(face);
    const double from = Clock::now();
    d.until([this] { return reels.isSpinFinish(); });
    return Clock::now() - from;
  }
};

TEST(Zindle2Rules, GoldFallsNeedTwoReelsButInFreeGames) {
  const slot::Face one{0, 0, 0, 5, 0, 0, 6, 6, 6, 7, 7, 7, 8, 8, 8}, two{5, 5, 0, 5, 0, 0, 6, 6, 6, 7, 7, 7, 0, 0, 0};
  EXPECT_TRUE(goldFalls(one, false).empty());
  EXPECT_EQ(goldFalls(one, true), std::vector{4});
  EXPECT_EQ(goldFalls(two, false), (std::vector{2, 4}));
}

TEST(Zindle2Rules, NoCutLeavesTheWindow) {
  EXPECT_FALSE(cutOf(1, SILVER_R) || cutOf(13, SLIVER_L) || cutOf(3, SILVER_RD) || cutOf(7, 7) || cutOf(40, SILVER_R));
  EXPECT_EQ(cutOf(7, SILVER_LD)->silver, 5);
  EXPECT_EQ(cutOf(7, SILVER_LD)->gold, 9);
}

TEST(Zindle2Rules, LinesCountFromEitherSide) {
  EXPECT_EQ(cellsOfWin(3, 3), (std::vector{0, 4, 8}));
  EXPECT_EQ(cellsOfWin(12, 3), (std::vector{8, 10, 12}));
  EXPECT_EQ(GetAllSameWinSymbolID({0, 1, 10, 6, 0}), 6);
  EXPECT_EQ(GetAllSameWinSymbolID({1, 1, 10}), 0);
}

TEST_F(Zindle2, CutsTurnsAndFallsArriveAtTheFaceThatIsPaid) {
  const ZDL2_Spin purple = server.m_vecMainSpinAck.at(26);
  EXPECT_EQ(changed(purple.vecMainFace, purple.vecWildData, false), purple.vecLastMainFace);
  server.m_vecMainSpinAck = {purple};
  spin();
  d.until([this] { return round.Link->lastRequest() == ZD2_U2G_MAINGAME_SETTLE_REQ; });
  EXPECT_TRUE(shows(purple.vecLastMainFace));
  playOut();
  EXPECT_TRUE(d.sees("Banners/Banner 1"));  // 775 for 81
  EXPECT_EQ(d.read("TopBar/Credit/Number"), "1,775");
}

TEST_F(Zindle2, TheCloudsOfAMegaWinLeaveSpinFreeOnceItCanBePressed) {
  ZDL2_Spin mega = server.m_vecMainSpinAck.at(23);
  mega.vecLineWin[0] = mega.TotalLineWin = mega.TotalWin = 5000;
  server.m_vecMainSpinAck = {mega};
  spin();
  d.until([this] { return d.sees("Banners/Banner 3/Figures/Clouds/Cloud 5"); }, 60);
  playOut();
  EXPECT_TRUE(d.sees("Banners/Banner 3/Word"));
  EXPECT_FALSE(d.sees("Banners/Banner 3/Figures/Clouds/Cloud 5"));
}

TEST_F(Zindle2, ASecondScatterSlowsTheCellsAfterIt) {
  const double usual = secondsToStopOn({});
  EXPECT_NEAR(secondsToStopOn({2, 8}), usual + 6 * 0.4, 0.2);
  EXPECT_NEAR(secondsToStopOn({13, 14}), usual, 0.1);
}

TEST_F(Zindle2, ASpinRequestIsTheBetInTwoBytesAndTheCounter) {
  struct Ear : LocalServer {
    std::vector<uint8_t> bytes;
    void join() override {}
    void receive(Command& request) override {
      bytes.clear();
      for (int i = 0; i < 6; ++i) bytes.push_back(request.ReadObject<uint8_t>());
    }
  } ear;
  pX_cmdSender::Instance().setSendFunc({}, {&ear, &Ear::receive});
  spin();
  EXPECT_EQ(ear.bytes, (std::vector<uint8_t>{9, 0, 1, 0, 0, 0}));
  receive(commandOf(ZD2_G2U_MAINGAME_SPIN_ACK, pX48_CommandResult{-6, 1}));
  EXPECT_TRUE(tells("Player Money Not Enough."));
}

TEST_F(Zindle2, ResumedFreeGamesHaveBatsAndGiveCoveredScattersBack) {
  receive(commandOf(ZD2_G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
                    ZDL2_JoinData{1, plain, plain, 2, 10, 4, 300, {1, {0, 1, 2}}, {}, {}, {}, 7, 1000, 0}));
  d.until([this] { return d.canTap("SlotBar/StartBtn"); });
  EXPECT_EQ(d.read("Count/Played") + "/" + d.read("Count/Total"), "4/10");
  EXPECT_EQ(round.Bars->bottom().GetNowTotalBet(), 18);

  const slot::Face drawn{0, 0, 0, 10, 0, 5, 10, 6, 6, 10, 7, 7, 8, 8, 8}, paid = changed(drawn, {}, true);
  d.tap("SlotBar/StartBtn");
  receive(commandOf(ZD2_G2U_FREEGAME_SPIN_ACK, pX48_CommandResult{0, 7},
                    ZDL2_Spin{.State = 1, .vecMainFace = drawn, .vecLastMainFace = paid, .HitFreeTimes = 20}, 30, 5,
                    uint8_t(0)));
  d.run(0.6);
  EXPECT_TRUE(!reels.reel(0).isMoving() && reels.reel(3).isMoving());
  d.until([this] { return round.Link->lastRequest() == ZD2_U2G_FREEGAME_SETTLE_REQ; });
  EXPECT_TRUE(shows(paid));
  receive(commandOf(ZD2_G2U_FREEGAME_SETTLE_ACK, 8));
  d.until([this] { return d.sees("More/Number"); });
  EXPECT_EQ(d.read("More/Number"), "+20");
  EXPECT_EQ(reels.count(kScatter), 3);
}

TEST(Zindle2Film, DoorsCloseOverTheGameAndItOpensThem) {
  GameVisit visit{{"zindle2"}};
  eng::Driver& d = visit.d;
  visit.enter(gamePlayers().at(0));
  visit.run(1);  // the film arrives
  visit.server.deal("free");
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(d.until([&] { return d.sees("Way/Doors"); }, 90));
  EXPECT_FALSE(d.sees("Way/Film"));
  ASSERT_TRUE(d.until([&] { return d.sees("Way/Film"); }, 2));
  EXPECT_FALSE(d.sees("Sky/Dawn"));
  d.run(3);
  d.picture("zindle2_film.png");
  ASSERT_TRUE(d.until([&] { return d.sees("Sky/Dawn"); }, 3));
  EXPECT_FALSE(d.sees("Way/Film"));
  visit.comeToRest();
}

}  // namespace
