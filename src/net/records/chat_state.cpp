#include "net/records/chat_state.h"

namespace Va2::User::Admin {

void MuteInfo::SetMute(const Morwen::ExpiredTime& until) {
  deadline = until;
  m_isMute = true;
}

void MuteInfo::ResetMute() {
  m_isMute = false;
  muteByMaster.clear();
}

Types::ThemeChat MuteInfo::unmuteMessage() const {
  return Types::ThemeChat::CreateSystemMessage(Types::ChatType::ANNOUNCE, "禁言期限已到，解除禁言。", {});
}

void ServiceMasterInfo::StartService(std::string masterName) {
  name = std::move(masterName);
  m_state = ONLINE;
}

void ServiceMasterInfo::StratBusy(std::string message) {
  if (m_state != ONLINE) return refuse("無法設定到忙碌狀態，可能GM還未上線。");
  busyMessage = std::move(message);
  m_state = BUSY;
}

void ServiceMasterInfo::EndBusy() {
  if (m_state != BUSY) return refuse("無法取消忙碌狀態。");
  m_state = ONLINE;
}

void ServiceMasterInfo::refuse(std::string_view what) const {
  Morwen::Tracer::WriteWarn(std::string(what) + " WorkingState:" + std::string(eng::enumName(m_state)));
}

}  // namespace Va2::User::Admin
