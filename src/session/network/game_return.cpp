// After a lost connection: back into the game that was played.
#include "app/config/click_log_id.h"
#include "app/main/engine_money.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "app/window/error_message_ui.h"
#include "engine/core/json.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "net/client/game_client.h"
#include "session/network/client_network.h"

void ClientNetwork::beginReconnection() {
  const bool wasOnItsWay = m_step >= GAME_TOKEN;  // the connection was lost once more
  m_iDoReconnect = wasOnItsWay || m_GameClient ? kToGame : kToLobby;
  if (!wasOnItsWay) m_sDoReconnectGameName = m_GameClient ? m_GameClient->GetGameName() : "";
  if (ILobby::Instance().isInPlatformGame()) {
    note("<color=blue>Try to reconnect Vyrn Slot Game");
    m_iDoReconnect = kToGame;
    m_sDoReconnectGameName.clear();
  }
  if (const auto window = PX_ErrorMessageUI::Instance()) window->ShowUI(true);
  m_lostAt = Clock::real();
  m_bCheckNetwork = true;
}

void ClientNetwork::prepareReturn() {
  m_return = ILobby::Instance().prepareReturn(m_sDoReconnectGameName);
  note("Reconnect GameName : {0}", {m_return.name});
  if (m_sEnRealIP.empty())
    GameApp::AskUserRealIP();
  else
    SendUserEnRealIP(m_sEnRealIP);
  go(GAME_TOKEN);
}

void ClientNetwork::ReconnectGame() {
  go(GAME_ENTRY);
  m_ReconnectGameRetryTimes = 0;
  ILobby::Instance().loadGamePicture();
  enterGame();
}

void ClientNetwork::enterGame() {
  if (m_return.isPlatformSlot || m_return.isWebGame)
    ILobby::Instance().enterPlatformGame(m_return.name, {this, &ClientNetwork::onPlatformGame},
                                         {this, &ClientNetwork::onPlatformGameRefused});
  else
    openGame();
}

// Until now the window of the reconnection kept the player from what he had lost. A box from there may still stand, and
// its answer would lead him away.
void ClientNetwork::arrive() {
  if (m_iDoReconnect) {
    TopViewModel& top = TopViewModel::Instance();
    top.dropAnswers();
    const auto engine = scene::one<EngineMoney>();
    if (engine && !top.IsShowMessageUI()) engine->checkAddMoneyMsg();  // its notices only tell
  }
  go(NO_STEP);
  endReconnection();
}

void ClientNetwork::openGame() {
  arrive();
  if (m_return.isWebGame) {
    host::turn(false);
    ILobby::Instance().openWebGame(m_return.name);
  } else {
    GameApp::enterGame();  // what still stands belongs to the game that was lost
    scene::load("LoadingGame");
  }
  GameApp::usage(PX_ClickLogID::SYSTEM_RECONNECTED);
}

void ClientNetwork::onPlatformGame(const Json& answer) {
  if (m_step != GAME_ENTRY) return;  // the player has gone elsewhere meanwhile
  if (answer.kind() == Json::None || answer["Code"].whole() < 0) return onPlatformGameRefused(answer);
  openGame();
}

void ClientNetwork::onPlatformGameRefused(const Json& answer) {
  constexpr int32_t kRepeats = 3;
  if (m_step != GAME_ENTRY) return;
  if (++m_ReconnectGameRetryTimes <= kRepeats) return enterGame();
  go(NO_STEP);
  endReconnection();
  tellAndReturnToLogin(
      text::format(LocalizationSystem::GetLocalizedValue("id_failed_reconnect_game"), {answer["Code"].whole()}));
}
