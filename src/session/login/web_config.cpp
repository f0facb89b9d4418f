#include "session/login/web_config.h"

#include <strings.h>

#include "engine/core/text.h"
#include "engine/service/store.h"
#include "net/morwen/utility.h"

namespace Va2::User {

using eng::Error;
using Morwen::Tracer;
using Status = WebConfigDownloadStatus;
using Environment = WebEnvironmentProductionType;

namespace {

constexpr std::string_view kDescriptions[] = {"production", "testing", "development"};

bool contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

std::string queryOf(const WebConfig::Parameters& parameters) {
  std::string query;
  for (const auto& [name, value] : parameters) query += (query.empty() ? "?" : "&") + name + "=" + value;
  return query;
}

void read(const eng::Xml& element, Types::IpEndpoint& server) {
  if (const auto ip = element.find("IP")) server.host = ip.text();
  int64_t port = 0;
  if (const auto text = element.find("Port"); text && eng::text::parse(text.text(), port)) server.port = uint16_t(port);
}

}  // namespace

WebConfig& WebConfig::instance() {
  static WebConfig& config = *new WebConfig;
  return config;
}

// --- which environment

Environment WebConfig::ofOwnDomain() {
  const std::string& own = domains.own;
  m_webEnvironmentBasis = "by domain";
  if (contains(own, domains.production)) return Environment::PRODUCTION;
  if (contains(own, domains.testing)) return Environment::TESTING;
  if (contains(own, domains.development) || contains(own, "localhost") || own.starts_with("192.168."))
    return Environment::DEVELOPMENT;
  Tracer::WriteWarn("Unknown domain : " + own);
  m_webEnvironmentBasis = "by domain but unknown";
  return Environment::PRODUCTION;
}

// A developer may choose another one on his device.
Environment WebConfig::ofCustomFile(Environment otherwise) {
  constexpr const char* kFile = "WebEnvironment.xml";
  if (!eng::files::has(kFile)) return otherwise;
  try {
    const std::string wanted = eng::Xml::parse(eng::files::read(kFile)).find("/WebEnvironment/type").text();
    const auto found = std::ranges::find(kDescriptions, wanted);
    if (found == std::end(kDescriptions)) return otherwise;
    m_webEnvironmentBasis = "by custom xml";
    return Environment(found - kDescriptions);
  } catch (const Error& e) {
    Tracer::WriteError(e.what());
    return otherwise;
  }
}

std::string WebConfig::webEnvironmentDescription() const {
  const std::string_view name = m_current == Environment::UNKNOWN ? "" : kDescriptions[int(m_current)];
  return std::string(name) + ", (" + m_webEnvironmentBasis + ")";
}

std::string WebConfig::contentDomain() const {
  switch (m_current) {
    case Environment::PRODUCTION:
      return "freeplay.game." + domains.production;
    case Environment::TESTING:
      return "freeplay.game." + domains.testing;
    case Environment::DEVELOPMENT:
      return domains.developmentContent;
    default:
      throw Error("invalid environment type: " + std::string(eng::enumName(m_current)));
  }
}

std::string WebConfig::domainName() {
  if (!loaded()) throw Error("Please load config file before use GetDomainName() method.");
  if (m_current == Environment::TESTING) return domains.testing;
  return m_current == Environment::DEVELOPMENT ? domains.development : domains.production;
}

// --- the list of servers

void WebConfig::LoadFile() {
  if (m_status != Status::INITIAL) return;
  const Environment own = ofOwnDomain();
  LoadFile(own == Environment::PRODUCTION ? own : ofCustomFile(own));
}

void WebConfig::LoadFile(Environment type) {
  constexpr uint32_t kLimit = 10'000;
  if (m_status != Status::INITIAL) return;
  m_current = type == Environment::UNKNOWN ? Environment::PRODUCTION : type;
  m_configLoader = eng::http::get("http://" + contentDomain() + "/Common/Config/iplist.xml");
  m_loaderTimer.Start(kLimit);
  m_status = Status::LOADING;
}

bool WebConfig::loaded() {
  if (m_status != Status::LOADING) return m_status != Status::INITIAL;
  if (m_loaderTimer) {
    m_configLoader.cancel();
    takeDefault(Status::TIMEOUT);
  } else if (m_configLoader.done()) {
    try {
      if (m_configLoader.status() != 200) throw Error("no list of servers: " + m_configLoader.error());
      take(eng::Xml::parse(m_configLoader.body()));
      m_status = Status::LOADED;
    } catch (const Error& e) {
      Tracer::WriteError(e.what());
      takeDefault(Status::FAILED);
    }
  }
  return m_status != Status::LOADING;
}

void WebConfig::take(const eng::Xml& list) {
  if (!list || list.name() != "QebGameConfig") throw Error("this is no list of servers");
  for (const eng::Xml& element : list.children()) {
    const auto known = std::ranges::find(kDescriptions, element.name());
    if (known == std::end(kDescriptions)) continue;
    Servers& servers = m_servers[size_t(known - kDescriptions)];
    if (const auto ip = list.find("//Login//IOSTestIP")) servers.loginIosTestIP = ip.text();
    read(element.find("Login"), servers.login);
    read(element.find("Verify"), servers.verify);
    read(element.find("Verify2"), servers.verify2);
    read(element.find("WebService"), servers.webService);
  }
}

void WebConfig::defaultXmlFile(const eng::Xml& list) {
  if (list)
    m_defaultXmlFile = eng::Xml::parse(list.write());
  else
    Tracer::WriteWarn("請設定非null的defaultXmlFile");
}

void WebConfig::takeDefault(Status otherwise) {
  m_status = otherwise;
  if (!m_defaultXmlFile) return;
  try {
    take(m_defaultXmlFile);
    m_status = Status::LOADED_BY_DEFAULT;
  } catch (const Error& e) {
    Tracer::WriteError(std::string("Close m_configLoader has error!") + e.what());
  }
}

const WebConfig::Servers& WebConfig::servers() const {
  static const Servers none;
  return m_current == Environment::UNKNOWN ? none : m_servers[size_t(m_current)];
}

Types::IpEndpoint WebConfig::loginIpEndpoint() const {
  const Servers& now = servers();
  return iOSTestEnvironment ? Types::IpEndpoint{now.loginIosTestIP, now.login.port} : now.login;
}

// --- pages

std::string WebConfig::gameListConfigUrl() const { return "http://" + contentDomain() + "/Common/Config/gamelist.xml"; }

void WebConfig::needList(const char* method) {
  if (!loaded()) throw Error("Please load config file before use " + std::string(method) + "() method.");
}

std::string WebConfig::BuildWynmarchUrl(const std::string& path, const std::string& subdomain,
                                        const Parameters& parameters) {
  needList("BuildWynmarchUrl");
  if (path.empty()) throw Error("BuildWynmarchUrl(): path parameter incorrect!Your input is : " + path);
  return "http://" + subdomain + "." + domainName() + "/" + path + queryOf(parameters);
}

std::string WebConfig::BuildWynmarchUrlWithLc(const std::string& path, const std::string& lc,
                                              const std::string& subdomain, Parameters parameters) {
  needList("BuildWynmarchUrlWithLc");
  if (path.empty()) throw Error("BuildWynmarchUrlWithLc(): path parameter incorrect! Your input is : " + path);
  if (lc.empty()) throw Error("BuildWynmarchUrlWithLc(): LC parameter incorrect! Tour input is : " + lc);
  for (const auto& [name, value] : parameters) {
    if (!strcasecmp(name.c_str(), "lc")) throw Error("BuildWynmarchUrlWithLc(): Parameter can;t contain lc param.");
    if (!strcasecmp(name.c_str(), "re")) throw Error("BuildWynmarchUrlWithLc(): Parameter can't contain re param.");
  }
  parameters["lc"] = lc;
  parameters["re"] = path;
  const std::string url = BuildWynmarchUrl("common/al.aspx", subdomain, parameters);
  return "https:" + url.substr(url.find(':') + 1);
}

std::string WebConfig::BuildFacebookAppUrl(const std::string& gameName, const Parameters& parameters) {
  constexpr std::string_view kForbidStrings[] = {"_", "t_", "d_"};
  needList("BuildFacebookAppUrl");
  std::string url = domains.facebookApp;
  if (!gameName.empty()) url += std::string(kForbidStrings[int(m_current)]) + gameName + "/";
  return url + queryOf(parameters);
}

}  // namespace Va2::User
