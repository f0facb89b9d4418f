#pragma once

#include "engine/service/socket.h"
#include "net/morwen/chrono.h"
#include "net/records/identity.h"
#include "net/transport/login_record.h"

namespace WbLegacy::Network {

ENUM_CLASS(TRANSMIT_STATUS, int32_t, CLOSED = 0, LOGIN = 2, RECV_SERVER_STATUS, WAIT_READY, READY, DISCONNECT = 9)
ENUM_CLASS(QebStatus, int32_t, QEB_SUCCESS = 2, QEB_FAILED = 3)

struct TransmitterConnectParameters {
  bool isEncrypt = false;  // scramble the content of every command
  int16_t minorVersion = 0;
  int32_t timeoutms = 10000;  // for the connection to come about
};

// Commands over one TCP connection. Its owner calls MainProcess() once a frame; everything happens in there: the login
// and ready handshake, keep-alives, time limits, the received commands as long as the frame has time for them, and the
// events.
//
// Connect() never waits. However a connection ends, and also when it never came about, one OnDisconnectEvent follows
// once everything that had arrived is delivered, and isClosed() is true. A handler may destroy the transmitter.
class Transmitter : public eng::Thing {
 public:
  void SetRemoteAddress(const Va2::Types::IpEndpoint& ipEndpoint) { hostIPEndPoint = ipEndpoint; }
  QebStatus Connect(const TransmitterConnectParameters&);  // QEB_FAILED: it has not begun, and no event follows
  void MainProcess();
  bool SendCommand(const Va2::Common::Command&);  // false, and it is not kept for later, unless isReady()
  void Disconnect();                              // with the next MainProcess()

  bool isReady() const { return transStatus == TRANSMIT_STATUS::READY; }
  bool isConnected() const { return m_socket.state() == eng::Socket::Open; }
  bool isClosed() const { return transStatus == TRANSMIT_STATUS::CLOSED; }

  eng::Event<> OnConnectEvent, OnReadyEvent, OnDisconnectEvent;
  eng::Event<Va2::Common::Command&> OnCommandEvent;
  eng::Event<PERMISSION_TYPE> OnAccessDeniedEvent;

  Va2::Types::IpEndpoint hostIPEndPoint;
  Protocols::LoginPermissionData loginPermissionData;  // to be filled before Connect(); then the server's answer
  uint32_t id = 0;                                     // the check key that the server gave
  TRANSMIT_STATUS transStatus = TRANSMIT_STATUS::CLOSED;
  int16_t minorVersion = -1;

 private:
  void logIn();
  void deliver();
  void keepAlive();
  void finish();
  size_t frameLength() const;  // of the first frame received; 0: not there yet
  bool takeCommand(Va2::Common::Command&);
  void send(const Va2::Common::Command& command) { m_socket.send(command.Frame(m_encryption)); }

  eng::Socket m_socket;
  std::string m_packet;  // received and not yet taken
  bool m_encryption = false;
  double m_heardAt = 0;
  uint32_t m_ticks = 0, m_alive = 0, m_timeoutLimit = 0;  // the clock at the last poll, the last keep-alive, the end
};

}  // namespace WbLegacy::Network
