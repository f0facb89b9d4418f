// The operator's servers on one machine: logins, the base server with its games, content, platform and web pages, all
// on loopback addresses. For playing and testing the client; no part of what players get.
#include <sys/prctl.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <ctime>
#include <exception>
#include <optional>
#include <sstream>

#include "core/audit.h"
#include "core/content.h"
#include "core/server.h"

namespace {

constexpr char usage[] =
    R"(backend [option...]
  --ports fixed|auto    2593, 2594, 2595, 18080 and 18081, or any free ones (fixed)
  --control             also listens for a driver, on 18079; send it "help"
  --child EPOLL         ends when the driver goes (with --control); its open file EPOLL gets all that clients write to
  --bundles DIR         packed bundles, named by scene, the lobby's in DIR/lobby; others are packed from assets/
                        also archives, named as Gravona_Resources, and packages of newer clients, as local_9.9.9.apk
  --games A,B           hosts only these, named by their folders (all)
  --features A,B        only these of the lobby's features are on (all)
  --audit               plays every hosted game without a client, prints what is wrong with its books, and ends
  --payback [ROUNDS]    prints how much of 100 each game pays back, the standard error and the rounds played, and ends;
                        without a number it plays until the error is 0.5, but for 30 s of the processor at most
  --operator WAYS       another operator's house, with other settings (as OPERATOR says); core/operator.cpp lists them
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

// With 0 rounds: as many as it takes. The error knows nothing of a rare win that has not come yet, so a small one is
// not believed too early.
int printPayback(int rounds) {
  constexpr int fewestRounds = 200000;
  constexpr double smallError = 0.5, mostSeconds = 30;
  for (auto& game : backend::games()) {
    const std::clock_t start = std::clock();
    const backend::Payback found = backend::payback(game, [&](const backend::Payback& known) {
      if (rounds > 0) return known.rounds >= rounds;
      return (known.rounds >= fewestRounds && known.error <= smallError) ||
             double(std::clock() - start) / CLOCKS_PER_SEC >= mostSeconds;
    });
    std::printf("%s\t%.1f\t%.1f\t%lld\n", game.assets.c_str(), found.figure, found.error, (long long)found.rounds);
  }
  return 0;
}

}  // namespace

int main(int argc, char** argv) {
  backend::Options options;
  std::vector<std::string> games{"all"};
  bool isLogged = false, isAudit = false;
  std::optional<int> paybackRounds;
  for (int i = 1; i < argc; ++i) {
    auto is = [&](const char* name) { return !std::strcmp(argv[i], name); };
    auto value = [&] { return i + 1 < argc ? argv[++i] : ""; };
    if (is("--ports")) {
      options.hasFixedPorts = std::strcmp(value(), "auto") != 0;
    } else if (is("--control")) {
      options.hasControl = true;
    } else if (is("--child")) {
      options.isChild = true;
      options.bell = std::atoi(value());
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
      paybackRounds = i + 1 < argc && std::isdigit(*argv[i + 1]) ? std::atoi(value()) : 0;
    } else if (is("--operator")) {
      setenv("OPERATOR", value(), true);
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
    backend::bendLimits();
    backend::hostOnly(games);
    if (isAudit) return auditGames();
    if (paybackRounds) return printPayback(*paybackRounds);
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
