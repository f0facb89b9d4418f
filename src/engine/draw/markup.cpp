/*
 * Splits a label's text into runs of one style, following tags in angle or square brackets.
 * Typeset::read() looks for a bracket pair, lets angle() or square() judge what is inside, and
 * passes the text before an accepted tag to add() with the style that held until then. Opened
 * styles wait in a list, from which the current style is worked out anew after each tag. What
 * isn't understood as a tag stays in the text, brackets included.
 */
#include <algorithm>

#include "engine/draw/typeset.h"

namespace eng {

namespace {

std::string lower(std::string_view s) {
  std::string l(s);
  for (char& c : l)
    if (c >= 'A' && c <= 'Z') c = char(c + 32);
  return l;
}

// RRGGBB or RRGGBBAA
bool hexColor(std::string_view s, Color& c) {
  if (s.size() != 6 && s.size() != 8) return false;
  float v[4] = {0, 0, 0, 1};
  for (size_t i = 0; i < s.size(); ++i) {
    const char l = s[i] >= 'A' && s[i] <= 'F' ? char(s[i] + 32) : s[i];
    const int digit = l >= '0' && l <= '9' ? l - '0' : l >= 'a' && l <= 'f' ? l - 'a' + 10 : -1;
    if (digit < 0) return false;
    // The first digit of a pair counts 16 times, the second is added: "80" gives 128 / 255, about
    // 0.502. `c` is written only when the digits have proved right, so a failed try leaves it
    // alone.
    v[i / 2] = i % 2 ? v[i / 2] + float(digit) / 255 : float(digit * 16) / 255;
  }
  c = {v[0], v[1], v[2], v[3]};
  return true;
}

bool namedColor(std::string_view name, Color& c) {
  static constexpr std::pair<std::string_view, std::string_view> names[] = {
      {"aqua", "00ffff"},      {"black", "000000"},   {"blue", "0000ff"},    {"brown", "a52a2a"},  {"cyan", "00ffff"},
      {"darkblue", "0000a0"},  {"fuchsia", "ff00ff"}, {"green", "008000"},   {"grey", "808080"},   {"gray", "808080"},
      {"lightblue", "add8e6"}, {"lime", "00ff00"},    {"magenta", "ff00ff"}, {"maroon", "800000"}, {"navy", "000080"},
      {"olive", "808000"},     {"orange", "ffa500"},  {"purple", "800080"},  {"red", "ff0000"},    {"silver", "c0c0c0"},
      {"teal", "008080"},      {"white", "ffffff"},   {"yellow", "ffff00"}};
  for (const auto& [known, hex] : names)
    if (known == name) return hexColor(hex, c);
  return false;
}

}  // namespace

// One parser for both markups: what opens a style stands on a stack until it is closed.
void Typeset::read() {
  // Other changes nothing about the look. It is there so that a closing material tag finds its
  // partner and both vanish from the text.
  enum Kind { Bold, Italic, Size, Tint, Link, Other };
  struct Open {
    Kind kind;
    float size;
    // The place in m_colors or m_links, or -1 for a colour tag without a value.
    int index;
  };
  std::vector<Open> open;
  Style style;
  const auto restyle = [&] {
    style = {};
    // Later entries win, so a colour within a colour holds until it is closed, and then the outer
    // one is back. An index of -1 keeps the outer colour.
    for (const Open& o : open) {
      if (o.kind == Bold) style.face |= 1;
      if (o.kind == Italic) style.face |= 2;
      if (o.kind == Size) style.size = o.size;
      if (o.kind == Tint && o.index >= 0) style.color = o.index;
      if (o.kind == Link) style.link = o.index;
    }
  };
  const auto color = [&](const Color& c) {
    m_colors.push_back(c);
    open.push_back({Tint, 0, int(m_colors.size()) - 1});
    return true;
  };
  // Takes out the last opened style of this kind even if others were opened after it: after
  // "<b><i></b>" italic remains. With nothing to close it says false, and the tag is shown as
  // text.
  const auto close = [&](Kind kind) {
    for (size_t i = open.size(); i-- > 0;)
      if (open[i].kind == kind) {
        open.erase(open.begin() + long(i));
        return true;
      }
    return false;
  };
  const auto angle = [&](std::string_view inner) {
    const std::string tag = lower(inner);
    const size_t eq = tag.find('=');
    // Cut from the text as written and not from the lowered tag, because the case of a link's
    // target has to be kept.
    std::string_view value = eq == std::string::npos ? std::string_view() : inner.substr(eq + 1);
    while (!value.empty() && (value.front() == '"' || value.front() == '\'')) value.remove_prefix(1);
    while (!value.empty() && (value.back() == '"' || value.back() == '\'')) value.remove_suffix(1);
    Color c;
    if (tag == "b") return open.push_back({Bold, 0, 0}), true;
    if (tag == "i") return open.push_back({Italic, 0, 0}), true;
    if (tag == "/b") return close(Bold);
    if (tag == "/i") return close(Italic);
    if (tag == "/size") return close(Size);
    if (tag == "/color") return close(Tint);
    if (tag == "/a") return close(Link);
    if (tag == "/material") return close(Other);
    if (tag.starts_with("material=")) return open.push_back({Other, 0, 0}), true;
    if (tag.starts_with("size=")) {
      float size = 0;
      for (const char d : value) {
        if (d < '0' || d > '9') return false;
        size = size * 10 + float(d - '0');
      }
      // Kept as a share of the label's own size: 40 in a label of 20 gives 2. Above 1000 it is
      // cut, and a label without a size gets 1.
      return open.push_back({Size, m_wish.size > 0 ? std::min(size, 1000.f) / m_wish.size : 1, 0}), true;
    }
    if (tag.starts_with("color=")) {
      if (value.empty()) return open.push_back({Tint, 0, -1}), true;
      // An unknown colour falls through to the false at the end, so its tag stays readable.
      if (value.front() == '#' ? hexColor(value.substr(1), c) : namedColor(lower(value), c)) return color(c);
    }
    if (tag.starts_with("a href=")) {
      m_links.emplace_back(value);
      return open.push_back({Link, 0, int(m_links.size()) - 1}), true;
    }
    return false;
  };
  const auto square = [&](std::string_view inner) {
    const std::string tag = lower(inner);
    Color c;
    if (tag == "b") return open.push_back({Bold, 0, 0}), true;
    if (tag == "i") return open.push_back({Italic, 0, 0}), true;
    if (tag == "/b") return close(Bold);
    if (tag == "/i") return close(Italic);
    if (tag == "-") return close(Tint);
    // Whatever else stands in square brackets counts as a colour if it is 6 or 8 hex digits.
    return hexColor(inner, c) && color(c);
  };

  const std::string_view all = m_wish.text;
  if (m_wish.markup == Label::Plain) return add(all, style);
  const bool angles = m_wish.markup == Label::Angle;
  size_t done = 0;
  for (size_t i = all.find(angles ? '<' : '['); i != std::string_view::npos; i = all.find(angles ? '<' : '[', i)) {
    const size_t end = all.find(angles ? '>' : ']', i);
    // A bracket that isn't closed ends the search, and the rest goes out as text below.
    if (end == std::string_view::npos) break;
    const std::string_view before = all.substr(done, i - done), inner = all.substr(i + 1, end - i - 1);
    const Style old = style;
    if (!(angles ? angle(inner) : square(inner))) {
      // Moves on by one character and leaves `done` behind, so the bracket goes out with the next
      // piece. In "a < b <i>c" the first try reads " b <i" and fails, and the second one finds the
      // tag.
      ++i;
      continue;
    }
    // In "a<b>c</b>" the "a" goes out plain at the first tag and the "c" bold at the second. So
    // the old style is needed here, and restyle() may come only afterwards.
    add(before, old);
    restyle();
    done = i = end + 1;
  }
  add(all.substr(done), style);
}

}  // namespace eng
