#pragma once

#include "games/fish/common/rules/fish_kind.h"
#include "games/fish/common/stage/effect_manager.h"

namespace fish {

// Those from FROZEN on need a game's own controller.
ENUM_CLASS(ENUM_FISH_EFFECT_TYPE, int32_t, NONE, DEFAULT, FLASH, ICED, LIGHTING, FIRE, APPEARANCE, FROZEN, BOMB, POISON,
           DISSOLVE, COLORFUL)

// How the fish beside it looks: plain, hit, in ice, electrified, burning, or just taking shape. One look holds at a
// time. The flash, the fire and the appearance end by themselves, and the fish is plain again.
class FishEffectController : public Component {
 public:
  using Effect = ENUM_FISH_EFFECT_TYPE;

  virtual void Initialize(enumFishKind, BD2Plus_EffectManager&);
  virtual void ApplyEffect(Effect, Callback<void()> finishedCallback = {});  // the one that holds already: nothing
  void CancelEffect() { ApplyEffect(Effect::DEFAULT); }

  static constexpr Color kFireColor{1, 235 / 255.f, 4 / 255.f};
  static size_t GetFireScaleIndex(enumFishKind);
  static float GetIcedScale(enumFishKind kind) { return GetFireScaleIndex(kind) == 0 ? 1.25f : 1; }

  FIELDS(m_Dissolve)

 protected:
  Routine flash(), lighting(), appear();
  Routine fire(std::string shape, Color, float secs);
  void dissolve(float amount);
  void makePlain();

  Ref<Image> m_image;

 private:
  Routine play(Effect, Callback<void()> finishedCallback);
  Tween tintTo(Color, float secs);
  Vec2 position() const { return vec2(object().worldPos()); }

  Ref<Material> m_Dissolve, m_ownDissolve;
  Ref<BD2Plus_EffectManager> m_Effects;
  Ref<FireEffect> m_FireEffect;
  enumFishKind m_kind = enumFishKind::NONE;
  Effect m_type = Effect::NONE;
};

}  // namespace fish
