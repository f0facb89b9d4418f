#include "backend/core/bet_results.h"
#include "backend/sic_bo/sic_bo_table.h"
#include "backend/table/table_host.h"
#include "games/table/drovik/rules/protocol.h"

namespace backend::drovik {
namespace {

using P = DrovikProtocol;

// After the close the highest bettor is asked how hard the dice are shaken, which changes nothing about their chances.
class Table : public SicBoTable {
 public:
  explicit Table(Site site)
      : SicBoTable(site,
                   {.seating = {.chairs = 12, .guests = 4},
                    .waiting = 1,
                    .betting = 25,
                    .closed = 3,
                    .drawing = 11,
                    .result = 15,
                    .history = 50,
                    .pastRounds = 50,
                    .leastToJoin = 6},
                   P::spots(), kUsualOdds, 10) {}

  int32_t power = P::ROLL_POWER_NORMAL;
  uint32_t roller = 0;

  pX24_RecordInfo record() const {
    const table::SicBoStatistics past(pastDice(), 4);
    return {pastDice(), past.m_vecHotNumber, past.m_vecColdNumber, past.m_vecRollCount};
  }

 private:
  double opened(Phase phase, double seconds) override {
    if (phase == Phase::Closed) after(seconds - 1, [this] { callRoller(); });
    return seconds;
  }

  void callRoller() {
    std::string name;
    int64_t highest = 0;
    roller = 0;
    for (const auto& [id, stake] : stakes())
      if (stake.total() > highest) highest = stake.total(), roller = id, name = stake.nickname;
    power = between(chance(), P::ROLL_POWER_WEAK, P::ROLL_POWER_POWER);
    for (Seat* seat : seats())
      seat->reply(P::SICBO_G2U_GAME_ROLL_DICE, pX24_RollDice{roundNumber(), seat->playerId() == roller, name});
  }

  SicBoThrow draw(std::string_view special) override {
    SicBoThrow thrown = SicBoTable::draw(special);
    thrown.path = roll(chance(), P::kPaths);
    return thrown;
  }

  int32_t wholeSecondsLeft() const { return millisecondsLeft() / 1000; }

  void tell(Seat& seat, Phase phase) override {
    if (phase == Phase::Betting)
      seat.reply(P::SICBO_G2U_GAME_BETTING, pX24_GameBetting{roundNumber(), record(), wholeSecondsLeft(), {}, {}});
    if (phase == Phase::Closed) seat.reply(P::SICBO_G2U_GAME_STOP_BETTING, roundNumber());
    if (phase == Phase::Drawing)
      seat.reply(P::SICBO_G2U_GAME_DRAWING, pX24_Drawing{roundNumber(), outcome().dice, outcome().path, power});
    if (phase == Phase::Result)
      seat.reply(P::SICBO_G2U_GAME_RESULTING, roundNumber(), int32_t(stakeOf(seat.playerId()).won()));
  }

  void tellBets(Seat& seat) override {
    const pX24_Bets all = pX24_Bets::of(roundNumber(), totals());
    seat.reply(P::SICBO_G2U_UPDATE_BET_STATE, roundNumber(), all.m_vecBetID, all.m_vecBetAmount,
               amountsAs<int32_t>(bettors()), wholeSecondsLeft());
  }
};

class Host : public TableHost {
 public:
  using TableHost::TableHost;

  void joined() override {
    const table::ThemeInfo theme = themeInfo(*roomsOf<Table>(m_seat)[0]);
    m_seat.reply(P::SICBO_G2U_JOIN_LOBBY_COMPLETE, int32_t(P::JOIN_LOBBY_SUCCESS),
                 pX24_ThemeInfo{theme.m_iBetTime / 1000,
                                theme.m_iMoneyRatio,
                                theme.m_iMinGate,
                                theme.m_iMaxGate,
                                theme.m_iMinTotalBet,
                                theme.m_iMaxTotalBet,
                                0,
                                1,
                                theme.m_vecMinBet,
                                theme.m_vecMaxBet,
                                {10, 50, 100, 500, 1000, 5000}});
  }

  void command(Message& in) override {
    if (in.type == P::SICBO_U2G_JOIN_ROOM_REQ) return enter(in);
    if (in.type == P::SICBO_U2G_CLIENT_LOG) return void(in.read<pX24_ClientLog>());
    if (!bettingRoom()) return;
    switch (in.type) {
      case P::SICBO_U2G_BET_REQ:
        return bet(in);
      case P::SICBO_U2G_ROLL_DICE_REQ:
        if (const auto [round, power] = in.read<uint32_t, int32_t>();
            round == room().roundNumber() && room().roller == m_seat.playerId())
          room().power = std::clamp<int32_t>(power, P::ROLL_POWER_WEAK, P::ROLL_POWER_POWER);
        return;
      case P::SICBO_U2G_GAME_DRAWING_ACK:
        return shownAfter(0.2, in.read<uint32_t>(), Table::Phase::Drawing);
      case P::SICBO_U2G_GAME_RESULTING_ACK:
        return shownAfter(0.5, in.read<uint32_t>(), Table::Phase::Result);
    }
  }

  std::optional<Frame> nextRequest() override {
    if (!bettingRoom()) return frameOf(P::SICBO_U2G_JOIN_ROOM_REQ, int32_t(10));
    const auto bets = room().plainBet(m_seat);
    if (!bets) return {};
    return frameOf(P::SICBO_U2G_BET_REQ, pX24_Bets::of(room().roundNumber(), *bets),
                   int32_t(table::BET_REQ_TYPE_FINAL));
  }

 private:
  Table& room() const { return static_cast<Table&>(*bettingRoom()); }

  void enter(Message& in) {
    in.i32();
    Table& room = enterAny<Table>(m_seat);
    std::vector<int32_t> withStake = room.odds();
    for (int32_t& odds : withStake) ++odds;
    m_seat.reply(P::SICBO_G2U_JOIN_ROOM_ACK,
                 pX24_JoinRoomAck{room.roundNumber(), room.number(), int32_t(room.secondsLeft()),
                                  P::PLAYER_JOINROOM_SUCCESS, room.record(), withStake});
    room.catchUp(m_seat);
  }

  void bet(Message& in) {
    const auto [bets, type] = in.read<pX24_Bets, int32_t>();
    const Refusal refusal = takeBets(bets.m_uiRoundNo, type, amountsAs<int64_t>(bets.byArea()));
    m_seat.reply(P::SICBO_G2U_BET_ACK, pX24_Bets::of(bets.m_uiRoundNo, room().stakeOf(m_seat.playerId()).bets),
                 int32_t(betResultOf(refusal)), type);
  }
};

const bool isHosted = addGame({.name = P::kGameName,
                               .kind = "Casino",
                               .themes = {{"PX_DrovikMulti_01", {.minBet = 10, .maxBet = 100000, .isMoney = true}}},
                               .deals = {"triple"},
                               .host = hostOf<Host>,
                               .title = "Drovik"});

}  // namespace
}  // namespace backend::drovik
