/*
 * Each screen switches its own object on and animates the Image on it. The alarm is driven by
 * onUpdate until it is switched off, while the blur and the frost run as coroutines that hide
 * their object at the end. The three differ in how they take a second call: the alarm restarts its
 * throb, the blur ignores it and the frost begins again.
 */
#include "games/fish/common/stage/screens.h"

#include <cmath>

REGISTER_COMPONENT(fish::AlarmScreen)
REGISTER_COMPONENT(fish::BlurScreen)
REGISTER_COMPONENT(fish::FrozenScreen)

namespace fish {

void AlarmScreen::Alarm(bool isOn) {
  m_time = 0;
  object().get<Image>()->color.a = 0;  // its first picture is drawn before it glows
  object().setActive(isOn);
  if (!m_Sound) return;
  if (isOn)
    m_Sound->PlaySFX(Sfx::ALARM, Channel::Alarm, 0, true);
  else
    m_Sound->StopSoundByOrder(Channel::Alarm);
}

void AlarmScreen::onUpdate() {
  constexpr float kThrob = 3.2f;
  m_time += Clock::dt();
  // The colour is copied afresh each frame, as the factor below would otherwise pile up. A throb
  // lasts pi / 3.2, about one second.
  Color& glow = object().get<Image>()->color = lightingColor;
  glow.a *= std::abs(std::sin(m_time * kThrob));
}

void BlurScreen::Apply(Vec2 center) {
  // The active object is the sign that a rush is running; rush clears it when it ends.
  if (object().activeSelf()) return;
  object().setActive(true);
  object().setWorldPos(vec3(center));
  start(rush());
}

Routine BlurScreen::rush() {
  constexpr float kGrowthPerFactor = 12;
  const Ref<Image> streaks = object().get<Image>();
  // The default factor of 0.06 gives a final size of 1.72.
  const float size = 1 + factor * kGrowthPerFactor;
  streaks->color.a = 1;
  object().setScale({1, 1, 1});
  tween::scale(object(), {size, size, 1}, duration);
  co_await tween::fade(streaks, 0, duration);
  object().setActive(false);
}

void FrozenScreen::Frozen(Callback<void()> endCallback) {
  const Ref<Image> frost = object().get<Image>();
  tween::killOn(frost);
  frost->color.a = 0;
  // Ends the earlier coroutine, which would otherwise call its own callback and hide the new frost
  // halfway.
  stopAll();
  object().setActive(true);
  start(freeze(std::move(endCallback)));
}

Routine FrozenScreen::freeze(Callback<void()> endCallback) {
  const Ref<Image> frost = object().get<Image>();
  co_await tween::fade(frost, 1, 1).ease(Ease::InOutQuad);
  co_await seconds(m_holdTime);
  co_await tween::fade(frost, 0, 0.7f).ease(Ease::Linear);
  endCallback();
  object().setActive(false);
}

}  // namespace fish
