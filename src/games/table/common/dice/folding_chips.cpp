#include "games/table/common/dice/folding_chips.h"

REGISTER_COMPONENT(table::FoldingChips)

namespace table {

void FoldingChips::onUpdate() {
  const bool isOpen = bar->looks.at(size_t(bar->GetStatus())).chips == betting::ENABLE_TRUE__VISIBLE_TRUE;
  if (std::exchange(m_isOpen, isOpen) == isOpen) return;
  tween::killOn(bar->ChipObject);
  tween::scale(bar->ChipObject, {1, isOpen ? 1.f : 0.f, 1}, 0.5f);
  tween::killOn(WaterMark);
  WaterMark->color.a = 0;
  if (!isOpen) tween::fade(WaterMark, waterMarkAlpha, 2).delay(1);
}

}  // namespace table
