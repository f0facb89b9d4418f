#pragma once

#include <deque>
#include <memory>

#include "engine/engine.h"
#include "games/arcade/common/caldrith_machine/rules/game_define.h"

namespace caldrith_machine {

class GameData;

// For each slot the values of the chips to throw, the largest first; or one negative amount that is taken away.
using PlayScript = std::array<std::vector<int64_t>, BET_MAX_LEN>;
PlayScript TransValueToChips(const Bets&);  // nine of a kind at most; what no chip covers is dropped

// Throws one seat's chips to the slots, and raises the table's totals as they land. Six fly to a slot at most; the
// rest, and what the seat has no chip left for, counts at once.
class ShootChipCtl : public Component {
 public:
  struct Table {  // what all seats share
    Callback<Vec3(int slot)> destOf;
    int globalDepth = 0;  // a later chip lies on an earlier one
  };
  void Init(std::shared_ptr<Table>);
  Routine Shoot(const PlayScript&);  // begins at once
  FIELDS(m_data, m_chips, m_shootPoint)

 private:
  Routine shootAt(int slot, std::vector<int64_t> values);
  Routine fly(Ref<Image> chip, int slot, int64_t value);

  Ref<GameData> m_data;
  std::vector<Ref<Image>> m_chips;  // each with a label below it
  Ref<Object> m_shootPoint;
  std::deque<Ref<Image>> m_bufChips;
  std::shared_ptr<Table> m_table;
};

}  // namespace caldrith_machine
