#pragma once

#include "games/fish/brindor4/net/network_manager.h"

namespace Brindor4::UI {

// The bar that tells of great wins. It has room for two: the one on show, and the one that waits.
class BroadcastPanel : public Component {
 public:
  void Broadcast(const Network::Brocaster&);
  FIELDS(_text, m_Network)

 protected:
  void onCreate() override;

 private:
  struct Broadcaster {
    int32_t priority = 0, frequency = 0;  // the least is the most important; showings that are left
    float duration = 0;
    std::string message;
  };
  Routine show();

  Ref<Label> _text;
  Ref<Network::NetworkManager> m_Network;
  std::vector<Broadcaster> _broadcasterQueue;  // two at most
};

}  // namespace Brindor4::UI
