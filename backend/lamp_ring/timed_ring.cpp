#include "timed_ring.h"

#include "backend/core/bet_results.h"
#include "backend/rooms/timed_room.h"

namespace backend::lamp_ring {
namespace {

using namespace ::lamp_ring;

constexpr int32_t kBetTime = 20;

class Table : public TimedRoom<PrizeInfo> {
 public:
  explicit Table(Site site) : TimedRoom(std::move(site), tableRules()) {}

  Traits traits;
  Round round;
  // An opening without the time that is left would start the client's clock anew.
  bool isTooLateToTell() const { return !traits.tellsTime && phase() == Phase::Betting && secondsLeft() < kBetTime; }

 private:
  static Rules tableRules() {
    const ThemeInfo theme = themeInfo(kBetTime);
    Rules rules{.seating = {.chairs = 8, .guests = 0},
                .chips = {1, 10, 100},
                .waiting = 1,
                .betting = kBetTime + 1,
                .closed = 3,
                .drawing = 75,
                .result = 14,
                .history = kHistory,
                .pastRounds = kHistory,
                .leastToJoin = 5};
    for (int field = 0; field < kFields; ++field) rules.areas.push_back({theme.minOf(field), theme.maxOf(field)});
    return rules;
  }

  void openRound() override {
    if (!history().empty()) round.archive(history().front());
    round.next(chance());
  }

  PrizeInfo draw(std::string_view special) override { return drawPrize(chance(), round.odds, traits, special); }
  int64_t pays(int area, int64_t bet, const PrizeInfo& prize) const override {
    return winsOf(area, bet, prize).m_iTotalWin;
  }

  void tell(Seat& seat, Phase phase) override {
    if (phase == Phase::Betting) {
      if (!traits.tellsTime) return seat.reply(G2U_GAME_BETTING, round.opening());
      return seat.reply(G2U_GAME_BETTING, TimedBetting{round.opening(), kBetTime});
    }
    if (phase == Phase::Closed) return seat.reply(G2U_GAME_STOP_BETTING, round.number);
    if (phase == Phase::Drawing) return seat.send(round.drawing(traits, outcome()));
    seat.reply(G2U_GAME_RESULTING, round.number, winsOf(amountsAs<int32_t>(stakeOf(seat.playerId()).bets), outcome()));
  }

  void tellBets(Seat& seat) override {
    if (traits.tellsTime && plays(seat))
      seat.reply(G2U_UPDATE_BET_STATE, BetInfo{amountsAs<int32_t>(totals())}, int32_t(secondsLeft() - 0.5));
  }
};

class Host : public RingHost {
 public:
  using RingHost::RingHost;
  void joined() override { greet(kBetTime); }
  bool rests() const override {
    return !table() || !table()->stakes().contains(m_seat.playerId()) || table()->phase() == Table::Phase::Result;
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(U2G_JOIN_ROOM_REQ, int32_t(0));
    const auto bets = table()->plainBet(m_seat);
    if (!bets) return {};
    return betRequest(table()->round.number, amountsAs<int32_t>(*bets));
  }

 private:
  Table* table() const { return static_cast<Table*>(m_seat.room); }

  void enter() override {
    constexpr double kSettingUp = 0.5;
    Table& room = enterAny<Table>(m_seat);
    room.traits = m_traits;
    m_seat.send(room.round.room(room.number(), room.playerAt(m_seat).chair));
    m_seat.after(kSettingUp, [this] {
      if (table() && !table()->isTooLateToTell()) table()->catchUp(m_seat);
    });
  }

  // The first bet of a round is the final one.
  void bet(uint32_t round, const Amounts& bets) override {
    if (!table()) return;
    Refusal refusal = round == table()->round.number ? Refusal::None : Refusal::OutOfPhase;
    if (refusal == Refusal::None && !table()->stakes().contains(m_seat.playerId()))
      refusal = table()->bet(m_seat, amountsAs<int64_t>(bets));
    answerBet(round, ringResultOf(refusal), amountsAs<int32_t>(table()->stakeOf(m_seat.playerId()).bets));
  }

  void acknowledged(U2G what, uint32_t round) override {
    if (table())
      table()->shown(m_seat, what == U2G_GAME_DRAWING_ACK ? Table::Phase::Drawing : Table::Phase::Result, round);
  }
};

}  // namespace

MakesHost timedRing(const Traits& traits) {
  return [traits](Seat& seat) { return std::make_unique<Host>(seat, traits); };
}

}  // namespace backend::lamp_ring
