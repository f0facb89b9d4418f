#pragma once

#include "engine/engine.h"

namespace Fendlow {

// Lets objects tremble together, each step from where the last one left them, and puts them back.
class ObjectsShake : public Component {
 public:
  float m_fShakeMagnitude = 0.05f, m_fShakeTime = 0.5f;
  std::vector<Ref<Object>> m_TargetObjAry;

  void StartShake();
  FIELDS(m_fShakeMagnitude, m_fShakeTime, m_TargetObjAry)

 private:
  void Shake();
  void Stop();
  std::vector<Vec3> m_InitialPositonAry;
};

}  // namespace Fendlow
