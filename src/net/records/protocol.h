#pragma once

#include "engine/core/fields.h"

// The numbers of the session's commands. One number means different things to different peers and in the two
// directions. Behind each stands its content, as records in their order.
namespace Va2 {

struct Protocol {
  static constexpr uint32_t VA2_PROTOCOL_BEGIN = 16;
  static constexpr uint32_t MAX_COMMAND_CONTENT_LENGTH = 2048, MAX_BROADCAST_CONTENT_LENGTH = 1024;
};

struct BaseUserProtocol {
  static constexpr uint32_t MAX_GAMES_PER_USER = 8;  // game indexes are 0 to 7
};

// clang-format off
ENUM_CLASS(UserToBaseCommandType, uint8_t,
  BEGIN = 16,
  FIND_GAME_THEMES = 17,                 // narrow text: the game's name
  REQUEST_JOIN_GAME = 18,                // RequestJoinGame
  REQUEST_LEAVE_GAME = 19,               // RequestLeaveGame
  REQUEST_SERVICE = 20,
  LOGOUT = 21,                           // nothing
  REQUEST_USER_INFO = 22,                // GameProfile
  PRODUCT_SERIAL_NUMBER = 24,
  SERVICE_EVENT_NO_GAME_CLIENT = 25,
  QUERY_CAREER_STATS = 26,               // narrow text: the game's name
  QUERY_WEB_PAGE_URL = 27,               // EncodeRequest
  REQUEST_JOIN_GAME_BY_IP = 28,          // RequestJoinGameByIp
  QUERY_WEB_FRAME_PAGE_URL = 29,         // EncodeRequest
  THEME_KEEP_ALIVE = 37,                 // ThemeKeepAliveInfo
  QUERY_THEME_KEEP_ALIVE_SETTING = 38,
  LOBBY_VERSION_REQ = 39,
  JACKPOT_REQ = 40,
  GSJACKPOT_REQ = 46,
  QMR_JACKPOT_REQ = 57,
  MOBILE_HEARTBEAT = 58,
  PLAYER_IPADDRESS = 59,                 // narrow text: the device's address as the internet sees it
  U2B_RECV_GAMESET_INFO = 62,
  U2B_PLAYER_TAG_REQ = 70,
  REDIRECT_TO_GAME = 136,                // u32 game index, the game's command
  PASS_TO_GAME = 137,                    // u32 game index, a UserToGamePassCommandType
  REDIRECT_TO_SERVICE = 168,             // u32 service type, the service's command
  PASS_TO_SERVICE = 169,                 // u32 service type, a pass command
  USER_GAME_STATE_INFO_REQ = 200,
  USER_REGISTER_GAME_TICKER_REQ = 202,
  IS_IN_GROUPNAME_REQ = 203,
  USER_CHANGE_GAME_ID = 204,
  IS_QMRKIOSKJPUSER_REQ = 205,
  USER_DEVICE_INFO = 206,
  USER_CUSTOM_LOG = 207,                 // a command of a USER_CUSTOM_LOG_ID, its content the log's row
  U2B_LOGIN_VYRN_LOBBY_REQ = 215)

ENUM_CLASS(BaseToUserCommandType, uint8_t,
  BEGIN = 16,
  RETURN_GAME_THEMES = 17,               // a piece of a sequence of ThemeInfo
  PERMIT_JOIN_GAME = 18,                 // PermitJoinGameContent
  PERMIT_LEAVE_GAME = 19,                // PermitLeaveGameContent, DailyRefillResult
  GAME_DISCONNECT = 20,                  // u32 game index
  SERVICE_CHANGE_STATE = 21,             // ServiceInfo
  ADMIN_KICK_USER = 22,                  // nothing
  USER_INFO = 23,                        // UserProfile, UserCredit, UserStatus, DailyRefillResult
  NOTIFY_MONEY_CHANGED = 25,             // i32 balance
  USER_INFO_INVALID = 26,
  PACKET_DROPPED = 27,                   // DroppedInfo
  SERVICE_ANNOUNCE = 29,                 // u8 ServiceType, AnnounceContent
  GAME_THEMES_NO_CHANGE = 30,            // nothing
  REPLY_CAREER_STATS = 31,               // ReplyCareerStatsContent
  UPDATE_USER_STATUS = 32,               // UserStatus
  REPLY_WEB_PAGE_URL = 33,               // EncodeResult
  NOTIFY_LEAVE_GAME = 34,                // NotifyLeaveGameContent
  REPLY_WEB_FRAME_PAGE_URL = 35,         // EncodeResult
  GAME_SEND_PROCLAIM = 36,               // Proclaim
  NOTIFY_Add_MONEY_CHANGED = 38,         // u32 balance, i32 added
  LOBBY_VERSION_ACK = 39,                // narrow text
  JACKPOT_ACK = 40,
  BROADCAST_JACKPOT = 41,
  BASE_SERVER_SHUTTING_DOWN = 42,        // nothing
  NOTIFY_Add_LIVE_MONEY_CHANGED = 43,    // u32 balance, i32 added
  GSJACKPOT_ACK = 46,
  BROADCAST_GSJACKPOT = 47,
  QMR_JACKPOT_ACK = 57,
  BROADCAST_QMR_JACKPOT = 58,
  MOBILE_GAME_LIST = 60,                 // narrow text: the game list
  NOTIFY_TRANSFER_MONEY = 61,            // i32 balance, i32 added, i32 kind of transfer
  B2U_UPDATE_GAMESET_INFO = 63,          // a command of a B2U_GameSetInfoCommandType
  B2U_BROADCAST_GSJPCONFIG = 65,
  B2U_PLAYER_TAG_ACK = 70,               // i32 new player, i32 must change the password
  REDIRECT_FROM_GAME = 128,              // u32 game index, the game's command
  PASS_FROM_GAME = 129,                  // u32 game index, a GameToUserPassCommandType
  REDIRECT_FROM_SERVICE = 160,           // u32 service type, the service's command
  PASS_FROM_SERVICE = 161,               // u32 service type, a ServiceToUserPassCommandType
  USER_GAME_STATE_INFO_ACK = 200,
  BROADCAST_GAME_TICKER = 201,           // i32, i32, wide text
  USER_REGISTER_GAME_TICKER_ACK = 202,
  IS_IN_GROUPNAME_ACK = 203,             // i32: the group may log in
  B2U_LOGIN_VYRN_LOBBY_ACK = 215)        // for the service client of PX_VYRN_LOBBY_LOGIN
// clang-format on

ENUM_CLASS(B2U_GameSetInfoCommandType, int32_t, B2U_GAMESET_INFO_INIT, B2U_GAMESET_INFO_START,
           B2U_GAMESET_INFO_RESULTING)
ENUM_CLASS(USER_CUSTOM_LOG_ID, int32_t, LOG_ID_FISH_BET_WIN_STATISTICS, LOG_ID_SLOT_BET_WIN_STATISTICS)

}  // namespace Va2

namespace Va2::Protocols {

struct BaseProtocol {
  static constexpr uint32_t REDIRECT_COMMAND_FLAG = 128;  // in every number that wraps a command for a game or service
};
struct LoginProtocol {
  static constexpr uint16_t DEFAULT_LOGIN_SERVER_WB_USER_PORT = 2594;
};
struct LoginUserProtocol {
  static constexpr uint16_t DEFAULT_LOGIN_SERVER_USER_PORT = 2593;
};
struct FinanceProtocol {
  static constexpr int32_t PAGE_ITEM_MAX = 7;
};

ENUM_CLASS(UserToLoginCommandType, uint8_t, BEGIN = 16, REQUEST_TRANSFER = 17)  // RequestTransferContent
ENUM_CLASS(LoginToUserCommandType, uint8_t, BEGIN = 16, PERMIT_TRANSFER = 17, TRANSFER_TIME_OUT = 19,
           COMPLETE_TRANSFER = 20)  // PermitTransferContent, then nothing in either

ENUM_CLASS(UserToGamePassCommandType, uint8_t, CHATROOM = 10, ROULETTE = 11, RANKING = 12)
ENUM_CLASS(GameToUserPassCommandType, uint8_t, NOTIFY_SERVICE_EVENTS = 0, EXPEL = 1, CHATROOM = 10, ROULETTE = 11,
           RANKING = 12)
ENUM_CLASS(ServiceToUserPassCommandType, uint8_t, NOTIFY_SERVICE_EVENTS = 0)

// Names that end in _MIN and _MAX bound a range and are no commands.
ENUM_CLASS(FinanceUserToServiceCommandType, uint8_t, LISTENER_READY = 11, QUERY_PRIZES = 12,
           REQUEST_GET_PRIZEITEMS = 13, REMOVE_PRIZES = 14, QUERY_TIME = 15, GET_ICOIN_RESULT_ACK = 16,
           LISTENER_READY_MODE = 17, COMMON_PROMOTION_QUERY = 32, COMMON_MAX = 63, SCC_MIN = 80, SCC_MAX = 87,
           APP_STORE_MIN = 96, APP_STORE_MAX = 111, TREASURE_CHEST_MIN = 128, TREASURE_CHEST_REQUEST_MAX_GRID = 128,
           TREASURE_CHEST_REQUEST_CHESTES = 129, TREASURE_CHEST_REQUEST_KEYS = 130,
           TREASURE_CHEST_REQUEST_TRADING_LIST = 131, TREASURE_CHEST_DELETE_CHEST = 132,
           TREASURE_CHEST_OPEN_CHEST = 133, TREASURE_CHEST_MOVE_CHEST = 134, TREASURE_CHEST_BUY_CHEST = 135,
           TREASURE_CHEST_SELL_CHEST = 136, TREASURE_CHEST_CANCEL_SELL_CHEST = 137, TREASURE_CHEST_MAX = 159)
ENUM_CLASS(FinanceServiceToUserCommandType, uint8_t, IS_HAVE_NOT_GOTTON_PRIZEITEM = 11, USER_PRIZES = 12,
           ATTAIN_TOTAL_ICOIN = 13, GET_PRIZEITEMS_RESULT = 14, REMOVE_PRIZES_RESULT = 15, SERVER_TIME = 16,
           NOTIFY_SYNC_MONEY_OK = 18, ATTAIN_TOTAL_MONEY = 19, COMMON_PROMOTION_REPLY = 32, COMMON_MAX = 63,
           SCC_MIN = 80, SCC_MAX = 87, APP_STORE_MIN = 96, APP_STORE_MAX = 111, TREASURE_CHEST_MIN = 128,
           TREASURE_CHEST_REQUEST_MAX_GRID_ACK = 128, TREASURE_CHEST_REQUEST_CHESTS_ACK = 129,
           TREASURE_CHEST_REQUEST_KEYS_ACK = 130, TREASURE_CHEST_REQUEST_TRADING_LIST_ACK = 131,
           TREASURE_CHEST_DELETE_CHEST_ACK = 132, TREASURE_CHEST_OPEN_CHEST_ACK = 133,
           TREASURE_CHEST_MOVE_CHEST_ACK = 134, TREASURE_CHEST_BUY_CHEST_ACK = 135, TREASURE_CHEST_SELL_CHEST_ACK = 136,
           TREASURE_CHEST_CANCEL_SELL_CHEST_ACK = 137, TREASURE_CHEST_SOLD_NOTIFY = 138,
           TREASURE_CHEST_GRID_ADDED_NOTIFY = 139, TREASURE_CHEST_TRADING_EXPIRED_NOTIFY = 140,
           TREASURE_CHEST_MAX = 159)
ENUM_CLASS(UserToFinanceServiceScratchCardCommand, int32_t, QUERY_NEXT_CARD = 80, CLAIM_NEXT_PRIZE = 81,
           CLAIM_ALL_PRIZE = 82, AGREE_WEB_PRIZE = 83, MAX = 87)
ENUM_CLASS(FinanceServiceToUserScratchCardCommand, int32_t, REPLY_NEXT_CARD = 80, PERMIT_CLAIM_NEXT = 81,
           PERMIT_CLAIM_ALL = 82, DEMAND_WEB_PRIZE = 83, MAX = 87)

}  // namespace Va2::Protocols
