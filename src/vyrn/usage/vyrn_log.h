#pragma once

#include <deque>
#include <map>

#include "vyrn/base/local_storage.h"
#include "vyrn/http/vyrn_client.h"
#include "vyrn/usage/log_codes.h"

namespace Vyrn {

// The platform's usage log. What games report by VyrnLog::API (log_api.h) waits here, over restarts, too, until the
// platform has accepted it: one record at a time, the oldest first, through a client that is logged in.
//
//   VyrnLog::Inst().StartSendSchduler(m_client);
class VyrnLog : public Thing {
 public:
  class API;

  static VyrnLog& Inst();
  VyrnLog();

  // Every `interval` seconds the records go out until one is refused or unanswered; that one comes first again the next
  // time. overwriteAutoId: as those of the client's account, whoever they were written for.
  void StartSendSchduler(Ref<VyrnClient> vyrnClientToUse, float interval = 60, float timeout = 5,
                         bool overwriteAutoId = true);
  void StopSendSchduler() { m_schedulerEnable = false; }

  int32_t Count() const { return int32_t(m_keys.size()); }
  void SaveLog();          // happens by itself when the client is put aside and at its end
  int32_t MaxLog = 10000;  // beyond it the oldest go

  struct BackendItem {
    int32_t id = 0, type = 0;
    std::string name;
  };
  std::map<int32_t, BackendItem> BackendMappings;  // the platform's items by their codes
  void LoadBackendCodeMappingTable(std::string_view fileName);

  // The platform's numbers for what is reported
  static LogCodes::SysType GetSysType() { return LogCodes::SysType::Android; }
  static LogCodes::Network GetNetwork();
  static LogCodes::Intervals GetIntervals(int64_t totalSeconds);
  static int32_t GetOpenType(std::string_view fromType);  // of a client's FromType(); throws for an unknown one
  static std::string GetResolution();                     // "1280x720"

 private:
  void pushLog(const std::string& gameId, const std::string& cmdType, Json log);
  Json peekLog();  // none: there is none
  void popLog();
  Routine sendLogScheduler();
  void sendLog();
  void sendLogCallback(const VyrnReply&);

  Lib::LocalStorage m_logLS{"VyrnLog.data"};
  std::deque<std::string> m_keys;  // of the records in the store
  Ref<VyrnClient> m_vyrnClient;
  Ref<VyrnClient> m_sending;  // it has a record under way
  std::string m_sentKey;      // that one's
  float m_sendInterval = 60, m_sendTimeout = 5;
  bool m_schedulerEnable = false, m_overwriteSendingAutoId = true;
  LogCodes::Network m_networkType = LogCodes::Network::Unknown;
};

}  // namespace Vyrn
