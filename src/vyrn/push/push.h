#pragma once

#include "engine/core/json.h"
#include "vyrn/base/vyrn_object.h"

// How this device can be reached by the platform's messages. No messaging service comes with the client, which each
// Inst() says in the log; a service reports to GCM, and until then tokens stay empty.
namespace VyrnClient {

class Push : public Thing {
 public:
  void setTopics(std::vector<std::string>& topics);  // with "all" behind them, in the caller's list, too
  const std::vector<std::string>& getTopics() const { return _topics; }
  const std::string& getToken() const { return _token; }
  virtual Json getPushDeviceInfo() const = 0;  // for the platform

 protected:
  Json deviceInfo(std::string_view push_type) const;

  std::string _token;
  std::vector<std::string> _topics;
};

// The service's reports, which it sends by name to the object "VyrnObject": {"code": 0, ...} for a success.
class GCM : public Vyrn::VyrnSingletonBehavior<GCM> {
 public:
  static inline Event<std::string> InitCBEvent, RegisterCBEvent;  // successes only
  static inline Event<std::string> OnMessageCBEvent;

  bool Inited() const { return m_inited; }
  void GCMInitCallback(std::string result);
  void GCMRegisterCallback(std::string result);
  void GCMOnMessage(std::string result) { OnMessageCBEvent(result); }
  METHODS(GCMInitCallback, GCMRegisterCallback, GCMOnMessage)

 private:
  bool m_inited = false;
};

class GCMPush : public Push {
 public:
  static GCMPush& Inst();
  void initPushService() { GCM::EnsureExist(); }  // reports are heard from now on
  Json getPushDeviceInfo() const override { return deviceInfo("gcm"); }

 private:
  GCMPush() { GCM::RegisterCBEvent.add({this, &GCMPush::registerAndGetTokenCallback}); }
  void registerAndGetTokenCallback(std::string result);
};

class PartnerPush : public Push {
 public:
  static PartnerPush& Inst();
  Json getPushDeviceInfo() const override { return deviceInfo("fcm").set("language", ""); }

 private:
  PartnerPush() = default;
};

}  // namespace VyrnClient
