// The operator's servers on one machine: logins, the base server with its games, content, platform and web pages, all
// on loopback addresses. For playing and testing the client; no part of what players get.
#include <sys/prctl.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <exception>
#include <sstream>

#include "core/audit.h"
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
  --games A,B           hosts only these, named by their folders (all)
  --features A,B        only these of the lobby's features are on (all)
  --audit               plays every hosted game without a client, prints what is wrong with its books, and ends
  --payback [ROUNDS]    prints how much of 100 each game pays back over so many rounds (20000), and ends
  --seed N              chance (1)
  --log                 prints all that arrives and leaves
  --config              prints the configuration that leads a client to the fixed ports, and ends
Prints its ports as a line of JSON once they listen. The player is demo, the password demo1.
)";

std::vector<std::string> listOf(const char* names) {
  std::vector<std::string> list;
  std::istringstream in(names);
  for (std::string name; std::getline(in, name, ',');) list.push_back(name);
  return list;
}

int auditGames() {
  bool isSound = !backend::games().empty();
  for (auto& game : backend::games()) {
    for (auto& fault : backend::audit(game)) {
      std::puts(fault.c_str());
      isSound = false;
    }
  }
  return isSound ? 0 : 1;
}

int printPayback(int rounds) {
  for (auto& game : backend::games()) std::printf("%s\t%.1f\n", game.assets.c_str(), backend::payback(game, rounds));
  return 0;
}

}  // namespace

int main(int argc, char** argv) {
  backend::Options options;
  std::vector<std::string> games{"all"};
  bool isLogged = false, isAudit = false;
  int paybackRounds = 0;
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
    } else if (is("--games")) {
      games = listOf(value());
    } else if (is("--features")) {
      options.features = listOf(value());
    } else if (is("--audit")) {
      isAudit = true;
    } else if (is("--payback")) {
      paybackRounds = i + 1 < argc && std::isdigit(*argv[i + 1]) ? std::atoi(value()) : 20000;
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
    backend::hostOnly(games);
    if (isAudit) return auditGames();
    if (paybackRounds) return printPayback(paybackRounds);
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
