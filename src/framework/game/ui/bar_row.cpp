/*
 * Measures the shown parts on both sides of the filling one, shrinks the row if they need more
 * than its width, then places them around its middle.
 */
#include "framework/game/ui/bar_row.h"

REGISTER_COMPONENT(BarRow)

void BarRow::onLate() { layout(); }

float BarRow::layout() {
  struct Part {
    Ref<Object> object;
    float width;
  };
  std::vector<Part> before, after;
  float left = 0, right = 0;
  bool isBehind = false;
  for (const Ref<Object>& child : object().children()) {
    // Checked before activeSelf, so a hidden one still divides the parts.
    if (fills && child == fills) {
      isBehind = true;
    } else if (child->activeSelf()) {
      const Ref<BarRow> row = child->get<BarRow>();
      const float width = row ? row->layout() : child->size().x;
      if (width <= 0) continue;
      (isBehind ? after : before).push_back({child, width});
      (isBehind ? right : left) += width + gap;
    }
  }
  if (!fills) object().setSize({std::max(0.f, left - gap), object().size().y});
  const float width = object().size().x, needed = left + right + (fills && fills->activeSelf() ? least : 0);
  // Half is in units before scaling: 122 wide with 244 needed gives a shrink of 0.5 and a half of
  // 122.
  const float shrink = fills && needed > width && width > 0 ? width / needed : 1, half = width / shrink / 2;
  object().setScale({shrink, shrink, 1});
  const auto place = [&](const std::vector<Part>& parts, float x) {
    for (const Part& p : parts) {
      p.object->setPos({x + p.width * p.object->pivot().x, p.object->pos().y});
      x += p.width + gap;
    }
  };
  place(before, -half);
  place(after, half - right + gap);
  if (fills) {
    // With 300 of width, 96 on the left and 48 on the right, gaps included, it gets 156, centred
    // at 24.
    fills->setSize({std::max(0.f, 2 * half - left - right), fills->size().y});
    fills->setPos({(left - right) / 2, fills->pos().y});
  }
  return width;
}
