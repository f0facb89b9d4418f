#include "net/transport/verify.h"

#include "engine/core/number.h"

namespace WbLegacy {

using Morwen::Tracer;
using Protocols::LegacyVerifyProtocol;
using Va2::Common::Command;

VerifyTransceiver::VerifyTransceiver(const Va2::Types::IpEndpoint& first, const Va2::Types::IpEndpoint& second)
    : m_connectIps{first, second}, m_randomIndex(uint32_t(eng::Random::global().range(0, 2))) {}

bool VerifyTransceiver::Connect() {
  if (!CanConnect()) return false;
  const auto& endpoint = m_connectIps[(m_connectIndex++ + m_randomIndex) % m_connectIps.size()];
  Tracer::WriteInfo("Connecting " + endpoint.text() + "...");
  m_transmitter = std::make_shared<Network::Transmitter>();
  m_transmitter->OnAccessDeniedEvent.add({this, &VerifyTransceiver::onAccessDenied});
  m_transmitter->OnConnectEvent.add({this, &VerifyTransceiver::onConnect});
  m_transmitter->OnReadyEvent.add({this, &VerifyTransceiver::onReady});
  m_transmitter->OnDisconnectEvent.add({this, &VerifyTransceiver::onDisconnect});
  m_transmitter->OnCommandEvent.add({this, &VerifyTransceiver::onCommand});
  m_transmitter->SetRemoteAddress(endpoint);
  if (m_transmitter->Connect({.isEncrypt = true, .minorVersion = 1}) != Network::QebStatus::QEB_SUCCESS) return false;
  m_connectTimer.Start(CONNECT_INTERVAL);
  return true;
}

bool VerifyTransceiver::Reconnect() {
  m_connectIndex = 0;
  return Connect();
}

void VerifyTransceiver::Disconnect() {
  if (m_transmitter) m_transmitter->Disconnect();
}

void VerifyTransceiver::MainProcess() {
  const auto current = m_transmitter;  // a handler may connect anew
  if (current) current->MainProcess();
}

void VerifyTransceiver::RequestToVerifyCode(std::string_view userName, uint32_t code) {
  if (isReady())
    m_transmitter->SendCommand(
        Command(LegacyVerifyProtocol::HS_C2GAME_CLIENT_ENCODE, Protocols::HsEncode{std::string(userName), code}));
}

void VerifyTransceiver::onAccessDenied(Network::PERMISSION_TYPE verdict) {
  Tracer::WriteWarn("On access denied " + std::string(eng::enumName(verdict)));
  OnAccessDeniedEvent(Va2::Types::AccessDenyReason(verdict));
}

void VerifyTransceiver::onConnect() {
  Tracer::WriteVerbose("開始連線至 HSServer");
  OnConnectEvent();
}

void VerifyTransceiver::onReady() {
  Tracer::WriteVerbose("成功連線至 HSServer");
  m_connectTimer.Clear();
  OnReadyEvent();
}

void VerifyTransceiver::onDisconnect() {
  Tracer::WriteVerbose("與 HSServer 連線中斷");
  OnDisconnectEvent();
}

void VerifyTransceiver::onCommand(Command& command) {
  switch (command.type()) {
    case LegacyVerifyProtocol::HS_GAME2C_ENCODE_PIC:
      OnReceiveHsEncodePicEvent(command.ReadObject<Protocols::HsEncodePic>());
      break;
    case LegacyVerifyProtocol::HS_GAME2C_ENCODE_SUCCESS: {
      Tracer::WriteVerbose("驗證碼驗證成功");
      const auto result = command.ReadObject<Protocols::HsEncodeResult>();
      OnReceiveHsEncodeResultEvent(true, &result);
      break;
    }
    case LegacyVerifyProtocol::HS_GAME2C_ENCODE_FAILED:
      Tracer::WriteVerbose("驗證碼驗證失敗");
      OnReceiveHsEncodeResultEvent(false, nullptr);
      break;
    default:
      Tracer::WriteError("Unknown command : " + std::to_string(command.type()));
  }
}

}  // namespace WbLegacy
