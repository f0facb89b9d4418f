/*
 * Gathers the push token and topics of the device and describes them as JSON. Reports of the
 * service arrive at GCM, which raises events for successes; GCMPush takes its token from the
 * register event, and deviceInfo reads it later.
 */
#include "vyrn/push/push.h"

#include "vyrn/base/vyrn_utility.h"

namespace VyrnClient {

void Push::setTopics(std::vector<std::string>& topics) {
  topics.push_back("all");
  // Replaces the earlier topics, so the caller has to pass the full set.
  _topics = topics;
}

Json Push::deviceInfo(std::string_view push_type) const {
  Json topics = Json::list();
  for (const std::string& topic : _topics) topics.add(topic);
  return Json::object()
      .set("device_id", Vyrn::VyrnUtility::DeviceId())
      .set("push_type", push_type)
      .set("topic", topics)
      .set("token", _token);
}

void GCM::GCMInitCallback(std::string result) {
  // A later failure takes the ready state back, but no event tells of it.
  m_inited = Json::parse(result)["code"].whole() == 0;
  if (m_inited) InitCBEvent(result);
}

void GCM::GCMRegisterCallback(std::string result) {
  if (Json::parse(result)["code"].whole() == 0) RegisterCBEvent(result);
}

GCMPush& GCMPush::Inst() {
  log::write(log::Warning, "GCM SDK is not installed");
  // The constructor subscribes to RegisterCBEvent, so tokens are heard from the first call of Inst
  // on.
  static GCMPush* const inst = new GCMPush;
  return *inst;
}

void GCMPush::registerAndGetTokenCallback(std::string result) { _token = Json::parse(result)["data"]["token"].text(); }

PartnerPush& PartnerPush::Inst() {
  log::write(log::Warning, "The partner's push SDK is not installed");
  static PartnerPush* const inst = new PartnerPush;
  return *inst;
}

}  // namespace VyrnClient

REGISTER_COMPONENT(VyrnClient::GCM)
