#include "net/transport/patience.h"

#include <iterator>

#include "engine/core/clock.h"

using eng::Clock;

// The clock alone can't tell that an answer is lost. A phone's line stands still for half a minute and then brings all
// at once, so a wait by the clock would be over in the very frame in which the answer comes. What counts is the time in
// which other things have come and the answer hasn't: m_waited grows only while the line is alive, and begins anew
// after a silence. Its last seconds begin only after one more sign of life, since the answer may be right behind that.
// Giving up and telling the player are two things: he reads that the network is slow after some seconds in any case.
void Patience::await(double seconds, double dueAfter) {
  constexpr double kNotice = 8;
  m_isOn = true;
  m_seconds = seconds;
  m_waited = 0;
  m_askedAgain = 0;
  m_lateAt = Clock::now() + dueAfter + kNotice;
}

bool Patience::isOver() {
  constexpr double kLast = 4;  // seconds that begin only when something else has come: the answer may come with it
  if (!m_isOn) return false;
  const bool isHeld = m_waited >= m_seconds - kLast && Line::isSilent(Clock::now() - m_heldAt);
  if (isHeld || Clock::now() > m_lateAt || Line::isSilent()) Line::miss();
  if (Line::isSilent()) {
    m_waited = 0;
    m_askedAgain = 0;
  } else if (!isHeld && !Line::isSilent(m_quiet)) {
    if (m_waited < m_seconds - kLast) m_heldAt = Clock::now();
    m_waited += Clock::dt();
  }
  if (m_waited < m_seconds) return false;
  m_isOn = false;
  return true;
}

bool Patience::asksAgain() {
  constexpr double kAfter[] = {2, 5, 10};  // seconds
  if (!m_isOn || m_askedAgain == std::size(kAfter) || m_waited < kAfter[m_askedAgain]) return false;
  ++m_askedAgain;
  return true;
}
