#include "engine/draw/bitmap.h"

#include <SDL_image.h>

#include <algorithm>

#include "engine/draw/raster.h"

namespace eng {

namespace {

// Each pixel the mean of four; what is invisible does not count for the colour.
Bitmap halved(const Bitmap& whole) {
  const size_t w = size_t(whole.width), wide = w / 2, high = size_t(whole.height) / 2;
  const std::vector<uint32_t>& from = whole.argb;
  Bitmap to{int(wide), int(high), std::vector<uint32_t>(wide * high)};
  for (size_t y = 0; y < high; ++y)
    for (size_t x = 0; x < wide; ++x) {
      uint32_t a = 0, r = 0, g = 0, b = 0;
      const size_t at = 2 * y * w + 2 * x;
      for (const uint32_t p : {from[at], from[at + 1], from[at + w], from[at + w + 1]}) {
        const uint32_t alpha = p >> 24;
        a += alpha;
        r += (p >> 16 & 255) * alpha;
        g += (p >> 8 & 255) * alpha;
        b += (p & 255) * alpha;
      }
      if (a) to.argb[y * wide + x] = (a / 4) << 24 | (r / a) << 16 | (g / a) << 8 | (b / a);
    }
  spreadColors(to.argb.data(), to.width, to.height);
  return to;
}

}  // namespace

void spreadColors(uint32_t* argb, int width, int height) {
  constexpr uint32_t alpha = 0xff000000u;
  for (int y = 0; y < height; ++y) {
    uint32_t* row = argb + size_t(y) * size_t(width);
    for (int x = 0; x < width; ++x) {
      if (row[x] & alpha) continue;
      uint32_t near = 0;
      if (x > 0 && (row[x - 1] & alpha))
        near = row[x - 1];
      else if (x + 1 < width && (row[x + 1] & alpha))
        near = row[x + 1];
      else if (y > 0 && (row[x - width] & alpha))
        near = row[x - width];
      else if (y + 1 < height && (row[x + width] & alpha))
        near = row[x + width];
      row[x] = near & ~alpha;
    }
  }
}

Bitmap Bitmap::ofFile(std::string_view bytes) {
  SDL_Surface* file = IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1);
  if (!file) return {};
  Bitmap b{file->w, file->h, {}};
  b.argb.reserve(Raster::roomFor(b.width, b.height));
  b.argb.resize(size_t(b.width) * size_t(b.height));
  SDL_Surface* into =
      SDL_CreateRGBSurfaceWithFormatFrom(b.argb.data(), b.width, b.height, 32, b.width * 4, SDL_PIXELFORMAT_ARGB8888);
  SDL_SetSurfaceBlendMode(file, SDL_BLENDMODE_NONE);
  if (SDL_BlitSurface(file, nullptr, into, nullptr)) b = {};
  SDL_FreeSurface(into);
  SDL_FreeSurface(file);
  spreadColors(b.argb.data(), b.width, b.height);
  return b;
}

std::vector<Bitmap> Bitmap::halves() const {
  std::vector<Bitmap> all;
  for (const Bitmap* last = this; last->width >= 4 && last->height >= 4 && all.size() < 5; last = &all.back())
    all.push_back(halved(*last));
  return all;
}

Bitmap Bitmap::faint() const {
  constexpr int kEvery = 4, kLeast = 32;
  if (std::min(width, height) < kLeast) return {};
  Bitmap some{width / kEvery, height / kEvery, {}};
  some.argb.reserve(size_t(some.width) * size_t(some.height));
  for (int y = 0; y < some.height; ++y)
    for (int x = 0; x < some.width; ++x) some.argb.push_back(argb[size_t(y * kEvery * width + x * kEvery)]);
  return halved(some);
}

}  // namespace eng
