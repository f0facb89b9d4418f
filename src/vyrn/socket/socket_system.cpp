/*
 * Sends a game system's commands out under its id and leads incoming messages to handlers found by
 * name. Sending goes through m_client, either an adapter around a connection or an offline server;
 * m_usingLocalSocketServer remembers which, since the device's network matters to the connection
 * alone. registerOnMsg() has to run before the messages it is meant for, because SendMessage()
 * drops a name it does not know.
 */
#include "vyrn/socket/socket_system.h"

#include "engine/service/device.h"

namespace Vyrn {

namespace {

class VyrnSystemSocketClient : public VyrnSystemSocketClientInterface {
 public:
  explicit VyrnSystemSocketClient(Ref<VyrnSocketClient> client) : m_client(std::move(client)) {}
  void SendCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData,
               VyrnSocketClient::CallBackSocketWithError callback) override {
    m_client->sendCmd(cmdName, cmdData, cmdId, std::move(callback));
  }

 private:
  Ref<VyrnSocketClient> m_client;
};

}  // namespace

VyrnBaseSocketSystem::VyrnBaseSocketSystem(Ref<VyrnSocketClient> socketClient, std::string cmdId)
    : CmdId(std::move(cmdId)),
      m_client(std::make_shared<VyrnSystemSocketClient>(std::move(socketClient))),
      m_usingLocalSocketServer(false) {}

VyrnBaseSocketSystem::VyrnBaseSocketSystem(std::shared_ptr<VyrnSystemSocketClientInterface> localSocketServer,
                                           std::string cmdId)
    : CmdId(std::move(cmdId)), m_client(std::move(localSocketServer)), m_usingLocalSocketServer(true) {
  // Comes last, when the members are ready. A message pushed during this call finds no handler yet
  // and is dropped.
  m_client->RegisterClientSystem(*this);
}

void VyrnBaseSocketSystem::registerOnMsg(const std::string& cmdName, Handler callBack, bool showOnMsgLog) {
  m_handlers[cmdName] = {std::move(callBack), showOnMsgLog && ShowGameLog};
}

bool VyrnBaseSocketSystem::networkNotReady() const {
  return !m_usingLocalSocketServer && device().network == Device::Offline;
}

void VyrnBaseSocketSystem::sendCmd(const std::string& cmdName, const Json& cmdData,
                                   VyrnSocketClient::CallBackSocketWithError callback) {
  // The callback is not called in this case; the event alone tells of it.
  if (networkNotReady()) return OnNetworkErrorEvent(ResultStatus::NetworkError, CmdId, cmdName, cmdData);
  const Json data = cmdData.kind() == Json::None ? Json::object() : cmdData;
  if (ShowGameLog)
    log::write(log::Warning, text::format("[Socket][Send][{0}][{1}]: {2}", {CmdId, cmdName, logText(data)}));
  // Keeps the client alive through the call, should an answer given at once destroy this system.
  const auto client = m_client;
  client->SendCmd(CmdId, cmdName, data, std::move(callback));
}

void VyrnBaseSocketSystem::SendMessage(const Json& message) {
  const std::string cmdName = message["cmd"].text();
  const auto found = m_handlers.find(cmdName);
  if (!message.has("cmd") || found == m_handlers.end()) return;
  // A copy, since the handler may register its own name anew while it runs.
  const MsgInfo info = found->second;
  const Json data = message["data"].kind() == Json::None ? Json::object() : message["data"];
  if (info.ShowLog)
    log::write(log::Info, text::format("[Socket][OnMsg][{0}][{1}]: {2}", {CmdId, cmdName, logText(data)}));
  if (info.Callback) info.Callback(data);
}

}  // namespace Vyrn
