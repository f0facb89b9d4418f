#include "lobby/features/single_page.h"

#include "app/config/game_config.h"
#include "app/sound/sound_player.h"
#include "app/text/localization_system.h"
#include "engine/service/http.h"
#include "lobby/bars/lobby_event_manager.h"
#include "session/network/client_network.h"
#include "vyrn/http/vyrn_client.h"

REGISTER_COMPONENT(SingleActivityController)
REGISTER_COMPONENT(SingleSystemController)

std::string webGameLanguage() {
  switch (LocalizationSystem::GetLanguage()) {
    case LocalizationSystem::ChineseSimplified:
      return "zh-cn";
    case LocalizationSystem::Thailand:
      return "th-th";
    case LocalizationSystem::VN:
      return "vi-vn";
    case LocalizationSystem::MM:
      return "my-mm";
    default:
      return "en-us";
  }
}

void SinglePageController::onCreate() {
  m_view->message.add({this, &SinglePageController::OnReceiveMessage});
  m_Mask->get<Button>()->click.add({this, &SinglePageController::Close});  // the back key
  m_view->closed.add({this, &SinglePageController::Close});
  m_view->failed.add({this, &SinglePageController::Close});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &SinglePageController::Close});
}

void SinglePageController::open(std::string_view kind, const std::string& name) {
  using http::escape;
  using plexaslib::GameConfig_PX;
  const ClientNetwork& session = ClientNetwork::Instance();
  if (!session.m_userClient || !session.m_vyrnLobbyClient) return;
  currentShowActivity = name;
  m_Mask->setActive(true);
  m_view->open(text::format(
      "{0}?&logo={1}&user={2}&lang={3}&currency=Q&game={4}&aid={5}&atoken={6}&quendar=true&fsBtn=false&isMute={7}"
      "&{4}Name={8}",
      {GameConfig_PX::GetWebGameURL(), GameConfig_PX::GetH5GameLogLogoName(), escape(session.m_userClient->userName()),
       webGameLanguage(), kind, escape(session.m_vyrnLobbyClient->VyrnId()),
       escape(session.m_vyrnLobbyClient->VyrnToken()), plexaslib::SoundPlayer::globalSoundMute ? "true" : "false",
       escape(name)}));
}

// "scheme://path?arguments"
void SinglePageController::OnReceiveMessage(const std::string& message) {
  const std::string path = text::split(text::split(message, "?").front(), "://").back();
  log::write(log::Info, "OnReceiveMessage : " + path);
  if (path == "close") Close();
}

void SinglePageController::CloseActivityWebView(const std::string& name) {
  if (name != currentShowActivity) return;
  currentShowActivity.clear();
  m_view->close();
  m_Mask->setActive(false);
}
