#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <string>

#include "backend/control.h"
#include "wire.h"

namespace backend {

// A client for tests of the backend itself: it sends what it is told to and keeps what comes.
class Peer {
 public:
  Peer(Control& server, int port) : Peer([&server] { server.time(now); }, port) {}
  Peer(std::function<void()> serversTurn, int port)
      : m_serversTurn(std::move(serversTurn)), m_socket(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in at{};
    at.sin_family = AF_INET;
    at.sin_port = htons(uint16_t(port));
    at.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    m_isOpen = connect(m_socket, reinterpret_cast<sockaddr*>(&at), sizeof at) == 0;
  }
  ~Peer() { close(m_socket); }
  Peer(const Peer&) = delete;

  void write(std::string_view bytes) { ::send(m_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL); }
  void send(uint8_t type, std::string content = "") { write(pack({type, std::move(content)})); }

  std::string& arrived() {  // the backend takes its turn, then everything that it wrote
    m_serversTurn();
    char bytes[65536];
    ssize_t n;
    while ((n = recv(m_socket, bytes, sizeof bytes, MSG_DONTWAIT)) > 0) m_arrived.append(bytes, n);
    if (n == 0) m_isOpen = false;
    return m_arrived;
  }
  Frame next() {  // type 0: nothing came
    while (auto frame = unpack(arrived())) {
      if (frame->type != 2) return *frame;  // keep-alives
    }
    return {};
  }
  Frame next(uint8_t type) {  // skips others
    Frame frame;
    do frame = next();
    while (frame.type && frame.type != type);
    return frame;
  }
  Frame nextInside(uint8_t outer, uint8_t type) {  // a game's (128) or a service's (160); type 255: nothing came
    for (Frame frame = next(outer); frame.type; frame = next(outer)) {
      if (Frame inner = Wrapped::read(frame.content).inner; inner.type == type) return inner;
    }
    return {255};
  }
  bool isOpen() {
    arrived();
    return m_isOpen;
  }

  // The exchange that opens every link; returns the verdict.
  uint8_t login(uint8_t minorVersion, std::string_view password = "demo1", std::string_view user = "demo") {
    LoginRecord record{.user = std::string(user), .password = std::string(password), .key = key};
    record.permission = minorVersion;
    send(1, record.write());
    const Frame answer = next(1);
    Reader in(answer.content);
    record = LoginRecord::read(in);
    key = record.key;
    if (record.permission == 1) send(4, record.write());
    return record.permission;
  }

  uint32_t key = 0;
  static inline double now = 0;  // simulated seconds

 private:
  std::function<void()> m_serversTurn;
  int m_socket;
  bool m_isOpen;
  std::string m_arrived;
};

}  // namespace backend
