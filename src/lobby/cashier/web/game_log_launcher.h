#pragma once

#include "lobby/features/feature_launcher.h"

// Asks the platform where the history page of the web games finds the player's records.
class H5GameLogSystem : public FeatureSystem {
 public:
  explicit H5GameLogSystem(Ref<Vyrn::VyrnClient>);
  void SendGetHistUrl();
  Event<std::string> OnGetHistUrlCB;

 private:
  void ReceiveGetHistUrl(const Json& reply);
};

// Does so after each login, for CallWebview. Without an answer the player's last address stays.
class H5GameLogLauncher : public FeatureLauncher {
 protected:
  void onLoginStarts() override { debugLine("H5GameLog DoInitNetwork"); }
  void onNetworkReady() override;

 private:
  std::string m_player;  // whose address it is
};
