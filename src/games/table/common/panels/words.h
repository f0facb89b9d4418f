#pragma once

#include "app/text/localization_system.h"
#include "engine/assets/asset.h"
#include "engine/core/json.h"

namespace table {

// A text of a game's language file, which tells its id: {"SysMsg": [{"1": "id_..."}]}.
inline std::string wordOf(const eng::TextAsset& language, std::string_view group, std::string_view key) {
  return LocalizationSystem::GetLocalizedValue(eng::Json::parse(language.text)[group].at(0)[key].text());
}

}  // namespace table
