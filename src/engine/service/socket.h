#pragma once

#include "engine/core/fields.h"

namespace eng {

struct Socket {
  ENUM(State, uint8_t, Opening, Open, Closed, Failed)  // one handle for three wires; polled; its last copy closes it
  static Socket tcp(std::string_view host, int port);
  static Socket udp(std::string_view host, int port);
  static Socket web(std::string_view url);
  State state() const;
  std::string error() const;
  void close();
  void send(std::string_view bytes, bool asText = false);
  bool receive(std::string& into);
  Ref<Thing> wire;
};  // tcp: what has arrived; udp, web: one whole message

}  // namespace eng
