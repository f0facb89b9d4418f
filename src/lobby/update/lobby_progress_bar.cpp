#include "lobby/update/lobby_progress_bar.h"

#include "app/config/common_string_table.h"
#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "engine/service/package.h"
#include "engine/service/store.h"
#include "entry/download/bundle_cache.h"
#include "entry/download/pieced_file.h"
#include "framework/game/core/screen_sleep_ctrl.h"

REGISTER_COMPONENT(LobbyProgressBar)

using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;

void LobbyProgressBar::onCreate() { CheckVersion::downloadsPackage = {this, &LobbyProgressBar::DownloadFile}; }
void LobbyProgressBar::onDestroy() { CheckVersion::downloadsPackage = {}; }

void LobbyProgressBar::onUpdate() {
  if (!m_download) return;
  const float progress = m_download->isThere ? 1 : m_download->progress();
  m_PercentLabel->text = std::to_string(int(progress * 100)) + "%";
  m_imgLoadingBarRed->fill = progress;
}

void LobbyProgressBar::DownloadFile(const std::string& package, const std::string& version,
                                    const std::string& product) {
  if (m_download) return;
  if (const auto screen = pX_ScreenSleepCtrl::Instance()) screen->PushScreenLockPrevent();
  const std::string shown = GameConfig_PX::GetAgentNameReplaceShow();
  std::string title = plexaslib::CommonStringTable::GetMsg(plexaslib::CommonStringTable::LOBBY_DOWNLOAD_NEW_APK_TEXT);
  if (const size_t at = title.find("%AgentName"); at != title.npos)
    title.replace(at, 10, shown.empty() ? GameConfig_PX::GetAgentName() : shown);
  m_title->text = title;
  m_goPanel->setActive(true);

  m_download = std::make_shared<PiecedFile>();
  m_download->name = package.substr(0, package.find(".apk"));
  const std::string folder = GameConfig_PX::GetVersionFolder() + "/" + version + "/" + m_download->name + "/";
  m_download->list = [folder] { return folder + "apk_version.bin" + breaksCaches(); };
  m_download->piece = [folder](const std::string& file) { return folder + file; };
  m_download->target = product + "_Update.apk";
  start(bring(m_download, version));
}

Routine LobbyProgressBar::bring(std::shared_ptr<PiecedFile> file, std::string version) {
  if (bundles::isPlainName(version) && bundles::isPlainName(file->target)) co_await fetchList(file);
  if (file->isListed) co_await fetchPieces(file);
  if (file->isThere) {
    co_await frame();  // the player sees the full bar
    install(file->target);
    co_return;
  }
  m_download = nullptr;
  TopViewModel::tellLeaving(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED),
                            {this, [this, file, version] {
    DownloadFile(file->name, version, file->target.substr(0, file->target.rfind("_Update.apk")));
  }});
}

void LobbyProgressBar::install(const std::string& file) try {
  constexpr int kFinished = 1000005;  // of the usage log
  host::install(file);
  GameApp::usage(kFinished);
  CheckVersion::Quit();
} catch (const package::Untrusted& e) {
  log::write(log::Warning, std::string("The new version is not installed: ") + e.what());
  files::remove(file);
  endWith(LocalizationSystem::GetLocalizedValue("id_update_untrusted"));
} catch (const std::exception& e) {
  endWith(e.what());
}

void LobbyProgressBar::endWith(std::string_view words) {
  m_download = nullptr;
  m_goPanel->setActive(false);
  TopViewModel::Instance().showLeavingMessageUI(TopViewModel::MessageUI_BtnType::YesNo, words, &CheckVersion::Quit);
}
