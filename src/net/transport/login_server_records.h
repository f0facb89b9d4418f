#pragma once

#include "net/records/identity.h"
#include "net/transport/login_record.h"

// What the first-generation login server and the picture-code server send and get, laid out as their C structures.
namespace WbLegacy {

struct Wb1LoginProtocol {                                       // two directions: L2C from the server, C2L to it
  static constexpr uint8_t L2C_CONNECTION_TRANSFER_ACK = 11;    // LoginPermissionData
  static constexpr uint8_t L2C_SERVER_STATUS = 15;              // CentralServerStatus
  static constexpr uint8_t L2C_PAYMENT_TYPE = 16;               // PaymentStatus
  static constexpr uint8_t L2C_RESUME_PLAY_FAILURE = 30;        // ResumePlayFailure
  static constexpr uint8_t L2C_PERMIT_TRANSFER = 31;            // LoginTransferPermission
  static constexpr uint8_t C2L_CONNECTION_TRANSFER_BEGIN = 11;  // NmEncodeLoginResult
  static constexpr uint8_t C2L_CONNECTION_TRANSFER_OK = 12;     // LoginPermissionData
  static constexpr uint8_t C2L_REQ_RESUME_PLAY = 30;            // ResumePlayInfo
  static constexpr uint8_t C2L_REQUEST_TRANSFER = 31;           // LoginTransferRequest
};

}  // namespace WbLegacy

namespace WbLegacy::Protocols {

struct LegacyVerifyProtocol {
  static constexpr uint8_t HS_GAME2C_ENCODE_PIC = 11;      // HsEncodePic
  static constexpr uint8_t HS_GAME2C_ENCODE_SUCCESS = 12;  // HsEncodeResult
  static constexpr uint8_t HS_GAME2C_ENCODE_FAILED = 13;
  static constexpr uint8_t HS_C2GAME_CLIENT_ENCODE = 11;  // HsEncode
};

struct CentralServerStatus {
  std::string name, ip = "0.0.0.0";
  int32_t port = 0, population = 0;
  WB_FIELDS(narrow(name, 32), narrow(ip, 16), port, population)
};

ENUM_CLASS(PaymentState, uint8_t, PAYS_POINT_HOUR = 0, PAYS_POINT_SEMIDIURNAL = 2, PAYS_MONTHLY = 4)
ENUM_CLASS(UsuFructState, uint8_t, UFS_PAYMENT, UFS_FREE, UFS_DISABLE, UFS_SPECIAL)

struct PaymentStatus {
  PaymentState type = PaymentState::PAYS_POINT_HOUR;
  UsuFructState usufruct = UsuFructState::UFS_PAYMENT;
  int32_t points = 0;
  int16_t year = 0;
  uint16_t month = 0, day = 0, hour = 0, minute = 0, second = 0;
  WB_FIELDS(type, usufruct, points, year, month, day, hour, minute, second)
};

struct NmEncodeLoginResult {  // how the login was verified
  int32_t comeFromNo = 0;
  uint8_t type = 0;
  std::string result;
  WB_FIELDS(comeFromNo, type, narrow(result, 67))
};

struct ResumePlayInfo {
  NmEncodeLoginResult encodeResult;
  int16_t gameKind = 0;
  WB_FIELDS(encodeResult, gameKind)
};

struct ResumePlayFailure {
  std::string gameTitle;
  WB_FIELDS(narrow(gameTitle, 33))
};

struct LoginTransferPermission {
  Network::PERMISSION_TYPE permission = Network::PERMISSION_TYPE::NOT_READY;
  uint8_t padding = 0;
  std::string content;  // a text for the player
  FIELDS(permission, padding, utf8(content))
};

struct UserClientInfoV2 {
  int16_t gameKind = 0;
  Va2::Types::UserClientType type = Va2::Types::UserClientType::UNDEF;
  uint8_t variation = 0;
  std::string version, macAddress;
  WB_FIELDS(gameKind, type, variation, narrow(version, 16), narrow(macAddress, 18))
};

struct LoginTransferRequest {
  NmEncodeLoginResult encode;
  UserClientInfoV2 userClientInfo;
  WB_FIELDS(encode, userClientInfo)
};

struct HsEncode {  // the code that the player typed
  std::string userName;
  uint32_t code = 0;
  WB_FIELDS(narrow(userName, 21), code)
};

struct HsEncodeResult {
  uint8_t type = 0;
  uint32_t code = 0;
  std::string result;
  WB_FIELDS(type, code, narrow(result, 66))
};

struct EsPic {  // one byte a pixel
  static constexpr int WIDTH = 16, HEIGHT = 24, PIXELS = WIDTH * HEIGHT;
  std::array<uint8_t, PIXELS> pixels{};
  WB_FIELDS(pixels)
};

struct HsEncodePic {
  static constexpr int MAX_PICTURES = 4;
  std::array<EsPic, MAX_PICTURES> pictures;
  WB_FIELDS(pictures)
};

}  // namespace WbLegacy::Protocols
