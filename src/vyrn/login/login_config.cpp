/*
 * Splits the deployment's text into a map of values for each section and answers lookups from it.
 * The file is read on the first call of it(), and later calls share that one object. get() gives
 * "" for what isn't there, and need() turns that into an exception.
 */
#include "vyrn/login/login_config.h"

#include "engine/assets/asset.h"
#include "vyrn/base/vyrn_debug.h"

namespace Vyrn {

LoginConfig::LoginConfig(std::string_view text) {
  std::string section = "Vyrn";
  while (!text.empty()) {
    // Either character ends a line, so "\r\n" leaves an empty line between, which is skipped. The
    // last line may have no end.
    const size_t end = std::min(text.find_first_of("\r\n"), text.size());
    const std::string_view line = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    const size_t equals = line.find('=');
    if (line.empty() || line.starts_with("//")) continue;
    // Nothing is trimmed. The first "=" splits, so "k=a=b" gives "a=b"; "=none" has no key and is
    // dropped, and a repeated key keeps its last value. A section without values is never entered,
    // so has() denies it.
    if (line.front() == '[' && line.back() == ']')
      section = line.substr(1, line.size() - 2);
    else if (equals != line.npos && equals > 0)
      m_sections[section][std::string(line.substr(0, equals))] = line.substr(equals + 1);
  }
}

const LoginConfig& LoginConfig::it() {
  // When reading throws, the static stays unset, and the next call tries again.
  static const LoginConfig config = [] {
    const eng::Ref<eng::Bundle> kit = eng::Bundle::folder("kit");
    if (!kit) throw VyrnException("Load login config error: there is no folder of the kit");
    return LoginConfig(kit->read("login.cfg"));
  }();
  return config;
}

std::string LoginConfig::get(std::string_view section, std::string_view key) const {
  const auto values = m_sections.find(section);
  if (values == m_sections.end()) return "";
  const auto value = values->second.find(key);
  return value == values->second.end() ? "" : value->second;
}

std::string LoginConfig::need(std::string_view section, std::string_view key) const {
  const std::string value = get(section, key);
  // A key with nothing behind its "=" counts as absent.
  if (value.empty())
    throw VyrnException("Load login config error: " + std::string(section) + " needs " + std::string(key));
  return value;
}

}  // namespace Vyrn
