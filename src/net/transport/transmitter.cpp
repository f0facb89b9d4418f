#include "net/transport/transmitter.h"

#include <chrono>

#include "engine/core/clock.h"
#include "engine/scene/simulate.h"
#include "net/transport/line.h"

namespace WbLegacy::Network {

using Morwen::Chrono::TickClock;
using Protocols::PROTOCOL_CLIENT;
using Protocols::PROTOCOL_SERVER;
using Va2::Common::Command;

namespace {
constexpr uint32_t kLoginLimit = 60'000, kQuietLimit = 120'000, kAlivePulse = 5'000;  // milliseconds
constexpr size_t kHeader = 3, kLongestFrame = kHeader + Command::MAX_CONTENT_LENGTH, kMostWaiting = 100 * kLongestFrame;
}  // namespace

QebStatus Transmitter::Connect(const TransmitterConnectParameters& param) {
  if (!isClosed()) return QebStatus::QEB_SUCCESS;
  minorVersion = param.minorVersion;
  m_encryption = param.isEncrypt;
  loginPermissionData.version = Protocols::LegacyProtocol::PROTOCOL_VERSION;
  if (minorVersion > 0) loginPermissionData.permission = PERMISSION_TYPE(minorVersion);
  try {
    const Command login(PROTOCOL_CLIENT::LOGIN, loginPermissionData);
    m_socket = eng::Socket::tcp(hostIPEndPoint.host, hostIPEndPoint.port, param.timeoutms / 1000.0);
    send(login);
  } catch (const eng::Error& e) {  // a name or password that the record cannot hold
    Morwen::Tracer::WriteError(e.what());
    return QebStatus::QEB_FAILED;
  }
  loginPermissionData.permission = PERMISSION_TYPE::OK;
  transStatus = TRANSMIT_STATUS::LOGIN;
  m_ticks = m_alive = TickClock::now();
  m_timeoutLimit = m_ticks + kLoginLimit;
  m_heardAt = eng::Clock::real();
  return QebStatus::QEB_SUCCESS;
}

void Transmitter::MainProcess() {
  const eng::Ref<Transmitter> self(this);
  std::string bytes;
  if (m_packet.size() < kMostWaiting && m_socket.receive(bytes)) {
    m_packet += bytes;
    m_heardAt = eng::Clock::real();
    Line::heard();
  }
  switch (transStatus) {
    case TRANSMIT_STATUS::CLOSED:
      return;
    case TRANSMIT_STATUS::LOGIN:
      logIn();
      break;
    case TRANSMIT_STATUS::RECV_SERVER_STATUS:
      transStatus = TRANSMIT_STATUS::WAIT_READY;
      break;
    case TRANSMIT_STATUS::WAIT_READY:
      loginPermissionData.permission = PERMISSION_TYPE::OK;
      send(Command(PROTOCOL_CLIENT::READY, loginPermissionData));
      transStatus = TRANSMIT_STATUS::READY;
      OnReadyEvent();
      break;
    case TRANSMIT_STATUS::READY:
      deliver();
      break;
    case TRANSMIT_STATUS::DISCONNECT:
      finish();
      return;
  }
  if (!self || isClosed()) return;
  const bool over = m_socket.state() == eng::Socket::Closed || m_socket.state() == eng::Socket::Failed;
  if (over && (frameLength() == 0 || m_packet.size() < frameLength())) {
    finish();
    return;
  }
  if (transStatus != TRANSMIT_STATUS::DISCONNECT) keepAlive();
  m_ticks = TickClock::now();
}

void Transmitter::logIn() {
  Command answer;
  if (!takeCommand(answer) || answer.type() == int(PROTOCOL_SERVER::ALIVE)) return;
  auto verdict = PERMISSION_TYPE::UNKNOWN_USER;
  if (answer.type() == int(PROTOCOL_SERVER::ALLOW)) {
    loginPermissionData = answer.ReadObject<Protocols::LoginPermissionData>();
    verdict = loginPermissionData.permission;
  }
  if (verdict == PERMISSION_TYPE::OK) {
    id = loginPermissionData.checkkey;
    transStatus = TRANSMIT_STATUS::RECV_SERVER_STATUS;
    OnConnectEvent();
  } else {
    transStatus = TRANSMIT_STATUS::DISCONNECT;
    OnAccessDeniedEvent(verdict);
  }
}

void Transmitter::deliver() {
  const eng::Ref<Transmitter> self(this);
  const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(eng::scene::sliceSecs);
  Command command;
  while (self && isReady() && std::chrono::steady_clock::now() < end && takeCommand(command)) {
    m_timeoutLimit = m_ticks + kQuietLimit;
    if (command.type() == int(PROTOCOL_SERVER::ALIVE) || command.type() == int(PROTOCOL_SERVER::LOGOUT)) continue;
    try {
      OnCommandEvent(command);
    } catch (const std::exception& e) {
      const std::string line =
          "OnCommandEvent Exception: cmd.Type=" + std::to_string(command.type()) + ", error=" + e.what();
      Morwen::Tracer::WriteError(line);
      eng::log::write(eng::log::Failure, line);
      if (self) transStatus = TRANSMIT_STATUS::DISCONNECT;
    }
  }
}

void Transmitter::keepAlive() {
  // A login may take its time: it ends by its own limit.
  if (int32_t(m_ticks - m_timeoutLimit) >= 0 || (isReady() && Line::watch(m_heardAt))) {
    eng::log::write(eng::log::Info, "Transceiver::DoTimeout()");
    m_socket.drop();  // a bet that is on its way must not arrive after the next login
    transStatus = TRANSMIT_STATUS::DISCONNECT;
  } else if (m_ticks - m_alive >= kAlivePulse) {
    send(Command(PROTOCOL_CLIENT::ALIVE, m_alive));
    m_alive = m_ticks;
  }
}

bool Transmitter::SendCommand(const Command& command) {
  if (!isReady() || !isConnected()) return false;
  send(command);
  return true;
}

void Transmitter::Disconnect() {
  if (isClosed()) return;
  eng::log::write(eng::log::Info, "Transceiver::Disconnect()");
  transStatus = TRANSMIT_STATUS::DISCONNECT;
}

void Transmitter::finish() {
  eng::log::write(eng::log::Info,
                  "Transceiver::DoDisconnect()" + (m_socket.error().empty() ? "" : ": " + m_socket.error()));
  m_socket.close();
  m_packet.clear();
  transStatus = TRANSMIT_STATUS::CLOSED;
  OnDisconnectEvent();
}

size_t Transmitter::frameLength() const {
  if (m_packet.size() < kHeader) return 0;
  return kHeader + uint8_t(m_packet[1]) + 256 * uint8_t(m_packet[2]);
}

bool Transmitter::takeCommand(Command& command) {
  const size_t length = frameLength();
  if (length > kLongestFrame) {  // no command can be so long: the stream is out of step
    Morwen::Tracer::WriteError("a frame of " + std::to_string(length) + " bytes");
    transStatus = TRANSMIT_STATUS::DISCONNECT;
    return false;
  }
  if (length == 0 || m_packet.size() < length) return false;
  Va2::Serialization::Stream frame(std::string_view(m_packet).substr(0, length));
  command = Command();
  command.Deserialize(frame);
  if (m_encryption) command.scramble();
  m_packet.erase(0, length);
  return true;
}

}  // namespace WbLegacy::Network
