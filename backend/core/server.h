#pragma once

#include <map>
#include <memory>
#include <string>

#include "faults.h"
#include "feature.h"
#include "house.h"
#include "http.h"
#include "platform_games.h"

namespace backend {

class Link;
class LoginLink;

struct Options {
  bool hasFixedPorts = true;
  bool hasControl = false, isChild = false;  // child: ends with its driver
  int bell = -1;                             // the driver's epoll (Loop::ringAt)
  uint32_t seed = 1;
  std::string bundles;  // a folder of packed bundles, named by scene; the others are packed from the assets
  std::vector<std::string> features{"all"};  // those that are on
};

struct Ports {
  int l1 = 2593, login = 2594, base = 2595, http = 18080, control = 18079, tables = 18081;
};

// The house with its doors: ports, pages, features, and what is to go wrong.
class Server : public House {
 public:
  explicit Server(const Options&);
  ~Server();
  std::string address(int port) const { return "127.0.0.1:" + std::to_string(port); }
  void serve(std::string path, Page);       // a path with a slash at its end: also all below it; the longest one holds
  Fate bend(std::string_view key, Frame&);  // as the faults want it, which may silence the line
  void clearFaults();
  void reset();  // faults, settings and pages are as at the start; players and hosted games stay
  const Page* page(std::string_view path) const;
  std::string http() const { return "http://" + address(ports.http); }
  std::shared_ptr<Link> find(std::string_view link) const;  // the newest open one: "l1", "login", "base"
  std::vector<Feature*> featuresOn();
  std::string gameList();  // what is open, as the base server tells it

  const Options options;
  Ports ports;
  Faults faults;
  std::map<std::string, Feature, std::less<>> features;
  PlatformGames platformGames{*this};
  Account* lastPlayer = nullptr;  // who logged in last
  std::function<bool(const std::string& id, const std::string& token)> isPlatformPlayer;
  std::map<std::string, std::string> platformAnswers;      // by command, as "Lobby/GET_ASSET": the answer's JSON
  std::map<uint32_t, std::weak_ptr<LoginLink>> transfers;  // by the key that the base server will be shown
  std::map<std::string, std::weak_ptr<Link>, std::less<>> links;
  const std::shared_ptr<int> alive = std::make_shared<int>();  // for timers of the server's own

 private:
  void setUpFeatures();

  std::map<std::string, Page, std::less<>> m_pages, m_firstPages;
  std::map<std::string, std::string, std::less<>> m_firstSettings;
};

}  // namespace backend
