#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>

namespace plexaslib {

// Texts by number, from a file of assets/app/Message: `<msg code="5">Wrong password</msg>` at any depth. A \n written
// there is a line's end. The file is read at the first look-up; without it there are no texts.
class StringTable {
 public:
  StringTable(std::string file, std::string missing) : m_file(std::move(file)), m_missing(std::move(missing)) {}
  void load();                      // now
  std::string text(uint32_t code);  // `missing` and the number when there is none

 private:
  std::string m_file, m_missing;
  std::unordered_map<uint32_t, std::string> m_texts;
  bool m_isLoaded = false;
};

std::string packagedText(std::string_view file);  // below assets/app; throws when there is none

// The text from its start tag on, so that a byte-order mark or a declaration does no harm. Throws without the tag.
std::string_view from(std::string_view text, std::string_view tag);

}  // namespace plexaslib
