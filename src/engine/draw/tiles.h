#pragma once

#include <vector>

#include "engine/draw/known_pictures.h"

namespace eng {

// A window's picture in memory. Its shapes are collected first, and only those parts of tiles are drawn in which some
// shape that can be seen is another one than last time; pixel by pixel the result is that of drawing everything.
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
    bool isSettled = false;
  };
  struct Mark {
    uint64_t hash;    // of the shape
    SDL_Rect around;  // no pixel of it lies outside
  };
  struct Tile {
    size_t first = 0;              // of m_shapes that can be seen in it: it hides those before
    uint64_t hash = 0, drawn = 0;  // of its shapes, now and when it was drawn
    SDL_Rect other{};              // around those that were not there then, or are gone
    bool hasChanged() const { return hash != drawn; }
  };
  void compare();
  void mark(const SDL_Rect&);
  void findChanged();
  void draw(Placed&);
  SDL_Rect partOf(int column, int row) const;  // its pixels

  Raster m_raster;
  int m_columns, m_rows;
  std::vector<Tile> m_tiles;
  std::vector<Placed> m_shapes;        // the ground is the first
  std::vector<Mark> m_marks, m_drawn;  // of these, and of those that were drawn last
  std::vector<uint64_t> m_hashes;      // of m_drawn, sorted
  std::vector<SDL_Rect> m_changed;
  std::vector<size_t> m_firsts;  // shapes of those
  KnownPictures m_known;
};

}  // namespace eng
