#pragma once

#include "engine/core/number.h"
#include "engine/ui/widget.h"

namespace eng {

struct By {
  ENUM(Kind, uint8_t, Game, Real, Fixed)
};             // which clock
class Tween {  // a handle; options chain
 public:
  Tween& ease(Ease::Kind);
  Tween& ease(const Curve&);
  Tween& delay(float);
  Tween& loops(int n, bool backAndForth = false);  // -1: for ever
  Tween& relative();
  Tween& only(char axis);
  Tween& clock(By::Kind);
  Tween& speed(float);
  Tween& id(std::string_view);
  Tween& onStart(Callback<void()>);
  Tween& onUpdate(Callback<void()>);
  Tween& onDone(Callback<void()>);
  bool running() const;
  void kill();
  void finish();
  operator Wait() const;  // finish: the end value, then onDone
 protected:
  uint64_t m_id = 0;
};
struct Sequence : Tween {  // with: begins with the step before it. Give a sequence its own options last
  Sequence();
  Sequence& then(Tween);
  Sequence& with(Tween);
  Sequence& at(float second, Tween);
  Sequence& wait(float);
  Sequence& call(Callback<void()>);
};
namespace tween {
Tween move(Ref<Object>, Vec3 to, float secs);
Tween moveWorld(Ref<Object>, Vec3 to, float secs);
Tween moveAnchored(Ref<Object>, Vec2 to, float secs);
Tween scale(Ref<Object>, Vec3 to, float secs);
Tween turn(Ref<Object>, Vec3 degrees, float secs);  // the full way round, never the shortest
Tween jump(Ref<Object>, Vec3 to, float height, int jumps, float secs);
Tween punch(Ref<Object>, Vec3 scaleBy, float secs, int swings, float elastic);
Tween path(Ref<Object>, std::vector<Vec3>, float secs);
Tween fade(Ref<Widget>, float alpha, float secs);
Tween fade(Ref<Panel>, float alpha, float secs);
Tween color(Ref<Widget>, Color, float secs);
Tween fill(Ref<Image>, float to, float secs);
Tween value(Ref<Thing> owner, float from, float to, float secs, Callback<void(float)> write);
Tween call(Ref<Thing> owner, float secs, Callback<void()>);
bool running(std::string_view id);
void kill(std::string_view id);
bool runningOn(Ref<Thing>);
void killOn(Ref<Thing>);
void killAll();
inline By::Kind defaultClock = By::Game;  // Game again with each new scene
}  // namespace tween
struct ComponentTween : Component {  // placed by a scene; runs while enabled
  ENUM(Style, uint8_t, Once, Loop, PingPong)
  float duration = 0.3f, delay = 0;
  Style style = Once;
  Ease::Kind ease = Ease::Linear;
  Curve curve;
  bool realTime = true;
  Event<> finished;
  void play(bool forward = true);
  void reset();
  virtual void show(float t) = 0;  // reset: back to the start, enabled stays
  FIELDS(duration, delay, style, ease, curve, realTime, finished) METHODS(play, reset)
};
struct MoveTween : ComponentTween {
  Vec3 from, to;
  void show(float) override;
  FIELDS_ON(ComponentTween, from, to)
};
struct ScaleTween : ComponentTween {
  Vec3 from{1, 1, 1}, to{1, 1, 1};
  void show(float) override;
  FIELDS_ON(ComponentTween, from, to)
};
struct TurnTween : ComponentTween {
  Vec3 from, to;
  void show(float) override;
  FIELDS_ON(ComponentTween, from, to)
};
struct ColorTween : ComponentTween {
  Color from, to;
  void show(float) override;
  FIELDS_ON(ComponentTween, from, to)
};
struct FadeTween : ComponentTween {
  float from = 1, to = 1;
  void show(float) override;
  FIELDS_ON(ComponentTween, from, to)
};

}  // namespace eng
