#pragma once

#include <memory>

#include "engine/core/fields.h"

namespace eng {

// One connection, of three kinds with the same words: a TCP stream, UDP messages to one address, a WebSocket. Nothing
// here ever blocks. It is asked each frame, and what it answers changes at the start of a frame only:
//
//   Socket s = Socket::tcp(host, port);
//   std::string bytes;
//   while (s.receive(bytes)) use(bytes);
//   if (s.state() == Socket::Failed) say(s.error());
//
// What was sent while it was opening goes out when it is open. It stays Open until all that had arrived is received.
// The last copy closes it. Either way of closing still delivers what was sent; drop() doesn't.
class Socket {
 public:
  ENUM(State, uint8_t, Opening, Open, Closed, Failed)
  struct Wire;

  Socket() = default;  // Closed
  // limit: seconds for the connection to come about
  static Socket tcp(std::string_view host, int port, double limit = 30);
  static Socket udp(std::string_view host, int port);
  static Socket web(std::string_view url, double limit = 30);  // ws: or wss:

  State state() const;
  std::string error() const;  // why it failed
  void close();
  void drop();  // of a dead line: nothing that still waits there may reach the other side later
  void send(std::string_view bytes,
            bool asText = false);  // asText: a text message of a WebSocket; after the end: nothing
  bool receive(
      std::string& into);  // tcp: all that has arrived; udp, web: one whole message. False: nothing, into is empty

 private:
  std::shared_ptr<Wire> m_wire;
};

}  // namespace eng
