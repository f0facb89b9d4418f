/*
 * Checks the rules on their own: bytes on the wire, the ring's table, the history, payouts, random
 * prizes and fights, the running light, and rounds against the local server. Exact numbers come
 * from fixed tables. The prizes and fights are drawn through anyOf(), so their tests repeat the
 * draw many times and check what must hold whatever comes. Light drives a RunScriptCtl frame by
 * frame and counts its callbacks.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/core/number.h"
#include "games/arcade/wobblin/rules/battle_script.h"
#include "games/arcade/wobblin/rules/history.h"
#include "games/arcade/wobblin/rules/local_server.h"
#include "games/arcade/wobblin/rules/run_script.h"

namespace wobblin {
namespace {

using D = Wobblin_Define;

int anyOf(int sides) { return eng::Random::global().range(0, sides); }

std::string bytesOf(const Va2::Common::Command& command) {
  return {command.contentData().begin(), command.contentData().end()};
}

TEST(WobblinRules, RecordsTravelInTheOrderOfTheWire) {
  // 258 is 0x0102 and goes out low byte first. Two bytes then count the bets, and each bet takes
  // four. The length 14 is given because the text would otherwise end at its first zero.
  EXPECT_EQ(bytesOf(commandOf(WOBBLIN_U2G_FINAL_BET_NOTIFY, Wobblin_CmdBetReq{258, {0, 20}})),
            std::string("\x02\x01\0\0\x02\0\0\0\0\0\x14\0\0\0", 14));
  // The fields lie without padding: 12 + 8 + 16 + 9 + 13 bytes make the 58. A list starts with its
  // count in two bytes, so the empty reels are just two zeros.
  const std::string play(
      "\x07\0\0\0\x09\0\0\0\x10\0\0\0"            // stamp, play result, win
      "\0\0\0\0\0\0\xf0\x3f"                      // money
      "\x01\0\0\0\x02\0\0\0\x03\0\0\0\x04\0\0\0"  // bonus, free counts, award rate, luck rate
      "\x64\0\0\0\x01\x05\0\0\0"                  // lucky seat, fight, seed
      "\x01\0\x17\0\0\0\0\0\x02\0\0\0\x01",       // one lamp, no reels, the tie, Wukon's show
      58);
  Va2::Common::Command command(WOBBLIN_G2U_ROOM_STATUS_PLAY);
  command.WriteArray(std::span(play));
  command.ResetContentPosition();
  const auto read = command.ReadObject<Wobblin_CmdRoomStatePlay>();
  EXPECT_EQ(read.m_money, 1);
  EXPECT_EQ(seatOf(read.m_luckSeatPos), kEverySeat);
  EXPECT_TRUE(read.m_beFightWin && read.m_showAPrize && read.canBeShown());
  EXPECT_EQ(read.m_runList, Numbers{23});
  EXPECT_EQ(read.m_doubleResult, D::DOUBLE_TIE);
}

TEST(WobblinRules, TheRingRepeatsTwelveLamps) {
  // Hero, bet and colour of a lamp. Lamp 0 has (0 + 1) % 12 / 3 = 0, which is the Sand (1), and
  // colour 1 + 1 % 3 = 2, so its bet is (2 - 1) * 4 + 1 = 5.
  const std::array<std::array<int, 3>, 12> kRing{{{1, 5, 2},
                                                  {1, 9, 3},
                                                  {0, 0, 1},
                                                  {0, 4, 2},
                                                  {0, 8, 3},
                                                  {2, 2, 1},
                                                  {2, 6, 2},
                                                  {2, 10, 3},
                                                  {3, 3, 1},
                                                  {3, 7, 2},
                                                  {3, 11, 3},
                                                  {1, 1, 1}}};
  for (int lamp = 0; lamp < kLamps; ++lamp)
    EXPECT_EQ((std::array{symbolAt(lamp), betAt(lamp), colorAt(lamp)}), kRing[size_t(lamp) % 12]) << lamp;
}

TEST(WobblinRules, TheHistoryShiftsOnceItIsFull) {
  const auto rounds = [](size_t count) { return HistoryList(count, {.m_luckSeatPos = 100}); };
  PrizeHistory history;
  history.take(rounds(4));
  EXPECT_EQ(history.before.size(), 3u);
  EXPECT_EQ(history.now[0].m_luckSeatPos, kEverySeat);
  history.take(rounds(5));
  EXPECT_EQ(history.before.size(), 4u);
  EXPECT_FALSE(history.beShift);
  // Twelve rounds are cut to nine, but the list before had five, so it has grown and not shifted.
  // The full list after it does shift.
  history.take(rounds(12));
  EXPECT_EQ(history.now.size(), 9u);
  EXPECT_FALSE(history.beShift);
  history.take(rounds(9));
  EXPECT_TRUE(history.beShift);
}

TEST(WobblinRules, APrizePaysItsLampsItsRatesAndTheSideOfTheRound) {
  const Numbers odds{6, 10, 17, 35, 5, 8, 15, 31, 7, 11, 20, 40, 2, 8, 2};
  struct Case {
    Wobblin_CmdRoomStatePlay play;
    int bet;
    bool isLucky;
    int64_t won;
  };
  // Each case stakes 10. Lamps 2 and 14 are both bet 0, with odds of 6, so the sting pays 10 * 6 *
  // 2 = 120. Lamp 8 is bet 3, with odds of 35: the cannon pays 10 * 35 * 3 = 1050 by its award
  // rate, the lucky number the same by its luck rate, but just 350 to a seat without luck.
  const Case kCases[] = {
      {{.m_playResult = D::RESULT_ANIMAL1_A, .m_runList = {2}}, 0, false, 60},
      {{.m_playResult = D::RESULT_ANIMAL1_A, .m_runList = {2}}, 4, false, 0},
      {{.m_playResult = D::RESULT_ANIMAL1_STING, .m_runList = {2, 14, 3}}, 0, false, 120},
      {{.m_playResult = D::RESULT_ANIMAL1_CANNON, .m_awardRate = 3, .m_runList = {8}}, 3, false, 1050},
      {{.m_playResult = D::RESULT_ANIMAL1_LUCKYNO, .m_luckRate = 3, .m_runList = {2, 8}}, 3, true, 1050},
      {{.m_playResult = D::RESULT_ANIMAL1_LUCKYNO, .m_luckRate = 3, .m_runList = {2, 8}}, 3, false, 350},
      {{.m_runList = {2}, .m_doubleResult = D::DOUBLE_TIE}, kTie, false, 80},
      {{.m_runList = {2}, .m_doubleResult = D::DOUBLE_PLAYER}, kPlayer, false, 20},
      {{.m_runList = {2}, .m_doubleResult = D::DOUBLE_PLAYER}, kBanker, false, 0},
  };
  for (const Case& c : kCases) EXPECT_EQ(lampsPay(c.bet, 10, odds, c.play, c.isLucky), c.won) << &c - kCases;
  // The bonus rises in steps, and these totals stand on both sides of them: 49 and 50, 54 and 55,
  // 204 and 205.
  for (const auto& [total, bonus] : {std::pair{49, 0}, {50, 345}, {54, 345}, {55, 432}, {204, 1728}, {205, 3456}})
    EXPECT_EQ(bonusOf(total), bonus) << total;
}

TEST(WobblinRules, EachKindOfPrizeHasItsLamps) {
  for (int kind = 0; kind < D::RESULT_PLAY_RESULT_END; ++kind) {
    for (int i = 0; i < 60; ++i) {
      const Wobblin_CmdRoomStatePlay play = drawPrize(kind, anyOf);
      std::set<int> lamps(play.m_runList.begin(), play.m_runList.end()), heroes, colors;
      for (const int lamp : lamps) heroes.insert(symbolAt(lamp)), colors.insert(colorAt(lamp));
      EXPECT_EQ(lamps.size(), play.m_runList.size()) << kind;
      if (kind <= D::RESULT_ANIMAL1_D) EXPECT_EQ(heroes, std::set{kind});
      if (kind == D::RESULT_ANIMAL1_TYPE) EXPECT_TRUE(heroes.size() == 1 && colors.size() == 3);
      if (kind == D::RESULT_ANIMAL1_COLOR) EXPECT_TRUE(heroes.size() == 4 && colors.size() == 1);
      if (kind == D::RESULT_ANIMAL1_STING) EXPECT_TRUE(lamps.size() == 6 || lamps.size() == 12);
      if (kind == D::RESULT_ANIMAL1_LUCKYNO) EXPECT_EQ(lamps.size(), 2u);
    }
  }
}

TEST(WobblinRules, AFightEndsWithTheWinnersOneAttackThatIsEnough) {
  const Numbers hero{1, 2, 1, 3, 2, 2, 4}, enemy{1, 2, 10};
  for (int i = 0; i < 300; ++i) {
    const bool heroWins = i % 2;
    const std::vector<BattleTurn> turns = writeBattle(hero, enemy, heroWins, anyOf);
    int taken[2] = {}, last = 0;
    for (size_t turn = 0; turn < turns.size(); ++turn) {
      ASSERT_FALSE(turns[turn].attacks.empty());
      if (turn) EXPECT_NE(turns[turn].isHeros, turns[turn - 1].isHeros);
      // An attack is an index into its side's list. The sum is kept under the side that strikes,
      // and last ends as the worth of the final attack, which is taken off again below.
      for (const int attack : turns[turn].attacks)
        taken[turns[turn].isHeros] += last = (turns[turn].isHeros ? hero : enemy)[size_t(attack)];
    }
    ASSERT_EQ(turns.back().isHeros, heroWins);
    EXPECT_LT(taken[!heroWins], 6);  // the loser never had the winner down
    EXPECT_GE(taken[heroWins], 4);
    EXPECT_LT(taken[heroWins] - last, 6);  // and the winner not before his last attack
  }
}

struct Light {
  RunScriptCtl run;
  int steps = 0, hits = 0, told = 0;
  bool hasFinished = false;

  Light() {
    // The callbacks hold this, so a Light must stay where it was made; a copy would count in the
    // first one.
    run.slowing = [this](int left) { told = left; };
    run.stepped = [this](bool isTarget) { ++steps, hits += isTarget; };
    run.finished = [this] { hasFinished = true; };
    run.play();
  }
  void go(RunScriptCtl::STATE until) {
    for (int frame = 0; frame < 3000 && run.state() != until; ++frame) run.update(0.02f);
    ASSERT_EQ(run.state(), until);
  }
};

TEST(WobblinRules, TheLightSlowsDownAsFarBeforeItsLampAsItNeeds) {
  Light light;
  // One Light serves all three lamps: the first stop uses the 22 lamps of the pace, the later ones
  // the length measured at the stop before.
  for (const int lamp : {5, 15, 0}) {
    light.steps = light.hits = 0;
    light.hasFinished = false;
    light.run.play();
    light.go(RunScriptCtl::LOOP);
    light.run.stop(lamp);
    light.go(RunScriptCtl::STOP);
    // Read now, for on reaching its target the light replaces this with the length for the next
    // stop.
    const int drag = light.run.stopDragLen();
    EXPECT_EQ((int(light.run.index()) + drag) % kLamps, lamp);
    light.go(RunScriptCtl::END);
    EXPECT_TRUE(light.hasFinished);
    EXPECT_EQ(int(light.run.index()), lamp);
    EXPECT_EQ(light.hits, 1);
    EXPECT_EQ(light.steps, drag);
    EXPECT_EQ(light.told, drag);
    for (int i = 0; i < kLamps; ++i) EXPECT_EQ(light.run.light(i) > 0, i == lamp);
  }
}

TEST(WobblinRules, AFastLightLeavesATail) {
  RunScriptCtl run;
  run.pace = {.startTime = 0.001f, .loopSpeed = 1.8f};
  run.setIndex(4);
  run.play();
  run.update(1 / 60.f);  // to 5.5
  // 1.8 * 50 / 30 = 3 lamps more, to 8.5. Lamps 5 to 7 are passed in one update, yet lit as if one
  // after the other: lamp 7 has 1 - 2 * 0.08 = 0.84, lamp 5 has 1 - 4 * 0.08 = 0.68.
  run.update(1 / 30.f);
  EXPECT_EQ(int(run.index()), 8);
  EXPECT_FLOAT_EQ(run.light(8), 1);
  EXPECT_FLOAT_EQ(run.light(7), 0.84f);
  EXPECT_FLOAT_EQ(run.light(5), 0.68f);
}

// A client that answers everything at once.
TEST(WobblinRules, TheLocalServerPlaysRounds) {
  Wobblin_LocalServer server;
  int rounds = 0, money = server.m_iLocalMoney;
  int32_t stamp = 0;
  server.replied = [&](Va2::Common::Command& reply) {
    const auto answer = [&server](Wobblin_Protocol type, const auto&... content) {
      Va2::Common::Command request = commandOf(type, content...);
      request.ResetContentPosition();
      server.receive(request);
    };
    // Bet, play and settle are 22 to 24, and each begins with its result and then the stamp. The
    // stamp rises with each state, not each round, so an answer carries the latest one.
    if (reply.type() >= WOBBLIN_G2U_ROOM_STATUS_BET && reply.type() <= WOBBLIN_G2U_ROOM_STATUS_SETTLE) {
      EXPECT_EQ(reply.ReadObject<int32_t>(), 0);
      EXPECT_EQ(reply.ReadObject<int32_t>(), ++stamp);
    }
    if (reply.type() == WOBBLIN_G2U_JOIN_LOBBY_COMPLETE) answer(WOBBLIN_U2G_JOINED_ROOM_READY);
    if (reply.type() == WOBBLIN_G2U_ROOM_BET_STOPED) {
      Numbers bets(kBets, 2);
      answer(WOBBLIN_U2G_FINAL_BET_NOTIFY, Wobblin_CmdBetReq{stamp, bets});
    }
    if (reply.type() == WOBBLIN_G2U_ROOM_STATUS_PLAY) answer(WOBBLIN_U2G_ROOM_PLAY_FINISH, stamp);
    if (reply.type() == WOBBLIN_G2U_ROOM_STATUS_SETTLE) answer(WOBBLIN_U2G_ROOM_SETTLE_FINISH, stamp), ++rounds;
  };
  server.join();
  for (int frame = 0; frame < 600; ++frame) server.update(0.1f);
  EXPECT_EQ(rounds, 5);
  EXPECT_NE(server.m_iLocalMoney, money);
}

}  // namespace
}  // namespace wobblin
