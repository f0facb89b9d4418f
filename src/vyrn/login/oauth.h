#pragma once

#include "engine/engine.h"
#include "engine/service/http.h"

namespace Vyrn {

// A provider's interface for applications, OAuth 1.0a: every request is signed with the application's secret and, once
// the player has agreed, with the one that came for the player.
struct OAuth {
  using Values = std::map<std::string, std::string>;

  std::string url;  // without a "/" at the end
  std::string consumerKey, consumerSecret;
  std::string token{}, tokenSecret{};

  // `values` are the query of a GET, or more values of the signature for a POST, which has no body.
  Http get(const std::string& path, const Values& values) const;
  Http post(const std::string& path, const Values& oauthValues) const;

  // The header for a request, with this number that nobody used before, at this second.
  std::string header(const std::string& method, const std::string& address, const Values& query, Values oauthValues,
                     const std::string& nonce, int64_t unixSecs) const;

  static Values parse(std::string_view form);  // "a=1&b=2", and what stands escaped in it
};

}  // namespace Vyrn
