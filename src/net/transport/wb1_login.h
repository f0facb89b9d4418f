#pragma once

#include "net/records/service.h"
#include "net/transport/login_server_records.h"
#include "net/transport/transmitter.h"

namespace WbLegacy {

struct Wb1LoginTransceiverEventDesc {  // where to go on, and who to be there
  std::string username, password;
  uint32_t checkKey = 0;
  Protocols::CentralServerStatus centralStatus;
  std::string permitMessage;
};

// The first-generation login server: it takes the user's name with a password or a check key and answers with the
// central server to go to. Connect, then call MainProcess() once a frame; one of the events tells the outcome. A
// connection that ends without one shows in isClosed().
class Wb1LoginTransceiver : public eng::Thing {
 public:
  explicit Wb1LoginTransceiver(const Va2::Types::IpEndpoint&, int16_t resumeGameKind = 0);  // 0: no game to resume

  // The result says how the login was verified; its code is the check key of a login with a password.
  bool Connect(std::string_view userName, std::string_view password, const Protocols::HsEncodeResult&,
               uint8_t clientId);
  bool ConnectWithCheckKey(std::string_view userName, uint32_t checkKey, const Protocols::HsEncodeResult&,
                           uint8_t clientId);
  void MainProcess() { m_transmitter.MainProcess(); }

  bool isReady() const { return m_transmitter.isReady(); }
  bool isConnected() const { return m_transmitter.isConnected(); }
  bool isClosed() const { return m_transmitter.isClosed(); }
  const std::string& resumeGameTitle() const { return m_resumeGameTitle; }

  eng::Event<Va2::Types::AccessDenyReason> OnAccessDeniedEvent;
  eng::Event<const Wb1LoginTransceiverEventDesc&> OnFoundCentralStatus;
  eng::Event<const std::string&> OnTransferFailedNoNickname, OnTransferFailedVersionInvaild;  // a text for the player
  eng::Event<> OnResumePlayFailure;
  eng::Event<const std::string&, const std::string&> OnAccountTransfered;  // user name, a text for the player

 private:
  bool connect(std::string_view userName, std::string_view password, uint32_t checkKey, uint8_t clientId);
  void onAccessDenied(Network::PERMISSION_TYPE);
  void onCommand(Va2::Common::Command&);
  void answerPayment();
  void onPermit(const Protocols::LoginTransferPermission&);
  void found(const Protocols::LoginPermissionData& user, const std::string& permitMessage);

  Network::Transmitter m_transmitter;
  Va2::Types::IpEndpoint m_endpoint;
  Protocols::CentralServerStatus m_centralStatus;
  Protocols::HsEncodeResult m_hsEncodeResult;
  int16_t m_resumeGameKind;
  std::string m_resumeGameTitle;
};

}  // namespace WbLegacy
