#pragma once

#include "net/records/service.h"

// What players, games, services and game masters say to each other.
namespace Va2::Types {

struct Color {
  uint8_t red = 0, green = 0, blue = 0, alpha = 0;
  static const Color RED, ORANGE, YELLOW, WHITE, CHAT_WHITE, GREEN, BLUE;
  bool operator==(const Color&) const = default;
  FIELDS(alpha, red, green, blue)
};
inline constexpr Color Color::RED{253, 91, 91}, Color::ORANGE{255, 145, 35}, Color::YELLOW{255, 255, 0},
    Color::WHITE{255, 255, 255}, Color::CHAT_WHITE{230, 230, 230}, Color::GREEN{115, 255, 0}, Color::BLUE{40, 120, 255};

}  // namespace Va2::Types

namespace Va2 {

ENUM_CLASS(ProclaimScope, uint8_t, THEME, GAME)
ENUM_CLASS(ProclaimStyle, uint8_t, UNKNOWN, REMINDING, NORMAL, IMPORTANT, INTERACTIVE, CUSTOM_BEGIN = 16)

struct Proclaim {  // a notice of a game
  std::string message;
  Types::Color color = Types::Color::WHITE;
  ProclaimScope scope = ProclaimScope::GAME;
  uint32_t scopeParameter = Types::ThemeId::INVALID.id;  // the theme's or the game's number
  ProclaimStyle style = ProclaimStyle::NORMAL;
  FIELDS(wide(message), color, scope, scopeParameter, style)
};

struct TargetUser {
  std::string nickname;
  Types::AccountId accountId;
  FIELDS(narrow(nickname), accountId)
};

namespace Protocols {

ENUM_CLASS(AnnounceScope, uint8_t, UNKNOWN, ALL_PLATFORM, GAME, THEME, THEME_GROUP)
ENUM_CLASS(AnnounceStyle, uint8_t, UNKNOWN, REMINDING, NORMAL, IMPORTANT, INTERACTIVE)
ENUM_CLASS(RejectReason, uint8_t, TOO_LONG_CONTECT, UNKNOWN)

struct AnnounceContent {  // a notice of a service
  std::string sender;
  AnnounceScope scope = AnnounceScope::UNKNOWN;
  uint32_t scopeParameter = 0xFFFFFFFF;
  std::string message;
  Types::Color color = Types::Color::YELLOW;
  AnnounceStyle style = AnnounceStyle::NORMAL;
  FIELDS(wide(sender), scope, scopeParameter, wide(message), color, style)
};

struct UserActionNotify {  // a friend has come or gone
  uint32_t reserved = 0;
  std::string nickname;
  Types::AccountId accountId;
  uint8_t result = 0;
  FIELDS(reserved, wide(nickname), accountId, result)
};

struct UserSendMessage {  // to a game master
  std::string nickname, message;
  FIELDS(wide(nickname), wide(message))
};

struct UserReceivedMessage {  // from a game master; acknowledged with its number
  std::string nickname, message;
  uint32_t id = 0;
  FIELDS(wide(nickname), wide(message), id)
};

struct MasterInfo {
  std::string masterNickname;
  uint32_t masterId = 0;
  FIELDS(wide(masterNickname), masterId)
};

ENUM_CLASS(MessageUserToServiceCommandType, uint8_t, ORVESH_COMMAND = 0, GAME_THEME_CHAT = 6, GAME_THEME_WHISPER = 7)
ENUM_CLASS(MessageServiceToUserCommandType, uint8_t, UNMUTE = 0, MUTE_DEADLINE = 1, ORVESH_COMMAND = 64,
           FRIEND_LOGIN_NOTIFY = 65, FRIEND_LOGOUT_NOTIFY = 66, USER_GROUP_LIST = 67, GAME_THEME_CHAT = 129,
           GAME_THEME_WHISPER = 130, GAME_THEME_SEND_TOO_FAST = 131, GAME_THEME_FORBID = 132)
ENUM_CLASS(AdminUserToServiceCommandType, uint8_t, REQUEST_GAME_MASTER, WHISPER, RELEASE_GAME_MASTER, LOUD_USER,
           WHISPER_ACK)
ENUM_CLASS(AdminServiceToUserCommandType, uint8_t, MASTER_MUTE_USER = 0, MASTER_UNMUTE_USER = 1, MASTER_DW_CANCEL = 2,
           RESPONSE_GAME_MASTER = 64, WHISPER = 65, MASTER_DISCONNECT = 66, MASTER_NOT_FOUND = 67, LOUD_USER = 68,
           MASTER_BUSY = 69, MASTER_FREE = 70, WHISPER_MISS = 71, MASTER_CONNECT_USER = 72, WHISPER_REJECT = 73)

}  // namespace Protocols
}  // namespace Va2

namespace Va2::Types {

struct ChatTypes {
  static constexpr uint32_t MAX_CHAT_LENGTH = 255, RECENT_CHAT_MAX_COUNT = 15, INVALID_GUILD_ID = 0;
  static constexpr uint32_t RAPID_DURATION_SECOND = 5, LOUD_DELAY_SECOND = 60;
  static constexpr uint32_t REPEAT_MESSAGE_EXPIRED_TIME = 5000;  // milliseconds, as is the next one
  static constexpr int32_t MIN_SEND_MESSAGE_DELAY_IN_MILLISECOND = 500, MAX_RECORD_LENGTH = 5;
};

ENUM_CLASS(ChatType, uint16_t, MESSAGE, WHISPER, ANNOUNCE, MASTER_ANNOUNCE, GUILD)
ENUM_CLASS(ChatStyle, uint8_t, UNKNOWN, REMINDING, NORMAL, IMPORTANT, INTERACTIVE, CUSTOM_BEGIN = 16)
ENUM_CLASS(ChatForbid, uint32_t, RESERVED, USER_OFFLINE, NOT_IN_SAME_GAME_THEME, WHISPER_IN_SAME_ROOM, TOO_FAST,
           PROFANITY_WAS_FOUND, WHISPER_SOMEONE_IN_ROOM)
ENUM_CLASS(ChannelType, uint8_t, UNDEF_CHANNEL, MEMBER_CHANNEL, CARDRES_CHANNEL, GAME_GUOUP_CHANNEL)

struct ThemeChat {  // one line of chat
  ThemeChat() = default;
  ThemeChat(std::string nickname, Color, uint8_t emotion, ChatType, std::string message, ThemeId = {});
  explicit ThemeChat(const Proclaim&);
  ThemeChat(ServiceType, const Protocols::AnnounceContent&);
  static ThemeChat CreateSystemMessage(ChatType, std::string message, ThemeId);

  uint32_t reserved = 0;
  std::string nickname;  // the sender; of a whisper from here: the receiver
  Color color = Color::WHITE;
  uint8_t emotion = 0;
  ChatType type = ChatType::MESSAGE;
  std::string message;
  ThemeId themeId;
  ChatStyle style = ChatStyle::NORMAL;
  bool sendFromMe = false;  // not on the wire
  FIELDS(reserved, wide(nickname), color, emotion, type, wide(message), themeId, style)
};

struct ChannelId {
  ChannelType type = ChannelType::UNDEF_CHANNEL;
  uint32_t id = 0;
  bool operator==(const ChannelId&) const = default;
  auto operator<=>(const ChannelId& o) const { return id != o.id ? id <=> o.id : type <=> o.type; }
  FIELDS(type, id)
};

struct ChannelThemeChat {
  ThemeChat chatMessage;
  ChannelId channelId;
};

struct ChatForbidData {  // a line was refused
  ThemeId themeId;
  ChatForbid reason = ChatForbid::RESERVED;
  std::string reservedString;  // the other user, where the reason concerns one
  FIELDS(themeId, reason, wide(reservedString))
};

struct ChatTooFast {  // muted for a while
  ThemeId themeId;
  uint32_t duration = 0;  // milliseconds
  FIELDS(themeId, duration)
};

// Both travel as a command inside the pass command CHATROOM.
ENUM_CLASS(UserToThemeChatroomCommandType, uint8_t, CHAT_MESSAGE, WHISPER_MESSAGE, PUBLISH, SUBSCRIBE, UNSUBSCRIBE)
ENUM_CLASS(ThemeChatroomToUserCommandType, uint8_t, CHAT_MESSAGE, WHISPER_MESSAGE, SEND_TOO_FAST, FORBID, NOTIFY)

}  // namespace Va2::Types
