#include "net/transport/patience.h"

#include "engine/core/clock.h"

using eng::Clock;

void Patience::await(double seconds, double dueAfter) {
  constexpr double kNotice = 8;
  m_isOn = true;
  m_seconds = seconds;
  m_waited = 0;
  m_lateAt = Clock::now() + dueAfter + kNotice;
}

bool Patience::isOver() {
  constexpr double kLast = 4;  // seconds that begin only when something else has come: the answer may come with it
  if (!m_isOn) return false;
  const bool isHeld = m_waited >= m_seconds - kLast && Line::isSilent(Clock::now() - m_heldAt);
  if (isHeld || Clock::now() > m_lateAt || Line::isSilent()) Line::miss();
  if (Line::isSilent()) {
    m_waited = 0;
  } else if (!isHeld && !Line::isSilent(m_quiet)) {
    if (m_waited < m_seconds - kLast) m_heldAt = Clock::now();
    m_waited += Clock::dt();
  }
  if (m_waited < m_seconds) return false;
  m_isOn = false;
  return true;
}
