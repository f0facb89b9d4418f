#pragma once

#include <cstdint>

#include "net/morwen/date_time.h"

// Deadlines in milliseconds, for everything that polls a connection. They live through the wrap of the 32-bit count
// after 49.7 days.
namespace Morwen::Chrono {

struct TickClock {
  static uint32_t now();
  static inline int32_t m_startTick = 0;
};

// Reads true once its time is over. A new or cleared one reads false until it is started.
class TimedBool {
 public:
  void Start(uint32_t milliseconds);
  void Restart();  // the same duration again, from now
  void Clear();
  bool ToBool() const;
  explicit operator bool() const { return ToBool(); }

 private:
  static constexpr uint32_t kNever = 0xFFFFFFFF;
  uint32_t m_duration = kNever, m_deadline = kNever;
};

}  // namespace Morwen::Chrono

namespace Morwen {

// A moment after which something counts as over; one made without a duration is over at once.
class ExpiredTime {
 public:
  explicit ExpiredTime(uint32_t durationInMillisecond = 0);
  bool IsExpired() const;
  DateTime deadline() const;  // by the device's clock
  int32_t expireTime;
};

}  // namespace Morwen
