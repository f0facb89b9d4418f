#pragma once

#include "games/fish/common/stage/camera_manager.h"
#include "games/fish/common/stage/effects.h"
#include "games/fish/common/stage/light_mask.h"
#include "games/fish/common/stage/pool.h"

namespace fish {

// Puts the short-lived effects on the field, from the pool beside it, and holds the darkness of the dark levels.
class BD2Plus_EffectManager : public Component {
 public:
  // Any template. With a life it comes back after so many seconds; else it ends by itself, or by Recycle.
  Object& Create(std::string_view shape, Vec2 position, float angle = 0, float life = 0);
  void Recycle(Ref<Object> effect) { _pool->Despawn(effect); }

  void CreateBigFishEffect(Vec2 position);
  void CreateNetEffect(Vec2 position, bool isLocal);
  void CreateFlameEffect(Vec2 position, float angle) { Create("flameExp", position, angle); }
  void CreateJellyFishLighting(Vec2 position) { Create("jellyfishLighting", position); }
  void CreateFishLightingBall(Vec2 position) { Create("fishLightingBall", position, 0, 3); }
  void CreateElectricBall(Vec2 position) { Create("electricBall", position, 0, 1.5f); }
  void CreateBossCoinEffect(Vec2 position) { Create("bossCoinEffect", position, anyAngle(), kLongLife); }
  FireEffect& CreateFishDieFire(Vec2 position, std::string_view shape = "fish_die_fire");
  void CreateFlameIcon(Vec2 fort) { _pool->Spawn<FlameIcon>("flameIcon").PlayAnimation(fort); }

  LightMask& lightMask() const { return *_LightMask; }

  static constexpr float kLongLife = 5.5f;
  Color hitColor{1, 1 / 3.f, 1 / 3.f};  // in which a fish flashes
  bool flashesAtOnce = false;           // and once more at the end; else it turns into it and back
  std::vector<int32_t> fireSizes;  // the kinds of fish from which on each larger fire burns; none: a table has them
  FIELDS(_pool, _LightMask, m_Camera, hitColor, flashesAtOnce, fireSizes)

 private:
  Ref<BD2Plus_Pool> _pool;
  Ref<LightMask> _LightMask;
  Ref<BD2Plus_CameraManager> m_Camera;
};

}  // namespace fish
