#include "server.h"

#include <algorithm>

#include "base_link.h"
#include "commands.h"
#include "content.h"
#include "entry/catalogue/catalogue.h"
#include "login_links.h"
#include "web_pages.h"

namespace backend {

Server::Server(const Options& o) : House(o.seed), options(o) {
  settings = {
      {"Version", "4.140.163"},  // the newest client, in the list that clients compare themselves with
      {"TestVersion", ""},
      {"ServerState", "1"},
      {"GroupName", ""},
      {"GroupAllowed", "1"},
      {"NewPlayer", "0"},
      {"MustChangePassword", "0"},
      // Every game is open; features add the lobby's flags.
      {"GameList", "1:" + std::to_string(std::size(kCatalogue)) + "&0:10"},
      {"JackpotMode", ""},  // of every slot that is joined from now on; nothing: its own
      {"PermitByRecord", "0"},
      {"WrongBundleCrc", "0"},
      {"HostileArchive", ""},  // the scene whose archive of
                               // resources has a file that
                               // would lie elsewhere
      {"Merchant", "LocalTest"},
      {"MerchantKey", "local-only"},
      {"MoreConfig", ""},    // elements for ConfigSetting.xml
      {"MoreVersions", ""},  // and for the version list
  };
  journal.isKept = o.hasControl;
  accounts.add("demo", "demo1", 500000);
  loop.ringAt(o.bell);
  if (!o.hasFixedPorts) ports = {0, 0, 0, 0, 0, 0};
  auto open = [this]<class L>(int& port, const char* name, std::type_identity<L>) {
    port = loop.listen(port, [this, name](int fd) -> std::shared_ptr<Conn> {
      if (faults.take(std::string(name) + "+")) return nullptr;
      return std::make_shared<L>(*this, fd);
    });
  };
  open(ports.l1, "l1", std::type_identity<FirstLogin>());
  open(ports.login, "login", std::type_identity<LoginLink>());
  open(ports.base, "base", std::type_identity<BaseLink>());
  open(ports.http, "http", std::type_identity<HttpLink>());
  serveContent(*this);
  servePlatform(*this);
  serveTables(*this);
  serveMerchant(*this);
  servePages(*this);
  setUpFeatures();
  if (o.hasControl) {
    ports.control =
        loop.listen(ports.control, [this](int fd) { return std::make_shared<DriverLink>(*this, fd); }, true);
  }
  m_firstPages = m_pages;
  m_firstSettings = settings;
}

Server::~Server() { loop.dropAll(); }  // players leave their games while all else still stands

void Server::setUpFeatures() {
  const auto isNamed = [this](std::string_view name) { return std::ranges::count(options.features, name) > 0; };
  for (auto& name : options.features) {
    if (name != "all" && !backend::features().contains(name)) throw std::invalid_argument("no feature " + name);
  }
  for (auto& [name, setUp] : backend::features()) {
    Feature& feature = features.try_emplace(name, *this).first->second;
    feature.isOn = isNamed("all") || isNamed(name);
    setUp(feature);
  }
}

std::vector<Feature*> Server::featuresOn() {
  std::vector<Feature*> on;
  for (auto& [name, feature] : features) {
    if (feature.isOn) on.push_back(&feature);
  }
  return on;
}

std::string Server::gameList() {
  const std::string& list = settings["GameList"];
  std::string flags(10, '0');
  for (const Feature* feature : featuresOn()) {
    for (int place : feature->lobbyFlags) flags.at(place) = '1';
  }
  if (flags.find('1') == std::string::npos) return list;
  std::string runs;
  for (size_t from = 0, to; from < flags.size(); from = to) {
    to = std::min(flags.find_first_not_of(flags[from], from), flags.size());
    runs += (from ? ";" : "&") + flags.substr(from, 1) + ":" + std::to_string(to - from);
  }
  return list.substr(0, list.find('&')) + runs;
}

Fate Server::bend(std::string_view key, Frame& frame) {
  const Fate fate = faults.bend(key, frame);
  loop.silence(fate.silence);
  return fate;
}

void Server::clearFaults() {
  faults.clear();
  loop.mendLine();
}

void Server::reset() {
  clearFaults();
  m_pages = m_firstPages;
  settings = m_firstSettings;
}

void Server::serve(std::string path, Page page) { m_pages[std::move(path)] = std::move(page); }

const Page* Server::page(std::string_view path) const {
  const auto exact = m_pages.find(path);
  if (exact != m_pages.end()) return &exact->second;
  const Page* found = nullptr;  // by name, so the longest comes last
  for (auto& [start, page] : m_pages) {
    if (start.ends_with('/') && path.starts_with(start)) found = &page;
  }
  return found;
}

std::shared_ptr<Link> Server::find(std::string_view name) const {
  const auto it = links.find(name);
  auto link = it == links.end() ? nullptr : it->second.lock();
  return link && link->isOpen() ? link : nullptr;
}

}  // namespace backend
