#include "net/morwen/chrono.h"

#include "engine/core/clock.h"

namespace Morwen::Chrono {

uint32_t TickClock::now() { return uint32_t(int64_t(eng::Clock::real() * 1000)) - uint32_t(m_startTick); }

void TimedBool::Start(uint32_t milliseconds) {
  m_duration = milliseconds;
  Restart();
}

void TimedBool::Restart() { m_deadline = TickClock::now() + m_duration; }

void TimedBool::Clear() { m_duration = m_deadline = kNever; }

bool TimedBool::ToBool() const {
  const bool cleared = m_duration == kNever && m_deadline == kNever;
  return !cleared && int32_t(TickClock::now() - m_deadline) >= 0;
}

}  // namespace Morwen::Chrono

namespace Morwen {

ExpiredTime::ExpiredTime(uint32_t durationInMillisecond)
    : expireTime(int32_t(Chrono::TickClock::now() + durationInMillisecond)) {}

bool ExpiredTime::IsExpired() const { return int32_t(Chrono::TickClock::now() - uint32_t(expireTime)) >= 0; }

DateTime ExpiredTime::deadline() const {
  const int32_t left = int32_t(uint32_t(expireTime) - Chrono::TickClock::now());
  return {eng::Clock::ticks() + left * DateTime::kTicksPerSecond / 1000};
}

}  // namespace Morwen
