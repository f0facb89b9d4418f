#pragma once

#include "backend/rooms/timed_room.h"
#include "games/table/common/rules/sic_bo.h"

namespace backend {

struct SicBoThrow {
  int32_t dice = 111, path = 0, manner = 0;
  std::vector<bool> lucky;  // by area: its odds count twice
};

// A room with three dice and the fifty bets of sic bo. Its own deals are "triple", and "dice" with the faces.
class SicBoTable : public TimedRoom<SicBoThrow> {
 public:
  struct Odds {  // beside the stake; big, small and one die's face pay even money
    int32_t match, twice, triple, anyTriple;
    std::array<int32_t, 7> sums;  // 4 or 17, 5 or 16...
  };
  static constexpr Odds kUsualOdds{6, 11, 190, 31, {62, 31, 18, 12, 8, 7, 6}};

  const std::vector<int32_t>& odds() const { return m_odds; }
  std::vector<int32_t> pastDice() const;  // the newest first, each from its smallest face up

 protected:
  SicBoTable(Site, Rules, table::SicBoSpots, const Odds&, int64_t leastBet);  // the rules get their areas here
  SicBoThrow draw(std::string_view special) override;
  int64_t pays(int area, int64_t bet, const SicBoThrow&) const override;
  const table::SicBoSpots m_spots;

 private:
  std::vector<int32_t> m_odds;
};

}  // namespace backend
