#pragma once

#include <span>

#include "engine/draw/picture.h"

namespace eng {

class Painter;

struct Vertex {
  Vec2 at;      // in the widget's object, as everything here
  Vec2 in;      // in the picture: 0 0 is its upper left corner, 1 1 its lower right one
  Color color;  // multiplies
};

// What a widget draws itself into. Places are in the units of its object: the pivot is 0 0, y grows upwards. Where the
// object stands, the widget's colours and material, its panels' alpha and clipping are applied already. What is drawn
// later lies on top. A colour above 1 adds light.
class Canvas {
 public:
  Rect rect() const;      // the widget's rectangle
  float pixels() const;   // screen pixels along one unit: how much detail is worth drawing
  bool sees(Rect) const;  // false: nothing in there can show, so there is no need to draw it
  void cut(Rect);         // from now on only what lies in there shows
  // From now on places count in another plane of the object: from `at`, along `x` and `y`. False: its back is seen.
  bool plane(Vec3 at, Vec3 x, Vec3 y);

  void picture(Ref<Picture>, Rect to, Color = {});  // stretched; with a border only the middle is. None: a plain box
  void tiles(Ref<Picture>, Rect to, Color = {});    // in its own size, from the lower left corner
  void window(Ref<Picture>, Rect to, Rect part);    // that part of it, in shares; past its edges it repeats
  void blurred(Ref<Picture>, Rect to, float much);  // smeared up and down, 0 to 1; it stands out a little
  void box(Rect, Color);
  // Any triangles, three numbers each. No picture: plain colour. adds: light instead of paint, whatever the material.
  void mesh(Ref<Picture>, std::span<const Vertex>, std::span<const uint16_t> triangles, bool adds = false);
  // From where to where something of it is visible between two heights, all as shares, from the upper left corner. The
  // whole width as long as its file has not been read.
  static Vec2 sides(const Picture&, float top, float bottom);
  void text(std::string_view, Rect in, float size, Color = {}, Ref<Font> = {});  // one line, centred, shrunk to fit

  explicit Canvas(Painter& p) : m_painter(p) {}
  Painter& painter() const { return m_painter; }  // the engine's own

 private:
  Painter& m_painter;
};

}  // namespace eng
