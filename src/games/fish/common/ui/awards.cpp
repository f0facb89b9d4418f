/*
 * Plays the pieces that show a win on the canvas. Each award is a coroutine, started through the
 * component's own call, that awaits its tweens one after another, so the order of the lines is the
 * order on the screen. It ends by recycling its own object, after any callback has run. The
 * counter has no coroutine: it follows its target and recycles itself once that is gone.
 */
#include "games/fish/common/ui/awards.h"

#include <algorithm>

#include "games/fish/common/rules/field.h"
#include "games/fish/common/stage/effects.h"
#include "games/fish/common/stage/pool.h"
#include "games/fish/common/stage/smooth_value.h"

REGISTER_COMPONENT(fish::CoinAward)
REGISTER_COMPONENT(fish::TextAward)
REGISTER_COMPONENT(fish::RollTextAward)
REGISTER_COMPONENT(fish::WinMoneyTips)
REGISTER_COMPONENT(fish::FlameItem)
REGISTER_COMPONENT(fish::CounterFlower)

namespace fish {

Routine CoinAward::fly(Vec2 spawnedPos, Vec2 recyclePos, Callback<void()> onFinished) {
  constexpr float kScatter = 30, kBounce = 0.3f;
  // The square root spreads the coins evenly over a disc of radius 30; a plain random radius would
  // crowd them in the middle. A draw of 0.25 gives 15, so a quarter of the coins land within half
  // the radius.
  const float far = kScatter * std::sqrt(Random::global().range(0.f, 1.f));
  const Vec2 at = spawnedPos + RotateXY({far, 0}, anyAngle());
  object().setPos(vec3(at));
  Sequence flight;
  // The heights count from the scattered point, not from the last bounce: with a jumpHeight of 100
  // the coin goes to 100 above, 67 below and 67 above it.
  for (const float height : {jumpHeight, -jumpHeight / 1.5f, jumpHeight / 1.5f})
    flight.then(tween::move(object(), {at.x, at.y + height}, kBounce));
  flight.wait(0.15f).then(tween::move(object(), vec3(recyclePos), 0.65f));
  co_await flight.with(tween::scale(object(), Uniform(endScale), 0.55f)).wait(0.5f);
  if (onFinished) onFinished();
  BD2Plus_Pool::Recycle(object());
}

Routine TextAward::throb(int32_t value) {
  const Ref<Label> label = object().get<Label>();
  label->text = std::to_string(value);
  label->color.a = 1;
  if (m_Punches) {
    co_await tween::scale(object(), Uniform(2), 1 / 3.f);
    co_await tween::scale(object(), Uniform(1), 2 / 3.f);
  } else {
    // Four passes there and back end at the scale they began with, and at 0.25 seconds each they
    // last one second, as long as the punch.
    co_await tween::scale(object(), Uniform(0.75f), move_duration).loops(4, true);
  }
  co_await tween::fade(label, 0, fade_duration);
  BD2Plus_Pool::Recycle(object());
}

Routine RollTextAward::roll(BlastData kill, std::vector<int32_t> steps, Callback<void()> onEnd) {
  constexpr float ROLLING_SPEED = 10, kLongestRun = 5;  // a float may never come near a very large number
  const float offset = OffsetOf(kill.IsLocal);
  const Ref<Panel> whole = object().get<Panel>();
  whole->alpha = 1;
  m_Text->text.clear();
  constexpr int32_t kSounds = 3;
  int32_t displayValue = 0, run = 0;
  for (const int32_t odds : steps) {
    const int32_t targetValue = odds * kill.Bet;
    // The sounds climb with the runs, and every run after the third keeps the third one's tone.
    const int32_t tone = std::min(run++, kSounds - 1);
    if (m_Sound) m_rolling.Play(*m_Sound, Sfx::SFX_MONEY_ROLLING_1 + tone, Channel::BonusLoop, offset);
    Utility::SmoothValue smoothValue(float(displayValue), ROLLING_SPEED, 1, 0.5f);
    smoothValue.SetTargetValue(float(targetValue));
    for (float time = 0; displayValue != targetValue; time += Clock::dt()) {
      co_await frame();
      // After five seconds the exact target is taken, which ends the loop. 16777217, for one, has
      // no float of its own, so the smoothed value might never equal it.
      displayValue = time < kLongestRun ? int32_t(smoothValue.UpdateVaue(Clock::dt())) : targetValue;
      m_Text->text = std::to_string(displayValue);
    }
    m_rolling.Stop();
    if (m_Sound) m_Sound->PlaySFX(Sfx::SFX_MOENY_ROLLING_BREAK_1 + tone, offset);
    co_await Sequence().wait(0.25f).then(tween::scale(object(), Uniform(1.5f), 0.15f).loops(2, true)).wait(0.5f);
  }
  if (m_Sound) m_Sound->PlaySFX(run < kSounds ? Sfx::SFX_MONEY_ROLLING_END_1 : Sfx::SFX_MONEY_ROLLING_END_2, offset);
  co_await tween::fade(whole, 0, 0.5f);
  onEnd();
  BD2Plus_Pool::Recycle(object());
}

// Only the fade is awaited, but the move and the two half-second scalings also last one second, so
// nothing is still moving when the object goes back.
Routine WinMoneyTips::rise(int32_t value, Vec2 targetPos) {
  const Ref<Label> label = object().get<Label>();
  label->text = "+" + std::to_string(value);
  label->color.a = 1;
  object().setScale(Uniform(0.5f));
  tween::move(object(), vec3(targetPos), 1);
  tween::scale(object(), Uniform(0.7f), 0.5f).loops(2, true);
  co_await tween::fade(label, 0, 1).ease(Ease::InQuad);
  BD2Plus_Pool::Recycle(object());
}

Routine FlameItem::fly(int32_t value, Vec2 destination, Callback<void()> arrived) {
  constexpr float MAX_BG1_SCALE = 10;
  text->text = std::to_string(value);
  bg3->setActive(false);
  bg1->setActive(true);
  bg1->setScale(Uniform(MAX_BG1_SCALE));
  co_await tween::scale(bg1, Uniform(0), 0.5f);
  bg1->setActive(false);
  bg3->setActive(true);
  co_await tween::move(object(), vec3(destination), 1.25f);
  arrived();
  BD2Plus_Pool::Recycle(object());
}

// Places the number at once, so that it does not show for a frame where it last stood. A target
// that is already inactive sends it straight back to the pool.
void CounterFlower::Flow(Object& target) {
  _target = target;
  SetValue(0);
  onLate();
}

void CounterFlower::onLate() {
  if (!_target || !_target->active()) return BD2Plus_Pool::Recycle(object());
  object().setPos(vec3(m_Coordinates->WorldToCanvas(vec2(_target->worldPos()))));
}

}  // namespace fish
