/*
 * Moves a place between 0 and 1 along with time and lets each kind of tween turn it into a
 * position, scale, angle, color or alpha. Enabling a tween adds it to the running list, which is
 * stepped in the loop's Tweens stage; one without a delay also shows its place in the Layout
 * stage. step() uses up the delay, moves the place, handles its end by style and shows it, and a
 * tween that plays once disables itself before it reports its end.
 */
#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/motion/stepped.h"
#include "engine/motion/tween.h"

namespace eng {

void stepPackageTweens();

struct ComponentTweens {
  static Stepped<ComponentTween>& running() {
    static Stepped<ComponentTween> list;
    return list;
  }
  static void step() {
    running().each("tween", [](ComponentTween& t) { t.step(); });
    stepPackageTweens();
  }

  // What appears when the frame's tweens have been stepped is drawn all the same: where its own begin, then.
  static std::vector<Ref<ComponentTween>>& fresh() {
    static std::vector<Ref<ComponentTween>> list;
    return list;
  }
  static void begin() {
    // The list is emptied before the loop, so a tween enabled by one of these calls goes into a
    // new list and does not disturb the iteration.
    for (const Ref<ComponentTween>& t : std::exchange(fresh(), {}))
      if (t && t->enabled()) attempt(t.get(), "tween", [&] { t->showPlace(); });
  }
};
[[maybe_unused]] static const bool kTweensStepped =
    (Loop::add(Loop::Tweens, &ComponentTweens::step), Loop::add(Loop::Layout, &ComponentTweens::begin), true);

void ComponentTween::onEnable() {
  m_wait = delay;
  ComponentTweens::running().add(*this);
  if (delay <= 0) ComponentTweens::fresh().emplace_back(this);
}
void ComponentTween::onDisable() { ComponentTweens::running().remove(*this); }

// Only the direction changes. The place stays, so a tween turned round halfway runs back from
// there.
void ComponentTween::play(bool forward) {
  m_back = !forward;
  setEnabled(true);
}

// The start depends on the direction: 1 for a tween that runs back.
void ComponentTween::reset() {
  m_place = m_back ? 1 : 0;
  m_wait = delay;
  showPlace();
}

void ComponentTween::showPlace() {
  const float t = eng::ease(ease, m_place);
  show(curve.keys.empty() ? t : curve.at(t));
}

void ComponentTween::step() {
  float dt = realTime ? Clock::realDt() : Clock::dt();
  if (m_wait > 0) {
    m_wait -= dt;
    if (m_wait > 0) return;
    // What is left of the frame after the delay counts already: a delay of 0.05 with frames of
    // 0.02 ends in the third, with 0.01 to move by.
    dt = -m_wait;
  }
  const float by = duration > 0 ? dt / duration : 1;
  float place = m_place + (m_back ? -by : by);
  const bool ended = m_back ? place <= 0.0001f : place >= 0.9999f;
  if (ended && style == Loop) {
    // Keeps what went beyond the end: 1.03 becomes 0.03, and running back, -0.03 becomes 0.97.
    place = duration > 0 ? place - std::floor(place) : 0;
  } else if (ended && style == PingPong) {
    // Reflects at the end: 1.03 becomes 0.97 on the way back, and -0.03 becomes 0.03. The clamp is
    // for a step longer than a whole run.
    place = std::clamp(m_back ? -place : 2 - place, 0.f, 1.f);
    m_back = !m_back;
  }
  m_place = std::clamp(place, 0.f, 1.f);
  showPlace();
  if (!ended || style != Once) return;
  // Disabling may destroy the tween, hence the Ref. It comes before finished(), so a listener that
  // calls play() is not undone.
  const Ref<ComponentTween> self = this;
  setEnabled(false);
  if (self) finished();
}

// At 1 the target is returned as it is, since the sum could miss it by a rounding error.
static Vec3 between(Vec3 from, Vec3 to, float t) { return t == 1 ? to : from + (to - from) * t; }

void MoveTween::show(float t) { object().setPos(between(from, to, t)); }
void ScaleTween::show(float t) { object().setScale(between(from, to, t)); }
void TurnTween::show(float t) { object().setAngles(between(from, to, t)); }
void ColorTween::show(float t) {
  const auto mix = [t](float a, float b) { return t == 1 ? b : a + (b - a) * t; };
  if (const Ref<Widget> w = object().first<Widget>())
    w->color = {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}
// A Panel on the object itself goes before a Widget, so the widget's color is touched only where
// there is no panel.
void FadeTween::show(float t) {
  const float alpha = t == 1 ? to : from + (to - from) * t;
  if (const Ref<Panel> p = object().get<Panel>())
    p->alpha = alpha;
  else if (const Ref<Widget> w = object().first<Widget>())
    w->color.a = alpha;
}

}  // namespace eng

REGISTER_COMPONENT(eng::MoveTween)
REGISTER_COMPONENT(eng::ScaleTween)
REGISTER_COMPONENT(eng::TurnTween)
REGISTER_COMPONENT(eng::ColorTween)
REGISTER_COMPONENT(eng::FadeTween)
