/*
 * Turns the gaps between player messages into a picture of signal strength. Each message sets a
 * base level from the gap before it, and each frame lowers that level for display while nothing
 * arrives. The stored level stays as it was, so the picture recovers with the next message.
 */
#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/common/stage/animation_database.h"

namespace Brindor4::UI {

// Rates the connection by how long the server's regular word of the players takes to come.
class UINetworkStatus : public Component {
 public:
  FIELDS(m_NetworkIcon, m_Frames, m_Network)

 protected:
  void onCreate() override {
    // Starts at the best picture, before anything has been measured.
    m_iNetworkRTTIndex = int32_t(m_Frames.size()) - 1;
    m_fPreNetworkTime = Clock::real();
    m_Network->onPlayers.add({this, &UINetworkStatus::OnRecvNetworkRTT});
  }

  // Without any it sinks by itself.
  void onUpdate() override {
    constexpr double kSinks = 1.8, kSinksAgain = 5.3;
    const double silence = Clock::real() - m_fPreNetworkTime;
    const int32_t level = m_iNetworkRTTIndex - (silence > kSinks) - (silence > kSinksAgain);
    m_NetworkIcon->picture = m_Frames[size_t(std::max(level, 0))];
  }

 private:
  void OnRecvNetworkRTT() {
    constexpr double DEF_NETWORK_GOOD_TIME = 1.3, DEF_NETWORK_DELAY_TIME = 3, DEF_NETWORK_BAD_TIME = 5;
    const double gap = Clock::real() - std::exchange(m_fPreNetworkTime, Clock::real());
    // Each limit passed costs one step: a gap of 4 s costs two, so five pictures give index 2.
    const int32_t worse =
        (gap > DEF_NETWORK_GOOD_TIME) + (gap >= DEF_NETWORK_DELAY_TIME) + (gap >= DEF_NETWORK_BAD_TIME);
    m_iNetworkRTTIndex = std::max(int32_t(m_Frames.size()) - 1 - worse, 0);
  }

  Ref<Image> m_NetworkIcon;
  std::vector<Ref<Picture>> m_Frames;  // the weakest first
  Ref<Network::NetworkManager> m_Network;
  int32_t m_iNetworkRTTIndex = 0;
  double m_fPreNetworkTime = 0;
};

}  // namespace Brindor4::UI

REGISTER_COMPONENT(Brindor4::UI::UINetworkStatus)
