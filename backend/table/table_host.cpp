/*
 * Translates a betting room into the records that a table's client reads, and hands one player's
 * bets on to that room. Bets and timers are tied to the round number: bets for another round are
 * refused, and a timer that fires in a later round does nothing.
 */
#include "table_host.h"

namespace backend {

table::ThemeInfo themeInfo(const BettingRoom& room) {
  const Limits& limits = room.theme().limits;
  table::ThemeInfo info{.m_iBetTime = int32_t(room.rules().betting * 1000),
                        .m_iMoneyRatio = limits.ratio,
                        .m_iMinGate = int32_t(limits.minGate),
                        .m_iMaxGate = int32_t(limits.maxGate),
                        .m_iMinTotalBet = int32_t(limits.minBet),
                        .m_iMaxTotalBet = int32_t(limits.maxBet),
                        .m_vec_iBetLevel = amountsAs<int32_t>(room.rules().chips)};
  for (const BettingRoom::Area& area : room.rules().areas) {
    info.m_vecMinBet.push_back(int32_t(area.minBet));
    info.m_vecMaxBet.push_back(int32_t(area.maxBet));
  }
  return info;
}

table::LeaderBoard leaderBoard(const BettingRoom& room, uint32_t playerId) {
  constexpr size_t kShown = 10;
  table::LeaderBoard board;
  int32_t place = 0;
  // Places are counted for winners only: wins of 50, 0 and 20, in this order, give the places 1, 0
  // and 2. The player's own row is kept even when it falls outside the ten shown.
  for (const BettingRoom::Rank& rank : room.ranking()) {
    const table::RankingList row{rank.nickname, rank.id == playerId, rank.won > 0 ? ++place : 0, int32_t(rank.won)};
    if (rank.id == playerId) board.m_stMyRanking = row;
    if (rank.won > 0 && board.m_vecTopRanking.size() < kShown) board.m_vecTopRanking.push_back(row);
  }
  return board;
}

Refusal TableHost::takeBets(uint32_t round, int32_t type, BettingRoom::Amounts bets) {
  if (round != bettingRoom()->roundNumber()) return Refusal::OutOfPhase;
  const bool isFinal = type == table::BET_REQ_TYPE_FINAL;
  // Once the final request of this round has been handled, a late report is accepted but dropped,
  // so that it cannot touch the outcome.
  if (!isFinal && round == m_finalRound) return Refusal::None;
  const Refusal refusal =
      bettingRoom()->bet(m_seat, std::move(bets), isFinal ? BettingRoom::Charge::Now : BettingRoom::Charge::AtClose);
  if (!isFinal) return refusal;
  // Otherwise the bets reported earlier would still count at the close, though the final ones were
  // refused.
  if (refusal != Refusal::None) bettingRoom()->forgetReports(m_seat.playerId());
  m_finalRound = round;
  return refusal;
}

void TableHost::shownAfter(double secs, uint32_t round, BettingRoom::Phase phase) {
  m_seat.after(secs, [=, this] {
    if (round == bettingRoom()->roundNumber()) bettingRoom()->shown(m_seat, phase);
  });
}

}  // namespace backend
