/*
 * Shows roads as scrolling grids and previews what a round would add to them. The board rebuilds
 * all roads from the history, hands each view its copy and sets the hint pictures; a preview asks
 * the roads for the next mark and its place and lets the views blink it. A view keeps its scroll
 * position in columns, easing towards a goal in each update, and draws just the cells in sight.
 */
#include "games/table/common/roads/road_view.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"

REGISTER_COMPONENT(table::RoadView)
REGISTER_COMPONENT(table::RoadBoard)

namespace table {
namespace {

constexpr float kSpring = 8, kBlinkTime = 0.5f, kFaintest = 0.3f, kLine = 0.9f;

}  // namespace

void RoadView::onCreate() {
  if (const auto touch = object().get<Touch>()) touch->drag.add({this, &RoadView::onDrag});
}

// Columns that don't fit: 20 columns of 18 on a paper 270 wide leave 5. It is 0 while all fit.
float RoadView::overflow() const { return std::max(0.f, float(m_road.columnsToShow()) - object().size().x / cell); }

void RoadView::show(const Road& road) {
  m_road = road;
  stopBlinking();
  toNewest();
}

void RoadView::toNewest() {
  m_goal = overflow();
  // A longer road slides to its end, but a shorter one jumps there, so no frame shows the space
  // beyond it.
  m_scrolled = std::min(m_scrolled, m_goal);
}

void RoadView::blink(int place, int value) {
  m_blinking = place;
  m_blinkValue = value;
  m_blinkSince = Clock::now();
  toNewest();
}

void RoadView::onDrag(const Pointer& p) {
  const auto camera = Camera::main();
  // Both ends of the movement are converted into the object's own space, so the paper keeps pace
  // with the pointer whatever the scale.
  const float way = camera->toObject(p.pos, object()).x - camera->toObject(p.pos - p.delta, object()).x;
  // Moving right brings back older columns. The goal is set as well, or the next update would pull
  // the road away from the pointer.
  m_scrolled = m_goal = std::clamp(m_scrolled - way / cell, 0.f, overflow());
}

// The cap keeps a frame longer than 1/8 second from overshooting the goal.
void RoadView::onUpdate() { m_scrolled += (m_goal - m_scrolled) * std::min(1.f, kSpring * Clock::dt()); }

void RoadView::drawCell(Canvas& canvas, const RoadCell& what, Rect where) const {
  // A value of -1 becomes a huge index and draws no mark, as for ties that came before the first
  // win.
  if (size_t(what.value) < marks.size()) canvas.picture(marks[size_t(what.value)], where);
  if (!tieLine.empty() && what.number > 0) canvas.picture(tieLine[0], where);
  // Banker alone picks flag 0, player alone 1, both together 2.
  if (const size_t both = size_t(what.banker) + 2 * size_t(what.player); both > 0 && both <= flags.size())
    canvas.picture(flags[both - 1], where);
  const Words words = wordsOf ? wordsOf(what) : Words{what.number > 1 ? text::number(what.number) : "", ink};
  if (!words.text.empty()) canvas.text(words.text, where, cell * 0.72f, words.color);
}

void RoadView::draw(Canvas& canvas) {
  const Rect paper = canvas.rect();
  // Columns cut by either edge are included: scrolled 2.5 columns on a paper 15 wide, 2 to 17 are
  // drawn.
  const int rows = m_road.rows(), first = int(m_scrolled), last = int(m_scrolled + paper.w / cell);
  const auto placeOf = [&](int number) {
    const int column = number / rows;
    // Row 0 is at the top while y grows upwards. With six rows, cell 13 is column 2, row 1.
    return Rect{paper.x + (float(column) - m_scrolled) * cell, paper.y + paper.h - float(number % rows + 1) * cell,
                cell, cell};
  };
  canvas.cut(paper);
  for (int row = 0; row < rows - 1; ++row) canvas.box({paper.x, placeOf(row).y - kLine / 2, paper.w, kLine}, lines);
  for (int column = first + 1; column <= last; ++column)
    canvas.box({placeOf(column * rows).x - kLine / 2, paper.y, kLine, paper.h}, lines);

  // The list of cells ends at the last one touched, which may be well before the last column in
  // sight.
  const int end = std::min(int(m_road.cells().size()), (last + 1) * rows);
  for (int number = first * rows; number < end; ++number)
    if (const RoadCell& what = m_road.cells()[size_t(number)]; what.isUsed()) drawCell(canvas, what, placeOf(number));
  if (m_blinking < 0) return;
  // Runs from 0 to 1 and back within a second, so the mark starts opaque, is faintest after half a
  // second and then returns.
  const float faded = 1 - std::abs(float(std::fmod((Clock::now() - m_blinkSince) / kBlinkTime, 2.0)) - 1);
  // Drawn apart from the loop, since its cell may not exist in the road yet.
  canvas.picture(marks.at(size_t(m_blinkValue)), placeOf(m_blinking), {1, 1, 1, lerp(1, kFaintest, faded)});
}

void RoadBoard::SetHistory(const std::vector<int8_t>& history) {
  m_roads = Roads(history, beadRows);
  m_previewed = -1;
  for (size_t kind = 0; kind < views.size(); ++kind) views[kind]->show(m_roads.road[kind]);
  for (size_t i = 0; i < hints.size(); ++i) {
    // Hints go side by side in threes: hint 4 is the Small road's for side 1.
    const auto kind = Roads::Kind(i % 3);
    const auto mark = m_roads.nextMark(kind, int(i / 3));
    hints[i]->object().setActive(mark.has_value());
    if (mark) hints[i]->picture = view(kind).marks.at(size_t(*mark));
  }
}

void RoadBoard::preview(int side) {
  m_previewed = side;
  // Derived roads may have no mark yet and then don't blink; the big road and the beads take the
  // side itself as their value.
  for (const auto kind : {Roads::BigEye, Roads::Small, Roads::Cockroach, Roads::Big, Roads::Bead})
    if (const auto value = kind < Roads::Big ? m_roads.nextMark(kind, side) : side)
      view(kind).blink(m_roads.road[kind].placeFor(*value), *value);
  previewed();
}

void RoadBoard::endPreview(int side) {
  // When the other button was pressed before this one reports its exit, the newer preview stays.
  if (side == m_previewed) endPreviews();
}

void RoadBoard::endPreviews() {
  m_previewed = -1;
  for (const auto& one : views) one->stopBlinking();
}

}  // namespace table
