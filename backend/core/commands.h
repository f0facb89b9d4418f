#pragma once

#include <string>
#include <string_view>

#include "loop.h"

namespace backend {

class Server;

// What a driver can tell the backend, one line each; commands.cpp lists them. Returns the lines of the answer, mostly
// none; throws on a line that makes no sense.
std::string runCommand(Server&, std::string_view line);

// A driver's connection: takes lines, answers each with "ok" and the number of lines that follow, or "error" and why.
class DriverLink : public Conn {
 public:
  DriverLink(Server& server, int fd);

 protected:
  void received(std::string& in) override;
  void closed() override;

 private:
  Server& m_server;
};

}  // namespace backend
