#pragma once

#include <map>

#include "engine/draw/camera.h"
#include "engine/ui/touch.h"

// What the files of this folder share about input. Nobody else includes it.
namespace eng {

// Turns what the device sends into the events of touched objects, once a frame.
struct Fingers {
  struct Raw {
    int id;
    Vec2 pos;
    bool held, hovers;
  };
  struct Finger {
    Pointer seen;
    bool hovers = false, changed = false, waits = false;  // waits: the rest of what it did belongs to the next frame
    Vec2 from;                                            // where it was before this frame, or went down
    Ref<Object> over, pressed, dragged;
    Ref<Camera> camera;
    Vec2 start;
    bool clicks = false;
  };
  struct Key {  // one of the two
    std::string name, letters;
  };
  struct Wheel {
    Vec2 pos, steps;
  };

  std::vector<Raw> raw;
  std::map<int, Finger> all;
  std::vector<Key> keys;
  std::vector<Wheel> wheels;
  std::vector<std::string> down;  // keys of this frame
  Pointer first;                  // pointer 0 as it was last
  Ref<Object> button;             // the one that is pressed in the whole client

  static Fingers& it();
  void step();                                    // the frame's input
  Ref<Object> at(Vec2 pos, Ref<Camera>& camera);  // what takes a touch there, and the camera that shows it
  bool isOver(const Object&) const;               // any of them
  const std::vector<Ref<Touch>>& touches();       // on active objects
  static std::vector<Ref<Touch>> touchesOn(const Ref<Object>&);
  void refresh();  // before drawing

 private:
  void take();
  void move(Finger&, Vec2 pos, bool present);
  void press(Finger&);
  void drag(Finger&);
  void lift(Finger&);
  void turnWheels();
  void sendKeys();
  static Ref<Object> dragTarget(const Ref<Object>& from, Vec2 way);

  uint64_t m_changes = 0;
  std::vector<Ref<Touch>> m_touches;  // on active objects
  std::vector<Ref<Label>> m_labels;   // their links are touched too
};

// The one text field that is being filled. It gets keys and letters before the game does.
struct Writing {
  static void begin(TextField&);
  static bool key(std::string_view name);  // false: nothing is being filled
  static void add(std::string_view letters);
  static void follow();  // `focused`, which code may set, and whether the field is still there
  static void leave(const Ref<Object>& pressed);
};

}  // namespace eng
