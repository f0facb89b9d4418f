#include "backend/core/bet_results.h"
#include "backend/sic_bo/sic_bo_table.h"
#include "backend/table/table_host.h"
#include "games/table/zephlo/rules/protocol.h"

namespace backend::zephlo {
namespace {

using P = ZephloProtocol;

// Without a dealer, a few of the areas that pay more than even money are lucky in each round; the odds are lower for
// it.
template <bool kHasDealer>
class Table : public SicBoTable {
 public:
  static constexpr Odds kOddsWithLuck{5, 10, 170, 28, {55, 28, 16, 11, 7, 6, 6}};
  explicit Table(Site site)
      : SicBoTable(site,
                   {.seating = {.chairs = 16, .guests = 8},
                    .chips = {50, 100, 500},
                    .waiting = 1,
                    .betting = 23,
                    .closed = 2.5,
                    .drawing = 13,
                    .result = 9,
                    .history = 100,
                    .pastRounds = 95,
                    .isWatched = true},
                   P::spots(), kHasDealer ? kUsualOdds : kOddsWithLuck, 10) {}

  Zephlo_RecordInfo record() const {
    const std::vector<int32_t> past = pastDice();
    return {past.rbegin(), past.rend()};
  }

 private:
  // A tester's wish is "dice", the faces, and "@" with a lucky area.
  SicBoThrow draw(std::string_view special) override {
    SicBoThrow thrown = SicBoTable::draw(special);
    thrown.path = roll(chance(), P::kPaths);
    thrown.manner = roll(chance(), 3) == 0;
    for (int wanted = kHasDealer ? 0 : between(chance(), 3, 7); wanted > 0;) {
      const size_t id = size_t(roll(chance(), m_spots.size()));
      if (odds()[id] > 1 && !thrown.lucky[id]) thrown.lucky[id] = true, --wanted;
    }
    if (const size_t at = special.find('@'); !kHasDealer && at != special.npos)
      thrown.lucky.at(std::stoul(std::string(special.substr(at + 1)))) = true;
    return thrown;
  }

  Zephlo_DrawingInfo drawing() const {
    return {uint32_t(outcome().path), uint32_t(outcome().manner), int16_t(outcome().dice),
            amountsAs<int8_t>(outcome().lucky)};
  }

  // Who comes during the bets learns of them by the next update.
  void tell(Seat& seat, Phase phase) override {
    const Stake stake = stakeOf(seat.playerId());
    if (phase == Phase::Betting && secondsLeft() > rules().betting - 0.5)
      seat.reply(P::GAME_BETTING, roundNumber(), millisecondsLeft(), record());
    if (phase == Phase::Closed) seat.reply(P::GAME_STOP_BETTING, roundNumber());
    if (phase == Phase::Drawing) seat.reply(P::GAME_DRAWING, roundNumber(), drawing());
    if (phase == Phase::Result)
      seat.reply(P::GAME_RESULTING, roundNumber(), int32_t(stake.won()), amountsAs<int32_t>(stake.wins), drawing());
  }

  void tellBets(Seat& seat) override {
    seat.reply(P::UPDATE_BET_STATE, roundNumber(), amountsAs<int32_t>(totals()), int32_t(stakes().size()),
               millisecondsLeft());
  }
};

template <bool kHasDealer>
class Host : public TableHost {
 public:
  using TableHost::TableHost;
  using Room = Table<kHasDealer>;

  void joined() override {
    const Room& room = *roomsOf<Room>(m_seat)[0];
    const table::ThemeInfo all = themeInfo(room);
    std::vector<int32_t> least(P::kLimitClasses), most(P::kLimitClasses);
    for (size_t area = 0; area < all.m_vecMinBet.size(); ++area) {
      const size_t kind = size_t(P::limitClassOf(int(area)));
      least[kind] = all.m_vecMinBet[area], most[kind] = all.m_vecMaxBet[area];
    }
    m_seat.reply(P::JOIN_LOBBY_COMPLETE, int32_t(P::JOIN_LOBBY_SUCCESS),
                 Zephlo_ThemeInfo{all.m_iBetTime,
                                  all.m_iMoneyRatio,
                                  all.m_iMinGate,
                                  all.m_iMaxGate,
                                  all.m_iMinTotalBet,
                                  all.m_iMaxTotalBet,
                                  0,
                                  least,
                                  most,
                                  {10, 50, 100, 500, 1000, 5000, 10000},
                                  1,
                                  0},
                 std::vector<Zephlo_RoomInfo>{{room.number(), int32_t(room.players().size()), 0}});
  }

  void command(Message& in) override {
    constexpr double kOpeningTime = kHasDealer ? 8.2 : 5, kClearingTime = 2;
    if (in.type == P::JOIN_ROOM) return enter(in);
    if (!bettingRoom()) return;
    switch (in.type) {
      case P::BET:
        return bet(in);
      case P::GAME_DRAWING:
        return shownAfter(kOpeningTime, in.read<uint32_t>(), Room::Phase::Drawing);
      case P::GAME_RESULTING:
        return shownAfter(kClearingTime, in.read<uint32_t>(), Room::Phase::Result);
      case P::CHEAT:
        return cheat(in);
    }
  }

  std::optional<Frame> nextRequest() override {
    if (!bettingRoom()) return frameOf(P::JOIN_ROOM, int32_t(10), int32_t(0));
    const auto bets = bettingRoom()->plainBet(m_seat);
    if (!bets) return {};
    return frameOf(P::BET, bettingRoom()->roundNumber(), int32_t(std::ranges::max(*bets)), amountsAs<uint32_t>(*bets),
                   int32_t(table::BET_REQ_TYPE_FINAL));
  }

 private:
  void enter(Message& in) {
    in.read<int32_t, int32_t>();
    Room& room = enterAny<Room>(m_seat);
    m_seat.reply(P::JOIN_ROOM, Zephlo_JoinRoomAck{room.roundNumber(), room.number(), room.millisecondsLeft(),
                                                  P::PLAYER_JOINROOM_SUCCESS, int32_t(room.players().size()),
                                                  room.record(), room.odds()});
    room.catchUp(m_seat);
  }

  // Only the final bet is answered: the client takes the first answer for the last word.
  void bet(Message& in) {
    const auto [round, total, bets, type] = in.read<uint32_t, int32_t, std::vector<uint32_t>, int32_t>();
    const Refusal refusal = takeBets(round, type, amountsAs<int64_t>(bets));
    const BettingRoom::Stake stake = bettingRoom()->stakeOf(m_seat.playerId());
    if (type == table::BET_REQ_TYPE_FINAL)
      m_seat.reply(P::BET, round, int32_t(stake.total()), amountsAs<int32_t>(stake.bets), int32_t(betResultOf(refusal)),
                   type);
  }

  void cheat(Message& in) {
    const auto [dice, lucky] = in.read<int16_t, int16_t>();
    const bool canBe = table::isThrow(dice) && lucky < std::ssize(P::spots());
    if (canBe) m_seat.wish = "dice" + std::to_string(dice) + (lucky < 0 ? "" : "@" + std::to_string(lucky));
    m_seat.reply(P::CHEAT, int32_t(canBe));
  }
};

bool addTable(std::string name, std::string title, MakesHost host) {
  return addGame({.name = name,
                  .kind = "Casino",
                  .themes = {{name + "_01", {.minBet = 10, .maxBet = 100000, .isMoney = true}}},
                  .deals = {"triple"},
                  .host = std::move(host),
                  .title = std::move(title)});
}

const bool isHosted =
    addTable(P::kGameName, "Zephlo", hostOf<Host<false>>) && addTable("PX_Marvosk2", "Marvosk II", hostOf<Host<true>>);

}  // namespace
}  // namespace backend::zephlo
