#pragma once

#include <deque>
#include <map>

#include "net/morwen/chrono.h"
#include "net/records/mail.h"
#include "session/community/friend_list_model.h"

namespace Va2::User::Message {

// The player's mailbox at the message service. It fetches the heads of his mails page by page, and what is in them one
// after the other as he opens them; he can delete mails and send some. Mails with an attachment are counted but not
// listed. MainProcess() once a frame lets go on what waits.
//
//   mails.OnUpdateMailContentEvent.add({this, &MailWindow::show});
//   mails.RequestMailContent(mails.mailList().front().mailIndex);
class MailListModel : public eng::Thing {
 public:
  MailListModel(IUserClient&, MessageClientSendCommand);
  void MainProcess();

  std::vector<WbMailInfo> mailList() const;  // the newest arrival first
  uint32_t mailCount() const { return m_mailCount; }
  bool hasFlickerMail() const { return m_flashNum != 0; }  // there is unread mail
  const MailContentInfo* GetMailContentInfo(int32_t mailIndex) const;

  void RequestMailContent(int32_t mailIndex);  // and marks it as read
  void RequestSendMail(const std::string& reciver, const std::string& title, const std::string& content);
  void RequestDeleteMail(int32_t mailIndex);

  eng::Event<> OnUpdateMailEvent, OnHaveNewMailEvent, OnSendMailSucessEvent, OnSendMailFailEvent,
      OnDeleteMailSucessEvent, OnDeleteMailFailEvent, OnGetContentFailEvent, OnOvkSelectNoneFailEvent,
      OnOvkSendTooFastEvent, OnOvkMsgBoxFullEvent;
  eng::Event<int32_t /*mailIndex*/, const MailContentInfo&> OnUpdateMailContentEvent;

  // The message client's: what the service tells.
  void PlayerLogin();
  void GetMailBaseREQ(IntDataType kind) { request(ToService::GET_MAIL_COUNT, int32_t(kind)); }
  void OnReceiveMailBase(int32_t countOrSign);
  void OnReceiveMailList(const WbMailList&);
  void OnReceiveMailContent(MailContentInfo);
  void OnReceiveNewMail(const WbMailInfo&);
  void OnReceiveMailResult(int32_t);
  static std::string SetSystemMailContent(const std::string& content);  // "": it is not one of the system's codes

 private:
  using ToService = WbLegacy::Protocols::WbMessageUserToServiceCommandType;
  static constexpr int32_t kNone = -1;
  void request(ToService, int32_t about);
  bool isUnread(const WbMailInfo& mail) const { return !mail.isRead && mail.type != 2; }
  void store(const WbMailInfo&);
  void OnRequestNextList();
  void OnRequestNextContent();
  void OnDeleteNextMail();
  void onDeleted();

  IUserClient& m_userClient;
  MessageClientSendCommand m_sendCommand;
  WbLegacy::Protocols::UserName m_userName;

  std::map<int32_t, WbMailInfo> m_mailMap;  // all heads, by mailIndex
  std::deque<int32_t> m_mailList;           // those that are shown
  std::map<int32_t, MailContentInfo> m_mailContentMap;
  uint32_t m_flashNum = 0, m_mailCount = 0, m_mailRecvCount = 0;

  int32_t m_mailIndex = kNone;  // the last head of a page
  int32_t m_nowRequestContentIndex = kNone, m_nowDeleteIndex = kNone;
  std::deque<int32_t> m_nextContentIndexQueue, m_nextDeleteIndexQueue;
  Morwen::Chrono::TimedBool m_requestNextListTimer, m_requestNextContentTimer, m_deleteNextMailTimer;
};

}  // namespace Va2::User::Message
