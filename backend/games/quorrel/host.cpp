#include <cmath>

#include "backend/animal_ring/draws.h"
#include "backend/core/bet_results.h"
#include "backend/rooms/timed_room.h"

namespace backend::animal_ring {
namespace {

constexpr int32_t kBetTime = 25;

class Table : public TimedRoom<PrizeInfo> {
 public:
  explicit Table(Site site) : TimedRoom(std::move(site), rulesOfTable()) {}

  PreviousRounds previous() const {
    const PrizeInfo& last = history().front();
    PreviousRounds rounds{last.m_arrowIndex, last.m_animalPosOffset, last.m_pokerCard, m_layout.colors, {},
                          m_layout.odds};
    for (const PrizeInfo& prize : history()) rounds.m_preTurnHistory.push_back(prize.history());
    // The next betting brings the newest round once more.
    if (phase() == Phase::Waiting || phase() == Phase::Betting || phase() == Phase::Result)
      rounds.m_preTurnHistory.erase(rounds.m_preTurnHistory.begin());
    return rounds;
  }

 private:
  static Rules rulesOfTable() {
    Rules rules{.seating = {.chairs = 30, .guests = 8},
                .chips = {5, 10, 50, 100},
                .waiting = 1,
                .betting = kBetTime,
                .closed = 4,
                .result = 14,
                .history = kHistory + 1,
                .pastRounds = kHistory + 1};
    for (int bet = 0; bet < kBets; ++bet) rules.areas.push_back({kLimits.minOf(bet), kLimits.maxOf(bet)});
    return rules;
  }

  void openRound() override { m_layout = layOut(chance()); }
  PrizeInfo draw(std::string_view special) override { return drawPrize(chance(), m_layout, special); }
  int64_t pays(int area, int64_t bet, const PrizeInfo& prize) const override {
    return animal_ring::pays(area, bet, prize, m_layout.odds);
  }

  // As long as the slowest client may take to show it.
  double opened(Phase phase, double seconds) override {
    if (phase != Phase::Drawing) return seconds;
    return 55 + 22 * double(outcome().m_freeRunList.size()) + 8 * double(outcome().m_bonusPrizeItem.size());
  }

  void tell(Seat& seat, Phase phase) override {
    if (phase == Phase::Betting)
      seat.reply(ANIMAL_G2U_GAME_BETTING, pX08_GameBetting{roundNumber(), history().front().history(), m_layout.colors,
                                                           m_layout.odds, int32_t(roundNumber() % 65536)});
    if (phase == Phase::Closed) seat.reply(ANIMAL_G2U_GAME_STOP_BETTING, roundNumber());
    if (phase == Phase::Drawing)
      seat.reply(ANIMAL_G2U_GAME_DRAWING, roundNumber(), outcome(), int8_t(std::min(outcome().bonusOdds(), INT8_MAX)));
    if (phase == Phase::Result)
      seat.reply(ANIMAL_G2U_GAME_RESULTING, roundNumber(), int32_t(stakeOf(seat.playerId()).won()));
  }

  void tellBets(Seat& seat) override {
    seat.reply(ANIMAL_G2U_UPDATE_BET_STATE, BetInfo::of(totals()), int32_t(std::lround(secondsLeft())));
  }

  Layout m_layout;
};

class RoomHost : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override {
    m_seat.reply(ANIMAL_G2U_JOIN_LOBBY_COMPLETE, int32_t(0), pX08_ThemeInfo{kBetTime, kLimits, 0, kUnits});
  }

  void command(Message& in) override {
    if (in.type == ANIMAL_U2G_JOIN_ROOM_REQ) return in.i32(), enter();
    if (!table()) return;
    if (in.type == ANIMAL_U2G_BET_REQ) bet(in);
    if (in.type == ANIMAL_U2G_GAME_DRAWING_ACK) table()->shown(m_seat, Table::Phase::Drawing, in.read<uint32_t>());
    if (in.type == ANIMAL_U2G_GAME_RESULTING_ACK) table()->shown(m_seat, Table::Phase::Result, in.read<uint32_t>());
    if (in.type == ANIMAL_U2G_CHEAT_REQ) m_seat.wish = wishOf(in.read<int8_t>());
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(ANIMAL_U2G_JOIN_ROOM_REQ, int32_t(66));
    const auto bets = table()->plainBet(m_seat);
    if (!bets) return {};
    return frameOf(ANIMAL_U2G_BET_REQ, table()->roundNumber(), BetInfo::of(*bets), int32_t(std::ranges::max(*bets)),
                   kFinalBet);
  }

 private:
  Table* table() const { return static_cast<Table*>(m_seat.room); }

  void enter() {
    Table& room = enterAny<Table>(m_seat);
    m_seat.reply(ANIMAL_G2U_JOIN_ROOM_ACK, int8_t(QuorrelProtocol::PLAYER_JOINROOM_SUCCESS), room.roundNumber(),
                 uint32_t(room.number()), m_seat.themeId(), room.previous());
    room.catchUp(m_seat);
  }

  void bet(Message& in) {
    const auto [round, bets, total, state] = in.read<uint32_t, BetInfo, int32_t, int8_t>();
    const Refusal refusal = round == table()->roundNumber() ? table()->bet(m_seat, bets.all()) : Refusal::OutOfPhase;
    const Table::Stake stake = table()->stakeOf(m_seat.playerId());
    const auto result = refusal != Refusal::None && total == 0 ? BET_RESULT_NO_BET : ringResultOf(refusal);
    m_seat.reply(ANIMAL_G2U_BET_ACK, round, uint8_t(result), BetInfo::of(stake.bets), int32_t(stake.total()), state);
  }
};

const bool isHosted = addGame(described({.name = "PX_Quorrel", .host = hostOf<RoomHost>, .title = "Quorrel"}));

}  // namespace
}  // namespace backend::animal_ring
