#pragma once

#include "engine/assets/loader.h"

namespace eng {

// How the assets of one class are found among a bundle's files: by the loader that was added for it, or, for classes
// that are nothing but fields, by the root element.
struct AssetKind {
  AssetLoader how;
  bool data = false;

  static AssetKind of(const std::type_info&);  // throws Error for what is no asset

  // An XML file says itself what it holds. What nobody claims is a text; by its name every file can be read as one.
  bool takes(std::string_view root, bool byName) const;
};

std::string_view rootOf(std::string_view xml);  // the name of the document's one element, quickly
bool isData(std::string_view element);          // a registered class that is an asset

}  // namespace eng
