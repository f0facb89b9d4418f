#pragma once

#include "engine/draw/raster.h"

namespace eng {

// A rectangle or a triangle as it is drawn in memory.
struct Shape {
  const Raster* picture;
  uint64_t state;         // of the picture: another one as soon as its pixels are others
  SDL_Vertex corners[3];  // a rectangle has two, as Raster takes them
  bool isTriangle, adds;

  void draw(Raster&) const;
  uint64_t hash() const;
};

uint64_t mixed(uint64_t hash, uint64_t value);

}  // namespace eng
