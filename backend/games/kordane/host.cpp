#include "backend/cards/shoe_table.h"
#include "backend/core/bet_results.h"
#include "games/table/common/roads/roads.h"
#include "games/table/kordane/rules/protocol.h"

namespace backend::kordane {
namespace {

using enum KordaneProtocol::EM_BET_ID;
constexpr int32_t kOddsDivisor = 100, kPhrases = 12, kDealers = 2;
const std::vector<int32_t> odds{100, 100, 1100, 5000, kOddsDivisor};

// The higher card wins; on a tie half of a bet on either side comes back. The dealers take turns, a shoe each.
class Table : public ShoeTable {
 public:
  explicit Table(Site site) : ShoeTable(site, rulesOf(site.game.id == KordaneProtocol::kSpeedGameID)) {}

  std::set<uint32_t> bettingPlayers;  // who has reported in this round
  int32_t dealer(bool ofNextRound = false) const {
    return (shoeNumber() - 1 + (ofNextRound && outcome().endsShoe)) % kDealers;
  }

  void say(const Player& who, int32_t phrase) {
    std::vector<int32_t>& places = m_places[who.id];
    places.resize(3);
    broadcast(KordaneProtocol::CHAT, std::vector<Kordane_ChatInfo>{{0,
                                                                    leaderBoard(*this, who.id).m_stMyRanking.m_iRank,
                                                                    who.nickname,
                                                                    places,
                                                                    {int8_t(who.chair % 20)},
                                                                    phrase}});
  }

 private:
  static Rules rulesOf(bool isFast) {
    return {.seating = {.chairs = 20, .guests = 9},
            .areas = {{100, 100000, 8}, {100, 100000, 8}, {100, 10000, 2}, {100, 5000, 1}},
            .chips = {100, 500, 1000, 5000, 10000, 50000},
            .waiting = 1,
            .betting = isFast ? 12. : 20.,
            .drawing = 24,
            .result = 14,
            .history = 200,
            .pastRounds = 38,
            .isWatched = true};
  }

  Coup deal(const NextCard& next) const override { return coupOf(next(), next()); }

  static Coup coupOf(table::Card dragon, table::Card tiger) {
    Coup coup;
    for (const int side : {BET_ID_DRAGON, BET_ID_TIGER}) {
      const table::Card card = side == BET_ID_DRAGON ? dragon : tiger;
      coup.sides[side] = {1, int8_t(card.rank + 1), {}, {}};
      coup.sides[side].add(card);
    }
    return coup;
  }

  // A tester's wish is "cards", then a letter for each suit and rank.
  Coup draw(std::string_view special) override {
    if (!special.starts_with("cards")) return ShoeTable::draw(special);
    Coup coup = coupOf({special[5] - 'a', special[6] - 'a'}, {special[7] - 'a', special[8] - 'a'});
    coup.endsShoe = cardsLeft() - 2 <= kResetNum;
    return coup;
  }

  static bool isSuitedTie(const Coup& coup) { return coup.sides[0].card(0) == coup.sides[1].card(0); }
  bool shows(const Coup& coup, std::string_view special) const override {
    return special == "suited" ? isSuitedTie(coup) : winner(coup) == BET_ID_TIE;
  }

  int winner(const Coup& coup) const override {
    const int lead = coup.sides[0].m_sbPointValue - coup.sides[1].m_sbPointValue;
    return lead > 0 ? BET_ID_DRAGON : lead < 0 ? BET_ID_TIGER : BET_ID_TIE;
  }

  int64_t pays(int area, int64_t bet, const Coup& coup) const override {
    if (area == BET_ID_SUITED_TIE ? isSuitedTie(coup) : area == winner(coup))
      return bet + bet * odds[area] / kOddsDivisor;
    return area <= BET_ID_TIGER && winner(coup) == BET_ID_TIE ? bet / 2 : 0;
  }

  int8_t historyByte(const Coup& coup) const override {
    return table::RoadEntry{winner(coup), std::max(coup.sides[0].m_sbPointValue, coup.sides[1].m_sbPointValue),
                            isSuitedTie(coup)}
        .packed();
  }

  // Who leads when a shoe ends has a badge for that from then on.
  void openRound() override {
    const std::vector<Rank> ranks = ranking();
    for (size_t place = 0; outcome().endsShoe && place < std::min<size_t>(ranks.size(), 3) && ranks[place].won > 0;
         ++place) {
      m_places[ranks[place].id].resize(3);
      ++m_places[ranks[place].id][place];
    }
    bettingPlayers.clear();
    ShoeTable::openRound();
  }

  void tellBetting(Seat& seat) override {
    seat.reply(table::GAME_BETTING, Kordane_GameBetting{roundNumber(), millisecondsLeft(), record(), cardsLeft(),
                                                        kResetNum, leaderBoard(*this, seat.playerId())});
  }

  // A client that is still setting its table up lets the beginning of a round pass, and is told again.
  void tellBets(Seat& seat) override {
    constexpr double kWorthJoining = 6;
    const uint32_t id = seat.playerId();
    if (!bettingPlayers.contains(id) && !stakes().contains(id) && secondsLeft() >= kWorthJoining) tellBetting(seat);
    ShoeTable::tellBets(seat);
  }

  void tellDrawing(Seat& seat) override {
    const Coup& coup = outcome();
    seat.reply(table::GAME_DRAWING, Kordane_GameDrawing{roundNumber(),
                                                        winningAreas(),
                                                        {coup.sides[0], coup.sides[1]},
                                                        coup.endsShoe,
                                                        cardsLeft(),
                                                        kResetNum,
                                                        dealer(true)});
  }

  void woke() override {
    ShoeTable::woke();
    every(9, [this] {
      const Player& who = oneOf(chance(), players()).second;
      if (!who.seat) say(who, between(chance(), 1, kPhrases));
    });
  }

  std::map<uint32_t, std::vector<int32_t>> m_places;  // by player: how often first, second and third
};

class Host : public ShoeHost {
 public:
  using ShoeHost::ShoeHost;
  void joined() override { greet(*roomsOf<Table>(m_seat)[0]); }

  void command(Message& in) override {
    if (in.type == table::JOIN_ROOM) return enter(in);
    if (!table()) return;
    if (in.type == table::BET) return bet(in);
    if (in.type == table::CHEAT) return cheat(in);
    if (in.type != KordaneProtocol::CHAT) return acknowledged(in);
    const auto [type, phrase] = in.read<int32_t, int32_t>();
    if (type == 0) room().say(room().playerAt(m_seat), phrase);
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(table::JOIN_ROOM, int32_t(10), int32_t(1));
    const auto bets = table()->plainBet(m_seat);
    if (!bets) return {};
    return frameOf(table::BET, table()->roundNumber(), int32_t(std::accumulate(bets->begin(), bets->end(), 0)),
                   int32_t(table::BET_REQ_TYPE_FINAL), amountsAs<uint32_t>(*bets));
  }

 private:
  Table& room() const { return static_cast<Table&>(*table()); }

  void enter(Message& in) {
    in.read<int32_t, int32_t>();
    Table& room = enterAny<Table>(m_seat);
    room.bettingPlayers.erase(m_seat.playerId());
    m_seat.reply(
        table::JOIN_ROOM,
        Kordane_JoinRoomAck{KordaneProtocol::PLAYER_JOINROOM_SUCCESS, room.roundNumber(), room.number(),
                            room.millisecondsLeft(), int32_t(room.players().size()), room.record(), odds,
                            room.cardsLeft(), Table::kResetNum, leaderBoard(room, m_seat.playerId()), room.dealer()});
    room.catchUp(m_seat);
  }

  // Only the final bet is answered: the client takes the first answer for the last word.
  void bet(Message& in) {
    const auto [round, total, type, bets] = in.read<uint32_t, int32_t, int32_t, std::vector<uint32_t>>();
    room().bettingPlayers.insert(m_seat.playerId());
    const bool isOnBothSides = table::entryOf(bets, BET_ID_DRAGON) && table::entryOf(bets, BET_ID_TIGER);
    const Refusal refusal = takeBets(round, type, isOnBothSides ? BettingRoom::Amounts{} : amountsAs<int64_t>(bets));
    const Table::Stake stake = room().stakeOf(m_seat.playerId());
    if (type == table::BET_REQ_TYPE_FINAL)
      m_seat.reply(table::BET, Kordane_BetAck{betResultOf(refusal), round, type, int32_t(stake.total()),
                                              amountsAs<int32_t>(stake.bets)});
  }

  void cheat(Message& in) {
    const auto [item, dragon, tiger] = in.read<int32_t, std::vector<int32_t>, std::vector<int32_t>>();
    std::string wish = "cards";
    for (const auto& side : {dragon, tiger}) {
      const int32_t sent = side.empty() ? -1 : side[0];
      const table::Card card{sent / KordaneProtocol::kSuitInCheat, sent % KordaneProtocol::kSuitInCheat};
      if (!card.exists()) return m_seat.reply(table::CHEAT, int32_t(-1), item - 1);
      wish += {char('a' + card.suit), char('a' + card.rank)};
    }
    m_seat.wish = wish;
    m_seat.reply(table::CHEAT, int32_t(0), item - 1);
  }
};

Game gameOf(std::string name, std::string title) {
  return {.name = name,
          .kind = "Casino",
          .themes = {{name + "_01", {.minBet = 100, .maxBet = 110000, .isMoney = true}}},
          .deals = {"tie", "suited", "shoe"},
          .host = hostOf<Host>,
          .title = std::move(title),
          .patches = {"kordane_taiwan", "kordane_foreign"}};
}

const bool isHosted =
    addGame(gameOf(KordaneProtocol::kGameName, "Kordane")) && addGame(gameOf("PX_DragonTigerSpeed", "Kordane Speed"));

}  // namespace
}  // namespace backend::kordane
