#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace eng {

// Pixels in plain memory, which any thread may work on.
struct Bitmap {
  int width = 0, height = 0;
  std::vector<uint32_t> argb;  // by rows from the top

  static Bitmap ofFile(std::string_view bytes);  // empty: it is broken
  std::vector<Bitmap> halves() const;            // up to five copies, each half as large as the one before
  Bitmap faint() const;                          // an eighth as wide and high; none of a very small one
};

// Linear filtering reads over the edge of what is opaque: gives the invisible pixels there their neighbours' colour.
void spreadColors(uint32_t* argb, int width, int height);

}  // namespace eng
