#pragma once

#include <string>

namespace backend {

struct Ports;
class Server;

// The content server: configuration, the version and game list, icons and other pictures from the project's assets, and
// bundles, cut and packed as clients fetch them.
void serveContent(Server&);
std::string packagedConfig(const Ports&);  // config_Release.xml, which comes with the client and leads it here

}  // namespace backend
