#include "vyrn/http/vyrn_reply.h"

#include <algorithm>

namespace Vyrn {

namespace {

// A device's own number is among them: it logs its player in.
constexpr std::string_view kSecrets[] = {"vyrn_token", "from_id", "from_token", "invite_code", "password",
                                         "opass",      "npass",   "OpenID",     "MAC"};

Json withoutSecrets(const Json& value) {
  const bool isList = value.kind() == Json::List;
  if (!isList && value.kind() != Json::Object) return value;
  Json rest = isList ? Json::list() : Json::object();
  for (int i = 0; i < value.count(); ++i) {
    if (isList)
      rest.add(withoutSecrets(value.at(i)));
    else if (std::find(std::begin(kSecrets), std::end(kSecrets), value.key(i)) == std::end(kSecrets))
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
