#pragma once

#include "vyrn/socket/socket_system.h"

namespace Vyrn {

class Vyrn_BaseSocketLocalServer;

// One module of an offline table server. It answers by messages, when it likes; update() is called every passTime
// seconds, never for 0.
class Vyrn_BaseLocalSocketServerSystem : public Thing {
 public:
  using Handler = Callback<void(const Json& cmdData)>;
  std::string cmdID;
  std::map<std::string, Handler> CallBackDict;

  Vyrn_BaseLocalSocketServerSystem(Vyrn_BaseSocketLocalServer&, std::string cmdID, float passTime);
  void registerCmd(const std::string& cmdName, Handler callBack) { CallBackDict[cmdName] = std::move(callBack); }
  void sendMessage(const std::string& cmdName, const Json& data) { sendMessage(cmdID, cmdName, data); }
  void sendMessage(const std::string& toCmdID, const std::string& cmdName, const Json& data);
  virtual void update(float /*passTime*/) {}

 private:
  static Routine tick(Ref<Vyrn_BaseLocalSocketServerSystem>, float passTime);

  Ref<Vyrn_BaseSocketLocalServer> m_localServer;
};

// Seats everybody: tells the module "game" that the player sits at a table.
class LS_TableSystem : public Vyrn_BaseLocalSocketServerSystem {
 public:
  static constexpr const char *CMD_ANY = "any", *CMD_JOIN = "join";
  LS_TableSystem(Vyrn_BaseSocketLocalServer&, std::string cmdID);
};

// Stands in for a table server behind socket systems. Derive, keep the modules as members, and register them, the table
// system too if seats are asked for. Its messages go to the socket system of their module.
class Vyrn_BaseSocketLocalServer : public Thing, public VyrnSystemSocketClientInterface {
 public:
  LS_TableSystem TableSystem{*this, "table"};

  void RegisterClientSystem(VyrnBaseSocketSystem& system) override { m_cSystemDict[system.CmdId] = system; }
  void registerLsSystem(Vyrn_BaseLocalSocketServerSystem& system) { m_lsSystemDict[system.cmdID] = system; }

  // The callback hears of a command that is not known, by the code 3, and of nothing else.
  void SendCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData,
               VyrnSocketClient::CallBackSocketWithError callback) override;
  void SendMessage(const std::string& cmdId, const std::string& cmdName, const Json& cmdData);
  void TableAny(const std::string& tableType = "");
  void TableJoin(const std::string& tableId, int32_t seat);

 private:
  std::map<std::string, Ref<Vyrn_BaseLocalSocketServerSystem>> m_lsSystemDict;
  std::map<std::string, Ref<VyrnBaseSocketSystem>> m_cSystemDict;
};

}  // namespace Vyrn
