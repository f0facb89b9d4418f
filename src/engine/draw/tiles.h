#pragma once

#include <vector>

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

// A window's picture in memory. Its shapes are collected first, and only the tiles are drawn in which some shape is
// another one than last time; pixel by pixel the result is that of drawing everything.
class Tiles {
 public:
  Tiles(int width, int height);

  void clear(SDL_Color);  // the next picture begins
  void add(const Shape&);
  bool isEmpty() const { return m_shapes.empty(); }
  const std::vector<SDL_Rect>& draw();  // what has changed since it was last called
  const Raster& raster() const { return m_raster; }

 private:
  static constexpr int kSide = 32;
  struct Placed {
    Shape shape;
    SDL_Rect around;  // no pixel of it lies outside
  };
  void findChanged();

  Raster m_raster;
  int m_columns, m_rows;
  std::vector<uint64_t> m_hashes, m_drawn;  // of each tile's shapes, now and when it was drawn
  std::vector<Placed> m_shapes;
  std::vector<SDL_Rect> m_changed;
  SDL_Color m_ground{};
};

}  // namespace eng
