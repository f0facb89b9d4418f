/*
 * Opens one connection at a time to a table server, logs the player in over it and matches replies
 * to the commands that wait for them. tryConnect() makes a Link, which the coroutines work() and
 * keepAlive() share with the transport's callbacks. A command waits in the link's map until
 * onMsg() finds its reply, its time is up, or work() winds the link up after the connection has
 * ended. Handlers may destroy the client, so the coroutines test their reference to it again after
 * waits and calls.
 */
#include "vyrn/socket/vyrn_socket_client.h"

#include <algorithm>
#include <charconv>
#include <deque>
#include <optional>

#include "engine/core/world.h"
#include "engine/service/crypto.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/http/vyrn_client.h"

namespace Vyrn {

using Lib::SocketProtocalVersion;

namespace {

int64_t g_serialSeed = 0;

}  // namespace

struct VyrnSocketClient::SentCommand {  // waits for its reply
  Json json;
  CallBackSocketWithError callback;
  double sentAt = 0;

  double age() const { return (Clock::real() - sentAt) * 1000; }
};

struct VyrnSocketClient::Message {
  Json json;
  std::optional<SentCommand> command;  // that it replies to
  double costTimeMS = 0;
};

struct VyrnSocketClient::Link {
  std::shared_ptr<Lib::SocketClient> transport{};  // none once it has ended
  Handlers handlers{};
  bool isWaitOpen = true;
  std::map<std::string, SentCommand> sent{};  // by name and serial number
  std::deque<Message> messages{};             // of a TCP connection, until their frame

  bool isConnected() const { return transport && transport->isConnected(); }
  // The field is emptied before closing, so a callback that comes out of closeSocket() finds no
  // transport, and a second drop() does nothing.
  void drop() {
    if (const auto old = std::exchange(transport, nullptr)) old->closeSocket();
  }
};

VyrnSocketClient::VyrnSocketClient(Ref<VyrnClient> vyrnclient, Settings settings)
    : m_vyrnclient(std::move(vyrnclient)), m_settings(std::move(settings)) {
  if (!m_vyrnclient) throw VyrnException("vyrnclient is null");
}

VyrnSocketClient::~VyrnSocketClient() {
  if (m_link) m_link->drop();
}

bool VyrnSocketClient::IsConnected() const { return m_link && m_link->isConnected(); }

void VyrnSocketClient::tryConnect(const std::string& ip, int port, bool isWebSocketSecure, Handlers handlers,
                                  const Json& auth_exdata) {
  // While the latest link has its transport, and for good after closeSocket(), the attempt is
  // refused: the new handlers hear onOpen(nullptr) at once and a running connection keeps its own.
  if (m_isClosed || (m_link && m_link->transport)) {
    if (handlers.onOpen) handlers.onOpen(nullptr);
    return;
  }
  const LinkRef link = m_link = std::make_shared<Link>();
  link->handlers = std::move(handlers);
  if (!m_vyrnclient || m_vyrnclient->VyrnId().empty() || m_vyrnclient->VyrnToken().empty()) {
    link->handlers = {.onOpen = link->handlers.onOpen, .onError = link->handlers.onError};
    return giveUp(link, "VyrnSDK.VyrnSocketClient.tryConnect", "VyrnId or VyrnToken is empty");
  }
  // The link owns the transport and the transport holds these callbacks, so they keep a weak
  // reference to the link; a strong one would close a cycle and keep both in memory. Once the link
  // is gone they do nothing.
  const auto with = [weak = std::weak_ptr(link)](auto&& act) {
    return [weak, act](const auto&... what) {
      if (const LinkRef there = weak.lock()) act(there, what...);
    };
  };
  link->transport = Lib::SocketClient::ConnectToServer(
      {ip, port, m_settings.isWebSocket, isWebSocketSecure},
      {m_settings.iProtocalVersion, m_settings.bufferSize, m_settings.iConnectTimeoutMS},
      {.onOpen = with([](const LinkRef& l) { l->isWaitOpen = false; }),
       .onMsg = {this, with([this](const LinkRef& l, const std::string& body) { onMsg(l, body); })},
       .onClose = with([](const LinkRef& l) { l->transport.reset(); }),
       .OnError = {this, with([this](const LinkRef& l, const std::string& source, const std::string& what) {
    onError(l, source, what);
  })}});
  VyrnUtility::StartAsync(work(this, link, auth_exdata));
  if (m_settings.aliveTimeoutMS > 0) VyrnUtility::StartAsync(keepAlive(this, link));
}

// One connection from its opening to the last command that nobody will answer.
Routine VyrnSocketClient::work(Client self, LinkRef link, Json auth_exdata) {
  // Held apart from link->transport, which is emptied when the connection ends, because
  // isConnectTimeout() is still asked after that.
  const auto transport = link->transport;
  const bool isWebSocket = self->m_settings.isWebSocket;
  const int most = std::max(1, self->m_settings.iPackagePerFrame), limit = self->m_settings.timeoutMS;
  co_await until([link] { return !link->isWaitOpen || !link->transport; });
  if (!isWebSocket && link->isConnected()) co_await realSeconds(0.1);
  if (self && link->isConnected())
    self->authenticate(link, auth_exdata);
  else if (self && !self->m_isClosed && !transport->isConnectTimeout())
    self->onError(link, text::format("VyrnSocketClient.{0}.isConnected", {isWebSocket ? "_onOpen" : "mainProcess"}),
                  "connect failed");

  while (self && link->isConnected()) {
    for (int i = 0; i < most && self && link->isConnected() && !link->messages.empty(); ++i) {
      // Taken off the queue before its handlers run, since they may close the connection or
      // destroy the client; the loop tests for both before the next message.
      const Message message = std::move(link->messages.front());
      link->messages.pop_front();
      give(self, link, message);
    }
    // With timeoutMS at 3000, a command aged 3000 ms is late and one aged 2999 stays. It leaves
    // the map before its callback runs, so a reply that comes afterwards reaches onMsg alone. The
    // search starts afresh each time because the callback may change the map.
    for (int i = 0; i < most && self && limit > 0; ++i) {
      const auto late = std::find_if(link->sent.begin(), link->sent.end(),
                                     [limit](const auto& entry) { return entry.second.age() >= limit; });
      if (late == link->sent.end()) break;
      const SentCommand command = link->sent.extract(late).mapped();
      leaveUnanswered(self, link, command);
    }
    co_await frame();
  }

  // Replies still queued for a later frame count as unanswered too: their commands are told -1,
  // like those left in the map.
  std::vector<SentCommand> unanswered;
  for (Message& message : link->messages)
    if (message.command) unanswered.push_back(std::move(*message.command));
  for (auto& entry : link->sent) unanswered.push_back(std::move(entry.second));
  link->messages.clear();
  link->sent.clear();
  // onOpen is still set here if the login never finished, and then hears of the failure; after a
  // login or giveUp() it is already empty. onError stays, since telling the unanswered commands
  // may still report errors.
  const Handlers last = std::exchange(link->handlers, {.onError = link->handlers.onError});
  const bool isReplaced = !self || self->m_link != link;  // the next connection's handlers hear of that one only
  if (last.onOpen && !isReplaced) attempt(self, link, "open", [&] { last.onOpen(nullptr); });
  if (last.onClose && !isReplaced && !transport->isConnectTimeout())
    attempt(self, link, "close", [&] { last.onClose(self); });
  for (const SentCommand& command : unanswered) {
    if (self) leaveUnanswered(self, link, command);
    co_await frame();
  }
}

Routine VyrnSocketClient::keepAlive(Client self, LinkRef link) {
  // Nine tenths of the limit: 3000 ms gives a pause of 2.7 s.
  const double pause = self->m_settings.aliveTimeoutMS / 1000.0 * 0.9;
  co_await until([link] { return !link->isWaitOpen || !link->transport; });
  while (link->isConnected()) {
    co_await realSeconds(pause);
    if (!self || !link->isConnected()) co_return;
    // sendCmd() writes to m_link, which is this link: tryConnect() makes no other while this one
    // has its transport.
    self->sendCmd("alive", {}, "", {self.get(), &VyrnSocketClient::onAlive});
  }
}

void VyrnSocketClient::onAlive(const Outcome& outcome) {
  if (outcome.errorCode == 0) {
    m_lastAliveTimestamp = outcome.json["data"]["utc_timestamp_ms"].number();
  } else if (m_link) {
    const Json last = Json::object().set("lastAliveTimestamp", m_lastAliveTimestamp);
    onError(m_link, "sendAliveTimeOut", Json(last).set("costTimeMS", outcome.costTimeMS).write());
  }
}

void VyrnSocketClient::authenticate(const LinkRef& link, const Json& exdata) {
  Json data = Json::object().set("vyrn_id", m_vyrnclient->VyrnId()).set("vyrn_token", m_vyrnclient->VyrnToken());
  if (exdata.kind() != Json::None) data.set("exdata", exdata);
  sendCmd("auth", data, "", {this, [this, weak = std::weak_ptr(link)](const Outcome& outcome) {
    if (const LinkRef there = weak.lock()) onAuth(there, outcome);
  }});
}

void VyrnSocketClient::onAuth(const LinkRef& link, const Outcome& outcome) {
  const std::string source = "VyrnSocketClient._callback_onAuth";
  if (outcome.errorCode != 0)
    return giveUp(link, source + ".errorCode", "auth failed errorCode:" + std::to_string(outcome.errorCode));
  int64_t status = 0;
  try {
    status = outcome.json["data"]["status"].whole();
  } catch (const std::exception& e) {
    return giveUp(link, source, e.what());
  }
  if (status != 0) return giveUp(link, source + ".status", "auth failed status:" + std::to_string(status));
  // Emptied before the call, so that work() doesn't later tell the same handler that opening has
  // failed.
  if (const auto onOpen = std::exchange(link->handlers.onOpen, {})) onOpen(this);
}

void VyrnSocketClient::giveUp(const LinkRef& link, const std::string& source, const std::string& what) {
  const Client self = this;
  onError(link, source, what);
  // Dropped before onOpen(nullptr) is called, so that the handler can call tryConnect() at once
  // without being refused for a connection in use.
  link->drop();
  const auto onOpen = std::exchange(link->handlers.onOpen, {});
  if (self && onOpen) onOpen(nullptr);
}

void VyrnSocketClient::onMsg(const LinkRef& link, std::string body) {
  if (!link->transport) return;
  const bool isPlain = m_settings.iProtocalVersion == SocketProtocalVersion::ver2;
  if (!isPlain) std::erase(body, '\0');
  if (body.find_first_not_of(" \t\r\n") == std::string::npos) return;
  Message message;
  try {
    message.json = Json::parse(isPlain ? body : crypto::fromBase64(body));
    const std::string ret = message.json["ret"].text(), sn = message.json["sn"].text();
    // A command "bet" with serial number 7 waits under "bet_7", and its reply names the two parts
    // in ret and sn. The entry is taken out, so a repeated reply finds none and goes to onMsg
    // alone.
    if (auto waiting = link->sent.extract(ret + "_" + sn)) {
      // Measured on arrival, so the time a TCP reply then spends in the queue isn't counted.
      message.costTimeMS = waiting.mapped().age();
      message.command = std::move(waiting.mapped());
    }
  } catch (const std::exception& e) {
    return onError(link, "VyrnSDK.VyrnSocketClient._onMsg", e.what());
  }
  if (m_settings.isWebSocket)
    give(this, link, message);
  else
    link->messages.push_back(std::move(message));
}

void VyrnSocketClient::give(Client self, const LinkRef& link, const Message& message) {
  attempt(self, link, "msg", [&] {
    // The command's own callback comes first; if it throws, onMsg doesn't get this message.
    if (message.command) message.command->callback({self, message.json, 0, message.command->json, message.costTimeMS});
    if (self && link->handlers.onMsg) link->handlers.onMsg(self, message.json);
  });
}

void VyrnSocketClient::leaveUnanswered(Client self, const LinkRef& link, const SentCommand& command) {
  attempt(self, link, "sendProcess", [&] { command.callback({self, {}, -1, command.json, command.age()}); });
}

// What a handler of the game's throws is reported, and the connection goes on. The handler may destroy the client.
void VyrnSocketClient::attempt(Client self, const LinkRef& link, const char* step, const Callback<void()>& call) {
  try {
    call();
  } catch (const std::exception& e) {
    if (self) self->onError(link, text::format("VyrnSocketClient.mainProcess.{0}", {step}), e.what());
  }
}

void VyrnSocketClient::onError(const LinkRef& link, const std::string& source, const std::string& what) {
  VyrnDebug::LogError(source + " \n " + what);
  if (link && link->handlers.onError) eng::attempt(this, source, [&] { link->handlers.onError(this, source, what); });
}

void VyrnSocketClient::drop(const std::weak_ptr<Link>& link) {
  if (const LinkRef there = link.lock()) there->drop();
}

void VyrnSocketClient::closeSocket() {
  m_isClosed = true;
  if (!m_link) return;
  // Messages stop at once, while onClose and the callbacks of waiting commands are still told by
  // work() in later frames.
  m_link->handlers.onMsg = {};
  m_link->drop();
}

void VyrnSocketClient::sendCmd(const std::string& cmd, const Json& data, const std::string& sysname,
                               CallBackSocketWithError callback) {
  const bool isConnected = IsConnected();
  Json command = Json::object().set("cmd", cmd);
  if (isConnected) command.set("sn", getSN());
  if (data.kind() != Json::None) command.set("data", data);
  if (!sysname.empty()) command.set("sys", sysname);
  // Here the callback runs before sendCmd() returns, and the command it gets has no sn.
  if (!isConnected) {
    if (callback) callback({this, {}, -2, command, 0});
    return;
  }
  // Stored before sending, so that even an immediate reply finds its entry. A command without a
  // callback isn't tracked and can't time out.
  if (callback) m_link->sent[cmd + "_" + command["sn"].text()] = {command, std::move(callback), Clock::real()};
  sendMsg(command);
}

void VyrnSocketClient::sendRet(const std::string& cmd, const Json& data, const std::string& sysname, int64_t sn) {
  Json answer = Json::object().set("cmd", cmd);
  if (data.kind() != Json::None) answer.set("data", data);
  if (!sysname.empty()) answer.set("sys", sysname);
  if (sn != 0) answer.set("sn", sn);
  sendMsg(answer);
}

void VyrnSocketClient::sendMsg(const Json& message) {
  const std::string text = message.write();
  sendMsg(m_settings.iProtocalVersion == SocketProtocalVersion::ver1 ? crypto::base64(text) : text);
}

void VyrnSocketClient::sendMsg(const std::string& text) {
  if (m_link && m_link->transport) m_link->transport->SendMessage(text);
}

// Above 2^53: from the device's clock, as it shows the time, the player and a count of all commands.
int64_t VyrnSocketClient::getSN() const {
  constexpr int64_t kTicksPerMs = 10000, kTicksTo1970 = 621355968000000000;
  // Half a millisecond is added to round to the nearest: 15000 ticks become 2 ms, 14999 become 1.
  const int64_t ms = (Clock::ticks() - kTicksTo1970 + kTicksPerMs / 2) / kTicksPerMs;
  const std::string& id = m_vyrnclient ? m_vyrnclient->VyrnId() : "";
  int32_t player = 0;
  // An id with anything after its digits counts as 0, and one too large for 32 bits leaves player
  // at 0 as well.
  if (std::from_chars(id.data(), id.data() + id.size(), player).ptr != id.data() + id.size()) player = 0;
  // The count fills the lowest ten bits, the player starts at bit 10 and the milliseconds at bit
  // 20: count 1, player 5 and 1000 ms give 1048581121. After 1023 the count goes on at 0.
  g_serialSeed = (g_serialSeed + 1) % 1024;
  return g_serialSeed + ms * 1048576 + player * 1024;  // the player's part wraps at 32 bits
}

}  // namespace Vyrn
