// What the application tells the platform's web pages about the device, and learns from them.
#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "engine/service/http.h"
#include "engine/service/store.h"
#include "net/client/user_client.h"

using plexaslib::GameConfig_PX;

namespace {

constexpr const char* kIdentifierFile = "save/uuid.dat";
constexpr size_t kLongestIdentifier = 128;  // every login sends it in one command with the rest about the device

std::string platformWeb(std::string_view page) {
  const std::string port = GameConfig_PX::GetTraceLogPort();
  return text::format("{0}://{1}:{2}/PlatformWeb/{3}",
                      {port == "443" ? "https" : "http", GameConfig_PX::GetTraceLogIP(), port, page});
}

// The key is shared with those pages; the packaged configuration has it.
std::string sign(std::string_view before, const std::string& time, int32_t deviceType) {
  const std::string key = GameConfig_PX::GetData().find("PlatformWebKey").text();
  return crypto::hex(crypto::digest(crypto::Md5, std::string(before) + key + time + text::number(deviceType)));
}

void report(std::string_view page, std::initializer_list<std::pair<const char*, std::string>> values) {
  std::string address = platformWeb(page);
  char mark = '?';
  for (const auto& [name, value] : values) {
    address += mark + std::string(name) + "=" + http::escape(value);
    mark = '&';
  }
  http::get(address);
}

// Nothing when it failed, or when a foreign page came instead: that of a hotel's network, say, which wants its guests
// to log in.
std::string answerOf(const Http& r) {
  return r.status() == 200 && r.body().find('<') == std::string::npos ? r.body() : "";
}

}  // namespace

void GameApp::InitUUID() {
  if (!s_instance || std::exchange(s_instance->m_bInitUUID, true)) return;
  if (files::has(kIdentifierFile)) {
    const std::string all = files::read(kIdentifierFile);
    s_sUUID = all.substr(0, all.find_first_of("\r\n"));
    if (s_sUUID.size() > kLongestIdentifier) s_sUUID.clear();
  }
  if (s_sUUID.empty()) s_instance->start(fetchUUID());
}

Routine GameApp::fetchUUID() {
  const Http r = http::get(platformWeb("GetUUID.ashx"));
  co_await r;
  const std::string given = answerOf(r);
  if (given.empty() || given.size() > kLongestIdentifier) co_return;
  s_sUUID = given;
  files::keep(kIdentifierFile, s_sUUID);
}

void GameApp::AskUserRealIP() {
  if (s_instance) s_instance->start(fetchRealIP());
}

Routine GameApp::fetchRealIP() {
  const Http r = http::get(platformWeb("CatchEnIP.ashx") + breaksCaches());
  co_await r;
  const std::string ip = answerOf(r);
  log::write(log::Info, "_AskUserRealIP IP = " + ip);
  if (s_session && !ip.empty()) s_session->SendUserEnRealIP(ip);
}

void GameApp::SendFBTokenToWeb(const std::string& sToken, const std::string& sLogoName, int32_t iAccountID,
                               int32_t iDeviceType) {
  static int32_t last = 0;
  if (sToken.empty() || std::exchange(last, iAccountID) == iAccountID) return;
  const std::string time = text::number(Clock::unixMs() / 1000), id = text::number(iAccountID);
  report("SaveFBToken.ashx", {{"t", sToken},
                              {"ts", time},
                              {"l", sLogoName},
                              {"aid", id},
                              {"md", sign(sToken + sLogoName + id, time, iDeviceType)},
                              {"dt", text::number(iDeviceType)}});
}

void GameApp::SendAppVersionToWeb(const std::string& sLogoName, int32_t iAccountID, const std::string& sAppVersion,
                                  int32_t iDeviceType) {
  static int32_t last = 0;
  if (std::exchange(last, iAccountID) == iAccountID) return;
  const std::string time = text::number(Clock::unixMs() / 1000), id = text::number(iAccountID);
  report("SaveAppVersion.ashx", {{"v", sAppVersion},
                                 {"ts", time},
                                 {"l", sLogoName},
                                 {"aid", id},
                                 {"md", sign(sLogoName + sAppVersion + id, time, iDeviceType)},
                                 {"dt", text::number(iDeviceType)}});
}

void GameApp::SendLoadingGameSceneLog(int32_t iGameID, const std::string& sGameName, const std::string& sGameScene,
                                      int32_t bBeginLoading) {
  const auto* user = GameApp::user();
  if (!user) return;
  const std::string values = text::format(
      "accountid={0}&username={1}&device={2}&os={3}&mem={4}&serial={5}&gameid={6}&gamename={7}&beginloading={8}"
      "&gamescene={9}&supporttexture=ETC2_RGBA8",
      {user->accountId().id, user->userName(), device().model, device().system, device().memoryMb, s_sUUID, iGameID,
       sGameName, bBeginLoading, sGameScene});
  report("LoadingGameSceneLog.ashx", {{"param", crypto::base64(values)}});
}
