#include "games/slots/dunmoss/main_game.h"

#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/dunmoss/rules/grid.h"
#include "games/slots/dunmoss/wheel_mgr.h"

namespace {

using namespace Dunmoss;

TEST(DunmossRules, EachFlameBurnsItsNeighboursOnce) {
  const struct {
    std::vector<int> flames, burns;
  } cases[] = {{{}, {}},
               {{0}, {0, 1, 3, 4}},
               {{5}, {2, 4, 5, 8}},
               {{4}, {0, 1, 2, 3, 4, 5, 6, 7, 8}},
               {{0, 2}, {0, 1, 2, 3, 4, 5}}};
  for (const auto& each : cases) {
    slot::Face face(kCells, CHERRY);
    for (const int cell : each.flames) face[size_t(cell)] = FEATURE;
    EXPECT_EQ(burningCells(face), each.burns);
  }
}

TEST(DunmossRules, TheCentreIsAwaitedForNineDifferentFruits) {
  const struct {
    slot::Face face;
    bool isNear;
  } cases[] = {{{0, 1, 2, 3, 3, 4, 5, 6, 7}, true},
               {{0, 1, 2, 3, FEATURE, 4, 5, 6, 7}, true},
               {{0, 1, 2, 3, 8, 4, 5, 6, 0}, false},
               {{0, 1, 2, 3, 8, 4, 5, 6, FEATURE}, false},
               {{WILD, 1, 2, 3, 8, 4, 5, 6, WILD}, true}};
  for (const auto& each : cases) EXPECT_EQ(CheckIsNineDifferenceHint(each.face), each.isNear);
}

TEST(DunmossRules, TheWheelRestsOnItsValueAndNearAnEdgeBesideIt) {
  for (int spins = 0; spins < 40; ++spins) {
    const WheelStop stop = ComputeStopIndex(kFreeTimes, 15);
    EXPECT_EQ(stop.field(), 9);
    EXPECT_EQ(stop.angle(), std::vector<float>({274, 280, 288})[size_t(stop.sector % 3)]);
    EXPECT_EQ(stop.pullsBack, stop.sector == 29);
  }
  EXPECT_THROW(ComputeStopIndex(kFreeTimes, 7), eng::Error);
}

struct DunmossGame : testing::Test, LocalSlot {
  DunmossGame() : LocalSlot("dunmoss") {}
  JQ_GameFlowStateMachine& game = dynamic_cast<JQ_GameFlowStateMachine&>(round);

  void rejoin(pX47_RecoverData recovery) {
    JoinLobbyAck join = game.m_joinLobbyAck;
    recovery.m_vecReelMatrix = game.play.m_vecReelMatrix;
    join.m_recoverData = recovery;
    receive(commandOf(Dunmoss_G2U_JOIN_LOBBY_COMPLETE, 0, join));
    d.run(2);
  }
  bool canDouble() { return d.canTap("SlotBar/DoubleBtn"); }
  int32_t counter() const { return game.counter(); }
};

TEST_F(DunmossGame, SpeaksItsServersLanguage) {
  const GameLink::Command request = commandOf(Dunmoss_U2G_FREEGAME_SPIN_REQ, int8_t(4), int32_t(513));
  EXPECT_EQ(std::vector<uint8_t>(request.contentData().begin(), request.contentData().end()),
            (std::vector<uint8_t>{4, 1, 2, 0, 0}));

  GameLink::Command reply(Dunmoss_G2U_SPIN_ACK);
  const auto bytes = [&reply](const std::vector<uint8_t>& all) {
    reply.WriteUint16(uint16_t(all.size()));
    for (const uint8_t each : all) reply.WriteInt8(int8_t(each));
  };
  reply.WriteInt32(0), reply.WriteInt32(counter());
  reply.WriteInt32(PLAYER_GAME_TYPE_MAINGAME), reply.WriteInt8(0), reply.WriteInt32(170);
  reply.WriteInt32(170), reply.WriteInt32(0), bytes({7, 7, 7, 1, 2, 3, 4, 5, 6});
  reply.WriteUint16(1), reply.WriteInt8(5), reply.WriteInt32(8), reply.WriteInt32(80), reply.WriteInt8(3);
  reply.WriteInt8(7);
  reply.WriteUint16(1), reply.WriteInt8(7), reply.WriteInt32(9), reply.WriteInt32(90),
      bytes({1, 1, 1, 0, 0, 0, 0, 0, 0});
  reply.WriteInt32(0), reply.WriteInt32(0), bytes({}), reply.WriteUint16(0), reply.WriteUint16(0);
  reply.WriteInt8(0);
  replace(Dunmoss_G2U_SPIN_ACK, [&reply] { return reply; });
  d.tap("SlotBar/SpinBtn");
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(shows({7, 7, 7, 1, 2, 3, 4, 5, 6}));
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "170");
  EXPECT_EQ(game.m_stake, 170);
}

TEST_F(DunmossGame, AFireWithoutAFlameGoesOut) {
  MainSpinAck ack{.m_cFeatureFlag = 1};
  ack.m_GameResult.m_vecReelMatrix = ack.m_FeatureGameResult.m_vecReelMatrix = {8, 7, 6, 5, 4, 3, 2, 2, 8};
  forge(Dunmoss_G2U_SPIN_ACK, ack);
  d.tap("SlotBar/SpinBtn");
  reach(SlotRound::SHOW_RESULT);
  reach(SlotRound::WAIT_SPIN_CLICK);
}

TEST_F(DunmossGame, WhatAFireAddsToAWinIsPaidAfterItsLines) {
  MainSpinAck ack{.m_cFeatureFlag = 1, .m_iTotalWin = 80};
  ack.m_GameResult = {50, 0, {FEATURE, 7, 6, 7, 7, 7, 3, 2, 8}, {{6, 5, 50, 3, 7}}, {}};
  ack.m_FeatureGameResult = {30, 0, {5, 4, 6, 5, 1, 7, 5, 2, 8}, {{1, 3, 30, 3, 5}}, {}};
  forge(Dunmoss_G2U_SPIN_ACK, ack);
  d.tap("SlotBar/SpinBtn");
  reach(SlotRound::SHOW_RESULT);
  d.until([this] { return !reels.isSpinFinish(); }, 10);
  d.until([this] { return reels.isSpinFinish(); }, 10);
  d.run(1);
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "50");
  reach(SlotRound::WAIT_SPIN_CLICK);
  d.run(0.5);
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "80");
}

TEST_F(DunmossGame, AnAwaitedCentreCanSwingBackFromTheNextSymbol) {
  for (const bool swingsBack : {false, true}) {
    game.Reels->Spin();
    d.run(0.5);
    game.Reels->SetGridHint(JQ_WheelMgr::NineDifferenceHint, swingsBack);
    double landed = 0;
    game.Reels->lands.set({&game, [&landed](int32_t cell) { landed = cell == kCentre ? Clock::now() : landed; }});
    game.Reels->Stop({0, 1, 2, 3, 4, 5, 6, 7, 8});
    d.until([this] { return game.Reels->isSpinFinish(); });
    game.Reels->lands.clear();
    EXPECT_EQ(Clock::now() - landed > 0.4, swingsBack);
    EXPECT_TRUE(shows({0, 1, 2, 3, 4, 5, 6, 7, 8}));
  }
}

TEST_F(DunmossGame, AnUnknownStateAtTheJoinIsTheMainGame) {
  rejoin({.m_iState = 9});
  EXPECT_TRUE(d.canTap("SlotBar/SpinBtn"));
}

TEST_F(DunmossGame, AFreeGameThatWasBegunGoesOnWithItsNextSpin) {
  rejoin(
      {.m_iState = PLAYER_GAME_TYPE_FREEGAME, .m_iMainGameBet = 2, .m_cTotalFreeTimes = 8, .m_cRemainingFreeTimes = 3});
  EXPECT_EQ(d.read("Free Sign/Played"), "5");
  d.tap("SlotBar/StartBtn");
  EXPECT_EQ(round.Link->lastRequest(), Dunmoss_U2G_FREEGAME_SPIN_REQ);
  EXPECT_EQ(d.read("Free Sign/Played"), "6");
}

TEST_F(DunmossGame, FreeGamesThatHaveNoneLeftAreEndedByOneMoreSpin) {
  for (const int8_t remaining : {0, -1}) {
    rejoin({.m_iState = PLAYER_GAME_TYPE_FREEGAME, .m_cTotalFreeTimes = 8, .m_cRemainingFreeTimes = remaining});
    d.tap("SlotBar/StartBtn");
    ASSERT_TRUE(asks(Dunmoss_U2G_FREEGAME_SPIN_REQ)) << "the server waits for it";
    answer(Dunmoss_G2U_FREEGAME_SPIN_ACK,
           FreeSpinAck{.m_vecFirstReelMartix = {8, 7, 6, 5, 4, 3, 2, 2, 8},
                       .m_GameResult = {.m_vecReelMatrix = {8, 7, 6, 5, 4, 3, 2, 2, 8}}});
    ASSERT_TRUE(asks(Dunmoss_U2G_FREEGAME_SETTLE_REQ));
    answer(Dunmoss_G2U_FREEGAME_SETTLE_ACK, int32_t(PLAYER_GAME_TYPE_MAINGAME));
    playOut();
    d.run(0.5);
    EXPECT_TRUE(d.canTap("SlotBar/SpinBtn"));
  }
}

TEST_F(DunmossGame, CellsThatBurnInAFreeSpinStopOnTheFiresFace) {
  const slot::Face after{1, 2, 3, 4, 5, 6, 7, 8, 0};
  for (const int flame : {0, kCentre}) {
    slot::Face first = after;
    first[size_t(flame)] = FEATURE;
    rejoin({.m_iState = PLAYER_GAME_TYPE_FREEGAME, .m_cTotalFreeTimes = 8, .m_cRemainingFreeTimes = 3});
    d.tap("SlotBar/StartBtn");
    ASSERT_TRUE(asks(Dunmoss_U2G_FREEGAME_SPIN_REQ));
    answer(Dunmoss_G2U_FREEGAME_SPIN_ACK, FreeSpinAck{.m_cRemainingFreeTimes = 2,
                                                      .m_iFreePrize = FEATURE_1,
                                                      .m_cFeatureFlag = 1,
                                                      .m_vecFirstReelMartix = first,
                                                      .m_GameResult = {0, 0, after, {}, {}}});
    ASSERT_TRUE(asks(Dunmoss_U2G_FREEGAME_SETTLE_REQ));
    EXPECT_TRUE(shows(after)) << flame;
  }
}

TEST_F(DunmossGame, AWinCanBeDoubledUntilTheBankerHasIt) {
  spin();
  playOut();
  ASSERT_TRUE(canDouble());
  d.tap("SlotBar/DoubleBtn");
  d.run(0.1);
  receive(commandOf(Dunmoss_G2U_DOUBLE_START_ACK, 0, counter(), int32_t(PLAYER_GAME_TYPE_DOUBLEGAME), uint8_t(BAR)));
  d.until([this] { return d.canTap("Double/Choice 1"); });
  round.Link->moneyChanged(round.Link->money());  // the stake is charged
  d.run(0.2);
  EXPECT_FALSE(d.canTap("SlotBar/SpinBtn"));
  const Ref<Object> bar = scene::find("SlotBar");
  EXPECT_GT(bar->scale().x, 1);
  d.run(11);
  EXPECT_EQ(round.Link->lastRequest(), Dunmoss_U2G_DOUBLE_SPIN_REQ) << "whoever does not choose gets one";
  receive(commandOf(Dunmoss_G2U_DOUBLE_SPIN_ACK, 0, counter(), DoubleSpinAck{.m_vecDoubleReelMartix = {8, 7, 6}}));
  d.until([this] { return round.Link->lastRequest() == Dunmoss_U2G_DOUBLE_SETTLE_REQ; });
  receive(commandOf(Dunmoss_G2U_DOUBLE_SETTLE_ACK, 0, counter(), int32_t(PLAYER_GAME_TYPE_MAINGAME)));
  d.until([this] { return d.canTap("SlotBar/SpinBtn"); });
  EXPECT_FALSE(canDouble());
  EXPECT_EQ(bar->scale().x, 1);
}

TEST_F(DunmossGame, WhatTheDoubleGameHasWonIsDoubledInTheSameGame) {
  spin();
  playOut();
  for (const int32_t win : {100, 200, 0}) {
    d.tap("SlotBar/DoubleBtn");
    ASSERT_TRUE(asks(Dunmoss_U2G_DOUBLE_START_REQ));
    answer(Dunmoss_G2U_DOUBLE_START_ACK, int32_t(PLAYER_GAME_TYPE_DOUBLEGAME), uint8_t(BAR));
    ASSERT_TRUE(d.until([this] { return d.canTap("Double/Choice 1"); }, 10)) << win;
    d.tap("Double/Choice 1");
    ASSERT_TRUE(asks(Dunmoss_U2G_DOUBLE_SPIN_REQ));
    answer(Dunmoss_G2U_DOUBLE_SPIN_ACK, DoubleSpinAck{.m_iDoubleWin = win, .m_vecDoubleReelMartix = {0, 7, 6}});
    ASSERT_TRUE(asks(Dunmoss_U2G_DOUBLE_SETTLE_REQ));
    answer(Dunmoss_G2U_DOUBLE_SETTLE_ACK, int32_t(PLAYER_GAME_TYPE_MAINGAME));
    if (win > 0) ASSERT_TRUE(d.until([this] { return canDouble(); }, 10));
  }
  EXPECT_TRUE(d.until([this] { return d.canTap("SlotBar/SpinBtn"); }, 10));
}

TEST_F(DunmossGame, AStakeAtTheLimitIsNotDoubled) {
  game.m_joinLobbyAck.m_themeSetting.m_iDoubleMaxBet = 50;
  spin();
  playOut();
  d.tap("SlotBar/DoubleBtn");
  EXPECT_TRUE(tells(plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::DOUBLE_UP_LIMIT_REACHED)));
  EXPECT_NE(round.Link->lastRequest(), Dunmoss_U2G_DOUBLE_START_REQ);
}

}  // namespace
