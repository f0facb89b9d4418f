#pragma once

#include "net/wire/command.h"

namespace WbLegacy::Protocols {

struct LegacyProtocol {
  static constexpr int16_t PROTOCOL_VERSION = 17;
};

// The handshake of every server of this family; the numbers below 16 are the transport's own.
ENUM_CLASS(PROTOCOL_CLIENT, int32_t, LOGIN = 1, ALIVE, LOGOUT, READY, NMENCODE, IS_MSG_SERVER_ALIVE)
ENUM_CLASS(PROTOCOL_SERVER, int32_t, ALLOW = 1, ALIVE, SYSTEM, LOGOUT, SYSTEM_MESSAGE, NMRETURN,
           IF_MSG_SERVER_ALIVE_ACK)

}  // namespace WbLegacy::Protocols

namespace WbLegacy::Network {

// A server's verdict, the same numbers as Va2::Types::AccessDenyReason.
ENUM_CLASS(PERMISSION_TYPE, uint8_t, NOT_READY = 0, OK = 1, UNKNOWN_USER = 2, DUPLICATE = 3, INVALID_ACCOUNT = 4,
           ACCESS_DENIED = 5, CONNECTION_FAILED = 6, CREDIT_UNSUCCESS = 7, USER_FULL = 8, VERSION_FAILED = 9,
           ACCOUNT_DISABLE = 10, UNDEFINED = 11, USER_NSME_IS_EMPTY = 20, USER_IP_IS_NOT_ALLOWED = 21,
           CHECK_KEY_IS_ZERO = 22, L1_ACCESS_DENIED = 24, NOT_SOBER = 25, RECONNECT_ERROR = 26, NO_BASE = 27,
           CENTRAL_NOT_FOUND = 31, TIMEOUT = 32, RELOGIN_TOO_FAST = 33, HS_CODE_REQUIRED = 34, NO_NICKNAME = 35,
           MACODE_DECODE_FAILED = 36, FROM_BASE_RECONNECT_SUCCESSFUL = 40, ACCOUNT_HK = 50, MAX = 51)

}  // namespace WbLegacy::Network

namespace WbLegacy::Protocols {

struct LoginPermissionData {
  int16_t version = LegacyProtocol::PROTOCOL_VERSION;
  std::string userName, password;  // no password: the check key speaks for the user
  int32_t idx = 0;
  uint32_t checkkey = 0;  // handed out by an earlier server
  uint8_t clientId = 0;
  Network::PERMISSION_TYPE permission = Network::PERMISSION_TYPE::NOT_READY;  // in LOGIN the owner's minor version
  WB_FIELDS(version, chars(userName, 21), chars(password, 15), idx, checkkey, clientId, permission)
};

}  // namespace WbLegacy::Protocols
