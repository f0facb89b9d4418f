#pragma once

#include <memory>

#include "framework/game/core/singleton.h"

namespace Va2::Common {
class Command;
}
namespace Va2::User {
class IServiceClientForUser;
}

// The line to the point service, which counts the player's gems. It stands on the entry object for the whole run.
class PlayerGemLauncher : public pX_SingletonMono<PlayerGemLauncher> {
 public:
  // Result, currency, points, and the way to the next one in ten-thousandths.
  Event<int32_t, int32_t, int32_t, int32_t> m_PointServiceEvent;

 protected:
  void onStart() override;

 private:
  void Init();
  void OnDisconnect();
  void OnPointServiceCommand(Va2::Common::Command&);
  std::shared_ptr<Va2::User::IServiceClientForUser> m_serviceClient;
};
