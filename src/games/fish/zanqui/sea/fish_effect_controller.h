#pragma once

#include "games/fish/common/sea/fish_effect_controller.h"
#include "games/fish/zanqui/stage/game_data.h"

namespace BD2PlusZQ {

// Keeps a fish's looks on a stack, with its own one at the bottom. Only the top one shows; when that ends or is taken
// off, the one below begins anew.
class FishEffectController : public fish::FishEffectController {
 public:
  void Initialize(enumFishKind, BD2Plus_EffectManager&) override;
  void ApplyEffect(Effect, Callback<void()> finishedCallback = {}) override;  // DEFAULT takes all others off
  void Pop(Effect);                                                           // wherever it lies, and however often
  Effect currentEffect() const { return _effectStack.empty() ? m_DefaultEffect : _effectStack.back().effect; }

  FIELDS_ON(fish::FishEffectController, m_DefaultEffect, m_Ice, m_GameData)

 private:
  struct Entry {
    Effect effect;
    Callback<void()> finished;
  };

  void applyTop();
  Routine show(Effect);
  Routine shimmer(Effect);
  Routine melt();

  Effect m_DefaultEffect = Effect::DEFAULT;
  Ref<Material> m_Ice;
  Ref<BD2Plus_GameData> m_GameData;
  std::vector<Entry> _effectStack;  // above its own
};

}  // namespace BD2PlusZQ
