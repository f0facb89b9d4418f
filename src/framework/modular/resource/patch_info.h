#pragma once

#include <optional>

#include "framework/modular/resource/game_version.h"

namespace plexaMobile::Resource {

// One bundle of a patch list.
struct PatchData {
  std::string Name;  // of its file, in the patch folders
  uint32_t Size = 0;
  std::string Hash;  // 128 bits in hexadecimal; it only tells what has changed
  uint32_t Crc = 0;
  std::vector<std::string> dependencies;  // these must be loaded or loading before it

  std::string ToString() const;
  FIELDS(Name, Size, Hash, Crc, dependencies)
};

// What a folder of bundles holds, as its patch.json tells it.
struct PatchInfo {
  GameVersion version;
  std::vector<PatchData> datas;

  // None for an empty text or null. Throws for what can't be read, and for a name that would leave the folder.
  static std::optional<PatchInfo> Read(std::string_view json);
  std::vector<PatchData> Difference(const PatchInfo& other) const;  // those whose hash the other one lacks
};

}  // namespace plexaMobile::Resource
