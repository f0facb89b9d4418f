#include "engine/draw/raster.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <random>

#include "engine/draw/tiles.h"

namespace eng {
namespace {

constexpr SDL_Color kAsItIs{255, 255, 255, 255};

// Invisible at the left, opaque at the right, and anything between.
Raster speckled(int width, int height) {
  Raster r(width, height);
  std::mt19937 chance(7);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      const auto any = uint32_t(chance());
      r.row(y)[x] = x < width / 3 ? any & 0xffffff : x > width * 2 / 3 ? any | 0xff000000 : any;
    }
  return r;
}

double channelOf(uint32_t argb, int channel) { return argb >> channel * 8 & 255; }
double channelOf(SDL_Color c, int channel) { return std::array{c.b, c.g, c.r, c.a}[size_t(channel)]; }

double filtered(const Raster& picture, double u, double v, int channel) {
  const double x = u * picture.width() - 0.5, y = v * picture.height() - 0.5;
  const auto at = [&](int right, int down) {
    const uint32_t* row = picture.row(std::clamp(int(std::floor(y)) + down, 0, picture.height() - 1));
    return channelOf(row[std::clamp(int(std::floor(x)) + right, 0, picture.width() - 1)], channel);
  };
  const double across = x - std::floor(x);
  return std::lerp(std::lerp(at(0, 0), at(1, 0), across), std::lerp(at(0, 1), at(1, 1), across), y - std::floor(y));
}

struct RasterCase {
  const char* name;
  SDL_Vertex a, b;
  bool adds = false;
};
struct Rasters : testing::TestWithParam<RasterCase> {};

TEST_P(Rasters, DrawAsReckonedPixelByPixel) {
  const auto& [name, a, b, adds] = GetParam();
  const Raster picture = speckled(45, 20), under = speckled(61, 37);
  Raster whole = under, halves = under;
  whole.rectangle(picture, a, b, adds);
  halves.triangle(picture, a, {{b.position.x, a.position.y}, a.color, {b.tex_coord.x, a.tex_coord.y}}, b, adds);
  halves.triangle(picture, a, b, {{a.position.x, b.position.y}, b.color, {a.tex_coord.x, b.tex_coord.y}}, adds);

  for (int y = 0; y < under.height(); ++y)
    for (int x = 0; x < under.width(); ++x) {
      const double s = (x + 0.5 - a.position.x) / (b.position.x - a.position.x);
      const double t = (y + 0.5 - a.position.y) / (b.position.y - a.position.y);
      const auto paint = [&](int c) {
        return filtered(picture, std::lerp(a.tex_coord.x, b.tex_coord.x, s), std::lerp(a.tex_coord.y, b.tex_coord.y, t),
                        c) *
               std::lerp(channelOf(a.color, c), channelOf(b.color, c), t) / 255;
      };
      const double alpha = s >= 0 && s < 1 && t >= 0 && t < 1 ? paint(3) / 255 : 0;
      for (int c = 0; c < 4; ++c) {
        const double old = channelOf(under.row(y)[x], c);
        const double wanted = adds ? std::min(255.0, old + (c < 3 ? paint(c) * alpha : 0))
                                   : std::lerp(old, c < 3 ? paint(c) : 255, alpha);
        ASSERT_NEAR(channelOf(whole.row(y)[x], c), wanted, 2.5) << x << ' ' << y;
        ASSERT_NEAR(channelOf(halves.row(y)[x], c), wanted, 2.5) << x << ' ' << y;
      }
    }
}

INSTANTIATE_TEST_SUITE_P(
    , Rasters,
    testing::Values(
        RasterCase{"Unscaled", {{16, 17}, kAsItIs, {0, 0}}, {{61, 37}, kAsItIs, {1, 1}}},
        RasterCase{"OnlyHigher", {{-3, 1}, kAsItIs, {0, 0}}, {{42, 34}, kAsItIs, {1, 1}}},
        RasterCase{"LargerThanAll", {{-20.3f, -9}, kAsItIs, {0, 0}}, {{70, 50.7f}, kAsItIs, {1, 1}}},
        RasterCase{"Smaller", {{5.2f, 3}, kAsItIs, {0, 0}}, {{30, 14.6f}, kAsItIs, {1, 1}}},
        RasterCase{"MuchSmaller", {{5, 3}, kAsItIs, {0, 0}}, {{16, 8}, kAsItIs, {1, 1}}},
        RasterCase{"MirroredPart", {{2, 2}, kAsItIs, {0.9f, 1}}, {{55, 30}, kAsItIs, {0.2f, 0.3f}}},
        RasterCase{"Shaded", {{2, 2}, {255, 0, 90, 255}, {0, 0}}, {{55, 30}, {0, 200, 90, 40}, {1, 1}}},
        RasterCase{"Plain", {{2, 2}, {9, 99, 199, 99}, {0.9f, 0.125f}}, {{55, 30}, kAsItIs, {0.9f, 0.125f}}},
        RasterCase{"Light", {{2, 2}, {255, 99, 0, 200}, {0, 0}}, {{55, 30}, {255, 99, 0, 200}, {1, 1}}, true}),
    [](const auto& info) { return info.param.name; });

TEST(Raster, TrianglesThatShareEdgesCoverEachPixelOnce) {
  Raster white(1, 1), seen(50, 50);
  white.clear(kAsItIs);
  const auto corner = [](int i, float far) {
    const float turn = float(i % 24) * float(M_PI) / 12;
    return SDL_Vertex{{20.5f + far * std::cos(turn), 30.5f + far * std::sin(turn)}, {0, 0, 1, 255}, {}};
  };
  for (int i = 0; i < 24; ++i) seen.triangle(white, corner(0, 0), corner(i, 5000), corner(i + 1, 5000), true);
  EXPECT_EQ(std::count(seen.row(0), seen.row(50), 1u), 50 * 50);
}

TEST(Raster, WildCornersStayWithinThePixels) {
  const Raster picture = speckled(3, 2);
  Raster seen(20, 20);
  const float wild[] = {0, 7, 19.5f, -1e30f, 1e30f, 1e-30f, 40000, std::numeric_limits<float>::infinity(), NAN};
  std::mt19937 chance(7);
  const auto any = [&] { return wild[chance() % std::size(wild)]; };
  const auto corner = [&] { return SDL_Vertex{{any(), any()}, {Uint8(chance() % 2), 0, 0, 255}, {any(), any()}}; };
  for (int i = 0; i < 20'000; ++i) {
    seen.rectangle(picture, corner(), corner(), false);
    seen.triangle(picture, corner(), corner(), corner(), false);
  }
  EXPECT_EQ(std::count(seen.row(20), seen.row(21), 0u), 20);  // the room behind the last row
}

// Pictures that differ in a shape or two, some of which hide what is below them.
TEST(Tiles, ShowWhatDrawingEverythingWould) {
  constexpr int kWidth = 150, kHeight = 100;
  Raster solid(40, 30);
  solid.clear({90, 160, 40, 255});
  const Raster some = speckled(45, 20);
  std::mt19937 chance(7);
  const auto any = [&](int from, int to) { return float(from + int(chance() % unsigned(to - from))); };
  const auto corner = [&](bool isWhole) {
    const float part = isWhole ? 0 : 0.6f;
    return SDL_Vertex{
        {16 * any(-2, 12) + part, 16 * any(-2, 9) + part}, {255, 255, 255, Uint8(any(0, 4) > 0 ? 255 : 99)}, {}};
  };
  const auto shape = [&] {
    const bool isSolid = chance() % 2, isWhole = chance() % 4;
    Shape s{isSolid ? &solid : &some,
            isSolid,
            {corner(isWhole), corner(isWhole), corner(isWhole)},
            chance() % 4 == 0,
            chance() % 8 == 0};
    auto& [a, b, c] = s.corners;
    if (!s.isTriangle && a.position.x > b.position.x) std::swap(a.position.x, b.position.x);
    if (!s.isTriangle && a.position.y > b.position.y) std::swap(a.position.y, b.position.y);
    b.tex_coord = {1, 1};
    c.tex_coord = {0, 1};
    return s;
  };
  std::vector<Shape> shapes(12, shape());
  Tiles tiles(kWidth, kHeight);
  for (int frame = 0; frame < 1000; ++frame) {
    shapes[chance() % shapes.size()] = shape();
    Raster all(kWidth, kHeight);
    all.clear({9, 9, 9, 255});
    tiles.clear({9, 9, 9, 255});
    for (const Shape& s : shapes) s.draw(all), tiles.add(s);
    tiles.draw();
    ASSERT_TRUE(std::equal(all.row(0), all.row(kHeight), tiles.raster().row(0))) << frame;
  }
}

}  // namespace
}  // namespace eng
