#pragma once

#include "engine/engine.h"
#include "games/fish/common/rules/path_script.h"

namespace fishing {

// The scripts of a game's levels, each known by its file's name.
class BD2Plus_AssetsLoader : public Component {
 public:
  PathScript::Paths LoadScript(const std::string& scriptName) const;  // throws when there is none

  FIELDS(levelScripts)

 private:
  std::vector<Ref<TextAsset>> levelScripts;
};

}  // namespace fishing
