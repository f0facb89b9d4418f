#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// What a content server's version list says of something large: the pieces that it is cut into, each written backwards.
struct SplitList {
  static constexpr size_t kLongest = 512000;  // bytes of a piece
  struct File {
    std::string name;
    uint32_t crc = 0;
    bool fits(std::string_view bytes) const;
  };
  uint32_t crc = 0;  // of the whole. 0: the list does not say
  std::vector<File> files;

  // Throws when the list is damaged, has nothing of that name, or names a file that could lie elsewhere.
  static SplitList read(std::string_view packed, const std::string& entry);
};
