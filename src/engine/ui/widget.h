#pragma once

#include "engine/core/object.h"
#include "engine/draw/picture.h"

namespace eng {

class Canvas;

struct Widget : Component {
  Color color, tint;
  int depth = 0;
  Ref<Material> material;          // colour, tint and the panels' alpha multiply
  virtual Vec2 preferred() const;  // the size that Grid gives it
  virtual void draw(Canvas&);      // once for each camera that sees it; changes nothing in the game
  FIELDS(color, tint, depth, material)
};
struct Image : Widget {  // every picture: screens, atlas sprites, icons, fish
  ENUM(From, uint8_t, Left, Right, Bottom, Top, Around)
  Ref<Picture> picture;
  Ref<Atlas> atlas;
  float fill = 1;
  From fillFrom = Left;
  bool tiled = false;  // a picture with a border stretches in its middle
  void show(std::string_view nameInAtlas);
  void nativeSize();  // nativeSize: the size only, the pivot stays
  FIELDS_ON(Widget, picture, atlas, fill, fillFrom, tiled)
};
struct Label : Widget {
  ENUM(Markup, uint8_t, Plain, Angle,
       Square)  // Angle: <b> <i> <size=20> <color=#RRGGBBAA> <a href=x>. Square: [RRGGBB]..[-] [b]..[/b]
  ENUM(Align, uint8_t, Left, Center, Right)
  ENUM(Overflow, uint8_t, Shrink, Wrap, Run)
  std::string text;
  Ref<Font> font;
  float fontSize = 24, spacing = 0;
  Markup markup = Plain;
  Align align = Center;
  Overflow overflow = Shrink;  // spacing: % of size
  Event<std::string> link;
  Vec2 preferred() const override;  // unwrapped, without tags
  FIELDS_ON(Widget, text, font, fontSize, spacing, markup, align, overflow, link)
};
struct Panel : Component {  // for all below it; clips to its own rectangle, even a turned one
  float alpha = 1;
  int depth = 0;
  bool clips = false, touchable = true;
  Vec2 clipOffset;
  FIELDS(alpha, depth, clips, touchable, clipOffset)
};
struct Screen : Panel {  // a root: fills the view of the camera that shows its layer; equal heights mean scale 1
  float height = 640, minWidth = 0;
  FIELDS_ON(Panel, height, minWidth)
};
struct Grid : Component {
  Vec2 cell, gap;
  int columns = 0;
  void layout();
  FIELDS(cell, gap, columns)
};  // cell 0: preferred sizes; columns 0: one row; layout: now

}  // namespace eng
