#pragma once

#include "engine/assets/asset.h"

namespace eng {

class Pixels;
class Typeface;

// A .png or .jpg. `pictures.xml` beside them tells what the pixels can't:
//   <pictures density="1.5"><Picture name="plate" border="20 20 20 24" pivot="0.5 0"/></pictures>
// All lengths there are pixels of the file. With a density, the folder's pictures have that many pixels for each unit
// of a screen, and `size` and `border` below are already divided by it; a Picture may have its own. A missing one is a
// plate with its name on it, so comparing and measuring always work.
struct Picture : Asset {
  Vec2 size, pivot{0.5f, 0.5f};   // units; the pivot counts from the lower left corner, 0 to 1
  std::array<float, 4> border{};  // left, bottom, right, top: what keeps its size when the picture is stretched
  std::string texture;            // the file's name
  static Ref<Picture> decode(std::string_view file, std::string_view name);  // an icon; none when it is no picture
  static Ref<Picture> make(std::string_view name, int width, int height);    // transparent; for films and the like
  void fill(std::string_view rgba);  // all its pixels, 4 bytes each, from the upper left corner by rows
  Pixels* pixels = nullptr;          // the drawing side's
  ~Picture() override;
};

// Pictures that code picks by name, a .atlas file: <Atlas pixelSize="1" pictures="wild scatter symbol_*"/>
struct Atlas : Asset {
  float pixelSize = 1;                 // units of a widget for one pixel, when it takes its picture's size
  std::vector<Ref<Picture>> pictures;  // in stored order
  Ref<Picture> find(std::string_view name) const;
};

// How letters look. A .ttf or .otf is a font as it stands; letters that it lacks come from the faces in common/fonts.
// A .font file gives a face from common/fonts a look, all lengths as shares of the letters' size:
//   <Font face="title" outline="0.06" outlineColor="0.2 0.05 0 1" shadow="0.02 -0.05" shadowColor="0 0 0 0.5"
//         top="1 0.95 0.6 1" bottom="0.95 0.65 0.1 1"/>
// or makes letters of pictures, in the order of `letters`; others are skipped, a space has the width of `space`:
//   <Font letters="0123456789,x" pictures="gold_* gold_comma gold_times" spacing="-2" space="20"/>
// With `digits` each digit gets that width, so that a number that counts does not tremble.
// Labels without a font take common/house, which needs no file of its own.
struct Font : Asset {
  static Ref<Font> shaded(Ref<Font> like, Color top, Color bottom);  // the same letters in these colours
  Typeface* face = nullptr;                                          // the drawing side's
  ~Font() override;
};

// How a widget's pixels meet those below it, a .material file: <Material adds="true" brightness="1.5"/>
// All widgets with one material change together: copy() it for one of them.
struct Material : Asset {
  bool adds = false;     // light instead of paint
  float brightness = 1;  // above 1 it adds light to the widget's own
  Color tint;            // multiplies, as the widget's own does
  bool grey = false;     // its pictures lose their colours
  float dissolve = 0;    // 0 to 1: it is eaten away in patches until nothing is left
  std::array<float, 4> value(std::string_view key) const;
  void set(std::string_view key, std::array<float, 4>);
  Ref<Material> copy() const;

 private:
  std::vector<std::pair<std::string, std::array<float, 4>>> m_values;
};

}  // namespace eng
