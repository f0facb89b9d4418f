#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "engine/core/clock.h"

namespace eng {

// A socket that listens on a free port of the loopback; `queue` is how many may wait to be taken.
inline int listenHere(int kind, int queue, int& port) {
  const int line = socket(AF_INET, kind, 0);
  sockaddr_in place{};
  place.sin_family = AF_INET;
  place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof place;
  bind(line, reinterpret_cast<sockaddr*>(&place), size);
  listen(line, queue);
  getsockname(line, reinterpret_cast<sockaddr*>(&place), &size);
  port = ntohs(place.sin_port);
  return line;
}

// The other side, on the loopback: calls `serve` with each connection, on a thread of its own, and closes it
// afterwards.
class Peer {
 public:
  explicit Peer(std::function<void(int)> serve) : m_serve(std::move(serve)), m_line(listenHere(SOCK_STREAM, 16, port)) {
    m_listener = std::thread([this] {
      for (int fd = accept(m_line, nullptr, nullptr); fd >= 0; fd = accept(m_line, nullptr, nullptr)) {
        const std::lock_guard guard(m_lock);
        m_open.push_back(fd);
        m_talks.emplace_back([this, fd] {
          m_serve(fd);
          shutdown(fd, SHUT_RDWR);
        });
      }
    });
  }
  ~Peer() {
    shutdown(m_line, SHUT_RDWR);
    m_listener.join();
    for (const int fd : m_open) shutdown(fd, SHUT_RDWR);
    for (std::thread& t : m_talks) t.join();
    for (const int fd : m_open) close(fd);
    close(m_line);
  }
  int talks() {
    const std::lock_guard guard(m_lock);
    return int(m_open.size());
  }

  static std::string readTo(int fd, std::string_view end) {  // one byte after the other: leaves the rest alone
    std::string s;
    char c = 0;
    while ((s.size() < end.size() || s.substr(s.size() - end.size()) != end) && recv(fd, &c, 1, 0) == 1) s += c;
    return s;
  }
  static std::string read(int fd, size_t count) {
    std::string s(count, '\0');
    s.resize(size_t(std::max(recv(fd, s.data(), count, MSG_WAITALL), ssize_t(0))));
    return s;
  }
  static void write(int fd, std::string_view s) { ::send(fd, s.data(), s.size(), MSG_NOSIGNAL); }

  int port = 0;

 private:
  std::function<void(int)> m_serve;
  int m_line;
  std::mutex m_lock;
  std::vector<int> m_open;
  std::vector<std::thread> m_talks;
  std::thread m_listener;
};

// Frames go by until it is true; false after some seconds of the real world.
inline bool framesUntil(const std::function<bool()>& ready, double frameSecs = 0.001) {
  for (int i = 0; i < 5000; ++i) {
    Loop::frame(frameSecs);
    if (ready()) return true;
    usleep(1000);
  }
  return false;
}

}  // namespace eng
