#pragma once

#include "engine/ui/widget.h"

namespace eng {

struct Pointer {
  int id = 0;
  Vec2 pos, delta;
  bool down = false, held = false, up = false;
};  // pixels; delta: movement of this frame
namespace input {
std::vector<Pointer> pointers();
Pointer pointer();  // the left mouse button is touch 0
bool overWidget(int pointer = 0);
bool key(std::string_view name);  // key went down in this frame: "back", "f1"
}  // namespace input
struct Touch : Component {
  bool touchable = true;
  Event<> click;
  Event<const Pointer&> down, up, enter, exit, dragBegin, drag, dragEnd;
  FIELDS(touchable, click, down, up, enter, exit, dragBegin, drag, dragEnd)
};  // takes touches in its object's rectangle, drawn or not
struct Look {
  Ref<Picture> picture;
  Color color;
  FIELDS(picture, color)
};  // no picture: the image keeps its own
struct Button : Touch {
  bool interactable = true;
  Ref<Image> image;
  Look normal, hover, pressed, disabled;
  float fade = 0.1f;
  void show(const Look&);
  FIELDS_ON(Touch, interactable, image, normal, hover, pressed, disabled, fade)
};  // show: at once; cheap to repeat
struct Toggle : Button {
  bool on = false;
  Ref<Object> mark;
  Event<bool> changed;
  FIELDS_ON(Button, on, mark, changed)
};
struct Slider : Touch {
  float value = 0;
  Ref<Object> handle;
  Event<float> changed;
  FIELDS_ON(Touch, value, handle, changed)
};
struct ScrollView : Touch {
  Ref<Object> content;
  Vec2 place{0, 1};
  bool horizontal = false, vertical = true;
  Event<Vec2> changed;  // place {0, 1}: the top
  FIELDS_ON(Touch, content, place, horizontal, vertical, changed)
};
struct TextField : Touch {
  std::string text;
  Ref<Label> label;
  bool password = false, focused = false;
  int limit = 0;
  Event<std::string> changed, submitted;
  FIELDS_ON(Touch, text, label, password, limit, changed, submitted)
};
struct Dropdown : Touch {
  std::vector<std::string> options;
  int value = 0;
  Event<int> changed;
  FIELDS_ON(Touch, options, value, changed)
};

}  // namespace eng
