#include "engine/service/lookup.h"

#include <netdb.h>

#include <cstring>
#include <thread>

namespace eng {

std::string Lookup::Address::text() const {
  char host[NI_MAXHOST] = "";
  getnameinfo(reinterpret_cast<const sockaddr*>(&place), size, host, sizeof host, nullptr, 0, NI_NUMERICHOST);
  return host;
}

std::shared_ptr<Lookup> Lookup::start(std::string host, int port, int kind) {
  auto lookup = std::make_shared<Lookup>();
  const auto look = [lookup, port, kind](const std::string& name, int flags) {
    addrinfo wanted{}, *all = nullptr;
    wanted.ai_socktype = kind;
    wanted.ai_flags = flags;
    const int failed = getaddrinfo(name.c_str(), std::to_string(port).c_str(), &wanted, &all);
    if (failed && (flags & AI_NUMERICHOST)) return false;
    if (failed) lookup->error = name + ": " + gai_strerror(failed);
    for (const addrinfo* a = all; a; a = a->ai_next) {
      Address& one = lookup->found.emplace_back();
      std::memcpy(&one.place, a->ai_addr, a->ai_addrlen);
      one.size = a->ai_addrlen;
    }
    if (all) freeaddrinfo(all);
    lookup->ready.store(true, std::memory_order_release);
    return true;
  };
  if (host == "localhost") host = "127.0.0.1";
  if (port < 0 || port > 65535) {
    lookup->error = "no port: " + std::to_string(port);
    lookup->ready = true;
  } else if (!look(host, AI_NUMERICHOST | AI_NUMERICSERV)) {
    std::thread([look, host] { look(host, AI_ADDRCONFIG | AI_NUMERICSERV); }).detach();
  }
  return lookup;
}

}  // namespace eng
