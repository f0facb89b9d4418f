#pragma once

#include <cmath>

#include "engine/core/fields.h"

namespace fish {

// The level's clock, kept in step with the server's. A little apart it is left alone; beyond that it jumps, unless the
// game lets it hurry after the server's, or slide onto it.
class ScriptClock {
 public:
  bool m_TimePaused = false;
  float behind = 3, ahead = 3;  // seconds that it may be off
  float blend = 0;              // seconds in which it slides over
  bool slidesEvenly = false;    // and whatever it is told meanwhile doesn't start them anew
  bool hurries = true;          // only when it is behind
  FIELDS(behind, ahead, blend, slidesEvenly, hurries)

  float local() const { return m_LocalGameTime; }
  float server() const { return m_ServerGameTime; }

  void Restart() {
    m_TimePaused = false;
    m_LocalGameTime = m_ServerGameTime = m_blending = 0;
    m_fastUpdateDelta = 1;
  }

  void Advance(float dt) {
    if (m_TimePaused) return;
    m_LocalGameTime += m_fastUpdateDelta * dt;
    m_ServerGameTime += dt;
    if (m_blending > 0) {
      m_blending = std::max(0.f, m_blending - dt);
      if (slidesEvenly) m_LocalGameTime = m_slidesFrom;
      m_LocalGameTime += (m_ServerGameTime - m_LocalGameTime) * (1 - m_blending / blend);
    }
    if (m_ServerGameTime - m_LocalGameTime < 0.5f) m_fastUpdateDelta = 1;
  }

  // True: it has jumped. One that slides does so at the beginning of each level.
  bool SetServerTime(float time, bool beginGame) {
    if (m_TimePaused) return false;
    m_ServerGameTime = time;
    const float lag = time - m_LocalGameTime;
    const bool isExact = beginGame && blend > 0;
    if (!isExact && lag <= behind && lag >= -ahead) return false;
    if (!beginGame && blend > 0) {
      if (slidesEvenly && m_blending > 0) return false;
      m_blending = blend;
      m_slidesFrom = m_LocalGameTime;
      return false;
    }
    if (!beginGame && hurries && lag > 0) {
      m_fastUpdateDelta = 2 * std::trunc(lag / behind);
      return false;
    }
    m_LocalGameTime = time;
    return true;
  }

 private:
  float m_LocalGameTime = 0, m_ServerGameTime = 0, m_fastUpdateDelta = 1, m_blending = 0, m_slidesFrom = 0;
};

}  // namespace fish
