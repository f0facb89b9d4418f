#include "lobby/lottery/lottery_control.h"

#include "app/main/game_app.h"
#include "lobby/bars/in_game_event_manager.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/lottery/lottery_panel.h"
#include "lobby/pages/page_parts.h"
#include "net/client/service_client.h"
#include "session/core/guard.h"
#include "session/network/client_network.h"

void LotteryControl::onStart() {
  LobbyEventManager& lobby = LobbyEventManager::Instance();
  lobby.LobbyEventInit.add({this, &LotteryControl::Init});
  lobby.LobbyEventClose.add({this, &LotteryControl::OnDisconnect});
  lobby.EnterGameCallBack.add({this, &LotteryControl::IconEnterGame});
  lobby.ReturnLobbyCallBack.add({this, &LotteryControl::IconExitGame});
}

void LotteryControl::Init() {
  const auto& user = ClientNetwork::Instance().m_userClient;
  if (m_serviceClient || !user) return;
  m_serviceClient = user->CreateServiceClient(m_service, {this, &LotteryControl::_OnLotteryServiceCommand});
  m_serviceClient->userState(Va2::Types::ServiceUserState::RUNNING);
  m_asking = start(keepAsking());
}

// An operator may have no lottery, so silence is no news for the player.
Routine LotteryControl::keepAsking() {
  for (int tried = 0; tried < kLotteryTries; ++tried) {
    onOpen();
    co_await seconds(kLotteryTimeout);
  }
}

void LotteryControl::OnDisconnect() {
  if (!m_serviceClient) return;
  std::exchange(m_serviceClient, nullptr)->Disconnect();
  stopAll();
  if (m_LotteryIcon) m_LotteryIcon->destroyNow();
  if (m_LotteryWindow) m_LotteryWindow->destroyNow();
  m_cbLotteryGetTicketAck.clear();
  onClose();
}

void LotteryControl::send(const Command& command) {
  if (const auto& user = ClientNetwork::Instance().m_userClient) user->SendCommandToService(m_service, command);
}

void LotteryControl::onPrize(Command& reply) {
  const auto [draw, ticket, result, win] = Va2::User::Detail::whole<std::array<int32_t, 4>>(reply);
  if (m_cbLotteryGetPrizeAck) m_cbLotteryGetPrizeAck(draw, ticket, result, win);
}

void LotteryControl::makeIconAndWindow() {
  m_LotteryWindow = addRow(*m_LotteryWindowTemplate, object());
  m_LotteryIcon = addRow(*m_LotteryIconTemplate, object());
  GameApp::isInGame() ? IconEnterGame() : IconExitGame();
  LobbyEventManager::Instance().InitNewEventWindow(m_LotteryWindow);
}

void LotteryControl::showIcon(bool is) {
  m_LotteryIcon->setActive(is);
  if (InGameEventManager::Exists()) InGameEventManager::Instance().CheckNeedToShow();
}

void LotteryControl::IconEnterGame() {
  if (m_LotteryIcon) InGameEventManager::Instance().AddIconToInGameList({m_LotteryIcon, m_SortPriority});
}

void LotteryControl::IconExitGame() {
  if (m_LotteryIcon) LobbyEventManager::Instance().InitNewEventIcon({m_LotteryIcon, m_SortPriority});
}
