#pragma once

#include "net/records/message.h"
#include "net/wire/c_time.h"

// The mail of the message service as it travels, in the first generation's C structures.
namespace Va2::User::Message {

ENUM_CLASS(IntDataType, int32_t, UNDEFINED, MAILCOUNT, FLASH, FLASH_FOR_FLASH, MAX)  // what GET_MAIL_COUNT asks for
ENUM_CLASS(MailFilckerType, int32_t, FILCKER_NORMAL_MAIL = -3, FILCKER_OFF = -2, FLICKER_ON = -1, UNDEFINED = 0)
ENUM_CLASS(MailSucessFailState, int32_t, SELECT_SUCCESS = 0, INSERT_SUCCESS = 1, UPDATE_SUCCESS = 2, DELETE_SUCCESS = 3,
           UPDATE_FAIL = -98, INSERT_FAIL = -97, DELETE_FAIL = -96, GETCOUNT_FAIL = -95, GETLIST_FAIL = -94,
           GETCONTENT_FAIL = -93, TALK_FAIL = -91, INDEX_FAIL = -90, SEND_TOOFAST = -89, BOX_FULL = -88,
           SELECT_NONE = -87, GETFLASH_FAIL = -86)

struct IntData {  // the player and a kind, an index, a count or a result
  WbLegacy::Protocols::UserName self;
  int32_t data = 0;
  WB_FIELDS(self, data)
};

// A mail's head as it is received, and a whole mail as it is sent: then the addressee stands in senderName. Texts that
// are too long are cut.
struct WbMailInfo {
  static constexpr int ORVE_MAILTITLE_LENGTH = 21, ORVE_MAILCONTENT_LENGTH = 201;  // bytes

  WbLegacy::Protocols::UserName toUser;
  int32_t mailIndex = 0, size = 0;  // size: of the received content
  std::string senderName;
  uint8_t type = 0;  // 1 to 5: from the system; 2: no new-mail sign
  bool isRead = false, hasAttachment = false;
  std::string title;
  int32_t createTime = 0;  // for CStyleDatetimeConverter
  std::string content;
  void Serialize(Serialization::Stream&) const;
  void Deserialize(Serialization::Stream&);
};

struct WbMailList {  // a page: always ten heads, of which `capacity` are mails
  WbLegacy::Protocols::UserName toUser;
  int32_t serverIndex = 0, capacity = 0;
  std::array<WbMailInfo, 10> mailList;
  WB_FIELDS(toUser, serverIndex, capacity, mailList)
};

struct MailContentInfo {  // what is in a mail
  WbLegacy::Protocols::UserName ToUser;
  int32_t itemCount = 0, size = 0;
  std::array<uint8_t, 9> itemIndex{};
  uint8_t hasGot = 0;  // the player has taken the items
  std::string content;
  WB_FIELDS(ToUser, itemCount, size, itemIndex, hasGot, narrow(content, WbMailInfo::ORVE_MAILCONTENT_LENGTH))
};

}  // namespace Va2::User::Message
