/*
 * Draws images and labels on a canvas and answers for their sizes. An image cuts the canvas to its
 * filled part and then picks one way of painting. A label hands its text to a Typeset, which it
 * keeps until something that affects the layout changes; drawing, measuring and finding links all
 * go through that one set.
 */
#include "engine/draw/widget.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/draw/canvas.h"
#include "engine/draw/loose.h"
#include "engine/draw/painter.h"
#include "engine/draw/typeset.h"

namespace eng {

Vec2 Widget::preferred() const { return object().size(); }

void Image::show(std::string_view name) {
  picture = atlas->find(name);
  if (picture) return;
  log::write(log::Warning, atlas->name + ": there is no picture " + std::string(name) + ", a stand-in takes its place");
  auto* plate = new Picture;
  keepLoose(plate);
  plate->name = name;
  plate->size = {100, 100};
  picture = plate;
  atlas->pictures.push_back(picture);  // the next one of that name is the same
}

void Image::nativeSize() {
  if (picture) object().setSize(picture->size * (atlas ? atlas->pixelSize : 1));
}

namespace {

// The part of a rectangle that a clock's hand has passed, as a fan of triangles.
void drawAround(Canvas& c, const Ref<Picture>& picture, const Rect& r, float fill) {
  // Centre, upper middle, the corners already passed, then the hand's end. At fill 0.5 the hand
  // stands at 180 degrees: the corners at 45 and 135 are in, and the five points make three
  // triangles.
  std::vector<Vertex> fan;
  const auto add = [&](float x, float y) { fan.push_back({{r.x + x * r.w, r.y + y * r.h}, {x, 1 - y}, {}}); };
  add(0.5f, 0.5f);
  add(0.5f, 1);
  const float end = fill * 360;
  static constexpr float corners[][3] = {{45, 1, 1}, {135, 1, 0}, {225, 0, 0}, {315, 0, 1}};
  for (const auto& [angle, x, y] : corners)
    if (angle < end) add(x, y);
  // Stretches the hand's direction until its longer part is 0.5, which puts the end on the
  // rectangle's edge: 30 degrees gives about (0.79, 1).
  const float x = std::sin(end * kRadians), y = std::cos(end * kRadians),
              out = 0.5f / std::max(std::abs(x), std::abs(y));
  add(0.5f + x * out, 0.5f + y * out);
  std::vector<uint16_t> numbers;
  for (uint16_t i = 2; i < fan.size(); ++i) numbers.insert(numbers.end(), {0, uint16_t(i - 1), i});
  c.mesh(picture, fan, numbers);
}

}  // namespace

void Image::draw(Canvas& c) {
  if (!picture && atlas) return;
  const Rect r = c.rect();
  if (fill <= 0) return;
  if (fill < 1) {
    if (fillFrom == Around) return drawAround(c, picture, r, fill);
    // Only the cut shrinks; the picture is still laid out over all of `r`, so it is uncovered
    // rather than squeezed. From the right, 0.3 of a width of 100 shows the last 30.
    Rect part = r;
    if (fillFrom == Left || fillFrom == Right) part.w *= fill;
    if (fillFrom == Bottom || fillFrom == Top) part.h *= fill;
    if (fillFrom == Right) part.x = r.x + r.w - part.w;
    if (fillFrom == Top) part.y = r.y + r.h - part.h;
    c.cut(part);
  }
  if (tiled)
    c.tiles(picture, r);
  else if (window.x != 0 || window.y != 0 || window.w != 1 || window.h != 1)
    c.window(picture, r, window);
  else if (blur > 0)
    c.blurred(picture, r, blur);
  else
    c.picture(picture, r);
}

Label::~Label() { delete m_set; }

// Commas go in from the right: 1234567 gets one at 4, then one at 1. `end` grows with each, so the
// search goes on behind the whole number. Digits after a point stay as they are: 1234.5678 becomes
// 1,234.5678.
static std::string inThousands(std::string text) {
  constexpr const char* kDigits = "0123456789";
  for (size_t from = 0, end; (from = text.find_first_of(kDigits, from)) != std::string::npos; from = end) {
    end = std::min(text.find_first_not_of(kDigits, from), text.size());
    if (from > 0 && text[from - 1] == '.') continue;
    for (size_t at = end; at > from + 3; ++end) text.insert(at -= 3, ",");
  }
  return text;
}

const Typeset& Label::typeset() const {
  constexpr size_t kLongest = 20'000;  // bytes: what nobody reads to its end costs no frame
  size_t end = std::min(text.size(), kLongest);
  while (end < text.size() && end > 0 && (text[end] & 0xc0) == 0x80) --end;  // a letter stays whole
  Typeset::Wish w{thousands ? inThousands(text) : text.substr(0, end),
                  font && font->face ? font->face : &Typeface::house(),
                  fontSize,
                  spacing,
                  markup,
                  align,
                  overflow,
                  object().size()};
  // Colour is no part of the wish, so changing it costs no new layout. The face is compared by its
  // address: a change inside it goes unnoticed here.
  if (!m_set || !(m_set->wish() == w)) {
    delete m_set;
    // If the new set throws, the destructor must not find the deleted one.
    m_set = nullptr;
    m_set = new Typeset(std::move(w));
  }
  return *m_set;
}

Vec2 Label::preferred() const { return typeset().natural(); }
float Label::height() const { return typeset().height(); }

// `at` counts from the pivot, the set from the lower left: with a size of 200 by 40 and the pivot
// in the middle, (0, 0) becomes (100, 20).
std::string Label::linkAt(Vec2 at) const {
  const Vec2 s = object().size(), p = object().pivot();
  return typeset().linkAt({at.x + p.x * s.x, at.y + p.y * s.y});
}

void Label::draw(Canvas& c) {
  if (text.empty()) return;
  const Rect r = c.rect();
  // m_scale carries the scale over to the next drawing, which is how the set notices that the
  // label is growing.
  typeset().draw(c.painter(), {r.x, r.y}, color, m_scale);
}

}  // namespace eng

REGISTER_COMPONENT(eng::Widget)
REGISTER_COMPONENT(eng::Image)
REGISTER_COMPONENT(eng::Label)
REGISTER_COMPONENT(eng::Panel)
REGISTER_COMPONENT(eng::Screen)
REGISTER_COMPONENT(eng::Grid)
