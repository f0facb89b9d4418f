/*
 * Builds the web address of a game page for the logged-in player and runs a full-screen page over
 * the lobby. open fills the view and raises the mask; the mask's button, the view's closed and
 * failed events, the lobby's LobbyEventClose and the page's own "close" message all end in Close.
 * currentShowActivity names the page shown and decides whether a close by name applies.
 */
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

std::string webGameAddress(std::string_view game, bool hasToken) {
  using http::escape;
  using plexaslib::GameConfig_PX;
  // Both clients are needed for the name, id and token; without either the result is "", which
  // makes open leave before it shows the mask.
  const ClientNetwork& session = ClientNetwork::Instance();
  if (!session.m_userClient || !session.m_vyrnLobbyClient) return "";
  return text::format(
      "{0}?&logo={1}&user={2}&lang={3}&currency=Q&game={4}&aid={5}&atoken={6}&quendar=true&fsBtn=false&isMute={7}",
      {GameConfig_PX::GetWebGameURL(), GameConfig_PX::GetH5GameLogLogoName(), escape(session.m_userClient->userName()),
       webGameLanguage(), escape(game), escape(session.m_vyrnLobbyClient->VyrnId()),
       hasToken ? escape(session.m_vyrnLobbyClient->VyrnToken()) : "",
       plexaslib::SoundPlayer::globalSoundMute ? "true" : "false"});
}

std::string pathOfMessage(const std::string& message) {
  return text::split(text::split(message, "?").front(), "://").back();
}

void SinglePageController::onCreate() {
  m_view->message.add({this, &SinglePageController::OnReceiveMessage});
  m_Mask->get<Button>()->click.add({this, &SinglePageController::Close});  // the back key
  m_view->closed.add({this, &SinglePageController::Close});
  m_view->failed.add({this, &SinglePageController::Close});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &SinglePageController::Close});
}

void SinglePageController::open(std::string_view kind, const std::string& name) {
  const std::string address = webGameAddress(kind);
  if (address.empty()) return;
  currentShowActivity = name;
  m_Mask->setActive(true);
  // The address already carries arguments, so these are joined with "&".
  m_view->open(text::format("{0}&{1}Name={2}", {address, kind, http::escape(name)}));
}

void SinglePageController::OnReceiveMessage(const std::string& message) {
  const std::string path = pathOfMessage(message);
  log::write(log::Info, "OnReceiveMessage : " + path);
  if (path == "close") Close();
}

void SinglePageController::CloseActivityWebView(const std::string& name) {
  // Close hands over currentShowActivity itself, so this test passes for it; name is then the same
  // string and is empty after clear(), so don't read it below.
  if (name != currentShowActivity) return;
  currentShowActivity.clear();
  m_view->close();
  m_Mask->setActive(false);
}
