#include "platform_slots/lobby/slot_platform_lobby.h"

#include <memory>

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "app/main/scene_flow.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "app/window/error_message_ui.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "entry/loading/loading_bar.h"
#include "entry/loading/platform_games.h"
#include "framework/game/platform/vyrn_lobby_system.h"
#include "framework/game/ui/screen_fit.h"
#include "platform_slots/lobby/platform_slot_visit.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(VyrnSlotGame::PX_SlotPlatformLobby)

namespace VyrnSlotGame {
namespace {

void enterFromTheLoadingScreen(GameIcon game, int32_t language) {
  SlotGameConfig config;
  config.GameId = game->GetVyrnGameId();
  config.GameServerUrl = game->GetVyrnGameServerUrl();
  config.GameLangType = QEB_GAME_EX::MultLang::LangType(language);
  if (ClientNetwork::IsInstanceExist()) config.LobbyVyrnClient = ClientNetwork::Instance().m_vyrnLobbyClient.get();
  PX_SlotPlatformLobby::Instance().LobbyEnterGame(game, &config);
}

void quitIfAlone() {
  if (PX_SlotPlatformLobby::Instance().IsAtGameScene) host::quit();
}

void returnToLogin() {
  quitIfAlone();
  ExitGame::ForceReturnLogin = true;
  if (scene::current() != "ExitGame") scene::load("ExitGame");
}

// Tells the platform that the player has gone. It is part of the way back: what is answered after that reaches nobody.
struct Goodbye : Component {
  std::string game;
  int retries = 0;

  void onStart() override { say(); }
  void say() {
    const auto lobby = PX_VyrnLobbySystem::Instance().System();
    if (!lobby) return refused({});
    lobby->SendLeaveVyrnGame(game, {this, &Goodbye::answered}, {this, &Goodbye::done});  // not heard of: he has gone
  }
  void answered(const Json& reply) {
    reply.kind() == Json::None || reply["Code"].whole() < 0 ? refused(reply) : done();
  }
  void refused(const Json& reply) {
    constexpr int32_t kTryAgain = -202, kMostRetries = 3;
    const int64_t code = reply["Code"].whole();
    if (code == kTryAgain && retries++ < kMostRetries) return say();
    TopViewModel::tellLeaving(text::format(LocalizationSystem::GetLocalizedValue("id_failed_leave_game"), {code}),
                              &returnToLogin);
  }
  void done() {
    quitIfAlone();
    ExitGame::LeaveFromVyrnGame = false;
  }
};

// The loading screen gives a slot up that does not get ready, and so may others.
void leaveWithTheScene() {
  if (!PX_SlotPlatformLobby::IsInVyrnSlotGame()) return;
  if (ExitGame::LeaveFromVyrnGame)
    scene::create("Goodbye").add<Goodbye>().game = PX_SlotPlatformLobby::CurrentGameIconData->GetGameName();
  PX_SlotPlatformLobby::Instance().ClearPlatformReference();
}

struct Games final : PlatformGames {
  bool isPlaying() const override { return PX_SlotPlatformLobby::IsInVyrnSlotGame(); }
  void enterWebGame(GameIcon game) override { PX_SlotPlatformLobby::Instance().LobbyEnterGame(game); }
  void exit() override { PX_SlotPlatformLobby::Instance().CheckAndExitVyrnGame(); }
  void forget() override { PX_SlotPlatformLobby::Instance().ClearPlatformReference(); }
};

[[maybe_unused]] const bool kStandsOnTheLobby = [] {
  static Games games;
  PlatformGames::instance = &games;
  LoadingBar::startsPlatformGame.add(&enterFromTheLoadingScreen);
  ExitGame::leaving.add(&leaveWithTheScene);
  PX_ErrorMessageUI::goesHome.add([] {
    if (PX_SlotPlatformLobby::visit()) PX_SlotPlatformLobby::Instance().CheckAndExitVyrnGame();
  });
  return true;
}();

}  // namespace

PX_SlotPlatformLobby& PX_SlotPlatformLobby::Instance() {
  return m_Instance ? *m_Instance : scene::create("SlotPlatformLobby").add<PX_SlotPlatformLobby>();
}

Ref<PlatformSlotVisit> PX_SlotPlatformLobby::visit() { return m_Instance ? m_Instance->m_visit : nullptr; }

void PX_SlotPlatformLobby::onCreate() {
  if (m_Instance) return object().destroy();
  m_Instance = this;
  scene::keep(object());
  if (!IsAtGameScene) return;
  SlotGameConfig config;
  config.GameId = "Ulvagen";
  config.GameServerUrl = plexaslib::GameConfig_PX::GetData().find("/GameConfig/DevelopmentPlatform").text();
  if (!config.GameServerUrl.empty()) PX_VyrnLobbySystem::Instance().InitNework(config.GameServerUrl, {});
  GameApp::enterGame();
  LobbyEnterGame(std::make_shared<GameIconData>(), &config);
}

void PX_SlotPlatformLobby::LobbyEnterGame(GameIcon game, const SlotGameConfig* given) {
  ClearPlatformReference();
  CurrentGameIconData = game;
  if (game->GetIsWebH5Game() || !given) return;
  SlotGameConfig config = *given;
  config.ShowCmdLog = IsShowCmdLog;
  m_visit = scene::create("Visit", object()).add<PlatformSlotVisit>();
  m_visit->enter(*game, config);
}

void PX_SlotPlatformLobby::ClearPlatformReference() {
  CurrentGameIconData = nullptr;
  if (const auto ended = std::exchange(m_visit, nullptr)) ended->object().destroyNow();
}

void PX_SlotPlatformLobby::PX_ScreenOrientation(bool isLandscape) {
  if (!isLandscape)
    log::write(log::Warning, text::format("IsCurrentLandscape = {0}Screen.orientation = ScreenOrientation.Portrait;",
                                          {device().screen.x > device().screen.y}));
  log::write(log::Info, isLandscape ? "<color=green>Landscape</color>" : "<color=green>Portrait</color>");
  host::turn(!isLandscape);
}

void PX_SlotPlatformLobby::CheckAndExitVyrnGame() {
  if (!IsInVyrnSlotGame()) return;
  if (m_visit) m_visit->object().destroyNow();  // no reply may reach a scene that has gone
  PX_ScreenOrientation(true);
  ExitGame::LeaveFromVyrnGame = true;
  scene::load("ExitGame");
}

}  // namespace VyrnSlotGame
