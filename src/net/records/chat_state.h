#pragma once

#include <optional>

#include "net/morwen/chrono.h"
#include "net/records/chat.h"

namespace Va2::User::Admin {

// Whether the player may chat: a mute with its end, and a shorter time in which he was told to speak less often.
class MuteInfo {
 public:
  void SetMute(const Morwen::ExpiredTime& until);
  void ResetMute();
  bool isMute() const { return m_isMute && !deadline->IsExpired(); }
  void SetLoud(uint32_t durationInMillisecond) { m_loud = Morwen::ExpiredTime(durationInMillisecond); }
  void ResetLoud() { m_loud.reset(); }
  bool isLoud() const { return m_loud && !m_loud->IsExpired(); }
  Types::ThemeChat unmuteMessage() const;  // a line for the chat

  std::optional<Morwen::ExpiredTime> deadline;  // of the last mute
  std::string muteByMaster;
  Types::ThemeChat muteMessage;

 private:
  bool m_isMute = false;
  std::optional<Morwen::ExpiredTime> m_loud;
};

// The game master, the operator's person in the chat, as the admin service reports him.
class ServiceMasterInfo {
 public:
  ENUM(WorkingState, uint32_t, OFFLINE, ONLINE, BUSY)

  void StartService(std::string masterName);
  void EndService() { m_state = OFFLINE; }
  void StratBusy(std::string message);  // only when he is online
  void EndBusy();
  bool isReady() const { return m_state != OFFLINE; }
  bool isBusy() const { return m_state == BUSY; }

  std::string busyMessage, name;

 private:
  void refuse(std::string_view what) const;
  WorkingState m_state = OFFLINE;
};

}  // namespace Va2::User::Admin
