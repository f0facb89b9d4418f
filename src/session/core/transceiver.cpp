/*
 * Wraps commands for games and services, and turns the events of a transmitter into states that
 * the owner polls. An attempt goes from CONNECTING to CONNECTED, or ends as failed or denied. On a
 * login connection a second state follows the transfer: a request, then a permit that fills in the
 * address and key for the base server, then completion or time-out. MainProcess() has to be called
 * for any of this to move.
 */
#include "session/core/transceiver.h"

namespace Va2::User::Transceiver {

using Common::Command;
using Morwen::Tracer;
using Morwen::Assert::IsTrue;
using WbLegacy::Network::PERMISSION_TYPE;
using WbLegacy::Network::QebStatus;

Command RedirectCommand::OutputRedirectCommand(UserToBaseCommandType type, uint32_t someIndex, const Command& command) {
  return Command(type, RedirectContent{someIndex, command});
}

RedirectContent RedirectCommand::InputRedirectCommand(Command& command) {
  auto content = command.ReadObject<RedirectContent>();
  if (command.underrun()) throw Serialization::SerializationException("a redirected command is cut short");
  return content;
}

Transceiver::Transceiver() {
  m_transmitter.OnAccessDeniedEvent.add({this, &Transceiver::onAccessDenied});
  m_transmitter.OnReadyEvent.add({this, &Transceiver::onReady});
  m_transmitter.OnDisconnectEvent.add({this, &Transceiver::onDisconnect});
  m_transmitter.OnCommandEvent.add({this, [this](Command& command) { OnCommandEvent(command); }});
}

void Transceiver::Connect(const Types::ConnectParameters& connectParameters) {
  // An attempt that failed or was denied is not begun again on the same object; only INITIAL and
  // DISCONNECTED pass.
  IsTrue(m_connectState == INITIAL || m_connectState == DISCONNECTED);
  auto& login = m_transmitter.loginPermissionData;
  login.userName = connectParameters.userName;
  login.password = connectParameters.password;
  login.checkkey = connectParameters.checkKey;
  m_transmitter.SetRemoteAddress(connectParameters.ipEndpoint);
  const auto begun = m_transmitter.Connect({.isEncrypt = true, .minorVersion = 16, .timeoutms = 10000});
  m_connectState = begun == QebStatus::QEB_SUCCESS ? CONNECTING : CONNECT_FAILED;
}

void Transceiver::SendCommand(const Command& command) {
  IsTrue(isConnected());
  m_transmitter.SendCommand(command);
}

void Transceiver::onAccessDenied(PERMISSION_TYPE verdict) {
  m_connectState = ACCESS_DENIED;
  m_accessDenyReason = Types::AccessDenyReason(verdict);
}

void Transceiver::onReady() { m_connectState = CONNECTED; }

void Transceiver::onDisconnect() {
  // ACCESS_DENIED matches neither line, so a denial and its reason stay when the link closes
  // afterwards. That is also why isLost() does not count it.
  if (m_connectState == CONNECTING) m_connectState = CONNECT_FAILED;
  if (m_connectState == CONNECTED) m_connectState = DISCONNECTED;
}

LoginTransceiver::LoginTransceiver() { OnCommandEvent.add({this, &LoginTransceiver::onCommand}); }

void LoginTransceiver::Connect(const Types::ConnectParameters& connectParameters) {
  Transceiver::Connect(connectParameters);
  // User name, password and the rest are kept for the base server; onPermit() later replaces just
  // the address and the key. The base class's Connect() is not virtual, so a call through it would
  // skip this.
  m_baseConnectParams = connectParameters;
}

void LoginTransceiver::RequestTransfer(std::string_view gameName) {
  IsTrue(m_transferState == INITIAL || m_transferState == REJECTED || m_transferState == PERMITTED);
  const Protocols::RequestTransferContent content{.gameName = std::string(gameName)};
  SendCommand(Command(Protocols::UserToLoginCommandType::REQUEST_TRANSFER, content));
  m_transferState = REQUESTING;
}

void LoginTransceiver::onCommand(Command& command) {
  using Protocols::LoginToUserCommandType;
  switch (LoginToUserCommandType(command.type())) {
    case LoginToUserCommandType::PERMIT_TRANSFER:
      IsTrue(m_transferState == REQUESTING);
      onPermit(command);
      break;
    case LoginToUserCommandType::TRANSFER_TIME_OUT:
      // A time-out or a completion belongs to a permit that has been given, so neither is expected
      // while a request is still open.
      IsTrue(m_transferState == PERMITTED);
      m_transferState = CANCELED;
      break;
    case LoginToUserCommandType::COMPLETE_TRANSFER:
      IsTrue(m_transferState == PERMITTED);
      m_transferState = COMPLETE;
      break;
    default:
      Tracer::WriteError("Unknown command: " + std::to_string(command.type()));
  }
}

void LoginTransceiver::onPermit(Command& command) {
  const auto permit = command.ReadObject<Protocols::PermitTransferContent>();
  // Fields missing from a short command read as zeros, so a permit that is cut short counts as a
  // refusal rather than lead to an address or port made up of them. REJECTED lets
  // RequestTransfer() be called again.
  if (permit.result != Protocols::TransferResult::ALLOWED || command.underrun()) {
    Tracer::WriteWarn("Transfer rejected. Result: " + std::string(eng::enumName(permit.result)));
    m_transferState = REJECTED;
    return;
  }
  m_baseConnectParams.ipEndpoint = {permit.baseAddress, permit.basePort};
  m_baseConnectParams.checkKey = checkKey();
  m_transferState = PERMITTED;
}

}  // namespace Va2::User::Transceiver
