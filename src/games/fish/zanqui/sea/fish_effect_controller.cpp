/*
 * Shows the top of a stack of looks. Whatever changes the stack calls applyTop, which stops the
 * running look, makes the image plain and starts the top one from its beginning. A look that comes
 * to its own end takes itself off, tells its caller and uncovers the one below.
 */
#include "games/fish/zanqui/sea/fish_effect_controller.h"

REGISTER_COMPONENT(BD2PlusZQ::FishEffectController)

namespace BD2PlusZQ {

void FishEffectController::Initialize(enumFishKind kind, BD2Plus_EffectManager& effects) {
  fish::FishEffectController::Initialize(kind, effects);
  ApplyEffect(Effect::DEFAULT);
}

void FishEffectController::ApplyEffect(Effect effect, Callback<void()> finishedCallback) {
  const bool isCostly = effect == Effect::FIRE || effect == Effect::POISON || effect == Effect::DISSOLVE;
  // A costly look is not even stacked in low quality, and its finishedCallback is not called.
  // Callers must not wait for it.
  if (isCostly && m_GameData->isLowQuality()) return;
  // A flash never waits below another look: a second flash is ignored, and any other effect
  // replaces it without calling its callback.
  if (currentEffect() == Effect::FLASH) {
    if (effect == Effect::FLASH) return;
    _effectStack.pop_back();
  }
  if (effect == Effect::DEFAULT)
    _effectStack.clear();
  else
    _effectStack.push_back({effect, std::move(finishedCallback)});
  applyTop();
}

void FishEffectController::Pop(Effect effect) {
  if (std::erase_if(_effectStack, [effect](const Entry& entry) { return entry.effect == effect; })) applyTop();
}

void FishEffectController::applyTop() {
  stopAll();
  makePlain();
  // Ice is only a material with no routine behind it, so it stays until it is popped, covered or
  // cleared.
  if (currentEffect() == Effect::FROZEN)
    m_image->material = m_Ice;
  else if (currentEffect() != Effect::DEFAULT)
    start(show(currentEffect()));
}

Routine FishEffectController::show(Effect effect) {
  constexpr float kBurns = 1;
  // Shimmer and melt loop without end. They last until applyTop stops them, and the lines after
  // the waits are not reached for them.
  if (effect == Effect::BOMB || effect == Effect::COLORFUL) co_await shimmer(effect);
  if (effect == Effect::LIGHTING) co_await lighting();
  if (effect == Effect::DISSOLVE) co_await melt();
  if (effect == Effect::FLASH) co_await flash();
  if (effect == Effect::FIRE) co_await fire("fish_die_fire", kFireColor, kBurns);
  if (effect == Effect::POISON) co_await fire("fish_die_poison", {0, 1, 0}, kBurns);
  if (effect == Effect::APPEARANCE) co_await appear();
  // The callback is copied because pop_back destroys its entry. The entry goes before the call, so
  // a look that the callback adds is not the one popped.
  const Callback<void()> finished = _effectStack.back().finished;
  _effectStack.pop_back();
  if (finished) finished();
  applyTop();
}

// A bomb fish glows red like an ember; the others go through all colours.
Routine FishEffectController::shimmer(Effect effect) {
  for (float time = 0;; time += Clock::dt()) {
    const auto wave = [time](float speed, float shift) { return std::sin(time * speed + shift); };
    // Red swings between 1 and 1.7. In the other case the shifts 2.1 and 4.2 set the three colours
    // about a third of a wave apart.
    m_image->tint = effect == Effect::BOMB
                        ? Color{1.35f + 0.35f * wave(8.5f, 0), 0.95f, 0.8f}
                        : Color{1.05f + 0.2f * wave(3, 0), 1.05f + 0.2f * wave(3, 2.1f), 1.05f + 0.2f * wave(3, 4.2f)};
    co_await frame();
  }
}

Routine FishEffectController::melt() {
  constexpr float MAX_LEVEL = 2.5f;
  for (float time = 0;; time += Clock::dt()) {
    // It melts slowly at first: a quarter is gone after 1.25 seconds, all of it after 2.5, and
    // then it stays so.
    dissolve(std::min(1.f, time * time / (MAX_LEVEL * MAX_LEVEL)));
    co_await frame();
  }
}

}  // namespace BD2PlusZQ
