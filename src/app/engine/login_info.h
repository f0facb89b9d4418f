#pragma once

#include <cstdint>
#include <optional>
#include <string>

// Who logs in, and where. A host program hands it over as one text.
struct LoginInfo {
  static constexpr const char *DEMO = "[DEMO]", *NO_MARQUEE = "[NO_MARQUEE]", *SINGLE_MODE = "[SINGLE_MODE]",
                              *CARD_MODE = "[CARD_MODE]", *NO_IDLE_RECIPROCAL = "[NO_IDLE_RECIPROCAL]",
                              *NO_MESSAGE_IN_DEMO = "[NO_MESSAGE_IN_DEMO]", *FORCE_CASHOUT = "[FORCE_CASHOUT]";

  int32_t result = 0;  // from 1 on: the GameErrorCode to show
  std::string account, pswd, token, lang = "en-US", baseip;
  int32_t baseport = -1;
  uint32_t basecheckkey = 0;
  std::string temp;  // holds the marks above

  // Nine fields with ";;" between them. None for another number of fields; throws where a number is none.
  static std::optional<LoginInfo> parse(const std::string& text);
  std::string toString() const;
};
