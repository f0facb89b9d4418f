/*
 * Records journal entries with control characters blanked, and matches keys against patterns that
 * may end in a star.
 */
#include "journal.h"

#include <cstdio>

namespace backend {

void Journal::add(double time, std::string key, std::string text) {
  for (std::string* line : {&key, &text}) {
    for (char& c : *line) {
      if (uint8_t(c) < ' ') c = ' ';
    }
  }
  if (isPrinted || (!isKept && key == "complaint"))
    std::fprintf(stderr, "%9.3f  %-28s %s\n", time, key.c_str(), text.c_str());
  if (isKept) m_entries.push_back({time, std::move(key), std::move(text)});
}

bool fits(std::string_view pattern, std::string_view key) {
  // A lone "*" leaves an empty prefix, which fits every key.
  return pattern.ends_with('*') ? key.starts_with(pattern.substr(0, pattern.size() - 1)) : pattern == key;
}

}  // namespace backend
