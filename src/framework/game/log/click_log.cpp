#include "framework/game/log/click_log.h"

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "engine/core/json.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/http.h"
#include "engine/service/store.h"
#include "entry/usage.h"
#include "framework/game/core/common_id.h"
#include "net/client/user_client.h"
#include "session/network/client_network.h"

using plexaslib::GameConfig_PX;

namespace {

constexpr const char* kCopiedAgent = "VizaRorureri101";  // its records are kept on the device, too
constexpr const char* kCopy = "save/ClickLog.txt";

std::string timeNow(std::string_view form) {
  const Date d = Clock::local(Clock::unixMs());
  return text::format(form, {d.year, d.month, d.day, d.hour, d.minute, d.second});
}

void keepCopy(const std::string& record, bool anew) {
  const std::string lines = timeNow("{0:D4}-{1:D2}-{2:D2} {3:D2}:{4:D2}:{5:D2}\n") + record + "\n";
  try {
    if (anew)
      files::write(kCopy, lines);
    else
      files::append(kCopy, lines);
  } catch (const std::exception&) {  // it is only a copy
  }
}

[[maybe_unused]] const bool kListens = [] {
  GameApp::usage.add([](int32_t event) {
    const bool isOfGame = event >= PX_ClickLogID::GAME_DOWNBAR_BASE_CLICK &&
                          event <= PX_ClickLogID::GAME_DOWNBAR_EXTRA_BET_CLICK && ClientNetwork::IsInstanceExist();
    const int32_t game = isOfGame ? ClientNetwork::Instance().m_iJoinedGameID : 0;
    PX_ClickLog::Instance().SendClickLog(event, 0, "", "", game);
  });
  lobbyUsage.add([](int32_t event, const std::string& text, int32_t game) {
    PX_ClickLog::Instance().SendClickLog(event, 0, "", text, game);
  });
  loginUsage.add([](int32_t event, const std::string& user, const std::string& text) {
    static bool isFirst = true;
    if (event == PX_ClickLogID::LOGIN_SHOW_SCREEN && std::exchange(isFirst, false))
      PX_ClickLog::Instance().SendClickLog(PX_ClickLogID::SYSTEM_SET_PXCID, 0, user);
    PX_ClickLog::Instance().SendClickLog(event, 0, user, text);
  });
  ClientNetwork::entersGame.add([](int32_t game) {
    PX_ClickLog::Instance().SendClickLog(PX_ClickLogID::LOADINGSTAGE_ENTER_GAME, 0, "", "", game);
  });
  return true;
}();

}  // namespace

PX_ClickLog& PX_ClickLog::Instance() {
  if (!s_instance) {
    Object& o = scene::create("PX_ClickLog");
    scene::keep(o);
    s_instance = o.add<PX_ClickLog>();
  }
  return *s_instance;
}

void PX_ClickLog::onCreate() {
  const Xml config = GameConfig_PX::GetData();
  m_sLogoName = config.find("/GameConfig/AgentName").text();
  m_sUrl = config.find("/GameConfig/ClickLogUrl").text();
  start(GetClickLogUrl());
}

Routine PX_ClickLog::GetClickLogUrl() {
  const Http list = http::get(GameConfig_PX::GetVersion2Url());
  co_await list;
  if (!list.error().empty()) co_return;
  try {
    const Xml config = Xml::parse(list.body()).find("/descendant-or-self::PXGameConfig");
    const Xml address = config.find("ClickLogUrl");
    if (address) m_sUrl = address.text();
    if (config && !address) throw Error("it has no ClickLogUrl");
  } catch (const std::exception& e) {
    log::write(log::Warning, std::string("Load RAVizorIvozizEdodera3.xml is fail!!!!!: ") + e.what());
  }
}

void PX_ClickLog::SendClickLog(int32_t logID, int32_t iAccountID, std::string sUserName, const std::string& sCustomJSON,
                               int32_t iGameID) {
  if (m_sUrl.empty()) return;
  const bool isOfSystem = logID == PX_ClickLogID::SYSTEM_CLICK_ICON || logID == PX_ClickLogID::SYSTEM_SET_PXCID;
  const auto* user = GameApp::user();
  if (iAccountID == 0 && !isOfSystem && user) {
    iAccountID = int32_t(user->accountId().id);
    sUserName = user->userName();
  }
  Json record = Json::object().set("merchant", m_sLogoName).set("gameID", iGameID).set("accountID", iAccountID);
  record.set("userName", sUserName).set("gameStatus", std::to_string(logID)).set("lastGameStatus", m_sLastClickLog);
  record.set("nickName", "").set("device", device().model).set("os", device().system).set("mem", device().memoryMb);
  record.set("serial", GameApp::GetUUID()).set("PXCID", PXCommonID::getPXCID()).set("customJSON", sCustomJSON);
  record.set("clientTime", timeNow("{0:D4}-{1:D2}-{2:D2}T{3:D2}:{4:D2}:{5:D2}Z"));
  m_sLastClickLog = std::to_string(logID);

  const std::string text = record.write();
  if (m_sLogoName == kCopiedAgent) keepCopy(text, logID == PX_ClickLogID::SYSTEM_CLICK_ICON);
  http::post(m_sUrl, text, {{"Content-Type", "application/json;charset=utf-8"}});
}
