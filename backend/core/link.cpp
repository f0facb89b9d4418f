/*
 * Runs what the game links share. Arriving bytes are cut into frames, which go to the handshake
 * until the client reports ready and to command() after that. What is sent as a frame passes the
 * server's faults first, then leaves at once or through loop timers. These timers hold the link
 * weakly, so a link that is gone takes its pending work with it.
 */
#include "link.h"

#include <utility>

#include "crypt.h"
#include "server.h"

namespace backend {
namespace {

enum FromClient : uint8_t { Login = 1, Alive = 2, Ready = 4 };
enum FromServer : uint8_t { Allow = 1, ServerAlive = 2 };
constexpr uint8_t alreadyIn = 3, wrongVersion = 9;
constexpr double aliveEvery = 20, silenceLimit = 120;

std::string show(const LoginRecord& r) {
  return r.user + " version " + std::to_string(r.version) + " permission " + std::to_string(r.permission);
}

}  // namespace

Link::Link(Server& server, int fd, std::string name, uint8_t minorVersion)
    : Conn(server.loop, fd),
      m_server(server),
      m_heard(server.loop.now()),
      m_name(std::move(name)),
      m_minorVersion(minorVersion) {}

void Link::received(std::string& in) {
  m_heard = m_loop.now();
  // Asked again before each frame, since handling one may finish or drop the link; frames behind
  // it then stay unread.
  while (auto frame = isOpen() ? unpack(in) : std::nullopt) {
    m_server.log(m_name + "<" + std::to_string(frame->type), m_isReady ? show(*frame) : "");
    if (!m_isReady) {
      shakeHands(*frame);
    } else if (frame->type != Alive) {
      command(*frame);
    }
  }
}

void Link::shakeHands(const Frame& frame) {
  if (frame.type == Alive) return;
  if (frame.type == Ready && m_account) {
    m_isReady = true;
    return ready();
  }
  if (frame.type != Login || m_account) throw std::runtime_error(m_name + ": spoke before it was ready");

  Reader in(frame.content);
  m_login = LoginRecord::read(in);
  m_server.log(m_name + " login", backend::show(m_login));
  const bool isSpoken = !in.isShort && m_login.version == LoginRecord::protocol && m_login.permission == m_minorVersion;
  uint8_t verdict = isSpoken ? m_server.accounts.check(m_login.user, m_login.password, m_login.key) : wrongVersion;
  if (verdict == Allowed && !admits(*m_server.accounts.find(m_login.user))) verdict = alreadyIn;
  if (const auto refusal = m_server.faults.refusal(m_name + ">1")) verdict = uint8_t(*refusal);
  if (verdict == Allowed) {
    m_account = m_server.accounts.find(m_login.user);
    m_shownKey = std::exchange(m_login.key, m_server.accounts.newKey(m_login.user));
  }
  // The permission field came in as the client's minor version and goes back as the verdict.
  m_login.permission = verdict;
  send({Allow, m_login.write()}, backend::show(m_login));
  if (!m_account) return finish();
  m_server.links[m_name] = std::static_pointer_cast<Link>(shared_from_this());
  keepAlive();
}

void Link::keepAlive() {
  m_loop.after(aliveEvery, weak_from_this(), [this] {
    if (!isOpen()) return;
    // Looked at every 20 seconds only: a client last heard at 0 passes at 120, which is not above
    // the limit, and is dropped at 140.
    if (m_loop.now() - m_heard > silenceLimit) return drop();
    send({ServerAlive, Writer().u32(uint32_t(m_loop.now() * 1000)).bytes});
    keepAlive();
  });
}

void Link::send(Frame frame, std::string shown, double delay, double gap) {
  // Built before the faults are applied, so the journal keeps the original type even if a fault
  // changes it.
  const std::string key = m_name + ">" + std::to_string(frame.type);
  const std::string sound = frame.content;
  Fate fate = m_server.bend(key, frame);
  fate.delay += delay;
  fate.gap += gap;
  if (fate.isDropped) return m_server.log(key, "(not sent)");
  if (fate.isCut) {
    m_server.log(key, "(cut off)");
    return finish();
  }
  if (shown.empty()) shown = hex(frame.content);
  if (frame.content != sound) shown += " (changed)";
  const std::string bytes = pack(frame);
  const double now = m_loop.now(), start = std::max(now + fate.delay, m_busyUntil);  // never in the midst of another
  if (start <= now && fate.gap <= 0) {
    m_server.log(key, shown);
    return write(bytes);
  }
  // Set ahead of the timers for the bytes; equal times run in the order they were set, so the
  // journal line comes first.
  m_loop.after(start - now, weak_from_this(), [this, key, shown] { m_server.log(key, shown); });
  const size_t step = fate.gap > 0 ? 1 : bytes.size();
  // With a gap each byte has its own timer: ten bytes from 5 on, 0.5 apart, leave at 5, 5.5 and so
  // on to 9.5, and the link is busy until 10.
  for (size_t i = 0; i < bytes.size(); i += step) {
    m_loop.after(start - now + double(i) * fate.gap, weak_from_this(), [this, b = bytes.substr(i, step)] { write(b); });
  }
  if (fate.gap > 0) m_busyUntil = start + double(bytes.size()) * fate.gap;
}

void Link::sendRaw(std::string bytes) {
  const double wait = m_busyUntil - m_loop.now();
  if (wait <= 0) return write(bytes);
  m_loop.after(wait, weak_from_this(), [this, bytes = std::move(bytes)] { write(bytes); });
}

std::string Link::show(const Frame& frame) const { return hex(frame.content); }

}  // namespace backend
