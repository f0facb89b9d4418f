#include "engine/draw/tiles.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <utility>

#include "engine/draw/calm.h"

namespace eng {

namespace {

uint64_t hashOf(const SDL_Vertex& v) {
  uint64_t words[3] = {};
  static_assert(sizeof v <= sizeof words);
  std::memcpy(words, &v, sizeof v);
  return mixed(mixed(words[0], words[1]), words[2]);
}

uint64_t bitsOf(SDL_FPoint p) { return std::bit_cast<uint64_t>(p); }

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
      m_tiles(size_t(m_columns) * size_t(m_rows)) {}

void Tiles::clear(SDL_Color c) {
  m_ground = c;
  m_shapes.clear();
  dropUnused();
  const uint64_t ground = mixed(1, uint64_t(c.r) << 24 | uint64_t(c.g) << 16 | uint64_t(c.b) << 8 | c.a);
  for (Tile& t : m_tiles) t = {0, ground, t.drawn};
}

// Each part of a picture is looked at only once.
bool Tiles::isSolid(const Shape& s) {
  constexpr size_t kMostKnown = 4000;
  if (s.isTriangle || s.adds || (s.corners[0].color.a & s.corners[1].color.a) != 255) return false;
  const SDL_FPoint &a = s.corners[0].tex_coord, &b = s.corners[1].tex_coord;
  if (m_solid.size() > kMostKnown) m_solid.clear();
  const auto [known, isNew] = m_solid.try_emplace(mixed(mixed(s.state, bitsOf(a)), bitsOf(b)));
  if (isNew) known->second = s.picture->isOpaque(a, b);
  return known->second;
}

const Raster* Tiles::stretched(const Shape& s) {
  constexpr float kSmall = 32 * 32;
  constexpr int kOften = 8;
  constexpr size_t kMostRoom = 3 << 20;
  const auto& [a, b, unused] = s.corners;
  const float width = b.position.x - a.position.x, height = b.position.y - a.position.y;
  if (s.isTriangle || a.position.x < 0 || width * height < kSmall) return nullptr;
  for (const float edge : {a.position.x, a.position.y, width, height})
    if (edge != std::floor(edge)) return nullptr;
  const float from = (b.tex_coord.x - a.tex_coord.x) * float(s.picture->width());
  const float down = (b.tex_coord.y - a.tex_coord.y) * float(s.picture->height());
  if (std::abs(from - width) + std::abs(down - height) < 0.01f || from == 0 || down == 0) return nullptr;
  const uint64_t size = bitsOf({width, height});
  Stretched& known = m_stretched[mixed(mixed(mixed(s.state, bitsOf(a.tex_coord)), bitsOf(b.tex_coord)), size)];
  known.last = m_pictures;
  const auto room = size_t(width) * size_t(height);
  if (!known.ready && ++known.wanted > kOften && m_room + room <= kMostRoom) {
    known.ready = s.picture->stretched(a.tex_coord, b.tex_coord, int(width), int(height));
    m_room += room;
  }
  return known.ready ? &*known.ready : nullptr;
}

void Tiles::dropUnused() {
  constexpr int kSeldom = 60;
  if (++m_pictures % kSeldom != 0) return;
  std::erase_if(m_stretched, [this](const auto& each) {
    const Stretched& s = each.second;
    if (s.last > m_pictures - kSeldom) return false;
    if (s.ready) m_room -= size_t(s.ready->width()) * size_t(s.ready->height());
    return true;
  });
}

void Tiles::draw(const Shape& s) {
  const Raster* ready = stretched(s);
  if (!ready) return s.draw(m_raster);
  SDL_Vertex from = s.corners[0], to = s.corners[1];
  from.tex_coord = {0, 0};
  to.tex_coord = {1, 1};
  m_raster.rectangle(*ready, from, to, s.adds);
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
  calm::see(hash);
  const Edges edges(s);
  const bool isWhole = left == std::floor(left) && top == std::floor(top) && right == std::floor(right) &&
                       bottom == std::floor(bottom);  // else its outermost pixels may be left out
  const bool covers = isWhole && around.w >= kSide && around.h >= kSide && isSolid(s);
  for (int row = y / kSide; row <= (y + around.h - 1) / kSide; ++row)
    for (int column = x / kSide; column <= (x + around.w - 1) / kSide; ++column) {
      if (!edges.touch(column * kSide, row * kSide, kSide)) continue;
      Tile& tile = m_tiles[size_t(row * m_columns + column)];
      if (covers && contains(around, partOf(column, row))) tile = {m_shapes.size() - 1, 0, tile.drawn};
      tile.hash = mixed(tile.hash, hash);
    }
}

SDL_Rect Tiles::partOf(int column, int row, int columns) const {
  const int x = column * kSide, y = row * kSide;
  return {x, y, std::min(columns * kSide, m_raster.width() - x), std::min(kSide, m_raster.height() - y)};
}

// As few rectangles as rows of tiles allow, each of tiles that are drawn from the same shape on.
void Tiles::findChanged() {
  m_changed.clear();
  m_firsts.clear();
  for (int row = 0; row < m_rows; ++row)
    for (int column = 0, next; column < m_columns; column = next) {
      const Tile* tiles = &m_tiles[size_t(row * m_columns)];
      next = column + 1;
      if (!tiles[column].hasChanged()) continue;
      while (next < m_columns && tiles[next].hasChanged() && tiles[next].first == tiles[column].first) ++next;
      const SDL_Rect part = partOf(column, row, next - column);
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
  for (Tile& t : m_tiles) t.drawn = t.hash;
}

const std::vector<SDL_Rect>& Tiles::draw() {
  findChanged();
  for (size_t i = 0; i < m_changed.size(); ++i) {
    const SDL_Rect& part = m_changed[i];
    m_raster.keepTo(part);
    if (m_firsts[i] == 0) m_raster.clear(m_ground);
    for (size_t shape = m_firsts[i]; shape < m_shapes.size(); ++shape)
      if (overlap(m_shapes[shape].around, part)) draw(m_shapes[shape].shape);
  }
  return m_changed;
}

}  // namespace eng
