#include "jackpot_pools.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace backend {

JackpotPools& JackpotPools::of(House& house, int mode) {
  return house.shared.get<JackpotPools>(std::to_string(mode), house);
}

std::vector<int32_t> JackpotPools::values() {
  constexpr double perSecond[] = {0.1, 0.2, 0.5, 1.5};
  const double secs = std::max(0.0, m_house.now() - std::exchange(m_grownAt, m_house.now()));
  for (int pool = 0; pool < 4; ++pool) {
    if (m_values[pool] < 1.5 * seeds[pool]) m_values[pool] += secs * perSecond[pool];
  }
  return {std::begin(m_values), std::end(m_values)};
}

void JackpotPools::feed(int64_t bet) {
  for (double& value : m_values) value = std::min(value + double(bet) / 1000, 1e8);
}

void JackpotPools::pay(int pool, int32_t won, std::string nickname, uint32_t themeId) {
  m_values[pool] = std::max<double>(seeds[pool], m_values[pool] - won);
  winners.push_front({pool, won, std::move(nickname), themeId, m_house.unixTime()});
  if (winners.size() > 50) winners.pop_back();
  for (auto& hear : hearsOfWinner) hear(winners.front());
}

MustHitPool& MustHitPool::of(House& house, uint32_t themeId) {
  return house.shared.get<MustHitPool>(std::to_string(themeId), house);
}

MustHitPool::MustHitPool(House& house)
    : m_house(house),
      m_value(between(house.chance, first, first + 900)),  // or all of a new house would rise together
      m_dueAt(between(house.chance, first + 1000, full - 100)),
      m_grownAt(house.now()) {}

int32_t MustHitPool::value() {
  const double secs = m_house.now() - std::exchange(m_grownAt, m_house.now());
  if (secs > 0 && (m_value += secs) >= m_dueAt) take(madeUpName(m_house.chance));  // others feed it a credit a second
  return int32_t(m_value);
}

bool MustHitPool::feed(int64_t bet) {
  value();
  m_value = std::min(m_value + double(bet) / 100, m_dueAt);
  return m_value >= m_dueAt;
}

int32_t MustHitPool::take(const std::string& nickname) {
  const int32_t won = std::min(int32_t(std::exchange(m_value, first)), full);
  m_dueAt = between(m_house.chance, first + 1000, full - 100);
  std::string name = nickname;
  std::erase_if(name, [](char c) { return c == ',' || c == ';'; });
  m_winners.push_front(name + "," + std::to_string(won) + ";");
  if (m_winners.size() > 10) m_winners.pop_back();
  return won;
}

std::string MustHitPool::winnerList() { return std::accumulate(m_winners.begin(), m_winners.end(), std::string()); }

}  // namespace backend
