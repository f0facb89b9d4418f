#include "games/fish/brindor4/sea/burning_maps.h"

#include "games/fish/brindor4/ui/sounds.h"

REGISTER_COMPONENT(Brindor4::Map4)
REGISTER_COMPONENT(Brindor4::Map5)

namespace Brindor4 {

void Map4::MapInitialize() {
  SeaMap::MapInitialize();
  m_flaring = 0;
  for (const Ref<Object>& fire : {fire_L, fire_R, loop}) fire->setActive(false);
}

void Map4::MapTransform(bool immediately) {
  constexpr float kFlares = 2;
  if (immediately) return burnOn();
  m_flaring = kFlares;
  fire_L->setActive(true);
  fire_R->setActive(true);
}

void Map4::MapUpdate(float deltaTime, float) {
  if (m_flaring > 0 && (m_flaring -= deltaTime) <= 0) burnOn();
}

void Map4::burnOn() {
  fire_L->setActive(false);
  fire_R->setActive(false);
  loop->setActive(true);
}

void Map5::MapInitialize() {
  SeaMap::MapInitialize();
  DragonRedScreenFire->setActive(false);
}

void Map5::MapTransform(bool) {
  DragonRedScreenFire->setAngles({0, 0, m_Camera->upright()});
  DragonRedScreenFire->setActive(true);
  m_roaring.Play(*m_Sound, SoundConfig::SE_RED_DRGN_OUT_FIRE, fish::Channel::BonusLoop);
}

void Map5::MapRelease() {
  m_roaring.Stop();
  SeaMap::MapRelease();
}

}  // namespace Brindor4
