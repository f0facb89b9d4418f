#include <gtest/gtest.h>

#include <algorithm>
#include <memory>

#include "backend/core/peer.h"

namespace backend {
namespace {

using Ints = std::vector<int>;
using Face = std::vector<Ints>;

class Gravona : public testing::Test {
 protected:
  Gravona() {
    Peer::now = 0;
    join();
  }

  // Enters the game, again if need be, and reads how it was left.
  void join() {
    base = std::make_unique<Peer>(server, server.base);
    ASSERT_EQ(base->login(16), 1);
    base->send(22);
    const std::string info = base->next(23).content;
    Reader player(info);
    player.narrow();
    player.wide();
    player.raw(4 + 3 + 2 + 1);  // id, zodiac to domain, currency
    credit = player.i32();
    base->send(18, Writer().narrow("PX_Gravona_01").u8(1).u8(3).u32(8).bytes);
    const std::string content = reply(0);
    EXPECT_EQ(content.size(), 513u);
    Reader in(content);
    ASSERT_EQ(in.i32(), 0);
    counter = in.i32();
    ASSERT_EQ(in.i32(), 10000);
    in.raw(8 * 4);
    baseBets = ints(in);
    ints(in);
    in.raw(2 + 2 * 8);
    ints(in);
    in.raw(2 + 15 * 12 + 4);
    state = in.i32();
    in.raw(3 * 4);
    lastWin = in.i32();
    face = faces(in);
    in.raw(2 + 5);
    mode = in.i32();
    spins = in.i32();
    allSpins = in.i32();
    winSoFar = in.i32();
    in.raw(4 + 4);
    ints(in);
    EXPECT_EQ(ints(in).size(), 4u);
    EXPECT_FALSE(in.isShort);
    EXPECT_TRUE(in.rest().empty());
  }

  std::string reply(uint8_t type) {  // notes the credit on the way
    for (Frame f = base->next(); f.type; f = base->next()) {
      if (f.type == 25) credit = Reader(f.content).i32();
      if (f.type != 128) continue;
      const Frame inner = Wrapped::read(f.content).inner;
      if (inner.type == type) return inner.content;
    }
    ADD_FAILURE() << "no reply " << int(type);
    return "";
  }
  // Asks and takes the head of the answer off: 0 and the counter, or the refusal.
  std::string ask(uint8_t type, Ints arguments = {}, uint8_t answer = 0) {
    Writer w;
    w.u32(++counter);
    for (int a : arguments) w.u32(a);
    base->send(136, Wrapped{0, {type, w.bytes}}.write());
    const std::string content = reply(answer ? answer : type);
    Reader in(content);
    fault = in.i32();
    if (!fault) EXPECT_EQ(in.i32(), counter);
    return std::string(in.rest());
  }
  int settle(uint8_t type) { return Reader(ask(type)).i32(); }

  static Ints ints(Reader& in) {
    Ints out(in.u16());
    for (int& v : out) v = in.i32();
    return out;
  }
  static Face faces(Reader& in) {
    Face out(in.u16());
    for (auto& column : out) column = ints(in);
    return out;
  }

  int spin(int baseBet, int lineBet) {  // the win
    const std::string content = ask(10, {baseBet, lineBet});
    Reader in(content);
    lastWin = in.i32();
    in.i32();
    face = faces(in);
    marks = ints(in);
    in.i32();
    EXPECT_FALSE(in.isShort);
    EXPECT_TRUE(in.rest().empty());
    EXPECT_EQ(marks.size(), 15u);
    EXPECT_EQ(lastWin > 0, std::ranges::count(marks, 1) >= 3);
    return lastWin;
  }
  int spinFree() {
    const std::string content = ask(21);
    Reader in(content);
    lastWin = in.i32();
    in.i32();
    face = faces(in);
    whole = faces(in);
    hasGrown = in.u8();
    marks = ints(in);
    allSpins = in.i32();
    spins = in.i32();
    in.raw(3 * 4);
    EXPECT_FALSE(in.isShort);
    EXPECT_TRUE(in.rest().empty());
    EXPECT_EQ(marks.size(), 25u);
    return lastWin;
  }

  // Settles a spin and plays whatever it led to; returns what that brought.
  int playOut() {
    int won = 0, egg = 0;
    for (state = settle(11); state != 0 && !HasFailure();) {
      if (state == 6) {
        ask(20, {0});
        state = 1;
      } else if (state == 1) {
        won += spinFree();
        ++freeSpins;
        state = settle(22);
      } else {
        const std::string content = ask(30, {egg++});
        Reader in(content);
        EXPECT_EQ(in.i32(), egg - 1);
        EXPECT_LT(in.i32(), 5);
        won += in.i32() + in.i32();
        int left = 0;
        for (int i = 0; i < 5; ++i) left += in.i32();
        EXPECT_EQ(left + egg, 24) << "eggs on the board";
        ++eggs;
        state = settle(31);
        if (state != 7) egg = 0;
      }
    }
    return won;
  }

  Control server;
  std::unique_ptr<Peer> base;
  int freeSpins = 0, eggs = 0;
  int counter = 0, credit = 0, state = 0, fault = 0, lastWin = 0, mode = 0, spins = 0, allSpins = 0, winSoFar = 0;
  bool hasGrown = false;
  Ints baseBets, marks;
  Face face, whole;
};

// How the client itself works out a grown reel: by the cut piece in the top or the bottom row.
Ints grownAsClientsDo(const Ints& rows, int top) {
  const int t = rows[0], m = rows[1], b = rows[2];
  if (m == top + 1) return {33, 33, t, m, b};
  if (t == top + 1) return {33, t - 1, t, m, b};
  if (t == top + 2) return {t - 2, t - 1, t, m, b};
  if (b == top + 1) return {33, t, m, b, b + 1};
  if (b == top) return {t, m, b, b + 1, b + 2};
  return {33, 33, t, m, b};
}

}  // namespace

TEST_F(Gravona, KeepsTheBooksThroughEveryKindOfRound) {
  int expected = credit;
  for (int round = 0; round < 200; ++round) {
    if (round == 50) server.tell("deal 10");  // four scatters
    if (round == 100) server.tell("deal jackpot");
    const int baseBet = baseBets[round == 100 ? 4 : round % 5];
    const int win = spin(baseBet, 2);
    expected -= baseBet * 2;
    ASSERT_EQ(credit, expected) << "charged before the answer";
    expected += win + playOut();
    ASSERT_EQ(credit, expected) << "paid by the end of the round";
  }
  EXPECT_GT(freeSpins, 0);
  EXPECT_GT(eggs, 2);
  EXPECT_EQ(server.count("error") + server.count("complaint"), 0);
}

TEST_F(Gravona, GrowsReelsAsClientsWorkThemOut) {
  const int topPiece[] = {29, 26, 23, 20, 17};
  int grown = 0;
  for (int m = 0; m < 5; ++m) {
    server.tell("deal 9");
    spin(128, 1);
    ASSERT_EQ(settle(11), 6);
    ask(20, {m});
    do {
      spinFree();
      for (int reel = 1; reel < 4; ++reel) ASSERT_EQ(whole[reel], grownAsClientsDo(face[reel], topPiece[m]));
      grown += hasGrown;
      EXPECT_EQ(hasGrown, whole[1][1] != 33 || whole[2][1] != 33 || whole[3][1] != 33);
    } while (settle(22) == 1);
    EXPECT_EQ(spins, allSpins);
  }
  EXPECT_GT(grown, 5);
}

TEST_F(Gravona, KeepsTheRoundForAPlayerWhoLostTheConnection) {
  const int before = credit;
  server.tell("deal 4");
  server.fault("game>10", "close");  // charged and drawn, but the answer never arrives
  base->send(136, Wrapped{0, {10, Writer().u32(++counter).u32(68).u32(1).bytes}}.write());
  EXPECT_FALSE(base->isOpen());
  join();
  EXPECT_EQ(state, 0);
  EXPECT_GE(lastWin, 10 * 68);
  EXPECT_EQ(credit, before - 68 + lastWin) << "the round is settled as the link goes";

  server.tell("deal 11");
  int won = spin(128, 1);
  ASSERT_EQ(settle(11), 6);
  ask(20, {3});
  server.tell("deal eggs");
  won += spinFree();
  join();
  EXPECT_EQ(winSoFar, won) << "as it stood beside the reels, without the eggs' prize";
  EXPECT_EQ(state, 1);
  EXPECT_EQ(mode, 3);
  EXPECT_EQ(spins, 1);
  EXPECT_EQ(allSpins, 6);
}

TEST_F(Gravona, DealsWhatIsWishedFor) {
  const int leastAndMost[][2] = {{0, 0},      {48, 95},     {48, 239},    {240, 479},  {480, 959},
                                 {960, 1439}, {1440, 1919}, {1920, 2399}, {2400, 4799}};
  for (int key = 0; key <= 8; ++key) {
    base->send(136, Wrapped{0, {100, Writer().u32(key).bytes}}.write());
    EXPECT_EQ(reply(100), Writer().u32(0).u32(key).bytes);
    const int win = spin(48, 1);
    EXPECT_GE(win, leastAndMost[key][0]) << key;
    EXPECT_LE(win, leastAndMost[key][1]) << key;
    playOut();
  }
}

TEST_F(Gravona, RefusesWhatNoPlayerMayDo) {
  const struct {
    uint8_t type;
    Ints arguments;
    int fault;
  } cases[] = {{11, {}, -1}, {21, {}, -1}, {20, {0}, -1}, {30, {0}, -1}, {10, {50, 1}, -2}, {10, {48, -3}, -2}};
  for (auto& c : cases) {
    ask(c.type, c.arguments);
    EXPECT_EQ(fault, c.fault) << int(c.type);
  }
  server.tell("money 100");
  const std::string content = ask(10, {128, 1}, 6);
  Reader notCharged(content);
  EXPECT_EQ(notCharged.i32(), -11);
  EXPECT_EQ(credit, 100);
}

}  // namespace backend
