#pragma once

#include "framework/game/core/singleton.h"

namespace Va2::Common {
class Command;
}

namespace MailBox {

struct MailBoxSend {
  static void SendGetNoticeCmd();
  static void SendGetNewMailCmd(int64_t lastMailID);
  static void SendReadMailCmd(int64_t mailID);
  static void SendDeleteMailCmd(const std::vector<int64_t>& mailIDList);
  static void SendGetGiftCmd(int64_t mailID, int32_t giftID);
};

// Stores what the mailbox service answers, and tells the window, the top bar and the item manager where they exist.
class MailBoxRecv : public pX_Singleton<MailBoxRecv> {
 public:
  void OnGetServerCmd(Va2::Common::Command&);
  int32_t m_iNewMailCnt = 0;  // replies of the batch under way

 private:
  void GetNewMailCmdHandler(Va2::Common::Command&);
  void GetMailGiftCmdHandler(Va2::Common::Command&);
};

}  // namespace MailBox
