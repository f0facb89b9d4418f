#pragma once

#include <string>
#include <string_view>

// Says in the message box why a request failed, without naming the server that it went to.
//
//   if (!r.error().empty()) pX_ShowMsgMaskDN::ShowMsgMaskDN(r.error(), url);
struct pX_ShowMsgMaskDN {
  static void ShowMsgMaskDN(std::string str, std::string_view url);
  static std::string masked(std::string str, std::string_view url);  // the words alone
  static std::string getDN(std::string_view url);                    // "host:port"
};
