#include "framework/game/platform/vyrn_lobby_system.h"

#include "app/config/game_config.h"
#include "session/network/client_network.h"

namespace {

void note(const std::string& text, log::Level level = log::Info) {
  log::write(level, "<color=#2718E5FF>[PX_VyrnLobby] " + text + "</color>");
}

// Each session that logs in at the platform brings the line up, and takes it down again.
[[maybe_unused]] const bool kListens = [] {
  ClientNetwork::connected.add([] {
    ClientNetwork::Instance().m_cbVyrnDoLogin.add([] {
      ClientNetwork& session = ClientNetwork::Instance();
      PX_VyrnLobbySystem& lobby = PX_VyrnLobbySystem::Instance();
      lobby.InitNework(plexaslib::GameConfig_PX::GetVyrnLobbyServerURL(), session.m_vyrnLobbyClient.get());
      session.m_cbVyrnDoLogout.add({&lobby, &PX_VyrnLobbySystem::OnDisconnect});
    });
  });
  return true;
}();

}  // namespace

PX_VyrnLobbySystem& PX_VyrnLobbySystem::Instance() {
  static auto* const the = new PX_VyrnLobbySystem;
  return *the;
}

void PX_VyrnLobbySystem::InitNework(std::string_view gameUrl, Ref<Vyrn::VyrnClient> lobbyVyrnClient) {
  if (!m_line) m_line = std::make_shared<Line>();
  Vyrn::VyrnBaseHttpSystem::ShowGameLog = true;
  if (!lobbyVyrnClient) return m_line->client.DeviceLogin({this, &PX_VyrnLobbySystem::onLogin}, gameUrl, 5);
  m_line->client.clone(*lobbyVyrnClient, gameUrl);
  m_isNetworkReady = true;
  note("PXVyrnLobbySystem 登入成功");
}

void PX_VyrnLobbySystem::onLogin(const Vyrn::VyrnReply& reply) {
  m_isNetworkReady = reply.status == Vyrn::ResultStatus::Ok;
  if (m_isNetworkReady)
    note("PXVyrnLobbySystem 登入成功" + Vyrn::logText(reply.vyrnData));
  else
    note("PXVyrnLobbySystem 登入失敗: " + std::string(enumName(reply.status)), log::Warning);
}

void PX_VyrnLobbySystem::OnDisconnect() {
  if (!m_line) return;
  m_isNetworkReady = false;
  m_line->system.end();  // nobody hears of its commands any more
  m_line->client.end();
  post([old = std::move(m_line)] {});  // it may be what called
}
