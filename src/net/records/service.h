#pragma once

#include "net/records/identity.h"

// The way from the login server to the base server, the services behind it, and signed links to web pages.
namespace Va2::Types {

ENUM_CLASS(ServiceType, uint8_t, UNDEF = 0, MESSAGE = 1, ADMIN = 2, OPERATION = 3, JACKPOT = 4, FINANCE = 5,
           INVENTORY = 6, CHINA = 7, WEIBO = 8, PX_JACKPOT = 9, PX_PROMOTION = 10, PX_FORTUNEJP = 11, PX_MEGAJP = 12,
           Lottery = 14, PX_MINIGAME_RADUDOVEV_SERVICE = 15, PX_GAMEACTIVITY = 18, PX_MY_LOTTERY = 19,
           POINT_SERVICE = 20, PX_MM_LOTTERY = 21, PX_RAFFLE_SERVICE = 22, PX_MINIGAME_MINIPOKER_SERVICE = 23,
           PX_MINIGAME_RADUDOVEV_NEW_SERVICE = 24, PX_MINIGAME_MINILOTTO_SERVICE = 25, PX_MAILBOX_SERVICE = 27,
           PX_VYRN_LOBBY_LOGIN = 28, MAX = 29)
ENUM_CLASS(ServiceUserState, uint8_t, STOPPED, RUNNING, UNCHANGED)
ENUM_CLASS(ServiceBaseState, int32_t, NOT_EXISTED, DISABLED, ENABLED)
ENUM_CLASS(ServiceEventType, uint8_t, ROULETTE = 2, JACKPOT = 4, CONTEST = 5, OPERATION = 6, INVENTORY = 7, FINANCE = 8,
           ADDICTION = 9, WEIBO = 10, CLUB_BILL = 11, FAKE = 254, UNKNOWN_FAIL = 255)

// The verdict of a login or base server. Its numbers are those of the handshake's permission byte.
ENUM_CLASS(AccessDenyReason, uint8_t, UNDEF = 0, ALLOWED = 1, USER_NAME_NOT_FOUND = 2, DUPLICATE_LOGIN = 3,
           INVALID_ACCOUNT = 4, PASSWORD_INCORRECT = 5, INVALID_PROTOCOL_VERSION = 9, ACCOUNT_BANNED = 10,
           USER_NAME_IS_EMPTY = 20, CHECK_KEY_IS_ZERO = 22, L1_REJECT = 24, NOT_SOBER = 25, NO_BASE = 27,
           REGISTER_BASE_FAIL = 28, VERIFY_NUMBER_ERROR = 29, NO_NICKNAME = 30, CENTRAL_NOT_FOUND = 31,
           RELOGIN_TOO_FAST = 33, HS_CODE_REQUIRED = 34, ACCOUNT_HK = 50, UNKNOWN = 255)

}  // namespace Va2::Types

namespace Va2::Protocols {

ENUM_CLASS(TransferResult, uint8_t, ALLOWED, DENIED_BUSY, DENIED_FULL, DENIED_DUPLICATE, DENIED_NO_BASE, DENIED_TIMEOUT,
           ALREADY_TRANSFERING, ALREADY_TRANSFERED, UNDEF = 255)

struct RequestTransferContent {
  uint32_t baseId = Types::BasicTypes::INVALID_BASE_ID;  // any base server
  std::string gameName;
  FIELDS(baseId, narrow(gameName))
};

struct PermitTransferContent {
  TransferResult result = TransferResult::UNDEF;
  std::string baseAddress;  // an IP address or a host name
  uint16_t basePort = 0;
  FIELDS(result, narrow(baseAddress), basePort)
};

struct ServiceInfo {
  Types::ServiceType serviceType = Types::ServiceType::MAX;
  Types::ServiceUserState serviceState = Types::ServiceUserState::STOPPED;
  FIELDS(serviceType, serviceState)
};

ENUM_CLASS(DropReason, uint8_t, NO_REASON, PACKET_TOO_BIG, USER_NOT_FOUND)

struct DroppedInfo {  // a command that the server threw away
  static constexpr size_t MAX_DROP_PREVIEW_PACKET = 8;
  uint8_t command = 0;
  uint16_t length = 0;
  uint32_t index = 0;  // that came with the command
  DropReason reason = DropReason::NO_REASON;
  Serialization::ByteBlock content;  // its first bytes
  static DroppedInfo of(const Common::Command&, uint32_t index, DropReason);
  FIELDS(command, length, index, reason, content)
};

}  // namespace Va2::Protocols

namespace Va2 {

ENUM_CLASS(EncodeMode, uint8_t, UNKNOWN = 0, WYNMARCH_MEMBER = 1, HINET_MEMBER = 2, UNDEF = 255)
ENUM_CLASS(WebPageFlag, uint8_t, NORMAL, USE_WEB_FRAME)
ENUM_CLASS(WebPageKind, uint8_t, UNDEF, EXCHANGE, BARGAIN_SHOP, HELP_OF_GET_PRIZE, BUG_REPORT, BONUS_POINT, USER_VERIFY,
           VIP_LEVEL, BUY_DEPOT, RECEIVE_PRIZE, CLUB_BUG_REPORT, CLUB_EXCHANGE, MA_REGISTER, MONTHLY_FEE, QUESTIONNAIRE,
           CLUB_WB_CARD_BUY_GOLD, CLUB_CREDIT_CARD_BUY_GOLD, CLUB_WEB_ATM_BUY_GOLD, CLUB_MOBILE_HINET,
           CLUB_MOBILE_FETNET, CLUB_MOBILE_TWM, CLUB_MOBILE_APT, CLUB_MOBILE_SMS, CLUB_MOBILE_VOICE, CLUB_HINET_PHONE,
           PHONE_VERIFY, HELP_OF_VITEM, BUY_TREASURE_BOX, CLUB_BEANFUN)
ENUM_CLASS(UserQueryPageResult, uint8_t, OK = 0, ENCODE_ERROR = 1, REQUEST_KIND_NOT_FOUND = 2, UNKNOWN = 255)
ENUM_CLASS(UserQueryLcEncodeResult, uint8_t, OK = 0, ENCODE_ERROR = 1, UNKNOWN = 255)

struct EncodeRequest {  // asks for a signed link to one of the operator's pages
  EncodeMode mode = EncodeMode::UNDEF;
  WebPageKind kind = WebPageKind::UNDEF;
  FIELDS(mode, kind)
};

struct EncodeResult {
  UserQueryPageResult result = UserQueryPageResult::UNKNOWN;
  WebPageKind kind = WebPageKind::UNDEF;
  std::string webPageUrl;
  FIELDS(result, kind, narrow(webPageUrl))
};

struct LcEncodeRequest {
  EncodeMode mode = EncodeMode::UNDEF;
  WebPageKind kind = WebPageKind::UNDEF;
  bool isWebFrame = false;
  FIELDS(mode, kind, isWebFrame)
};

struct LcEncodeResult {
  UserQueryLcEncodeResult result = UserQueryLcEncodeResult::UNKNOWN;
  WebPageKind kind = WebPageKind::UNDEF;
  bool isWebFrame = false;
  std::string code;
  FIELDS(result, kind, isWebFrame, narrow(code))
};

}  // namespace Va2
