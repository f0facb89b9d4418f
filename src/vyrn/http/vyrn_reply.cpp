#include "vyrn/http/vyrn_reply.h"

#include <algorithm>

namespace Vyrn {

namespace {

// Whose name holds one of these, in any case, is secret. A device's own number is, too: it logs its player in.
constexpr std::string_view kSecrets[] = {"token",  "pass",    "secret",    "receipt", "invite_code", "from_id",
                                         "openid", "openkey", "device_id", "imei",    "mac"};

bool isSecret(std::string_view name) {
  const auto same = [](char a, char b) { return std::tolower(uint8_t(a)) == b; };
  return std::ranges::any_of(kSecrets,
                             [&](std::string_view part) { return !std::ranges::search(name, part, same).empty(); });
}

Json withoutSecrets(const Json& value) {
  const bool isList = value.kind() == Json::List;
  if (!isList && value.kind() != Json::Object) return value;
  Json rest = isList ? Json::list() : Json::object();
  for (int i = 0; i < value.count(); ++i) {
    if (isList)
      rest.add(withoutSecrets(value.at(i)));
    else if (!isSecret(value.key(i)))
      rest.set(value.key(i), withoutSecrets(value.at(i)));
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
