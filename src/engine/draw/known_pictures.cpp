/*
 * Remembers two things about pictures that are shown repeatedly: which blocks of 16 pixels aren't
 * solid, and copies already stretched to the size they are shown in. coverOf() hands out a Cover
 * that answers hides() from a table of sums, and takeStretched() swaps a shape's picture for such
 * a copy. Both date their entries by m_pictures, which endPicture() advances. Without that call at
 * the end of a picture no table would be built and no copy would go.
 */
#include "engine/draw/known_pictures.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>

namespace eng {

namespace {

constexpr int kBlock = 16;  // pixels

int blocksIn(int pixels) { return (pixels + kBlock - 1) / kBlock; }
uint64_t bitsOf(SDL_FPoint p) { return std::bit_cast<uint64_t>(p); }

// The table has one row and one column more than there are blocks, with zeros in the first of
// each, so hides() can subtract without a special case at the edges. A picture of 40 by 20 pixels
// has 3 by 2 blocks and a table of 4 by 3.
std::vector<int> openBlocks(const Raster& picture) {
  const int columns = blocksIn(picture.width()), rows = blocksIn(picture.height()), pitch = columns + 1;
  std::vector<int> all(size_t(pitch) * size_t(rows + 1));
  for (int y = 0; y < rows; ++y)
    for (int x = 0, inRow = 0; x < columns; ++x) {
      inRow += !picture.isOpaque({x * kBlock, y * kBlock, kBlock, kBlock});
      all[size_t((y + 1) * pitch + x + 1)] = all[size_t(y * pitch + x + 1)] + inRow;
    }
  return all;
}

bool isOnWholePixels(const Shape& s) {
  const SDL_FPoint &a = s.corners[0].position, &b = s.corners[1].position;
  return std::ranges::all_of(std::array{a.x, a.y, b.x, b.y}, [](float edge) { return edge == std::floor(edge); });
}

}  // namespace

std::pair<int, int> KnownPictures::Cover::Side::blocks(int from, int count) const {
  constexpr float kNeighbours = 0.6f;  // that pixels are mixed with, and what rounding adds
  const auto [low, high] = std::minmax(first + float(from) * step, first + float(from + count) * step);
  const auto blockAt = [this](float pixel) { return std::clamp(int(pixel), 0, size - 1) / kBlock; };
  // The second number is one past the last block. With a high end of 32 in a picture of 64 pixels,
  // 32.6 lies in block 2, so it is 3.
  return {blockAt(low - kNeighbours), blockAt(high + kNeighbours) + 1};
}

bool KnownPictures::Cover::hides(const SDL_Rect& pixels) const {
  if (!m_open) return false;
  const auto [left, right] = m_across.blocks(pixels.x, pixels.w);
  const auto [top, bottom] = m_down.blocks(pixels.y, pixels.h);
  const int* upper = m_open->data() + top * (blocksIn(m_across.size) + 1);
  const int* lower = m_open->data() + bottom * (blocksIn(m_across.size) + 1);
  // The two differences count the open blocks in these columns above `bottom` and above `top`. If
  // they are equal, none lies between, and a single open block is enough for a false.
  return lower[right] - lower[left] == upper[right] - upper[left];
}

KnownPictures::Cover KnownPictures::coverOf(const Shape& s) {
  constexpr size_t kMostKnown = 2000;
  const auto& [a, b, unused] = s.corners;
  Cover cover;
  if (s.isTriangle || s.adds || (a.color.a & b.color.a) != 255 || !isOnWholePixels(s)) return cover;
  // Gives the line from window pixels to picture pixels. An edge from 100 to 200 that shows 50
  // pixels whole has step 0.5 and first -50, so 100 falls on 0 and 200 on 50.
  const auto side = [](float from, float to, float inFrom, float inTo, int size) {
    const float step = (inTo - inFrom) * float(size) / (to - from);
    return Cover::Side{inFrom * float(size) - from * step, step, size};
  };
  cover.m_across = side(a.position.x, b.position.x, a.tex_coord.x, b.tex_coord.x, s.picture->width());
  cover.m_down = side(a.position.y, b.position.y, a.tex_coord.y, b.tex_coord.y, s.picture->height());
  if (m_open.size() > kMostKnown) m_open.clear();
  auto& [since, open] = m_open.try_emplace(s.state, m_pictures, std::vector<int>()).first->second;
  if (since == m_pictures) return cover;  // it may be another one each time
  // A finished table has at least one number, so an empty one has yet to be made.
  if (open.empty()) open = openBlocks(*s.picture);
  cover.m_open = &open;
  return cover;
}

void KnownPictures::takeStretched(Shape& s) {
  constexpr float kSmall = 32 * 32;
  constexpr int kOften = 8;
  constexpr size_t kMostRoom = 3 << 20;
  auto& [a, b, unused] = s.corners;
  const float width = b.position.x - a.position.x, height = b.position.y - a.position.y;
  if (s.isTriangle || a.position.x < Raster::kFarLeft || width * height < kSmall || !isOnWholePixels(s)) return;
  const float from = (b.tex_coord.x - a.tex_coord.x) * float(s.picture->width());
  const float down = (b.tex_coord.y - a.tex_coord.y) * float(s.picture->height());
  if (std::abs(from - width) + std::abs(down - height) < 0.01f || from == 0 || down == 0) return;
  const uint64_t size = bitsOf({width, height});
  Stretched& known = m_stretched[mixed(mixed(mixed(s.state, bitsOf(a.tex_coord)), bitsOf(b.tex_coord)), size)];
  known.last = m_pictures;
  const auto room = size_t(width) * size_t(height);
  // `wanted` grows by one per call until there is a copy, so two equal shapes in one picture count
  // twice. The ninth call makes the copy if there is room: six of 1024 by 512 fill it. Otherwise a
  // later call tries again.
  if (!known.ready && ++known.wanted > kOften && m_room + room <= kMostRoom) {
    known.ready = s.picture->stretched(a.tex_coord, b.tex_coord, int(width), int(height));
    m_room += room;
  }
  if (!known.ready) return;
  s.picture = &*known.ready;
  // The copy holds just the part between the old coordinates, so it is now shown from edge to
  // edge.
  a.tex_coord = {0, 0};
  b.tex_coord = {1, 1};
}

void KnownPictures::endPicture() {
  constexpr int kSeldom = 60;
  if (++m_pictures % kSeldom != 0) return;
  std::erase_if(m_stretched, [this](const auto& each) {
    const Stretched& s = each.second;
    // At picture 120 an entry last used in 60 goes and one from 61 stays. Its pixels are taken off
    // m_room, or the room would run out for good.
    if (s.last > m_pictures - kSeldom) return false;
    if (s.ready) m_room -= size_t(s.ready->width()) * size_t(s.ready->height());
    return true;
  });
}

}  // namespace eng
