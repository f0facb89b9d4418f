#pragma once

#include <deque>

#include "framework/game/core/singleton.h"

// The operator's timed announcements. It fetches them once after each login, looks every minute which are due, and
// puts those into the lists that the lobby's marquee and the games' ticker show. Stands on the entry object.
class Lobby2_SystemMsg : public pX_SingletonMono<Lobby2_SystemMsg> {
 public:
  struct MsgData {
    std::string StartTime, EndTime;   // UTC
    std::string AnnouncementContent;  // with colour tags; "@&" begins a page
    int32_t AnnouncementType = 0;     // 2: in games, too
    int32_t PlayFrequency = 0;        // minutes; 0: whenever the lobby opens
    int32_t PlayTimes = 0;            // -1: until its end
    int32_t ClientTime = 0;           // seconds for a page
    FIELDS(StartTime, EndTime, AnnouncementContent, AnnouncementType, PlayFrequency, PlayTimes, ClientTime)
  };
  struct SysBroadCastMsg {
    std::string m_sMsg;
    int32_t m_iShowTime = 0;
  };

  void InLogin();
  void CheckStart();
  void StartCheckSysBroadCast();  // anew from minute 0, on which everything is due

  // With the game's name for "%gamename"; empty when it has none.
  static std::string SetPromotionBroadCast(const std::string& msg, int32_t gameID);

  std::vector<MsgData> m_vecSysMsg;
  std::deque<SysBroadCastMsg> m_vecSysBroadMsg_Lobby, m_vecSysBroadMsg_Game;  // who has shown the first takes it out
  std::deque<SysBroadCastMsg> m_vecSysBroadMsg_LobbyFirst;                    // these stay
  int32_t m_bLobbyFirstMsgCount = -1;                                         // the next of them to show; -1: none
  Callback<void()> m_actSysBroadMsg_Lobby, m_actSysBroadMsg_Game;             // something is due

 protected:
  void onStart() override;

 private:
  Routine GetMsg(int32_t PlayWay, int32_t Row);
  Routine CheckSysBroadMsg();
  bool stays(MsgData&, int32_t minute);

  static inline int32_t m_iSN = 1;
  bool m_bFromLogin = false;
  Run m_check;
};
