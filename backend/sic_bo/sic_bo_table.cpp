#include "sic_bo_table.h"

namespace backend {
namespace {

using table::SicBoSpot;

int32_t oddsOf(const SicBoSpot& spot, const SicBoTable::Odds& odds) {
  if (spot.kind == SicBoSpot::Sum) return odds.sums.at(size_t(std::min(spot.a, 21 - spot.a) - 4));
  return std::array{1, 1, 1, odds.match, 0, odds.twice, odds.triple, odds.anyTriple}[spot.kind];
}

// The more a bet pays, the less it may be, and the less guests like it.
BettingRoom::Rules withAreas(BettingRoom::Rules rules, const table::SicBoSpots& spots, const SicBoTable::Odds& odds,
                             int64_t leastBet) {
  for (const SicBoSpot& spot : spots) {
    const int32_t pays = oddsOf(spot, odds);
    rules.areas.push_back({leastBet,
                           pays == 1    ? 50000
                           : pays < 15  ? 20000
                           : pays < 100 ? 5000
                                        : 1000,
                           spot.a == 0 ? 10
                           : pays < 15 ? 2
                                       : 1});
  }
  return rules;
}

}  // namespace

SicBoTable::SicBoTable(Site site, Rules rules, table::SicBoSpots spots, const Odds& odds, int64_t leastBet)
    : TimedRoom(site, withAreas(std::move(rules), spots, odds, leastBet)), m_spots(std::move(spots)) {
  for (const SicBoSpot& spot : m_spots) m_odds.push_back(oddsOf(spot, odds));
}

std::vector<int32_t> SicBoTable::pastDice() const {
  std::vector<int32_t> past;
  for (const SicBoThrow& thrown : history()) past.push_back(table::sortedThrow(thrown.dice));
  return past;
}

SicBoThrow SicBoTable::draw(std::string_view special) {
  std::vector<int> faces{between(chance(), 1, 6), between(chance(), 1, 6), between(chance(), 1, 6)};
  if (special == "triple") faces.assign(3, faces[0]);
  return {.dice = special.starts_with("dice") ? std::stoi(std::string(special.substr(4))) : table::numberOf(faces),
          .lucky = std::vector<bool>(m_spots.size())};
}

int64_t SicBoTable::pays(int area, int64_t bet, const SicBoThrow& thrown) const {
  const size_t id = size_t(area);
  const int times = m_spots[id].hits(table::Roll(thrown.dice)) * (thrown.lucky[id] ? 2 : 1);
  return times ? bet + bet * times * m_odds[id] : 0;
}

}  // namespace backend
