#include "vyrn/http/vyrn_reply.h"

#include <algorithm>

namespace Vyrn {

namespace {

constexpr std::string_view kSecrets[] = {"vyrn_token", "from_token", "invite_code", "password",
                                         "opass",      "npass",      "account_key", "access_token"};

Json withoutSecrets(const Json& value) {
  if (value.kind() != Json::Object) return value;
  Json rest = Json::object();
  for (int i = 0; i < value.count(); ++i) {
    const std::string_view key = value.key(i);
    if (std::find(std::begin(kSecrets), std::end(kSecrets), key) == std::end(kSecrets))
      rest.set(key, withoutSecrets(value.at(i)));
  }
  return rest;
}

}  // namespace

std::string logText(const Json& data) { return withoutSecrets(data).write(); }

std::string logTime() {
  const Date now = Clock::local(Clock::unixMs());
  return text::format("{0:D2}:{1:D2}:{2:D2}", {now.hour, now.minute, now.second});
}

}  // namespace Vyrn
