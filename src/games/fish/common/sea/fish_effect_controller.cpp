/*
 * Gives a fish one look at a time. ApplyEffect() stops the running routine, clears its traces with
 * makePlain(), and then either sets down a block of ice or starts play(), which waits for the
 * matching routine, makes the fish plain and calls back. The routines share the image's tint and
 * material, the flames, and m_type, the look that holds now. Initialize() has to come first, since
 * the looks draw through the image and the effect manager that it stores.
 */
#include "games/fish/common/sea/fish_effect_controller.h"

#include <cmath>

REGISTER_COMPONENT(fish::FishEffectController)

namespace fish {

void FishEffectController::Initialize(enumFishKind kind, BD2Plus_EffectManager& effects) {
  m_image = object().get<Image>();
  m_Effects = effects;
  m_kind = kind;
  makePlain();
}

size_t FishEffectController::GetFireScaleIndex(enumFishKind kind) {
  using enum enumFishKind;
  for (const enumFishKind small : {FISH_NORNAL_MIN, FISH_NEMO, FISH_PUFFERFISH, FISH_SEASNAIL, FISH_FLATFISH,
                                   FISH_LOBSTER, FISH_ANGLEFISH, FISH_FROZEN_OCTOPUS})
    if (kind == small) return 0;
  return kind >= FISH_KRAKEN_DRAGON && kind <= FISH_KRAKEN_LASERJELLYFISH ? 2 : 1;
}

void FishEffectController::ApplyEffect(Effect effect, Callback<void()> finishedCallback) {
  // A look that holds already is not restarted, so a second hit during a flash changes nothing,
  // and finishedCallback is not called.
  if (effect == m_type || effect == Effect::NONE) return;
  // A routine cut off here doesn't reach the end of play(), so its callback is dropped.
  stopAll();
  makePlain();
  m_type = effect;
  if (effect == Effect::ICED) {
    Object& block = m_Effects->Create("iced", position(), anyAngle());
    block.setScale(Uniform(GetIcedScale(m_kind)));
    block.get<IcedEffect>()->Play();
  } else if (effect != Effect::DEFAULT) {
    start(play(effect, std::move(finishedCallback)));
  }
}

void FishEffectController::makePlain() {
  tween::killOn(this);
  if (const auto flames = std::exchange(m_FireEffect, {})) flames->Stop();
  m_image->tint = {};
  m_image->material = {};
  m_type = Effect::DEFAULT;
}

Routine FishEffectController::play(Effect effect, Callback<void()> finishedCallback) {
  if (effect == Effect::FLASH) co_await flash();
  if (effect == Effect::LIGHTING) co_await lighting();
  if (effect == Effect::FIRE) co_await fire("fish_die_fire", kFireColor, 3);
  if (effect == Effect::APPEARANCE) co_await appear();
  // Plain before the callback, so that a look which the callback applies is not wiped again.
  makePlain();
  if (finishedCallback) finishedCallback();
}

Tween FishEffectController::tintTo(Color to, float secs) {
  const Color from = m_image->tint;
  return tween::value(this, 0, 1, secs, {this, [this, from, to](float t) {
    m_image->tint = {lerp(from.r, to.r, t), lerp(from.g, to.g, t), lerp(from.b, to.b, t), lerp(from.a, to.a, t)};
  }});
}

Routine FishEffectController::flash() {
  if (m_Effects->flashesAtOnce) m_image->tint = m_Effects->hitColor;
  co_await tintTo(m_Effects->flashesAtOnce ? Color() : m_Effects->hitColor, 0.15f).loops(2, true);
}

Routine FishEffectController::lighting() {
  constexpr Color EFFECT_COLOR{220 / 255.f, 1, 1};
  constexpr float EFFECT_SPEED = 25, EFFECT_INTENSITY = 1.7f;
  for (float time = 0;; time += Clock::dt()) {
    // Swings between 1 (sine at -1) and 1.7 (sine at 1). The loop has no end of its own: another
    // look has to replace it.
    const float light = lerp(1, EFFECT_INTENSITY, (1 + std::sin(time * EFFECT_SPEED)) / 2);
    m_image->tint = {EFFECT_COLOR.r * light, EFFECT_COLOR.g * light, EFFECT_COLOR.b * light};
    co_await frame();
  }
}

Routine FishEffectController::fire(std::string shape, Color color, float secs) {
  m_FireEffect = m_Effects->CreateFishDieFire(position(), shape);
  const std::vector<int32_t>& sizes = m_Effects->fireSizes;
  // Counts the thresholds up to and including the kind: with {10, 20}, kind 9 gets 0, 10 gets 1
  // and 25 gets 2. They must ascend.
  m_FireEffect->Play(sizes.empty() ? GetFireScaleIndex(m_kind)
                                   : size_t(std::ranges::upper_bound(sizes, int32_t(m_kind)) - sizes.begin()));
  tintTo(color, 0.2f);
  for (float time = 0; time < secs; time += Clock::dt()) {
    if (m_FireEffect) m_FireEffect->object().setPos(vec3(position()));
    co_await frame();
  }
  if (const auto flames = std::exchange(m_FireEffect, {})) flames->Stop();
  co_await tintTo({}, 0.5f);
}

void FishEffectController::dissolve(float amount) {
  // A copy for this fish alone, as a change to the shared material would show on others that use
  // it. It is kept for the next time.
  if (!m_ownDissolve) m_ownDissolve = m_Dissolve->copy();
  m_image->material = m_ownDissolve;
  m_ownDissolve->dissolve = amount;
}

Routine FishEffectController::appear() {
  constexpr float EFFECT_DURATION = 2;
  dissolve(1);
  co_await tween::value(this, 1, 0, EFFECT_DURATION, {this, &FishEffectController::dissolve}).ease(Ease::InQuad);
}

}  // namespace fish
