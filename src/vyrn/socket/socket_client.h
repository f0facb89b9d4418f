#pragma once

#include <memory>

#include "engine/core/routine.h"
#include "engine/service/socket.h"
#include "vyrn/socket/framing.h"

namespace Lib {

// One connection to a table server, over TCP or a WebSocket: it opens, brings messages, and closes for good.
class SocketClient {
 public:
  struct Address {
    std::string ip;  // or a host's name
    int port = 0;
    bool isWebSocket = false, isWebSocketSecure = false;
  };
  struct Settings {
    SocketProtocalVersion version = SocketProtocalVersion::ver1;
    int bufferSize = 1024, connectTimeoutMS = 3000;
  };
  struct Handlers {
    eng::Callback<void()> onOpen;  // the attempt has ended: isConnected() tells how
    eng::Callback<void(const std::string&)> onMsg;
    eng::Callback<void()> onClose;                                                    // once
    eng::Callback<void(const std::string& source, const std::string& what)> OnError;  // source: the step that failed
  };

  static std::shared_ptr<SocketClient> ConnectToServer(Address, const Settings&, Handlers);

  bool isConnected() const { return m_socket.state() == eng::Socket::Open; }
  bool isConnectTimeout() const { return m_isConnectTimeout; }  // TCP only
  void SendMessage(std::string_view msg);                       // nothing when it is empty or the connection is not up
  void closeSocket();

 private:
  using Self = std::shared_ptr<SocketClient>;

  SocketClient(Address address, const Settings& s, Handlers handlers)
      : m_address(std::move(address)),
        m_settings(s),
        m_handlers(std::move(handlers)),
        m_framing(s.version, s.bufferSize) {}
  static eng::Routine work(Self);
  static eng::Routine findHost(Self);
  void open();
  bool receive();  // false: what came can't be cut into messages
  void error(std::string_view step, std::string_view what) const;

  Address m_address;
  Settings m_settings;
  Handlers m_handlers;
  Framing m_framing;
  eng::Socket m_socket;
  std::string m_host;  // where the TCP connection goes; empty: nowhere
  bool m_isConnectTimeout = false, m_isClosed = false;
};

}  // namespace Lib
