#pragma once

#include "engine/core/number.h"
#include "engine/draw/widget.h"

namespace eng {

struct By {  // which clock: game time, real time, or fixed steps
  ENUM(Kind, uint8_t, Game, Real, Fixed)
};

// A running change of one value, made by the functions of `tween` below. This is a handle: copies mean the same tween,
// and on one that has ended every call does nothing. Options chain:
//
//   tween::scale(m_title, {1, 1, 1}, 0.3f).ease(Ease::OutBack).delay(0.5f).onDone({this, &Board::onTitleUp});
//
// It first moves in the frame after it was made and reads its start value when it begins. Two on one value both run.
// When its target is destroyed it ends without a word: no end value, no onDone.
class Tween {
 public:
  Tween() = default;
  explicit Tween(uint64_t id) : m_id(id) {}
  Tween& ease(Ease::Kind);
  Tween& ease(const Curve&);
  Tween& delay(float);                             // once, before the first run
  Tween& loops(int n, bool backAndForth = false);  // -1: for ever
  Tween& relative();                               // `to` is added to the start value
  Tween& only(char axis);                          // 'x', 'y' or 'z': the others are left to whoever moves them
  Tween& clock(By::Kind);
  Tween& speed(float);
  Tween& id(std::string_view);  // several may share one
  Tween& onStart(Callback<void()>);
  Tween& onUpdate(Callback<void()>);
  Tween& onDone(Callback<void()>);  // after the last run; never after a kill
  Tween& pause(bool on = true);     // it keeps its place and still counts as running
  bool paused() const;
  bool running() const;
  void kill();            // leaves the value as it is
  void finish();          // plays the rest at once: the end value, then onDone
  operator Wait() const;  // ends when it no longer runs

 protected:
  friend struct Sequence;
  uint64_t m_id = 0;
};

// Tweens one after the other or side by side, run as one. Finish each step's own options before adding it, and give the
// sequence its own last; its ease bends the whole (even where nothing is said). A step whose target is gone is left
// out; when no target is left the sequence ends like a tween that lost its own.
struct Sequence : Tween {
  Sequence();
  Sequence& then(Tween);              // after all before it
  Sequence& with(Tween);              // begins with the step before it
  Sequence& at(float second, Tween);  // from the start of the sequence
  Sequence& wait(float);
  Sequence& call(Callback<void()>);
};

namespace tween {
Tween move(Ref<Object>, Vec3 to, float secs);  // in its parent
Tween moveWorld(Ref<Object>, Vec3 to, float secs);
Tween moveAnchored(Ref<Object>, Vec2 to, float secs);
Tween scale(Ref<Object>, Vec3 to, float secs);
Tween turn(Ref<Object>, Vec3 degrees, float secs);  // the full way round, never the shortest
Tween jump(Ref<Object>, Vec3 to, float height, int jumps, float secs);
Tween punch(Ref<Object>, Vec3 scaleBy, float secs, int swings, float elastic);  // elastic: the share of the swing back
Tween path(Ref<Object>, std::vector<Vec3>, float secs);  // a smooth line through all, evenly fast
Tween fade(Ref<Widget>, float alpha, float secs);
Tween fade(Ref<Panel>, float alpha, float secs);
Tween color(Ref<Widget>, Color, float secs);
Tween fill(Ref<Image>, float to, float secs);
Tween value(Ref<Thing> owner, float from, float to, float secs, Callback<void(float)> write);
Tween call(Ref<Thing> owner, float secs, Callback<void()>);  // never inside this call, 0 seconds included

// By the id that several share, or by the very thing that was given when they were made: a widget's fade is not found
// by its object. Steps of sequences count too; one whose targets are all killed ends with them.
bool running(std::string_view id);
void kill(std::string_view id);
bool runningOn(Ref<Thing>);
void killOn(Ref<Thing>);
void killAll();

inline By::Kind defaultClock = By::Game;  // of tweens made from now on; Game again with each new scene
}  // namespace tween

// A tween that a scene places on the object that it moves. It runs while it is enabled; at the end it has written `to`,
// switches itself off, then raises `finished`, whose handlers may start it anew. Anew from the start: reset() and
// play().
struct ComponentTween : Component {
  ENUM(Style, uint8_t, Once, Loop, PingPong)
  float duration = 0.3f, delay = 0;
  Style style = Once;
  Ease::Kind ease = Ease::Linear;
  Curve curve;  // on top of the easing
  bool realTime = true;
  Event<> finished;

  void play(bool forward = true);  // on from where it stands, or back
  void reset();                    // to the start, or the end if it plays backwards; enabled stays
  virtual void show(float t) = 0;  // 0 is `from`, 1 is `to`

  FIELDS(duration, delay, style, ease, curve, realTime, finished)
  template <class M>
  void methods(M& all) {  // a scene's event plays forwards, whatever argument it brings
    all.add("play", this, &ComponentTween::playOn);
    all.add("playBack", this, &ComponentTween::playBack);
    all.add("reset", this, &ComponentTween::reset);
  }

 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  friend struct ComponentTweens;
  void playOn() { play(true); }
  void playBack() { play(false); }
  void step();
  void showPlace();
  float m_place = 0, m_wait = 0;
  bool m_back = false;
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
struct TurnTween : ComponentTween {  // degrees
  Vec3 from, to;
  void show(float) override;
  FIELDS_ON(ComponentTween, from, to)
};
struct ColorTween : ComponentTween {  // of the widget beside it
  Color from, to;
  void show(float) override;
  FIELDS_ON(ComponentTween, from, to)
};
struct FadeTween : ComponentTween {  // of the panel beside it, else of the widget
  float from = 1, to = 1;
  void show(float) override;
  FIELDS_ON(ComponentTween, from, to)
};

}  // namespace eng
