/*
 * Numbers the images from one and compares each with the old and new count: from 2 to 4, marks 3
 * and 4 jump.
 */
#include "framework/game/ui/tally.h"

REGISTER_COMPONENT(Tally)

void Tally::show(int32_t count) {
  constexpr Color kDark{0.12f, 0.08f, 0.12f, 0.8f};
  int32_t number = 0;
  for (const Ref<Image>& mark : object().below<Image>()) {
    ++number;
    mark->color = number <= count ? Color{} : kDark;
    if (number > m_count && number <= count) tween::punch(mark->object(), {0.7f, 0.7f, 0}, 0.5f, 3, 0.4f);
  }
  m_count = count;
}
