/*
 * Carries one login from the first connection to the address of the central server. connect()
 * fills the transmitter's login data, and from then on the server's commands drive onCommand().
 * The payment command is answered with the verification result kept since the connect call. A
 * permission arrives through either of two commands and ends in found(), which can succeed only if
 * a server status was stored before it. Refusals end in an event instead.
 */
#include "net/transport/wb1_login.h"

namespace WbLegacy {

using Morwen::Tracer;
using Network::PERMISSION_TYPE;
using Va2::Common::Command;
using Va2::Types::AccessDenyReason;

// The handlers are added once here and not in connect(), so connecting again doesn't add them a
// second time.
Wb1LoginTransceiver::Wb1LoginTransceiver(const Va2::Types::IpEndpoint& endpoint, int16_t resumeGameKind)
    : m_endpoint(endpoint), m_resumeGameKind(resumeGameKind) {
  m_transmitter.OnConnectEvent.add([] { Tracer::WriteVerbose("OnConnect"); });
  m_transmitter.OnAccessDeniedEvent.add({this, &Wb1LoginTransceiver::onAccessDenied});
  m_transmitter.OnCommandEvent.add({this, &Wb1LoginTransceiver::onCommand});
}

bool Wb1LoginTransceiver::Connect(std::string_view userName, std::string_view password,
                                  const Protocols::HsEncodeResult& result, uint8_t clientId) {
  // Kept because the login data takes only the code from it; answerPayment() sends the type and
  // the result later.
  m_hsEncodeResult = result;
  return connect(userName, password, result.code, clientId);
}

bool Wb1LoginTransceiver::ConnectWithCheckKey(std::string_view userName, uint32_t checkKey,
                                              const Protocols::HsEncodeResult& result, uint8_t clientId) {
  m_hsEncodeResult = result;
  // The password stays empty and the caller's key takes the place of result.code, which isn't used
  // on this path.
  return connect(userName, "", checkKey, clientId);
}

bool Wb1LoginTransceiver::connect(std::string_view userName, std::string_view password, uint32_t checkKey,
                                  uint8_t clientId) {
  m_transmitter.SetRemoteAddress(m_endpoint);
  // A reference into the transmitter, to be filled before its Connect(). onPermit() and found()
  // read the same record again when the server has agreed.
  auto& login = m_transmitter.loginPermissionData;
  login.userName = userName;
  login.password = password;
  login.checkkey = checkKey;
  login.clientId = clientId;
  return m_transmitter.Connect({.isEncrypt = true, .minorVersion = 1}) == Network::QebStatus::QEB_SUCCESS;
}

void Wb1LoginTransceiver::onAccessDenied(PERMISSION_TYPE verdict) {
  const std::string_view name = eng::enumName(verdict);
  // A verdict without an enumerator has an empty name, so its number is logged instead.
  Tracer::WriteWarn("AccessDenied by login L1, permission type: " +
                    (name.empty() ? std::to_string(int(verdict)) : std::string(name)));
  // The cases only add detail to the log. Each verdict, listed here or not, reaches the event
  // below.
  switch (verdict) {
    case PERMISSION_TYPE::VERSION_FAILED:
      Tracer::WriteWarn("current protocol version: " + std::to_string(m_transmitter.minorVersion));
      break;
    case PERMISSION_TYPE::ACCOUNT_DISABLE:
      Tracer::WriteWarn("account banned");
      break;
    case PERMISSION_TYPE::USER_IP_IS_NOT_ALLOWED:
      Tracer::WriteWarn("user IP is not allowed");
      break;
    case PERMISSION_TYPE::NOT_SOBER:
      Tracer::WriteWarn("not sober");
      break;
    case PERMISSION_TYPE::ACCOUNT_HK:
      Tracer::WriteWarn("HK account, need transfer");
      break;
    default:
      break;
  }
  OnAccessDeniedEvent(AccessDenyReason(verdict));
}

void Wb1LoginTransceiver::onCommand(Command& command) {
  switch (command.type()) {
    case Wb1LoginProtocol::L2C_SERVER_STATUS: {
      const auto status = command.ReadObject<Protocols::CentralServerStatus>();
      // Statuses under other names are read and dropped. If several match, the last one counts.
      if (status.name == "Wynmarch2") m_centralStatus = status;
      break;
    }
    case Wb1LoginProtocol::L2C_PAYMENT_TYPE:
      answerPayment();
      break;
    case Wb1LoginProtocol::L2C_CONNECTION_TRANSFER_ACK: {
      // Here the server sends the user record itself, and found() passes that one on, not the one
      // connect() filled in.
      const auto user = command.ReadObject<Protocols::LoginPermissionData>();
      if (user.permission == PERMISSION_TYPE::OK)
        found(user, "");
      else
        OnAccessDeniedEvent(AccessDenyReason(user.permission));
      break;
    }
    case Wb1LoginProtocol::L2C_RESUME_PLAY_FAILURE:
      // Stored before the event, so that its handlers can already ask resumeGameTitle().
      m_resumeGameTitle = command.ReadObject<Protocols::ResumePlayFailure>().gameTitle;
      OnResumePlayFailure();
      break;
    case Wb1LoginProtocol::L2C_PERMIT_TRANSFER:
      onPermit(command.ReadObject<Protocols::LoginTransferPermission>());
      break;
    default:
      Tracer::WriteWarn("Recive UnProcess Command(" + std::to_string(command.type()) + ")");
  }
}

void Wb1LoginTransceiver::answerPayment() {
  // Built from what the connect call stored, so both answers below carry the same verification.
  const Protocols::NmEncodeLoginResult result{1, m_hsEncodeResult.type, m_hsEncodeResult.result};
  // With a game kind of 7, say, the request carries the result and the 7; with 0 the transfer
  // begins at once with the result alone.
  if (m_resumeGameKind != 0)
    m_transmitter.SendCommand(
        Command(Wb1LoginProtocol::C2L_REQ_RESUME_PLAY, Protocols::ResumePlayInfo{result, m_resumeGameKind}));
  else
    m_transmitter.SendCommand(Command(Wb1LoginProtocol::C2L_CONNECTION_TRANSFER_BEGIN, result));
}

void Wb1LoginTransceiver::onPermit(const Protocols::LoginTransferPermission& permit) {
  switch (permit.permission) {
    case PERMISSION_TYPE::OK:
      // The permit supplies the verdict and the text, while the user is the one who logged in
      // through connect().
      found(m_transmitter.loginPermissionData, permit.content);
      break;
    case PERMISSION_TYPE::VERSION_FAILED:
      OnTransferFailedVersionInvaild(permit.content);
      break;
    case PERMISSION_TYPE::NO_NICKNAME:
      OnTransferFailedNoNickname(permit.content);
      break;
    case PERMISSION_TYPE::ACCOUNT_HK:
      OnAccountTransfered(m_transmitter.loginPermissionData.userName, permit.content);
      break;
    default:
      OnAccessDeniedEvent(AccessDenyReason(permit.permission));
  }
}

void Wb1LoginTransceiver::found(const Protocols::LoginPermissionData& user, const std::string& permitMessage) {
  if (m_centralStatus.port == 0) {  // the server never told where to go
    OnAccessDeniedEvent(AccessDenyReason::CENTRAL_NOT_FOUND);
    return;
  }
  // Confirmed to the server before the listeners hear of it. This sends the transmitter's own
  // login data even when `user` came from the server; the event carries `user`.
  m_transmitter.SendCommand(Command(Wb1LoginProtocol::C2L_CONNECTION_TRANSFER_OK, m_transmitter.loginPermissionData));
  OnFoundCentralStatus({user.userName, user.password, user.checkkey, m_centralStatus, permitMessage});
}

}  // namespace WbLegacy
