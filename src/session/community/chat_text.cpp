/*
 * Judges nicknames and chat texts for the room. Names, blanks and lengths are looked at as UTF-16
 * units, the two patterns as the bytes of the UTF-8 text.
 */
#include "session/community/chat_text.h"

#include <algorithm>
#include <clocale>
#include <cwctype>
#include <regex>

#include "net/records/chat.h"

namespace Va2::User::Chatroom {

using Serialization::toUtf16;

static char16_t lower(char16_t c) {
  static const locale_t all = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  return char16_t(all ? towlower_l(c, all) : std::towlower(c));
}

bool isSameName(std::string_view a, std::string_view b) {
  return a == b ||
         std::ranges::equal(toUtf16(a), toUtf16(b), [](char16_t x, char16_t y) { return lower(x) == lower(y); });
}

bool IsMaster(std::string_view nickname) {
  // Anchored at the front alone: gm07x passes, gm7 with its single digit does not.
  static const std::regex pattern("^gm[0-9]{2}", std::regex::icase);
  return std::regex_search(nickname.begin(), nickname.end(), pattern);
}

std::string trimmed(std::string_view message) {
  constexpr std::u16string_view kSpaces =
      u" \t\n\v\f\r\u0085\u00A0\u1680\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009\u200A\u2028\u2029"
      u"\u202F\u205F\u3000";
  const std::u16string text = toUtf16(message);
  const size_t first = text.find_first_not_of(kSpaces);
  if (first == text.npos) return "";
  return Serialization::toUtf8(text.substr(first, text.find_last_not_of(kSpaces) + 1 - first));
}

bool IsMessageTooLong(std::string_view message) {
  size_t length = 0;
  // A unit above 0xFF counts 2, so a character that needs a surrogate pair counts 4.
  for (const char16_t unit : toUtf16(message)) length += unit > 0xFF ? 2 : 1;
  return length > Types::ChatTypes::MAX_CHAT_LENGTH;
}

bool IsContainProfanity(std::string_view message) {
  // Matched byte by byte: a character of several bytes must stand as an alternative in a group,
  // not in a [] class. In the default locale icase folds ASCII letters and no others, which is why
  // full-width letters are listed in both cases.
  static const std::regex pattern(
      "屙|幹|屎|尿|掯|屌|操|淦|FUCK|SHIT|E04|TMD|BITCH|PENIS|SUCK|BLOW(\\s|　)JOB|KISS(\\s|　)MY(\\s|　)ASS|"
      "(Ｆ|ｆ)(Ｕ|ｕ)(Ｃ|ｃ)(Ｋ|ｋ)|(Ｓ|ｓ)(Ｈ|ｈ)(Ｉ|ｉ)(Ｔ|ｔ)|爛鳥|覽叫|陽具|夢遺|龜頭|摸咪咪|小穴|姦一姦|仆街|老母|"
      "臭西|你娘|(奶|婊)子|(濕|溼)了|(殺|啥)小|陰(莖|道|唇|蒂|毛)|爽(你|妳)|"
      "(騎|插|姦)(你|妳|您|汝|我|他|她|它|牠|祂)|靠杯|(靠|哭)爸|(雞|機)(叭|掰|巴|雞)|來(爽|插)我|(強|輪|雞|再|我)姦|"
      "姦(淫|殺|暴)|淫(水|濕|汁|穴|洞)|(愛|精)液|肉(棒|壺)|乳(頭|暈)|臭(雞|機)|(他|她)(媽|奶奶)的|ㄊ(ㄇ|ㄋㄋ)ㄉ|ㄐㄅ|"
      "ㄍ(ㄢ|ㄋ)|媽(的)?B|欠(人)?騎",
      std::regex::icase | std::regex::optimize);
  return std::regex_search(message.begin(), message.end(), pattern);
}

}  // namespace Va2::User::Chatroom
