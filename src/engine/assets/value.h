#pragma once

#include "engine/core/registry.h"

namespace eng {

// Fills a field from an attribute, as scenes and settings write it: "true", "0.3", "STORM", "0 120" for places and
// colours. In lists numbers stand apart by spaces, texts and places by `|`; `none` keeps one place as it is. Throws
// Error with what does not fit. Links, events and records are the caller's.
void readValue(const Field&, std::string_view text);

std::vector<std::string_view> split(std::string_view text, char at);  // trimmed; at a space: no empty parts

bool fitsPattern(std::string_view name, std::string_view pattern);  // `*`: any letters

}  // namespace eng
