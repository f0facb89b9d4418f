#pragma once

#include "net/wire/serializer.h"

// What the mailbox service and the client say to each other. Times are seconds since 1970, UTC.
namespace MailBox {

enum Request : uint8_t {
  MAILBOX_U2S_GET_NOTICE_REQ = 10,
  MAILBOX_U2S_GET_NEW_MAIL_REQ = 20,   // the last mail's id
  MAILBOX_U2S_READ_MAIL_REQ = 22,      // a mail's id
  MAILBOX_U2S_DELETE_MAIL_REQ = 23,    // a list of them
  MAILBOX_U2S_GET_MAIL_GIFT_REQ = 30,  // the mail's id, the gift's id
};
enum Reply : uint8_t {
  MAILBOX_S2U_GET_NOTICE_ACK = 10,     // 1: something waits
  MAILBOX_S2U_GET_NEW_MAIL_ACK = 20,   // result, number, total; then a mail and the time. One for each mail
  MAILBOX_S2U_GET_MAIL_GIFT_ACK = 30,  // result; then the gift's place, the mail and the time
};
enum MailState : int32_t { UnreadAndUnGetGift, ReadAndUnGetGift, ReadAndGetGift };

struct GiftData {
  enum GiftState : int32_t { Unget, Getting, Got };
  int32_t m_iID = 0, m_iState = Unget, m_iType = 0;
  std::vector<int64_t> m_lExternalDataList;  // item, amount
  FIELDS(m_iID, m_iState, m_iType, m_lExternalDataList)
};

struct MailData {
  int32_t m_iState = -1, m_iType = -1;
  int64_t m_lID = -1;
  std::string m_sSender, m_sTitle, m_sContent;  // the content has marks and links; "@&" ends a line
  std::vector<GiftData> m_GiftDataList;
  int64_t m_lSendTS = 0, m_lGiftDeadlineTS = 0, m_lMailDeadlineTS = 0;
  FIELDS(m_iState, m_iType, m_lID, wide(m_sSender), wide(m_sTitle), wide(m_sContent), m_GiftDataList, m_lSendTS,
         m_lGiftDeadlineTS, m_lMailDeadlineTS)
};

}  // namespace MailBox
