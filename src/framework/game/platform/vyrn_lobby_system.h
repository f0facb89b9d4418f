#pragma once

#include <memory>

#include "framework/game/platform/vyrn_lobby_base_system.h"
#include "vyrn/http/vyrn_client.h"

// The lobby's own line to the operator's platform: open from the session's login there until the session ends.
//
//   if (const auto system = PX_VyrnLobbySystem::Instance().System()) system->SendGetAssest(...);
class PX_VyrnLobbySystem : public Thing {
 public:
  static PX_VyrnLobbySystem& Instance();

  Ref<PX_VyrnLobbyBaseSystem> System() const { return m_line ? &m_line->system : nullptr; }
  bool IsNetworkReady() const { return m_isNetworkReady; }

  // As the player who is logged in with that client; without one, as this device.
  void InitNework(std::string_view gameUrl, Ref<Vyrn::VyrnClient> lobbyVyrnClient);
  void OnDisconnect();

 private:
  struct Line {
    Vyrn::VyrnClient client;
    PX_VyrnLobbyBaseSystem system{client};
  };
  void onLogin(const Vyrn::VyrnReply&);

  std::shared_ptr<Line> m_line;
  bool m_isNetworkReady = false;
};
