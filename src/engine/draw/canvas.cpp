#include "engine/draw/canvas.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/painter.h"
#include "engine/draw/typeset.h"

namespace eng {

namespace {

// What stands for a picture that is missing: a plate in a colour of its own, with its name.
void drawPlate(Canvas& c, const Picture& p, const Rect& to, const Color& color) {
  uint32_t hash = 2166136261u;
  for (const char l : p.name) hash = (hash ^ uint8_t(l)) * 16777619u;
  const float turn = float(hash % 360) * kRadians;
  const Color base{0.42f + 0.2f * std::cos(turn), 0.42f + 0.2f * std::cos(turn - 2.094f),
                   0.42f + 0.2f * std::cos(turn + 2.094f), 1};
  const float edge = std::min({to.w, to.h, 40.f}) * 0.08f;
  c.box(to, color * base * Color{0.5f, 0.5f, 0.5f, 1});
  const Rect inner{to.x + edge, to.y + edge, to.w - 2 * edge, to.h - 2 * edge};
  c.box(inner, color * base);
  c.text(p.name, {inner.x + edge, inner.y, inner.w - 2 * edge, inner.h}, std::clamp(to.h * 0.3f, 8.f, 28.f), color);
}

// Judged by a mesh's first two corners; 0 where they don't tell.
float unitsForAPixel(const Pixels& of, std::span<const Vertex> corners) {
  if (corners.size() < 2) return 0;
  const Vertex &a = corners[0], &b = corners[1];
  const float pixels = std::hypot((a.in.x - b.in.x) * float(of.width()), (a.in.y - b.in.y) * float(of.height()));
  return pixels < 1 ? 0 : std::hypot(a.at.x - b.at.x, a.at.y - b.at.y) / pixels;
}

}  // namespace

Rect Canvas::rect() const { return m_painter.rect(); }
bool Canvas::sees(Rect r) const { return m_painter.sees(r); }
void Canvas::cut(Rect r) { m_painter.cut(r); }
bool Canvas::plane(Vec3 at, Vec3 x, Vec3 y) { return m_painter.plane(at, x, y); }
float Canvas::pixels() const {
  const Painter::Frame& f = m_painter.frame();
  return std::sqrt(f.yx * f.yx + f.yy * f.yy);
}

void Canvas::picture(Ref<Picture> picture, Rect to, Color color) {
  const Picture* p = picture.get();
  if (!p) return box(to, color);
  if (!p->pixels) return drawPlate(*this, *p, to, color);
  const auto [left, bottom, right, top] = p->border;
  if (left + bottom + right + top <= 0) {
    const float shrink = pixels() * std::abs(to.h) / float(p->pixels->height());
    return m_painter.rectangle(m_painter.patchOf(*p->pixels, shrink), to, {0, 0, 1, 1}, color);
  }
  const Patch& patch = m_painter.patchOf(*p->pixels);

  // In places too small for the borders these shrink together.
  const float k = std::min({1.f, to.w / std::max(left + right, 0.01f), to.h / std::max(bottom + top, 0.01f)});
  const float x[] = {to.x, to.x + left * k, to.x + to.w - right * k, to.x + to.w};
  const float y[] = {to.y + to.h, to.y + to.h - top * k, to.y + bottom * k, to.y};
  const float u[] = {0, left / p->size.x, 1 - right / p->size.x, 1};
  const float v[] = {0, top / p->size.y, 1 - bottom / p->size.y, 1};
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) {
      const Rect part{x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]};
      if (part.w <= 0.001f || part.h <= 0.001f) continue;
      m_painter.rectangle(patch, part, {u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]}, color);
    }
}

void Canvas::tiles(Ref<Picture> picture, Rect to, Color color) {
  const Picture* p = picture.get();
  if (!p || !p->pixels || p->size.x < 1 || p->size.y < 1) return this->picture(picture, to, color);
  const Patch& patch = m_painter.patchOf(*p->pixels);
  for (float y = 0; y < to.h; y += p->size.y)
    for (float x = 0; x < to.w; x += p->size.x) {
      const float w = std::min(p->size.x, to.w - x), h = std::min(p->size.y, to.h - y);
      m_painter.rectangle(patch, {to.x + x, to.y + y, w, h}, {0, 1 - h / p->size.y, w / p->size.x, h / p->size.y},
                          color);
    }
}

void Canvas::window(Ref<Picture> picture, Rect to, Rect part) {
  constexpr float kMostRepeats = 64;
  const Picture* p = picture.get();
  if (!(part.w > 0 && part.h > 0)) return;
  if (!p || !p->pixels || part.w > kMostRepeats || part.h > kMostRepeats) return this->picture(picture, to);
  const Patch& patch = m_painter.patchOf(*p->pixels);
  part.x -= std::floor(part.x);
  part.y -= std::floor(part.y);
  const float perX = to.w / part.w, perY = to.h / part.h;
  for (int row = 0; float(row) < part.y + part.h; ++row)
    for (int column = 0; float(column) < part.x + part.w; ++column) {
      const float x = float(column), y = float(row);
      const float left = std::max(x, part.x), w = std::min(x + 1, part.x + part.w) - left;
      const float bottom = std::max(y, part.y), h = std::min(y + 1, part.y + part.h) - bottom;
      m_painter.rectangle(patch, {to.x + (left - part.x) * perX, to.y + (bottom - part.y) * perY, w * perX, h * perY},
                          {left - x, y + 1 - bottom - h, w, h}, {});
    }
}

void Canvas::blurred(Ref<Picture> picture, Rect to, float much) {
  const Picture* p = picture.get();
  if (!p || !p->pixels || much < 0.15f) return this->picture(picture, to);
  Pixels& look = p->pixels->as(much < 0.6f ? Pixels::Blurred : Pixels::Smeared);
  const float out = to.h * look.reach();
  m_painter.rectangle(m_painter.patchOf(look), {to.x, to.y - out, to.w, to.h + 2 * out}, {0, 0, 1, 1}, {});
}

void Canvas::box(Rect r, Color color) { m_painter.rectangle(whitePatch(), r, {}, color); }

void Canvas::mesh(Ref<Picture> picture, std::span<const Vertex> corners, std::span<const uint16_t> triangles,
                  bool adds) {
  const Picture* p = picture.get();
  if (p && p->pixels) {
    const float shrink = pixels() * unitsForAPixel(*p->pixels, corners);
    return m_painter.triangles(m_painter.patchOf(*p->pixels, shrink), corners, triangles, adds);
  }
  m_painter.triangles(whitePatch(), corners, triangles, adds);
}

Vec2 Canvas::sides(const Picture& p, float top, float bottom) {
  return p.pixels ? p.pixels->sides(top, bottom) : Vec2{0, 1};
}

void Canvas::text(std::string_view text, Rect in, float size, Color color, Ref<Font> font) {
  const Typeface& face = font && font->face ? *font->face : Typeface::house();
  float scale = 0;
  Typeset({.text = std::string(text), .face = &face, .size = size, .room = {in.w, in.h}})
      .draw(m_painter, {in.x, in.y}, m_painter.own() * color, scale);
}

}  // namespace eng
