#include "lobby/login/deep_link.h"

#include "engine/core/text.h"
#include "engine/service/device.h"

using std::string_view;

// Where a text is cut in two; npos when one of them would be empty.
static size_t cutAt(string_view text, string_view by) {
  const size_t at = text.find(by);
  return at == 0 || at + by.size() >= text.size() ? text.npos : at;
}

static string_view valueOf(string_view pair) {
  const size_t at = cutAt(pair, "=");
  return at == pair.npos ? "" : pair.substr(at + 1);
}

static bool takePromoter(string_view text) {
  if (valueOf(text).empty() || !text.starts_with("promoter=")) return false;
  DeepLink::m_sDeepLink = "https://newplayer?" + std::string(text);
  return true;
}

DeepLink DeepLink::fromAndroid(string_view url) {
  const size_t begin = url.find("://");
  if (begin != url.npos) url.remove_prefix(begin + 3);
  const size_t name = cutAt(url, ";");
  if (name == url.npos) return {};
  const string_view account = url.substr(0, name), rest = url.substr(name + 1);
  const size_t end = rest.find(';');
  if (end == rest.npos || end == 0) return {};
  const string_view password = rest.substr(0, end);
  if (account == "null" || password == "null") return {};
  return {std::string(account), std::string(password)};
}

DeepLink DeepLink::fromIos(string_view url) {
  DeepLink link;
  if (const size_t at = cutAt(url, "?"); at != url.npos && eng::text::units(url) > 20) {
    const string_view query = url.substr(at + 1);
    const size_t middle = cutAt(query, "&");
    if (middle == query.npos) {
      if (takePromoter(query)) return {};
    } else {
      const string_view account = valueOf(query.substr(0, middle)), password = valueOf(query.substr(middle + 1));
      if (!account.empty() && !password.empty()) {
        if (eng::text::units(account) < 4) return {};
        if (account.starts_with("http")) {
          m_sDeepLink = account;
          return {};
        }
        link = {std::string(account), std::string(password)};
      }
    }
  }
  if (takePromoter(eng::host::paste())) eng::host::copy("");
  return link;
}
