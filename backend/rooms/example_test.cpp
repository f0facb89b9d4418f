// A small table with one die, as an example; and the tests of rooms, played at it.
#include <gtest/gtest.h>

#include "backend/core/audit.h"
#include "backend/core/peer.h"
#include "backend/core/server.h"
#include "backend/core/visitor.h"
#include "timed_room.h"

namespace backend::example {
namespace {

enum Command : uint8_t { Join = 0, Enter = 1, Bet = 2, Leave = 3, Betting = 11, Closed, Drawing, Result, Bets = 20 };
enum AreaId { Low, High, Six };
using Numbers = std::vector<int32_t>;

class Table : public TimedRoom<int32_t> {
 public:
  explicit Table(Site site, double drawing = 5)
      : TimedRoom(std::move(site), {.seating = {.chairs = 4, .guests = 3},
                                    .areas = {{10, 500, 3}, {10, 500, 3}, {10, 100}},
                                    .waiting = 1,
                                    .betting = 10,
                                    .closed = 1,
                                    .drawing = drawing,
                                    .result = 3}) {}

 private:
  int32_t draw(std::string_view special) override { return special == "six" ? 6 : between(chance(), 1, 6); }

  // The stake comes back within the win: 100 on Low with a 2 brings 190, 20 on Six with a 6 brings
  // 110. It multiplies before it divides, since 11 / 2 alone would be 5.
  int64_t pays(int area, int64_t bet, const int32_t& eyes) const override {
    if (area == Six) return eyes == 6 ? bet * 11 / 2 : 0;
    // Both sides are true for High with 4 to 6 and both false for Low with 1 to 3. So one of the
    // two wins at each throw, and a test that stakes on both knows the sum.
    return (area == High) == (eyes > 3) ? bet * 19 / 10 : 0;
  }

  void tell(Seat& seat, Phase phase) override {
    const Stake stake = stakeOf(seat.playerId());
    if (phase == Phase::Betting) seat.reply(Betting, roundNumber(), int32_t(secondsLeft()), stake.bets);
    if (phase == Phase::Closed) seat.reply(Closed, roundNumber());
    if (phase == Phase::Drawing) seat.reply(Drawing, outcome());
    if (phase == Phase::Result) seat.reply(Result, stake.won());
  }

  void tellBets(Seat& seat) override {
    std::vector<BettingRoom::Amounts> byChair(chairs());
    for (auto& [chair, player] : players()) byChair[chair] = stakeOf(player.id).bets;
    seat.reply(Bets, byChair);
  }
};

struct SlowTable : Table {
  explicit SlowTable(Site site) : Table(std::move(site), 60) {}
};

class Host : public GameHost {
 public:
  using GameHost::GameHost;
  void joined() override { m_seat.reply(Join); }

  void command(Message& in) override {
    if (in.type == Enter) return enter(in.i32());
    if (!table()) return;
    if (in.type == Bet) {
      const auto [bets, isFinal] = in.read<Numbers, bool>();
      m_seat.reply(
          Bet, table()->bet(m_seat, amountsAs<int64_t>(bets), isFinal ? Table::Charge::Now : Table::Charge::AtClose));
    }
    if (in.type == Drawing) table()->shown(m_seat, Table::Phase::Drawing);
    if (in.type == Leave) table()->leave(m_seat);
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(Enter, Room::noPassword);
    if (const auto bets = table()->plainBet(m_seat)) return frameOf(Bet, amountsAs<int32_t>(*bets), true);
    return {};
  }

 private:
  Table* table() const { return static_cast<Table*>(m_seat.room); }

  void enter(int32_t password) {
    Table& room = *roomsOf<Table>(m_seat)[0];
    const Room::Entry entry = room.enter(m_seat, password);
    if (entry != Room::Entry::Entered) return m_seat.reply(Enter, entry);
    // Only who finds no other human sets a password; for later ones enter() has compared it.
    // Numbers outside 1 to 9999, noPassword among them, leave the room open.
    if (room.humans() == 1 && password > 0 && password < 10000) room.password = password;
    m_seat.reply(Enter, entry, room.playerAt(m_seat).chair, amountsAs<int32_t>(room.history()));
    // After the reply, so that the client knows its chair before it hears of a running phase.
    room.catchUp(m_seat);
  }
};

const Game game{.id = 2,
                .name = "Example",
                .kind = "Casino",
                .themes = {{"Example_01", {.minBet = 20, .maxBet = 800}}},
                .deals = {"six"},
                .host = hostOf<Host>};

// --- the tests

using Amounts = BettingRoom::Amounts;

// Ann sits from time 0 on, which wakes the room and starts its clock. The order of the members
// matters: the visitors need the house, and the table is found through ann's seat.
class Rooms : public testing::Test {
 protected:
  Rooms() { enter(ann); }
  static Room::Entry enter(Visitor& who, int32_t password = Room::noPassword) {
    return who.ask(Enter, password).read<Room::Entry>();
  }
  static Refusal bet(Visitor& who, Numbers bets, bool isFinal = true) {
    return who.ask(Bet, bets, isFinal).read<Refusal>();
  }
  void at(double time) { house.loop.advance(time); }  // bets from 1, closed at 11, drawn at 12, paid at 17, again at 20

  House house{1};
  Visitor ann{house, game, "ann"}, bob{house, game, "bob"};
  Table& table = *roomsOf<Table>(*ann.seat)[0];
};

}  // namespace

TEST(Audit, PassesTheExampleTable) {
  EXPECT_EQ(audit(game), std::vector<std::string>());
  const auto after = [](int rounds) {
    return payback(game, [&](const Payback& known) { return known.rounds >= rounds; });
  };
  // Four times the rounds should halve the error, as it shrinks with the root of their number:
  // hence 0.5. Low and High return 1.9 / 2 or 95 percent, Six 5.5 / 6 or about 92, so a mix lies
  // near 94.
  const Payback early = after(1000), late = after(4000);
  EXPECT_NEAR(late.figure, 94, 3 * late.error);
  EXPECT_NEAR(late.error / early.error, 0.5, 0.25);
}

TEST_F(Rooms, ARefusedBetLeavesTheTableAsItWas) {
  EXPECT_EQ(bet(ann, {50, 0, 0}), Refusal::OutOfPhase);
  at(2);
  ASSERT_EQ(bet(ann, {50, 0, 0}), Refusal::None);
  ann.account.money = 600;
  // A new bet replaces the old one, so the 50 on the table count as money too: of 600 + 50 she can
  // stake 650, but not 651. The theme's limits of 20 and 800 hold for the sum, so 10 is too little
  // and 810 too much; each area has its own besides.
  const std::pair<Numbers, Refusal> cases[] = {{{50, 0}, Refusal::Illegal},       {{90, -10, 0}, Refusal::Illegal},
                                               {{50, 5, 0}, Refusal::AreaLimit},  {{0, 0, 101}, Refusal::AreaLimit},
                                               {{10, 0, 0}, Refusal::BelowLimit}, {{500, 310, 0}, Refusal::AboveLimit},
                                               {{500, 151, 0}, Refusal::NoCredit}};
  for (auto& [bets, refusal] : cases) EXPECT_EQ(bet(ann, bets), refusal) << testing::PrintToString(bets);
  EXPECT_EQ(ann.account.money, 600);
  EXPECT_EQ(table.stakeOf(ann.account.id).bets, (Amounts{50, 0, 0}));
  EXPECT_EQ(bet(ann, {0, 0, 0}), Refusal::None);
  EXPECT_EQ(ann.account.money, 650);
  at(11.5);
  EXPECT_EQ(bet(ann, {500, 150, 0}), Refusal::None) << "the last bet comes when betting is closed";
  at(12.5);
  EXPECT_EQ(bet(ann, {0, 0, 0}), Refusal::OutOfPhase);
}

TEST_F(Rooms, AReportedBetIsChargedAtTheCloseIfTheMoneyIsStillThere) {
  enter(bob);
  at(2);
  for (Visitor* who : {&ann, &bob}) {
    // The 20 are charged at once, the 100 only reported, so both still have 980. At the close ann
    // pays the missing 80 and wins 100 * 11 / 2. Bob's 5 can't cover them, so his charged 20 stand
    // and bring 110.
    bet(*who, {0, 0, 20});
    bet(*who, {0, 0, 100}, false);
    EXPECT_EQ(who->account.money, 980);
  }
  bob.account.money = 5;
  ann.seat->host().deal("six");
  at(17);
  EXPECT_EQ(ann.account.money, 900 + 550);
  EXPECT_EQ(bob.account.money, 5 + 110);
}

TEST_F(Rooms, WhoComesBackCanNotTakeAPaidBetBackAndHoldsNobodyUp) {
  at(2);
  bet(ann, {100, 100, 0});
  // She loses her chair by this, but the 200 that she has paid stay in the round. Low or High
  // wins, whatever is thrown, hence the 190.
  ann.join();
  at(5);
  ann.send(Enter, Room::noPassword);
  EXPECT_EQ(std::get<2>(ann.take(Enter).read<Room::Entry, int32_t, Numbers>()).size(), 20u) << "past rounds";
  at(11.5);
  EXPECT_FALSE(ann.has(Betting)) << "of the round that she has paid for";
  at(12.5);
  EXPECT_EQ(ann.take(Result).read<int64_t>(), 190);
  EXPECT_EQ(ann.take(Betting).read<uint32_t>(), 22u) << "who does not show the draw is not waited for";
}

TEST_F(Rooms, WhoStaysAwayIsPaidForWhatWasCharged) {
  at(2);
  bet(ann, {100, 100, 0});
  // The 50 on Six are only reported when she goes, so they are dropped and 200 stay charged: 1000
  // - 200 + 190. Round 21, the first after twenty past ones, is played to its end without her;
  // then the clock stands until bob comes.
  bet(ann, {100, 100, 50}, false);
  ann.seat.reset();
  at(1000);
  EXPECT_EQ(ann.account.money, 800 + 190);
  EXPECT_EQ(table.roundNumber(), 21u) << "it rests";
  enter(bob);
  at(1001);
  EXPECT_EQ(bob.take(Betting).read<uint32_t>(), 22u);
}

TEST_F(Rooms, TheDrawingEndsWhenAllHaveShownIt) {
  enter(bob);
  at(13);
  // Saying it twice must not count for two players. Bob's word at 14 starts the result, which ends
  // at 17, just when the drawing's first timer falls due; if that still acted, betting would be
  // over at 17.5.
  for (int again = 0; again < 2; ++again) ann.send(Drawing);
  at(14);
  EXPECT_FALSE(ann.has(Result));
  bob.send(Drawing);
  at(14);
  EXPECT_TRUE(ann.has(Result));
  at(17.5);
  EXPECT_EQ(table.phase(), Table::Phase::Betting) << "the drawing's own timer has not moved it on as well";
}

TEST_F(Rooms, APhoneInAPocketHoldsNobodyUpForLong) {
  Visitor cai(house, game, "cai");
  SlowTable& slow = *roomsOf<SlowTable>(*ann.seat)[0];
  ann.send(Leave);
  for (Visitor* who : {&ann, &bob, &cai}) slow.enter(*who->seat);
  at(12.5);
  // With an earlier round's number cai sits this one out, and doesn't count as the first to have
  // shown the draw, or the phase would have ended before 25. Ann's word at 25 does count, and
  // leaves bob some ten seconds instead of the rest of the 60.
  slow.shown(*cai.seat, Table::Phase::Drawing, slow.roundNumber() - 1);  // who has not joined this round
  at(25);
  EXPECT_EQ(slow.phase(), Table::Phase::Drawing);
  ann.send(Drawing);
  at(34);
  EXPECT_EQ(slow.phase(), Table::Phase::Drawing);
  at(36);
  EXPECT_EQ(slow.phase(), Table::Phase::Result);
}

TEST_F(Rooms, APasswordKeepsOthersOutAndGuestsGiveWay) {
  ann.send(Leave);
  enter(ann, 4711);
  EXPECT_EQ(enter(ann, 4711), Room::Entry::SeatedAlready);
  EXPECT_EQ(enter(bob), Room::Entry::WrongPassword);
  Visitor cai(house, game, "cai"), dan(house, game, "dan"), eve(house, game, "eve");
  for (Visitor* who : {&bob, &cai, &dan}) EXPECT_EQ(enter(*who, 4711), Room::Entry::Entered);
  EXPECT_EQ(enter(eve, 4711), Room::Entry::Full);
  // The first room wants a password and enterAny() shows none, so it goes on to a second. Once the
  // last human has left, the password is gone and bob gets in without it.
  EXPECT_EQ(enterAny<Table>(*eve.seat).number(), 2);
  for (Visitor* who : {&ann, &bob, &cai, &dan}) who->send(Leave);
  EXPECT_EQ(enter(bob), Room::Entry::Entered);
}

TEST_F(Rooms, NobodyTakesTheChairOfAGuestInTheMiddleOfARound) {
  enter(bob);
  at(11.5);
  // Ann and bob leave two of four chairs, and furnish() seats at least two guests, so the room is
  // full. A guest with a bet doesn't give way to cai; once the result has begun at 17, one does.
  ASSERT_EQ(table.stakes().size(), 2u) << "both guests have bet";
  Visitor cai(house, game, "cai");
  EXPECT_EQ(enter(cai), Room::Entry::Full);
  at(17.5);
  EXPECT_EQ(enter(cai), Room::Entry::Entered);
}

TEST_F(Rooms, GuestsComeBetAndGoAndNoMissionHearsOfThem) {
  house.hearsOfPlay.push_back([](const Play& play) { ADD_FAILURE() << play.account.nickname; });
  std::set<std::string> names;
  for (int round = 0; round < 30; ++round) {
    at(11.5 + 19 * round);
    EXPECT_FALSE(table.stakes().empty()) << round;
    for (auto& [id, stake] : table.stakes()) {
      names.insert(stake.nickname);
      EXPECT_EQ(table.players().at(stake.chair).id, id) << "nobody leaves a bet behind";
    }
  }
  // At most three guests sit at once, so more than five names show that they take turns.
  EXPECT_GT(names.size(), 5u);
  EXPECT_TRUE(house.journal.entries().empty());
}

TEST(TwoClients, SeeEachOthersBetsAndTheSameResult) {
  addGame(game);
  Server server({.hasFixedPorts = false, .hasControl = true});
  server.accounts.add("other", "demo1", 500);
  const auto turn = [&server] { server.loop.advance(Peer::now); };
  Peer peers[] = {{turn, server.ports.base}, {turn, server.ports.base}};
  const auto send = [&](int who, Frame frame) {
    peers[who].send(136, Wrapped{0, frame}.write());
    return Message(peers[who].nextInside(128, frame.type));
  };
  int32_t chairs[2];
  for (int who : {0, 1}) {
    ASSERT_EQ(peers[who].login(16, "demo1", who ? "other" : "demo"), 1);
    peers[who].send(18, Writer().narrow("Example_01").bytes);
    chairs[who] = std::get<1>(send(who, frameOf(Enter, Room::noPassword)).read<Room::Entry, int32_t>());
  }
  Peer::now = 1.5;
  send(0, frameOf(Bet, Numbers{100, 0, 0}, true));
  send(1, frameOf(Bet, Numbers{0, 200, 0}, true));
  Peer::now = 18;
  int32_t eyes[2];
  for (int who : {0, 1}) {
    const auto byChair = Message(peers[who].nextInside(128, Bets)).read<std::vector<Amounts>>();
    EXPECT_EQ(byChair.at(chairs[0]), (Amounts{100, 0, 0}));
    EXPECT_EQ(byChair.at(chairs[1]), (Amounts{0, 200, 0}));
    eyes[who] = Message(peers[who].nextInside(128, Drawing)).i32();
  }
  EXPECT_EQ(eyes[0], eyes[1]);
  const bool isHigh = eyes[0] > 3;
  // As an index, isHigh picks the winner: peer 0 staked 100 on Low, peer 1 had 500 and staked 200
  // on High, which bring 190 or 380 with the stake. The loser is told of 0.
  EXPECT_EQ(Reader(peers[isHigh].next(25).content).i32(), isHigh ? 300 + 380 : 500000 - 100 + 190);
  EXPECT_EQ(Message(peers[!isHigh].nextInside(128, Result)).read<int64_t>(), 0);
}

}  // namespace backend::example
