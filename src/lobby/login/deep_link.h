#pragma once

#include <string>
#include <string_view>

// What a link that opened the client asks for: to log in with an account, or to remember an address.
struct DeepLink {
  std::string account, password;  // both or none. Never log them
  bool hasAccount() const { return !account.empty(); }

  // "client://account;password;": what stands behind the second ";" is for others.
  static DeepLink fromAndroid(std::string_view url);
  // "client://login?user=account&key=password". A web address in the account's place, or "promoter=CODE" alone, goes to
  // m_sDeepLink. So does such a code from the clipboard, which is then emptied.
  static DeepLink fromIos(std::string_view url);

  static inline std::string m_sDeepLink;  // until the part of the client that it is for takes it away
};
