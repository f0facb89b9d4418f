/*
 * Defines the records and command numbers exchanged with the message service. A person appears as
 * a UserName, nickname plus account id, which the other records embed. Records of fixed size list
 * their members in WB_FIELDS; FriendList and TalkData vary in length and have their own Serialize
 * and Deserialize.
 */
#pragma once

#include "net/records/identity.h"

// The message service (friends, whispers, mail) still speaks the first generation's C structures.
namespace WbLegacy::Protocols {

struct ConstValue {  // bytes of the fixed texts
  static constexpr int USER_NAME_LENGTH = 21, USER_PASSWORD_LENGTH = 15, USER_NICKNAME_LENGTH = 15,
                       NM_ENCODE_RESULT_SIZE = 67, MAX_MSG_TEXT = 32;
};

// The same number can differ by direction: 202 asks to add a friend here, but stands for the group
// list in the enum that follows. Choose the enum by the sender before interpreting a number.
ENUM_CLASS(WbMessageUserToServiceCommandType, uint8_t, PLAYER_LOGIN = 200, PLAYER_LOGOUT = 201, ADD_FRIEND = 202,
           REPLY_ADD_FRIEND = 203, CREATE_GROUP = 204, DELETE_GROUP = 205, RENAME_GROUP = 206,
           MAINTAIN_GROUP_MEMBER = 207, CHANGE_RELATION = 208, WHISPER = 209, MULTI_WHISPER = 210,
           GET_FRIEND_SCORE = 214, CALL_GM = 218, GET_MAIL_LIST = 221, GET_MAIL_CONTENT = 222, GET_MAIL_COUNT = 223,
           SEND_MAIL_READED = 224, SEND_MAIL_DELETE = 225, SEND_MAIL_NEW = 226)
ENUM_CLASS(WbMessageServiceToUserCommandType, uint8_t, PLAYER_LOGIN = 200, PLAYER_BASE_DATA = 201, GROUP_LIST = 202,
           FRIEND_LIST = 203, HAVE_MAIL = 205, FRIEND_MEMO_LIST = 206, PLAYER_LOGOUT = 207, ADD_FRIEND = 208,
           QUERY_ADD_FRIEND = 209, CREATE_GROUP = 210, DELETE_GROUP = 211, RENAME_GROUP = 212,
           MAINTAIN_GROUP_MEMBER = 213, CHANGE_RELATION = 214, WHISPER = 215, SEND_WHISPER = 216, SEND_MAIL = 217,
           GUILD_WHISPER = 218, SEND_BROADCAST = 220, CHANGE_STATE = 221, GET_FRIEND_SCORE = 222, CALL_GM = 224,
           SEND_MAIL_LIST = 228, SEND_MAIL_CONTENT = 229, SEND_MAIL_COUNT = 230, SEND_MAIL_NEW = 231, MAIL_ERROR = 232,
           MAIL_SUCCESS = 233)

struct UserState {  // bits
  // Each flag has a bit of its own, so states add up: a male player who is online and playing has
  // 1 + 2 + 4 = 7.
  static constexpr uint8_t NONE = 0, MALE = 1, ONLINE = 2, PLAYING = 4, GM = 8;
};

// Mixes relations with outcomes of a request in one byte. The values count up from 0 without being
// written out, so a new one belongs at the end; inserting it earlier would renumber those behind
// it on the wire.
ENUM_CLASS(FriendRelation, uint8_t, NO_RELATION, FRIEND, IN_BLACK_LIST, NOT_FOUND, ADD_FRIEND_REJECTED, ACCESS_DB_ERROR,
           TIMEOUT, CONNECTION_ERROR, ADD_SELF_AS_FRIEND_ERROR, ALREADY_BE_FRIEND, REQUEST_RELATION_ERROR,
           EXCEED_MAX_RELATION, TARGET_IS_OFFLINE, BE_ADDED_AS_FRIEND, RESEND, CANNOT_MAKE_FRIEND_WITH_GM,
           TARGET_CANNOT_USE_QUILLET, GUILD_LIST)

struct UserName {
  std::string nickname;
  Va2::Types::AccountId accountId;
  WB_FIELDS(narrow(nickname, ConstValue::USER_NICKNAME_LENGTH), accountId)
};

struct FriendData_PX {
  UserName bio;
  uint32_t groupId = 0;
  FriendRelation relation = FriendRelation::NO_RELATION;
  uint8_t state = UserState::NONE;
  // Tests one bit and ignores the others: state 3 is online, state 5 is not.
  bool isOnline() const { return state & UserState::ONLINE; }
  WB_FIELDS(bio, groupId, relation, state)
};

struct AddRelationRequest {
  UserName user;
  // The other player is given by nickname alone, whereas ChangeRelation carries the account id
  // too.
  std::string friendName;
  FriendRelation relation = FriendRelation::NO_RELATION;
  WB_FIELDS(user, narrow(friendName, ConstValue::USER_NICKNAME_LENGTH), relation)
};

struct AddRelationPermit {
  UserName user;
  FriendData_PX friendData;
  WB_FIELDS(user, friendData)
};

struct ChangeRelation {
  UserName user, friendUser;
  FriendRelation relation = FriendRelation::NO_RELATION;
  WB_FIELDS(user, friendUser, relation)
};

struct WbUserActionNotify {  // a friend has come, gone or whispered
  UserName user, friendUser;
  uint8_t result = 0;
  WB_FIELDS(user, friendUser, result)
};

struct FriendList {
  UserName user;
  uint8_t state = UserState::NONE;
  std::vector<FriendData_PX> friends;
  void Serialize(Va2::Serialization::Stream&) const;
  void Deserialize(Va2::Serialization::Stream&);
};

struct TalkData {  // one whisper
  UserName fromUser, toUser;
  // These three and the length of the text travel as four single bytes in a row, in this order.
  uint8_t state = UserState::NONE, type = 0, color = 0;
  std::string content;  // sent up to 255 bytes of the narrow form
  void Serialize(Va2::Serialization::Stream&) const;
  void Deserialize(Va2::Serialization::Stream&);
};

}  // namespace WbLegacy::Protocols
