#pragma once

#include "engine/assets/asset.h"
#include "engine/core/json.h"

namespace table {

// A text of a game's language file: {"SysMsg": [{"1": "..."}]}.
inline std::string wordOf(const eng::TextAsset& language, std::string_view group, std::string_view key) {
  return eng::Json::parse(language.text)[group].at(0)[key].text();
}

}  // namespace table
