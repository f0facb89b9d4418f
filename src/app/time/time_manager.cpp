#include "app/time/time_manager.h"

#include "app/download/main_entry.h"
#include "engine/service/socket.h"

REGISTER_COMPONENT(TimeManager)

namespace {

constexpr int64_t kHour = 3600 * DateTime::kTicksPerSecond;

uint32_t wordAt(std::string_view bytes, size_t at) {  // the first byte is the highest
  uint32_t v = 0;
  for (size_t i = 0; i < 4; ++i) v = v << 8 | uint8_t(bytes[at + i]);
  return v;
}

}  // namespace

TimeManager& TimeManager::Instance() { return onMainEntry<TimeManager>(); }

DateTime TimeManager::ServerTime() const {
  static const DateTime epoch = DateTime::of(1970, 1, 1);
  return {epoch.ticks + Clock::unixMs() * 10'000 + UTC_OFFSET * kHour + m_HostTimeSpan};
}

double TimeManager::ServerTimestampWithFraction() const {
  return double(UTCTime().ticks - DateTime::of(1970, 1, 1).ticks) / DateTime::kTicksPerSecond;
}

void TimeManager::OnReceiveHostTime(const Json& data) {
  const double duration = Clock::real() - m_SendRequestTime;
  if (duration >= m_RequestDuration || !data.has("iso_date")) return;
  const DateTime told = DateTime::parse(data["iso_date"].text());
  m_RequestDuration = duration;
  m_HostTimeSpan += told.ticks + int64_t(duration / 2 * DateTime::kTicksPerSecond) - ServerTime().ticks;
}

void TimeManager::onUpdate() {
  const DateTime before = std::exchange(m_LastServerTime, ServerTime()), now = m_LastServerTime;
  if (before.ticks / kHour == now.ticks / kHour) return;
  HourChangeEvent(before, now);
  const Date then = before.parts(), today = now.parts();
  const bool isNewMonth = then.month != today.month || then.year != today.year;
  if (isNewMonth || then.day != today.day) DailyChangeEvent(before, now);
  if (isNewMonth) MonthChangeEvent(before, now);
}

Routine TimeManager::askNetworkTime(std::string host, std::shared_ptr<DateTime> into, int port) {
  constexpr double kLimit = 3;  // seconds
  Socket server = Socket::udp(host, port);
  std::string request(48, '\0');
  request[0] = 0x1B;  // version 3, from a client
  server.send(request);
  std::string reply;
  for (const double from = Clock::real(); Clock::real() - from < kLimit && !server.receive(reply);) co_await frame();
  if (reply.size() < 48) co_return log::write(log::Warning, "no time from " + host);
  const uint64_t ms = uint64_t(wordAt(reply, 40)) * 1000 + (uint64_t(wordAt(reply, 44)) * 1000 >> 32);
  *into = {DateTime::of(1900, 1, 1).ticks + int64_t(ms) * 10'000};
}
