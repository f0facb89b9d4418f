#pragma once

#include "engine/motion/animator.h"
#include "engine/motion/keys.h"
#include "engine/scene/calls.h"

namespace eng {

// What a controller's text says, ready to play. Only this folder includes it.
struct Controller::Content {
  struct Track {
    std::string of, type, field;  // type "Object": one of an object's own attributes
    std::vector<MotionKey> keys;
  };
  struct Event {
    float at = 0;
    scene::Call call;
  };
  struct Condition {
    std::string parameter, is;  // ">=" and so on
    float value = 0;
  };
  struct Go {
    size_t to = 0;
    float at = 0;  // a share of the run
    std::vector<Condition> when;
  };
  struct Script {
    std::string type;
    std::vector<std::pair<std::string, std::string>> fields;
  };
  struct State {
    std::string name, speedBy;  // speedBy: a parameter
    float length = 0, speed = 1;
    bool loops = false;
    int layer = 0;
    std::vector<Track> tracks;
    std::vector<Event> events;
    std::vector<Script> scripts;
    std::vector<Go> goes;
  };
  uint64_t number;  // each has its own
  std::string folder;
  std::vector<State> states;
  std::vector<Go> always;  // from any state

  const State* find(std::string_view name, int layer) const;  // "": where the layer begins
};

}  // namespace eng
