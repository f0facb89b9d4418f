/*
 * These components start either when their object is enabled or through a Play call, and most run
 * as a coroutine or wait for a sprite animation to finish. Those from the pool end in
 * BD2Plus_Pool::Recycle. As the same object is used again, each start first sets back the alpha,
 * scale or frame that its last run left behind.
 */
#include "games/fish/common/stage/effects.h"

#include <cmath>

#include "games/fish/common/stage/pool.h"

REGISTER_COMPONENT(fish::AutoRecycleEffect)
REGISTER_COMPONENT(fish::ReplayedEffect)
REGISTER_COMPONENT(fish::NetEffect)
REGISTER_COMPONENT(fish::IcedEffect)
REGISTER_COMPONENT(fish::FireEffect)
REGISTER_COMPONENT(fish::FlameIcon)
REGISTER_COMPONENT(fish::BubbleEmitter)

namespace fish {

void ReplayedEffect::onEnable() {
  for (const Ref<ComponentTween>& tween : object().below<ComponentTween>()) {
    tween->play();
    tween->reset();
  }
  for (const Ref<Animator>& animator : object().below<Animator>()) animator->play("");
}

void AutoRecycleEffect::onEnable() {
  BD2Plus_SpriteAnimation& frames = *object().get<BD2Plus_SpriteAnimation>();
  // The animation calls this at the end of a round even if it loops, so one pass is enough to send
  // the object back.
  frames.onFinished = {this, [this] { BD2Plus_Pool::Recycle(object()); }};
  frames.ResetToBeginning();
}

Routine NetEffect::pop() {
  constexpr float kHalf = 0.35f;
  const Ref<Image> net = object().get<Image>();
  net->color.a = 0;
  object().setScale(Uniform(0));
  // Not awaited, so the net grows while it fades in. Both take 0.35 s, and with the fade out it is
  // back in the pool after 0.7 s.
  tween::scale(object(), Uniform(0.75f), kHalf);
  co_await tween::fade(net, 1, kHalf);
  co_await tween::fade(net, 0, kHalf);
  BD2Plus_Pool::Recycle(object());
}

Routine IcedEffect::freeze() {
  const Ref<BD2Plus_SpriteAnimation> frames = object().get<BD2Plus_SpriteAnimation>();
  // Switched off, the animation holds frame 0 through the fade and the wait, 3.5 s with the
  // default times. Only then is it switched on to show the breaking.
  frames->setEnabled(false);
  frames->ResetToBeginning();
  frames->ResetAlpha(0);
  frames->FadeIn(fadeInTime);
  co_await seconds(fadeInTime + icedTime);
  frames->onFinished = {this, [this] { BD2Plus_Pool::Recycle(object()); }};
  frames->setEnabled(true);
}

void FireEffect::Play(size_t index) {
  Stop();
  // With three fires an index of 5 plays number 2. The list must not be empty: at() would throw.
  m_vecPs.at(std::min(index, m_vecPs.size() - 1))->play();
}

void FireEffect::Stop() {
  for (const Ref<Particles>& flames : m_vecPs) flames->stop();
}

void FlameIcon::onUpdate() { object().setAngles(object().angles() + Vec3{0, 0, rotateSpeed * Clock::dt()}); }

Routine FlameIcon::fly(Vec2 fort) {
  object().setPos({});
  object().setScale(Uniform(maxSize));
  iconRenderer->color = {};
  co_await seconds(2);
  co_await tween::scale(object(), Uniform(1), 0.7f);
  co_await seconds(1);
  co_await tween::move(object(), vec3(fort), 1);
  co_await seconds(1.5);
  // Runs beside the fade below, which is as long. The whole flight takes 6.9 s.
  tween::scale(object(), Uniform(maxSize), 0.7f);
  co_await tween::fade(iconRenderer, 0, 0.7f);
  BD2Plus_Pool::Recycle(object());
}

void BubbleEmitter::Play(bool isReversed) {
  object().setPos({0, isReversed ? 350.f : -350.f});
  object().setAngles({0, 0, isReversed ? 180.f : 0});
  for (const Ref<Particles>& emitter : m_Emitters) emitter->play();
  // Drops the stop that an earlier Play has booked, which would otherwise cut this curtain short.
  cancelInvokes();
  invoke({this, &BubbleEmitter::Stop}, playTime);
}

void BubbleEmitter::Stop() {
  for (const Ref<Particles>& emitter : m_Emitters) emitter->stop();
}

Tween TurnTo(Object& thing, float degrees, float secs) {
  // The remainder lies between -180 and 180. From 350 to 10 the difference is -340, which becomes
  // a turn of 20; being a difference, it has to be applied as relative.
  return tween::turn(thing, {0, 0, std::remainder(degrees - thing.angles().z, 360.f)}, secs).relative();
}

}  // namespace fish
