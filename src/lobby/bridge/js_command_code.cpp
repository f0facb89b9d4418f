#include "lobby/bridge/js_command_code.h"

#include "app/config/game_error_code.h"
#include "app/engine/game_engine.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "lobby/bridge/mfc_send_data.h"
#include "lobby/login/login_stage.h"

REGISTER_COMPONENT(JSCommandCode)

namespace {

constexpr double kAccountSecs = 2;  // between two requests
constexpr int kAccountRequests = 10;
constexpr float kAliveSecs = 10;

void say(log::Level level, std::string_view pattern, std::initializer_list<text::Value> values) {
  log::write(level, text::format(pattern, values));
}

bool isInPage() { return device().platform == Device::Browser; }

int64_t numberIn(const std::string& text) {
  int64_t number = 0;
  if (!text::parse(text, number)) throw Error("\"" + text + "\" is no number");
  return number;
}

// "501:1"; with no colon, or more than one, it is no message.
void receive(const std::string& text, const Callback<void(int32_t, std::string)>& take) {
  const auto parts = text::split(text, ":");
  int64_t key = 0;
  if (parts.size() != 2) return;
  if (text::parse(parts[0], key) && key == int32_t(key)) return take(int32_t(key), parts[1]);
  say(log::Warning, "The page's message has no number: {0}", {parts[0]});
}

}  // namespace

Ref<JSCommandCode> JSCommandCode::Instance() { return scene::one<JSCommandCode>(); }

void JSCommandCode::onCreate() {
  scene::keep(object());
  EngineMoney::toHost.add({this, &JSCommandCode::JSSendData});
  GameEngine::hostWindow.add({this, &JSCommandCode::onHostWindow});
  LoginStage::askHost = {this, &JSCommandCode::askForLogin};
}

// --- what goes out

void JSCommandCode::JSSendData(int32_t key, const std::string& first, const std::string& second) {
  m_DataQueue.push_back({JSDataItem::DATA_TEANSFER_SEND, key, first, second});
}

void JSCommandCode::mfcJSSendCmd(int32_t key, const std::string& val) {
  if (isInPage()) m_DataQueue.push_back({JSDataItem::DATA_COMMAND_SEND, key, val, ""});
}

void JSCommandCode::JSSendOther(int32_t key, const std::string& functionName) {
  if (isInPage()) m_DataQueue.push_back({JSDataItem::DATA_OTHER, key, functionName, ""});
}

void JSCommandCode::onHostWindow(int32_t command) {
  mfcJSSendCmd(command, "");
  if (command == MFC_CLOSE_WIN) JSSendOther(0, "myclose");
}

// --- what the page calls

void JSCommandCode::setJSReady(const std::string& isReady) {
  const bool isJsReady = isReady == "true";
  if (isJsReady) {
    isJsConnect = true;
    page("setQuendarLoaded", 0);
    mfcJSSendCmd(MFC_CPU_INFO_REQ, "");
  }
  say(log::Info, "isJsReady={0}", {isJsReady});
}

void JSCommandCode::setQuendarPara(const std::string& sParams) { say(log::Info, "MFC Paramaters: {0}", {sParams}); }

void JSCommandCode::JSRecieveCmdStr(const std::string& allstring) {
  say(log::Info, "JSCommand::JSRecieveCmdStr => {0}", {allstring});
  receive(allstring, [this](int32_t key, const std::string& val) {
    m_DataQueue.push_back({JSDataItem::DATA_COMMAND_RECIEVE, key, val, ""});
  });
}

void JSCommandCode::JSRecieveDataStr(const std::string& allstring) {
  receive(allstring, {this, &JSCommandCode::JSRecieveData});
}

void JSCommandCode::JSRecieveData(int32_t key, const std::string& val) {
  // An account comes with its password.
  say(log::Info, "JSCommand::JSRecieveDataStr => {0}:{1}", {key, key == P2G_ACCOUNT_INFO ? "..." : val});
  m_DataQueue.push_back({JSDataItem::DATA_TEANSFER_RECIEVE, key, val, ""});
}

void JSCommandCode::JSResize(const std::string& allstring) {
  say(log::Info, "JSCommand::JSResize => {0}", {allstring});
}

void JSCommandCode::RightClick(const std::string& allstring) {
  say(log::Info, "JSCommand::RightClick => {0}", {allstring});
  GameEngine::Instance()->OnRightMouseClick();
}

// --- the queue

void JSCommandCode::onUpdate() {
  const bool inPage = isInPage();
  if (inPage && !isJsConnect) return page("isJSReady", {});
  workOff(inPage);
  if (inPage) keepAlive();
}

// What comes in meanwhile has its turn in the same frame. After a failure the rest waits for the next one.
void JSCommandCode::workOff(bool inPage) try {
  while (!m_DataQueue.empty()) {
    const JSDataItem item = std::move(m_DataQueue.front());
    m_DataQueue.pop_front();
    handle(item, inPage);
  }
} catch (const std::exception& e) {
  say(log::Warning, "JSCommandCode update {0} error:{1}", {inPage ? "web player" : "pc version", e.what()});
}

void JSCommandCode::handle(const JSDataItem& item, bool inPage) {
  switch (item.m_type) {
    case JSDataItem::DATA_TEANSFER_RECIEVE:
      return onData(item.m_key, item.m_arg1);
    case JSDataItem::DATA_COMMAND_RECIEVE:
      if (inPage) onCommand(item.m_key, item.m_arg1);
      return;
    case JSDataItem::DATA_TEANSFER_SEND:
      if (inPage)
        page("JSSendDataStr", text::format("{0}:{1}:{2}", {item.m_key, item.m_arg1, item.m_arg2}));
      else if (const auto desktop = MFCSendData::Instance())
        desktop->SendDataToLobby(item.m_key, item.m_arg1, item.m_arg2);
      return;
    case JSDataItem::DATA_COMMAND_SEND:
      return page("JSSendCmdStr", text::format("{0}:{1}", {item.m_key, item.m_arg1}));
    case JSDataItem::DATA_OTHER:
      return page(item.m_arg1, 0);
  }
}

void JSCommandCode::keepAlive() {
  QuendarAliveTimer -= Clock::dt();
  if (QuendarAliveTimer >= 0) return;
  QuendarAliveTimer = kAliveSecs;
  page("setQuendarAlive", {});
}

void JSCommandCode::onCommand(int32_t key, const std::string& val) try {
  const std::string_view name = enumName(CommandIn(key));
  if (name.empty()) return say(log::Info, "OnJSRecieveCmd:Unknow cmd type{0}:{1}", {key, val});
  say(log::Info, "OnJSRecieveCmd:{0}", {name});
  if (key == MFC_ASK_CLOSE_GAME) GameEngine::Instance()->onJSAskCloseGame();
  if (key == MFC_GET_FOCUS_STATUS_ACK)
    val == "1" ? GameEngine::Instance()->OnActive() : GameEngine::Instance()->OnDeactive();
  if (key == MFC_CPU_INFO_ACK) GameEngine::Instance()->SetCPUInfo(val);
} catch (const std::exception& e) {
  say(log::Warning, "OnJSRecieveCmd:Exception: {0}", {e.what()});
}

void JSCommandCode::onData(int32_t key, const std::string& val) try {
  const auto engine = GameEngine::Instance();
  const auto fields = text::split(val, ";;");
  if (const std::string_view name = enumName(DataIn(key)); !name.empty()) say(log::Info, "OnJSRecieveData:{0}", {name});
  switch (key) {
    case P2G_ACCOUNT_INFO:
      return onGetAccountInfo(val);
    case P2G_ASK_CLOSE_GAME:
      return JSSendData(G2P_ASK_CLOSE_GAME_ACK, engine->CanCloseGame() ? "1" : "0", "");
    case P2G_CLOSE_ADD_MONEY_MSG:
      return engine->onLobbyAddMoneyMsgClose();
    case P2G_UPDATE_CLIENT_MONEY:
      return engine->updateClientMoney(numberIn(fields[0]));
    case P2G_UPDATE_CLIENT_MONEY_FAILED:
      return engine->_addClientMoneyAck(false, numberIn(val));
    case P2G_UPDATE_CLIENT_MONEY_SUCCESS:
      engine->updateClientMoney(numberIn(val));
      return engine->_addClientMoneyAck(true, numberIn(val));
    case P2G_GIFT_MODE:
      if (numberIn(fields[0]) == 1) TopViewModel::Instance().SetLockTipText(fields.size() > 1 ? fields[1] : "");
      return;
    case P2G_CHECK_ALIVE:
    case P2G_CHECK_ALIVE_ACK:
    case P2G_GET_JP_ACK:
    case P2G_UPDATE_POINTS:  // the top frame shows none
      return;
    default:
      say(log::Info, "OnJSRecieveData:Unknow cmd type{0}:{1}", {key, val});
  }
} catch (const std::exception& e) {
  say(log::Warning, "OnJSRecieveData:Exception: {0}", {e.what()});
}

// --- who plays

void JSCommandCode::askForLogin() {
  getAccountInfo([](const std::optional<LoginInfo>& info) {
    if (const auto stage = LoginStage::Instance()) stage->OnLocalConnected(info);
  });
}

void JSCommandCode::getAccountInfo(LoginInfoEvent::Handler callback) {
  const Callback<void()> ask = {this, &JSCommandCode::getAccountTimeout};
  if (getAccountRetry == 0) getAccountRetry = kAccountRequests;
  if (!isInvoking(ask)) invoke(ask, kAccountSecs, kAccountSecs);
  cb_getLoginInfoEvent.add(std::move(callback));
}

void JSCommandCode::getAccountTimeout() {
  say(log::Info, "getAccountTimeout(): getAccountRetry{0}", {getAccountRetry});
  if (getAccountRetry > 0) {
    --getAccountRetry;
    return JSSendData(G2P_GET_ACCOUNT_INFO, "", "");
  }
  log::write(log::Warning, "getAccountTimeout retry too many times");
  answerAccount(LoginInfo{.result = plexaslib::GameErrorCode::LOCALCONNECT_DISCONNECT_PLATFORM});
}

void JSCommandCode::onGetAccountInfo(const std::string& record) {
  std::optional<LoginInfo> info;
  try {
    info = LoginInfo::parse(record);
  } catch (const std::exception& e) {
    say(log::Warning, "The host's account can't be read: {0}", {e.what()});
  }
  if (info) say(log::Info, "accountInfo.baseip:{0}, accountInfo.account:{1}", {info->baseip, info->account});
  answerAccount(info);
}

void JSCommandCode::answerAccount(const std::optional<LoginInfo>& info) {
  cancelInvoke({this, &JSCommandCode::getAccountTimeout});
  getAccountRetry = 0;
  const LoginInfoEvent waiting = std::exchange(cb_getLoginInfoEvent, {});
  waiting(info);
}
