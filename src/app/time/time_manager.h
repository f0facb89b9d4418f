#pragma once

#include <memory>

#include "engine/core/json.h"
#include "engine/engine.h"
#include "net/morwen/date_time.h"

// The servers' time, which is at UTC+8: the device's clock, put right by what the servers tell. Also hears each new
// hour, day and month there.
//
//   TimeManager::Instance().DailyChangeEvent.add({this, &Wheel::onNewDay});
class TimeManager : public Component {
 public:
  static constexpr int32_t UTC_OFFSET = 8;  // hours
  static TimeManager& Instance();

  DateTime ServerTime() const;
  DateTime UTCTime() const { return {ServerTime().ticks - UTC_OFFSET * 3600 * DateTime::kTicksPerSecond}; }
  double ServerTimestampWithFraction() const;  // seconds since 1970
  int64_t ServerTimestamp() const { return int64_t(ServerTimestampWithFraction()); }
  Event<DateTime, DateTime> HourChangeEvent, DailyChangeEvent, MonthChangeEvent;  // the time before, and now

  // Whoever asks a server for its time says so, and hands its answer over: {"iso_date": "2026-01-31T12:00:00"}. Of
  // several answers the quickest counts.
  void onSendHostTime() { m_SendRequestTime = Clock::real(); }
  void OnReceiveHostTime(const Json& data);

  // From a public time server: start(clock.askNetworkTime("pool.ntp.org", into)). Stays 0 when no answer comes.
  static Routine askNetworkTime(std::string host, std::shared_ptr<DateTime> into, int port = 123);

 protected:
  void onCreate() override { m_LastServerTime = ServerTime(); }
  void onUpdate() override;

 private:
  int64_t m_HostTimeSpan = 0;  // ticks between the device's clock and the servers'
  double m_SendRequestTime = 0, m_RequestDuration = 1e9;
  DateTime m_LastServerTime;
};
