#include "app/config/game_config.h"

#include "app/config/game_setting.h"
#include "app/config/string_table.h"
#include "app/version.h"
#include "engine/engine.h"

namespace plexaslib {
namespace {

// Half of all runs use the second server, wherever there is one.
bool usesSecondServer() {
  static const bool second = Random::global().range(0, 10) > 4;
  return second;
}

std::string addressOf(const std::string& host, const std::string& port) {
  return (port == "443" ? "https://" : "http://") + host + ":" + port + "/";
}

std::string told(const char* getter, std::string url) {
  log::write(log::Debug, std::string(getter) + ": url = " + url);
  return url;
}

}  // namespace

const Xml& GameConfig_PX::local() {
  if (!std::exchange(s_asked, true)) {
    const std::string file = "Logo/" + GetLogo() + "/Android/config_" + GetVersionType() + ".xml";
    log::write(log::Debug, "### LOAD : " + file);
    try {
      OnConfigLoaded(packagedText(file));
    } catch (const std::exception& e) {
      log::write(log::Warning, std::string("config.xml read error![") + e.what() + "]");
    }
  }
  return s_local;
}

bool GameConfig_PX::GetLocalConfigReady() { return bool(local()); }

void GameConfig_PX::OnConfigLoaded(std::string_view text) {
  s_asked = true;
  s_local = {};
  try {
    s_local = Xml::parse(from(text, "<GameConfig>"));
    log::write(log::Info, "load config.xml success.");
  } catch (const std::exception& e) {
    log::write(log::Failure, std::string("config.xml parse fail: ") + e.what());
  }
}

std::string GameConfig_PX::localText(const std::string& path, const char* otherwise) {
  const Xml node = local().find("/GameConfig/" + path);
  return node ? node.text() : otherwise;
}

std::string GameConfig_PX::text(const std::string& path, const char* otherwise) {
  const Xml node = setting(path);
  return node ? node.text() : otherwise;
}

double GameConfig_PX::number(const std::string& path) {
  const Xml node = setting(path);
  double value = 0;
  if (node && !eng::text::parse(node.text(), value))
    throw Error("/ConfigSetting/" + path + " is no number: " + node.text());
  return value;
}

std::string GameConfig_PX::ofServer(const Xml& document, std::string path) {
  return usesSecondServer() && document.find("/" + document.name() + "/" + path + "1") ? path + "1" : path;
}

// From the operator's document, or from the packaged one where that asks for it. Both wait for the operator's.
std::string GameConfig_PX::switched(const std::string& path) {
  if (!s_remote) return "";
  return localText("VyrnLobbyServer/IsUseLocal") == "1" ? localText(path) : text(path);
}

std::string GameConfig_PX::popup(const std::string& name, const char* getter) {
  const std::string path = "/ConfigSetting/EventPopup/" + name;
  if (s_remote && !s_remote.find(path))
    log::write(log::Failure, std::string("[GameConfig_PX] ") + getter + "()--> Can't find " + path);
  return text("EventPopup/" + name);
}

std::string GameConfig_PX::GetAgreementSpec() {
  return "CPU: 2.0GHz Minimum\n    RAM: 2.0G Minimum \n    Android: 5.0 Minimum";
}

std::string GameConfig_PX::GetLoginServerIP() {
  const Xml node = local().find("/GameConfig/Server[@Name='Login']/IP");
  return node && !m_sAnotherIP.empty() ? m_sAnotherIP : node.text();
}

std::string GameConfig_PX::GetDebugValue() { return local().find("/GameConfig/Debug").get("value", "0"); }

std::string GameConfig_PX::GetVersionFolder() {
  return addressOf(GetVersion2IP(), GetVersion2Port()) + GetVersion2Folder();
}

std::string GameConfig_PX::GetVersion2Url() {
  const bool isFree = isFreePlayLogin && IsFreePlayerMode();
  return GetVersionFolder() + (isFree ? "/VORudadOridavVersion2_FreePlay.xml" : "/RAVizorIvozizEdodera3.xml");
}

std::string GameConfig_PX::GetConfigSettingAddress() {
  return addressOf(GetConfigSettingIP(), GetConfigSettingPort()) + GetConfigSettingFolder() + "/ConfigSetting.xml";
}

std::string GameConfig_PX::GetAssetbundleCDNVersionURL(std::string_view path) {
  return told("GetAssetbundleCDNVersionURL", addressOf(GetAssetbundleCDNDomainName(), GetAssetbundleCDNPort()) +
                                                 GetAssetbundleFolder() + "/" + Version::MB_VERSION +
                                                 std::string(path));
}

std::string GameConfig_PX::GetAssetbundleCDNRootURL(std::string_view path) {
  return told("GetAssetbundleCDNRootURL", addressOf(GetAssetbundleCDNDomainName(), GetAssetbundleCDNPort()) +
                                              GetAssetbundleFolder() + "/_Common/Release" + std::string(path));
}

std::string GameConfig_PX::GetPXHelpURL() {
  return eng::text::replaced(text("LinkURL/PXHelp"), "PXHelp/", GameSetting::GetPXHelpName() + "/");
}

std::string GameConfig_PX::GetPXLogURL() {
  return eng::text::replaced(text("LinkURL/PXLog"), "PXLog/", GameSetting::GetPXLogName() + "/");
}

std::string GameConfig_PX::GetCurrencyText() { return setting("Currency").get("name", "$"); }

int32_t GameConfig_PX::GetRatioDecimal() { return number("RatioDecimal") != 0 ? 3 : 2; }

std::string GameConfig_PX::GetAssetbundleCDNDomainName() {
  const std::string domain = text("Assetbundle/CDN");
  return domain.empty() ? GetAssetbundleIP() : domain;
}

std::string GameConfig_PX::GetAssetbundleCDNPort() {
  const std::string port = text("Assetbundle/CDNPort");
  return port.empty() ? GetAssetbundlePort() : port;
}

int32_t GameConfig_PX::GetVyrnLobbyServerGameId() {
  const std::string id = switched("VyrnLobbyServer/GameId");
  int64_t value = 0;
  if (!id.empty() && !eng::text::parse(id, value)) throw Error("VyrnLobbyServer/GameId is no number: " + id);
  return int32_t(value);
}

}  // namespace plexaslib
