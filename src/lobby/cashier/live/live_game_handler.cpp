#include "lobby/cashier/live/live_game_handler.h"

#include "session/network/client_network.h"

static Callback<void()> passedOn(LiveGameHandler* hub, const char* line, Event<> LiveGameHandler::* list) {
  return {hub, [=] {
    log::write(log::Debug, line);
    (hub->*list)();
  }};
}

void LiveGameHandler::OnInit() {
  ClientNetwork::returnedToLogin.add(
      passedOn(this, " LiveGameHandler::OnReturnLogin", &LiveGameHandler::m_OnReturnLoginCB));
  ClientNetwork::connected.add(passedOn(this, " LiveGameHandler::OnConnected", &LiveGameHandler::m_OnConnectedCB));
  ClientNetwork::moneyAdded.add(passedOn(this, " LiveGameHandler::OnMoneyAdded", &LiveGameHandler::m_OnMoneyAddedCB));
}
