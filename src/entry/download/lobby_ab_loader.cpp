#include "entry/download/lobby_ab_loader.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/main/scene_flow.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/core/crc32.h"
#include "engine/core/quick_frames.h"
#include "engine/scene/scene.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/download/bundle_cache.h"

REGISTER_COMPONENT(LobbyABLoader)

using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;

namespace {

constexpr int kMostFailures = 6;  // then the player is asked

[[maybe_unused]] const bool g_loadsAgreement =
    (LobbyABLoader::s_InitCompleteEvent.add(&LoadLogin::LoadAgreement), true);

std::string urlOf(const std::string& folder, const std::string& file) {
  return GameConfig_PX::GetAssetbundleCDNVersionURL("/LobbyAB/" + folder + "/" + file) + breaksCaches();
}

}  // namespace

void LobbyABLoader::onCreate() {
  if (!s_instance) s_instance = *this;
  scene::keep(object());
}

void LobbyABLoader::onStart() {
  start(fetchJson("SetGameIconNameJson", [] {
    return GameConfig_PX::GetAssetbundleCDNRootURL("/GameIcon/localization.json") + breaksCaches();
  }, [](const Json& names) { LocalizationSystem::gameIconNameJson = names; }));
  start(fetchJson("SetEventIconJson", [] {
    return GameConfig_PX::GetWebResourceUrl() + "Game/GameLobby/EventIcon/" + GameConfig_PX::GetH5GameLogLogoName() +
           "/setting.json" + breaksCaches();
  }, [](const Json& events) { LobbyGameDef::Instance().EventIconSettingJson = events; }));
  start(readPatch());
}

// --- the lists and what is new on them

Routine LobbyABLoader::readPatch() {
  const QuickFrames quick;
  showStatus(LocalizationSystem::GetLocalizedValue("id_update_checking"));
  showPercentage(0);
  m_vecABRequest.clear();
  for (size_t i = 0; i < m_vecFolderName.size(); ++i) {
    const std::string folder = m_vecFolderName[i];
    const Http list = http::get(urlOf(folder, "patch.json"), {}, 10);
    co_await list;
    if (takeList(folder, list)) continue;
    co_await realSeconds(2);
    if (++m_iRetryTimes < kMostFailures)
      start(readPatch());
    else
      TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::LOGINFAILED_UNKNOWN),
                         {this, &LobbyABLoader::OnConfirmBtnClick});
    co_return;
  }
  m_iRetryTimes = 0;

  std::vector<Request> missing;
  for (const Request& r : m_vecABRequest)
    if (!bundles::isCached(r->Name, r->Hash)) missing.push_back(r);
  for (size_t i = 0; i < missing.size(); ++i) {
    showStatus(text::format("({0} / {1})", {i, missing.size()}));
    m_download = download(*missing[i]);
    co_await fetch(m_download);
    const auto got = std::exchange(m_download, nullptr);
    if (got->isThere) continue;
    const std::string text = GameErrorCode::GetMsg(GameErrorCode::LOGINFAILED_UNKNOWN);
    if (got->isDamaged)
      TopViewModel::tellLeaving(text + "\n(" + missing[i]->Hash + ")", [] { scene::load("LobbyExit"); });
    else
      TopViewModel::Tell(text, {this, &LobbyABLoader::OnConfirmBtnClick});
    co_return;
  }
  for (const Request& r : m_vecABRequest) {
    std::vector<std::string> listed;
    for (const Request& same : m_vecABRequest)
      if (same->Name == r->Name) listed.push_back(same->Hash);
    bundles::dropOthers(r->Name, listed);
  }

  showStatus(LocalizationSystem::GetLocalizedValue("id_update_waiting"));
  showPercentage(1);
  LocalizationSystem::loadFont = {this, [this](const std::string& name, LocalizationSystem::FontArrived arrived) {
    loadFont(std::move(arrived), name);
  }};
  LocalizationSystem::Init();  // anew: what was read before the bundles were here has no fonts
  while (!LocalizationSystem::fontLoadDone) co_await frame();

  showStatus(LocalizationSystem::GetLocalizedValue("id_update_done"));
  scene::load("Login3");
  log::write(log::Debug, "all done");
  s_InitCompleteEvent();
}

bool LobbyABLoader::takeList(const std::string& folder, const Http& list) try {
  if (list.status() != 200) throw Error(text::format("status {0} {1}", {list.status(), list.error()}));
  const Json datas = Json::parse(list.body())["datas"];
  if (datas.kind() != Json::List) throw Error("it names no bundles");
  for (int i = 0; i < datas.count(); ++i) {
    const Json data = datas.at(i);
    const AssetBundleLoadRequest r{data["Name"].text(), data["Hash"].text(), folder, uint32_t(data["Crc"].whole())};
    if (bundles::isPlainName(r.Name) && bundles::isPlainName(r.Hash))
      m_vecABRequest.push_back(std::make_shared<AssetBundleLoadRequest>(r));
    else
      log::write(log::Warning, "A bundle of the lobby has a name that is not allowed: " + r.Name);
  }
  log::write(log::Debug, "datas : " + datas.write());
  return true;
} catch (const Error& e) {
  log::write(log::Warning, "LobbyABLoader: the list of " + folder + " can't be had: " + e.what());
  return false;
}

std::shared_ptr<Fetch> LobbyABLoader::download(const AssetBundleLoadRequest& r) {
  const auto f = std::make_shared<Fetch>();
  f->address = [r] { return urlOf(r.folder, r.Name); };
  f->size = http::kDownload;
  f->accepts = [r](const std::string& bytes) {
    if (Crc32::CountCrc(bytes) != r.Crc) return false;
    bundles::keep(r.Name, r.Hash, bytes);
    return true;
  };
  return f;
}

void LobbyABLoader::OnConfirmBtnClick() {
  m_iRetryTimes = 0;
  start(readPatch());
}

// --- what the player sees of it

void LobbyABLoader::onUpdate() {
  if (m_download) showPercentage(m_download->request.progress());
}

void LobbyABLoader::showPercentage(float percent) {
  if (m_imgProgress) m_imgProgress->fill = percent;
  if (m_txtProgress) m_txtProgress->text = text::number(percent * 100, "F0") + "%";
}

void LobbyABLoader::showStatus(std::string_view text) {
  if (m_StatusLabel) m_StatusLabel->text = text;
}

// --- small files that nobody waits for

Routine LobbyABLoader::fetchJson(std::string name, Callback<std::string()> address, Callback<void(const Json&)> use) {
  const std::string who = "[LobbyABLoader]" + name;
  for (int failures = 0; failures < kMostFailures; ++failures) {
    const std::string url = address();
    const Http file = http::get(url);
    co_await file;
    if (file.error().empty()) {
      std::string text = file.body();
      log::write(log::Debug, who + " wwwGate.text = " + text);
      for (size_t at = 0; (at = text.find("\r\n", at)) != text.npos;) text.erase(at, 2);
      try {
        use(Json::parse(text));
      } catch (const Error& e) {
        log::write(log::Warning, who + " exception = " + e.what());
      }
      co_return;
    }
    log::write(log::Warning, who + " error, url = " + url + "\n error: " + file.error());
    co_await realSeconds(5);
  }
  TopViewModel::Tell(refusalText("SetGameIconNameJson Error.", 0));
}
