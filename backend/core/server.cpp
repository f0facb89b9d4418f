#include "server.h"

#include "base_link.h"
#include "commands.h"
#include "content.h"
#include "login_links.h"
#include "web_pages.h"

namespace backend {

Server::Server(const Options& o)
    : options(o),
      chance(o.seed),
      accounts(chance),
      settings{
          {"Version", "4.140.163"},  // the newest client, in the list that clients compare themselves with
          {"TestVersion", ""},
          {"ServerState", "1"},
          {"GroupName", ""},
          {"GroupAllowed", "1"},
          {"NewPlayer", "0"},
          {"MustChangePassword", "0"},
          {"GameList", "1:149&0:10"},  // every game open, no
                                       // lobby extras
          {"PermitByRecord", "0"},
          {"WrongBundleCrc", "0"},
          {"HostileArchive", ""},  // the scene whose archive of resources has a file that would lie elsewhere
          {"Merchant", "LocalTest"},
          {"MerchantKey", "local-only"},
          {"MoreConfig", ""},    // elements for ConfigSetting.xml
          {"MoreVersions", ""},  // and for the version list
      } {
  accounts.add("demo", "demo1", 500000);
  loop.onError = [this](std::string_view what) { log("error", std::string(what)); };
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
  if (o.hasControl) {
    ports.control =
        loop.listen(ports.control, [this](int fd) { return std::make_shared<DriverLink>(*this, fd); }, true);
  }
  m_firstPages = m_pages;
  m_firstSettings = settings;
}

void Server::reset() {
  faults.clear();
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
