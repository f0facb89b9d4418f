#include <algorithm>

#include "backend/rooms/timed_room.h"
#include "games/arcade/wobblin/rules/draw.h"

namespace backend::wobblin {
namespace {

using namespace ::wobblin;
using D = Wobblin_Define;

constexpr int32_t kMoneyRatio = 5, kSeats = 8;
constexpr Wobblin_CmdJoinLobbyCompleted kTable{.m_moneyRatio = kMoneyRatio,
                                               .m_maxBet = 2000,
                                               .m_minBet = 2,
                                               .m_maxDoubleBet = 4000,
                                               .m_minDoubleBet = 2,
                                               .m_maxCredit = 400'000'000,
                                               .m_seatsPerRoom = kSeats,
                                               .m_maxRooms = 100};

struct Special {
  const char* name;
  int playResult;
  double chance;  // that it comes, and that its fight is won
};
constexpr Special kSpecials[] = {
    {"type", D::RESULT_ANIMAL1_TYPE, 0.005},   {"colour", D::RESULT_ANIMAL1_COLOR, 0.003},
    {"sting", D::RESULT_ANIMAL1_STING, 0.001}, {"cannon", D::RESULT_ANIMAL1_CANNON, 0.010},
    {"jp", D::RESULT_ANIMAL1_JP, 0.001},       {"lucky", D::RESULT_ANIMAL1_LUCKYNO, 0.006}};
constexpr double kLostFight = 0.07, kWukonShow = 0.5, kEverybodysLuck = 0.25;
constexpr int kSides[] = {89, 89, 22};  // banker, player, tie

class Table : public TimedRoom<Wobblin_CmdRoomStatePlay> {
 public:
  explicit Table(Site site) : TimedRoom(std::move(site), rulesOfTable()) {}

  int32_t stamp = 0;

 private:
  static Rules rulesOfTable() {
    Rules rules{.seating = {.chairs = kSeats, .guests = 5},
                .chips = {2, 20, 20, 200},
                .waiting = 2,
                .betting = 16,
                .closed = 5,  // the last bets go out on its word, and both may be some seconds on their way
                .drawing = 90,
                .result = 35,
                .history = 9,
                .pastRounds = 9,
                .leastToJoin = 5};
    for (int bet = 0; bet < kBets; ++bet) rules.areas.push_back({kTable.minOf(bet), kTable.maxOf(bet)});
    return rules;
  }

  Roll dice() {
    return [this](int sides) { return roll(chance(), size_t(sides)); };
  }

  void openRound() override { m_odds = drawOdds(dice()); }

  // Special prizes light all lamps alike. The plain rounds make up for that, so that each hero gives back the same.
  int32_t plainLamp() {
    constexpr int kReturn = 96600, kBySpecials = 633;  // of a hundred thousand
    std::vector<int> weights;
    for (int lamp = 0; lamp < kLamps; ++lamp) weights.push_back(kReturn / m_odds[size_t(betAt(lamp))] - kBySpecials);
    return weighted(chance(), weights);
  }

  Wobblin_CmdRoomStatePlay draw(std::string_view special) override {
    int kind = D::RESULT_ANIMAL1_NONE;
    bool isLost = special == "lostfight";
    if (special.starts_with("key")) kind = std::stoi(std::string(special.substr(3)));
    if (special == "wukon") kind = D::RESULT_ANIMAL1_D;
    double luck = fraction(chance());
    for (const Special& one : kSpecials) {
      if (special == one.name || (special.empty() && luck >= 0 && luck < one.chance)) kind = one.playResult;
      luck -= one.chance;
    }
    isLost |= special.empty() && luck >= 0 && luck < kLostFight;
    if (special.empty() && kind == D::RESULT_ANIMAL1_JP && !canPayJackpot()) kind = D::RESULT_ANIMAL1_NONE;

    const int32_t lamp = plainLamp();
    if (isLost) kind = between(chance(), D::RESULT_ANIMAL1_TYPE, D::RESULT_ANIMAL1_LUCKYNO);
    Wobblin_CmdRoomStatePlay play = drawPrize(isLost || kind == D::RESULT_ANIMAL1_NONE ? symbolAt(lamp) : kind, dice());
    if (isLost || kind == D::RESULT_ANIMAL1_NONE) play.m_runList = {lamp};
    if (isLost) play.m_playResult = kind, play.m_beFightWin = false;
    if (play.m_luckSeatPos && !happens(chance(), kEverybodysLuck)) play.m_luckSeatPos = between(chance(), 1, kSeats);
    play.m_showAPrize = special == "wukon" || happens(chance(), kWukonShow);
    play.m_doubleResult = weighted(chance(), kSides);
    return play;
  }

  int64_t pays(int area, int64_t bet, const Wobblin_CmdRoomStatePlay& play) const override {
    return lampsPay(area, bet, m_odds, play, play.isLuckySeat(kEverySeat));
  }

  // For small stakes it pays nothing, and no player is shown that.
  bool canPayJackpot() const {
    const auto isInVain = [this](const Seat* seat) {
      const int64_t total = stakeOf(seat->playerId()).total();
      return total > 0 && bonusOf(total) == 0;
    };
    const auto isPaid = [](const auto& entry) { return bonusOf(entry.second.total()) > 0; };
    return std::ranges::none_of(seats(), isInVain) && std::ranges::any_of(stakes(), isPaid);
  }

  // The jackpot goes by all that a player has staked, and a single seat's luck only to who sits there.
  int64_t extraFor(const Stake& stake) const override {
    const Wobblin_CmdRoomStatePlay& play = outcome();
    if (!play.m_beFightWin) return 0;
    if (play.m_playResult == D::RESULT_ANIMAL1_JP) return bonusOf(stake.total());
    if (play.m_luckSeatPos != stake.chair + 1) return 0;
    int64_t more = 0;
    for (int bet = 0; bet < kBets; ++bet)
      more += lampsPay(bet, stake.bets[size_t(bet)], m_odds, play, true) - stake.wins[size_t(bet)];
    return more;
  }

  void tell(Seat& seat, Phase phase) override {
    if (phase == Phase::Betting) return seat.reply(WOBBLIN_G2U_ROOM_STATUS_BET, int32_t(0), opening());
    if (phase == Phase::Closed) return seat.reply(WOBBLIN_G2U_ROOM_BET_STOPED);
    if (phase == Phase::Drawing) return seat.reply(WOBBLIN_G2U_ROOM_STATUS_PLAY, int32_t(0), drawingFor(seat));
    seat.reply(WOBBLIN_G2U_ROOM_STATUS_SETTLE, int32_t(0), Wobblin_CmdRoomStateSettle{.m_stamp = stamp});
  }

  double opened(Phase phase, double seconds) override {
    if (phase != Phase::Waiting && phase != Phase::Closed) ++stamp;
    return seconds;
  }

  Wobblin_CmdRoomStateBet opening() {
    Wobblin_CmdRoomStateBet bet{.m_stamp = stamp,
                                .m_oddsList = m_odds,
                                .m_betCountDown = millisecondsLeft(),
                                .m_randomSead = int32_t(roundNumber()),
                                .m_recover = {.m_runList = history().front().m_runList}};
    for (const auto& play : history()) bet.m_playHistory.insert(bet.m_playHistory.begin(), historyOf(play));
    return bet;
  }

  Wobblin_CmdRoomStatePlay drawingFor(Seat& seat) {
    const Stake stake = stakeOf(seat.playerId());
    Wobblin_CmdRoomStatePlay play = outcome();
    play.m_stamp = stamp;
    play.m_win = int32_t(stake.won());
    if (play.m_playResult != D::RESULT_ANIMAL1_JP) return play;
    play.m_bonus = int32_t(stake.extra);
    if (!stake.total())  // who only looks on sees what the others get
      for (const auto& [id, other] : stakes()) play.m_bonus = std::max(play.m_bonus, int32_t(other.extra));
    return play;
  }

  void tellBets(Seat& seat) override {
    Wobblin_CmdUpdateBetInfo info{amountsAs<int32_t>(totals()), millisecondsLeft(), {}};
    for (const auto& [id, stake] : stakes())
      info.m_playerBetInfo.push_back({std::to_string(id), int32_t(stake.total())});
    if (plays(seat)) seat.reply(WOBBLIN_G2U_UPDATE_ROOM_BET_INFO, int32_t(0), info);
  }

  Numbers m_odds;
};

D::FINAL_BET_RESULT resultOf(Refusal refusal) {
  switch (refusal) {
    case Refusal::None:
      return D::FINAL_BET_RESULT_BET_SUCCESS;
    case Refusal::NoCredit:
      return D::FINAL_BET_RESULT_MONEY_NOT_ENOUGH;
    case Refusal::OutOfPhase:
      return D::FINAL_BET_RESULT_ROOM_STATUS_NOT_FIT;
    case Refusal::AreaLimit:
    case Refusal::AboveLimit:
      return D::FINAL_BET_RESULT_BET_OVER_UPPERBOUND;
    default:
      return D::FINAL_BET_RESULT_MONEY_VALUE_ERROR;
  }
}

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override { m_seat.reply(WOBBLIN_G2U_JOIN_LOBBY_COMPLETE, int32_t(0), kTable); }

  void command(Message& in) override {
    switch (in.type) {
      case WOBBLIN_U2G_JOIN_ROOM_REQ:
        in.read<Wobblin_CmdJoinRoomReq>();
        return enter();
      case WOBBLIN_U2G_JOINED_ROOM_READY:
        m_seat.reply(WOBBLIN_G2U_WAIT_FOR_NEXT_TURN);
        return table() ? table()->catchUp(m_seat) : void();
      case WOBBLIN_U2G_FINAL_BET_NOTIFY:
        return m_seat.reply(WOBBLIN_G2U_FINAL_BET_NOTIFY_ACK, int32_t(0),
                            Wobblin_CmdFinalBetAck{bet(in.read<Wobblin_CmdBetReq>()), double(m_seat.purse().credit())});
      case WOBBLIN_U2G_ROOM_PLAY_FINISH:
        return finish(in.i32(), Table::Phase::Drawing);
      case WOBBLIN_U2G_ROOM_SETTLE_FINISH:
        return finish(in.i32(), Table::Phase::Result);
      case WOBBLIN_U2G_CHEATKEY_REQ:
        if (const int32_t kind = in.i32(); kind < D::RESULT_PLAY_RESULT_END)
          m_seat.wish = kind >= 0 ? "key" + std::to_string(kind) : "";
    }
  }

  bool rests() const override {
    return !table() || !table()->stakes().contains(m_seat.playerId()) || table()->phase() == Table::Phase::Result;
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(WOBBLIN_U2G_JOIN_ROOM_REQ, Wobblin_CmdJoinRoomReq{0, D::SEAT_WUKON, true});
    if (const auto bets = table()->plainBet(m_seat); bets && table()->plays(m_seat))
      return frameOf(WOBBLIN_U2G_FINAL_BET_NOTIFY, Wobblin_CmdBetReq{table()->stamp, amountsAs<int32_t>(*bets)});
    if (table()->phase() < Table::Phase::Drawing) return {};
    return frameOf(
        table()->phase() == Table::Phase::Drawing ? WOBBLIN_U2G_ROOM_PLAY_FINISH : WOBBLIN_U2G_ROOM_SETTLE_FINISH,
        table()->stamp);
  }

 private:
  Table* table() const { return static_cast<Table*>(m_seat.room); }

  void enter() {
    Table& room = enterAny<Table>(m_seat);
    m_seat.reply(WOBBLIN_G2U_JOIN_ROOM_ACK, int32_t(0),
                 Wobblin_CmdJoinRoomAck{.m_roomID = room.number(), .m_seatPos = room.playerAt(m_seat).chair + 1});
  }

  int32_t bet(const Wobblin_CmdBetReq& req) {
    if (!table()) return D::FINAL_BET_RESULT_NOT_IN_ROOM;
    if (req.m_bets.size() != kBets) return D::FINAL_BET_RESULT_BET_VEC_LEN_ERROR;
    if (req.m_stamp != table()->stamp) return D::FINAL_BET_RESULT_STAMP_ERROR;
    const auto& stakes = table()->stakes();
    const auto mine = stakes.find(m_seat.playerId());
    const auto bets = amountsAs<int64_t>(req.m_bets);
    if (mine != stakes.end())  // the same once more is no new bet
      return mine->second.bets == bets ? D::FINAL_BET_RESULT_BET_SUCCESS : D::FINAL_BET_RESULT_ALREADY_FINAL_BET;
    return resultOf(table()->bet(m_seat, bets));
  }

  void finish(int32_t stamp, Table::Phase phase) {
    if (table() && stamp == table()->stamp) table()->shown(m_seat, phase);
  }
};

const bool isHosted = addGame({.name = "PX_Wobblin",
                               .kind = "Arcade",
                               .themes = {{"PX_Wobblin_01", {.ratio = kMoneyRatio}}},
                               .deals = {"wukon", "type", "colour", "sting", "cannon", "jp", "lucky", "lostfight"},
                               .host = hostOf<Host>,
                               .title = "Wobblin"});

}  // namespace
}  // namespace backend::wobblin
