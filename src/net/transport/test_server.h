#pragma once

#include <arpa/inet.h>
#include <fcntl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>

#include "engine/core/clock.h"
#include "engine/service/peer_test.h"
#include "net/transport/transmitter.h"

// The other side of a transmitter in tests: one real TCP connection on the loopback, served by the same thread between
// the frames.
class TestServer {
 public:
  TestServer() {
    Va2::Serialization::Serializer::stringEncoding(Va2::Serialization::SerializationStringEncoding::BIG5);
    int port = 0;
    m_line = eng::listenHere(SOCK_STREAM | SOCK_NONBLOCK, 1, port);
    endpoint = {"127.0.0.1", uint16_t(port)};
  }
  ~TestServer() {
    hangUp();
    close(m_line);
  }

  // Frames of the client go by, each with this share of a second, until it is true.
  bool until(const std::function<void()>& poll, const std::function<bool()>& done, double frameSecs = 0.001) {
    for (int i = 0; i < 3000 && !done(); ++i) {
      eng::Loop::frame(frameSecs);
      poll();
      listenToClient();
      usleep(100);
    }
    return done();
  }

  void send(std::string_view bytes) { ::send(m_client, bytes.data(), bytes.size(), MSG_NOSIGNAL); }
  void send(const Va2::Common::Command& command) { send(command.Frame(true)); }
  void allow(WbLegacy::Network::PERMISSION_TYPE verdict, uint32_t key) {
    auto answer = Va2::Common::Command(got.at(0)).ReadObject<WbLegacy::Protocols::LoginPermissionData>();
    answer.permission = verdict;
    answer.checkkey = key;
    send(Va2::Common::Command(1, answer));
  }
  void hangUp() {
    if (m_client >= 0) close(std::exchange(m_client, -1));
  }

  Va2::Types::IpEndpoint endpoint;
  std::string raw;                        // everything that the client sent
  std::vector<Va2::Common::Command> got;  // the same as commands, to be read from their beginning

 private:
  void listenToClient() {
    if (m_client < 0) m_client = accept4(m_line, nullptr, nullptr, SOCK_NONBLOCK);
    char buffer[4096];
    for (ssize_t n; m_client >= 0 && (n = recv(m_client, buffer, sizeof buffer, 0)) > 0;) raw.append(buffer, size_t(n));
    while (raw.size() >= m_read + 3) {
      const size_t length = 3 + uint8_t(raw[m_read + 1]) + 256 * uint8_t(raw[m_read + 2]);
      if (raw.size() < m_read + length) return;
      Va2::Serialization::Stream frame(std::string_view(raw).substr(m_read, length));
      got.emplace_back().Deserialize(frame);
      got.back().scramble();
      m_read += length;
    }
  }

  int m_line, m_client = -1;
  size_t m_read = 0;
};
