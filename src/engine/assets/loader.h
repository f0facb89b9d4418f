#pragma once

#include "engine/assets/asset.h"

namespace eng {

// How files become assets of one type. Each folder of the engine adds its own, in a static initialiser: pictures,
// sounds, scenes. `load` gets the bytes and the bundle they came from, for what else stands beside them; it throws
// Error with what is wrong, and the engine then logs the file's name and takes the stand-in. `standIn` never fails.
// What they return belongs to the bundle.
struct AssetLoader {
  const std::type_info* type;
  std::vector<std::string_view> endings;  // ".png", ".jpg"; the first that exists counts
  Thing* (*load)(std::string_view name, std::string_view bytes, Bundle& from);
  Thing* (*standIn)(std::string_view name);  // none: a missing one is none, with a log line
  // The root element of this type's ".xml" files, as "Sound". An element of that name in the folder's stand_ins.xml
  // describes a stand-in: `load` gets its text, as `<Sound name="coin_fall" length="0.8"/>`.
  std::string_view element{};
  static int add(AssetLoader);
};

namespace assets {
// By name as scenes write it: "lantern_1" in that folder's bundle, "common/plate" in another. Never none for a type
// that has a stand-in.
Ref<Thing> find(std::string_view folder, std::string_view name, const std::type_info& type);
Ref<Thing> find(Bundle& from, std::string_view name, const std::type_info& type);

// All that fit a pattern ("fish_*"), numbers sorted by value. When none does: `count` stand-ins, or 10.
std::vector<Ref<Thing>> matching(std::string_view folder, std::string_view pattern, const std::type_info& type,
                                 int count = 0);
std::vector<Ref<Thing>> matching(Bundle& from, std::string_view pattern, const std::type_info& type, int count = 0);

std::string readFile(std::string_view path);  // below assets/; throws when it is missing or leaves the folder
bool hasFile(std::string_view path);          // without listing the folder
std::vector<std::string> folders();           // all of them, those of open archives too
std::string& root();                          // where assets/ is; found beside the program or above it

// For `load` of a type whose ".xml" files hold nothing but its FIELDS, as FrameClip.
Thing* fromFields(std::string_view name, std::string_view bytes, Bundle& from);

// An attribute of the first element in `xml`: enough to read a described stand-in.
double number(std::string_view xml, std::string_view attribute, double otherwise);
}  // namespace assets

}  // namespace eng
