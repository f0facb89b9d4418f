#pragma once

#include "engine/draw/widget.h"

namespace eng {

struct Camera;

struct Pointer {
  int id = 0;
  Vec2 pos, delta;                              // pixels from the lower left corner; delta: movement of this frame
  bool down = false, held = false, up = false;  // down, up: began or ended in this frame
};

namespace input {
std::vector<Pointer> pointers();  // those that touch the screen, or did so until this frame
Pointer pointer();                // the first finger or the left mouse button, wherever it was last
bool overWidget(int pointer = 0);
bool key(std::string_view name);  // went down in this frame: "back", "f1"; not while a text field is being filled
bool anyKey();
}  // namespace input

// Takes touches in its object's rectangle, drawn or not, so that nothing below gets them. While it is off or not
// `touchable`, or a panel above it is not, they pass through. `up` comes wherever the finger is lifted, `click` after
// it if that is still here. A drag goes to the nearest Touch upwards that cares, and the one that was pressed first
// then gets `up` and no `click`.
struct Touch : Component {
  bool touchable = true;
  Event<> click;
  Event<const Pointer&> down, up, enter, exit, dragBegin, drag, dragEnd;

  bool takesTouches() const;
  bool needsRect() const override { return true; }
  FIELDS(touchable, click, down, up, enter, exit, dragBegin, drag, dragEnd)

 protected:
  // These call the handlers; an override calls its base's first.
  virtual void onDown(const Pointer& p) { down(p); }
  virtual void onUp(const Pointer& p) { up(p); }
  virtual void onClick() { click(); }
  virtual void onEnter(const Pointer& p) { enter(p); }
  virtual void onExit(const Pointer& p) { exit(p); }
  virtual void onDragBegin(const Pointer& p) { dragBegin(p); }
  virtual void onDrag(const Pointer& p) { drag(p); }
  virtual void onDragEnd(const Pointer& p) { dragEnd(p); }
  virtual void onWheel(Vec2 /*steps*/) {}
  virtual bool caresForDrag(Vec2 /*way*/) const { return dragBegin || drag || dragEnd; }
  virtual void refresh() {}       // before each frame is drawn: shows what the members say
  Vec2 toOwn(Vec2 pixels) const;  // in the object's units

 private:
  friend struct Fingers;
  bool open() const { return touchable && enabled() && object().active(); }  // but for the panels above it
  Ref<Camera> m_camera;                                                      // that showed it when it was touched last
};

struct Look {
  Ref<Picture> picture;  // none: the image keeps its own
  Color color;           // becomes the image's tint
  FIELDS(picture, color)
};

// One button at most is pressed in the whole client. A click on one that is not `interactable` is lost.
struct Button : Touch {
  bool interactable = true;
  Ref<Image> image;  // none: the one on the own object
  Look normal, hover, pressed{{}, {0.75f, 0.75f, 0.75f, 1}}, disabled{{}, {0.6f, 0.6f, 0.6f, 1}};
  float fade = 0.1f;

  void show(const Look&);  // at once, until the state changes; cheap to repeat
  bool held() const;       // pressed, and the finger still on it
  FIELDS_ON(Touch, interactable, image, normal, hover, pressed, disabled, fade)

 protected:
  void onClick() override;
  void refresh() override;

 private:
  Look look() const;
  void put(const Look&, float secs);
  Look m_last;                  // what the state asked for last
  Ref<Picture> m_own, m_shown;  // the image's own picture, and the look's that replaces it
  Color m_from, m_to;
  float m_left = 0, m_secs = 0;
  int64_t m_frame = -9;  // when it was seen last: what has just appeared does not fade
};

struct Toggle : Button {
  bool on = false;
  Ref<Object> mark;     // shown while it is on
  Event<bool> changed;  // by the player
  FIELDS_ON(Button, on, mark, changed)

 protected:
  void onClick() override;
  void refresh() override;
};

// The handle moves along the longer side of the own rectangle, upwards or to the right.
struct Slider : Button {
  float value = 0;  // 0 to 1
  Ref<Object> handle;
  Event<float> changed;  // by the player
  FIELDS_ON(Button, value, handle, changed)

 protected:
  void onDown(const Pointer&) override;
  void onDrag(const Pointer&) override;
  bool caresForDrag(Vec2) const override { return true; }
  void refresh() override;

 private:
  void moveTo(Vec2 pixels);
  float m_grip = 0;  // where the handle was taken
};

// Moves `content` below its own rectangle: with the finger, on by itself when it is let go, a little past the ends and
// back. Code may move the content or set `place`; the other one follows.
struct ScrollView : Touch {
  Ref<Object> content;
  Vec2 place{0, 1};  // {0, 1}: the upper left end
  bool horizontal = false, vertical = true;
  bool bounded = true;  // false: nothing pulls the content back, so code may slide it in from afar
  Ref<Slider> bar;      // follows and leads; none is needed
  Event<Vec2> changed;

  void stop();  // what is left of the movement
  FIELDS_ON(Touch, content, place, horizontal, vertical, bounded, bar, changed)

 protected:
  void onCreate() override;
  void onDragBegin(const Pointer&) override;
  void onDrag(const Pointer&) override;
  void onDragEnd(const Pointer&) override;
  void onWheel(Vec2 steps) override;
  bool caresForDrag(Vec2 way) const override;
  void refresh() override;

 private:
  friend struct Fingers;
  struct Room {  // how far the content may move from where it is: left and down (0 or less), right and up
    Vec2 least, most;
  };
  Room room() const;
  Vec2 beyond() const;  // how far it stands past its ends
  void moveBy(Vec2);
  void glide(float dt);
  void apply();    // place
  void measure();  // the way back: place, from where the content is
  void report();
  Vec2 m_speed, m_grip, m_pulled, m_lastPlace{0, 1}, m_lastSize;
  Vec3 m_lastPos;
  float m_lastBar = 0;
  bool m_dragged = false, m_byPlayer = false, m_begun = false;
};

// A line of text that the player writes. `submitted` comes when the writing ends: by Enter, by a touch elsewhere, or
// when code takes `focused` away.
struct TextField : Button {
  std::string text;
  Ref<Label> label;  // none: the first below. What others write there is the hint while the field is empty
  void setHint(std::string_view words) { m_hint = words; }  // the same, also while a text is shown or for no words
  bool password = false, focused = false;
  int limit = 0;  // letters; 0: any number
  Event<std::string> changed, submitted;
  FIELDS_ON(Button, text, label, password, limit, changed, submitted)

 protected:
  void onDown(const Pointer&) override;
  void onClick() override;
  void refresh() override;

 private:
  friend struct Writing;
  std::string shown(size_t from, size_t to) const;  // that part of the text, as dots if it is a password
  float widthOf(std::string_view) const;            // on the label
  float begin(std::string_view seen) const;         // where such a text begins, from the label's left side
  size_t fit(size_t caret);
  void showCaret();
  size_t m_caret = 0, m_from = 0;  // in bytes; m_from: the first that is seen while the text is wider than its label
  double m_moved = 0;              // when the caret did: it does not blink at once
  std::string m_hint, m_shown;
  Ref<Object> m_line;  // the caret
  Vec2 m_pressed;
  bool m_begun = false;
};

// Shows the chosen option on the first label below, and a list of them all when it is tapped.
struct Dropdown : Button {
  std::vector<std::string> options;
  int value = 0;       // below 0: none yet, and the label keeps what others write there
  Event<int> changed;  // by the player
  FIELDS_ON(Button, options, value, changed)

 protected:
  void onClick() override;
  void onDisable() override;
  void refresh() override;

 private:
  void open();
  void choose(int);
  Ref<Object> m_list;
};

}  // namespace eng
