#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace eng {

// LZF as the content servers use it: the packed bytes alone, without a head or the length of what is in them.
namespace lzf {
std::string pack(std::string_view bytes);
std::string unpack(std::string_view packed, size_t most = 256 << 20);  // throws on damage, and beyond `most` bytes
}  // namespace lzf

// Zip archives. A file whose name would lead out of its folder makes the whole archive bad, and so do more than `most`
// bytes in all its files.
namespace zip {
struct File {
  std::string name, bytes;
};
std::vector<File> read(std::string_view archive, uint64_t most = 256 << 20);
std::string write(const std::vector<File>& files);
// Both within the client's folder (files::). It may run on any thread, and never holds a whole file in memory. Of a bad
// archive nothing is written. The number of files.
int unpack(std::string_view archiveFile, std::string_view folder, uint64_t most = 256 << 20);
}  // namespace zip

}  // namespace eng
