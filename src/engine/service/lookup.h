#pragma once

#include <sys/socket.h>

#include <atomic>
#include <memory>
#include <string>
#include <vector>

namespace eng {

// A host's addresses, looked up on a thread of its own, because the system's call may take half a minute. Addresses
// written in numbers and this machine's own name are ready at once.
struct Lookup {
  struct Address {
    sockaddr_storage place{};
    socklen_t size = 0;
    std::string text() const;  // in numbers
  };
  std::vector<Address> found;
  std::string error;
  std::atomic<bool> ready = false;  // the others may be read once it is set

  static std::shared_ptr<Lookup> start(std::string host, int port, int kind);  // kind: SOCK_STREAM, SOCK_DGRAM
};

}  // namespace eng
