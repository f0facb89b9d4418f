#pragma once

#include <deque>

#include "engine/service/socket.h"

namespace eng {

// What the three kinds of connections share. The engine holds every wire until it has ended for good and moves it on at
// the start of each frame. A wire whose owners are all gone is closed.
struct Socket::Wire {
  double opened = 0, limit = 0;  // of the engine's real time
  std::deque<std::string> arrived;
  std::string error;
  State end = Opening;  // Closed or Failed once the other side or an error ended it
  bool open = false, closing = false, isDropped = false, over = false;

  virtual ~Wire() = default;
  virtual void move() = 0;  // sets over when nothing is left to do
  virtual void send(std::string_view bytes, bool asText) = 0;
  virtual bool receive(std::string& into);
  virtual void close() { closing = true; }

  void fail(std::string why) {
    end = Failed;
    error = std::move(why);
  }
  bool ended() const { return end != Opening; }

  static void keep(const std::shared_ptr<Wire>&);
  static std::shared_ptr<Wire> web(std::string_view url);
};

}  // namespace eng
