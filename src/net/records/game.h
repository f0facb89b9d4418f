/*
 * Carries the dialogue between a client and the servers about entering, keeping and leaving a
 * game. A join request, by theme name or by address, is answered with a result and a game index,
 * and that index then identifies the game in leave requests, their answers, keep-alives and
 * notices that the server ended it. Results, reasons and indexes start out at their undefined or
 * invalid value, so a record that nobody filled in cannot pass for a success or for game 0.
 */
#pragma once

#include "net/records/identity.h"

// Joining and leaving the themes of a game.
namespace Va2::Types {

// Zero is a real reason here, so the undefined value sits at 255, the top of the byte. The numbers
// have gaps, for instance 7 and 47, and are written out, so a new reason can be added without
// moving the others.
ENUM_CLASS(UserDisconnectReason, uint8_t, NETWORK_FAILED = 0, ACCESS_DENIED = 1, WRONG_PROTOCOL = 2,
           CLIENT_REQUEST_LOGOUT = 3, TIMEOUT = 4, CONNECTION_ABORTED = 5, RESET_BY_PEER = 6, FLASH_SOCKET_CLOSED = 8,
           STILL_ONLINE = 20, MASTER_KICKED = 22, USER_SHUTDOWN = 24, GAME_SERVER_SHUTDOWN = 25, PACKAGE = 26,
           USING_SPEEDER = 40, TABLE_TIMEOUT = 41, ACCOUNT_DB_ERROR = 42, BILL_DB_EEROR = 43, GAME_DB_ERROR = 44,
           TRY_PASSWORD = 45, COMMAND_ERROR = 46, CONTEST_DB_ERROR = 48, CLUSTER_DB_EEROR = 49,
           BASE_SERVER_SHUTDOWN = 60, GAME_SERVER_DISCONNECT = 61, USER_LEAVE_GAME = 62, BASE_SERVER_DISCONNECT = 63,
           BASE_CLEANUP = 64, BASE_CANCEL_JOIN_GAME = 65, JOIN_GAME_SERVER_EXCEPTION = 66, USER_TABLE_IS_FULL = 67,
           USER_IS_DUPLICATED = 68, GAME_PANEL = 69, GAME_PANEL_FORCED = 70, WB1ON2_GAME_LOGOUT_PLAYER = 100,
           UNDISCONNECTED = 254, UNDEF = 255)
ENUM_CLASS(GameServerType, uint8_t, UNDEF = 0, WB1_GAME = 10, WB1_CENTRAL = 11, VA2_GAME = 20)
ENUM_CLASS(UserJoinGameMode, uint8_t, NORMAL, TEMPORARY_CLOSED, PREPARING_LAUNCH, PREPARING_SHUTDOWN)

}  // namespace Va2::Types

namespace Va2 {

// Success is 0, so a zeroed result would read as a granted join.
ENUM_CLASS(UserJoinGameResult, uint8_t, SUCCESS = 0, INVALID_THEME_NAME = 10, THEME_NOT_ACTIVE = 11,
           GAME_SERVER_TIMEOUT = 12, USER_IP_NOT_ALLOWED = 13, VERSION_NOT_MATCHED = 14, USER_ALREADY_JOINED = 15,
           CANNOT_JOIN_MORE_GAMES = 16, TEMPORARY_NOT_ALLOW = 17, PREPARING_SHUTDOWN = 18, INVALID_THEME_IP = 20,
           PLS_RE_JOIN_GAME = 21, THEME_IS_FULL = 30, USER_IS_DUPLICATE = 31, GAME_SERVER_IS_SHUTTINGDOWN = 32,
           GAME_SERVER_HAS_EXCEPTION = 33, GAME_SERVER_BAD_REJECTION = 34, VALIDATION_TIMEOUT = 35, REJECTED = 80,
           MONEY_IS_BELOW_MINIMUM = 81, MONEY_IS_ABOVE_MAXIMUM = 82, LEVEL_IS_BELOW_MINIMUM = 83,
           LEVEL_IS_ABOVE_MAXIMUM = 84, REPEATED_DISCONNECT = 85, CONTEST_FINISHED = 86,
           CONTEST_ADMISSION_NOT_PAID = 87, OUT_OF_QUOTA_FOR_UNVERIFIED = 88, GUILD_CONTEST_HAS_NO_GUILD = 89,
           GUILD_CONTEST_AUDIT = 90, UNJOINED = 254, UNDEF = 255)

struct RequestJoinGame {
  std::string themeName;
  Types::ReleaseVersion version;
  FIELDS(narrow(themeName), version)
};

struct RequestJoinGameByIp {
  std::string ipAddressAndPort;  // "10.0.0.1:2600"
  Types::ReleaseVersion version;
  FIELDS(narrow(ipAddressAndPort), version)
};

// Brings back the theme's id and name along with the index, which a client that joined by address
// did not send.
struct PermitJoinGameContent {
  UserJoinGameResult result = UserJoinGameResult::UNDEF;
  uint32_t gameIndex = Types::BasicTypes::INVALID_GAME_INDEX;  // the slot that later commands of this game carry
  Types::ThemeId themeId;
  // The name travels in the narrow form, the title in the wide one, and both ends must agree on
  // this for each text.
  std::string themeName, themeTitle;
  FIELDS(result, gameIndex, themeId, narrow(themeName), wide(themeTitle))
};

struct RequestLeaveGame {
  uint32_t gameIndex = Types::BasicTypes::INVALID_GAME_INDEX;
  Types::UserDisconnectReason reason = Types::UserDisconnectReason::UNDEF;
  FIELDS(gameIndex, reason)
};

struct PermitLeaveGameContent {  // a DailyRefillResult follows it in the command
  // Starts as false, so a record that only gets its index and theme grants the leave.
  bool rejected = false;
  uint32_t gameIndex = Types::BasicTypes::INVALID_GAME_INDEX;
  Types::ThemeId themeId;
  std::string themeName;
  FIELDS(rejected, gameIndex, themeId, narrow(themeName))
};

// Has the same two fields as RequestLeaveGame, but in the other direction: here the server states
// the reason.
struct NotifyLeaveGameContent {  // the server ended a game on its own
  uint32_t gameIndex = Types::BasicTypes::INVALID_GAME_INDEX;
  Types::UserDisconnectReason reason = Types::UserDisconnectReason::UNDEF;
  FIELDS(gameIndex, reason)
};

struct ThemeInfo {
  std::string themeName, themeTitle, themeDesc;
  uint32_t maxPlayers = 0, numPlayers = 0, maxRooms = 0, numPlayingRooms = 0;
  Types::GameServerType gameServerType = Types::GameServerType::UNDEF;
  Serialization::ByteBlock customStatus;  // the game's own
  // The description comes before the title here, unlike in the declaration above. Both are wide
  // texts, so swapping them would still parse and merely exchange their contents.
  FIELDS(narrow(themeName), wide(themeDesc), wide(themeTitle), maxPlayers, numPlayers, maxRooms, numPlayingRooms,
         gameServerType, customStatus)
};

struct ThemeKeepAliveSetting {
  static constexpr uint32_t DEFAULT_INTERVAL = 5, DEFAULT_TIMEOUT = 100;
  uint32_t interval = DEFAULT_INTERVAL, timeout = DEFAULT_TIMEOUT;
  FIELDS(interval, timeout)
};

namespace Protocols {
struct ThemeKeepAliveInfo {
  Types::AccountId accountId;
  uint32_t gameIndex = Types::BasicTypes::INVALID_GAME_INDEX;
  std::string themeName;
  uint32_t serialNo = 0;  // counts the keep-alives of a session from 0
  FIELDS(accountId, gameIndex, narrow(themeName), serialNo)
};
}  // namespace Protocols

}  // namespace Va2
