/*
 * Moves bytes between sockets and connections and runs timers, all in one thread. A pass polls the
 * sockets that may be served now, hands arrivals to received() and then sweeps out closed
 * connections. Written bytes wait in m_underWay until their arrival time, move to m_out and go
 * from there to the socket. Once a driver sets the time, run() serves only the driver's sockets,
 * and clients are served inside advance().
 */
#include "loop.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <linux/sockios.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/epoll.h>
#include <sys/ioctl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cmath>
#include <limits>
#include <system_error>

namespace backend {

Conn::~Conn() {
  if (m_fd >= 0) close(m_fd);
}

void Conn::write(std::string_view bytes) {
  if (!isOpen()) return;
  // The last piece's arrival counts too, which keeps the order: if the delay falls from 5 to 0 at
  // time 10, a new piece still waits for the one due at 15.
  const double arrival = std::max({m_isDriver ? 0 : m_loop.arrival(), lastArrival(), m_silentUntil});
  m_underWay.push_back({arrival, std::string(bytes)});
  flush();
  if (!m_underWay.empty()) m_loop.at(arrival, weak_from_this(), [this] { flush(); });
}

double Conn::lastArrival() const { return m_underWay.empty() ? 0 : m_underWay.back().arrival; }

// A client that writes twice in a row may hold the second piece back until the first is acknowledged. Waiting with
// that, as is usual, would let the second miss the driver's step.
void Conn::acknowledge() {
  if (m_isDriver) return;  // it waits for the answer
  const int on = 1;
  setsockopt(m_fd, IPPROTO_TCP, TCP_QUICKACK, &on, sizeof on);
}

void Conn::flush() {
  for (; !m_underWay.empty() && m_underWay.front().arrival <= m_loop.now(); m_underWay.pop_front())
    m_out += m_underWay.front().bytes;
  while (m_fd >= 0 && m_sent < m_out.size()) {
    const ssize_t n = send(m_fd, m_out.data() + m_sent, m_out.size() - m_sent, MSG_NOSIGNAL);
    if (n < 0 && errno == EINTR) continue;
    // The rest stays in m_out, and serve() polls for POLLOUT as long as that is not empty.
    if (n < 0 && errno == EAGAIN) return;
    if (n < 0) {  // the owner may be in the middle of something: it ends a step later
      m_sent = m_out.size();
      m_isFinishing = true;
      return m_loop.after(0, weak_from_this(), [this] { drop(); });
    }
    m_sent += n;
    m_mayBeBehind = true;
    acknowledge();
  }
  m_out.clear();
  m_sent = 0;
  // Closes the sending side only, so readAll() can still notice when the other side closes.
  if (m_fd >= 0 && m_isFinishing && m_underWay.empty()) shutdown(m_fd, SHUT_WR);
}

bool Conn::isBehind() const {
  if (!m_mayBeBehind) return false;
  constexpr int kLarge = 16 << 10;
  int unsent = 0, unacknowledged = 0;
  ioctl(m_fd, SIOCOUTQNSD, &unsent);
  ioctl(m_fd, SIOCOUTQ, &unacknowledged);
  // Once nothing is behind, the flag spares both ioctl calls until flush() sends again.
  return m_mayBeBehind = unsent > 0 || unacknowledged > kLarge;
}

void Conn::finish() {
  if (!isOpen()) return;
  m_isFinishing = true;
  flush();
  // With the last piece due in 3 seconds, the drop comes after 4.
  m_loop.after(std::max(lastArrival() - m_loop.now(), 0.0) + 1, weak_from_this(), [this] { drop(); });
}

void Conn::drop() {
  if (m_fd < 0) return;
  close(m_fd);
  // Cleared before closed() runs, so a drop() from in there returns at once and closed() is not
  // called twice.
  m_fd = -1;
  closed();
}

void Conn::readAll() {
  char buffer[65536];
  // A full buffer means that more may be waiting; after a shorter read the next poll tells.
  for (ssize_t n = sizeof buffer; m_fd >= 0 && n == sizeof buffer;) {
    n = recv(m_fd, buffer, sizeof buffer, 0);
    if (n < 0 && (errno == EINTR || errno == EAGAIN)) return;
    if (n <= 0) return drop();
    acknowledge();
    // Still read while finishing, to reach the other side's end, but no longer handed on.
    if (m_isFinishing) continue;
    m_in.append(buffer, n);
    try {
      received(m_in);
    } catch (const std::exception& e) {
      m_loop.onError(e.what());
      drop();
    }
  }
}

Loop::~Loop() {
  for (auto& l : m_listeners) close(l.fd);
}

int Loop::listen(int port, Accept accept, bool forDriver) {
  auto check = [port](int result) {
    if (result < 0) throw std::system_error(errno, std::generic_category(), "port " + std::to_string(port));
    return result;
  };
  const int fd = check(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
  const int on = 1;
  setsockopt(fd, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  sockaddr_in at{};
  at.sin_family = AF_INET;
  at.sin_port = htons(uint16_t(port));
  at.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof at;
  check(bind(fd, reinterpret_cast<sockaddr*>(&at), size));
  check(::listen(fd, SOMAXCONN));
  check(getsockname(fd, reinterpret_cast<sockaddr*>(&at), &size));
  if (!forDriver) watch(fd);
  m_listeners.push_back({fd, forDriver, std::move(accept)});
  return ntohs(at.sin_port);
}

double Loop::now() const {
  static const auto start = std::chrono::steady_clock::now();
  return m_now >= 0 ? m_now : std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void Loop::after(double secs, std::weak_ptr<void> owner, std::function<void()> work) {
  at(now() + secs, std::move(owner), std::move(work));
}

void Loop::at(double time, std::weak_ptr<void> owner, std::function<void()> work) {
  Timer timer{time, std::move(owner), std::move(work)};
  auto later = [](double at, const Timer& t) { return at < t.at; };
  m_timers.insert(std::upper_bound(m_timers.begin(), m_timers.end(), timer.at, later), std::move(timer));
}

void Loop::strand(double secs) {
  for (auto& conn : m_conns) {
    if (conn->m_isDriver) continue;
    conn->m_silentUntil = now() + secs;
    // With silence until 8, pieces due at 5 and 9 arrive at 8 and 9, still in order.
    for (auto& piece : conn->m_underWay) piece.arrival = std::max(piece.arrival, conn->m_silentUntil);
    // The raw pointer holds because runTimer() locks the owner, here the connection itself, while
    // the work runs.
    at(conn->m_silentUntil, conn, [c = conn.get()] { c->flush(); });
  }
}

void Loop::mendLine() {
  m_silentUntil = m_delay = 0;
  for (auto& conn : m_conns) {
    conn->m_silentUntil = 0;
    for (auto& piece : conn->m_underWay) piece.arrival = 0;
    conn->flush();
  }
}

void Loop::guard(const std::function<void()>& work) {
  try {
    work();
  } catch (const std::exception& e) {
    onFailedTimer(e.what());
  }
}

bool Loop::runTimer(double until) {
  if (m_timers.empty() || m_timers.front().at > until) return false;
  // Taken out before it runs: the work may set new timers, and that moves the entries of m_timers.
  const Timer timer = std::move(m_timers.front());
  m_timers.erase(m_timers.begin());
  // Driven time steps from timer to timer, so work due at 5 sees 5 even when the driver asked for
  // 20.
  if (m_now >= 0) m_now = std::max(m_now, timer.at);
  if (auto alive = timer.owner.lock()) guard(timer.work);
  return true;
}

void Loop::accept(const Listener& listener) {
  const int fd = accept4(listener.fd, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
  if (fd < 0) return;
  const int on = 1;
  setsockopt(fd, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  if (auto conn = listener.accept(fd)) {
    conn->m_isDriver = listener.isDriver;
    if (!listener.isDriver) watch(fd);
    m_conns.push_back(std::move(conn));
  } else {
    close(fd);
  }
}

void Loop::watch(int fd) const {
  epoll_event arrivals{EPOLLIN, {}};
  if (m_bell >= 0) epoll_ctl(m_bell, EPOLL_CTL_ADD, fd, &arrivals);
}

bool Loop::serve(int waitMs, bool forDriver) {
  // Until a driver sets the time both kinds are served. From then on a pass serves either the
  // driver or the clients, and silence leaves the clients out in both cases.
  const auto isLeftOut = [&](bool isDriver) {
    return isDriver ? isDriven() && !forDriver : isSilent() || (isDriven() && forDriver);
  };
  std::vector<pollfd> polled;
  std::vector<std::function<void(int events)>> served;
  for (auto& l : m_listeners) {
    if (isLeftOut(l.isDriver)) continue;
    polled.push_back({l.fd, POLLIN, 0});
    served.push_back([&](int) { accept(l); });
  }
  for (auto& c : m_conns) {
    if (isLeftOut(c->m_isDriver) || now() < c->m_silentUntil) continue;
    polled.push_back({c->m_fd, short(POLLIN | (c->m_out.empty() ? 0 : POLLOUT)), 0});
    // The copied shared pointer stays good when an accept() in the same pass makes m_conns grow.
    served.push_back([c](int events) {
      if (events & POLLOUT) c->flush();
      // Errors and hang-ups come here as well, and recv() then reports the end.
      if (events & ~POLLOUT) c->readAll();
    });
  }

  if ((polled.empty() && !waitMs) || poll(polled.data(), polled.size(), waitMs) <= 0) return false;
  for (size_t i = 0; i < polled.size(); ++i) {
    if (polled[i].revents) served[i](polled[i].revents);
  }
  std::erase_if(m_conns, [](auto& c) { return c->m_fd < 0; });
  return true;
}

void Loop::advance(double now) {
  if (m_now < 0) {  // the timers set in real time keep their distance
    // If real time stands at 7 and the driver says 100, a timer due at 9 moves to 102.
    const double moved = now - this->now();
    for (auto& t : m_timers) t.at += moved;
    m_now = now;
  }
  // Answers may set timers that are due already, so timers and sockets take turns until a pass
  // finds nothing to serve.
  do {
    while (runTimer(now)) {
    }
    m_now = std::max(m_now, now);
  } while (serve(0, false));
  // The system paces a large answer by the real clock, and a short pause there would be minutes of racing frames.
  if (std::ranges::any_of(m_conns, [](const auto& c) { return !c->m_isDriver && c->isBehind(); })) poll(nullptr, 0, 2);
}

double Loop::idleUntil() const {
  double first = m_timers.empty() ? std::numeric_limits<double>::infinity() : m_timers.front().at;
  if (isSilent()) first = std::min(first, m_silentUntil);
  const bool isWriting = std::ranges::any_of(
      m_conns, [](const auto& c) { return !c->m_isDriver && (!c->m_out.empty() || c->isBehind()); });
  // Bytes still leaving for a client mean that there is no idle time; without them, no timer and
  // no silence give infinity.
  return isWriting ? now() : first;
}

void Loop::dropAll() {
  for (auto& c : m_conns) c->drop();
}

void Loop::run() {
  while (m_isRunning) {
    if (m_now >= 0) {
      serve(-1, true);
    } else {
      while (runTimer(now())) {
      }
      // At most a second, and rounded up to whole milliseconds: a timer 0.4 ms away would
      // otherwise give a wait of 0 and a busy loop until it is due.
      const double wait = m_timers.empty() ? 1 : std::clamp(m_timers.front().at - now(), 0.0, 1.0);
      serve(int(std::ceil(wait * 1000)), false);
    }
  }
}

}  // namespace backend
