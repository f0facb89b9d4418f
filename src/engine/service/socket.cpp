/*
 * Moves the connections on at each frame, without ever waiting for one. A Socket shares its Wire
 * with the list in allWires(); moveWires() has each wire connect, send what is queued and take
 * what has arrived, and removes it once `over` is set. As the list holds a reference too, a wire
 * outlives its last Socket until it has parted. A new wire goes through Wire::keep(), which starts
 * its clock, before its first move().
 */
#include "engine/service/socket.h"

#include <fcntl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>

#include "engine/core/clock.h"
#include "engine/service/lookup.h"
#include "engine/service/wire.h"

namespace eng {

namespace {

constexpr double kParting = 2;             // seconds in which a closed wire may still deliver
constexpr unsigned kUnheard = 15'000;      // milliseconds in which the other side confirms what was sent
constexpr size_t kMostWaiting = 16 << 20;  // what nobody receives stays with the sender beyond this

// TCP and UDP: a socket of the system that never blocks.
class PlainWire final : public Socket::Wire {
 public:
  PlainWire(std::string_view host, int port, int kind)
      : m_kind(kind), m_lookup(Lookup::start(std::string(host), port, kind)) {}
  ~PlainWire() override { drop(); }

  void move() override {
    if (isDropped) {
      // Lingering for zero seconds makes close() throw away what the system still holds unsent and
      // reset a TCP line.
      const linger none{1, 0};
      if (open) setsockopt(m_fd, SOL_SOCKET, SO_LINGER, &none, sizeof none);
      drop();
      over = true;
      return;
    }
    if (!open && !ended()) connect();
    if (open) {
      flush();
      take();
    }
    if (ended()) drop();
    if (!closing) {
      over = ended();
      return;
    }
    // Nobody will receive these, yet reading must go on: take() stops at kMostWaiting, and closing
    // a TCP socket with unread bytes resets the line, which can lose the last of what was sent.
    arrived.clear();
    if (m_partingEnds == 0) m_partingEnds = Clock::real() + kParting;
    if (open && m_out.empty() && !m_shut) {
      m_shut = true;
      shutdown(m_fd, SHUT_WR);  // the other side reads to the end; closing at once could take its last bytes away
    }
    // Datagrams have no end to wait for, and a line that isn't open with nothing queued has nobody
    // to part from. An open stream waits for the other side's end, or until kParting has run out.
    const bool nothingToSay = m_out.empty() && (!open || m_kind == SOCK_DGRAM);
    over = ended() || nothingToSay || Clock::real() >= m_partingEnds;
    if (over) drop();
  }

  void send(std::string_view bytes, bool) override {
    if (closing || ended()) return;
    m_out.emplace_back(bytes);
    if (open) flush();
  }

  bool receive(std::string& into) override {
    if (m_kind == SOCK_DGRAM || arrived.size() < 2) return Wire::receive(into);
    into.clear();
    for (const std::string& s : arrived) into += s;
    arrived.clear();
    return true;
  }

 private:
  void drop() {
    if (m_fd >= 0) ::close(std::exchange(m_fd, -1));
    open = false;
  }

  // Tries the found addresses in turn; when one fails at once, the next starts in the same call.
  // The wire fails only when the list is used up, with the lookup's error or else the last one met
  // here.
  void connect() {
    if (!m_lookup->ready.load(std::memory_order_acquire)) return;
    while (!isUnderWay()) {
      if (m_next == m_lookup->found.size()) {
        fail(!m_lookup->error.empty() ? m_lookup->error : error.empty() ? "no answer" : error);
        return;
      }
      const auto& address = m_lookup->found[m_next++];
      // The time left is shared among the addresses not yet tried, this one included. With limit
      // 30 and three addresses the first gets 30 / (3 + 1 - 1) = 10 s; if it is refused at once,
      // the second gets 30 / 2 = 15 s.
      m_nextAt = Clock::real() + (limit - (Clock::real() - opened)) / double(m_lookup->found.size() + 1 - m_next);
      m_fd = ::socket(address.place.ss_family, m_kind | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
      if (m_fd < 0) {
        error = std::strerror(errno);
        continue;
      }
      if (m_kind == SOCK_STREAM) prepareStream();
      if (::connect(m_fd, reinterpret_cast<const sockaddr*>(&address.place), address.size) && errno != EINPROGRESS) {
        error = std::strerror(errno);
        drop();
      }
    }
  }

  void prepareStream() const {
    const int on = 1;
    setsockopt(m_fd, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    // TCP itself tries for many minutes, ever more seldom: after a silence, nothing would reach the other side for as
    // long again, though that is heard at once.
    setsockopt(m_fd, IPPROTO_TCP, TCP_USER_TIMEOUT, &kUnheard, sizeof kUnheard);
  }

  bool isUnderWay() {  // false: the next address is due
    if (m_fd < 0) return false;
    pollfd asked{m_fd, POLLOUT, 0};
    // An answer means that the attempt has ended, well or not, and SO_ERROR tells which. Without
    // one it may go on until m_nextAt.
    if (poll(&asked, 1, 0) == 1) {
      int problem = 0;
      socklen_t size = sizeof problem;
      getsockopt(m_fd, SOL_SOCKET, SO_ERROR, &problem, &size);
      if (!problem) return open = true;
      error = std::strerror(problem);
    } else if (Clock::real() < m_nextAt) {
      return true;
    }
    drop();
    return false;
  }

  // m_sent counts how much of the front piece is gone: if 4 of 10 bytes are taken, the next send
  // begins at the fifth. A datagram that fails is counted as gone, so that it doesn't hold up
  // those behind it.
  void flush() {
    while (!m_out.empty()) {
      const std::string& first = m_out.front();
      const ssize_t sent = ::send(m_fd, first.data() + m_sent, first.size() - m_sent, MSG_NOSIGNAL);
      if (sent < 0 && (errno == EAGAIN || errno == EWOULDBLOCK)) return;
      if (sent < 0 && m_kind == SOCK_STREAM) {  // broken: reading tells how, after what has still arrived
        m_out.clear();
        m_sent = 0;
        return;
      }
      m_sent += sent < 0 ? first.size() : size_t(sent);
      if (m_sent < first.size()) continue;
      m_out.pop_front();
      m_sent = 0;
    }
  }

  void take() {
    static char buffer[65536];
    size_t waiting = 0;
    for (const std::string& s : arrived) waiting += s.size();
    // Checked before each read, so the total can pass the mark by almost one buffer. Beyond it the
    // bytes stay in the system, and TCP slows the sender.
    while (waiting < kMostWaiting) {
      const ssize_t size = recv(m_fd, buffer, sizeof buffer, 0);
      if (size > 0 || (size == 0 && m_kind == SOCK_DGRAM)) {
        arrived.emplace_back(buffer, size_t(size));
        waiting += size_t(size);
        continue;
      }
      if (size < 0 && (errno == EAGAIN || errno == EWOULDBLOCK || errno == EINTR || m_kind == SOCK_DGRAM)) return;
      if (size == 0)
        end = Socket::Closed;
      else
        fail(std::strerror(errno));
      drop();
      return;
    }
  }

  const int m_kind;
  const std::shared_ptr<Lookup> m_lookup;
  int m_fd = -1;
  size_t m_next = 0, m_sent = 0;
  double m_nextAt = 0, m_partingEnds = 0;
  bool m_shut = false;
  std::deque<std::string> m_out;
};

std::vector<std::shared_ptr<Socket::Wire>>& allWires() {
  static auto* const all = new std::vector<std::shared_ptr<Socket::Wire>>;  // never destroyed, as other statics use it
  return *all;
}

void moveWires() {
  auto& all = allWires();
  for (const auto& wire : all) {
    // Only the list still holds it: the last Socket is gone, so the wire begins to part.
    if (wire.use_count() == 1 && !wire->closing) wire->close();
    if (!wire->open && !wire->ended() && wire->limit > 0 && Clock::real() - wire->opened >= wire->limit)
      wire->fail("no answer in time");
    wire->move();
  }
  std::erase_if(all, [](const auto& wire) { return wire->over; });
}

}  // namespace

void Socket::Wire::keep(const std::shared_ptr<Wire>& wire) {
  [[maybe_unused]] static const bool once = (Loop::add(Loop::Arrivals, [] { moveWires(); }), true);
  wire->opened = Clock::real();
  allWires().push_back(wire);
}

bool Socket::Wire::receive(std::string& into) {
  into.clear();
  if (closing || arrived.empty()) return false;
  into = std::move(arrived.front());
  arrived.pop_front();
  return true;
}

Socket Socket::tcp(std::string_view host, int port, double limit) {
  Socket s;
  s.m_wire = std::make_shared<PlainWire>(host, port, SOCK_STREAM);
  s.m_wire->limit = limit;
  Wire::keep(s.m_wire);
  s.m_wire->move();  // a server nearby has taken the call before the next frame
  return s;
}

Socket Socket::udp(std::string_view host, int port) {
  Socket s;
  s.m_wire = std::make_shared<PlainWire>(host, port, SOCK_DGRAM);
  Wire::keep(s.m_wire);
  return s;
}

Socket Socket::web(std::string_view url, double limit) {
  Socket s;
  s.m_wire = Wire::web(url);
  s.m_wire->limit = limit;
  Wire::keep(s.m_wire);
  return s;
}

Socket::State Socket::state() const {
  if (!m_wire || m_wire->closing) return Closed;
  // Unread bytes keep it Open after the other side has ended, so whoever loops until Closed misses
  // nothing.
  if (m_wire->ended() && m_wire->arrived.empty()) return m_wire->end;
  return m_wire->open || !m_wire->arrived.empty() ? Open : Opening;
}

std::string Socket::error() const { return state() == Failed ? m_wire->error : ""; }

void Socket::close() {
  if (m_wire && !m_wire->closing) m_wire->close();
}

void Socket::drop() {
  // Set even when close() came before: a wire already parting then gives up its unsent bytes at
  // its next move().
  if (m_wire) m_wire->isDropped = true;
  close();
}

void Socket::send(std::string_view bytes, bool asText) {
  if (m_wire) m_wire->send(bytes, asText);
}

bool Socket::receive(std::string& into) {
  into.clear();
  return m_wire && m_wire->receive(into);
}

}  // namespace eng
