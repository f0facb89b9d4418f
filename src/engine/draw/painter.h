#pragma once

#include <algorithm>
#include <span>

#include "engine/draw/canvas.h"
#include "engine/draw/pixels.h"
#include "engine/draw/renderer.h"
#include "engine/draw/stage.h"

namespace eng {

inline Color operator*(const Color& a, const Color& b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }

// Draws what one camera sees: brings widgets' shapes into pixels, cuts them at their panels, and colours them. Pixels
// count from the upper left corner.
class Painter {
 public:
  struct Corner {
    float x, y, u, v;  // pixels; place in the patch, 0 to 1
    Color color;
  };
  // A convex outline that cuts what lies outside.
  struct Outline {
    float left = 0, top = 0, right = 0, bottom = 0;  // around it
    bool upright = true;                             // it is just this rectangle
    bool cuts = false;                               // false: the screen's edge, where the renderer cuts
    std::vector<Vec2> corners;
  };
  // From a widget's own units to pixels. The first six numbers are how it is at the widget's origin; with perspective
  // the last two tell how much farther away each unit leads.
  struct Frame {
    float xx = 1, yx = 0, x0 = 0, xy = 0, yy = 1, y0 = 0, xw = 0, yw = 0;
    float far(float a, float b) const { return 1 + xw * a + yw * b; }
    float x(float a, float b) const { return near(xx * a + yx * b, a, b) + x0; }
    float y(float a, float b) const { return near(xy * a + yy * b, a, b) + y0; }
    bool flat() const { return xw == 0 && yw == 0; }
    bool upright() const { return yx == 0 && xy == 0 && flat(); }

   private:
    float near(float v, float a, float b) const { return flat() ? v : v / std::max(far(a, b), View::kNearest); }
  };

  // Learns of each widget that has been drawn.
  struct Witness {
    virtual ~Witness() = default;
    virtual void begin() = 0;  // a camera's turn: the ground is painted
    virtual void drawn(const Stage::Item&, const Painter&) = 0;
  };
  static inline Witness* witness = nullptr;

  Painter(Renderer&, const View&);
  void fill(const Color&);
  void scene(uint32_t layers);  // all widgets on these layers

  // Of the widget that is being drawn.
  const Frame& frame() const { return m_frame; }
  const Rect& rect() const { return m_rect; }
  const Outline& clip() const { return *m_clip; }
  bool sees(const Rect&) const;
  void cut(const Rect&);                // from now on only what lies in there shows
  bool plane(Vec3 at, Vec3 x, Vec3 y);  // as the canvas has it
  const Patch& patchOf(Pixels& p, float shrink = 1) const { return (m_grey ? p.as(Pixels::Grey) : p).patch(shrink); }
  bool wholePixels() const { return m_out.inMemory(); }
  const Color& own() const { return m_own; }            // the widget's colour
  void paint(const Color& c) { m_color = m_base * c; }  // instead of the widget's own colour

  // `from`: the part of the patch, 0 to 1 from its upper left corner.
  void rectangle(const Patch&, const Rect& to, const Rect& from, const Color&);
  // An upright rectangle of pixels, as letters are; the colours of its upper and its lower edge.
  void letter(const Patch&, float left, float top, float right, float bottom, const Color& upper, const Color& lower);
  void polygon(const Patch&, std::span<const Corner>, bool light);  // convex
  void triangles(const Patch&, std::span<const Vertex>, std::span<const uint16_t>, bool light);

 private:
  const Outline& outlineOf(int group);
  Outline within(const Outline&, const Frame&, const Rect&) const;
  Frame frameOf(const Place&) const;
  void cells(const Patch&, const Rect& to, const Rect& from, const Color&);
  float undissolved(Vec2) const;
  void upright(const Patch&, float left, float top, float right, float bottom, Rect from, const Color& upper,
               const Color& lower);

  Renderer& m_out;
  View m_view;
  Place m_place;
  Frame m_frame;
  Rect m_rect;
  Color m_own, m_base, m_color;  // m_base: all but the widget's own colour; m_color: all
  bool m_adds = false, m_grey = false;
  float m_dissolve = 0;
  Outline m_screen, m_cut;
  const Outline* m_clip;
  std::vector<Outline> m_outlines;  // of the stage's groups, as far as they were needed
  std::vector<char> m_known;
};

const Patch& whitePatch();                            // for plain colours
void drawView(const Camera&, int width, int height);  // all that it sees, into the renderer's target
void drawScreen(int width, int height);               // what all cameras see

}  // namespace eng
