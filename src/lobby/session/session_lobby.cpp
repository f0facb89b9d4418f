#include "lobby/session/session_lobby.h"

#include <algorithm>

#include "entry/catalogue/lobby_game_def.h"
#include "entry/loading/loading_bar.h"
#include "entry/loading/platform_games.h"
#include "entry/visit.h"
#include "framework/game/platform/vyrn_lobby_system.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/cashier/web/open_h5_manager.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/user_info.h"

[[maybe_unused]] static const bool kIsKnown = (ILobby::instance = new SessionLobby, true);

void SessionLobby::resetLogin() {
  if (const auto stage = LoginStage::Instance()) stage->Reset();
}

void SessionLobby::startLogin() {
  if (const auto stage = LoginStage::Instance()) stage->DoStartLogin();
}

void SessionLobby::saveAccount() { LobbyHandleUserInfoConfig::SaveUserID(); }

void SessionLobby::setGameList(const std::string& list) { LobbyGameDef::Instance().SetGameList(list); }
void SessionLobby::resetGameList() { LobbyGameDef::Instance().ResetGameList(); }

void SessionLobby::openEvents() { LobbyEventManager::Instance().LobbyEventInit(); }
void SessionLobby::closeEvents() {
  if (LobbyEventManager::Exists()) LobbyEventManager::Instance().LobbyEventClose();
}

void SessionLobby::chooseTheme(const std::vector<Va2::ThemeInfo>& themes, const std::string&) {
  LoadingBar::SetMultiThemesInfo(themes);
}

bool SessionLobby::isInPlatformGame() { return PlatformGames::Instance().isPlaying(); }
void SessionLobby::leavePlatformGame() { PlatformGames::Instance().forget(); }

void SessionLobby::enterPlatformGame(const std::string& gameName, Answer success, Answer failure) {
  if (const auto system = PX_VyrnLobbySystem::Instance().System())
    system->SendEnterVyrnGame(gameName, std::move(success), std::move(failure));
  else
    failure(Json::object().set("Code", -1));
}

void SessionLobby::openWebGame(const std::string& gameName) { OpenH5Manager::create().EnterWebGame(gameName); }

ILobby::Game SessionLobby::prepareReturn(const std::string& gameName) {
  const auto& games = GameIconLists::m_AllGameList;
  const auto data = std::ranges::find(games, gameName, [](const GameIcon& game) { return game->GetGameName(); });
  if (gameName.empty())
    Visit::comeBack(Visit::CurrentGameData());
  else
    Visit::comeBack(data != games.end() ? *data : GameIconData::ofCatalogue(gameName));
  const GameIcon& now = Visit::CurrentGameData();
  return {.name = Visit::gameName(),
          .isPlatformSlot = now && !now->GetVyrnGameId().empty(),
          .isWebGame = now && now->GetIsWebH5Game()};
}

void SessionLobby::loadGamePicture() {
  if (const auto loader = LobbyABLoader::Instance()) loader->getLoadingGamePic(Visit::fileName(), Visit::sceneName());
}
