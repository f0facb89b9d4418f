#pragma once

#include "games/fish/common/rules/fish_kind.h"
#include "games/fish/common/stage/effect_manager.h"

namespace fishing {

enum class ENUM_FISH_EFFECT_TYPE { NONE, DEFAULT, FLASH, ICED, LIGHTING, FIRE, APPEARANCE };

// How the fish beside it looks: plain, hit, in ice, electrified, burning, or just taking shape. One look holds at a
// time. The flash, the fire and the appearance end by themselves, and the fish is plain again.
class FishEffectController : public Component {
 public:
  using Effect = ENUM_FISH_EFFECT_TYPE;

  void Initialize(enumFishKind, BD2Plus_EffectManager&);
  void ApplyEffect(Effect, Callback<void()> finishedCallback = {});  // the one that holds already: nothing
  void CancelEffect() { ApplyEffect(Effect::DEFAULT); }
  Effect current() const { return m_type; }

  static size_t GetFireScaleIndex(enumFishKind);
  static float GetIcedScale(enumFishKind kind) { return GetFireScaleIndex(kind) == 0 ? 1.25f : 1; }

  FIELDS(m_Dissolve)

 private:
  Routine play(Effect, Callback<void()> finishedCallback);
  Routine flash(), lighting(), fire(), appear();
  Tween tintTo(Color, float secs);
  void makePlain();
  Vec2 position() const { return vec2(object().worldPos()); }

  Ref<Material> m_Dissolve, m_ownDissolve;
  Ref<Image> m_image;
  Ref<BD2Plus_EffectManager> m_Effects;
  Ref<FireEffect> m_FireEffect;
  enumFishKind m_kind = enumFishKind::NONE;
  Effect m_type = Effect::NONE;
};

}  // namespace fishing
