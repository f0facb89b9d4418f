#pragma once

#include <algorithm>
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace backend {

class Loop;

// One accepted socket. What it received stays in `in` until the derived class takes it; what it sends leaves in order,
// however slowly the other side reads.
class Conn : public std::enable_shared_from_this<Conn> {
 public:
  Conn(Loop& loop, int fd) : m_loop(loop), m_fd(fd) {}
  virtual ~Conn();
  void write(std::string_view bytes);
  void finish();  // what was written arrives before the end does: the other side closes, or a second passes
  void drop();    // at once, closed() inside: not from within what closed() destroys
  bool isOpen() const { return m_fd >= 0 && !m_isFinishing; }

 protected:
  virtual void received(std::string& in) = 0;  // throwing ends the connection
  virtual void closed() {}                     // once, whoever closed

  Loop& m_loop;

 private:
  friend class Loop;
  void flush();
  double lastArrival() const;
  void acknowledge();
  bool isBehind() const;  // much of what was written has not arrived yet
  void readAll();

  int m_fd;
  bool m_isFinishing = false, m_isDriver = false;
  mutable bool m_mayBeBehind = false;
  double m_silentUntil = 0;
  std::string m_in, m_out;
  size_t m_sent = 0;  // of m_out
  struct Piece {
    double arrival;
    std::string bytes;
  };
  std::deque<Piece> m_underWay;  // held back by a bad line
};

// The sockets and timers of the whole program, in one thread, on loopback addresses only. Time is real until a driver
// sets it. From then on it moves, and sockets are served, only inside advance(), so that a run is the same every time.
class Loop {
 public:
  using Accept = std::function<std::shared_ptr<Conn>(int fd)>;  // none: refused

  ~Loop();
  int listen(int port, Accept, bool forDriver = false);                       // 0: any free one; the port it got
  void after(double secs, std::weak_ptr<void> owner, std::function<void()>);  // forgotten with its owner
  void at(double time, std::weak_ptr<void> owner, std::function<void()>);
  double now() const;
  void advance(double now);                                // returns when everything that had arrived is answered
  double idleUntil() const;                                // until then nothing happens but what clients begin
  void idle(double now) { m_now = std::max(m_now, now); }  // nothing was due, and what has arrived waits
  bool isDriven() const { return m_now >= 0; }
  void ringAt(int epoll) { m_bell = epoll; }  // it gets every socket: so a driver sees whether a client wants something

  // The line to all clients. While it is silent nothing passes either way, and then everything comes at once. With a
  // delay, what is sent arrives so much later. Nothing overtakes what was sent before it.
  void silence(double secs) { m_silentUntil = std::max(m_silentUntil, now() + secs); }
  bool isSilent() const { return now() < m_silentUntil; }
  void delay(double secs) { m_delay = secs; }
  void strand(double secs);  // the same for the connections that stand now, while new ones are fine
  void mendLine();           // and what was held back arrives

  void run();
  void dropAll();
  void stop() { m_isRunning = false; }

  std::function<void(std::string_view)> onError = [](std::string_view) {}, onFailedTimer = onError;

 private:
  struct Listener {
    int fd;
    bool isDriver;
    Accept accept;
  };
  struct Timer {
    double at;
    std::weak_ptr<void> owner;
    std::function<void()> work;
  };
  friend class Conn;
  double arrival() const { return std::max(now() + m_delay, m_silentUntil); }  // of what is sent now
  bool serve(int waitMs, bool forDriver);                                      // true: something happened
  bool runTimer(double until);
  void accept(const Listener&);
  void watch(int fd) const;
  void guard(const std::function<void()>&);

  std::vector<Listener> m_listeners;
  std::vector<std::shared_ptr<Conn>> m_conns;
  std::vector<Timer> m_timers;  // by time, then by age
  double m_now = -1;            // below zero: real time
  double m_silentUntil = 0, m_delay = 0;
  bool m_isRunning = true;
  int m_bell = -1;
};

}  // namespace backend
