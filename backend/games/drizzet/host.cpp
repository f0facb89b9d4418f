#include <cmath>

#include "backend/climb/races.h"
#include "backend/core/bet_results.h"
#include "backend/rooms/timed_room.h"
#include "games/arcade/drizzet/rules/protocol.h"

namespace backend::drizzet {
namespace {

using namespace ::climb;
using enum DrizzetProtocol::Command;

constexpr int32_t kBetTime = 25;
constexpr ThemeInfo kTheme{.m_iMinBet = 50,
                           .m_iMaxBet = 100000,
                           .m_iMainMinBet = 50,
                           .m_iMainMaxBet = 20000,
                           .m_iBaccaratMinBet = 100,
                           .m_iBaccaratMaxBet = 40000};

struct Race {
  Draw draw;
  GameHistory record;
};

// How long a client takes to show a race, with a little to spare.
double secondsOf(const Draw& draw) {
  const double rolls = double(draw.freeMonkeys().size()) + (draw.m_iBonusOdds > 0);
  return 22 + (draw.hasZanqui() ? 5 + 3.7 * rolls : 0) + (draw.freeMonkeys().empty() ? 0 : 9) +
         (draw.eagle() > 0 ? 3 : 0);
}

class Table : public TimedRoom<Race> {
 public:
  explicit Table(Site site) : TimedRoom(std::move(site), rulesOfTable()) {}

  const Numbers& odds() const { return m_odds; }

  int32_t secondsToNextRound() const {
    const double usualRace = 22, result = rules().result;
    switch (phase()) {
      case Phase::Betting:
        return int32_t(secondsLeft() + rules().closed + usualRace + result);
      case Phase::Closed:
        return int32_t(secondsLeft() + usualRace + result);
      case Phase::Drawing:
        return int32_t(secondsLeft() + result);
      default:
        return int32_t(std::ceil(secondsLeft()));
    }
  }

 private:
  static Rules rulesOfTable() {
    Rules rules{.seating = {.chairs = 30, .guests = 12},
                .chips = {100, 500, 2000, 5000},
                .betting = kBetTime,
                .result = 17,
                .history = kHistoryRows,
                .pastRounds = kHistoryRows};
    for (int id = 0; id < kBets; ++id) rules.areas.push_back({kTheme.minOf(id), kTheme.maxOf(id)});
    return rules;
  }

  void openRound() override { m_odds = climb::dealOdds(chance()); }

  Race draw(std::string_view special) override {
    const Draw draw = climb::drawRace(chance(), m_odds, special);
    return {draw, draw.history(roundNumber(), m_odds)};
  }

  int64_t pays(int area, int64_t bet, const Race& race) const override { return race.draw.pays(area, bet, m_odds); }

  double opened(Phase phase, double seconds) override {
    return phase == Phase::Drawing ? secondsOf(outcome().draw) : seconds;
  }

  void tell(Seat& seat, Phase phase) override {
    if (phase == Phase::Betting)
      seat.reply(DRIZZET_G2U_GAME_BETTING, DzGameBetting{roundNumber(), history().front().record, m_odds, bettingTime(),
                                                         int32_t(players().size())});
    if (phase == Phase::Closed) seat.reply(DRIZZET_G2U_GAME_STOP_BETTING, roundNumber());
    if (phase == Phase::Drawing) seat.reply(DRIZZET_G2U_GAME_DRAWING, roundNumber(), outcome().draw);
    if (phase != Phase::Result) return;
    const Stake stake = stakeOf(seat.playerId());
    seat.reply(DRIZZET_G2U_GAME_RESULTING,
               DzGameResulting{roundNumber(), outcome().draw.m_iBonusOdds, climb::onTheWire(stake.won()),
                               amountsAs<int32_t>(stake.wins)});
  }

  void tellBets(Seat& seat) override {
    seat.reply(DRIZZET_G2U_UPDATE_BET_STATE, roundNumber(), amountsAs<int32_t>(totals()), bettingTime());
  }

  int32_t bettingTime() const { return int32_t(std::lround(secondsLeft())); }

  Numbers m_odds;
};

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override {
    m_seat.reply(DRIZZET_G2U_JOIN_LOBBY_COMPLETE, int32_t(DrizzetProtocol::JOIN_LOBBY_SUCCESS),
                 DzThemeInfo{kBetTime, climb::themeFor(m_seat, kTheme)});
  }

  void command(Message& in) override {
    if (in.type == DRIZZET_U2G_JOIN_ROOM_REQ) return in.i32(), enter();
    if (!table()) return;
    if (in.type == DRIZZET_U2G_BET_REQ) bet(in);
    if (in.type == DRIZZET_U2G_GAME_DRAWING_ACK) table()->shown(m_seat, Table::Phase::Drawing, in.read<uint32_t>());
    if (in.type == DRIZZET_U2G_GAME_RESULTING_ACK) table()->shown(m_seat, Table::Phase::Result, in.read<uint32_t>());
    if (in.type == DRIZZET_U2G_CHEAT_REQ) m_seat.wish = climb::wishOf(in.i32());
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(DRIZZET_U2G_JOIN_ROOM_REQ, int32_t(66));
    const auto bets = table()->plainBet(m_seat);
    if (!bets) return {};
    return frameOf(DRIZZET_U2G_BET_REQ, table()->roundNumber(), int32_t(std::ranges::max(*bets)),
                   amountsAs<int32_t>(*bets), int32_t(bet_result::Tables::BET_REQ_TYPE_FINAL));
  }

 private:
  Table* table() const { return static_cast<Table*>(m_seat.room); }

  void enter() {
    Table& room = enterAny<Table>(m_seat);
    std::vector<GameHistory> history;
    for (const Race& race : room.history()) history.push_back(race.record);
    m_seat.reply(DRIZZET_G2U_JOIN_ROOM_ACK,
                 DzJoinRoomAck{room.roundNumber(), room.number(), m_seat.themeId(), room.secondsToNextRound(),
                               room_result::PLAYER_JOINROOM_SUCCESS},
                 history, room.odds());
    room.catchUp(m_seat);
  }

  // A final bet that is refused takes back what was reported before it: the client clears its board then.
  void bet(Message& in) {
    const auto [round, total, bets, state] = in.read<uint32_t, int32_t, Numbers, int32_t>();
    const bool isFinal = state == bet_result::Tables::BET_REQ_TYPE_FINAL, isOfRound = round == table()->roundNumber();
    const Refusal refusal = !isOfRound ? Refusal::OutOfPhase
                                       : table()->bet(m_seat, amountsAs<int64_t>(bets),
                                                      isFinal ? Table::Charge::Now : Table::Charge::AtClose);
    if (isOfRound && isFinal && refusal != Refusal::None) table()->bet(m_seat, Table::Amounts(kBets));
    const Table::Stake stake = table()->stakeOf(m_seat.playerId());
    m_seat.reply(DRIZZET_G2U_BET_ACK, DzBetAck{round,
                                               refusal == Refusal::None ? int32_t(stake.total()) : total,
                                               {amountsAs<int32_t>(stake.bets)},
                                               betResultOf<::climb::BET_RESULT_TYPE>(refusal),
                                               state});
  }
};

const bool isHosted = addGame({.name = DrizzetProtocol::kGameName,
                               .kind = "Arcade",
                               .themes = {{"PX_Drizzet_01", climb::limitsOf(kTheme)}},
                               .deals = climb::deals(),
                               .host = hostOf<Host>,
                               .title = "Drizzet"});

}  // namespace
}  // namespace backend::drizzet
