#pragma once

#include "games/fish/common/maps/map_system.h"
#include "games/fish/common/stage/camera_manager.h"

namespace Brindor4 {

// For its king two fires flare up, of which one burns on.
class Map4 : public fish::SeaMap {
 public:
  void MapInitialize() override;
  void MapTransform(bool immediately) override;
  void MapUpdate(float deltaTime, float gameTime) override;
  FIELDS(fire_L, fire_R, loop)

 private:
  void burnOn();

  Ref<Object> fire_L, fire_R, loop;
  float m_flaring = 0;  // seconds that are left
};

// For its king it burns all over.
class Map5 : public fish::SeaMap {
 public:
  void MapInitialize() override;
  void MapRelease() override;
  void MapTransform(bool immediately) override;
  FIELDS(DragonRedScreenFire, m_Camera, m_Sound)

 private:
  Ref<Object> DragonRedScreenFire;
  Ref<fish::BD2Plus_CameraManager> m_Camera;
  Ref<fish::BD2Plus_SoundManager> m_Sound;
  fish::SoundLoop m_roaring;
};

}  // namespace Brindor4
