#pragma once

#include "engine/draw/camera.h"
#include "engine/engine.h"

namespace table {

struct Shake_Data {
  Vec3 positionShake, angleShake;
  float orthographicSize = 1.1f, cycleTime = 0.2f;
  int32_t cycleCount = 6;
  bool fixShake = false, unscaleTime = false, bothDir = true;  // fixed: no cycle is weaker than the first
  float fCycleCount = 0;                                       // above 0: in place of cycleCount
  bool autoDisable = true;
  FIELDS(positionShake, angleShake, orthographicSize, cycleTime, cycleCount, fixShake, unscaleTime, bothDir,
         fCycleCount, autoDisable)
};

// While it is enabled, swings the camera beside it: a little less in each cycle, and back to where it stood.
class ShakeCamera : public Component {
 public:
  Shake_Data shake;
  FIELDS(shake)

 protected:
  void onEnable() override;
  void onUpdate() override;
  void onDisable() override { swing(0); }

 private:
  void swing(float share);
  float currentTime = 0, startSize = 0;
  int32_t curCycle = 0;
  Vec3 startPosition, startAngles;
};

// Shakes its cameras together, in one of its modes: SetMode, then enable it. It switches itself off after the last.
class ShakeCameraControl : public Component {
 public:
  struct Mode_Data {
    std::string Mode_Name;
    std::vector<Shake_Data> Camera_Data;
    FIELDS(Mode_Name, Camera_Data)
  };
  std::vector<Ref<ShakeCamera>> Camera;
  std::vector<Mode_Data> Mode;

  void SetMode(int32_t modeID);
  FIELDS(Camera, Mode)

 protected:
  void onEnable() override;
  void onUpdate() override;
};

}  // namespace table
