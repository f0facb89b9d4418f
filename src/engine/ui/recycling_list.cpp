#include "engine/ui/recycling_list.h"

#include <algorithm>

#include "engine/core/registry.h"

namespace eng {

ScrollView& RecyclingList::scroller() const { return view ? *view : *object().get<ScrollView>(); }
bool RecyclingList::across() const { return scroller().horizontal && !scroller().vertical; }

float RecyclingList::room() const {
  const Vec2 size = scroller().object().size();
  return across() ? size.x : size.y;
}

float RecyclingList::passed() const {
  const Object& frame = scroller().object();
  const Vec3 way = frame.toLocal(scroller().content->corners()[1]) - frame.toLocal(frame.corners()[1]);
  return across() ? -way.x : way.y;
}

void RecyclingList::scrollTo(float place) {
  ScrollView& s = scroller();
  const float end = m_starts.empty() ? 0 : m_starts.back() - gap - room();
  const float by = std::clamp(place, 0.f, std::max(end, 0.f)) - passed();
  const Vec3 now = s.object().toLocal(s.content->worldPos());
  s.content->setWorldPos(s.object().toWorld(now + (across() ? Vec3{-by, 0} : Vec3{0, by})));
  s.stop();
  const float share = end > 0 ? std::clamp(place / end, 0.f, 1.f) : 0;
  (across() ? s.place.x : s.place.y) = across() ? share : 1 - share;
  show();
}

void RecyclingList::reload(bool keepPlace) {
  const float place = keepPlace ? passed() : 0;
  m_starts.assign(1, 0);
  for (int i = 0, n = count ? count() : 0; i < n; ++i) {
    const Ref<Object> shape = sizeOf ? nullptr : templateOf ? templateOf(i) : row;
    m_starts.push_back(m_starts.back() + gap + (sizeOf ? sizeOf(i) : across() ? shape->size().x : shape->size().y));
  }
  Object& content = *scroller().content;
  const float length = std::max(m_starts.back() - gap, 0.f);
  const Vec2 frame = scroller().object().size();
  content.setSize(across() ? Vec2{length, frame.y} : Vec2{frame.x, length});
  for (Row& r : m_rows) r.index = -1;
  scrollTo(place);
}

void RecyclingList::refresh() {
  for (const Row& r : std::vector(m_rows))
    if (r.object && r.index >= 0 && fill) fill(*r.object, r.index);
}

void RecyclingList::jumpTo(int index) {
  if (!m_starts.empty()) scrollTo(m_starts[size_t(std::clamp(index, 0, int(m_starts.size()) - 1))]);
}

Ref<Object> RecyclingList::rowAt(int index) const {
  const auto found = std::ranges::find(m_rows, index, &Row::index);
  return index < 0 || found == m_rows.end() ? nullptr : found->object;
}

int RecyclingList::rowCovering(float place) const {
  if (m_starts.size() < 2) return -1;
  return std::max(int(std::upper_bound(m_starts.begin(), m_starts.end() - 1, place) - m_starts.begin()) - 1, 0);
}
int RecyclingList::firstInView() const { return rowCovering(passed() + 0.5f); }
int RecyclingList::lastInView() const { return rowCovering(passed() + room() - 0.5f); }

// The view glides after this in the frame, so a little more than it shows now is kept ready.
void RecyclingList::show() {
  if (m_starts.empty()) return;
  const float from = passed(), spare = room() / 4;
  const int first = rowCovering(from - spare), last = rowCovering(from + room() + spare);
  std::erase_if(m_rows, [](const Row& r) { return !r.object; });
  for (Row& r : m_rows)
    if (r.index < first || r.index > last) r.index = -1;
  for (int i = std::max(first, 0); i <= last && i + 1 < int(m_starts.size()); ++i)
    if (!rowAt(i)) bring(i);
  for (const Row& r : std::vector(m_rows))
    if (r.object && r.index < 0) r.object->setActive(false);
}

void RecyclingList::bring(int index) {
  const Ref<Object> shape = templateOf ? templateOf(index) : row;
  Object& content = *scroller().content;
  auto spare = std::ranges::find_if(m_rows, [&](const Row& r) { return r.index < 0 && r.shape == shape; });
  if (spare == m_rows.end()) {
    Object& made = shape->clone(content);
    m_rows.push_back({made, shape});
    spare = m_rows.end() - 1;
  }
  spare->index = index;
  Object& o = *spare->object;
  const float from = m_starts[size_t(index)], size = m_starts[size_t(index) + 1] - from - gap;
  const Vec2 whole = content.size(), pivot = content.pivot(), own = o.size(), ownPivot = o.pivot();
  const Vec2 middle = across() ? Vec2{from + size / 2, whole.y / 2} : Vec2{whole.x / 2, whole.y - from - size / 2};
  o.setPos({middle.x - pivot.x * whole.x + (ownPivot.x - 0.5f) * own.x,
            middle.y - pivot.y * whole.y + (ownPivot.y - 0.5f) * own.y});
  o.setActive(true);
  if (fill) fill(o, index);
}

}  // namespace eng

REGISTER_COMPONENT(eng::RecyclingList)
