#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "app/time/time_manager.h"
#include "engine/test/driver.h"

namespace {

struct ServerClock : testing::Test {  // it is 10:00 at UTC+8, on 2 June 2025
  Driver d{"app/Blank"};
  TimeManager& clock = TimeManager::Instance();
  void answer(double secs, const char* time) {
    clock.onSendHostTime();
    d.run(secs);
    clock.OnReceiveHostTime(Json::object().set("iso_date", time));
  }
};

TEST_F(ServerClock, TheQuickestAnswerPutsItRight) {
  constexpr int64_t kTen = 1748829600;
  EXPECT_EQ(clock.ServerTimestamp(), kTen);
  answer(2, "2025-06-02T12:00:00");
  answer(4, "2025-06-02T15:00:00");
  EXPECT_NEAR(clock.ServerTimestampWithFraction(), kTen + 2 * 3600 + 5, 0.001);
  answer(1, "2025-06-02 11:00:00");
  EXPECT_NEAR(clock.ServerTimestampWithFraction(), kTen + 3600 + 0.5, 0.001);
  EXPECT_EQ(clock.ServerTime().parts().hour, 11);
}

TEST_F(ServerClock, TellsOfEachNewHourDayAndMonth) {
  std::string told;
  clock.HourChangeEvent.add([&] { told += "hour "; });
  clock.DailyChangeEvent.add([&] { told += "day "; });
  clock.MonthChangeEvent.add([&](DateTime, DateTime now) { told += "month " + std::to_string(now.parts().month); });
  answer(0.1, "2025-06-02T10:59:59");
  d.run(2);
  EXPECT_EQ(told, "hour ");
  answer(0.08, "2025-06-30T10:59:59");
  answer(0.06, "2025-06-30T23:59:59");
  d.step();
  told.clear();
  d.run(2);
  EXPECT_EQ(told, "hour day month 7");
}

TEST_F(ServerClock, ReadsATimeServersAnswer) {
  const int fd = socket(AF_INET, SOCK_DGRAM, 0);
  sockaddr_in at{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof at;
  ASSERT_EQ(bind(fd, reinterpret_cast<sockaddr*>(&at), size), 0);
  getsockname(fd, reinterpret_cast<sockaddr*>(&at), &size);
  const auto time = std::make_shared<DateTime>();
  clock.start(TimeManager::askNetworkTime("127.0.0.1", time, ntohs(at.sin_port)));
  char request[64];
  sockaddr_in from{};
  std::thread server([&] {
    EXPECT_EQ(recvfrom(fd, request, sizeof request, 0, reinterpret_cast<sockaddr*>(&from), &size), 48);
    std::string reply(48, '\0');
    reply[40] = char(0xE0);
    reply[44] = char(0x80);
    sendto(fd, reply.data(), reply.size(), 0, reinterpret_cast<sockaddr*>(&from), size);
  });
  d.until([&] {
    usleep(1000);
    return time->ticks != 0;
  });
  server.join();
  close(fd);
  EXPECT_EQ(time->ticks - DateTime::of(1900, 1, 1).ticks, 37580963845000000);
}

}  // namespace
