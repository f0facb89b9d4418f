#pragma once

#include <string>
#include <string_view>

namespace backend {

class Server;

// Everything that has gone wrong between clients and servers before, by name: scripts.cpp has the table.
void runScript(Server&, std::string_view name, const std::string& value);
std::string listScripts();

}  // namespace backend
