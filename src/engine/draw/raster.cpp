#include "engine/draw/raster.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/draw/lanes.h"

namespace eng::lanes {
namespace {

// Places in a picture, and channels that change along a row, count in 65536ths.
constexpr int kOne = 1 << 16;

LANES_INLINE int fixed(double v) {
  constexpr double kMost = 1 << 30;
  const double least = v * kOne > -kMost ? v * kOne : -kMost;
  return int(least < kMost ? least : kMost);
}

// From the middle of the first pixel, rounded to the 256ths by which neighbours are mixed.
LANES_INLINE int placeOf(double inPixels) { return fixed(inPixels - 0.5) + kOne / 512; }
LANES_INLINE Pairs shareOf(Ints places) { return twice(places >> 8 & 255); }

// The first pixel whose middle is not before the edge.
LANES_INLINE int pixelFrom(double edge, int most, int least = 0) {
  const double at = edge - 0.5 > least ? edge - 0.5 : least;
  return int(std::ceil(at < most ? at : most));
}

// Pixels of a row or a column, as far as a raster's part has them.
struct Span {
  int from, to;
  LANES_INLINE Span(int first, int end, int partFrom, int partSize)
      : from(std::max(first, partFrom)), to(std::min(end, partFrom + partSize)) {}
};

uint32_t argbOf(SDL_Color c) { return uint32_t(c.a << 24 | c.r << 16 | c.g << 8 | c.b); }

// The sources of a row's pixels. `read` gives those from the x-th on, or false: none of them is visible.

struct OneColor {
  uint32_t argb;
  LANES_INLINE bool read(int, Channels& to) const {
    to = Channels::of(Argb{} + argb);
    return true;
  }
};

struct Unscaled {
  const uint32_t* row;
  LANES_INLINE bool read(int x, Channels& to) const {
    const Argb p = load(row + x);
    to = Channels::of(p);
    return !areInvisible(p);
  }
};

// Between two rows that are as wide as they are wanted.
struct BetweenRows {
  const uint32_t *upper, *lower;
  Pairs share;
  LANES_INLINE bool read(int x, Channels& to) const {
    const Argb a = load(upper + x), b = load(lower + x);
    if (areInvisible(a | b)) return false;
    to = mixed(Channels::of(a), Channels::of(b), share);
    return true;
  }
};

// Eight places of a picture, and the shares of the right and the lower neighbours there.
struct Places {
  uint32_t at[kCount];
  Pairs across, down;
  LANES_INLINE bool read(const Raster& picture, Channels& to) const {
    const Neighbours upper = Neighbours::at(picture.row(0), at), lower = Neighbours::at(picture.row(1), at);
    if (areInvisible(upper.left | upper.right | lower.left | lower.right)) return false;
    to = mixed(upper.between(across), lower.between(across), down);
    return true;
  }
};

// Along any line through a picture.
struct Slanted {
  const Raster& picture;
  int u, v, perU, perV;
  LANES_INLINE Places placesFrom(int x) const {
    const Ints us = clamped(kNumbers * perU + (u + x * perU), (picture.width() - 1) * kOne);
    const Ints vs = clamped(kNumbers * perV + (v + x * perV), (picture.height() - 1) * kOne);
    Places places{.across = shareOf(us), .down = shareOf(vs)};
    store(places.at, Argb((vs >> 16) * picture.width() + (us >> 16)));
    return places;
  }
};

// What multiplies a row's pixels.

struct Tint {
  uint32_t argb;
  LANES_INLINE void apply(int, Channels& c) const {
    if (argb != 0xffffffff) c = times(c, Channels::of(Argb{} + argb));
  }
};

struct Shading {
  std::array<int, 4> first, step;  // blue, green, red, alpha
  LANES_INLINE Ints channel(size_t i, int x) const {
    return clamped((kNumbers * step[i] + (first[i] + x * step[i])) >> 16, 255);
  }
  LANES_INLINE void apply(int x, Channels& c) const {
    c = times(c, {Pairs(channel(0, x) | channel(2, x) << 16), Pairs(channel(1, x) | channel(3, x) << 16)});
  }
};

enum Manner : uint8_t { Paints, Adds, Copies };

LANES_INLINE void put(uint32_t* to, int count, const Channels& c, Manner manner) {
  Argb result = c.argb();
  if (manner == Adds)
    result = lit(load(to), c);
  else if (manner == Paints && !areOpaque(result))
    result = painted(load(to), c);
  if (count < kCount) result = kNumbers < count ? result : load(to);
  store(to, result);
}

template <class Source, class Color>
LANES_INLINE void drawRow(uint32_t* to, int count, const Source source, const Color color, Manner manner) {
  for (int x = 0; x < count; x += kCount) {
    Channels c;
    if (!source.read(x, c)) continue;
    color.apply(x, c);
    put(to + x, count - x, c, manner);
  }
}

// Short rows take longer to begin than to draw: the pixels of many are collected, and drawn in one go.
class ManyRows {
 public:
  LANES_INLINE ManyRows(const Raster& picture, Manner manner) : m_picture(picture), m_manner(manner) {}
  template <class Color>
  LANES_INLINE void add(uint32_t* to, int count, const Slanted& line, const Color color) {
    for (int x = 0; x < count; x += kCount) {
      m_groups[m_count++] = {line.placesFrom(x), to + x, x, count - x};
      if (m_count == kMost) draw(color);
    }
  }
  template <class Color>
  LANES_INLINE void draw(const Color color) {
    for (const Group* g = m_groups; g < m_groups + m_count; ++g) {
      Channels c;
      if (!g->places.read(m_picture, c)) continue;
      color.apply(g->x, c);
      put(g->to, g->count, c, m_manner);
    }
    m_count = 0;
  }

 private:
  static constexpr int kMost = 128;
  struct Group {
    Places places;
    uint32_t* to;
    int x, count;
  };
  const Raster& m_picture;
  const Manner m_manner;
  int m_count = 0;
  Group m_groups[kMost];
};

// The colour at a place of the picture, in shares of its size.
uint32_t colorAt(const Raster& picture, SDL_FPoint in) {
  const int x = std::clamp(fixed(in.x * float(picture.width())) >> 16, 0, picture.width() - 1);
  return picture.row(std::clamp(fixed(in.y * float(picture.height())) >> 16, 0, picture.height() - 1))[x];
}

bool isSame(SDL_FPoint a, SDL_FPoint b) { return a.x == b.x && a.y == b.y; }

// A picture's rows in another width. The last two are kept: in an upright rectangle most serve more than once.
class StretchedRows {
 public:
  LANES_INLINE StretchedRows(const Raster& picture, int first, int step, int count)
      : m_picture(picture), m_count((count + kCount - 1) / kCount * kCount) {
    static std::vector<uint32_t> room;
    room.resize(std::max(room.size(), size_t(m_count) * 4));
    m_places = room.data();
    m_shares = m_places + m_count;
    m_rows = m_shares + m_count;
    for (int x = 0; x < m_count; x += kCount) {
      const Ints at = clamped(kNumbers * step + (first + x * step), (picture.width() - 1) * kOne);
      store(m_places + x, Argb(at >> 16));
      store(m_shares + x, Argb(shareOf(at)));
    }
  }

  LANES_INLINE const uint32_t* row(int y) {
    uint32_t* to = m_rows + std::ptrdiff_t(y & 1) * m_count;
    if (std::exchange(m_kept[y & 1], y) == y) return to;
    const uint32_t* from = m_picture.row(y);
    for (int x = 0; x < m_count; x += kCount)
      store(to + x, Neighbours::at(from, m_places + x).between(Pairs(load(m_shares + x))).argb());
    return to;
  }

 private:
  const Raster& m_picture;
  int m_count, m_kept[2] = {-1, -1};
  uint32_t *m_places, *m_shares, *m_rows;
};

// The memory takes longer to bring a row than we to draw it: asked for in time, it is there.
constexpr int kAhead = 6;
LANES_INLINE void askFor(const uint32_t* row, int count) {
  constexpr int kAtOnce = 16;
  for (int x = 0; x < count + kAtOnce - 1; x += kAtOnce) __builtin_prefetch(row + x);
}

struct Rectangle {
  const Raster& picture;
  const SDL_Vertex &a, &b;
  Manner manner;

  LANES_INLINE Tint tintAt(int y) const {
    if (argbOf(a.color) == argbOf(b.color)) return {argbOf(a.color)};
    const float share = (float(y) + 0.5f - a.position.y) / (b.position.y - a.position.y);
    const Channels upper = Channels::of(Argb{} + argbOf(a.color)), lower = Channels::of(Argb{} + argbOf(b.color));
    return {mixed(upper, lower, Pairs{} + uint16_t(fixed(share) >> 8)).argb()[0]};
  }

  LANES_INLINE void draw(Raster& into) const {
    const int left = pixelFrom(a.position.x, into.width(), Raster::kFarLeft);
    const int count = pixelFrom(b.position.x, into.width()) - left;
    const Span xs(left, left + count, into.part().x, into.part().w);
    const Span ys(pixelFrom(a.position.y, into.height()), pixelFrom(b.position.y, into.height()), into.part().y,
                  into.part().h);
    const int skipped = xs.from - left, shown = xs.to - xs.from;
    if (shown <= 0 || ys.from >= ys.to) return;
    if (isSame(a.tex_coord, b.tex_coord)) {
      const OneColor color{colorAt(picture, a.tex_coord)};
      for (int y = ys.from; y < ys.to; ++y) drawRow(into.row(y) + xs.from, shown, color, tintAt(y), manner);
      return;
    }
    const double width = picture.width(), height = picture.height();
    const double perX = (b.tex_coord.x - a.tex_coord.x) * width / (b.position.x - a.position.x);
    const double perY = (b.tex_coord.y - a.tex_coord.y) * height / (b.position.y - a.position.y);
    const int u = placeOf(a.tex_coord.x * width + (left + 0.5 - a.position.x) * perX);
    const bool keepsWidth =
        std::abs(perX - 1) * count < 1.0 / 512 && (u & 0xff00) == 0 && u >= 0 && (u >> 16) + count <= picture.width();
    StretchedRows stretched(picture, u + skipped * fixed(perX), fixed(perX), keepsWidth ? 0 : shown);
    const auto placeIn = [&](int y) {
      return std::clamp(placeOf(a.tex_coord.y * height + (y + 0.5 - a.position.y) * perY), 0,
                        (picture.height() - 1) * kOne);
    };
    const auto askForRow = [&](int y) {
      askFor(into.row(y) + xs.from, shown);
      if (keepsWidth) askFor(picture.row(placeIn(y) >> 16) + (u >> 16) + skipped, shown);
    };
    for (int y = ys.from; y < ys.from + kAhead; ++y) askForRow(y);
    for (int y = ys.from; y < ys.to; ++y) {
      askForRow(y + kAhead);
      const int v = placeIn(y);
      const uint32_t* upper = keepsWidth ? picture.row(v >> 16) + (u >> 16) + skipped : stretched.row(v >> 16);
      if ((v & 0xff00) == 0) {
        drawRow(into.row(y) + xs.from, shown, Unscaled{upper}, tintAt(y), manner);
        continue;
      }
      const uint32_t* lower = keepsWidth ? upper + picture.width() : stretched.row((v >> 16) + 1);
      drawRow(into.row(y) + xs.from, shown, BetweenRows{upper, lower, shareOf(Ints{} + v)}, tintAt(y), manner);
    }
  }
};

struct Triangle {
  const Raster& picture;
  const SDL_Vertex &a, &b, &c;  // from the top down
  Manner manner;

  // Two triangles that share an edge reckon it alike, so that no pixel is left out or drawn twice.
  struct Edge {
    double x, y, slope;
    LANES_INLINE Edge(SDL_FPoint from, SDL_FPoint to)
        : x(from.x), y(from.y), slope(to.y > from.y ? (to.x - x) / (to.y - y) : 0) {}
    LANES_INLINE double at(int row) const { return x + (row + 0.5 - y) * slope; }
  };

  // A value that changes evenly between the corners.
  struct Slope {
    double first, perX, perY;
    LANES_INLINE double at(int x, int y) const { return first + x * perX + y * perY; }
  };
  LANES_INLINE Slope slopeOf(double atA, double atB, double atC) const {
    const double x = a.position.x, y = a.position.y;
    const double bx = b.position.x - x, by = b.position.y - y, cx = c.position.x - x, cy = c.position.y - y;
    const double perArea = 1 / (bx * cy - cx * by);
    const double perX = ((atB - atA) * cy - (atC - atA) * by) * perArea;
    const double perY = ((atC - atA) * bx - (atB - atA) * cx) * perArea;
    return {atA + (0.5 - x) * perX + (0.5 - y) * perY, perX, perY};
  }
  LANES_INLINE Slope slopeOf(Uint8 SDL_Color::* channel) const {
    return slopeOf(a.color.*channel + 0.5, b.color.*channel + 0.5, c.color.*channel + 0.5);
  }

  struct EvenColors {
    static constexpr bool kAreEven = true;
    Tint tint;
    LANES_INLINE Tint from(int, int, int) const { return tint; }
  };
  struct ShadedColors {
    static constexpr bool kAreEven = false;
    std::array<Slope, 4> channels;
    LANES_INLINE Shading from(int x, int y, int skipped) const {
      Shading s;
      for (size_t i = 0; i < 4; ++i) {
        s.step[i] = fixed(channels[i].perX);
        s.first[i] = fixed(channels[i].at(x, y)) + skipped * s.step[i];
      }
      return s;
    }
  };

  // Rows between the same two edges are reckoned several at once: the first pixel, those that are shown, and where in
  // the picture these begin.
  struct Rows {
    static constexpr int kMost = 32;
    int x[kMost], from[kMost], count[kMost], u[kMost], v[kMost];
  };

  template <class Colors>
  LANES_INLINE void drawRows(Raster& into, int top, int bottom, const Colors& colors) const {
    const double width = picture.width(), height = picture.height();
    const Slope u = slopeOf(a.tex_coord.x * width, b.tex_coord.x * width, c.tex_coord.x * width);
    const Slope v = slopeOf(a.tex_coord.y * height, b.tex_coord.y * height, c.tex_coord.y * height);
    const int perU = fixed(u.perX), perV = fixed(v.perX), left = into.part().x, right = left + into.part().w;
    const int middle = std::clamp(pixelFrom(b.position.y, into.height()), top, bottom), most = into.width();
    const bool isPlain = isSame(a.tex_coord, b.tex_coord) && isSame(a.tex_coord, c.tex_coord);
    const OneColor plain{isPlain ? colorAt(picture, a.tex_coord) : 0};
    const Edge whole(a.position, c.position);
    Rows rows;
    ManyRows slanted(picture, manner);
    for (int y = top; y < bottom;) {
      const Edge other = y < middle ? Edge(a.position, b.position) : Edge(b.position, c.position);
      const int count = std::min((y < middle ? middle : bottom) - y, Rows::kMost);
      for (int i = 0; i < count; ++i) {
        const int one = pixelFrom(whole.at(y + i), most), two = pixelFrom(other.at(y + i), most);
        const int x = std::min(one, two), from = std::max(x, left);
        rows.x[i] = x;
        rows.from[i] = from;
        rows.count[i] = std::min(std::max(one, two), right) - from;
        rows.u[i] = placeOf(u.at(x, y + i)) + (from - x) * perU;
        rows.v[i] = placeOf(v.at(x, y + i)) + (from - x) * perV;
      }
      for (int i = 0; i < count; ++i, ++y) {
        uint32_t* to = into.row(y) + rows.from[i];
        const auto color = colors.from(rows.x[i], y, rows.from[i] - rows.x[i]);
        if (isPlain)
          drawRow(to, rows.count[i], plain, color, manner);
        else
          slanted.add(to, rows.count[i], {picture, rows.u[i], rows.v[i], perU, perV}, color);
        if (!Colors::kAreEven) slanted.draw(color);
      }
    }
    slanted.draw(colors.from(0, 0, 0));
  }

  LANES_INLINE void draw(Raster& into) const {
    const Span ys(pixelFrom(a.position.y, into.height()), pixelFrom(c.position.y, into.height()), into.part().y,
                  into.part().h);
    if (ys.from >= ys.to) return;
    if (argbOf(a.color) == argbOf(b.color) && argbOf(a.color) == argbOf(c.color))
      return drawRows(into, ys.from, ys.to, EvenColors{{argbOf(a.color)}});
    drawRows(
        into, ys.from, ys.to,
        ShadedColors{{slopeOf(&SDL_Color::b), slopeOf(&SDL_Color::g), slopeOf(&SDL_Color::r), slopeOf(&SDL_Color::a)}});
  }
};

#ifdef __x86_64__
template <class Shape>
[[gnu::target("avx2")]] void drawWithAvx2(const Shape shape, Raster& into) {
  shape.draw(into);
}
#endif

template <class Shape>
void drawShape(const Shape shape, Raster& into) {
#ifdef __x86_64__
  if (__builtin_cpu_supports("avx2")) return drawWithAvx2(shape, into);
#endif
  shape.draw(into);
}

}  // namespace
}  // namespace eng::lanes

namespace eng {

Raster::Raster(int width, int height)
    : m_width(width), m_height(height), m_part{0, 0, width, height}, m_argb(roomFor(width, height)) {}

Raster::Raster(Bitmap&& b)
    : m_width(b.width), m_height(b.height), m_part{0, 0, b.width, b.height}, m_argb(std::move(b.argb)) {
  m_argb.resize(roomFor(m_width, m_height));
}

size_t Raster::roomFor(int width, int height) { return size_t(width) * size_t(height + 1) + 2 * size_t(lanes::kCount); }

bool Raster::isOpaque(const SDL_Rect& part) const {
  const int right = std::min(part.x + part.w, m_width), bottom = std::min(part.y + part.h, m_height);
  for (int y = part.y; y < bottom; ++y)
    if (!std::all_of(row(y) + part.x, row(y) + right, [](uint32_t argb) { return argb >> 24 == 255; })) return false;
  return true;
}

void Raster::clear(SDL_Color c) {
  for (int y = m_part.y; y < m_part.y + m_part.h; ++y) std::fill_n(row(y) + m_part.x, m_part.w, lanes::argbOf(c));
}

void Raster::rectangle(const Raster& picture, const SDL_Vertex& upperLeft, const SDL_Vertex& lowerRight, bool adds) {
  lanes::drawShape(lanes::Rectangle{picture, upperLeft, lowerRight, adds ? lanes::Adds : lanes::Paints}, *this);
}

Raster Raster::stretched(SDL_FPoint from, SDL_FPoint to, int width, int height) const {
  constexpr SDL_Color kAsItIs{255, 255, 255, 255};
  Raster all(width, height);
  const SDL_Vertex a{{0, 0}, kAsItIs, from}, b{{float(width), float(height)}, kAsItIs, to};
  lanes::drawShape(lanes::Rectangle{*this, a, b, lanes::Copies}, all);
  return all;
}

void Raster::triangle(const Raster& picture, const SDL_Vertex& a, const SDL_Vertex& b, const SDL_Vertex& c, bool adds) {
  const SDL_Vertex *top = &a, *middle = &b, *bottom = &c;
  if (!std::isfinite(a.position.x + a.position.y + b.position.x + b.position.y + c.position.x + c.position.y)) return;
  if (middle->position.y < top->position.y) std::swap(top, middle);
  if (bottom->position.y < middle->position.y) std::swap(middle, bottom);
  if (middle->position.y < top->position.y) std::swap(top, middle);
  lanes::drawShape(lanes::Triangle{picture, *top, *middle, *bottom, adds ? lanes::Adds : lanes::Paints}, *this);
}

}  // namespace eng
