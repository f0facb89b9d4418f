#include "vyrn/usage/vyrn_log.h"

#include "engine/assets/asset.h"
#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/login/login_config.h"

namespace Vyrn {

namespace {

constexpr const char *kIndex = "VyrnLog_index_v0", *kRecord = "VyrnLog_log_v0_";

std::string newGuid() {
  std::string digits = crypto::hex(crypto::random(16));
  for (const size_t at : {20, 16, 12, 8}) digits.insert(at, "-");
  return digits;
}

// Records tell who the player is and name the device, whose number alone may log it in. So they are enciphered on the
// disk.
const std::string& recordKey() {
  static const std::string key = [] {
    std::string kept = secrets::get("VyrnLog");
    if (kept.empty()) secrets::set("VyrnLog", kept = crypto::hex(crypto::random(16)));
    return kept;
  }();
  return key;
}
std::string sealed(const Json& record) { return crypto::base64(crypto::seal(recordKey(), record.write())); }
Json unsealed(std::string_view text) { return Json::parse(crypto::unseal(recordKey(), crypto::fromBase64(text))); }

class LogMonitor : public VyrnSingletonBehavior<LogMonitor> {
 public:
  Ref<VyrnLog> log;

 protected:
  void onCreate() override { host::paused.add({this, &LogMonitor::onPause}); }
  void onDestroy() override { onPause(true); }

 private:
  void onPause(bool isPaused) {
    if (isPaused && log) log->SaveLog();
  }
};

}  // namespace

VyrnLog& VyrnLog::Inst() {
  static auto* const log = [] {
    auto* fresh = new VyrnLog;
    fresh->LoadBackendCodeMappingTable("ItemList.cfg");
    return fresh;
  }();
  LogMonitor::Inst().log = log;
  return *log;
}

// --- the queue

VyrnLog::VyrnLog() {
  try {
    const std::string index = m_logLS.GetString(kIndex);
    const Json keys = index.empty() ? Json() : Json::parse(index)["data"];
    for (int i = 0; i < keys.count(); ++i) m_keys.push_back(keys.at(i).text());
  } catch (const std::exception& e) {
    VyrnDebug::LogWarning(std::string("the usage log begins anew: ") + e.what());
  }
}

void VyrnLog::pushLog(const std::string& gameId, const std::string& cmdType, Json log) {
  m_keys.push_back(kRecord + newGuid());
  m_logLS.SetString(
      m_keys.back(),
      sealed(Json::object().set("gameId", gameId).set("cmdType", cmdType).set("logData", std::move(log))));
  while (Count() > MaxLog) popLog();
}

// A run that ended badly may have left a record out: that must not hold up all after it.
Json VyrnLog::peekLog() {
  for (; !m_keys.empty(); popLog()) {
    try {
      return unsealed(m_logLS.GetString(m_keys.front()));
    } catch (const std::exception& e) {
      VyrnDebug::LogWarning("no log data correspond to the index: " + m_keys.front() + " (" + e.what() + ")");
    }
  }
  return {};
}

void VyrnLog::popLog() {
  m_logLS.DeleteKey(m_keys.front());
  m_keys.pop_front();
}

void VyrnLog::SaveLog() {
  Json keys = Json::list();
  for (const std::string& key : m_keys) keys.add(key);
  m_logLS.SetString(kIndex, Json::object().set("data", keys).write());
  m_logLS.Flush();
}

// --- the upload

void VyrnLog::StartSendSchduler(Ref<VyrnClient> vyrnClientToUse, float interval, float timeout, bool overwriteAutoId) {
  m_vyrnClient = std::move(vyrnClientToUse);
  m_sendInterval = interval;
  m_sendTimeout = timeout;
  m_overwriteSendingAutoId = overwriteAutoId;
  m_schedulerEnable = true;
  VyrnUtility::StartAsync(sendLogScheduler());
}

Routine VyrnLog::sendLogScheduler() {
  for (; m_schedulerEnable; co_await seconds(m_sendInterval)) {
    if (m_sending) continue;
    m_networkType = GetNetwork();
    sendLog();
  }
}

void VyrnLog::sendLog() {
  const Json record = peekLog();
  if (record.kind() == Json::None) return VyrnDebug::LogWarning("VyrnLog.sendLog: no more log to send");
  if (!m_vyrnClient) return VyrnDebug::LogWarning("VyrnLog.sendLog: vyrnClient is null");
  if (m_vyrnClient->NetworkStatus() != 0) return VyrnDebug::LogWarning("VyrnLog.sendLog: vyrnClient not ready");

  Json data = record["logData"];
  if (m_overwriteSendingAutoId) {
    constexpr int32_t kUnknownPlayer = 999999;
    int64_t id = 0;
    const bool isNumber = text::parse(m_vyrnClient->AutoId(), id) && id == int32_t(id);
    if (!isNumber) VyrnDebug::LogWarning("VyrnLog.sendLog.autoId convert to int error");
    data.set("UserID", isNumber ? id : kUnknownPlayer);
  }
  if (data.has("Network") && data["Network"].whole() == 0) data.set("Network", m_networkType);
  m_sending = m_vyrnClient;
  m_sentKey = m_keys.front();
  m_vyrnClient->SendCmd(record["gameId"].text(), record["cmdType"].text(), data, {this, &VyrnLog::sendLogCallback}, "",
                        m_sendTimeout);
}

void VyrnLog::sendLogCallback(const VyrnReply& reply) {
  m_sending = nullptr;
  if (reply.status != ResultStatus::Ok) return;
  if (reply.vyrnData["log_status"].whole() != 0)
    return VyrnDebug::LogWarning("VyrnLog.sendLogCallback.log_status !=0 : " + reply.vyrnData["log_status"].text());
  if (!m_keys.empty() && m_keys.front() == m_sentKey) popLog();  // else it had to make room meanwhile
  if (m_keys.empty())
    VyrnDebug::LogWarning("VyrnLog.sendLogCallback: no more log to send");
  else
    sendLog();
}

// --- the platform's items, in a file that comes with the client: JSON, enciphered, in Base64

void VyrnLog::LoadBackendCodeMappingTable(std::string_view fileName) {
  try {
    const Ref<Bundle> kit = Bundle::folder("kit");
    if (!kit) throw Error("there is no folder of the kit");
    const std::string file = crypto::fromBase64(kit->read(std::string(fileName)));
    BackendMappings.clear();
    const Json items =
        Json::parse(crypto::decryptXxtea(LoginConfig::it().need("Vyrn", "PasswordKey"), file))["ItemList"];
    for (int i = 0; i < items.count(); ++i) {
      const Json item = items.at(i);
      const int32_t code = int32_t(item["ItemCode"].whole());
      const BackendItem known{code, int32_t(item["ItemType"].whole()), item["ItemName"].text()};
      if (!BackendMappings.emplace(code, known).second) throw Error("two items have the code " + std::to_string(code));
    }
  } catch (const std::exception& e) {
    VyrnDebug::LogError(std::string("loadBackendCodeMapping failed: ") + e.what());
  }
}

}  // namespace Vyrn
