/*
 * Turns server ids and client releases into readable text, and a portal's login code into the
 * parameters of a login. The login code is cut at fixed positions: its first two characters go
 * through GetWebDomainType, the rest is hexadecimal for name and password. Nothing is kept between
 * calls.
 */
#include "net/records/identity.h"

namespace Va2 {

std::string ServerId::FormatedString() const { return std::string(eng::enumName(type)) + "," + std::to_string(value); }

}  // namespace Va2

namespace Va2::Types {

std::string ReleaseVersion::FormatedString() const {
  // The padding below computes 3 minus the digit count in an unsigned type, so a fourth digit
  // would wrap to an enormous length. Number 42 gets one zero and becomes "042".
  Morwen::Assert::IsTrue(number < 1000);
  const char* phases[] = {"000", "010", "020", "030"};
  const char* countries[] = {"??", "TW", "HK", "CN"};
  const std::string digits = std::to_string(number);
  // Phases and countries outside the tables print as question marks instead of reading past the
  // arrays.
  return (phase <= OFFICIAL ? phases[phase]
                            : "??"
                              "?") +
         ("-" + std::string(3 - digits.size(), '0') + digits + "-") +
         countries[country <= CountryId::CHINA ? int(country) : 0];
}

WebDomainType UserTypes::GetWebDomainType(std::string_view code) {
  if (code.size() != 2) return WebDomainType::UNDEFINED;
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; };
  const char two[] = {lower(code[0]), lower(code[1])};
  constexpr struct {
    std::string_view letters;
    WebDomainType type;
  } kLetters[] = {{"wb", WebDomainType::WYNMARCH},
                  {"fb", WebDomainType::FACEBOOK},
                  {"ya", WebDomainType::YAHOO},
                  {"bf", WebDomainType::BEANFUN},
                  {"nw", WebDomainType::NEW_WORLD_IMEDIA},
                  {"ot", WebDomainType::IN_GAME_113},
                  {"fu", WebDomainType::WAYI},
                  {"qq", WebDomainType::QQ}};
  for (const auto& known : kLetters)
    if (known.letters == std::string_view(two, 2)) return known.type;
  const auto digit = [](char c) { return c >= '0' && c <= '9'; };
  if (!digit(two[0]) || !digit(two[1])) return WebDomainType::UNDEFINED;
  const auto type = WebDomainType((two[0] - '0') * 10 + two[1] - '0');  // the other codes are the number itself
  // Code "10" gives YAHOO, while "04" names no enumerator and gives UNDEFINED. The upper bound
  // also keeps "99" from yielding WYNMARCH_WEB, which ToParameters assigns itself.
  return type <= WebDomainType::QQ && !eng::enumName(type).empty() ? type : WebDomainType::UNDEFINED;
}

std::optional<ConnectParameters> ConnectParameters::ToParameters(std::string_view loginCode, bool isWebMix) {
  constexpr size_t kDomain = 2, kUser = 42, kPassword = 30;
  // Needs 2 + 42 + 30 = 74 characters; anything after them is ignored.
  if (loginCode.size() < kDomain + kUser + kPassword) return {};
  bool valid = true;
  const auto digit = [&](char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    valid = false;
    return 0;
  };
  const auto decode = [&](std::string_view pairs) {
    std::u16string text;
    // Each pair is one character from 0 to 255: "41" gives 4 * 16 + 1 = 65, an A. Both slices have
    // even length, so i + 1 stays inside.
    for (size_t i = 0; i < pairs.size(); i += 2) text += char16_t(digit(pairs[i]) * 16 + digit(pairs[i + 1]));
    return Serialization::toUtf8(text);
  };
  ConnectParameters result;
  result.userDomain = UserTypes::GetWebDomainType(loginCode.substr(0, kDomain));
  if (isWebMix && result.userDomain == WebDomainType::WYNMARCH) result.userDomain = WebDomainType::WYNMARCH_WEB;
  result.userName = decode(loginCode.substr(kDomain, kUser));
  result.password = decode(loginCode.substr(kDomain + kUser, kPassword));
  // An unknown domain does not reject the code; a single non-hexadecimal digit in name or password
  // does.
  return valid ? std::optional(result) : std::nullopt;
}

}  // namespace Va2::Types
