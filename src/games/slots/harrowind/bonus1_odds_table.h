#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "games/slots/harrowind/rules/records.h"

namespace Harrowind {

// What each gift pays, beside the gift table. Gifts that are gone are pale.
class Bonus1OddsTable : public Component {
 public:
  struct Row {
    Ref<Image> icon;
    Ref<Label> odds;
    Ref<Object> focus;
    Ref<Animator> flash;  // "Flash"
    FIELDS(icon, odds, focus, flash)
  };
  std::vector<Row> m_rows;

  void Reset(const Odds& odds, int32_t multiple);
  void ApplyHitListView(const std::vector<int32_t>& hitableItemList);
  Routine PlayHit(int32_t prizeId);
  Routine PlayOddsMultiple(int32_t multiple);  // row by row
  FIELDS(m_rows)

 private:
  Odds m_odds;
};

}  // namespace Harrowind
