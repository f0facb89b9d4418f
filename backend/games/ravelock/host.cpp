#include <algorithm>

#include "backend/rooms/timed_room.h"
#include "games/arcade/ravelock/rules/protocol.h"

namespace backend::ravelock {
namespace {

using namespace ::ravelock;

constexpr uint32_t kBetTime = 20;
constexpr int kFoodOdds[] = {5, 8, 8, 12}, kGroupOdds = 2, kSilverOdds = 15, kGoldenOdds = 30, kKingOdds = 60;
// The golden and the king shark's odds may rise once the bets are closed.
constexpr int kRises[] = {100, 100, 125, 200}, kGrounds = 3;
constexpr int kSharkWeights[] = {9060, 530, 190, 85, 60, 25};
const ThemeInfo kTheme{.mBetTime = kBetTime,
                       .mRatio = 10,
                       .mMaxGate = 400'000'000,
                       .mMinBet = 10,
                       .mVecMinBet = {10, 10, 10},
                       .mVecMaxBet = {5'000, 20'000, 2'000}};
constexpr std::string_view kSharks[] = {"none", "silver", "gold", "king", "goldplus", "kingplus"};

struct Hunt {
  uint32_t food = 0, shark = 0;
  std::array<uint32_t, 4> odds{};  // of this round's sharks, by kind
};

class Table : public TimedRoom<Hunt> {
 public:
  explicit Table(Site site) : TimedRoom(std::move(site), rulesOfTable()) {}

  const Numbers& odds() const { return m_odds; }

  Numbers appearances() const {  // of all that are remembered; groups in hundredths of a percent
    Numbers counts(kItems);
    for (const Hunt& hunt : history()) {
      ++counts[hunt.food], ++counts[groupOf(hunt.food)];
      if (hunt.shark) ++counts[itemOf(hunt.shark)];
      if (isPlus(hunt.shark)) ++counts[BET_ID_SHARK_SILVER];
    }
    for (const uint32_t group : {BET_ID_TYPEFISH, BET_ID_TYPESHELL})
      counts[group] = counts[group] * 10'000 / uint32_t(std::max<size_t>(history().size(), 1));
    return counts;
  }

 private:
  static Rules rulesOfTable() {
    Rules rules{.seating = {.chairs = 12, .guests = 7},
                .chips = {10, 100, 200, 500},
                .betting = kBetTime + 1.5,  // the game counts down from a second later on, to 0
                .closed = 3,
                .drawing = 75,
                .result = 12,
                .history = 40,
                .pastRounds = 40,
                .leastToJoin = kBetTime - 0.5};  // the game counts from the opening on
    for (uint32_t id = 0; id < kItems; ++id) {
      const size_t kind = id < BET_ID_TYPEFISH ? 0 : id < BET_ID_SHARK_SILVER ? 1 : 2;
      rules.areas.push_back({kTheme.mVecMinBet[kind], kTheme.mVecMaxBet[kind], kind == 1 ? 3 : 2});
    }
    return rules;
  }

  void openRound() override {
    std::vector<int> fishes(std::begin(kFoodOdds), std::end(kFoodOdds)), shells = fishes;
    mix(chance(), fishes), mix(chance(), shells);
    m_odds.assign(fishes.begin(), fishes.end());
    m_odds.insert(m_odds.end(), shells.begin(), shells.end());
    for (const int odds : {kGroupOdds, kGroupOdds, kSilverOdds, kGoldenOdds, kKingOdds})
      m_odds.push_back(uint32_t(odds));
    m_ground = uint32_t(roll(chance(), kGrounds));
    m_paths.clear();
    for (int food = 0; food < kFoods; ++food) m_paths.push_back(uint32_t(roll(chance(), kPaths)));
  }

  Hunt draw(std::string_view special) override {
    std::vector<int> weights;
    for (int food = 0; food < kFoods; ++food) weights.push_back(int(12'000 / m_odds[size_t(food)]));
    Hunt hunt{.food = uint32_t(weighted(chance(), weights)), .shark = uint32_t(weighted(chance(), kSharkWeights))};
    const auto wished = std::ranges::find(kSharks, special);
    if (wished != std::end(kSharks)) hunt.shark = uint32_t(wished - std::begin(kSharks));
    for (size_t kind = 1; kind < hunt.odds.size(); ++kind) {
      const uint32_t usual = m_odds[BET_ID_SHARK_SILVER + kind - 1];
      hunt.odds[kind] = kind == RESULT_SHARK_SILVER ? usual : usual * uint32_t(oneOf(chance(), kRises)) / 100;
    }
    return hunt;
  }

  int64_t pays(int area, int64_t bet, const Hunt& hunt) const override {
    const auto id = uint32_t(area);
    if (id == hunt.food || id == groupOf(hunt.food)) return bet * m_odds[id];
    if (hunt.shark && id == itemOf(hunt.shark)) return bet * hunt.odds[kindOf(hunt.shark)];
    return isPlus(hunt.shark) && id == BET_ID_SHARK_SILVER ? bet * hunt.odds[RESULT_SHARK_SILVER] : 0;
  }

  void tell(Seat& seat, Phase phase) override {
    if (phase == Phase::Betting)
      seat.reply(RAVEL_G2U_GAME_BETTING, GameBetting{roundNumber(), m_ground, frame(), m_paths, m_odds, appearances()});
    if (phase == Phase::Closed) seat.reply(RAVEL_G2U_GAME_PREPARE_DRAWING);
    if (phase == Phase::Drawing)
      seat.reply(RAVEL_G2U_GAME_DRAWING,
                 GameDrawing{outcome().food, outcome().shark, outcome().odds[RESULT_SHARK_KING],
                             outcome().odds[RESULT_SHARK_GOLDEN], outcome().odds[RESULT_SHARK_SILVER], frame()});
    if (phase != Phase::Result) return;
    ::ravelock::GameResult result{.mTotalWin = uint32_t(stakeOf(seat.playerId()).won()), .mBets = bets()};
    for (const Rank& rank : ranking()) {
      if (rank.won <= 0) continue;
      result.mListRankName.push_back(rank.nickname);
      result.mListRankWin.push_back(uint32_t(rank.won));
    }
    seat.reply(RAVEL_G2U_GAME_RESULTING, result);
  }

  void tellBets(Seat& seat) override {
    if (plays(seat)) seat.reply(RAVEL_G2U_UPDATE_BET_STATE, bets());
  }

  BetState bets() const {
    BetState state{{}, amountsAs<uint32_t>(totals()), amountsAs<uint32_t>(bettors())};
    for (uint32_t id = 0; id < kItems; ++id) state.mCommonListBetID.push_back(id);
    return state;
  }

  int32_t frame() const { return int32_t(int64_t(now() * 24) % 1800); }

  Numbers m_odds, m_paths;
  uint32_t m_ground = 0;
};

int32_t betResultOf(Refusal refusal) {
  switch (refusal) {
    case Refusal::None:
      return BET_RESULT_SUCCESS;
    case Refusal::NoCredit:
      return BET_RESULT_NOMONEY;
    case Refusal::AreaLimit:
      return BET_RESULT_SINGLE_BET_LIMIT;
    case Refusal::AboveLimit:
    case Refusal::BelowLimit:
      return BET_RESULT_TOTAL_BET_LIMIT;
    default:
      return BET_RESULT_NO_BET;
  }
}

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override { m_seat.reply(RAVEL_G2U_JOIN_LOBBY_COMPLETE, int32_t(0), kTheme); }

  void command(Message& in) override {
    if (in.type == RAVEL_U2G_JOIN_ROOM_REQ) return in.read<uint8_t, uint32_t>(), enter();
    if (!table()) return;
    if (in.type == RAVEL_U2G_ROLL_REQ) bet(in);
    if (in.type == RAVEL_U2G_FINISH_EATING) table()->shown(m_seat, Table::Phase::Drawing, in.read<uint32_t>());
  }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(RAVEL_U2G_JOIN_ROOM_REQ, uint8_t(1), uint32_t(0));
    const auto bets = table()->plainBet(m_seat);
    if (!bets) return {};
    return frameOf(RAVEL_U2G_ROLL_REQ, int32_t(1), table()->roundNumber(),
                   int32_t(std::accumulate(bets->begin(), bets->end(), int64_t(0))), allIds(),
                   amountsAs<uint32_t>(*bets));
  }

 private:
  Table* table() const { return static_cast<Table*>(m_seat.room); }
  static Numbers allIds() {
    Numbers ids(kItems);
    std::iota(ids.begin(), ids.end(), 0);
    return ids;
  }

  void enter() {
    Table& room = enterAny<Table>(m_seat);
    JoinRoomAck ack{.mOddsTable = room.odds(), .mRollCountTable = room.appearances()};
    for (const Hunt& hunt : room.history()) {
      ack.mHsTableFish.push_back(int32_t(hunt.food));
      ack.mHsTableShark.push_back(int32_t(hunt.shark));
    }
    m_seat.reply(RAVEL_G2U_JOIN_ROOM_ACK, uint8_t(1), uint32_t(room.number()), m_seat.themeId(), int32_t(0), ack);
    room.catchUp(m_seat);
  }

  void bet(Message& in) {
    const auto [isFinal, round, total, ids, amounts] = in.read<int32_t, uint32_t, int32_t, Numbers, Numbers>();
    Table::Amounts bets(kItems);
    Refusal refusal = round != table()->roundNumber() ? Refusal::OutOfPhase : Refusal::None;
    if (ids.size() != amounts.size()) refusal = Refusal::Illegal;
    for (size_t i = 0; i < ids.size() && refusal == Refusal::None; ++i)
      ids[i] < kItems ? void(bets[ids[i]] = amounts[i]) : void(refusal = Refusal::Illegal);
    if (refusal == Refusal::None)
      refusal = table()->bet(m_seat, bets, isFinal ? Table::Charge::Now : Table::Charge::AtClose);
    if (isFinal && refusal != Refusal::None && round == table()->roundNumber())
      table()->bet(m_seat, Table::Amounts(kItems));
    const Table::Stake stake = table()->stakeOf(m_seat.playerId());
    m_seat.reply(RAVEL_G2U_ROLL_ACK, RollAck{int32_t(stake.total()), allIds(),
                                             stake.bets.empty() ? Numbers(kItems) : amountsAs<uint32_t>(stake.bets),
                                             betResultOf(refusal), isFinal});
  }
};

const bool isHosted =
    addGame({.name = "PX_Ravelock",
             .kind = "Arcade",
             .themes = {{"PX_Ravelock_01", {.minBet = kTheme.mMinBet, .maxGate = kTheme.mMaxGate, .isMoney = true}}},
             .deals = {"silver", "gold", "king", "goldplus", "kingplus"},
             .host = hostOf<Host>,
             .title = "Ravelock"});

}  // namespace
}  // namespace backend::ravelock
