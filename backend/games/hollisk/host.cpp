#include <algorithm>

#include "backend/core/seat.h"
#include "backend/games/hollisk/race.h"
#include "games/arcade/hollisk/rules/protocol.h"

namespace backend::hollisk {
namespace {

constexpr size_t kHistoryRows = 6;
const ThemeSetting kTheme{.m_iMaxGate = 400'000'000,
                          .m_iMaxTotalBet = 30'000,
                          .m_iMinTotalBet = 10,
                          .m_iMaxBetPerGrid = 5'000,
                          .m_iMinBetPerGrid = 10,
                          .m_vecBetLevel = {0, 10, 50, 100, 500}};

bet_error::Code errNumOf(Refusal refusal) {
  switch (refusal) {
    case Refusal::None:
      return ERR_NUM_NULL;
    case Refusal::OutOfPhase:
      return ERR_NUM_PLAYER_STATE;
    case Refusal::Illegal:
      return ERR_NUM_BET_LEVEL;
    case Refusal::AreaLimit:
      return ERR_NUM_OVER_LINE_BET;
    case Refusal::BelowLimit:
      return ERR_NUM_BET_UNDER_MINGATE;
    case Refusal::AboveLimit:
      return ERR_NUM_BET_OVER_MAXGATE;
    case Refusal::BelowGate:
      return ERR_NUM_PLAYER_MONEY_UNDER_MIN_GATE;
    case Refusal::AboveGate:
      return ERR_NUM_PLAYER_MONEY_OVER_MAX_GATE;
    default:
      return ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET;
  }
}

class Host : public GameHost {
 public:
  explicit Host(Seat& seat) : GameHost(seat), m_table(seat.kept<Table>()) {}

  void joined() override {
    constexpr uint32_t kNeverReset = 0;
    if (m_table.info.m_OddsList.empty()) m_table.info = dealTable(m_seat.chance());
    while (history().size() < kHistoryRows) archive(drawRace(m_seat.chance(), m_table.info.m_OddsList));
    ThemeSetting theme = kTheme;
    theme.m_iMinGate = int32_t(m_seat.theme().limits.minGate);
    m_seat.reply(G2U_JOIN_LOBBY_COMPLETE, int32_t(ERR_NUM_NULL), m_count, kNeverReset, m_table.round, theme,
                 m_table.info);
  }

  void command(Message& in) override {
    if (in.type == U2G_BETTING_REQ) bet(in);
    if (in.type == U2G_RESULTING_REQ) settle(in);
    if (in.type == U2G_CHEATKEY_REQ) {
      m_seat.wish = wishOf(in.i32());
      m_seat.reply(G2U_CHEATKEY_ACK);
    }
  }

  void left() override {
    if (m_race) m_seat.purse().settle();
  }
  bool rests() const override { return !m_race; }

  std::optional<Frame> nextRequest() override {
    if (m_race) return frameOf(U2G_RESULTING_REQ, m_count, uint8_t(0));
    Numbers bets(kPairs);
    bets[m_table.round % kPairs] = kTheme.m_iMinTotalBet;
    return frameOf(U2G_BETTING_REQ, m_count, bets, uint8_t(0), uint8_t(0));
  }

 private:
  struct Table {
    uint32_t round = 1;
    GameInfo info;
  };

  void bet(Message& in) {
    const auto [count, bets, isFast, isAuto] = in.read<uint32_t, Numbers, uint8_t, uint8_t>();
    Refusal refusal = m_race || count != m_count ? Refusal::OutOfPhase : check(bets);
    if (refusal == Refusal::None)
      refusal = m_seat.purse().charge(std::accumulate(bets.begin(), bets.end(), int64_t(0)));
    if (refusal != Refusal::None) return m_seat.reply(G2U_BETTING_ACK, int32_t(errNumOf(refusal)));
    const Numbers odds = m_table.info.m_OddsList;
    const std::string wish = std::exchange(m_seat.wish, {});
    m_race = drawRace(m_seat.chance(), odds, bets, wish);
    const auto won = int32_t(wonBy(*m_race, odds, bets));
    m_seat.purse().owe(won);
    archive(*m_race);
    m_seat.answer(G2U_BETTING_ACK, int32_t(ERR_NUM_NULL), m_count++, m_table.round, *m_race,
                  m_table.info.m_HistoryRecord, won);
  }

  static Refusal check(const Numbers& bets) {
    if (bets.size() != size_t(kPairs)) return Refusal::Illegal;
    const auto isAllowed = [](int32_t bet) {
      return bet == 0 || (bet >= kTheme.m_iMinBetPerGrid && bet <= kTheme.m_iMaxBetPerGrid);
    };
    return std::ranges::all_of(bets, isAllowed) ? Refusal::None : Refusal::AreaLimit;
  }

  void settle(Message& in) {
    const auto [count, wrongPlace] = in.read<uint32_t, uint8_t>();
    if (!m_race || count != m_count) return m_seat.reply(G2U_RESULTING_ACK, int32_t(ERR_NUM_PLAYER_STATE));
    m_race.reset();
    m_seat.purse().settle();
    m_seat.answer(G2U_RESULTING_ACK, int32_t(ERR_NUM_NULL), m_count++, m_table.round, m_table.info);
  }

  std::vector<GameResult>& history() const { return m_table.info.m_HistoryRecord.m_GameResultList; }

  void archive(const GameResult& race) {
    history().insert(history().begin(), race);
    if (history().size() > kHistoryRows) history().pop_back();
    HistoryRecord past = std::move(m_table.info.m_HistoryRecord);
    m_table.info = dealTable(m_seat.chance());
    m_table.info.m_HistoryRecord = std::move(past);
    ++m_table.round;
  }

  Table& m_table;
  uint32_t m_count = 1;
  std::optional<GameResult> m_race;  // that the client shows
};

const bool isHosted = addGame({.name = "PX_Hollisk",
                               .kind = "Arcade",
                               .themes = {{"PX_Hollisk_01",
                                           {.minBet = kTheme.m_iMinTotalBet,
                                            .maxBet = kTheme.m_iMaxTotalBet,
                                            .maxGate = kTheme.m_iMaxGate,
                                            .isMoney = true}}},
                               .deals = deals(),
                               .host = hostOf<Host>,
                               .title = "Hollisk"});

}  // namespace
}  // namespace backend::hollisk
