#pragma once

#include "engine/engine.h"

// Shakes what stands round the reels: at blows, falling rocks and the wild bars, which push it away from themselves.
class YrnK_CameraShake : public Component {
 public:
  std::vector<Ref<Object>> m_vecShaken;

  void ShowShakeEft(bool isBonus);  // the fight's is the stronger one
  void ShowWildShakeLeft() { push({-1, 0}); }
  void ShowWildShakeRight() { push({1, 0}); }
  void ShowWildShakeUp() { push({0, 1}); }
  void ShakeAniInit();  // all at rest

  FIELDS(m_vecShaken)

 protected:
  void onCreate() override;

 private:
  void push(Vec2 way);
  void swing(Vec2 way, float length, int swings, float secs);
  std::vector<Vec3> m_vecRest;
};
