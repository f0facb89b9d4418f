#pragma once

#include "vyrn/socket/vyrn_socket_client.h"

namespace Vyrn {

class VyrnBaseSocketSystem;

// What a socket system sends through: a connection, or an offline server.
class VyrnSystemSocketClientInterface {
 public:
  virtual ~VyrnSystemSocketClientInterface() = default;
  virtual void SendCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData,
                       VyrnSocketClient::CallBackSocketWithError callback) = 0;
  virtual void RegisterClientSystem(VyrnBaseSocketSystem&) {}  // for servers that push messages
};

// The base of a feature that is played at the platform's tables. It sends commands under its id and takes the server's
// messages by name. An offline server brings them by itself; of a connection, the game passes them on:
//
//   BetSystem m_bets(m_tables, "game");
//   .onMsg = [this](Client, const Json& message) { m_bets.SendMessage(message); }
class VyrnBaseSocketSystem : public Thing {
 public:
  using Handler = Callback<void(const Json& data)>;

  // Of all systems: a command that was not sent, since the device is offline.
  static inline Event<ResultStatus, const std::string& /*cmdId*/, const std::string& /*cmdName*/, const Json&>
      OnNetworkErrorEvent;
  static inline bool ShowGameLog = false;

  std::string CmdId;

  VyrnBaseSocketSystem(Ref<VyrnSocketClient>, std::string cmdId);
  VyrnBaseSocketSystem(std::shared_ptr<VyrnSystemSocketClientInterface> localSocketServer, std::string cmdId);

  // In place of an earlier one. With showOnMsgLog its messages are logged, if ShowGameLog is on at this moment.
  void registerOnMsg(const std::string& cmdName, Handler, bool showOnMsgLog = false);
  void sendCmd(const std::string& cmdName, const Json& cmdData = {}, VyrnSocketClient::CallBackSocketWithError = {});
  void SendMessage(const Json& message);  // to the handler of its name, if there is one
  bool networkNotReady() const;

 private:
  struct MsgInfo {
    Handler Callback;
    bool ShowLog = false;
  };
  std::map<std::string, MsgInfo> m_handlers;
  std::shared_ptr<VyrnSystemSocketClientInterface> m_client;
  bool m_usingLocalSocketServer;
};

}  // namespace Vyrn
