#include "lobby/icons/cell_scroller.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(CellScroller)

static constexpr float kLargest = 1.6f;  // times a cell's own size; more than that blurs the pictures

void CellScroller::reloadData(int32_t count) {
  tween::killOn(content());
  for (Cell& c : m_cells) {
    if (c.index >= 0) hidden(*c.object);
    c.index = -1;
    c.object->setActive(false);
  }
  m_count = count;
  const auto view = object().get<ScrollView>();
  const float width = object().size().x;
  const float spare = width / (std::max(1.f, float(count)) * cell.x);
  m_rows = spare >= 1 ? 1 : rows;
  m_scale = m_rows < rows ? std::min({spare, kLargest, float(rows)}) : 1;
  view->content->setSize({std::max(width, float(columns()) * step().x), float(rows) * cell.y});
  view->stop();
  view->place = {0, 1};
  content().setAnchored({0, content().anchored().y});
  onLate();
}

float CellScroller::left() const { return (content().size().x - float(columns()) * step().x) / 2; }

void CellScroller::jumpToDataIndex(int32_t index, float secs, Callback<void()> done) {
  const float view = object().size().x, all = content().size().x;
  const float middle = left() + (float(index / m_rows) + 0.5f) * step().x;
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
  const int32_t first = std::max(0, int32_t(std::floor(from / step().x)) * m_rows);
  const int32_t end = std::min(m_count, int32_t(std::ceil((from + object().size().x) / step().x)) * m_rows);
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
  o.setScale({m_scale, m_scale, 1});
  const float above = (float(rows) * cell.y - float(m_rows) * step().y) / 2;
  o.setAnchored(
      {left() + (float(index / m_rows) + 0.5f) * step().x, -above - (float(index % m_rows) + 0.5f) * step().y});
  o.setActive(true);
  shown(o, index);
}
