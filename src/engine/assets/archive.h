#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace eng {

// A bundle as one run of bytes: a head, the table, then the files one after the other. All numbers are little-endian.
//
//   head   "CLBD", version, bytes of the whole, bytes of the table, CRC-32 of the table
//   table  folder, number of files, then for each its name, offset after the table, size, CRC-32
//
// Numbers have 4 bytes, the length in front of a text has 2.
struct Archive {
  struct File {
    std::string name;  // "icons/coin.png"
    size_t at = 0, size = 0;
  };
  std::string folder;
  std::vector<File> files;  // in their order

  // Checks everything, so that later reads need no care; throws Error with what is wrong.
  static Archive read(std::string_view bytes);
  struct Source {
    std::string name, bytes;
  };
  static std::string write(std::string_view folder, const std::vector<Source>& files);
};

// A name that stays below its folder, whoever wrote it: no "..", no root, no backslash.
bool staysInside(std::string_view path);

}  // namespace eng
