#include "backend/cards/shoe_table.h"
#include "backend/core/bet_results.h"
#include "games/table/baccarat/rules/coup.h"

namespace backend::baccarat {
namespace {

using namespace ::baccarat;
const std::vector<int32_t> odds{95, 100, 800, 1100, 1100, 500, 2500, 54, 150, 100};
const std::map<std::string_view, ADDTYPE> thirdCards{{"natural", ADDTYPE::Non},
                                                     {"banker3", ADDTYPE::Banker},
                                                     {"player3", ADDTYPE::Player},
                                                     {"together", ADDTYPE::TwoSame},
                                                     {"inturn", ADDTYPE::TwoDiffer}};

// Punto banco. On a tie the bets on either side come back.
class Table : public ShoeTable {
 public:
  explicit Table(Site site) : ShoeTable(site, rulesOf(site.game.id != Baccarat_Protocol::kGameID)) {}

 private:
  static Rules rulesOf(bool isFast) {
    const Area side{100, 100000, 10}, pair{100, 10000, 1}, size{200, 50000, 2};
    return {.seating = {.chairs = 20, .guests = 11},
            .areas = {side, side, {100, 20000, 3}, pair, pair, pair, {100, 5000, 1}, size, size},
            .chips = {100, 500, 1000, 5000, 10000, 50000},
            .waiting = 3,
            .betting = isFast ? 15. : 20.,
            .drawing = isFast ? 24. : 48.,
            .result = 18,
            .history = 100,
            .pastRounds = 34};
  }

  Coup deal(const NextCard& next) const override {
    Coup coup;
    auto& [banker, player] = coup.sides;
    for (table::DrawingInfo* side : {&player, &banker, &player, &banker}) ::baccarat::deal(*side, next());
    if (player.m_sbPointValue >= 8 || banker.m_sbPointValue >= 8) return coup;
    if (player.m_sbPointValue <= 5) ::baccarat::deal(player, next());
    if (player.count() > 2 ? bankerDraws(banker.m_sbPointValue, pointOf(player.card(2))) : banker.m_sbPointValue <= 5)
      ::baccarat::deal(banker, next());
    return coup;
  }

  // A tester's wish is "points" with a digit for each side, or "suits" with one for each of the six cards.
  Coup draw(std::string_view special) override {
    if (!special.starts_with("suits")) return ShoeTable::draw(special);
    Coup coup = ShoeTable::draw("");
    for (size_t side = 0; side < coup.sides.size(); ++side)
      for (size_t i = 0; i < coup.sides[side].count(); ++i)
        coup.sides[side].m_vecCardType[i] = int8_t(special[5 + 3 * side + i] - '0');
    return coup;
  }

  bool shows(const Coup& coup, std::string_view special) const override {
    if (special.starts_with("points"))
      return coup.sides[0].m_sbPointValue == special[6] - '0' && coup.sides[1].m_sbPointValue == special[7] - '0';
    if (const auto kind = thirdCards.find(special); kind != thirdCards.end())
      return CheckCard(coup.sides) == kind->second;
    return wins(special == "perfect" ? BetNum_Perfect_Pair : BetNum_Tie, coup);
  }

  int winner(const Coup& coup) const override { return winnerOf(coup.sides); }
  int8_t historyByte(const Coup& coup) const override { return ::baccarat::historyByte(coup.sides); }

  static bool wins(int area, const Coup& coup) {
    if (area <= BetNum_Tie) return area == winnerOf(coup.sides);
    if (area <= BetNum_Player_Pair) return isPair(coup.sides[size_t(area - BetNum_Banker_Pair)]);
    if (area <= BetNum_Perfect_Pair)
      return std::ranges::any_of(coup.sides, area == BetNum_Either_Pair ? isPair : isPerfectPair);
    return (CheckCard(coup.sides) == ADDTYPE::Non) == (area == BetNum_Small);
  }

  int64_t pays(int area, int64_t bet, const Coup& coup) const override {
    if (wins(area, coup)) return bet + bet * odds[size_t(area)] / odds[BetNum_Base];
    return area <= BetNum_Player && winner(coup) == BetNum_Tie ? bet : 0;
  }

  void tellBetting(Seat& seat) override {
    seat.reply(table::GAME_BETTING,
               Baccarat_GameBetting{roundNumber(), millisecondsLeft(), record(), cardsLeft(), kResetNum});
  }

  void tellDrawing(Seat& seat) override {
    const Coup& coup = outcome();
    seat.reply(table::GAME_DRAWING, Baccarat_GameDrawing{roundNumber(),
                                                         winningAreas(),
                                                         {coup.sides.begin(), coup.sides.end()},
                                                         coup.endsShoe,
                                                         int8_t(CheckCard(coup.sides)),
                                                         cardsLeft(),
                                                         kResetNum});
  }
};

class Host : public ShoeHost {
 public:
  using ShoeHost::ShoeHost;
  void joined() override { greet(*roomsOf<Table>(m_seat)[0]); }

  void command(Message& in) override {
    constexpr double kClearing = 4.5;
    if (in.type == table::JOIN_ROOM) return enter(in);
    if (!table()) return;
    if (in.type == table::BET) return bet(in);
    if (in.type == table::CHEAT) return cheat(in);
    acknowledged(in, kClearing);
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(table::JOIN_ROOM, int32_t(66), int32_t(1));
    const auto bets = table()->plainBet(m_seat);
    if (!bets) return {};
    const auto total = int32_t(std::reduce(bets->begin(), bets->end()));
    return frameOf(table::BET, Baccarat_Bet{table()->roundNumber(), total, amountsAs<int32_t>(*bets)},
                   int32_t(table::BET_REQ_TYPE_FINAL));
  }

 private:
  void enter(Message& in) {
    in.read<int32_t, int32_t>();
    Table& room = enterAny<Table>(m_seat);
    m_seat.reply(table::JOIN_ROOM,
                 Baccarat_JoinRoomAck{room.roundNumber(), room.number(), room.millisecondsLeft(),
                                      room_result::PLAYER_JOINROOM_SUCCESS},
                 Baccarat_RoomState{int32_t(room.players().size()), room.record(), odds});
    room.catchUp(m_seat);
  }

  void bet(Message& in) {
    const auto [bet, type] = in.read<Baccarat_Bet, int32_t>();
    const Refusal refusal = takeBets(bet.m_uiRoundNo, type, amountsAs<int64_t>(bet.m_vecBetAmount));
    const Table::Stake stake = table()->stakeOf(m_seat.playerId());
    m_seat.reply(table::BET, Baccarat_Bet{bet.m_uiRoundNo, int32_t(stake.total()), amountsAs<int32_t>(stake.bets)},
                 int32_t(betResultOf(refusal)), type);
  }

  void cheat(Message& in) {
    const auto [item, banker, player] = in.read<int32_t, std::vector<int32_t>, std::vector<int32_t>>();
    const bool isByPoints = item == Baccarat_Protocol::ByPoints;
    std::string wish = isByPoints ? "points" : "suits";
    for (const auto& side : {banker, player})
      for (int i = 0; i < (isByPoints ? 1 : 3); ++i) {
        const int32_t value = table::entryOf(side, i);
        if (value < 0 || value >= (isByPoints ? 10 : table::Card::kSuits))
          return m_seat.reply(table::CHEAT, int32_t(-1), item);
        wish += char('0' + value);
      }
    m_seat.wish = wish;
    m_seat.reply(table::CHEAT, int32_t(0), item);
  }
};

Game gameOf(const char* kind, std::string title) {
  const std::string name = std::string(Baccarat_Protocol::kGameName) + kind;
  return {.name = name,
          .kind = "Casino",
          .themes = {{name + "_01", {.minBet = 100, .maxBet = 200000}}},
          .deals = {"natural", "banker3", "player3", "together", "inturn", "tie", "perfect", "shoe"},
          .host = hostOf<Host>,
          .title = std::move(title)};
}

const bool isHosted = addGame(gameOf("", "Baccarat")) && addGame(gameOf("SpeedA", "Speed Baccarat A")) &&
                      addGame(gameOf("SpeedB", "Speed Baccarat B"));

}  // namespace
}  // namespace backend::baccarat
