#include "engine/draw/tiles.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

namespace eng {

namespace {

uint64_t hashOf(const SDL_Vertex& v) {
  uint64_t words[3] = {};
  static_assert(sizeof v <= sizeof words);
  std::memcpy(words, &v, sizeof v);
  return mixed(mixed(words[0], words[1]), words[2]);
}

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

}  // namespace

uint64_t mixed(uint64_t hash, uint64_t value) {
  hash = (hash ^ value) * 0x9e3779b97f4a7c15;
  return hash ^ hash >> 32;
}

void Shape::draw(Raster& into) const {
  if (isTriangle)
    into.triangle(*picture, corners[0], corners[1], corners[2], adds);
  else
    into.rectangle(*picture, corners[0], corners[1], adds);
}

uint64_t Shape::hash() const {
  uint64_t h = mixed(state, uint64_t(isTriangle) << 1 | uint64_t(adds));
  for (int i = 0; i < 2 + isTriangle; ++i) h = mixed(h, hashOf(corners[i]));
  return h;
}

Tiles::Tiles(int width, int height)
    : m_raster(width, height),
      m_columns((width + kSide - 1) / kSide),
      m_rows((height + kSide - 1) / kSide),
      m_hashes(size_t(m_columns) * size_t(m_rows)),
      m_drawn(m_hashes.size()) {}

void Tiles::clear(SDL_Color c) {
  m_ground = c;
  m_shapes.clear();
  std::ranges::fill(m_hashes, mixed(1, uint64_t(c.r) << 24 | uint64_t(c.g) << 16 | uint64_t(c.b) << 8 | c.a));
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
  m_shapes.push_back({s, around});
  const uint64_t hash = s.hash();
  const Edges edges(s);
  for (int row = y / kSide; row <= (y + around.h - 1) / kSide; ++row)
    for (int column = x / kSide; column <= (x + around.w - 1) / kSide; ++column) {
      if (!edges.touch(column * kSide, row * kSide, kSide)) continue;
      uint64_t& tile = m_hashes[size_t(row * m_columns + column)];
      tile = mixed(tile, hash);
    }
}

// As few rectangles as rows of tiles allow.
void Tiles::findChanged() {
  m_changed.clear();
  for (int row = 0; row < m_rows; ++row)
    for (int column = 0; column < m_columns; ++column) {
      const auto differs = [&](int c) {
        const size_t i = size_t(row * m_columns + c);
        return m_hashes[i] != m_drawn[i];
      };
      if (!differs(column)) continue;
      const int first = column, y = row * kSide;
      while (column < m_columns && differs(column)) ++column;
      const SDL_Rect part{first * kSide, y, std::min(column * kSide, m_raster.width()) - first * kSide,
                          std::min(kSide, m_raster.height() - y)};
      const auto above = std::ranges::find_if(
          m_changed, [&](const SDL_Rect& r) { return r.x == part.x && r.w == part.w && r.y + r.h == y; });
      if (above == m_changed.end())
        m_changed.push_back(part);
      else
        above->h += part.h;
    }
  m_drawn = m_hashes;
}

const std::vector<SDL_Rect>& Tiles::draw() {
  findChanged();
  for (const SDL_Rect& part : m_changed) {
    m_raster.keepTo(part);
    m_raster.clear(m_ground);
    for (const Placed& p : m_shapes)
      if (overlap(p.around, part)) p.shape.draw(m_raster);
  }
  return m_changed;
}

}  // namespace eng
