#include "vyrn/http/http_system.h"

#include "engine/core/world.h"
#include "engine/service/device.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/http/vyrn_client.h"

namespace Vyrn {

namespace {

class VyrnSystemClient : public VyrnSystemClientInterface {
 public:
  explicit VyrnSystemClient(Ref<VyrnClient> client) : m_client(std::move(client)) {}
  void SendCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData, VyrnCallback callback,
               const std::string& sn, float timeout, const Json& extraLocalData, const Json&) override {
    m_client->SendCmd(cmdId, cmdName, cmdData, std::move(callback), sn, timeout, extraLocalData);
  }
  void SendDrtCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData, VyrnCallback callback,
                  const std::string& sn, float timeout, const Json& extraLocalData, const Json& extraData) override {
    m_client->SendDrtCmd(cmdId, cmdName, cmdData, std::move(callback), sn, timeout, extraLocalData, extraData);
  }

 private:
  Ref<VyrnClient> m_client;
};

}  // namespace

VyrnBaseHttpSystem::VyrnBaseHttpSystem(Ref<VyrnClient> client, std::string cmdId, float cmdTimeout,
                                       std::vector<float> cmdResendDelayTimeArr)
    : CmdId(std::move(cmdId)),
      m_client(std::make_shared<VyrnSystemClient>(std::move(client))),
      m_usingLocalServer(false),
      m_timeout(cmdTimeout),
      m_resendDelays(std::move(cmdResendDelayTimeArr)) {}

VyrnBaseHttpSystem::VyrnBaseHttpSystem(std::shared_ptr<VyrnSystemClientInterface> localServer, std::string cmdId)
    : CmdId(std::move(cmdId)), m_client(std::move(localServer)), m_usingLocalServer(true) {}

void VyrnBaseHttpSystem::registerOnMsg(const std::string& cmdName, Callback<void(const Json&)> callBack) {
  m_handlers[cmdName] = {std::move(callBack), {}};
}

void VyrnBaseHttpSystem::unRegisterOnMsg(const std::string& cmdName) { m_handlers.erase(cmdName); }

bool VyrnBaseHttpSystem::networkNotReady() const { return !m_usingLocalServer && device().network == Device::Offline; }

void VyrnBaseHttpSystem::sendCmd(const std::string& cmdName, Json cmdData, bool isNeedRetry, Json extraLocalData,
                                 Json extraData) {
  send({{"", CmdId, cmdName, std::move(cmdData), std::move(extraData), std::move(extraLocalData)}, false, isNeedRetry});
}

void VyrnBaseHttpSystem::sendDrtCmd(const std::string& cmdName, Json cmdData, bool isNeedRetry, Json extraLocalData,
                                    Json extraData) {
  send({{"", CmdId, cmdName, std::move(cmdData), std::move(extraData), std::move(extraLocalData)}, true, isNeedRetry});
}

Asked VyrnBaseHttpSystem::ask(const std::string& cmdName, Json cmdData, bool isNeedRetry,
                              Callback<void(const Json&)> read) {
  const Asked asked;
  m_handlers.try_emplace(cmdName);
  send({{"", CmdId, cmdName, std::move(cmdData), {}, {}}, false, isNeedRetry, 0, asked, std::move(read)});
  return asked;
}

void VyrnBaseHttpSystem::send(Sent sent) {
  Command& command = sent.command;
  const auto handler = m_handlers.find(command.cmdName);
  if (handler == m_handlers.end()) {
    log::write(log::Failure, "未註冊該CmdName[ " + command.cmdName + " ]");
    return;
  }
  if (command.cmdData.kind() == Json::None) command.cmdData = Json::object();
  command.extraLocalData.set("cmdId", CmdId).set("cmdName", command.cmdName);
  command.sn = std::to_string(++m_cmdSn);
  if (!m_usingLocalServer && m_resendDelays.empty()) sent.isNeedRetry = false;
  handler->second.sent[command.sn] = sent;  // first: an offline server answers within the call
  trace(sent.isDirect ? "SendDrt" : "Send", command, logText(command.cmdData));
  const Ref<VyrnBaseHttpSystem> self = this;
  try {
    pass(sent);
  } catch (...) {
    if (self) take(command.cmdName, command.sn);
    throw;
  }
}

void VyrnBaseHttpSystem::pass(const Sent& sent) {
  const Command& c = sent.command;
  const auto client = m_client;
  const auto how = sent.isDirect ? &VyrnSystemClientInterface::SendDrtCmd : &VyrnSystemClientInterface::SendCmd;
  ((*client).*how)(c.cmdId, c.cmdName, c.cmdData, {this, &VyrnBaseHttpSystem::cmdCallback}, c.sn, m_timeout,
                   c.extraLocalData, c.extraData);
}

std::optional<VyrnBaseHttpSystem::Sent> VyrnBaseHttpSystem::take(const std::string& cmdName, const std::string& sn) {
  const auto handler = m_handlers.find(cmdName);
  if (handler == m_handlers.end()) return {};
  const auto record = handler->second.sent.extract(sn);
  return record ? std::optional(record.mapped()) : std::nullopt;
}

void VyrnBaseHttpSystem::cmdCallback(const VyrnReply& reply) {
  const std::string cmdName = reply.extraLocalData["cmdName"].text();
  log::write(log::Info,
             text::format("REC   vyrnTpye:{0} Status:{1} vyrnData:{2} sn:{3} connModule:{4} extraLocalData:{5}",
                          {reply.vyrnType, enumName(reply.status), logText(reply.vyrnData), reply.sn, reply.error,
                           logText(reply.extraLocalData)}));
  const auto handler = m_handlers.find(cmdName);
  if (handler == m_handlers.end()) {
    log::write(log::Warning, "未註冊該CmdName[ " + cmdName + " ]");
    return;
  }
  std::optional<Sent> sent = take(cmdName, reply.sn);
  if (!sent) {
    log::write(log::Warning, "CmdName[ " + cmdName + " ]的sn[ " + reply.sn + " ]不存在");
    return;
  }
  if (reply.status == ResultStatus::Ok) {
    const auto call = handler->second.call;
    OnNetworkRetryFinishedEvent(sent->command);
    if (sent->asked) return answer(*sent, reply.vyrnData);
    if (call) call(reply.vyrnData);
  } else if (reply.status == ResultStatus::InvalidToken) {
    fail(*sent, ResultStatus::InvalidToken, "封包回應錯誤,Token過期", reply.error);
  } else if (!sent->isNeedRetry) {
    fail(*sent, ResultStatus::NetworkError, "封包回應錯誤,但無設定Retry次數", reply.error);
  } else if (sent->retries + 1 >= int(m_resendDelays.size())) {
    fail(*sent, ResultStatus::Timeout, "封包回應錯誤,已超過Retry次數", reply.error);
  } else {
    const float delay = m_resendDelays[size_t(++sent->retries)];
    handler->second.sent[reply.sn] = *sent;
    VyrnUtility::StartAsync(retry(this, std::move(*sent), delay));
  }
}

void VyrnBaseHttpSystem::answer(const Sent& sent, const Json& reply) try {
  if (reply.kind() != Json::Object) throw Error("it is no object");
  const auto code = int32_t(reply["Code"].whole());
  if (sent.read) sent.read(reply);
  *sent.asked->m_end = {true, ResultStatus::Ok, code, reply};
} catch (const std::exception& e) {
  log::write(log::Warning,
             text::format("The answer to {0} {1} can't be read: {2}", {CmdId, sent.command.cmdName, e.what()}));
  fail(sent, ResultStatus::NetworkError, "封包回應錯誤", e.what());
}

void VyrnBaseHttpSystem::fail(const Sent& sent, ResultStatus status, std::string_view what, const std::string& error) {
  if (sent.asked) *sent.asked->m_end = {true, status, 0, {}};
  trace("OnMsg", sent.command, text::format("{0}{1}({2})", {what, enumName(status), error}));
  OnNetworkErrorEvent(status, sent.command);
}

Routine VyrnBaseHttpSystem::retry(Ref<VyrnBaseHttpSystem> self, Sent sent, float delay) {
  const Command& c = sent.command;
  const auto isWanted = [&self, &c] {  // its name may have been registered anew
    if (!self) return false;
    const auto handler = self->m_handlers.find(c.cmdName);
    return handler != self->m_handlers.end() && handler->second.sent.contains(c.sn);
  };
  co_await seconds(delay);
  if (!isWanted()) co_return;
  OnNetworkRetryEvent(c, sent.retries, self->m_timeout);
  if (!isWanted()) co_return;
  self->trace(sent.isDirect ? "RetrySendDrt" : "RetrySend", c, logText(c.cmdData));
  std::string error;
  try {
    self->pass(sent);
  } catch (const std::exception& e) {
    error = e.what();
  }
  if (error.empty() || !isWanted()) co_return;
  self->take(c.cmdName, c.sn);
  self->fail(sent, ResultStatus::NetworkError, "封包回應錯誤", error);
}

void VyrnBaseHttpSystem::trace(std::string_view tag, const Command& c, std::string_view text) const {
  if (!ShowGameLog) return;
  log::write(log::Info,
             text::format("[{0}][sn:{1}][Http][{2}][{3}][{4}]: {5}", {logTime(), c.sn, tag, c.cmdId, c.cmdName, text}));
}

}  // namespace Vyrn
