#include "games/arcade/common/lamp_ring/fight/steps.h"

#include <algorithm>

#include "games/arcade/common/lamp_ring/panel/showing.h"

namespace lamp_ring::steps {
namespace {

constexpr std::string_view kId = "fight step";

void setAlpha(Object& object, float alpha) {
  if (const Ref<Panel> panel = object.get<Panel>())
    panel->alpha = alpha;
  else if (const Ref<Widget> widget = object.get<Widget>())
    widget->color.a = alpha;
}

}  // namespace

Tween along(Object& object, const Curve& curve, Callback<void(float)> show) {
  const float length = curve.keys.empty() ? 1 : curve.keys.back().t;
  show(curve.at(0));
  return tween::value(object, 0, length, length, [curve, show](float t) { show(curve.at(t)); })
      .ease(Ease::Linear)
      .id(kId);
}

Tween shift(Object& object, const Curve& curve, float distance) {
  return along(object, curve,
               [&object, distance, from = object.pos()](float v) { object.setPos(from + Vec3{distance * v, 0}); });
}

Tween scale(Object& object, const Curve& curve, float baseSize) {
  return along(object, curve, [&object, baseSize](float v) { object.setScale(evenly(v + baseSize)); });
}

Tween fade(Object& object, const Curve& curve) {
  return along(object, curve, [&object](float v) { setAlpha(object, v); });
}

Tween turn(Object& object, const Curve& curve, Vec3 degreesAFrame) {
  return along(object, curve, [&object, degreesAFrame](float v) {
    object.setTurn(object.turn() * turnBy(degreesAFrame * (v * Clock::dt() * kFramesASecond)));
  });
}

Tween tint(Widget& widget, const Curve& curve, Color to) {
  return along(widget.object(), curve, [&widget, to, from = widget.color](float v) {
    widget.color = {lerp(from.r, to.r, v), lerp(from.g, to.g, v), lerp(from.b, to.b, v)};
  });
}

void place(Object& object, Vec3 at) {
  object.setPos(at);
  object.setScale(evenly(1));
  object.setAngles({});
  setAlpha(object, 1);
  object.setActive(true);
}

void stopAll() { tween::kill(kId); }

Wait allOf(std::vector<Tween> steps) {
  return until([steps = std::move(steps)] { return std::ranges::none_of(steps, &Tween::running); });
}

}  // namespace lamp_ring::steps
