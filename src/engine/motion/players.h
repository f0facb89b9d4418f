#pragma once

#include "engine/ui/widget.h"

namespace eng {

struct Bones : Asset {
  std::vector<std::string> animations, skins;
};
struct Track {
  std::string animation;
  float time = 0, length = 0.5f;
  bool loop = false;
  Event<> done;
};  // done: after every loop
struct Skeleton : Widget {
  Ref<Bones> bones;
  std::string skin, animation;
  bool loop = true;
  float speed = 1;
  Event<Track&> started, done;
  Event<Track&, std::string> key;  // key: a named event
  bool ready() const;
  void reload();
  Track& play(int track, std::string_view, bool loop);
  Track& queue(int track, std::string_view, bool loop, float delay = 0);
  Track* current(int track = 0);
  void clear(int track = -1);
  void resetPose();
  void step(float dt);
  Vec2 bone(std::string_view) const;  // higher tracks win
  FIELDS_ON(Widget, bones, skin, animation, loop, speed)
};
struct Particles : Widget {  // looks only: no events; owners count `duration`
  Ref<Picture> picture;
  float duration = 0.5f, life = 0.5f, size = 32, rate = 20, speed = 100, spread = 360, gravity = 0;
  bool loops = false, atOnce = true;
  void play();
  void stop(bool clear = false);
  void step(float dt);
  bool playing() const;  // with the Particles below
  FIELDS_ON(Widget, picture, duration, life, size, rate, speed, spread, gravity, loops, atOnce)
};
struct FrameClip : Asset {
  std::vector<Ref<Picture>> pictures;
  float rate = 20;
  bool loop = false;
  FIELDS(pictures, rate, loop)
};
struct FramePlayer : Component {
  Ref<FrameClip> clip;
  int frame = 0;
  float speed = 1;
  Event<> finished;  // on the Image beside it; rests while disabled
  void play();
  bool playing() const;
  FIELDS(clip, speed, finished) METHODS(play)
};

}  // namespace eng
