#pragma once

#include <memory>

#include "net/records/service.h"
#include "net/transport/login_server_records.h"
#include "net/transport/transmitter.h"

namespace WbLegacy {

// The picture-code server: it shows a code as small pictures, takes what the player typed and says whether that was
// right; its answer is what the first-generation login presents. There are two servers; each Connect() tries the next
// one, beginning with either, until both have been tried.
class VerifyTransceiver : public eng::Thing {
 public:
  static constexpr uint32_t CONNECT_INTERVAL = 5000;  // milliseconds that one server gets

  VerifyTransceiver(const Va2::Types::IpEndpoint& first, const Va2::Types::IpEndpoint& second);

  bool Connect();
  bool CanConnect() const { return m_connectIndex < m_connectIps.size(); }
  bool Reconnect();  // both servers again
  void Disconnect();
  void MainProcess();
  void RequestToVerifyCode(std::string_view userName, uint32_t code);

  bool isConnectTimeout() const { return m_connectTimer.ToBool(); }
  bool isReady() const { return m_transmitter && m_transmitter->isReady(); }
  bool isClosed() const { return !m_transmitter || m_transmitter->isClosed(); }

  eng::Event<Va2::Types::AccessDenyReason> OnAccessDeniedEvent;
  eng::Event<> OnConnectEvent, OnReadyEvent, OnDisconnectEvent;
  eng::Event<const Protocols::HsEncodePic&> OnReceiveHsEncodePicEvent;
  eng::Event<bool, const Protocols::HsEncodeResult*> OnReceiveHsEncodeResultEvent;  // none when the code was wrong

 private:
  void onAccessDenied(Network::PERMISSION_TYPE);
  void onConnect();
  void onReady();
  void onDisconnect();
  void onCommand(Va2::Common::Command&);

  std::shared_ptr<Network::Transmitter> m_transmitter;
  std::array<Va2::Types::IpEndpoint, 2> m_connectIps;
  uint32_t m_connectIndex = 0, m_randomIndex;  // tries so far; which server comes first
  Morwen::Chrono::TimedBool m_connectTimer;
};

}  // namespace WbLegacy
