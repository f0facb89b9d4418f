/*
 * Draws random odds, history rows and races, with switches that force a certain outcome. For a
 * race it shuffles the rank, gives each place a path and a table, then lets one roll choose
 * between free monkeys or bonus, the eagle, or neither.
 */
#include "games/arcade/common/climb/rules/fake_server.h"

#include <algorithm>

#include "engine/engine.h"
#include "games/arcade/common/climb/rules/motion_table.h"

namespace climb {
namespace {

constexpr int32_t kEagleRoll = 50, kPlainRoll = 75;

// Both ends are included, hence the + 1.
int32_t between(int32_t least, int32_t most) { return Random::global().range(least, most + 1); }

Numbers shuffled(Numbers all) {
  // Swaps the last open item with any open one, itself included, so every order is equally likely.
  for (size_t left = all.size(); left > 1; --left) std::swap(all[left - 1], all[size_t(between(0, int(left) - 1))]);
  return all;
}

}  // namespace

Numbers fakeServer::fakeBetData() {
  Numbers odds = shuffled({kPairOdds.begin(), kPairOdds.end()});
  odds.insert(odds.end(), kSideOdds.begin(), kSideOdds.end());
  return odds;
}

std::vector<GameHistory> fakeServer::fakeHistoryData() {
  std::vector<GameHistory> rows(kHistoryRows);
  for (GameHistory& row : rows) {
    row.m_iPrizeID = between(0, kPairs - 1);
    row.m_iPrizeOdds = kPairOdds[size_t(between(0, kPairs - 1))];
    row.m_iBaccaratResult = between(BET_ID_BACCARAT_BANK, BET_ID_BACCARAT_PLAYER);
    // One of three values gives a bonus, so a third of the rows have one.
    row.m_iBonusOdds = between(3, 5) == 3 ? 3 : 0;
    // A draw of 0 means that no monkey was free.
    if (const int32_t free = between(0, kMonkeys)) row.m_vecFreeMonkey = {free};
  }
  return rows;
}

int32_t fakeServer::roll() const {
  // The order is the priority: no win beats the forced specials, and these beat the forced eagle.
  if (m_bNoWin) return kPlainRoll;
  if (m_bShowFree1 || m_bShowFreeBoth || m_bShowBonus) return 0;
  return m_bShowEagle ? kEagleRoll : between(m_iLowestRoll, 99);
}

fakeServer::Special fakeServer::special() const {
  // Used when nothing is wished for. Bonus and free monkeys are never both missing, as the roll
  // has already promised something.
  constexpr Special kVariants[] = {{true, 0}, {false, 1}, {true, 1}, {false, 2}, {true, 2}};
  const Special wished{m_bShowBonus, m_bShowFreeBoth ? 2u : m_bShowFree1 ? 1u : 0u};
  return wished.hasBonus || wished.free ? wished : kVariants[between(0, 4)];
}

Draw fakeServer::fakeGameResultData() const {
  Draw draw;
  Numbers& rank = draw.m_vecMonkeyRank = shuffled({1, 2, 3, 4, 5, 6});
  for (int place = 0; place < kMonkeys; ++place) {
    draw.m_vecMonkeyPath.push_back(between(pathsOf(place).first, pathsOf(place).last));
    draw.m_vecMonkeyTable.push_back(between(0, kTables - 1));
  }
  draw.m_iBaccaratResult = between(BET_ID_BACCARAT_BANK, BET_ID_BACCARAT_PLAYER);

  const int32_t kind = roll();
  if (kind < kEagleRoll) {
    const auto [hasBonus, free] = special();
    if (hasBonus) draw.m_iBonusOdds = between(3, 5);
    for (size_t place = 0; hasBonus && free == 2 && place < m_vecWinnersOfBothFree.size(); ++place)
      std::swap(rank[place], *std::ranges::find(rank, m_vecWinnersOfBothFree[place]));
    // Free monkeys come from the back of the rank, so this has to follow the swaps; the front
    // places stay with monkeys that finish.
    draw.m_vecFreeMonkey.assign(rank.end() - long(free), rank.end());
  } else if (kind < kPlainRoll && m_bEagleAttacks) {
    draw.m_vecEagleEvent = {rank.back()};
  } else if (between(0, 99) > 50) {
    // Values 51 to 99 pass, 49 in 100. An eagle's roll ends up here too when attacks are off.
    draw.m_vecEagleEvent = {Draw::kEagleWanders};
  }
  return draw;
}

}  // namespace climb
