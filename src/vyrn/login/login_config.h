#pragma once

#include <map>
#include <string>
#include <string_view>

namespace Vyrn {

// The deployment's own values for logins: assets/kit/login.cfg. Sections in brackets, lines of "key=value", comments
// behind "//"; what stands above the first section belongs to "Vyrn".
class LoginConfig {
 public:
  explicit LoginConfig(std::string_view text);
  static const LoginConfig& it();  // the deployment's; throws without the file

  bool has(std::string_view section) const { return m_sections.contains(section); }
  std::string get(std::string_view section, std::string_view key) const;   // "": there is none
  std::string need(std::string_view section, std::string_view key) const;  // throws when there is none

 private:
  std::map<std::string, std::map<std::string, std::string, std::less<>>, std::less<>> m_sections;
};

}  // namespace Vyrn
