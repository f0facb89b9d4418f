// The operator's servers on one machine: logins, the base server with its games, content, platform and web pages, all
// on loopback addresses. For playing and testing the client; no part of what players get.
#include <sys/prctl.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <exception>

#include "core/content.h"
#include "core/server.h"

namespace {

constexpr char usage[] =
    R"(backend [option...]
  --ports fixed|auto    2593, 2594, 2595, 18080 and 18081, or any free ones (fixed)
  --control             also listens for a driver, on 18079; send it "help"
  --child               ends when the driver goes (with --control)
  --bundles DIR         packed bundles, named by scene, the lobby's in DIR/lobby; others are packed from assets/
                        also archives, named as Gravona_Resources, and packages of newer clients, as local_9.9.9.apk
  --seed N              chance (1)
  --log                 prints all that arrives and leaves
  --config              prints the configuration that leads a client to the fixed ports, and ends
Prints its ports as a line of JSON once they listen. The player is demo, the password demo1.
)";

}  // namespace

int main(int argc, char** argv) {
  backend::Options options;
  bool isLogged = false;
  for (int i = 1; i < argc; ++i) {
    auto is = [&](const char* name) { return !std::strcmp(argv[i], name); };
    auto value = [&] { return i + 1 < argc ? argv[++i] : ""; };
    if (is("--ports")) {
      options.hasFixedPorts = std::strcmp(value(), "auto") != 0;
    } else if (is("--control")) {
      options.hasControl = true;
    } else if (is("--child")) {
      options.isChild = true;
      prctl(PR_SET_PDEATHSIG, SIGTERM);
    } else if (is("--bundles")) {
      options.bundles = value();
    } else if (is("--seed")) {
      options.seed = uint32_t(std::strtoul(value(), nullptr, 10));
    } else if (is("--config")) {
      std::puts(backend::packagedConfig(backend::Ports()).c_str());
      return 0;
    } else if (is("--log")) {
      isLogged = true;
    } else {
      std::fputs(usage, stderr);
      return is("--help") ? 0 : 2;
    }
  }
  try {
    backend::Server server(options);
    server.journal.isPrinted = isLogged;
    const auto& p = server.ports;
    std::printf("{\"l1\":%d,\"login\":%d,\"base\":%d,\"http\":%d,\"control\":%d}\n", p.l1, p.login, p.base, p.http,
                options.hasControl ? p.control : 0);
    std::fflush(stdout);
    server.loop.run();
  } catch (const std::exception& e) {
    std::fprintf(stderr, "backend: %s\n", e.what());
    return 1;
  }
}
