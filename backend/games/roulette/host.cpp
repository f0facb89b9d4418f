#include <algorithm>

#include "backend/rooms/timed_room.h"
#include "backend/roulette_table/wheel.h"
#include "games/table/roulette/rules/protocol.h"

namespace backend::roulette_table {
namespace {

using Protocol = pX07_Protocol;
using enum Protocol::Command;
using Lists = ::roulette_table::BetLists<int32_t>;

constexpr int32_t kBetTime = 20;

pX07_ThemeSetting settingOf(const Theme& theme) {
  const auto least = int32_t(theme.limits.minBet);
  return {roomOf(least, least > 50 ? "100;500;1000;5000;10000" : ""), kBetTime, 150};
}

class Table : public TimedRoom<::roulette_table::Draw> {
 public:
  explicit Table(const Site& site) : TimedRoom(site, rulesOf(settingOf(site.game.themes[site.theme]))) {}

  pX07_RecvJoin welcome() const {
    const Statistics past(history());
    const int32_t newBall = phase() == Phase::Drawing ? outcome().m_iBallNum : -1;
    return {int32_t(phase()), past.last,   newBall, past.hot, past.cold,
            roundNumber(),    past.counts, {},      0,        settingOf(theme())};
  }

 private:
  static Rules rulesOf(const pX07_ThemeSetting& room) {
    // The client counts a second more than the bet time, and needs up to 26 seconds for the ball and a big win.
    Rules rules{.seating = {.chairs = 60, .guests = 12},
                .chips = {room.m_iMinBet, 5 * room.m_iMinBet},
                .betting = kBetTime,
                .closed = 3.5,
                .drawing = 16,
                .result = 11,
                .history = Statistics::kKept,
                .pastRounds = Statistics::kKept,
                .leastToJoin = 8};
    for (int spot = 0; spot < ::roulette_table::MAX_BET_BTN_NUM; ++spot)
      rules.areas.push_back(
          {room.m_vecMinBet[::roulette_table::kindOf(spot)], room.m_vecMaxBet[::roulette_table::kindOf(spot)]});
    return rules;
  }

  // Without a win to show the next bets are taken soon.
  double opened(Phase phase, double seconds) override {
    constexpr double kNobodyWon = 8;  // a phone shows it for 3.5 s, and may be some seconds behind
    const auto hasWon = [this](const Seat* seat) { return stakeOf(seat->playerId()).won() > 0; };
    return phase == Phase::Result && std::ranges::none_of(seats(), hasWon) ? kNobodyWon : seconds;
  }

  ::roulette_table::Draw draw(std::string_view special) override { return throwBall(chance(), special); }
  int64_t pays(int area, int64_t bet, const ::roulette_table::Draw& draw) const override {
    return paidFor(area, bet, draw.m_iBallNum);
  }

  void tell(Seat& seat, Phase phase) override {
    if (phase == Phase::Betting) {
      const Statistics past(history());
      seat.reply(ROU_G2U_GAME_BETTING,
                 pX07_RecvBetting{past.hot, past.cold, roundNumber(), past.counts, {}, 1, int32_t(players().size())});
    }
    if (phase == Phase::Closed) seat.reply(ROU_G2U_GAME_PREPARE_DRAWING, roundNumber());
    if (phase == Phase::Drawing) seat.reply(ROU_G2U_GAME_DRAWING, pX07_RecvDrawing{outcome(), 100, roundNumber()});
    if (phase == Phase::Result) seat.reply(ROU_G2U_GAME_RESULTING, resultFor(seat));
  }

  void tellBets(Seat& seat) override {
    seat.reply(ROU_G2U_UPDATE_BET_STATE, pX07_RecvBetState{.secondsLeft = int32_t(secondsLeft() + 0.5)});
  }

  pX07_RecvResulting resultFor(const Seat& seat) const {
    pX07_RecvResulting result{.m_iTotalWin = int32_t(stakeOf(seat.playerId()).won()), .m_uiRoundNO = roundNumber()};
    for (const auto& [id, stake] : stakes())
      if (stake.won() > 0) result.m_vecRankName.push_back(stake.nickname), result.m_vecRankWin.push_back(stake.won());
    return result;
  }
};

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override {
    Table& table = enterAny<Table>(m_seat);
    m_seat.reply(ROU_G2U_JOIN_LOBBY_COMPLETE, int32_t(0), table.welcome());
    if (table.phase() == Table::Phase::Betting) table.catchUp(m_seat);
  }

  void command(Message& in) override {
    if (in.type != ROU_U2G_ROLL_REQ) return;
    const auto request = in.read<pX07_RollReq>();
    const auto bets = Lists{request.m_vecBetID, request.m_vecBetAmount}.table();
    const bool isSound = request.m_uiRoundNo == table().roundNumber() && request.m_iTotalBet > 0 &&
                         std::accumulate(bets.begin(), bets.end(), int64_t(0)) == request.m_iTotalBet;
    const Refusal refusal = isSound ? table().bet(m_seat, bets) : Refusal::Illegal;
    const auto stake = table().stakeOf(m_seat.playerId());
    const auto [ids, amounts] = Lists::of(stake.bets);
    m_seat.reply(ROU_G2U_ROLL_ACK, pX07_RollAck{int32_t(stake.total()), ids, amounts, resultOf(refusal),
                                                int32_t(table().phase()), table().roundNumber()});
  }

  std::optional<Frame> nextRequest() override {
    const auto bets = table().plainBet(m_seat);
    if (!bets) return {};
    const auto [ids, amounts] = Lists::of(*bets);
    return frameOf(ROU_U2G_ROLL_REQ, pX07_RollReq{amounts[0], ids, amounts, 1, table().roundNumber()});
  }

 private:
  Table& table() const { return static_cast<Table&>(*m_seat.room); }

  static Protocol::BetResult resultOf(Refusal refusal) {
    switch (refusal) {
      case Refusal::None:
        return Protocol::BET_RESULT_SUCCESS;
      case Refusal::NoCredit:
        return Protocol::BET_RESULT_NOMONEY;
      case Refusal::BelowLimit:
      case Refusal::AboveLimit:
        return Protocol::BET_RESULT_TOTAL_BET_LIMIT;
      case Refusal::AreaLimit:
        return Protocol::BET_RESULT_SINGLE_BET_LIMIT;
      default:
        return Protocol::BET_RESULT_NO_BET;
    }
  }
};

bool addTable(std::string name, std::string title, int32_t leastChip) {
  return addGame({.name = name,
                  .kind = "Casino",
                  .themes = {{name + "_01", limitsOf(roomOf(leastChip))}},
                  .deals = {"zero"},
                  .host = hostOf<Host>,
                  .title = std::move(title)});
}

const bool isHosted =
    addTable(Protocol::kGameName, "Roulette", 50) && addTable("PX_MiniRouletteA", "Mini Roulette A", 10) &&
    addTable("PX_MiniRouletteB", "Mini Roulette B", 10) && addTable("PX_GrandRouletteA", "Grand Roulette A", 100) &&
    addTable("PX_GrandRouletteB", "Grand Roulette B", 100);

}  // namespace
}  // namespace backend::roulette_table
