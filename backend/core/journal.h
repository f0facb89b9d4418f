#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace backend {

// All that arrived and left, in order. A key names the link, the direction and the message, as "base<22", "l1>1",
// "game>10", "http</content/ConfigSetting.xml"; the text says what was in it. Passwords, keys and tokens never get
// here.
class Journal {
 public:
  struct Entry {
    double time;
    std::string key, text;
  };
  void add(double time, std::string key, std::string text);
  const std::vector<Entry>& entries() const { return m_entries; }

  bool isPrinted = false;  // each line also goes to standard error
  bool isKept = true;      // if not, complaints are printed

 private:
  std::vector<Entry> m_entries;
};

// "base<22" fits "base<22" and "base<*".
bool fits(std::string_view pattern, std::string_view key);

}  // namespace backend
