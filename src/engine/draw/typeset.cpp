/*
 * Turns a label's text into signs with widths and break marks, gathers them into rows, and paints
 * them. The constructor does all the measuring: read() has to fill m_signs before place() gives
 * each sign its x and y. addPieces() marks where a line may end, and place() alone decides where
 * it does. Places are in the label's own units, counted from its lower left corner with y growing
 * upwards, so draw() and linkAt() use them at whatever scale the label is shown.
 */
#include "engine/draw/typeset.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/painter.h"

namespace eng {

namespace {

// Digits are left out on purpose of the loop that joins words: each becomes a sign of its own, so
// that it can get a fixed width.
bool isWordLetter(char32_t c) {
  return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '\'' || c == 0x2019 ||
         (c >= 0xc0 && c < 0x250 && c != 0xd7 && c != 0xf7) || (c >= 0x300 && c < 0x530) || (c >= 0x1e00 && c < 0x2000);
}
bool closes(char32_t c) {  // never begins a line
  return std::u32string_view(U"、。，．：；？！）」』】》〉…—％’”,.:;?!)]}%ๆฯ។၊။").find(c) != std::u32string_view::npos;
}
bool opens(char32_t c) {  // never ends one
  return std::u32string_view(U"「『（《〈【‘“([{$").find(c) != std::u32string_view::npos;
}

// While a text grows it does with few sizes.
int sizeNear(int pixels) {
  // Steps of a quarter, 12, 15, 18, 22, 27, 33 and so on: 20 pixels are drawn from the 22 pixel
  // size, so a letter is made smaller rather than blown up.
  int size = 12;
  while (size < pixels) size += size / 4;
  return std::min(size, 200);
}

// Clamping t gives parts that reach above the capitals or below the line the plain end colours.
Color mixColors(const Color& a, const Color& b, float t) {
  t = std::clamp(t, 0.f, 1.f);
  return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

}  // namespace

Typeset::Typeset(Wish wish) : m_wish(std::move(wish)) {
  read();
  place();
}

// Any spacing splits words into letters, since the gap is added once for each sign.
void Typeset::add(std::string_view plain, const Style& style) { addPieces(plain, style, m_wish.spacing == 0); }

// With `words`, neighbouring word letters share one piece; without it, each cluster is a sign of
// its own. Both ways append to m_signs, and the break in front of a sign depends on the one
// appended before it, even from an earlier call.
void Typeset::addPieces(std::string_view s, const Style& style, bool words) {
  // Spacing counts in hundredths of the label's size, not of the style's: 5 at size 24 gives 1.2
  // everywhere. place() relies on this when it takes the last gap off a row.
  const float size = m_wish.size * style.size, gap = m_wish.spacing * m_wish.size / 100;
  const Typeface& face = *m_wish.face;
  // Gives digits one common width and centres them in it, so that changing numbers don't jitter.
  // With digits 0.6 at size 20 and no gap the cell is 12 wide, and a digit of width 8 begins 2
  // further right.
  const auto widen = [&](Sign& sign, char32_t c, float unit, float spacing) {
    if (face.digits <= 0 || c < '0' || c > '9') return;
    const float width = (face.digits + spacing) * unit + gap;
    sign.inset = (width - std::exchange(sign.width, width)) / 2;
  };
  for (size_t i = 0; i < s.size();) {
    const size_t from = i;
    const char32_t c = letterAt(s, i);
    Sign sign;
    sign.style = style;
    sign.size = size;
    if (c == '\n') {
      sign.before = Sign::Line;
      m_signs.push_back(sign);
      continue;
    }
    if (c == '\r') continue;
    // A zero-width space adds no width, but the sign after it may begin a new line.
    if (c == 0x200b) {
      sign.before = Sign::Space;
      m_signs.push_back(sign);
      continue;
    }
    if (c == ' ' || c == '\t' || c == 0x3000) {
      sign.before = Sign::Space;
      sign.width = face.pictures()
                       ? (face.pictureSpace() + face.pictureSpacing()) * size / face.pictureHeight()
                       : std::max(face.piece(c == '\t' ? " " : s.substr(from, i - from), style.face).advance, 0.3f) *
                             size;  // heavy faces have narrow ones
      sign.width += gap;
      m_signs.push_back(sign);
      continue;
    }

    const Script script = scriptOf(c);
    if (!m_signs.empty()) {  // may a line end here?
      const Sign& last = m_signs.back();
      char32_t previous = 0;
      if (last.piece) {
        // Steps back over continuation bytes to where the last letter of the piece starts.
        size_t at = last.piece->text.size() - 1;
        while (at > 0 && (last.piece->text[at] & 0xc0) == 0x80) --at;
        previous = letterAt(last.piece->text, at);
      }
      // The order of the cases matters: a space allows a break even in front of a closing mark,
      // while closing and opening marks win over the rule that Chinese may break anywhere. Latin
      // text gets poor places when it wraps, between single letters or where two pieces of word
      // letters meet.
      if (last.before == Sign::Space)
        sign.before = Sign::Good;
      else if (last.before == Sign::Line && !last.piece)
        sign.before = Sign::Never;
      else if (closes(c) || opens(previous))
        sign.before = Sign::Never;
      else if (script == Chinese || scriptOf(previous) == Chinese || (previous == '-' && isWordLetter(c)))
        sign.before = Sign::Good;
      else if (script != Latin)
        sign.before = Sign::Poor;
      else if (m_wish.overflow == Label::Wrap && (!words || (isWordLetter(previous) && isWordLetter(c))))
        sign.before = Sign::Poor;
    }

    if (face.pictures()) {
      sign.picture = face.picture(c);
      if (!sign.picture) continue;
      sign.width = (sign.picture->size.x + face.pictureSpacing()) * size / face.pictureHeight() + gap;
      widen(sign, c, size / face.pictureHeight(), face.pictureSpacing());
      m_signs.push_back(sign);
      continue;
    }
    // letterAt() passed one letter only; marks that belong to it have to stay in the same piece.
    i = clusterEnd(s, from);
    constexpr size_t kLongestPiece = 60;  // drawn as one picture
    if (words && isWordLetter(c))
      for (size_t next = i; next < s.size() && next - from < kLongestPiece; i = next) {
        // Looking ahead moves `next`, so the cluster's end is taken from `i`, which still stands
        // at its start.
        if (!isWordLetter(letterAt(s, next))) break;
        next = clusterEnd(s, i);
      }
    sign.piece = &face.piece(s.substr(from, i - from), style.face);
    sign.width = sign.piece->advance * size + gap;
    widen(sign, c, size, 0);
    // The inner call has `words` off and so can't come back here. Its first letter then takes over
    // the word's own break, as splitting a word must not open a new place in front of it.
    if (words && m_wish.overflow == Label::Wrap && m_wish.room.x > 0 && sign.width > m_wish.room.x && i > from + 1) {
      const size_t first = m_signs.size();  // longer than a line: letter by letter
      addPieces(s.substr(from, i - from), style, false);
      if (first < m_signs.size()) m_signs[first].before = sign.before;
      continue;
    }
    m_signs.push_back(sign);
  }
}

// From one line to the next: scripts that stack signs above and below their letters need more.
float Typeset::pitch(size_t from, size_t to) const {
  // In the order of Script; signs without a piece count as Latin. A row without signs still takes
  // 1.2 times the label's size.
  static constexpr float heights[] = {1.2f, 1.25f, 1.45f, 1.6f, 1.6f};
  float most = from < to ? 0 : m_wish.size * 1.2f;
  for (size_t i = from; i < to; ++i)
    most = std::max(most, m_signs[i].size * heights[m_signs[i].piece ? m_signs[i].piece->script : 0]);
  return most;
}

void Typeset::place() {
  struct Row {
    size_t from, to;
    float width;
  };
  std::vector<Row> rows;
  const auto widthOf = [&](size_t from, size_t to) {  // spaces at the end hang over
    while (to > from && m_signs[to - 1].before == Sign::Space) --to;
    float w = 0;
    for (size_t i = from; i < to; ++i) w += m_signs[i].width;
    // The last sign's gap has nothing to its right to keep away from, and would push centred rows
    // to the left.
    return to > from ? w - m_wish.spacing * m_wish.size / 100 : 0;
  };
  // Fills each row until a sign no longer fits, then goes back to the last place where it may end.
  const auto breakRows = [&](float room) {
    rows.clear();
    size_t from = 0, good = 0, poor = 0;
    float width = 0;
    for (size_t i = 0; i < m_signs.size(); ++i) {
      const Sign& s = m_signs[i];
      // The line sign opens the next row instead of closing this one, so an empty line holds a
      // sign that gives it its height.
      if (s.before == Sign::Line) {
        rows.push_back({from, i, widthOf(from, i)});
        from = good = poor = i;
        width = 0;
        continue;
      }
      if (s.before == Sign::Good) good = i;
      if (s.before == Sign::Poor) poor = i;
      width += s.width;
      if (width <= room + 0.01f || s.before == Sign::Space) continue;
      // A poor place only when the last good one would leave the line half empty.
      const size_t end = good > from && (poor <= good || widthOf(from, good) > room * 0.5f) ? good : poor;
      // With no place to break, the row runs on past the room until a later sign offers one.
      if (end <= from) continue;
      rows.push_back({from, end, widthOf(from, end)});
      from = good = poor = end;
      width = 0;
      // The signs carried over to the new row have to be counted again.
      for (size_t k = end; k <= i; ++k) width += m_signs[k].width;
    }
    rows.push_back({from, m_signs.size(), widthOf(from, m_signs.size())});
  };

  // Without a limit rows end at line signs alone. This gives the natural size, and the rows that
  // stay unless the text wraps.
  breakRows(1e30f);
  m_natural = {};
  for (const Row& r : rows) {
    m_natural.x = std::max(m_natural.x, r.width);
    m_natural.y += pitch(r.from, r.to);
  }
  const Vec2 room = m_wish.room;
  if (m_wish.overflow == Label::Wrap && room.x > 0) breakRows(room.x);
  if (m_wish.overflow == Label::Shrink && room.x > 0 && room.y > 0 && m_natural.x > 0) {
    // Letters don't fill the first line's upper and the last one's lower end.
    const float tall = std::max(m_natural.y - 0.4f * m_wish.size, 0.1f);
    // Never enlarges. At size 24, one Latin line of 250 by 28.8 in a room of 200 by 30 counts as
    // 19.2 tall, and the width decides: the scale is 0.8.
    const float scale = std::min({1.f, room.x / m_natural.x, room.y / tall});
    for (Sign& s : m_signs) {
      s.width *= scale;
      s.inset *= scale;
      s.size *= scale;
    }
    for (Row& r : rows) r.width *= scale;
  }

  float height = 0;
  for (const Row& r : rows) height += pitch(r.from, r.to);
  m_height = height;
  // Wrapped text that is too tall starts at the upper edge, so its beginning stays in view. Other
  // text is centred: 60 high in a room of 100, it runs from 80 down to 20.
  const bool fromTop = m_wish.overflow == Label::Wrap && height > room.y && room.y > 0;
  float y = fromTop ? room.y : (room.y + height) / 2;
  for (const Row& r : rows) {
    const float high = pitch(r.from, r.to);
    float size = 0;
    for (size_t i = r.from; i < r.to; ++i) size = std::max(size, m_signs[i].size);
    float x = m_wish.align == Label::Left ? 0 : (room.x - r.width) * (m_wish.align == Label::Right ? 1 : 0.5f);
    // The row's largest letters set the line for all, so mixed sizes stand on one. 0.36 is half
    // the height of capitals that draw() uses; pictures count with their whole height.
    const float base = y - high / 2 - size * (m_wish.face->pictures() ? 0.5f : 0.36f);  // capitals in the middle
    for (size_t i = r.from; i < r.to; ++i) {
      m_signs[i].x = x + m_signs[i].inset;
      m_signs[i].y = base;
      x += m_signs[i].width;
    }
    y -= high;
  }
}

void Typeset::draw(Painter& p, Vec2 at, const Color& color, float& lastScale) const {
  const Painter::Frame& f = p.frame();
  const float scaleX = std::hypot(f.xx, f.xy), scaleY = std::hypot(f.yx, f.yy), scale = std::max(scaleX, scaleY);
  const bool plain = f.upright() && f.xx > 0 && f.yy < 0 && std::abs(scaleX - scaleY) < 0.02f * scale;
  const Typeface::Look& look = m_wish.face->look;
  // The first drawing has no earlier scale to compare with and counts as resting. The comparison
  // must come before lastScale is overwritten.
  const bool growing = !p.wholePixels() && lastScale > 0 && std::abs(scale / lastScale - 1) > 0.0005f;
  lastScale = scale;
  const float left = std::round(f.x(at.x, at.y)), bottom = std::round(f.y(at.x, at.y));

  if (m_wish.face->pictures()) {
    const float height = m_wish.face->pictureHeight();
    for (const Sign& s : m_signs) {
      if (!s.picture) continue;
      // A colour from the markup replaces the label's but is multiplied by its alpha, so both fade
      // together.
      p.paint(s.style.color < 0 ? color : m_colors[size_t(s.style.color)] * Color{1, 1, 1, color.a});
      const float k = s.size / height;
      p.rectangle(s.picture->pixels ? s.picture->pixels->patch() : whitePatch(),
                  {at.x + s.x, at.y + s.y, s.picture->size.x * k, s.picture->size.y * k}, {0, 0, 1, 1}, {});
    }
    p.paint(p.own());
    return;
  }

  // Paints all pieces once, moved by `by` in shares of their size; `flat` takes the place of the
  // text's colours and the gradient.
  const auto layer = [&](bool outlined, Vec2 by, const Color* flat) {
    for (const Sign& s : m_signs) {
      if (!s.piece) continue;
      int pixels = std::clamp(int(std::lround(s.size * scale)), 1, 200);
      if (growing) pixels = sizeNear(pixels);
      // A thin outline keeps at least one pixel: 0.02 at 20 pixels would round to 0.
      const int outline = outlined ? std::max(1, int(std::lround(look.outline * float(pixels)))) : 0;
      const Drawn& d = Typeface::draw(*s.piece, pixels, outline);
      if (!d.width) continue;
      Color upper, lower;
      if (flat) {
        p.paint(*flat * Color{1, 1, 1, color.a});
      } else {
        p.paint(s.style.color < 0 ? color : m_colors[size_t(s.style.color)] * Color{1, 1, 1, color.a});
        if (!(look.top == look.bottom)) {  // from the height of capitals down to the line
          const float capital = 0.72f * float(pixels);
          // At 50 pixels capitals are 36 high: a letter reaching 36 above the line starts with the
          // top colour, one reaching 18 with an even mix.
          upper = mixColors(look.bottom, look.top, float(-d.top) / capital);
          lower = mixColors(look.bottom, look.top, float(-d.top - d.height) / capital);
        } else {
          upper = lower = look.top;
        }
      }
      const float x = s.x + by.x * s.size, y = s.y + by.y * s.size;
      const float unit = s.size / float(pixels);  // of one of its pixels
      // Past 200 pixels the piece is smaller than its place on the screen and must be stretched,
      // so it can't be set pixel by pixel.
      if (plain && !growing && std::abs(unit * scale - 1) < 0.05f) {
        // From a corner that all letters share: moving, they keep their distances.
        const float l = left + std::round(x * f.xx) + float(d.left), t = bottom + std::round(y * f.yy) + float(d.top);
        p.letter(d.patch, l, t, l + float(d.width), t + float(d.height), upper, lower);
      } else {
        p.rectangle(d.patch,
                    {at.x + x + float(d.left) * unit, at.y + y - float(d.top + d.height) * unit, float(d.width) * unit,
                     float(d.height) * unit},
                    {0, 0, 1, 1}, upper);
      }
    }
  };
  // Whole layers from back to front: letter by letter, one's outline would cover its neighbour's
  // face.
  if (!(look.shadow == Vec2{})) layer(look.outline > 0, look.shadow, &look.shadowColor);
  if (look.outline > 0) layer(true, {}, &look.outlineColor);
  layer(false, {}, nullptr);
  p.paint(p.own());
}

// A sign answers from 0.35 of its size below its line to one size above it; where no link is hit,
// the result is empty.
std::string Typeset::linkAt(Vec2 at) const {
  for (const Sign& s : m_signs)
    if (s.style.link >= 0 && at.x >= s.x && at.x < s.x + s.width && at.y >= s.y - 0.35f * s.size && at.y < s.y + s.size)
      return m_links[size_t(s.style.link)];
  return {};
}

}  // namespace eng
