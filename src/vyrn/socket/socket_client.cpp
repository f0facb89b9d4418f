/*
 * Carries one connection from name lookup to close in a single coroutine, work(), from which
 * onOpen, onMsg and onClose are called. A TCP client first turns its host into an address in
 * findHost(); a WebSocket goes straight to open(). While the connection is up, receive() empties
 * the socket once a frame and gives the messages on, cut by m_framing where needed. closeSocket()
 * may be called from outside or by a handler: work() then notices the state and tells onClose.
 */
#include "vyrn/socket/socket_client.h"

#include <map>

#include "engine/engine.h"
#include "engine/service/lookup.h"
#include "vyrn/base/vyrn_utility.h"

namespace Lib {

using Vyrn::VyrnUtility;

namespace {

std::map<std::string, std::string> g_lastAddresses;  // by host: stands in when its name can't be looked up

}  // namespace

std::shared_ptr<SocketClient> SocketClient::ConnectToServer(Address address, const Settings& settings,
                                                            Handlers handlers) {
  const Self client(new SocketClient(std::move(address), settings, std::move(handlers)));
  // The coroutine holds a shared_ptr of its own, so the object lives until work() ends, even if
  // the caller lets go of it.
  VyrnUtility::StartAsync(work(client));
  return client;
}

Routine SocketClient::work(Self self) {
  const bool isWeb = self->m_address.isWebSocket;
  if (!isWeb) {
    co_await findHost(self);
    // With no address nothing is opened: onOpen tells of the failure and no onClose follows.
    if (self->m_host.empty()) co_return self->m_handlers.onOpen();
  }
  if (!self->m_isClosed) self->open();
  // Counted from here, so a slow lookup does not shorten the time for connecting.
  const double last = Clock::real() + self->m_settings.connectTimeoutMS / 1000.0;
  co_await until([self, last] { return self->m_socket.state() != Socket::Opening || Clock::real() >= last; });
  if (self->m_socket.state() == Socket::Opening) {
    self->m_isConnectTimeout = !isWeb;
    self->closeSocket();
  } else if (self->m_socket.state() == Socket::Failed && !isWeb) {
    self->error("BeginConnect", self->m_socket.error());
  }
  self->m_handlers.onOpen();

  while (self->isConnected() && self->receive() && self->isConnected()) co_await frame();
  if (isWeb && self->m_socket.state() == Socket::Failed) self->error("WebSocket.error", self->m_socket.error());
  self->closeSocket();
  self->m_handlers.onClose();
}

Routine SocketClient::findHost(Self self) {
  const std::string& ip = self->m_address.ip;
  // Three tries share the timeout: of 3000 ms each gets 1000.
  const int limit = self->m_settings.connectTimeoutMS / 3;
  for (int retry = 2; retry >= 0 && self->m_host.empty(); --retry) {
    const auto lookup = Lookup::start(ip, self->m_address.port, SOCK_STREAM);
    const double last = Clock::real() + limit / 1000.0;
    co_await until([lookup, last] { return lookup->ready || Clock::real() >= last; });
    if (!lookup->ready)
      self->error("GetHostAddresses",
                  text::format("GetHostAddresses timeout({0}) retry:{1} domain: {2}", {limit, retry, ip}));
    else if (lookup->found.empty())
      self->error("GetHostAddresses", lookup->error);
    else
      self->m_host = g_lastAddresses[ip] = lookup->found[0].text();
  }
  // Asks contains() first, as [] alone would add an empty entry for the host.
  if (self->m_host.empty() && g_lastAddresses.contains(ip)) self->m_host = g_lastAddresses[ip];
}

void SocketClient::open() {
  const auto& [ip, port, isWebSocket, isSecure] = m_address;
  const double limit = m_settings.connectTimeoutMS / 1000.0 + 1;  // so that work() is the one to end it
  if (!isWebSocket) {
    m_socket = Socket::tcp(m_host, port, limit);
    return;
  }
  const bool isBare = ip.find(':') != std::string::npos && ip[0] != '[';  // an IPv6 address
  m_socket = Socket::web(
      text::format("{0}://{1}:{2}/ws", {isSecure ? "wss" : "ws", isBare ? "[" + ip + "]" : ip, port}), limit);
}

bool SocketClient::receive() {
  // Here a received piece is a message already; other combinations go through m_framing.
  const bool isWhole = m_address.isWebSocket && m_settings.version == SocketProtocalVersion::ver1;
  const auto give = [this](const std::string& message) {
    // An exception of the handler costs one message, and those behind it are still given.
    try {
      m_handlers.onMsg(message);
    } catch (const std::exception& e) {
      error(m_settings.version == SocketProtocalVersion::ver1 ? "clientReceiveCallBack.ver1"
                                                              : "clientReceiveCallBack.ver2",
            e.what());
    }
  };
  std::string received, message;
  while (m_socket.receive(received)) {
    if (isWhole) {
      give(received);
      continue;
    }
    m_framing.add(received);
    try {
      while (m_framing.next(message)) give(message);
    } catch (const std::exception& e) {
      // The stream can't be cut any further, so false makes work() close the connection.
      error("sPackage_len", e.what());
      return false;
    }
  }
  return true;
}

void SocketClient::error(std::string_view step, std::string_view what) const {
  const char* const from = m_address.isWebSocket ? "WebSocketProcess" : "ReceiveMessage";
  m_handlers.OnError(text::format("VyrnSDK.lib.SocketClient.{0}.{1}", {from, step}), std::string(what));
}

void SocketClient::SendMessage(std::string_view msg) {
  if (msg.empty() || !isConnected()) return;
  try {
    m_socket.send(m_framing.frame(msg), m_address.isWebSocket);
  } catch (const std::exception& e) {
    m_handlers.OnError("VyrnSDK.lib.SocketClient._SendMessage", e.what());
  }
}

void SocketClient::closeSocket() {
  // For a close during the lookup, before there is a socket: work() then skips open().
  m_isClosed = true;
  m_socket.close();
}

}  // namespace Lib
