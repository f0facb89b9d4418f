#include "vyrn/http/vyrn_client.h"

#include <limits>

#include "engine/service/http.h"
#include "engine/service/store.h"
#include "net/transport/line.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/http/call.h"
#include "vyrn/http/connection_quality.h"
#include "vyrn/http/envelope.h"

namespace Vyrn {

namespace {

int32_t g_serialNumber = 0;
double g_answeredAt = 0;  // when the platform last said anything

void addCommand(Json& to, const std::string& cmdId, const std::string& cmdName, Json cmdData, const std::string& sn,
                Json extraData) {
  to.set("cmd_id", cmdId).set("cmd_name", cmdName);
  to.set("cmd_data", cmdData.kind() == Json::None ? Json::object() : std::move(cmdData)).set("cmd_sn", sn);
  if (extraData.kind() != Json::None) to.set("extra", std::move(extraData));
}

// A game's answer is not lost before the network has brought something else, to the session or from the platform: until
// then the player sees that it is awaited, and may go home.
Wait answerOrLoss(const Http& sent, double last) {
  constexpr double kAfterSilence = 5, kNever = std::numeric_limits<double>::infinity();
  return until([sent, last, missedFrom = kNever, isBack = false]() mutable {
    const bool isMissed = Line::isMissed() && Line::isSilent(kAfterSilence);
    isBack |= g_answeredAt > missedFrom || (missedFrom < kNever && !isMissed);
    if (isMissed) missedFrom = std::min(missedFrom, Clock::now());
    if (isMissed && !isBack) last = std::max(last, Clock::now() + kAfterSilence);
    return sent.done() || Clock::now() > last;
  });
}

}  // namespace

std::string VyrnClient::SerialNumber::GetNext() { return std::to_string(++g_serialNumber); }
std::string VyrnClient::SerialNumber::Peek() { return std::to_string(g_serialNumber + 1); }

void VyrnClient::clone(const VyrnClient& other, std::string_view gameUrl) {
  m_who = other.m_who;
  setGameUrl(gameUrl.empty() ? std::string_view(other.m_gameUrl) : gameUrl);
}

void VyrnClient::setGameUrl(std::string_view url) {
  m_gameUrl = url;
  if (m_gameUrl.empty() || m_gameUrl.back() != '/') m_gameUrl += '/';
}

int VyrnClient::NetworkStatus() const {
  int missing = 0, bit = 1;
  for (const std::string* part : {&m_who.vyrnKey, &m_who.from.type, &m_who.from.id, &m_who.from.token, &m_who.autoId,
                                  &m_who.inviteCode, &m_who.vyrnId, &m_who.vyrnToken}) {
    if (part->empty()) missing |= bit;
    bit <<= 1;
  }
  return missing;
}

void VyrnClient::SetDefaultCmdCallback(const std::string& cmdId, const std::string& cmdName, VyrnCallback callback) {
  m_defaultCmdCallbacks[{cmdId, cmdName}] = std::move(callback);
}

VyrnCallback VyrnClient::callbackFor(const char* operation, const std::string& cmdId, const std::string& cmdName,
                                     VyrnCallback given) const {
  if (given) return given;
  const auto known = m_defaultCmdCallbacks.find({cmdId, cmdName});
  if (known != m_defaultCmdCallbacks.end() && known->second) return known->second;
  throw VyrnException(std::string(operation) + " fail: default callback to cmdId(" + cmdId + ")+cmdName(" + cmdName +
                      ") not exist, callback must be given");
}

VyrnClient::CallRef VyrnClient::begin(VyrnCallback callback, float timeout, Json extraLocalData, std::string sn) const {
  auto call = std::make_shared<Call>();
  call->callback = std::move(callback);
  call->timeout = timeout < 0 ? DefaultTimeout : timeout;
  call->extraLocalData = std::move(extraLocalData);
  call->sn = sn.empty() ? SerialNumber::GetNext() : std::move(sn);
  return call;
}

void VyrnClient::succeed(const CallRef& call, Json data) {
  if (call->callback)
    call->callback({call->endpoint, ResultStatus::Ok, std::move(data), call->sn, call->extraLocalData});
}

void VyrnClient::fail(const CallRef& call, ResultStatus status, const std::string& error) {
  call->isBreak = true;
  const VyrnReply reply{call->endpoint, status, call->request, call->sn, call->extraLocalData, error};
  const bool isDirect = call->endpoint == "drtcmd";
  if (m_errorHandler && (status != ResultStatus::NetworkError || isDirect))
    m_errorHandler(call->callback, reply);
  else if (call->callback)
    call->callback(reply);
}

Routine VyrnClient::exchange(Self self, CallRef call, std::string endpoint, Json body) {
  call->endpoint = endpoint;
  call->request = body;
  call->answer = {};
  const bool isKey = endpoint == "getKey";
  const bool isNumbered = isKey && call->sn[0] != '-';
  const std::string url = self->m_gameUrl + (!isKey ? endpoint : isNumbered ? "?sn=" + call->sn : "");
  const double silence = call->timeout > 0 ? 0 : 30;  // the call has a time-out of its own
  Http http = isKey ? http::get(url, {}, silence)
                    : http::post(url, encodeRequest(self->m_who.vyrnKey, body),
                                 {{"Content-type", "multipart/form-data"}, {"Accept", "text/plain"}}, silence);

  ConnectionQuality::startRecording();
  const double last = call->timeout > 0 ? Clock::now() + call->timeout : std::numeric_limits<double>::infinity();
  co_await answerOrLoss(http, last);
  ConnectionQuality::endRecording();

  const bool isLate = !http.done();
  http.cancel();  // what waits for the network must not go out after the player has read that it failed
  if (!self) call->isBreak = true;
  if (call->isBreak) co_return;
  if (isLate) {
    self->fail(call, ResultStatus::Timeout, "no answer in time");
    co_return;
  }
  std::string error = http.error();
  if (error.empty()) g_answeredAt = Clock::now();
  if (error.empty() && http.status() >= 400) error = "HTTP " + std::to_string(http.status());
  call->text = http.body();
  if (error.empty() && !isKey && !call->text.empty()) {
    try {
      call->answer = decodeRequest(call->text);
      if (call->answer.kind() != Json::Object && endpoint != "drtcmd") error = "the answer is no JSON object";
    } catch (const std::exception& e) {
      error = e.what();
    }
  }
  if (error.empty() && isKey && (call->text.empty() || call->text.find('<') != std::string::npos))
    error = "no signing key";  // but the page of a hotel's network, say, that wants its guests to log in
  if (error.empty()) co_return;
  VyrnDebug::LogWarning("startHttpRequest error(" + std::to_string(http.status()) + ") url:" + url + " msg:" + error);
  self->fail(call, ResultStatus::NetworkError, error);
}

Routine VyrnClient::askKey(Self self, CallRef call) {
  co_await exchange(self, call, "getKey", {});
  if (!call->isBreak) self->m_who.vyrnKey = call->text;
}

void VyrnClient::getKey(VyrnCallback callback, std::string_view gameUrl, float timeout, Json extraLocalData,
                        bool isNumbered) {
  if (!gameUrl.empty()) setGameUrl(gameUrl);
  VyrnUtility::StartAsync([](Self self, CallRef call) -> Routine {
    co_await askKey(self, call);
    if (!call->isBreak) self->succeed(call, {});
  }(this, begin(std::move(callback), timeout, std::move(extraLocalData), isNumbered ? "" : "-100")));
}

void VyrnClient::request(std::string endpoint, Json body, VyrnCallback callback, std::string sn, float timeout,
                         Json extraLocalData) {
  VyrnUtility::StartAsync([](Self self, CallRef call, std::string endpoint, Json body) -> Routine {
    co_await exchange(self, call, endpoint, body);
    if (call->isBreak) co_return;
    const bool isDirect = endpoint == "drtcmd";  // may be answered by nothing
    if (call->text.empty() && !isDirect)
      self->fail(call, ResultStatus::InvalidToken, "an empty answer");
    else
      self->succeed(call, call->answer);
  }(this, begin(std::move(callback), timeout, std::move(extraLocalData), std::move(sn)), std::move(endpoint),
                                                                                       std::move(body)));
}

void VyrnClient::SendCmd(const std::string& cmdId, const std::string& cmdName, Json cmdData, VyrnCallback callback,
                         std::string sn, float timeout, Json extraLocalData, Json extraData) {
  if (const int missing = NetworkStatus())
    throw VyrnException("SendCmd fail: network not ready (" + std::to_string(missing) + ")");
  callback = callbackFor("SendCmd", cmdId, cmdName, std::move(callback));
  const CallRef call = begin(std::move(callback), timeout, std::move(extraLocalData), std::move(sn));

  Json command = Json::object().set("vyrn_id", m_who.vyrnId).set("vyrn_token", m_who.vyrnToken);
  if (!m_who.platform.empty()) command.set("platform", m_who.platform);
  addCommand(command, cmdId, cmdName, std::move(cmdData), call->sn, std::move(extraData));
  log::write(log::Info, text::format("[{0}][sn:{1}][Http][SendRequest][{2}][{3}]:{4}",
                                     {logTime(), call->sn, cmdId, cmdName, logText(command)}));

  VyrnUtility::StartAsync([](Self self, CallRef call, Json command) -> Routine {
    co_await exchange(self, call, "command", command);
    if (call->isBreak) co_return;
    const Json data = call->answer["cmd_data"];
    if (call->text.empty())
      self->fail(call, ResultStatus::InvalidToken, "an empty answer");
    else
      self->succeed(call, data.kind() == Json::None ? Json::object() : data);
  }(this, call, std::move(command)));
}

void VyrnClient::SendDrtCmd(const std::string& cmdId, const std::string& cmdName, Json cmdData, VyrnCallback callback,
                            std::string sn, float timeout, Json extraLocalData, Json extraData) {
  if (m_who.vyrnKey.empty()) throw VyrnException("SendDrtCmd fail: vyrnKey not ready");
  callback = callbackFor("SendDrtCmd", cmdId, cmdName, std::move(callback));
  if (sn.empty()) sn = SerialNumber::GetNext();
  Json command = Json::object();
  addCommand(command, cmdId, cmdName, std::move(cmdData), sn, std::move(extraData));
  request("drtcmd", std::move(command), std::move(callback), sn, timeout, std::move(extraLocalData));
}

}  // namespace Vyrn
