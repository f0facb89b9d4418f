#include "table.h"

#include <gtest/gtest.h>

#include "backend/core/visitor.h"

namespace backend::quibb9 {
namespace {

constexpr int kSpade = 0, kHeart = 13, kClub = 39;
uint8_t card(int suit, int rank) { return uint8_t(suit + rank - 1); }

TEST(Hands, AreWorthWhatTheRulesSay) {
  struct Case {
    Cards cards;
    PokeType type;
    int points, odds;
  };
  const Case cases[] = {{{card(kSpade, 4), card(kHeart, 5)}, God9, 9, 1},
                        {{card(kSpade, 13), card(kSpade, 8)}, God8, 8, 2},
                        {{card(kSpade, 6), card(kHeart, 6)}, Normal, 2, 2},
                        {{card(kSpade, 10), card(kHeart, 7), card(kClub, 5)}, Normal, 2, 1},
                        {{card(kHeart, 2), card(kHeart, 9), card(kHeart, 13)}, Normal, 1, 3},
                        {{card(kHeart, 11), card(kSpade, 11), card(kHeart, 13)}, ThreePeople, 0, 3},
                        {{card(kHeart, 1), card(kSpade, 13), card(kHeart, 12)}, Straight, 1, 3},
                        {{card(kClub, 3), card(kClub, 1), card(kClub, 2)}, Straight_Flush, 6, 5},
                        {{card(kClub, 3), card(kSpade, 3), card(kHeart, 3)}, Three, 9, 5}};
  for (const Case& each : cases) {
    const Hand hand = handOf(each.cards);
    EXPECT_EQ(std::tuple(hand.type, hand.points, hand.odds), std::tuple(each.type, each.points, each.odds))
        << testing::PrintToString(each.cards);
  }
  const Hand triple = handOf(cases[8].cards), eight = handOf(cases[1].cards), two = handOf(cases[3].cards);
  EXPECT_EQ(profit(100, two, triple), -500);
  EXPECT_EQ(profit(100, eight, triple), 200);
  EXPECT_EQ(profit(100, two, two), 0);
}

struct Points : testing::Test {
  House house{1};
  const Game& game = *std::ranges::find(games(), P::kGameID, &Game::id);
  Visitor ann{house, game, "ann", 100000}, bob{house, game, "bob", 100000};
  Table& table() { return tableOf(ann); }
  static Table& tableOf(Visitor& who) { return static_cast<Table&>(*who.seat->room); }

  static void enter(Visitor& who) { EXPECT_EQ(who.ask(P::JOIN_ROOM, int32_t(10)).read<int32_t>(), 0); }
  void bet(Visitor& who, int32_t charged, P::Code expected) {
    Message answer = who.ask(P::GAME_BET, table().roundNumber(), charged, int32_t(P::Final));
    EXPECT_EQ((std::get<2>(answer.read<uint32_t, int32_t, int32_t>())), expected) << charged;
  }
  void pass(double secs) { house.loop.advance(house.now() + secs); }
};

TEST_F(Points, HandsStaySecretUntilAllIsDecided) {
  enter(ann), enter(bob);
  pass(1);
  bet(ann, 501, P::BET_RESULT_CLIENT_ERROR);
  bet(ann, 500, P::BET_RESULT_SUCCESS);
  bet(ann, 250, P::BET_RESULT_ERROR_TIMING);
  bet(bob, 250, P::BET_RESULT_SUCCESS);
  EXPECT_EQ(ann.account.money, 99500);
  bob.arrived.clear();

  int seen = 0;
  const auto check = [&](const std::vector<PlayerCallInfo>& infos) {
    for (const PlayerCallInfo& info : infos) {
      const bool isOwn = info.m_sName == "bob";
      EXPECT_EQ(info.m_PlayerPoke[0] == kNoCard, !isOwn && !isNatural(info.m_iPokeType)) << info.m_sName;
      if (info.m_PlayerPoke[0] == kNoCard) EXPECT_EQ(info.m_iPokerPoint + info.m_iOdds, 0);
      ++seen;
    }
  };
  ASSERT_TRUE([&] {
    for (int step = 0; step < 100 && !bob.has(P::GAME_DRAWING); ++step) pass(0.5);
    return bob.has(P::GAME_DRAWING);
  }());
  Message stopped = bob.take(P::GAME_STOP_BETTING);
  stopped.read<uint32_t, int32_t, int32_t>();
  const Hand banker = stopped.read<Hand>();
  EXPECT_EQ(banker.cards[0] == kNoCard, !isNatural(banker.type));
  stopped.read<std::vector<PlayerInfo>>();
  check(stopped.read<std::vector<PlayerCallInfo>>());
  while (bob.has(P::GAME_CALL_UPDATE))
    check(std::get<3>(bob.take(P::GAME_CALL_UPDATE).read<uint32_t, int32_t, int32_t, std::vector<PlayerCallInfo>>()));
  EXPECT_GT(seen, 3);
}

TEST_F(Points, WhoSpeaksFirstMayDecideWhileTheCardsAreDealt) {
  enter(ann);
  const int own = table().playerAt(*ann.seat).chair;
  for (int awaited = 0; awaited != own + 1;) {
    while (table().phase() != Table::Phase::Betting) pass(0.5);
    ann.seat->wish = "three";
    bet(ann, 500, P::BET_RESULT_SUCCESS);
    while (!ann.has(P::GAME_STOP_BETTING)) pass(0.5);
    std::tie(std::ignore, std::ignore, awaited) = ann.take(P::GAME_STOP_BETTING).read<uint32_t, int32_t, int32_t>();
  }
  ann.arrived.clear();
  Message answer = ann.ask(P::GAME_CALL, table().roundNumber(), int32_t(P::Call));
  EXPECT_EQ((std::get<1>(answer.read<uint32_t, int32_t>())), P::Call);
  pass(5);
  EXPECT_EQ(table().stakeOf(*ann.seat)->act, P::Call);
}

// Guests come and go meanwhile.
TEST_F(Points, WhoseLineIsLostFindsHisChairAndHisStake) {
  enter(ann), enter(bob);
  for (int round = 0; round < 30; ++round) {
    while (table().phase() != Table::Phase::Betting || table().stakeOf(*ann.seat)) pass(0.5);
    bet(ann, 500, P::BET_RESULT_SUCCESS);
    const int own = table().playerAt(*ann.seat).chair;
    ann.seat.reset();
    EXPECT_EQ(bob.ask(P::CHANGE_SEAT, tableOf(bob).roundNumber(), int32_t(own)).read<int32_t>(), 1);
    pass(9.5);
    ann.join(), enter(ann);
    EXPECT_EQ(table().playerAt(*ann.seat).chair, own) << round;
    pass(5);
  }
}

TEST_F(Points, ATableThatWakesTakesNoBetBeforeItsRoundOpens) {
  enter(ann);
  pass(0.6);
  ann.join(), enter(ann);
  bet(ann, 500, P::BET_RESULT_ERROR_TIMING);
  pass(0.6);
  bet(ann, 500, P::BET_RESULT_SUCCESS);
}

TEST_F(Points, OnlyAFreeChairIsTakenAndWhoLeavesWithAStakeIsPaid) {
  enter(ann);
  pass(1);
  const int own = table().playerAt(*ann.seat).chair;
  int free = 0;
  while (table().players().contains(free)) ++free;
  EXPECT_EQ(ann.ask(P::CHANGE_SEAT, table().roundNumber(), int32_t(own)).read<int32_t>(), 1);
  if (free < P::kSeats) {
    EXPECT_EQ(ann.ask(P::CHANGE_SEAT, table().roundNumber(), int32_t(free)).read<int32_t>(), 0);
    EXPECT_EQ(table().playerAt(*ann.seat).chair, free);
  }
  bet(ann, 500, P::BET_RESULT_SUCCESS);
  pass(13);
  ann.seat.reset();
  pass(120);
  EXPECT_EQ(ann.account.books.open, 0);
  EXPECT_EQ(ann.account.money, 100000 - ann.account.books.bet + ann.account.books.won);
}

}  // namespace
}  // namespace backend::quibb9
