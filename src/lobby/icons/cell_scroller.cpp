#include "lobby/icons/cell_scroller.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(CellScroller)

void CellScroller::ReloadData(int32_t count) {
  tween::killOn(content());
  for (Cell& c : m_cells) {
    if (c.index >= 0) hidden(*c.object);
    c.index = -1;
    c.object->setActive(false);
  }
  m_count = count;
  const auto view = object().get<ScrollView>();
  const float width = object().size().x;
  m_rows = float(count) * cell.x <= width ? 1 : rows;
  view->content->setSize({std::max(width, float(columns()) * cell.x), float(rows) * cell.y});
  view->stop();
  view->place = {0, 1};
  content().setAnchored({0, content().anchored().y});
  onLate();
}

float CellScroller::left() const { return (content().size().x - float(columns()) * cell.x) / 2; }

void CellScroller::JumpToDataIndex(int32_t index, float secs, Callback<void()> done) {
  const float view = object().size().x, all = content().size().x;
  const float middle = left() + (float(index / m_rows) + 0.5f) * cell.x;
  const Vec2 to{-std::clamp(middle - view / 2, 0.f, std::max(0.f, all - view)), content().anchored().y};
  object().get<ScrollView>()->stop();
  tween::killOn(content());
  if (secs > 0) {
    tween::moveAnchored(content(), to, secs).ease(Ease::Linear).onDone(std::move(done));
  } else {
    content().setAnchored(to);
    if (done) done();
  }
}

void CellScroller::onLate() {
  const float from = -content().anchored().x - left();
  const int32_t first = std::max(0, int32_t(std::floor(from / cell.x)) * m_rows);
  const int32_t end = std::min(m_count, int32_t(std::ceil((from + object().size().x) / cell.x)) * m_rows);
  for (Cell& c : m_cells)
    if (c.index >= 0 && (c.index < first || c.index >= end)) {
      c.index = -1;
      hidden(*c.object);
      c.object->setActive(false);
    }
  for (int32_t i = first; i < end; ++i)
    if (std::ranges::find(m_cells, i, &Cell::index) == m_cells.end()) show(i);
}

void CellScroller::show(int32_t index) {
  auto spare = std::ranges::find(m_cells, -1, &Cell::index);
  if (spare == m_cells.end()) spare = m_cells.insert(spare, {shape->clone(content())});
  spare->index = index;
  Object& o = *spare->object;
  o.setAnchors({0, 1}, {0, 1});
  o.setPivot({0.5f, 0.5f});
  const float above = float(rows - m_rows) * cell.y / 2;
  o.setAnchored({left() + (float(index / m_rows) + 0.5f) * cell.x, -above - (float(index % m_rows) + 0.5f) * cell.y});
  o.setActive(true);
  shown(o, index);
}
