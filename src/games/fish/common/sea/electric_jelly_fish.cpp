/*
 * Gives the fish a light from the shared mask for as long as it is spawned, and a special entrance
 * when the level is dark. OnSpawned() takes the light, UpdateMoving() moves it along, and
 * OnDespawned() hands it back.
 */
#include "games/fish/common/sea/electric_jelly_fish.h"

#include "games/fish/common/sea/fish_system.h"

namespace fish {

void ElectricJellyFish::OnSpawned() {
  m_light = stage().effects->lightMask().takeLight();
  m_spawnedAnim = stage().data->IsDark;
  if (!m_spawnedAnim) return FishBase::OnSpawned();
  playClip("swim");
  ToggleAnimation(false);
  // It can't be hit until the appearance has finished.
  ToggleCollision(false);
  ApplyEffect(Effect::APPEARANCE, {this, [this] {
    ToggleAnimation(true);
    ToggleCollision(true);
  }});
}

void ElectricJellyFish::OnDespawned() {
  // The exchange empties m_light, so a light is freed once.
  if (m_light) stage().effects->lightMask().freeLight(*std::exchange(m_light, {}));
}

void ElectricJellyFish::UpdateMoving(float gameTime) {
  constexpr float kIntensity = 0.3f;
  FishBase::UpdateMoving(gameTime);
  if (!isSpawned()) return;
  if (m_light) stage().effects->lightMask().SetLightMask(*m_light, position(), kIntensity);
  // Waits for the first step, because at spawning the fish still stands off screen.
  if (std::exchange(m_spawnedAnim, false)) stage().effects->CreateJellyFishLighting(position());
}

void ElectricJellyFish::ToDying() {
  ShowAward(BD2Plus_AwardManager::TEXT_PINK);
  Shrink(0.75f, Ease::InBack);
}

}  // namespace fish
