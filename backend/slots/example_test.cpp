// A small slot with all that SlotHost brings, as an example; and the tests of that, played on it.
#include <gtest/gtest.h>

#include "backend/core/audit.h"
#include "backend/core/visitor.h"
#include "slot_host.h"

namespace backend::example {
namespace {

enum Command : uint8_t {
  Join = 0,
  PoolSetting = 2,
  MainSpin = 10,
  Settle = 11,
  FreeStart = 20,
  FreeSpin = 21,
  JackpotStart = 30,
  JackpotSpin = 31,
  JackpotSettle = 32,
  PoolWin = 40,
  JackpotValues = 200,
  PoolValue = 202,
  PoolWinners = 203,
};
enum Symbol { Ten, Jack, Queen, Bell, Crown, Wild, Scatter };

Strip strip(uint32_t seed) { return stripOf({8, 7, 6, 4, 3, 1, 1}, seed, {Wild, Scatter}); }

const Machine machine{.strips = {strip(1), strip(2), strip(3), strip(4), strip(5)},
                      .lines = linesOf({"11111", "00000", "22222", "01210", "21012"}),
                      .pays = {{Ten, {4, 14, 40}},
                               {Jack, {4, 12, 40}},
                               {Queen, {5, 15, 60}},
                               {Bell, {15, 50, 200}},
                               {Crown, {20, 100, 500}},
                               {Scatter, {2, 10, 50}}},
                      .wilds = {Wild},
                      .scatter = Scatter};

class Host : public SlotHost {
 public:
  explicit Host(Seat& seat) : SlotHost(seat) {
    m_jackpot.emplace(seat, 11,
                      SharedJackpot::Protocol{JackpotStart, JackpotSpin, JackpotSettle, JackpotStart, JackpotSpin,
                                              JackpotSettle, JackpotValues, int(Stage::Jackpot)});
    m_mustHit.emplace(seat, MustHit::Protocol{PoolSetting, PoolValue, PoolWinners});
  }

  void joined() override {
    m_seat.reply(Join, stage(), round().freePlayed, m_jackpot->mode(), SharedJackpot::levels(), m_jackpot->values());
    m_mustHit->announce();
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    m_counter = in.i32();
    if (const Refusal refusal = carryOut(in); refusal != Refusal::None) return m_seat.reply(in.type, refusal);
    m_seat.answer(in.type, Refusal::None, stage(), round().last.win.total, round().last.face);
  }

  std::optional<Frame> nextRequest() override {
    if (round().isSpinning) return frameOf(Settle, m_counter + 1);
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    if (stage() == Stage::Main) return frameOf(MainSpin, m_counter + 1, 20);
    return frameOf(stage() == Stage::MustHit ? PoolWin : stage() == Stage::Free ? FreeSpin : FreeStart, m_counter + 1);
  }

 protected:
  Spin play(bool isFree) override {
    Spin spin{draw(machine, m_seat.chance())};
    spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);
    if (isFree) spin.win.multiply(2);
    if (spin.win.scatters >= 3) spin.freeSpins = 8;
    return spin;
  }

  Refusal carryOut(Message& in) {
    if (in.type == MainSpin) {
      const int64_t lineBet = in.i32();
      return spin(lineBet, lineBet * int(machine.lines.size()));
    }
    const bool isDone = in.type == Settle      ? settle()
                        : in.type == FreeStart ? startFree()
                        : in.type == FreeSpin  ? spinFree()
                                               : in.type == PoolWin && collectMustHit();
    return isDone ? Refusal::None : Refusal::OutOfPhase;
  }

  int32_t m_counter = 0;
};

const Game game{.id = 1,
                .name = "Example",
                .kind = "Slot",
                .themes = {{"Example_01", {.minBet = 10, .maxBet = 500, .ratio = 10}}},
                .deals = {"free", "jackpot", "musthit"},
                .host = hostOf<Host>};

// --- the tests

using Numbers = std::vector<int32_t>;

class Slot : public testing::Test {
 protected:
  Refusal spin(int32_t lineBet = 20) { return player.ask(MainSpin, ++counter, lineBet).read<Refusal>(); }
  void win(std::string_view deal, int32_t lineBet = 20) {
    player.seat->host().deal(deal);
    ASSERT_EQ(spin(lineBet), Refusal::None);
    player.send(Settle, ++counter);
  }
  int64_t gained() { return (player.account.money - 100000) / 10; }  // credits

  House house{1};
  Visitor player{house, game, "demo", 100000};
  int32_t counter = 0;
};

template <class Flawed>
std::string faultOf() {
  Game flawed = game;
  flawed.host = hostOf<Flawed>;
  const std::vector<std::string> faults = audit(flawed);
  return faults.empty() ? "none" : faults[0];
}

}  // namespace

TEST(Audit, PassesTheExampleAndFindsEachFlaw) {
  struct Forgets : Host {
    using Host::Host;
    void left() override { m_seat.purse().owe(1); }
  };
  struct Tips : Host {
    using Host::Host;
    void joined() override { m_seat.account().add(5); }
  };
  struct ActsFirst : Host {
    using Host::Host;
    void cutShort(uint8_t) override { spin(20, 100); }
  };
  struct Stingy : Host {
    using Host::Host;
    bool shows(const Spin& spin, std::string_view) const override { return Host::shows(spin, "lose"); }
  };
  struct Doubles : Host {
    using Host::Host;
    Spin play(bool isFree) override {
      Spin spin = Host::play(isFree);
      spin.win.multiply(2);
      return spin;
    }
  };
  EXPECT_EQ(faultOf<Host>(), "none");
  EXPECT_EQ(faultOf<Forgets>(), "Example_01, plain play: a bet or a win stays unsettled after the player has left");
  EXPECT_EQ(faultOf<Tips>(), "Example_01, plain play: money moved beside the purse");
  EXPECT_EQ(faultOf<Stingy>(), "Example_01, plain play: win brought 0 for 1000");
  EXPECT_EQ(faultOf<ActsFirst>(), "Example_01, half of each request first: it moved money");
  EXPECT_TRUE(faultOf<Doubles>().starts_with("Example_01, many rounds: ")) << "it pays back twice what it should";
}

TEST_F(Slot, RefusesABetWithoutMovingMoneyAndTakesItWhenItMay) {
  const std::pair<int32_t, Refusal> cases[] = {
      {-20, Refusal::Illegal}, {1, Refusal::BelowLimit}, {101, Refusal::AboveLimit}, {INT32_MAX, Refusal::AboveLimit}};
  for (auto [lineBet, refusal] : cases) EXPECT_EQ(spin(lineBet), refusal) << lineBet;
  EXPECT_EQ(gained(), 0);
  player.account.money = 999;
  EXPECT_EQ(spin(), Refusal::NoCredit);
  player.account.money = 1000;
  EXPECT_EQ(player.ask(MainSpin, counter, 20).read<Refusal>(), Refusal::None) << "the very same request";
  EXPECT_EQ(spin(), Refusal::OutOfPhase);
  EXPECT_EQ(player.account.money, 0);
}

TEST_F(Slot, AnswersARepeatedRequestAlikeAndTellsOfThePlayOnce) {
  std::vector<std::pair<int64_t, int64_t>> plays;
  house.hearsOfPlay.push_back([&](const Play& play) { plays.emplace_back(play.bet, play.won); });
  player.seat->host().deal("big");
  player.arrived.clear();
  for (int again = 0; again < 2; ++again) player.send(MainSpin, 1, 20);
  ASSERT_EQ(player.arrived.size(), 2u);
  EXPECT_EQ(player.arrived[0], player.arrived[1]);
  const int64_t won = std::get<2>(player.take(MainSpin).read<Refusal, int32_t, int64_t>());
  EXPECT_GE(won, 2000);
  for (int again = 0; again < 2; ++again) EXPECT_EQ(player.ask(Settle, 2).read<Refusal>(), Refusal::None);
  EXPECT_EQ(gained(), won - 100);
  EXPECT_EQ(plays, (decltype(plays){{1000, won * 10}}));
}

TEST_F(Slot, ThrowsAtADealThatItsStripsDoNotHold) {
  struct Poor : Host {
    using Host::Host;
    Spin play(bool) override { return {}; }
  };
  Game poor = game;
  poor.host = hostOf<Poor>;
  Visitor unlucky(house, poor, "unlucky");
  unlucky.seat->host().deal("big");
  unlucky.send(MainSpin, 1, 2);
  EXPECT_EQ(house.journal.entries().back().text, "Example: no spin shows big");
  EXPECT_THROW(unlucky.seat->host().deal("big"), NotToBeHad) << "now that it knows a bet";
}

TEST_F(Slot, TheWheelPaysTheBetsShareOfAPoolOrAScore) {
  win("major", 10);
  const auto [result, prize, wheel] = player.ask(JackpotSpin).read<int32_t, int32_t, Numbers>();
  EXPECT_EQ(prize, 2);
  EXPECT_EQ(gained(), -50) << "not before the wheel stands";
  EXPECT_EQ((player.ask(JackpotSettle).read<int32_t, int32_t>()), std::tuple(0, 5000));
  EXPECT_EQ((player.ask(JackpotSettle).read<int32_t, int32_t>()), std::tuple(0, 5000)) << "asked again";
  EXPECT_EQ(gained(), 5000 - 50) << "but paid once";
  EXPECT_EQ(JackpotPools::of(house, 11).winners.at(0).won, 5000);

  win("score");
  const int32_t place = std::get<1>(player.ask(JackpotSpin).read<int32_t, int32_t>());
  ASSERT_GE(place, 4);
  player.join();
  EXPECT_EQ(gained(), 5000 - 150 + wheel.at(place)) << "paid when the link goes";
  house.loop.advance(100);
  EXPECT_GT(player.take(JackpotValues).read<Numbers>().at(3), 100000);
}

TEST_F(Slot, APoolStandsUntilItIsPaid) {
  Visitor other{house, game, "other", 100000};
  house.loop.advance(2000);
  const int32_t grown = JackpotPools::of(house, 11).values().at(2);
  EXPECT_GT(grown, JackpotPools::seeds[2]);
  win("major");
  other.seat->host().deal("major");
  other.send(MainSpin, 1, 20);
  other.send(Settle, 2);
  for (Visitor* each : {&player, &other}) each->ask(JackpotSpin);
  EXPECT_EQ(JackpotPools::of(house, 11).values().at(2), grown) << "who looks up while the wheel turns learns nothing";
  EXPECT_EQ(std::get<1>(player.ask(JackpotSettle).read<int32_t, int32_t>()), grown);
  other.join();
  EXPECT_EQ(other.account.money, 100000 - 1000 + 10 * JackpotPools::seeds[2]) << "what the first has left";
}

TEST_F(Slot, ThePickBoardEndsWithThePoolOfTheLastTargetReached) {
  house.settings["JackpotMode"] = "9";
  player.join();
  const char* deals[] = {"mini", "minor", "major", "grand"};
  for (int prize = 0; prize < 4; ++prize) {
    win(deals[prize]);
    const int64_t before = gained();
    int32_t status = 4, score = 0, reached = -1, pool = -1, won = 0;
    while (status == 4) {
      const auto [result, _, picks, target, values, level] =
          player.ask(JackpotStart).read<int32_t, int32_t, int32_t, int32_t, Numbers, int32_t>();
      ASSERT_EQ(level, reached + 1);
      for (int32_t place = 0; place < picks; ++place) {
        Message pick = player.ask(JackpotSpin, place);
        const auto [ok, next, left, here, sum, sameLevel, board] =
            pick.read<int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, Numbers>();
        EXPECT_EQ(sum, score += here);
        EXPECT_EQ(board.at(place), here);
        EXPECT_EQ(std::ranges::count(board, 0), left ? 11 - place : 0);
        std::tie(pool, won) = pick.read<int32_t, int32_t>();
        status = std::get<1>(player.ask(JackpotSettle).read<int32_t, int32_t>());
        EXPECT_NE(player.ask(JackpotSpin, place).i32(), 0) << "a place is opened once";
      }
      reached += score >= target;
    }
    EXPECT_EQ(reached, prize);
    EXPECT_EQ(pool, prize);
    EXPECT_GE(won, JackpotPools::seeds[prize]);
    EXPECT_EQ(gained(), before + won);
  }
}

TEST_F(Slot, AMustHitPoolIsWonBeforeItIsFull) {
  MustHitPool& pool = MustHitPool::of(house, game.themeId(0));
  int32_t last = 0;
  for (int requests = 0; pool.winnerList().empty(); ++requests) {
    ASSERT_LT(requests, 30000);
    player.account.money = 100000;
    last = pool.value();
    player.seat->receive(player.seat->host().nextRequest().value());
  }
  EXPECT_LT(last, MustHitPool::full);
  player.send(Settle, -1);
  const int64_t before = gained();
  player.send(PoolWin, -2);
  EXPECT_NEAR(gained() - before, last, 1);
  EXPECT_EQ(pool.value(), MustHitPool::first);
  EXPECT_EQ(player.take(PoolWinners).read<Narrow>().text, "demo," + std::to_string(gained() - before) + ";");
}

}  // namespace backend::example
