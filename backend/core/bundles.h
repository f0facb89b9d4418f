#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace backend {

struct Bundle {
  explicit Bundle(std::string whole = "");
  size_t pieces() const;
  std::string piece(size_t index) const;  // backwards, as clients fetch it

  std::string bytes;
  uint32_t crc;
};

// Bundles by name: a file that was packed before, or a folder of assets, packed as it is when it is asked for. Their
// check numbers are noted on disk, so that a list of all games packs none of them.
class Bundles {
 public:
  Bundles(std::filesystem::path packed, std::filesystem::path notes);
  const Bundle* find(const std::string& name, const std::string& folder);  // good until the next call
  // A list of bundles packs one at most. Of the others it says what was noted, or 0, which no client's copy has.
  std::optional<uint32_t> crc(const std::string& name, const std::string& folder, bool& mayPack);

 private:
  struct Source {
    std::filesystem::path packed;    // or else
    std::vector<std::string> files;  // of the folder
    std::string stamp;               // changes when they do
  };
  std::optional<Source> sourceOf(const std::string& name, const std::string& folder) const;
  void note(const std::string& folder, const std::string& stamp, uint32_t crc) const;

  std::filesystem::path m_packed, m_notes;
  std::map<std::string, std::pair<std::string, Bundle>> m_held;  // with their stamps
};

std::optional<std::string> contentOf(const std::filesystem::path&);

}  // namespace backend
