#pragma once

#include <optional>
#include <unordered_map>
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

// A window's picture in memory. Its shapes are collected first, and only the tiles are drawn in which some shape that
// can be seen is another one than last time; pixel by pixel the result is that of drawing everything.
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
  struct Tile {
    size_t first = 0;              // of m_shapes that can be seen in it; those before are covered
    uint64_t hash = 0, drawn = 0;  // of its shapes, now and when it was drawn
    bool hasChanged() const { return hash != drawn; }
  };
  void findChanged();
  struct Stretched {
    std::optional<Raster> ready;
    int wanted = 0, last = 0;  // how often it was drawn, and in which picture
  };
  bool isSolid(const Shape&);
  void draw(const Shape&);
  const Raster* stretched(const Shape&);  // none: it is drawn as it is
  void dropUnused();
  SDL_Rect partOf(int column, int row, int columns = 1) const;  // its pixels

  Raster m_raster;
  int m_columns, m_rows;
  std::vector<Tile> m_tiles;
  std::vector<Placed> m_shapes;
  std::vector<SDL_Rect> m_changed;
  std::vector<size_t> m_firsts;                // shapes of those
  std::unordered_map<uint64_t, bool> m_solid;  // parts of pictures through which nothing shows
  // Most scenes are lower than the window, and their pictures would be stretched anew each time.
  std::unordered_map<uint64_t, Stretched> m_stretched;
  size_t m_room = 0;  // that these take, in pixels
  int m_pictures = 0;
  SDL_Color m_ground{};
};

}  // namespace eng
