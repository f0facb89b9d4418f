#pragma once

#include <cmath>

namespace fishing {

// The level's clock, kept in step with the server's. Up to three seconds apart it is left alone; further behind it runs
// faster, further ahead it jumps back.
class ScriptClock {
 public:
  static constexpr float GAME_SYNC_TIME_THRESHOLD = 3;
  bool m_TimePaused = false;

  float local() const { return m_LocalGameTime; }
  float server() const { return m_ServerGameTime; }

  void Advance(float dt) {
    if (m_TimePaused) return;
    m_LocalGameTime += m_fastUpdateDelta * dt;
    m_ServerGameTime += dt;
    if (m_ServerGameTime - m_LocalGameTime < 0.5f) m_fastUpdateDelta = 1;
  }

  // True: it has jumped. At the beginning of a game it jumps forwards, too.
  bool SetServerTime(float time, bool beginGame) {
    if (m_TimePaused) return false;
    m_ServerGameTime = time;
    const float lag = time - m_LocalGameTime;
    if (std::abs(lag) <= GAME_SYNC_TIME_THRESHOLD) return false;
    if (lag > 0 && !beginGame) {
      m_fastUpdateDelta = 2 * std::trunc(lag / GAME_SYNC_TIME_THRESHOLD);
      return false;
    }
    m_LocalGameTime = time;
    return true;
  }

 private:
  float m_LocalGameTime = 0, m_ServerGameTime = 0, m_fastUpdateDelta = 1;
};

}  // namespace fishing
