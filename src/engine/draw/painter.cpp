#include "engine/draw/painter.h"

#include <algorithm>
#include <cmath>

#include "engine/core/number.h"
#include "engine/draw/cover.h"

namespace eng {

namespace {

Uint8 byteOf(float v) { return Uint8(std::clamp(v, 0.f, 1.f) * 255 + 0.5f); }
SDL_Color bytes(const Color& c) { return {byteOf(c.r), byteOf(c.g), byteOf(c.b), byteOf(c.a)}; }
bool tooBright(const Color& c) { return c.r > 1.001f || c.g > 1.001f || c.b > 1.001f; }
Color rest(const Color& c) { return {std::max(c.r - 1, 0.f), std::max(c.g - 1, 0.f), std::max(c.b - 1, 0.f), c.a}; }

Renderer::Blend blendOf(bool adds) { return adds ? Renderer::Adds : Renderer::Paints; }

// Keeps the side of the line from a to b on which a positive turn lies. Corner types know how to mix.
template <class C, class Mix>
void cutByLine(std::vector<C>& shape, std::vector<C>& spare, Vec2 a, Vec2 b, Mix mix) {
  spare.clear();
  const auto side = [&](const C& c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); };
  for (size_t i = 0; i < shape.size(); ++i) {
    const C &from = shape[i], &to = shape[(i + 1) % shape.size()];
    const float s = side(from), t = side(to);
    if (s >= 0) spare.push_back(from);
    if ((s > 0 && t < 0) || (s < 0 && t > 0)) spare.push_back(mix(from, to, s / (s - t)));
  }
  shape.swap(spare);
}

Vec2 mixPoints(Vec2 a, Vec2 b, float t) { return {a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t}; }

Painter::Corner mixCorners(const Painter::Corner& a, const Painter::Corner& b, float t) {
  const auto m = [t](float x, float y) { return x + (y - x) * t; };
  return {m(a.x, b.x),
          m(a.y, b.y),
          m(a.u, b.u),
          m(a.v, b.v),
          {m(a.color.r, b.color.r), m(a.color.g, b.color.g), m(a.color.b, b.color.b), m(a.color.a, b.color.a)}};
}

}  // namespace

const Patch& whitePatch() {
  static Pixels& white = *new Pixels(4, 4);
  static const bool filled = (white.fill(std::string(64, '\xff')), true);
  (void)filled;
  static Patch point;  // one point of it, wherever the corners say
  point = white.patch();
  point.left = point.right = point.top = point.bottom = 0.5f;
  return point;
}

Painter::Painter(Renderer& out, const View& view) : m_out(out), m_view(view), m_clip(&m_screen) {
  m_screen.right = float(view.width);
  m_screen.bottom = float(view.height);
  m_screen.corners = {{0, 0}, {m_screen.right, 0}, {m_screen.right, m_screen.bottom}, {0, m_screen.bottom}};
}

Painter::Frame Painter::frameOf(const Place& p) const {
  const auto along = [](Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; };
  const Vec2 at = m_view.pixel(p.at);
  const float near = 1 / std::max(m_view.far(p.at), View::kNearest);
  const float xw = along(m_view.w, p.x) * near, yw = along(m_view.w, p.y) * near;
  Frame f{along(m_view.x, p.x) * near - at.x * xw, along(m_view.x, p.y) * near - at.x * yw, at.x,
          along(m_view.y, p.x) * near - at.y * xw, along(m_view.y, p.y) * near - at.y * yw, at.y};
  const float unit = (std::abs(f.xx) + std::abs(f.xy) + std::abs(f.yx) + std::abs(f.yy)) * 1e-5f;
  if (std::abs(f.xy) + std::abs(f.yx) < unit) f.xy = f.yx = 0;  // what rounding has left of two turns that cancel
  if (std::abs(xw) + std::abs(yw) > unit * 1e-3f) f.xw = xw, f.yw = yw;
  return f;
}

bool Painter::plane(Vec3 at, Vec3 x, Vec3 y) {
  const Place axes{m_place.x, m_place.y, m_place.z, {}};
  m_frame = frameOf({axes * x, axes * y, {}, m_place * at});
  return m_frame.xx * m_frame.yy - m_frame.xy * m_frame.yx < 0;
}

void Painter::fill(const Color& c) {
  m_base = m_color = {};
  m_adds = false;
  upright(whitePatch(), 0, 0, m_screen.right, m_screen.bottom, {}, c, c);
}

void Painter::scene(uint32_t layers) {
  const Stage& stage = Stage::get();
  m_outlines.resize(stage.groups().size());
  m_known.assign(stage.groups().size(), 0);
  Canvas canvas(*this);
  const auto byDistance = stage.ordersByDistance() ? stage.itemsFrom(m_view) : std::vector<Stage::Item>();
  const auto& items = stage.ordersByDistance() ? byDistance : stage.items();
  if (witness) witness->begin();
  for (size_t i = coverIn(items, m_view, layers).value_or(0); i < items.size(); ++i) {
    const Stage::Item& item = items[i];
    if (i + 6 < items.size()) {  // widgets lie scattered: ask for them in time
      const char* soon = reinterpret_cast<const char*>(items[i + 6].widget);
      __builtin_prefetch(soon);
      __builtin_prefetch(soon + 64);
      __builtin_prefetch(soon + 128);
    }
    const Stage::Node& node = stage.nodes()[size_t(item.node)];
    const Stage::Group& group = stage.groups()[size_t(node.group)];
    Widget& w = *item.widget;
    if (!w.enabled() || !(layers & node.layer)) continue;
    m_base = w.tint;
    m_base.a *= group.alpha;
    m_adds = m_grey = false;
    m_dissolve = 0;
    if (const Material* m = w.material.get()) {
      m_adds = m->adds;
      m_grey = m->grey;
      m_dissolve = m->dissolve;
      m_base = m_base * m->tint * Color{m->brightness, m->brightness, m->brightness, 1};
    }
    m_own = w.color;
    m_color = m_base * m_own;
    if (m_color.a <= 0.001f || m_dissolve >= 1 || m_view.far(node.place.at) <= View::kNearest) continue;
    m_place = w.facesCamera ? m_view.facing(node.place, *node.object) : node.place;
    m_frame = frameOf(m_place);
    m_rect = node.rect;
    m_clip = group.clips ? &outlineOf(node.group) : &m_screen;
    if (m_clip->right <= m_clip->left) continue;
    attempt(&w, "draw", [&] { w.draw(canvas); });
    if (m_out.inMemory()) m_out.flush();
    if (witness) witness->drawn(item, *this);
  }
  m_clip = &m_screen;
}

// What is left of `all` in a rectangle of some widget's units.
Painter::Outline Painter::within(const Outline& all, const Frame& f, const Rect& r) const {
  std::vector<Vec2> shape, spare;
  for (const Vec2 p : {Vec2{r.x, r.y}, Vec2{r.x + r.w, r.y}, Vec2{r.x + r.w, r.y + r.h}, Vec2{r.x, r.y + r.h}}) {
    Vec2 at{f.x(p.x, p.y), f.y(p.x, p.y)};
    if (m_out.inMemory() && f.upright()) at = {std::round(at.x), std::round(at.y)};
    shape.push_back(at);
  }
  for (size_t i = 0; i < all.corners.size(); ++i)
    cutByLine(shape, spare, all.corners[i], all.corners[(i + 1) % all.corners.size()], mixPoints);
  Outline o;
  o.cuts = true;
  o.upright = all.upright && f.upright();
  if (shape.size() < 3) return o;
  float area = 0;
  for (size_t i = 0; i < shape.size(); ++i) {
    const Vec2 a = shape[i], b = shape[(i + 1) % shape.size()];
    area += a.x * b.y - a.y * b.x;
  }
  if (area < 0) std::reverse(shape.begin(), shape.end());
  const auto [left, right] = std::minmax_element(shape.begin(), shape.end(), [](Vec2 a, Vec2 b) { return a.x < b.x; });
  const auto [top, bottom] = std::minmax_element(shape.begin(), shape.end(), [](Vec2 a, Vec2 b) { return a.y < b.y; });
  o.left = left->x;
  o.right = right->x;
  o.top = top->y;
  o.bottom = bottom->y;
  o.corners = std::move(shape);
  return o;
}

const Painter::Outline& Painter::outlineOf(int index) {
  if (index < 0) return m_screen;
  const size_t i = size_t(index);
  const Stage::Group& g = Stage::get().groups()[i];
  if (!g.clips) return m_screen;
  if (m_known[i]) return m_outlines[i];
  m_known[i] = 1;
  const Outline& around = outlineOf(g.parent);
  if (!g.panel || !g.panel->enabled() || !g.panel->clips) return m_outlines[i] = around;
  const Stage::Node& node = Stage::get().nodes()[size_t(g.node)];
  const Vec2 by = g.panel->clipOffset;
  const Rect r{node.rect.x + by.x, node.rect.y + by.y, node.rect.w, node.rect.h};
  return m_outlines[i] = within(around, frameOf(node.place), r);
}

void Painter::cut(const Rect& r) {
  m_cut = within(*m_clip, m_frame, r);
  m_clip = &m_cut;
}

bool Painter::sees(const Rect& r) const {
  float left = 1e30f, right = -1e30f, top = 1e30f, bottom = -1e30f;
  for (const Vec2 p : {Vec2{r.x, r.y}, Vec2{r.x + r.w, r.y}, Vec2{r.x + r.w, r.y + r.h}, Vec2{r.x, r.y + r.h}}) {
    const float x = m_frame.x(p.x, p.y), y = m_frame.y(p.x, p.y);
    left = std::min(left, x);
    right = std::max(right, x);
    top = std::min(top, y);
    bottom = std::max(bottom, y);
  }
  return left < m_clip->right && right > m_clip->left && top < m_clip->bottom && bottom > m_clip->top;
}

void Painter::rectangle(const Patch& patch, const Rect& to, const Rect& from, const Color& tint) {
  if (m_dissolve > 0 || !m_frame.flat()) return cells(patch, to, from, tint);
  const Color c = m_color * tint;
  if (m_frame.upright()) {
    float left = m_frame.xx * to.x + m_frame.x0, right = m_frame.xx * (to.x + to.w) + m_frame.x0;
    float bottom = m_frame.yy * to.y + m_frame.y0, top = m_frame.yy * (to.y + to.h) + m_frame.y0;
    if (m_out.inMemory()) {
      left = std::round(left);
      right = std::round(right);
      top = std::round(top);
      bottom = std::round(bottom);
    }
    Rect part = from;
    if (left > right) {
      std::swap(left, right);
      part = {part.x + part.w, part.y, -part.w, part.h};
    }
    if (top > bottom) {
      std::swap(top, bottom);
      part = {part.x, part.y + part.h, part.w, -part.h};
    }
    upright(patch, left, top, right, bottom, part, c, c);
    return;
  }
  const float l = to.x, r = to.x + to.w, b = to.y, t = to.y + to.h, u = from.x + from.w, v = from.y + from.h;
  const Corner corners[] = {{m_frame.x(l, t), m_frame.y(l, t), from.x, from.y, tint},
                            {m_frame.x(r, t), m_frame.y(r, t), u, from.y, tint},
                            {m_frame.x(r, b), m_frame.y(r, b), u, v, tint},
                            {m_frame.x(l, b), m_frame.y(l, b), from.x, v, tint}};
  polygon(patch, corners, false);
}

// A rectangle as a mesh: fine enough for patches to dissolve, and for straight lines to stay so in perspective.
void Painter::cells(const Patch& patch, const Rect& to, const Rect& from, const Color& tint) {
  const Frame& f = m_frame;
  const float pixels = std::max(std::hypot(f.xx, f.xy) * std::abs(to.w), std::hypot(f.yx, f.yy) * std::abs(to.h));
  const float slant = std::abs(f.xw * to.w) + std::abs(f.yw * to.h);
  const int n = int(std::clamp(std::ceil(m_dissolve > 0 ? pixels / 8 : std::sqrt(pixels * slant / 2)), 1.f, 20.f));
  static std::vector<Vertex> corners;
  static std::vector<uint16_t> numbers;
  corners.clear();
  numbers.clear();
  for (int row = 0; row <= n; ++row)
    for (int column = 0; column <= n; ++column) {
      const float u = float(column) / float(n), v = float(row) / float(n);
      corners.push_back({{to.x + to.w * u, to.y + to.h * (1 - v)}, {from.x + from.w * u, from.y + from.h * v}, tint});
      if (row == 0 || column == 0) continue;
      const int at = row * (n + 1) + column;
      for (const int i : {at - n - 2, at - n - 1, at, at - n - 2, at, at - 1}) numbers.push_back(uint16_t(i));
    }
  triangles(patch, corners, numbers, false);
}

float Painter::undissolved(Vec2 at) const {
  constexpr float kPatches = 5.3f, kSoft = 0.2f;  // patches across the widget; the share of the time that one takes
  const float by = kPatches / std::max({m_rect.w, m_rect.h, 0.001f});
  const float lasts = std::clamp((noise(at.x * by + 0.37f, at.y * by + 0.61f) - 0.2f) / 0.6f, 0.f, 1.f);
  return std::clamp((lasts * (1 - kSoft) + kSoft - m_dissolve) / kSoft, 0.f, 1.f);
}

void Painter::letter(const Patch& patch, float left, float top, float right, float bottom, const Color& upper,
                     const Color& lower) {
  const Color all = m_color * Color{1, 1, 1, 1 - m_dissolve};
  upright(patch, left, top, right, bottom, {0, 0, 1, 1}, all * upper, all * lower);
}

void Painter::upright(const Patch& patch, float left, float top, float right, float bottom, Rect from,
                      const Color& upper, const Color& lower) {
  const Outline& clip = *m_clip;
  if (left >= clip.right || right <= clip.left || top >= clip.bottom || bottom <= clip.top) return;
  const bool inside = left >= clip.left && right <= clip.right && top >= clip.top && bottom <= clip.bottom;
  if (clip.cuts && !(inside && clip.upright)) {
    if (!clip.upright || !(upper == lower)) {
      const Corner corners[] = {{left, top, from.x, from.y, upper},
                                {right, top, from.x + from.w, from.y, upper},
                                {right, bottom, from.x + from.w, from.y + from.h, lower},
                                {left, bottom, from.x, from.y + from.h, lower}};
      const Color whole = std::exchange(m_color, Color{});
      polygon(patch, corners, false);
      m_color = whole;
      return;
    }
    const float perX = from.w / (right - left), perY = from.h / (bottom - top);
    const float l = std::max(left, clip.left), t = std::max(top, clip.top);
    const float r = std::min(right, clip.right), b = std::min(bottom, clip.bottom);
    from = {from.x + (l - left) * perX, from.y + (t - top) * perY, (r - l) * perX, (b - t) * perY};
    left = l;
    top = t;
    right = r;
    bottom = b;
  }
  const float w = patch.right - patch.left, h = patch.bottom - patch.top;
  const float u0 = patch.left + from.x * w, u1 = u0 + from.w * w, v0 = patch.top + from.y * h, v1 = v0 + from.h * h;
  const auto put = [&](const Color& a, const Color& b, bool light) {
    m_out.rectangle(patch.texture, blendOf(light), {{left, top}, bytes(a), {u0, v0}},
                    {{right, bottom}, bytes(b), {u1, v1}});
  };
  put(upper, lower, m_adds);
  if (tooBright(upper) || tooBright(lower)) put(rest(upper), rest(lower), true);
}

void Painter::polygon(const Patch& patch, std::span<const Corner> corners, bool light) {
  const Outline& clip = *m_clip;
  float left = corners[0].x, right = left, top = corners[0].y, bottom = top;
  bool bright = false;
  for (const Corner& c : corners) {
    left = std::min(left, c.x);
    right = std::max(right, c.x);
    top = std::min(top, c.y);
    bottom = std::max(bottom, c.y);
    bright |= tooBright(c.color * m_color);
  }
  if (left >= clip.right || right <= clip.left || top >= clip.bottom || bottom <= clip.top) return;
  static std::vector<Corner> shape, spare;
  shape.assign(corners.begin(), corners.end());
  const bool inside = left >= clip.left && right <= clip.right && top >= clip.top && bottom <= clip.bottom;
  if (clip.cuts && !(inside && clip.upright)) {
    for (size_t i = 0; i < clip.corners.size(); ++i)
      cutByLine(shape, spare, clip.corners[i], clip.corners[(i + 1) % clip.corners.size()], mixCorners);
    if (shape.size() < 3) return;
  }
  const float w = patch.right - patch.left, h = patch.bottom - patch.top;
  const int count = int(shape.size());
  for (const bool again : {false, true}) {
    if (again && !bright) break;
    const Renderer::Room room = m_out.add(patch.texture, blendOf(again || light || m_adds), count, (count - 2) * 3);
    for (int i = 0; i < count; ++i) {
      const Corner& c = shape[size_t(i)];
      const Color full = c.color * m_color;
      room.corners[i] = {{c.x, c.y}, bytes(again ? rest(full) : full), {patch.left + c.u * w, patch.top + c.v * h}};
    }
    for (int i = 0; i < count - 2; ++i) {
      room.numbers[i * 3] = room.first;
      room.numbers[i * 3 + 1] = room.first + i + 1;
      room.numbers[i * 3 + 2] = room.first + i + 2;
    }
  }
}

void Painter::triangles(const Patch& patch, std::span<const Vertex> vertices, std::span<const uint16_t> numbers,
                        bool light) {
  if (vertices.empty() || numbers.size() < 3) return;
  float left = 1e30f, right = -1e30f, top = 1e30f, bottom = -1e30f;
  static std::vector<Corner> all;
  all.clear();
  const bool snaps = m_out.inMemory() && m_frame.upright();  // as rectangles do, or seams would show
  bool bright = false;
  for (const Vertex& v : vertices) {
    Corner c{m_frame.x(v.at.x, v.at.y), m_frame.y(v.at.x, v.at.y), v.in.x, v.in.y, v.color};
    if (snaps) c.x = std::round(c.x), c.y = std::round(c.y);
    if (m_dissolve > 0) c.color.a *= undissolved(v.at);
    left = std::min(left, c.x);
    right = std::max(right, c.x);
    top = std::min(top, c.y);
    bottom = std::max(bottom, c.y);
    bright |= tooBright(v.color * m_color);
    all.push_back(c);
  }
  const Outline& clip = *m_clip;
  if (left >= clip.right || right <= clip.left || top >= clip.bottom || bottom <= clip.top) return;
  const bool inside = left >= clip.left && right <= clip.right && top >= clip.top && bottom <= clip.bottom;
  const size_t count = numbers.size() / 3 * 3;
  if (bright || !m_frame.flat() || (clip.cuts && !(inside && clip.upright))) {
    const auto behind = [&](uint16_t i) { return m_frame.far(vertices[i].at.x, vertices[i].at.y) < 0.02f; };
    for (size_t i = 0; i < count; i += 3) {
      const Corner three[] = {all.at(numbers[i]), all.at(numbers[i + 1]), all.at(numbers[i + 2])};
      const bool shows = std::ranges::any_of(three, [](const Corner& c) { return c.color.a > 0; });
      if (shows && std::none_of(&numbers[i], &numbers[i] + 3, behind)) polygon(patch, three, light);
    }
    return;
  }
  const float w = patch.right - patch.left, h = patch.bottom - patch.top;
  const Renderer::Room room = m_out.add(patch.texture, blendOf(light || m_adds), int(all.size()), int(count));
  for (size_t i = 0; i < all.size(); ++i) {
    const Corner& c = all[i];
    room.corners[i] = {{c.x, c.y}, bytes(c.color * m_color), {patch.left + c.u * w, patch.top + c.v * h}};
  }
  for (size_t i = 0; i < count; ++i) room.numbers[i] = room.first + std::min<int>(numbers[i], int(all.size()) - 1);
}

}  // namespace eng
