#include "lobby/gems/gem_launcher.h"

#include "lobby/bars/lobby_event_manager.h"
#include "net/client/service_client.h"
#include "session/core/guard.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(PlayerGemLauncher)

void PlayerGemLauncher::onStart() {
  LobbyEventManager::Instance().LobbyEventInit.add({this, &PlayerGemLauncher::Init});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &PlayerGemLauncher::OnDisconnect});
}

void PlayerGemLauncher::Init() {
  const auto& user = ClientNetwork::Instance().m_userClient;
  if (user && !m_serviceClient)
    m_serviceClient = user->CreateServiceClient(Va2::Types::ServiceType::POINT_SERVICE,
                                                {this, &PlayerGemLauncher::OnPointServiceCommand});
}

void PlayerGemLauncher::OnDisconnect() {
  if (const auto client = std::exchange(m_serviceClient, nullptr)) client->Disconnect();
}

void PlayerGemLauncher::OnPointServiceCommand(Va2::Common::Command& reply) {
  const auto [result, currency, points, buffer] = Va2::User::Detail::whole<std::array<int32_t, 4>>(reply);
  log::write(log::Debug, text::format("[PlayerGemLauncher] result {0}, currency {1}, points {2}, buffer {3}",
                                      {result, currency, points, buffer}));
  m_PointServiceEvent(result, currency, points, buffer);
}
