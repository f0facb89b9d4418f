#pragma once

#include "engine/assets/asset.h"
#include "engine/core/object.h"

namespace eng {

struct Motion {
  std::string name;
  float time = 0, length = 0.5f;
  bool loops = false;
};                             // time 1 is one full run; it grows on
struct Controller : Asset {};  // states, tracks, transitions: from the scene or a file of its own
struct Animator : Component {
  Ref<Controller> controller;
  float speed = 1;
  Event<std::string> entered, left;  // with the state's name
  void play(std::string_view state, float time = 0, int layer = 0);
  void step(float dt);  // step(0): the new pose shows in this frame
  Motion state(int layer = 0) const;
  float lengthOf(std::string_view state) const;
  float lengthOf(int state) const;
  void set(std::string_view parameter, float value);
  float get(std::string_view parameter) const;
  void trigger(std::string_view parameter);
  FIELDS(controller, speed, entered, left)
};
struct StateScript : Thing {  // named by a state: script="Dealer.Behaviour"; registered like a component
  virtual void onEnter(Animator&, const Motion&) {}
  virtual void onStep(Animator&, const Motion&) {}
  virtual void onExit(Animator&, const Motion&) {}
};

}  // namespace eng
