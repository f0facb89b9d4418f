#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "entry/download/lobby_ab_loader.h"
#include "entry/download/lobby_downloader.h"
#include "entry/loading/loading_bar.h"
#include "entry/visit.h"
#include "framework/game/core/screen_sleep_ctrl.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/pages/web.h"
#include "session/network/lobby.h"

// The way from a touched icon to the loading screen.

using plexaslib::GameErrorCode;

namespace {

constexpr int32_t kMostRetries = 3, kTryAgain = -202;  // the platform is not ready for the player yet

}  // namespace

std::string GameIconController::missingMemory(const GameIconData& game) {
  if (float(device().memoryMb) >= game.GetMemory() * 1024) return "";
  return text::format(LocalizationSystem::GetLocalizedValue("id_GameIcon_DeviceRequire"),
                      {game.GetMemory(), "Android: 5.0 Minimum"});
}

bool GameIconController::CheckMemoryForMultiGameMode() { return device().memoryMb < 1025; }

void GameIconController::DownloadAndLoadingGame(GameIcon data) {
  if (m_CurrentDownloadGame && m_LobbyDownloader->hangs()) {
    m_LobbyDownloader->StopDownloadBundle();  // or it would come on later, and open a game that nobody waits for
    onBundleIsMissing("");
  }
  if (m_CurrentDownloadGame) return TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_GameIsDownloading"));
  if (const std::string text = missingMemory(*data); !text.empty()) return TopViewModel::mention(text);
  LoadingGame(data);
}

void GameIconController::LoadingGame(const GameIcon& data) {
  if (!data->GetExternalUrl().empty()) return openPage(data->GetExternalUrl());
  if (!data->GetExternalUrlWithLogout().empty()) {
    GameApp::OnReturnLogin();
    return openPage(data->GetExternalUrlWithLogout());
  }
  AddRecentGame(data->GetFileName());
  m_FinalGameData = data;
  if (data->GetIsWebH5Game()) {
    Visit::begin(data);
    return CheckAndLoadingGame();
  }
  m_CurrentDownloadGame = data;
  if (!plexaslib::GameConfig_PX::IsUseAssetbundle()) return openGame();

  m_LobbyDownloader->StopDownloadBundle();
  m_LobbyDownloader->StartAssetbundleDownload(data->sceneToOpen(), data->GetGameID());
  m_LobbyDownloader->m_DownloadFinishCallBack = {this, &GameIconController::onBundleIsHere};
  m_LobbyDownloader->m_DownloadFailedCallBack = {this, &GameIconController::onBundleIsMissing};
  GameApp::SendLoadingGameSceneLog(data->GetGameID(), data->GetGameName(), data->GetSceneName(), 1);
  if (const auto screen = pX_ScreenSleepCtrl::Instance()) screen->PushScreenLockPrevent();
}

bool GameIconController::isDownloadGame(int32_t gameID, float& downloadProgress) const {
  downloadProgress = m_CurrentDownloadGame ? m_LobbyDownloader->GetProcess() : 0;
  return m_CurrentDownloadGame && m_CurrentDownloadGame->GetGameID() == gameID;
}

void GameIconController::onBundleIsHere() {
  if (const auto screen = pX_ScreenSleepCtrl::Instance()) screen->PopScreenLockPrevent();
  TopViewModel::Instance().close(LocalizationSystem::GetLocalizedValue("id_GameIsDownloading"));
  openGame();
  m_CurrentDownloadGame = nullptr;
}

void GameIconController::onBundleIsMissing(const std::string& text) {
  if (const auto screen = pX_ScreenSleepCtrl::Instance()) screen->PopScreenLockPrevent();
  m_CurrentDownloadGame = nullptr;
  if (!text.empty()) TopViewModel::Tell(text);
}

void GameIconController::openGame() {
  Visit::begin(m_CurrentDownloadGame);
  if (const auto loader = LobbyABLoader::Instance())
    loader->getLoadingGamePic(m_CurrentDownloadGame->GetFileName(), m_CurrentDownloadGame->GetSceneName());
  CheckAndLoadingGame();
}

void GameIconController::CheckAndLoadingGame() {
  if (GameApp::Session() && !GameApp::Session()->userClient()) return;  // the player has just logged out
  const GameIconData& game = *Visit::CurrentGameData();
  if (!game.GetIsWebH5Game() && game.GetVyrnGameId().empty()) return scene::load("LoadingGame");
  const ILobby::Answer answer{this, [this, asked = Visit::CurrentGameData()](const Json& reply) {
    if (asked == Visit::CurrentGameData()) onPlatformAnswer(reply);
  }};
  ILobby::Instance().enterPlatformGame(game.GetGameName(), answer, answer);
}

void GameIconController::onPlatformAnswer(const Json& reply) {
  if (reply.kind() == Json::None) return;
  const int64_t code = reply["Code"].whole();
  const bool isLost = !reply.has("Code");
  if ((isLost || code == kTryAgain) && m_LoadingGameRetryTimes < kMostRetries) {
    ++m_LoadingGameRetryTimes;
    return CheckAndLoadingGame();
  }
  m_LoadingGameRetryTimes = 0;
  const GameIconData& game = *Visit::CurrentGameData();
  if (code >= 0 && !isLost) {
    if (game.GetIsWebH5Game())
      ILobby::Instance().openWebGame(game.GetGameName());
    else
      scene::load("LoadingGame");
    return;
  }
  m_CurrentDownloadGame = nullptr;
  m_LobbyDownloader->StopDownloadBundle();
  if (isLost) return TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED));
  TopViewModel::tellLeaving(text::format(LocalizationSystem::GetLocalizedValue("id_failed_enter_game"), {code}),
                            &GameApp::OnReturnLogin);
}
