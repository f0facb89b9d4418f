#pragma once

#include "framework/game/round/bet_bar.h"

namespace table {

// Folds a bet bar's row of chips away while they can't be used; a watermark then takes its place.
class FoldingChips : public Component {
 public:
  Ref<betting::BetBar> bar;
  Ref<Image> WaterMark;
  float waterMarkAlpha = 1;
  FIELDS(bar, WaterMark, waterMarkAlpha)

 protected:
  void onUpdate() override;

 private:
  bool m_isOpen = true;
};

}  // namespace table
