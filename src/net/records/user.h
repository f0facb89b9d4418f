#pragma once

#include "net/records/identity.h"

// The player as the base server describes him after the registration.
namespace Va2 {

struct GameProfile {  // the registration
  std::string name;
  Types::UserClientKey userClientKey;
  FIELDS(narrow(name), userClientKey)
};

ENUM_CLASS(UserBenefitType, uint8_t, UNVERIFIED = 0, VERIFIED = 1, MONTHLY_FEED = 2, DEFAULT = 0)

struct DailyRefillResult {  // the free credits of the day
  static constexpr int32_t ALREADY_REFILLED_TODAY = -1;
  UserBenefitType userBenefitType = UserBenefitType::UNVERIFIED;
  uint32_t upperBound = 0;
  int32_t refilledAmount = ALREADY_REFILLED_TODAY;
  uint32_t cumulativeDays = 1;
  bool needsEffect = false;
  FIELDS(userBenefitType, upperBound, refilledAmount, cumulativeDays, needsEffect)
};

}  // namespace Va2

namespace Va2::Types {

ENUM_CLASS(Zodiac, uint8_t, ARIES, TAURUS, GEMINI, CANCER, LEO, VIRGO, LIBRA, SCORPIO, SAGITTARIUS, CAPRICORN, AQUARIUS,
           PISCES, DEFAULT = 0)
ENUM_CLASS(Gender, uint8_t, FEMALE = 'F', MALE = 'M', DEFAULT = 'F')
ENUM_CLASS(CurrencyType, uint8_t, ICOIN = 0, TOKEN = 1, UNKNOWN = 255)
ENUM_CLASS(VipLevel, uint8_t, NONE, GOLD, PLATINUM, TITANIUM, MAJESTY)
ENUM_CLASS(PlayerType, uint8_t, NORMAL, STEWARD, ROBOT, PUPPET)

struct UserDomainInfo {
  WebDomainType type = WebDomainType::UNDEFINED;
  std::string identifier;  // the account within that domain
  FIELDS(type, narrow(identifier))
};

struct UserProfile {
  std::string userName, nickname;
  AccountId accountId;
  Zodiac zodiac = Zodiac::DEFAULT;
  Gender gender = Gender::DEFAULT;
  UserDomainInfo domainInfo;
  std::string countryCode;  // not on the wire
  FIELDS(narrow(userName), wide(nickname), accountId, zodiac, gender, domainInfo)
};

struct UserCredit {
  CurrencyType currencyType = CurrencyType::UNKNOWN;
  int64_t money = 0;  // 32 bits on the wire; later notices may bring a balance beyond them
  void Serialize(Serialization::Stream&) const;
  void Deserialize(Serialization::Stream&);
  FIELDS(currencyType, money)
};

struct UserStatus {
  bool verified = false;
  uint32_t bonusPoints = 0, depositTimes = 0, depositRepayPoints = 0;
  bool monthlyFeed = false;
  DateTime monthlyFeedExpires;
  uint8_t vipLevel = 0;  // a VipLevel
  bool isMute = false;   // this and the next one: not on the wire
  DateTime muteDeadline;
  FIELDS(verified, bonusPoints, depositTimes, depositRepayPoints, monthlyFeed, monthlyFeedExpires, vipLevel)
};

}  // namespace Va2::Types
