#pragma once

#include "engine/draw/typeface.h"
#include "engine/draw/widget.h"

namespace eng {

class Painter;

// A label's text, ready to be drawn: its letters with their places, whatever size they get on the screen.
class Typeset {
 public:
  struct Wish {
    std::string text;
    const Typeface* face = nullptr;
    float size = 24, spacing = 0;
    Label::Markup markup = Label::Plain;
    Label::Align align = Label::Center;
    Label::Overflow overflow = Label::Shrink;
    Vec2 room;
    bool operator==(const Wish&) const = default;
  };
  explicit Typeset(Wish);

  const Wish& wish() const { return m_wish; }
  Vec2 natural() const { return m_natural; }  // unwrapped and not shrunk
  float height() const { return m_height; }   // of all lines as they are drawn
  // `scale` is kept from one picture to the next by whoever shows the text: while it changes, letters glide instead of
  // standing on whole pixels.
  void draw(Painter&, Vec2 lowerLeft, const Color&, float& scale) const;
  std::string linkAt(Vec2 fromLowerLeft) const;

 private:
  struct Style {
    uint8_t face = 0;  // bold 1, italic 2
    float size = 1;    // times the label's
    int color = -1, link = -1;
  };
  struct Sign {
    const Piece* piece = nullptr;
    Ref<Picture> picture;
    Style style;
    float x = 0, y = 0, size = 0, width = 0;                                 // y: of the line that it stands on
    float inset = 0;                                                         // from its place to where it begins
    enum Break : uint8_t { Never, Poor, Good, Space, Line } before = Never;  // may a line end in front of it?
  };
  void read();  // the markup
  void add(std::string_view plain, const Style&);
  void addPieces(std::string_view plain, const Style&, bool words);
  void place();
  float pitch(size_t from, size_t to) const;

  Wish m_wish;
  Vec2 m_natural;
  float m_height = 0;
  std::vector<Sign> m_signs;
  std::vector<Color> m_colors;
  std::vector<std::string> m_links;
};

}  // namespace eng
