#pragma once

#include <SDL.h>

#include <cstdint>
#include <vector>

#include "engine/draw/bitmap.h"

namespace eng {

// Pixels in plain memory that are drawn with and drawn into, where there is no graphics card. It draws as a card does:
// a pixel belongs to the shape in which its middle lies, pictures are filtered linearly and end in their edge's colour,
// and the corners' colours multiply. The result is the same on every processor.
class Raster {
 public:
  Raster(int width, int height);  // transparent
  explicit Raster(Bitmap&&);      // keeps its pixels where they are, if there is room for them behind
  static size_t roomFor(int width, int height);

  int width() const { return m_width; }
  int height() const { return m_height; }
  uint32_t* row(int y) { return m_argb.data() + std::ptrdiff_t(y) * m_width; }
  const uint32_t* row(int y) const { return m_argb.data() + std::ptrdiff_t(y) * m_width; }

  // From now on nothing outside is touched; what is drawn inside is the same to the bit.
  void keepTo(const SDL_Rect& part) { m_part = part; }
  const SDL_Rect& part() const { return m_part; }

  bool isOpaque(const SDL_Rect& part) const;  // as far as there are pixels

  void clear(SDL_Color);
  // adds: light instead of paint. A rectangle is upright, and has the first corner's colour above, the second's below.
  void rectangle(const Raster& picture, const SDL_Vertex& upperLeft, const SDL_Vertex& lowerRight, bool adds);
  // The part between two places in another size: where a rectangle begins at a whole pixel, and not farther left than
  // kFarLeft, it may as well take this one, and the pixels are the same.
  static constexpr int kFarLeft = -4096;
  Raster stretched(SDL_FPoint from, SDL_FPoint to, int width, int height) const;
  void triangle(const Raster& picture, const SDL_Vertex&, const SDL_Vertex&, const SDL_Vertex&, bool adds);

 private:
  int m_width, m_height;
  SDL_Rect m_part;
  std::vector<uint32_t> m_argb;  // with room behind the last row: pixels are read and written several at a time
};

}  // namespace eng
