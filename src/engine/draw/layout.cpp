/*
 * Fits screens to the view of their camera and sets the children of grids in rows. Both kinds of
 * component enter themselves in a list when made and leave it when destroyed, and GridStep goes
 * through these lists in the loop's layout step. Screens come first, then grids from the last made
 * to the first. A grid is laid out again only if its stamp, a hash of what the layout depends on,
 * has changed.
 */
#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/draw/camera.h"
#include "engine/draw/widget.h"
#include "engine/service/device.h"

namespace eng {

namespace {

template <class T>
std::vector<T*>& laidOut() {  // in the order in which they were made, parents first
  // It is not deleted, so components that are destroyed while the program ends still find it.
  static auto* all = new std::vector<T*>;
  return *all;
}
template <class T>
bool takesPart(const T* t) {
  return !t->life()->over && t->enabled() && t->object().active();
}

}  // namespace

Screen::Screen() { laidOut<Screen>().push_back(this); }
Screen::~Screen() { std::erase(laidOut<Screen>(), this); }

Ref<Screen> Screen::first() {
  for (Screen* s : laidOut<Screen>())
    if (takesPart(s)) return s;
  return {};
}

void Screen::fit() {
  const Vec2 pixels = device().screen;
  float ratio = pixels.y > 0 ? pixels.x / pixels.y : 1, high = height;
  for (const Ref<Camera>& c : Camera::all())
    if (c->layers >> (object().layer & 31) & 1) {
      ratio = c->ratio();
      high = c->height;
      break;
    }
  // A narrow view gets more units rather than less width. With a ratio of 1, height 640 and
  // minWidth 960 there are 960 units, and under a camera 640 high the scale is 640 / 960, about
  // 0.667.
  const float units = std::max(height, minWidth / ratio);
  const Vec2 size{units * ratio, units};
  if (!(object().size() == size)) object().setSize(size);
  const float scale = high / units;
  if (object().scale().x != scale) object().setScale({scale, scale, scale});
}

Grid::Grid() { laidOut<Grid>().push_back(this); }
Grid::~Grid() { std::erase(laidOut<Grid>(), this); }

namespace {

Vec2 wishOf(const Object& o) {
  for (const Component* c : o.components())
    if (const auto* w = dynamic_cast<const Widget*>(c)) return w->preferred();
  return o.size();
}

}  // namespace

// Positions of children aren't part of it, so one that is moved by hand stays there until
// something else changes. Wishes are left out when the cell fixes both sides, since layout()
// doesn't ask for them then.
size_t Grid::stamp() const {
  size_t all = 1;
  const auto add = [&](float v) { all = all * 1000003 + std::hash<float>()(v); };
  for (const Vec2 v : {cell, gap, object().size(), object().pivot()}) {
    add(v.x);
    add(v.y);
  }
  all = all * 31 + size_t(columns);
  for (const Object* child : world::below(object())) {
    if (!child->active()) continue;
    all = all * 31 + size_t(world::orderOf(*child));
    if (cell.x > 0 && cell.y > 0) continue;
    const Vec2 w = wishOf(*child);
    add(w.x);
    add(w.y);
  }
  return all;
}

void Grid::layout() {
  struct Cell {
    Object* object;
    Vec2 size;
  };
  std::vector<Cell> cells;
  for (Object* child : world::below(object())) {
    if (!child->active()) continue;
    const Vec2 wish = cell.x > 0 && cell.y > 0 ? Vec2{} : wishOf(*child);
    cells.push_back({child, {cell.x > 0 ? cell.x : wish.x, cell.y > 0 ? cell.y : wish.y}});
  }
  const size_t row = columns > 0 ? size_t(columns) : std::max<size_t>(cells.size(), 1);
  Vec2 needed;
  for (size_t i = 0; i < cells.size(); i += row) {
    Vec2 r;
    for (size_t k = i; k < std::min(i + row, cells.size()); ++k)
      r = {r.x + cells[k].size.x + (k > i ? gap.x : 0), std::max(r.y, cells[k].size.y)};
    needed = {std::max(needed.x, r.x), needed.y + r.y + (i > 0 ? gap.y : 0)};
  }
  // A size other than the one set here last time came from outside and becomes the new least size.
  // So a grid given 50 that grew to 70 can shrink to 50 again.
  if (!(object().size() == m_given)) m_least = object().size();
  const Vec2 size{std::max(m_least.x, needed.x), std::max(m_least.y, needed.y)};
  if (!(object().size() == size)) object().setSize(size);
  m_given = object().size();

  // Positions count from the grid's pivot, with y upwards: a pivot of {0, 1} puts left and top at
  // 0.
  const float left = -object().pivot().x * size.x;
  float top = (1 - object().pivot().y) * size.y;
  for (size_t i = 0; i < cells.size(); i += row) {
    float x = left, high = 0;
    for (size_t k = i; k < std::min(i + row, cells.size()); ++k) {
      const auto& [child, s] = cells[k];
      if (child->hasRect()) child->setSize(s);
      // What has no rectangle is put in the middle of its cell.
      const Vec2 pivot = child->hasRect() ? child->pivot() : Vec2{0.5f, 0.5f};
      child->setPos({x + pivot.x * s.x, top - (1 - pivot.y) * s.y, child->pos().z});
      x += s.x + gap.x;
      high = std::max(high, s.y);
    }
    top -= high + gap.y;
  }
  // Taken last, because the sizes set above are part of it. An earlier stamp would differ in the
  // next frame and cause another layout.
  m_stamp = stamp();
}

struct GridStep {
  static void run() {
    // A copy is walked, so the list may grow meanwhile.
    for (Screen* s : std::vector<Screen*>(laidOut<Screen>()))
      if (takesPart(s)) s->fit();
    const std::vector<Grid*> grids = laidOut<Grid>();
    for (size_t i = grids.size(); i-- > 0;)  // what lies inside first: it may grow
      if (takesPart(grids[i]) && grids[i]->m_stamp != grids[i]->stamp()) grids[i]->layout();
  }
};

namespace {
// Setting this constant at program start is what enters the step in the loop.
const bool layoutStep = (Loop::add(Loop::Layout, &GridStep::run), true);
}

}  // namespace eng
