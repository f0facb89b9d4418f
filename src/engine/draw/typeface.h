#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/picture.h"
#include "engine/draw/pixels.h"

namespace eng {

class Face;

// Letters that are always drawn as one: a letter with its marks, a digit, or a word. They are measured once, whatever
// their size, and drawn once for each size that is needed.
struct Piece {
  const Face* face;
  std::string text;
  uint8_t style;   // bold 1, italic 2
  uint8_t script;  // as scriptOf
  float advance;   // to the next one, in shares of the letters' size
};

struct Drawn {  // a piece in one size, white
  Patch patch;
  int left = 0, top = 0, width = 0, height = 0;  // pixels, from its place on the line; y grows downwards
};

enum Script : uint8_t { Latin, Chinese, Thai, Khmer, Burmese };
Script scriptOf(char32_t);
char32_t letterAt(std::string_view utf8, size_t& i);    // moves on; broken bytes become U+FFFD
size_t clusterEnd(std::string_view utf8, size_t from);  // letters with marks, and what shapes together

// What a Font asset holds: faces in the order in which they are asked for a letter, or pictures, and how letters look.
class Typeface {
 public:
  struct Look {
    float outline = 0;  // all lengths in shares of the letters' size
    Color outlineColor{0, 0, 0, 1};
    Vec2 shadow;
    Color shadowColor{0, 0, 0, 0.5f};
    Color top, bottom;  // multiply the text's colour at the upper and the lower end of its letters
  };
  static Typeface* named(std::string_view face);  // from common/fonts; throws when it is missing
  static Typeface* ofPictures(const std::vector<std::string>& letters, const std::vector<Ref<Picture>>&, float spacing,
                              float space);
  static const Typeface& house();

  Look look;
  float digits = 0;  // the width of each, in shares of the letters' size, or in units of pictures; 0: its own
  const Piece& piece(std::string_view text, uint8_t style) const;
  static const Drawn& draw(const Piece&, int pixels, int outline);
  static void tidy();  // sizes that were not used for some seconds give their room back

  bool pictures() const { return m_height > 0; }
  Ref<Picture> picture(char32_t) const;  // none: this letter is skipped
  float pictureHeight() const { return m_height; }
  float pictureSpacing() const { return m_spacing; }
  float pictureSpace() const { return m_space; }

 private:
  std::vector<const Face*> m_faces;
  std::map<char32_t, Ref<Picture>> m_pictures;
  float m_height = 0, m_spacing = 0, m_space = 0;
};

}  // namespace eng
