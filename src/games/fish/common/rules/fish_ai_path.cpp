#include "games/fish/common/rules/fish_ai_path.h"

namespace fish {

FishAIPath::FishAIPath(Vec2 direction, float startTime, int32_t pathType, int32_t speedType, float jellyfishWaits)
    : m_dirction(eng::unit(direction) * 10),
      m_pathType(pathType),
      m_speedType(speedType),
      m_waits(pathType == enumEleJellyFish ? jellyfishWaits : 0),
      m_startTime(startTime),
      m_lastGameTime(startTime) {}

void FishAIPath::Restore() {
  m_lastGameTime = m_startTime;
  m_tick = 0;
}

Vec2 FishAIPath::GetNextPosition(Vec2 currentPos, float gameTime) {
  const float passed = gameTime - m_lastGameTime;
  if (passed <= 0) return currentPos;
  m_lastGameTime = gameTime;
  m_tick += passed;
  const float step = m_tick < m_waits ? 0.001f : passed * speed(m_tick) * SPEED_SCALE;
  const Vec2 ahead = way(m_tick);
  const float far = Length(ahead);
  return currentPos + (far <= step ? ahead : ahead * (step / far));
}

float FishAIPath::speed(float tick) const {
  const float m = std::fmod(tick, 4.f);
  switch (m_speedType) {
    case enumLinearIncrease:
      return tick + 2;
    case enumCustom1:
      return m < 2 ? 1.6f - (m - 1.2f) : (m - 2) + 0.8f;
    case enumTurtle: {
      constexpr float kStroke[][2] = {{0.46f, 1.2f}, {0.6f, 1.4f}, {1, 2.4f}, {1.5f, 2}, {2, 1.8f}};  // until, speed
      for (const auto& [until, pace] : kStroke)
        if (std::fmod(tick, 2.25f) < until) return pace;
      return 1.2f;
    }
    case enumJellyfish:
      return m < 2 ? (m - 1.2f) * -0.5f + 1 : (m - 2) * 0.5f + 0.6f;
    case enumJellyKing:
      return 0.8f;
    case enumLobsterKing:
      return 0.75f;
    default:
      return 1.6f;
  }
}

Vec2 FishAIPath::way(float tick) const {
  switch (m_pathType) {
    case enumSin:
      return RotateXY(m_dirction, 90 * std::sin(tick)) * 3;
    case enumHelix:
      return RotateXY(m_dirction, tick < 5 ? 50 * tick : 250);
    case enumSMove: {
      const float m = std::fmod(tick, 4.f);
      return RotateXY(m_dirction, m < 1 ? 30 * m : m < 3 ? 30 - 30 * (m - 1) : 30 * (m - 3) - 30);
    }
    case enumDoubleHelix: {
      const float m = std::fmod(tick, 6.5f);
      return RotateXY(m_dirction, m < 2 ? 0 : (m - 2) * (int(tick / 6.5f) % 2 ? 80.f : -80.f));
    }
    default:
      return m_dirction;
  }
}

}  // namespace fish
