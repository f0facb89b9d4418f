#pragma once

#include <cmath>

namespace Utility {

// A number that follows its target like a damped spring, and snaps to it when it is near.
class SmoothValue {
 public:
  SmoothValue(float startValue, float frequency, float dumpingRatio, float sensitivity)
      : m_TargetValue(startValue),
        m_CurrentValue(startValue),
        m_DumpingRatio(dumpingRatio),
        m_Frequency(frequency),
        m_Sensitivity(sensitivity) {}

  void SetTargetValue(float target) { m_TargetValue = target; }

  float UpdateVaue(float dt) {
    const float a = m_Frequency * m_Frequency * dt, b = a * dt, c = m_Frequency * (2 * dt * m_DumpingRatio) + 1;
    const float d = 1 / (b + c);
    m_CurrentValue = d * (m_CurrentChange * dt + (b * m_TargetValue + m_CurrentValue * c));
    m_CurrentChange = d * (m_CurrentChange + a * (m_TargetValue - m_CurrentValue));
    if (std::abs(m_CurrentValue - m_TargetValue) < m_Sensitivity) m_CurrentValue = m_TargetValue;
    return m_CurrentValue;
  }

 private:
  float m_TargetValue, m_CurrentValue, m_CurrentChange = 0, m_DumpingRatio, m_Frequency, m_Sensitivity;
};

}  // namespace Utility
