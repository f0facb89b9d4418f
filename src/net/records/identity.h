#pragma once

#include <optional>

#include "net/wire/command.h"
#include "net/wire/json_form.h"
#include "net/wire/sequence.h"

// Who and what the session talks about: accounts, games, themes (one configured instance of a game on the servers),
// servers and client builds.
namespace Va2 {

ENUM_CLASS(ServerType, uint8_t, UNDEF = 0, LOG = 1, LOGIN = 2, BASE = 4, SERVICE = 8, GAME = 16)

struct ServerId {
  ServerType type = ServerType::UNDEF;
  uint32_t value = 0;
  bool operator==(const ServerId&) const = default;
  std::string FormatedString() const;  // "BASE,3"
  FIELDS(type, value)
};

}  // namespace Va2

namespace Va2::Types {

struct AccountId {
  uint32_t id = 0;
  static const AccountId INVALID;
  auto operator<=>(const AccountId&) const = default;
  FIELDS(id)
};
inline constexpr AccountId AccountId::INVALID{};

struct GameId {
  uint16_t id = 0xFFFF;
  static const GameId INVALID;
  auto operator<=>(const GameId&) const = default;
  FIELDS(id)
};
inline constexpr GameId GameId::INVALID{};

struct ThemeId {
  uint32_t id = 0xFFFFFFFF;
  static const ThemeId INVALID;
  GameId gameId() const { return {uint16_t(id / 10000)}; }
  auto operator<=>(const ThemeId&) const = default;
  FIELDS(id)
};
inline constexpr ThemeId ThemeId::INVALID{};

ENUM_CLASS(UserClientType, uint16_t, UNDEF = 0, WIN32 = 0x101, WEB = 0x200, FLASH = 0x201, QUENDAR = 0x202,
           MOBILE = 0x400, IOS = 0x410, IPAD = 0x411, IPHONE = 0x412, ANDROID = 0x421, WIN8 = 0x441,
           WINDOWS_STORE_APP = 0x441, WIN32_ROBOT = 0x1101, WIN32_PUPPET = 0x2101, WIN32_MASTER = 0x4039)

struct UserClientKey {  // the client build that registers and logs in
  int16_t gameKind = 0;
  UserClientType userClientType = UserClientType::QUENDAR;
  uint32_t variation = 0;
  FIELDS(gameKind, userClientType, variation)
  JSON_NAMES("userClientKey", "gk", "uct", "vr")
};

ENUM_CLASS(CountryId, uint8_t, TAIWAN = 1, HONGKONG = 2, CHINA = 3, TW = 1, HK = 2, CH = 3)

struct ReleaseVersion {  // the client's release, sent when it joins a game
  ENUM(PhaseType, uint8_t, DRAFT, ALPHA, BETA, OFFICIAL)
  CountryId country = CountryId::TAIWAN;
  PhaseType phase = DRAFT;
  uint32_t number = 0;
  bool operator==(const ReleaseVersion&) const = default;
  std::string FormatedString() const;  // "030-005-TW"; for numbers below 1000
  FIELDS(country, phase, number)
};

struct ProductionVersion {
  static constexpr uint32_t VA2_VERSION_MAJOR = 1, VA2_VERSION_MINOR = 9, VA2_VERSION_BUILD = 16,
                            VA2_VERSION_REVISION = 54;
  static constexpr std::string_view VA2_VERSION_PRODUCT_NAME = "Wynmarch 2",
                                    VA2_VERSION_PRODUCT_VERSION_STRING = "1.9.16.54";
};

ENUM_CLASS(WebDomainType, uint8_t, UNDEFINED = 0, WYNMARCH = 1, HINET = 2, PCHOME = 3, HK_NOW = 5, SEEDNET = 6,
           GAMEBASE = 8, FACEBOOK = 9, YAHOO = 10, GAMER = 11, I_GAMER = 12, MORE_GAME = 13, PCHOME_GAME = 14, MSN = 15,
           BEANFUN = 16, NEW_WORLD_IMEDIA = 17, IN_GAME_113 = 18, WAYI = 19, QQ = 20, WYNMARCH_WEB = 99)

struct UserTypes {
  static WebDomainType GetWebDomainType(std::string_view code);  // of the two characters that stand for it
};

ENUM_CLASS(GameArchitecture, uint8_t, UNDEF = 0, WB1 = 1, VA2 = 2, WB1ON2 = 3, VA2_CHINA = 6)

struct BasicTypes {
  static constexpr uint32_t INVALID_LOGIN_ID = 0xFFFFFFFF, INVALID_BASE_ID = 0xFFFFFFFF, INVALID_USER_GROUIP_ID = 0,
                            MIN_GAME_INDEX = 0, MAX_GAME_INDEX = 63, INVALID_GAME_INDEX = 0xFFFFFFFF,
                            INVALID_CHECK_KEY = 0xFFFFFFFF, MAX_USER_NICKNAME_LENGTH_EX = 75,
                            MAX_WB1_USER_NICKNAME_LENGTH = 14;
  static constexpr int16_t INVALID_GAME_KIND = 0;
  static constexpr int32_t MAX_USER_NAME_LENGTH = 20, MAX_USER_PASSWORD_LENGTH = 14;
};

struct IpEndpoint {
  std::string host;  // an address, or a name that is looked up
  uint16_t port = 0;
  bool operator==(const IpEndpoint&) const = default;
  std::string text() const { return host + ":" + std::to_string(port); }
};

struct ConnectParameters {  // what a login starts with
  std::string userName, password;
  std::string initialGameName;
  uint32_t checkKey = 0;  // for a login without password
  uint32_t reconnectDelay = 0, reconnectMaxTries = 0;
  WebDomainType userDomain = WebDomainType::UNDEFINED;
  IpEndpoint ipEndpoint;
  UserClientKey userClientKey;

  // From the 74 characters that a portal's page hands over; none when they are no login code.
  static std::optional<ConnectParameters> ToParameters(std::string_view loginCode, bool isWebMix);
};

struct ReconnectParameters {  // the application's answer to a failed connection
  bool wantReconnect = false;
  uint32_t delay = 0;  // milliseconds
};

}  // namespace Va2::Types
