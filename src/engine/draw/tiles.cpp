#include "engine/draw/tiles.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace eng {

// Without a graphics card drawing is most of what the client does, though from one picture to the next little changes.
// To find that out costs next to nothing by the shapes, and more than it saves by the pixels. So each shape has a hash,
// each tile the hash of those that can be seen in it, and where a tile's differs the two lists are compared: the
// rectangle around what came, went or changed its place is drawn anew, from the first shape that isn't hidden there.
// Nothing is kept of the pixels below it, which makes the result the same as that of drawing everything. Tiles of 32
// pixels are small enough to spare most of the screen around a moving coin, and rectangles that fit are joined, because
// each shape is prepared once for every rectangle that it touches.
namespace {

int within(float v, int most) { return v > 0 ? int(std::min(v, float(most))) : 0; }

// A triangle's edges tell which tiles it leaves out, though they lie in the rectangle around it.
class Edges {
 public:
  explicit Edges(const Shape& s) {
    if (!s.isTriangle) return;
    const SDL_FPoint &a = s.corners[0].position, &b = s.corners[1].position, &c = s.corners[2].position;
    const float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
    if (area == 0) return;
    const float turn = area > 0 ? 1 : -1;
    for (const auto& [from, to] : {std::pair(a, b), std::pair(b, c), std::pair(c, a)}) {
      const float x = (from.y - to.y) * turn, y = (to.x - from.x) * turn;  // towards the inside
      m_all[m_count++] = {x, y, -x * from.x - y * from.y};
    }
  }
  bool touch(int left, int top, int side) const {
    for (int i = 0; i < m_count; ++i) {
      const Edge& e = m_all[i];
      const float x = float(e.x > 0 ? left + side : left), y = float(e.y > 0 ? top + side : top);
      if (e.x * x + e.y * y + e.c < 0) return false;
    }
    return true;
  }

 private:
  struct Edge {
    float x, y, c;
  } m_all[3];
  int m_count = 0;
};

bool overlap(const SDL_Rect& a, const SDL_Rect& b) {
  return a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h;
}

bool contains(const SDL_Rect& all, const SDL_Rect& part) {
  return all.x <= part.x && all.y <= part.y && all.x + all.w >= part.x + part.w && all.y + all.h >= part.y + part.h;
}

}  // namespace

Tiles::Tiles(int width, int height)
    : m_raster(width, height),
      m_columns((width + kSide - 1) / kSide),
      m_rows((height + kSide - 1) / kSide),
      m_tiles(size_t(m_columns) * size_t(m_rows)) {}

void Tiles::clear(SDL_Color c) {
  static const Raster white = [] {
    Raster one(1, 1);
    one.clear({255, 255, 255, 255});
    return one;
  }();
  m_known.endPicture();
  m_shapes.clear();
  m_marks.clear();
  const SDL_FPoint end{float(m_raster.width()), float(m_raster.height())};
  add({&white, ~0ull, {{{0, 0}, c, {}}, {end, c, {}}, {}}, false, false});
}

void Tiles::add(const Shape& s) {
  float left = s.corners[0].position.x, right = left, top = s.corners[0].position.y, bottom = top;
  for (const SDL_Vertex& c : {s.corners[1], s.corners[1 + s.isTriangle]}) {
    left = std::min(left, c.position.x);
    right = std::max(right, c.position.x);
    top = std::min(top, c.position.y);
    bottom = std::max(bottom, c.position.y);
  }
  const int x = within(left, m_raster.width()), y = within(top, m_raster.height());
  const SDL_Rect around{x, y, within(std::ceil(right), m_raster.width()) - x,
                        within(std::ceil(bottom), m_raster.height()) - y};
  if (around.w <= 0 || around.h <= 0) return;
  const uint64_t hash = s.hash();
  const Edges edges(s);
  const bool isLarge = around.w >= kSide && around.h >= kSide;
  const KnownPictures::Cover cover = isLarge ? m_known.coverOf(s) : KnownPictures::Cover();
  for (int row = y / kSide; row <= (y + around.h - 1) / kSide; ++row)
    for (int column = x / kSide; column <= (x + around.w - 1) / kSide; ++column) {
      if (!edges.touch(column * kSide, row * kSide, kSide)) continue;
      Tile& tile = m_tiles[size_t(row * m_columns + column)];
      const SDL_Rect part = partOf(column, row);
      if (m_shapes.empty() || (isLarge && contains(around, part) && cover.hides(part)))
        tile = {m_shapes.size(), 0, tile.drawn, {}};
      tile.hash = mixed(tile.hash, hash);
    }
  m_shapes.push_back({s});
  m_marks.push_back({hash, around});
}

SDL_Rect Tiles::partOf(int column, int row) const {
  const int x = column * kSide, y = row * kSide;
  return {x, y, std::min(kSide, m_raster.width() - x), std::min(kSide, m_raster.height() - y)};
}

void Tiles::mark(const SDL_Rect& around) {
  for (int row = around.y / kSide; row <= (around.y + around.h - 1) / kSide; ++row)
    for (int column = around.x / kSide; column <= (around.x + around.w - 1) / kSide; ++column) {
      Tile& tile = m_tiles[size_t(row * m_columns + column)];
      if (!tile.hasChanged()) continue;
      const SDL_Rect whole = partOf(column, row);
      SDL_Rect part;
      SDL_IntersectRect(&whole, &around, &part);
      SDL_UnionRect(&part, &tile.other, &tile.other);
    }
}

// Goes through both pictures side by side, and marks what only one of them has.
void Tiles::compare() {
  const auto hashes = [](const std::vector<Mark>& marks) {
    std::vector<uint64_t> all(marks.size());
    std::ranges::transform(marks, all.begin(), &Mark::hash);
    std::ranges::sort(all);
    return all;
  };
  std::vector<uint64_t> now = hashes(m_marks);
  auto a = m_drawn.begin(), b = m_marks.begin();
  while (a != m_drawn.end() || b != m_marks.end()) {
    const bool isOver = a == m_drawn.end(), isEnd = b == m_marks.end();
    if (!isOver && !isEnd && a->hash == b->hash) {
      ++a, ++b;
      continue;
    }
    const bool isGone = !isOver && !std::ranges::binary_search(now, a->hash);
    const bool isNew = !isEnd && !std::ranges::binary_search(m_hashes, b->hash);
    const bool isMoved = !isGone && !isNew;  // to another place in the order
    if (!isOver && (isGone || isMoved)) mark(a++->around);
    if (!isEnd && (isNew || isMoved)) mark(b++->around);
  }
  m_drawn = m_marks;
  m_hashes = std::move(now);
}

// As few rectangles as can be without more pixels, each of tiles that are drawn from the same shape on.
void Tiles::findChanged() {
  m_changed.clear();
  m_firsts.clear();
  compare();
  for (int row = 0; row < m_rows; ++row)
    for (int column = 0, next; column < m_columns; column = next) {
      const Tile* tiles = &m_tiles[size_t(row * m_columns)];
      next = column + 1;
      SDL_Rect part = tiles[column].other;
      if (part.w == 0) continue;
      const auto goesOn = [&](const Tile& t) {
        return t.first == tiles[column].first && t.other.x == part.x + part.w && t.other.y == part.y &&
               t.other.h == part.h;
      };
      for (; next < m_columns && goesOn(tiles[next]); ++next) part.w += tiles[next].other.w;
      size_t above = 0;
      while (above < m_changed.size() &&
             !(m_changed[above].x == part.x && m_changed[above].w == part.w &&
               m_changed[above].y + m_changed[above].h == part.y && m_firsts[above] == tiles[column].first))
        ++above;
      if (above < m_changed.size()) {
        m_changed[above].h += part.h;
      } else {
        m_changed.push_back(part);
        m_firsts.push_back(tiles[column].first);
      }
    }
  for (Tile& t : m_tiles) t.drawn = t.hash, t.other = {};
}

void Tiles::draw(Placed& p) {
  if (!std::exchange(p.isSettled, true)) m_known.takeStretched(p.shape);
  p.shape.draw(m_raster);
}

const std::vector<SDL_Rect>& Tiles::draw() {
  findChanged();
  for (size_t i = 0; i < m_changed.size(); ++i) {
    m_raster.keepTo(m_changed[i]);
    for (size_t shape = m_firsts[i]; shape < m_shapes.size(); ++shape)
      if (overlap(m_marks[shape].around, m_changed[i])) draw(m_shapes[shape]);
  }
  return m_changed;
}

}  // namespace eng
