#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/elvarra/free_game.h"
#include "games/slots/elvarra/rules/records.h"
#include "games/slots/elvarra/show_result.h"

namespace {

using enum Elvarra_Protocol::Command;
using enum Elvarra_Protocol::PlayerState;

struct Elvarra : testing::Test, LocalSlot {
  static constexpr int32_t kFirst = 5, kLast = 7;
  const std::vector<int32_t> plain{5, 0, 10, 6, 2, 8, 3, 1, 9, 7, 4, 5, 8, 10, 6},
      unlike{10, 5, 0, 8, 6, 2, 9, 3, 1, 5, 7, 4, 6, 8, 10};
  Elvarra() : LocalSlot("elvarra") { join({.m_vecMainReelFace = plain}); }

  void join(const Elvarra_RecoverData& recovery) {  // bets cost nothing: without a session there is no money
    const Elvarra_ThemeInfo theme{.m_vecLineBet = {0}, .m_pjpLevel = {{100, 50}, {200, 100}}};
    receive(commandOf(ELVARRA_G2U_JOIN_LOBBY_COMPLETE, 0, theme, Elvarra_GameSettings{}, recovery,
                      std::vector<int32_t>{}, kFirst, kLast, 11));
    for (const auto type :
         {ELVARRA_G2U_ASK_FREEGAME_REEL_ACK, ELVARRA_G2U_ASK_RESPINGAME_REEL_ACK, ELVARRA_G2U_ASK_MAINGAME_REEL_ACK})
      receive(commandOf(type, 0, std::vector<Slot_ReelData>(slot::kReels, {{0, 1, 2, 3, 4, 5}})));
  }
  void beginLastFreeSpin(const std::vector<int32_t>& face) {
    join({.m_iStatus = PLAYER_STATE_FREEGAME,
          .m_vecMainReelFace = face,
          .m_iCurLineBet = 4,
          .m_iCurTotalBet = 100,
          .m_iFreeTimes = 6,
          .m_iFreeTotalTimes = 7});
    ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 10));
    d.tap("SlotBar/StartBtn");
    ASSERT_TRUE(asks(ELVARRA_U2G_FREEGAME_SPIN_REQ));
  }
  int32_t counter() const { return round.Link->count.now; }
  template <class... A>
  void answer(CommandType type, const A&... content) {
    receive(commandOf(type, 0, content..., counter()));
  }
};

TEST_F(Elvarra, StripsThatComeBeforeTheRoomAreNotUsed) {
  round.room = {};
  round.play = {};
  d.expect("the room has not been told");
  receive(commandOf(ELVARRA_G2U_ASK_MAINGAME_REEL_ACK, 0, std::vector<Slot_ReelData>(slot::kReels, {{0, 1, 2}})));
  join({.m_vecMainReelFace = plain});
  reach(SlotRound::WAIT_SPIN_CLICK);
}

TEST_F(Elvarra, OnlyTheAnswerWithTheCounterThatIsDueIsTaken) {
  const Elvarra_SpinAck nothing{.m_vecMainReelFace = unlike};
  for (const int32_t due : {5, 7, 6}) {
    d.tap("SlotBar/SpinBtn");
    EXPECT_EQ(counter(), due);
    receive(commandOf(ELVARRA_G2U_MAINGAME_SPIN_ACK, 0, nothing, due - 1));
    EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_ACK);
    answer(ELVARRA_G2U_MAINGAME_SPIN_ACK, nothing);
    ASSERT_TRUE(asks(ELVARRA_U2G_MAINGAME_SETTLE_REQ));
    answer(ELVARRA_G2U_MAINGAME_SETTLE_ACK, int32_t(PLAYER_STATE_MAINGAME));
    reach(SlotRound::WAIT_SPIN_CLICK);
  }
}

TEST_F(Elvarra, AChargeThatFailsStopsTheReelsOnItsFaceAndLeavesTheCounter) {
  d.tap("SlotBar/SpinBtn");
  receive(commandOf(ELVARRA_G2U_CHARGE_FAILED, 0, Elvarra_ChargeFailed{-11, 100, 0, unlike}));
  d.run(2);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(reels.isSpinFinish() && shows({unlike.begin(), unlike.end()}));
  EXPECT_EQ(counter(), kFirst);
}

TEST_F(Elvarra, AChargeThatFailsInAFreeSpinStopsTheReelsOnItsFaceAndTheSpinIsAskedForAgain) {
  constexpr size_t kHeld = 4, kSubstitute = 7;
  std::vector<int32_t> held = plain, substitute = unlike;
  held[kHeld] = substitute[kSubstitute] = Elvarra_Protocol::Wild;
  beginLastFreeSpin(held);
  receive(commandOf(ELVARRA_G2U_CHARGE_FAILED, 0, Elvarra_ChargeFailed{-11, 100, 0, substitute}));
  EXPECT_FALSE(round.Link->isWaiting());
  ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 10));
  EXPECT_TRUE(shows({substitute.begin(), substitute.end()}));
  const double rested = Clock::now();
  ASSERT_TRUE(asks(ELVARRA_U2G_FREEGAME_SPIN_REQ));
  EXPECT_NEAR(Clock::now() - rested, 0.3, 0.05);
  EXPECT_FALSE(reels.isSpinFinish());
  EXPECT_EQ(counter(), kFirst);
  const auto& wilds = scene::one<Elvarra_FreeGame>()->m_vecWild;
  EXPECT_TRUE(wilds.at(kHeld)->active());
  EXPECT_FALSE(wilds.at(kSubstitute)->active());
  answer(ELVARRA_G2U_FREEGAME_SPIN_ACK,
         Elvarra_FreeSpinAck{
             .m_vecFreeReelFace = plain, .m_vecFreeReelFace2 = plain, .m_iFreeTimes = 7, .m_iFreeTotalTimes = 7});
  ASSERT_TRUE(asks(ELVARRA_U2G_FREEGAME_SETTLE_REQ));
  answer(ELVARRA_G2U_FREEGAME_SETTLE_ACK, int32_t(PLAYER_STATE_MAINGAME));
  playOut();
  EXPECT_TRUE(shows({plain.begin(), plain.end()}));
}

TEST_F(Elvarra, FreeGamesThatHaveWonNothingEndToo) {
  beginLastFreeSpin(plain);
  answer(ELVARRA_G2U_FREEGAME_SPIN_ACK,
         Elvarra_FreeSpinAck{
             .m_vecFreeReelFace = plain, .m_vecFreeReelFace2 = unlike, .m_iFreeTimes = 7, .m_iFreeTotalTimes = 7});
  ASSERT_TRUE(asks(ELVARRA_U2G_FREEGAME_SETTLE_REQ));
  answer(ELVARRA_G2U_FREEGAME_SETTLE_ACK, int32_t(PLAYER_STATE_MAINGAME));
  playOut();
  EXPECT_TRUE(shows({unlike.begin(), unlike.end()}));
}

TEST_F(Elvarra, AnInterruptedRespinGoesOnBesideTheHeldReelAndEndsWithABanner) {
  std::vector<int32_t> held = plain;
  held[4] = Elvarra_Protocol::SpecialWild;
  join({.m_iStatus = PLAYER_STATE_RESPIN, .m_vecMainReelFace = held, .m_iMainTotalWin = 30});
  ASSERT_TRUE(asks(ELVARRA_U2G_MAINGAME_RESPIN_REQ));
  for (int reel = 0; reel < slot::kReels; ++reel) EXPECT_EQ(reels.isSpinning(reel), reel != 1) << reel;
  answer(ELVARRA_G2U_MAINGAME_RESPIN_ACK, Elvarra_RespinAck{.m_vecMainReelFace = held, .m_iRespinAccumulateWin = 30});
  ASSERT_TRUE(asks(ELVARRA_U2G_MAINGAME_RESETTLE_REQ));
  answer(ELVARRA_G2U_MAINGAME_RESETTLE_ACK, int32_t(PLAYER_STATE_MAINGAME));
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(d.sees("Banners/Stage/Banner 1"));
}

TEST_F(Elvarra, AReelThatIsSaidToGrowWithoutASpecialWildHoldsNothingUp) {
  d.tap("SlotBar/SpinBtn");
  answer(ELVARRA_G2U_MAINGAME_SPIN_ACK, Elvarra_SpinAck{.m_vecMainReelFace = plain, .m_vecLargeWild = {0, 1, 0, 0, 0}});
  ASSERT_TRUE(asks(ELVARRA_U2G_MAINGAME_SETTLE_REQ));
  answer(ELVARRA_G2U_MAINGAME_SETTLE_ACK, int32_t(PLAYER_STATE_MAINGAME));
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
}

TEST_F(Elvarra, ALandingSpecialWildFadesAsItGrowsAndAScatterFlaresUp) {
  auto& results = dynamic_cast<Elvarra_ShowResult&>(*round.ResultShowMgr);
  const Image& symbol = *results.m_arrResultReel.at(0)->m_img;
  const struct {
    uint8_t lands;
    float middle, scale, alpha;
  } cases[] = {{Elvarra_Protocol::SpecialWild, 0.35f, 1.375f, 0.25f}, {Elvarra_Protocol::Scatter, 0.15f, 1.1f, 1}};
  for (const auto& each : cases) {
    slot::Face face(slot::kCells, Elvarra_Protocol::GoldWoman);
    face[0] = each.lands;
    reels.SetEndFace(face);
    results.ReelStopSymEft(0);
    d.run(each.middle);
    EXPECT_NEAR(symbol.object().scale().x, each.scale, 0.04);
    EXPECT_NEAR(symbol.color.a, each.alpha, 0.06);
    d.run(each.middle + 0.1);
    EXPECT_FALSE(symbol.enabled());
    EXPECT_EQ(symbol.color.a, 1);
  }
}

}  // namespace
