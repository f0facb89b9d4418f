#pragma once

#include <map>

#include "engine/service/http.h"
#include "engine/service/xml.h"
#include "net/morwen/chrono.h"
#include "net/records/identity.h"

namespace Va2::User {

ENUM_CLASS(WebEnvironmentProductionType, int32_t, UNKNOWN = -1, PRODUCTION, TESTING, DEVELOPMENT, MAX)
ENUM_CLASS(WebConfigDownloadStatus, int32_t, INITIAL, LOADING, LOADED, LOADED_BY_DEFAULT, FAILED, TIMEOUT)

struct WebDomains {               // of the operator's portal; an installation sets its own before the first use
  std::string own = "localhost";  // that this client belongs to
  std::string production = "portal.example", testing = "portal-testing.example", development = "portal.localhost";
  std::string developmentContent = "127.0.0.1:18080";
  std::string facebookApp = "https://apps.facebook.example/";
};

// The operator's portal: which of its environments this client belongs to, where its servers are, and the addresses of
// its pages. LoadFile() fetches the list of servers; whoever asks loaded() drives that on.
//
//   WebConfig::instance().LoadFile();
//   if (WebConfig::instance().loaded()) connectTo(WebConfig::instance().loginIpEndpoint());
class WebConfig {
 public:
  using Parameters = std::map<std::string, std::string>;
  static WebConfig& instance();
  static inline WebDomains domains;

  void LoadFile();                              // of the environment that the client's own domain is in
  void LoadFile(WebEnvironmentProductionType);  // only the first call counts
  bool loaded();                                // with a list or without one: status() tells
  WebConfigDownloadStatus status() const { return m_status; }
  void defaultXmlFile(const eng::Xml&);  // the list to take when none can be fetched

  WebEnvironmentProductionType webEnvironmentType() const { return m_current; }
  std::string webEnvironmentDescription() const;  // "testing, (by custom xml)"
  std::string contentDomain() const;
  std::string domainName();
  std::string gameListConfigUrl() const;

  bool iOSTestEnvironment = false;  // the login server has another address for it
  Types::IpEndpoint loginIpEndpoint() const;
  const Types::IpEndpoint& firstVerifyIpEndpoint() const { return servers().verify; }
  const Types::IpEndpoint& secondVerifyIpEndpoint() const { return servers().verify2; }
  const Types::IpEndpoint& webServiceIpEndpoint() const { return servers().webService; }

  // Pages of the portal. They throw before the list is loaded, and for what makes no address.
  std::string BuildWynmarchUrl(const std::string& path, const std::string& subdomain = "www", const Parameters& = {});
  std::string BuildWynmarchUrlWithLc(const std::string& path, const std::string& lc,  // logs the player in there
                                     const std::string& subdomain = "www", Parameters = {});
  std::string BuildFacebookAppUrl(const std::string& gameName, const Parameters& = {});

 private:
  struct Servers {
    std::string loginIosTestIP = "0.0.0.0";
    Types::IpEndpoint login{"0.0.0.0"}, verify{"0.0.0.0"}, verify2{"0.0.0.0"}, webService{"0.0.0.0"};
  };
  const Servers& servers() const;
  WebEnvironmentProductionType ofOwnDomain();
  WebEnvironmentProductionType ofCustomFile(WebEnvironmentProductionType otherwise);
  void take(const eng::Xml& list);
  void takeDefault(WebConfigDownloadStatus otherwise);
  void needList(const char* method);

  WebConfigDownloadStatus m_status = WebConfigDownloadStatus::INITIAL;
  WebEnvironmentProductionType m_current = WebEnvironmentProductionType::UNKNOWN;
  std::string m_webEnvironmentBasis;  // how it was chosen
  std::array<Servers, 3> m_servers;   // by environment
  eng::Xml m_defaultXmlFile;
  eng::Http m_configLoader;
  Morwen::Chrono::TimedBool m_loaderTimer;
};

}  // namespace Va2::User
