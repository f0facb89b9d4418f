#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>

namespace plexaslib {

// Texts by number, from a file of assets/app/Message: `<msg code="5">Wrong password</msg>` at any depth. A \n written
// there is a line's end. The file is read at the first look-up in a language; without it there are no texts.
class StringTable {
 public:
  StringTable(std::string file, std::string missing) : m_file(std::move(file)), m_missing(std::move(missing)) {}
  void load();                      // now, in the player's language
  std::string text(uint32_t code);  // `missing` and the number when there is none

 private:
  std::string m_file, m_missing;
  std::unordered_map<uint32_t, std::string> m_texts;
  std::string m_language;  // of the texts
};

// A file below assets/app, as "Message/Rules.xml": the player's own, "Message/th/Rules.xml", if there is one. Throws
// when there is none.
std::string packagedText(const std::string& file);

// The text from its start tag on, so that a byte-order mark or a declaration does no harm. Throws without the tag.
std::string_view from(std::string_view text, std::string_view tag);

}  // namespace plexaslib
