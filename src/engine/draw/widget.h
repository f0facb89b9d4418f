#pragma once

#include "engine/core/object.h"
#include "engine/draw/picture.h"

namespace eng {

class Canvas;
class Typeset;

// What is seen. Set a member and the next frame shows it. Order of drawing, and backwards of touching: depth of the
// outermost panel, then of those inside, depth of the widget, place in the tree.
struct Widget : Component {
  Color color, tint;  // these two, the material's brightness and the panels' alpha multiply; above 1 they add light
  int depth = 0;
  Ref<Material> material;
  bool facesCamera = false;  // stands upright on the screen, however it and the camera are turned

  virtual Vec2 preferred() const;  // the size that Grid gives it
  virtual void draw(Canvas&) {}    // once for each camera that sees it; changes nothing in the game
  bool needsRect() const override { return true; }
  FIELDS(color, tint, depth, material, facesCamera)
};

// Every picture: screens, atlas sprites, icons, fish. Without picture and atlas it is a plain box in its colour.
struct Image : Widget {
  ENUM(From, uint8_t, Left, Right, Bottom, Top, Around)
  Ref<Picture> picture;  // one with a border stretches in its middle
  Ref<Atlas> atlas;
  float fill = 1;  // how much of it shows, beginning at `fillFrom`; Around: clockwise from the top
  From fillFrom = Left;
  bool tiled = false;
  float blur = 0;           // 0 to 1: smeared up and down, as a symbol on a running reel
  Rect window{0, 0, 1, 1};  // the part of the picture that shows, in shares; past its edges the picture repeats

  void show(std::string_view nameInAtlas);
  void nativeSize();  // the picture's own size; the pivot stays
  void draw(Canvas&) override;
  FIELDS_ON(Widget, picture, atlas, fill, fillFrom, tiled, blur, window)
};

// A text, in the middle of its rectangle's height. Latin with all Vietnamese marks, Chinese, Thai, Khmer and Burmese
// may stand in one line. Unknown tags are shown as they are.
struct Label : Widget {
  // Angle: <b> <i> <size=20> <color=red> <color=#RRGGBBAA> <a href=x>. Square: [RRGGBB]..[-] [b]..[/b]
  ENUM(Markup, uint8_t, Plain, Angle, Square)
  ENUM(Align, uint8_t, Left, Center, Right)
  ENUM(Overflow, uint8_t, Shrink, Wrap, Run)  // Wrap: what is higher than the rectangle begins at its top
  std::string text;
  Ref<Font> font;
  float fontSize = 24;
  float spacing = 0;  // between letters, in % of fontSize
  Markup markup = Plain;
  Align align = Center;
  Overflow overflow = Shrink;
  bool thousands = false;   // shows 1250000 as 1,250,000, and leaves `text` as it is; not for tags
  Event<std::string> link;  // the player touched <a href=x>

  Vec2 preferred() const override;             // unwrapped, without tags
  float height() const;                        // of its lines as they stand in its rectangle's width
  std::string linkAt(Vec2 inTheObject) const;  // "": there is none
  void draw(Canvas&) override;
  ~Label() override;
  FIELDS_ON(Widget, text, font, fontSize, spacing, markup, align, overflow, thousands, link)

 private:
  const Typeset& typeset() const;
  mutable Typeset* m_set = nullptr;  // of the last text that was asked for
  float m_scale = 0;                 // in which it was drawn last
};

// For all below it. Clips to its own rectangle, even a turned one.
struct Panel : Component {
  float alpha = 1;
  int depth = 0;
  bool clips = false;
  bool touchable = true;    // false: touches pass through everything below it
  Vec2 clipOffset;          // from its rectangle to what shows
  bool byDistance = false;  // among equal depths its children are drawn from the farthest to the nearest
  FIELDS(alpha, depth, clips, touchable, clipOffset, byDistance)
};

// A root: takes the size of the view of the camera that shows its layer, in units of which `height` fit from bottom to
// top. So where the heights are equal it has scale 1. It stays where the scene puts it: a camera that shakes shows.
struct Screen : Panel {
  float height = 640;
  float minWidth = 0;  // on a narrower screen it becomes higher instead

  void fit();  // now; each frame does it
  static Ref<Screen> first();
  Screen();
  ~Screen() override;
  bool needsRect() const override { return true; }
  FIELDS_ON(Panel, height, minWidth)

 protected:
  void onCreate() override { fit(); }
  void onStart() override { fit(); }
};

// Places its active children in rows, from its upper left corner, and gives them the cells' size. Works whenever
// something about them changes, so a child may be moved away between. Its own rectangle grows with what it holds.
struct Grid : Component {
  Vec2 cell;  // 0: each as large as it prefers
  Vec2 gap;
  int columns = 0;  // 0: one row

  void layout();  // now
  Grid();
  ~Grid() override;
  bool needsRect() const override { return true; }
  FIELDS(cell, gap, columns)

 private:
  friend struct GridStep;
  size_t stamp() const;  // of all that its layout depends on
  size_t m_stamp = 0;
  Vec2 m_least{-1, -1}, m_given;  // the rectangle that the scene gave it; the one that it has taken itself
};

}  // namespace eng
