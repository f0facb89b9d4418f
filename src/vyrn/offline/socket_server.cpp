#include "vyrn/offline/socket_server.h"

#include "vyrn/base/vyrn_utility.h"
#include "vyrn/offline/local_server.h"

namespace Vyrn {

Vyrn_BaseLocalSocketServerSystem::Vyrn_BaseLocalSocketServerSystem(Vyrn_BaseSocketLocalServer& localServer,
                                                                   std::string id, float passTime)
    : cmdID(std::move(id)), m_localServer(localServer) {
  if (passTime > 0) VyrnUtility::StartAsync(tick(this, passTime));
}

Routine Vyrn_BaseLocalSocketServerSystem::tick(Ref<Vyrn_BaseLocalSocketServerSystem> self, float passTime) {
  for (co_await seconds(passTime); self; co_await seconds(passTime)) self->update(passTime);
}

void Vyrn_BaseLocalSocketServerSystem::sendMessage(const std::string& toCmdID, const std::string& cmdName,
                                                   const Json& data) {
  m_localServer->SendMessage(toCmdID, cmdName, data);
}

LS_TableSystem::LS_TableSystem(Vyrn_BaseSocketLocalServer& localServer, std::string id)
    : Vyrn_BaseLocalSocketServerSystem(localServer, std::move(id), 2) {
  for (const char* command : {CMD_ANY, CMD_JOIN})
    registerCmd(command, {this, [this, command] { sendMessage("game", command, Json::object()); }});
}

void Vyrn_BaseSocketLocalServer::SendCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData,
                                         VyrnSocketClient::CallBackSocketWithError callback) {
  if (const auto handler = findHandler(m_lsSystemDict, cmdId, cmdName))
    handler(cmdData);
  else if (callback)
    callback({.errorCode = int(ResultStatus::NetworkError)});
}

void Vyrn_BaseSocketLocalServer::SendMessage(const std::string& cmdId, const std::string& cmdName,
                                             const Json& cmdData) {
  const auto system = m_cSystemDict.find(cmdId);
  if (system != m_cSystemDict.end() && system->second)
    system->second->SendMessage(Json::object().set("cmd", cmdName).set("data", cmdData));
}

void Vyrn_BaseSocketLocalServer::TableAny(const std::string& tableType) {
  Json data = Json::object();
  if (!tableType.empty()) data.set("type", tableType);
  SendCmd("table", "any", data, {});
}

void Vyrn_BaseSocketLocalServer::TableJoin(const std::string& tableId, int32_t seat) {
  SendCmd("table", "join", Json::object().set("id", tableId).set("seat", seat), {});
}

}  // namespace Vyrn
