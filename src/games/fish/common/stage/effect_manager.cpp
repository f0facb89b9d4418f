/*
 * Every effect comes out of the pool by its template's name and is then placed and turned. It goes
 * back either on a timer booked here or through a component of its own, so code that keeps the
 * returned reference must reckon with its end.
 */
#include "games/fish/common/stage/effect_manager.h"

REGISTER_COMPONENT(fish::BD2Plus_EffectManager)

namespace fish {

Object& BD2Plus_EffectManager::Create(std::string_view shape, Vec2 position, float angle, float life) {
  Object& effect = _pool->Spawn(shape, position);
  effect.setAngles({0, 0, angle});
  // With a life of 0 no return is booked, so the template must end by itself or be given to
  // Recycle.
  if (life > 0) _pool->Despawn(effect, life);
  return effect;
}

void BD2Plus_EffectManager::CreateBigFishEffect(Vec2 position) {
  m_Camera->Shake(BD2Plus_CameraManager::SHAKE_BIG_FISH);
  Create("burst_coin_small", position, m_Camera->upright(), 4);
}

void BD2Plus_EffectManager::CreateNetEffect(Vec2 position, bool isLocal) {
  _pool->Spawn<NetEffect>(isLocal ? "net_01" : "net_02", position).Explode();
  Create("bubble", position, anyAngle());
}

FireEffect& BD2Plus_EffectManager::CreateFishDieFire(Vec2 position, std::string_view shape) {
  return *Create(shape, position, anyAngle(), kLongLife).get<FireEffect>();
}

}  // namespace fish
