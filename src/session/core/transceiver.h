#pragma once

#include "net/records/protocol.h"
#include "net/records/service.h"
#include "net/transport/transmitter.h"

namespace Va2::User::Transceiver {

// A command for a game or a service, as it travels inside one of the base server's.
struct RedirectContent {
  uint32_t m_someIndex = 0;  // the game's place in the session, or the service's type
  Common::Command m_packageCommand{};
  FIELDS(m_someIndex, m_packageCommand)
};

struct RedirectCommand {
  static constexpr uint16_t MAX_INNER_LENGTH = Common::Command::MAX_CONTENT_LENGTH - 7;
  static Common::Command OutputRedirectCommand(UserToBaseCommandType, uint32_t someIndex, const Common::Command&);
  static RedirectContent InputRedirectCommand(Common::Command&);  // throws when it is cut short
};

// One connection to a login or base server, for one attempt. It is polled, and tells how it stands.
class Transceiver : public eng::Thing {
 public:
  ENUM(ConnectState, int32_t, INITIAL, CONNECT_FAILED, CONNECTING, ACCESS_DENIED, CONNECTED, DISCONNECTED)

  Transceiver();
  void Connect(const Types::ConnectParameters&);
  void MainProcess() { m_transmitter.MainProcess(); }
  void SendCommand(const Common::Command&);
  void Disconnect() { m_transmitter.Disconnect(); }

  ConnectState connectState() const { return m_connectState; }
  bool isConnected() const { return m_connectState == CONNECTED; }
  bool isLost() const { return m_connectState == CONNECT_FAILED || m_connectState == DISCONNECTED; }
  Types::AccessDenyReason accessDenyReason() const { return m_accessDenyReason; }
  uint32_t checkKey() const { return m_transmitter.loginPermissionData.checkkey; }  // for the next server

  eng::Event<Common::Command&> OnCommandEvent;

 private:
  void onAccessDenied(WbLegacy::Network::PERMISSION_TYPE);
  void onReady();
  void onDisconnect();

  WbLegacy::Network::Transmitter m_transmitter;
  ConnectState m_connectState = INITIAL;
  Types::AccessDenyReason m_accessDenyReason = Types::AccessDenyReason::UNDEF;
};

// The connection to a login server, which names a base server and confirms that the player has arrived there.
class LoginTransceiver : public Transceiver {
 public:
  ENUM(TransferState, int32_t, INITIAL, REQUESTING, REJECTED, PERMITTED, CANCELED, COMPLETE)

  LoginTransceiver();
  void Connect(const Types::ConnectParameters&);
  void RequestTransfer(std::string_view gameName);  // again after a refusal, and when the base server was no good
  TransferState transferState() const { return m_transferState; }
  const Types::ConnectParameters& baseConnectParameters() const { return m_baseConnectParams; }  // once permitted

 private:
  void onCommand(Common::Command&);
  void onPermit(Common::Command&);

  TransferState m_transferState = INITIAL;
  Types::ConnectParameters m_baseConnectParams;
};

}  // namespace Va2::User::Transceiver
