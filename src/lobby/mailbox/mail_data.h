#pragma once

#include <map>

#include "framework/game/core/singleton.h"
#include "lobby/mailbox/records.h"

namespace MailBox {

// A mail as the client keeps it.
struct Mail : MailData {
  int64_t m_lServerTimeTS = 0;  // when the service sent it here: deadlines are measured against that
  bool m_bRead = false;

  bool hasGift() const { return !m_GiftDataList.empty(); }
  bool isCollected() const { return !hasGift() || m_GiftDataList.back().m_iState == GiftData::Got; }
  int32_t remainingGiftTime() const { return int32_t(m_lGiftDeadlineTS - m_lServerTimeTS); }
  bool isPastDeadline() const { return remainingGiftTime() < 0; }
  bool canBeCollected() const { return !isCollected() && !isPastDeadline(); }
  bool isDone() const { return m_bRead && !canBeCollected(); }
  std::string expiredText() const;
  std::string deadlineText() const;  // none without gifts
};

// The mails that the service has sent since the login.
class MailBoxData : public pX_Singleton<MailBoxData> {
 public:
  void Init();
  Mail& UpdateMailData(const MailData&, int64_t serverTime);  // throws at a gift without item or amount
  void DeleteMail(int64_t mailID) { m_MailDataDic.erase(mailID); }
  std::vector<int64_t> GetMailDataList() const;  // ids as the window lists them: open, unread and new ones first

  std::map<int64_t, Mail> m_MailDataDic;
  int64_t m_lLastMailID = 0;  // the next fetch asks for those after it
};

}  // namespace MailBox
