#pragma once

#include "engine/assets/asset.h"

namespace eng {

// How files become assets of one type. Each folder of the engine adds its own, in a static initialiser: pictures,
// sounds, scenes. `load` gets the bytes and the bundle they came from, for what else stands beside them; it throws
// Error with what is wrong, and the engine then logs the file's name and takes the stand-in. `standIn` never fails.
struct AssetLoader {
  const std::type_info* type;
  std::vector<std::string_view> endings;  // ".png", ".jpg"; the first that exists counts
  Thing* (*load)(std::string_view name, std::string_view bytes, Bundle& from);
  Thing* (*standIn)(std::string_view name);  // none: a missing one is none, with a log line
  static int add(AssetLoader);
};

namespace assets {
// By name as scenes write it: "lantern_1" in that folder's bundle, "common/plate" in another. Never none for a type
// that has a stand-in. Patterns ("fish_*") give all that fit, numbers sorted by value.
Ref<Thing> find(std::string_view folder, std::string_view name, const std::type_info& type);
std::vector<Ref<Thing>> matching(std::string_view folder, std::string_view pattern, const std::type_info& type);
std::string readFile(std::string_view path);  // below assets/; throws when it is missing or leaves the folder
std::string& root();                          // where assets/ is; found beside the program or above it
}  // namespace assets

}  // namespace eng
