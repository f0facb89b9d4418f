#pragma once

#include <map>
#include <memory>
#include <optional>

#include "vyrn/http/vyrn_reply.h"

namespace Vyrn {

class VyrnClient;

// What a command system sends through: the platform, or an offline server that answers within the call and takes direct
// commands like all others.
class VyrnSystemClientInterface {
 public:
  virtual ~VyrnSystemClientInterface() = default;
  virtual void SendCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData, VyrnCallback callback,
                       const std::string& sn, float timeout, const Json& extraLocalData, const Json& extraData) = 0;
  virtual void SendDrtCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData,
                          VyrnCallback callback, const std::string& sn, float timeout, const Json& extraLocalData,
                          const Json& extraData) {
    SendCmd(cmdId, cmdName, cmdData, std::move(callback), sn, timeout, extraLocalData, extraData);
  }
};

// A command under way, and then what came of it; copies mean the same one. It is never done once its system is gone.
class Asked {
 public:
  bool done() const { return m_end->isDone; }
  bool answered() const { return done() && status() == ResultStatus::Ok; }
  bool accepted() const { return answered() && code() == 0; }
  ResultStatus status() const { return m_end->status; }
  int32_t code() const { return m_end->code; }  // the reply's "Code"
  const Json& reply() const { return m_end->reply; }
  operator Wait() const {
    return until([end = m_end] { return end->isDone; });
  }

 private:
  friend class VyrnBaseHttpSystem;
  struct End {
    bool isDone = false;
    ResultStatus status = ResultStatus::Ok;
    int32_t code = 0;
    Json reply;
  };
  std::shared_ptr<End> m_end = std::make_shared<End>();
};

// The base of every lobby feature and game module that talks to the platform. Derive, register the names of the
// commands with what takes their answers, and send:
//
//   class QuestSystem : public VyrnBaseHttpSystem {
//    public:
//     explicit QuestSystem(Ref<VyrnClient> client) : VyrnBaseHttpSystem(client, "Quest", 10, {8, 9, 12}) {
//       registerOnMsg("GET_INFO", {this, &QuestSystem::ReceiveInfo});
//     }
//     void SendGetInfo() { sendCmd("GET_INFO", {}, true); }
//
// A command that fails is sent again after the second delay of the list, then after the third; the first is never
// waited. A list of one, or none, allows no repeats. What finally fails goes to OnNetworkErrorEvent, once, and never to
// the command's own handler.
class VyrnBaseHttpSystem : public Thing {
 public:
  struct Command {  // one that was sent
    std::string sn, cmdId, cmdName;
    Json cmdData, extraData, extraLocalData;
  };

  // Of all systems: tell yours by cmdId and cmdName. The status says how it ended: InvalidToken; Timeout, all repeats
  // were used up; NetworkError, it was not to be repeated.
  static inline Event<ResultStatus, const Command&> OnNetworkErrorEvent;
  // Just before a repeat: its number from 1, and the seconds that the answer may take.
  static inline Event<const Command&, int, float> OnNetworkRetryEvent;
  static inline Event<const Command&> OnNetworkRetryFinishedEvent;  // every success, before its handler
  static inline bool ShowGameLog = false;                           // every command and answer in the log

  std::string CmdId;

  VyrnBaseHttpSystem(Ref<VyrnClient>, std::string cmdId, float cmdTimeout = 10,
                     std::vector<float> cmdResendDelayTimeArr = {});
  VyrnBaseHttpSystem(std::shared_ptr<VyrnSystemClientInterface> localServer, std::string cmdId);

  void registerOnMsg(const std::string& cmdName, Callback<void(const Json&)>);  // in place of an earlier one
  void unRegisterOnMsg(const std::string& cmdName);

  // A name that is not registered sends nothing. extraLocalData stays here and comes back with the events, together
  // with "cmdId" and "cmdName"; extraData goes out with direct commands only.
  void sendCmd(const std::string& cmdName, Json cmdData = {}, bool isNeedRetry = false, Json extraLocalData = {},
               Json extraData = {});
  void sendDrtCmd(const std::string& cmdName, Json cmdData = {}, bool isNeedRetry = false, Json extraLocalData = {},
                  Json extraData = {});
  // For a command whose answer belongs to who asked; it needs no registering. `read` gets the answer as it arrives. One
  // that is no object, or at which `read` throws, ends as a NetworkError.
  //
  //   const Asked take = m_system->ask("TAKE_REWARD", data, true);
  //   co_await take;
  //   if (take.accepted()) show(take.reply());
  Asked ask(const std::string& cmdName, Json cmdData = {}, bool isNeedRetry = false,
            Callback<void(const Json&)> read = {});
  bool networkNotReady() const;  // the device is offline

 private:
  struct Sent {
    Command command;
    bool isDirect = false, isNeedRetry = false;
    int retries = 0;
    std::optional<Asked> asked{};
    Callback<void(const Json&)> read{};
  };
  struct Handler {
    Callback<void(const Json&)> call;
    std::map<std::string, Sent> sent;  // by serial number, until the end of it
  };

  void send(Sent);
  void pass(const Sent&);
  std::optional<Sent> take(const std::string& cmdName, const std::string& sn);
  void cmdCallback(const VyrnReply&);
  void answer(const Sent&, const Json& reply);
  void fail(const Sent&, ResultStatus, std::string_view what, const std::string& error);
  static Routine retry(Ref<VyrnBaseHttpSystem>, Sent, float delay);
  void trace(std::string_view tag, const Command&, std::string_view text) const;

  std::shared_ptr<VyrnSystemClientInterface> m_client;
  bool m_usingLocalServer;
  float m_timeout = 10;
  std::vector<float> m_resendDelays;
  uint32_t m_cmdSn = 0;
  std::map<std::string, Handler> m_handlers;  // by command name
};

}  // namespace Vyrn
