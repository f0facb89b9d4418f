#pragma once

#include "engine/engine.h"
#include "games/fish/common/rules/roster.h"

namespace fishing {

// The scripts of a game's levels, each known by its file's name.
class BD2Plus_AssetsLoader : public Component {
 public:
  std::vector<FishPlan> LoadScript(const std::string& scriptName) const;  // throws when there is none

  FIELDS(levelScripts)

 protected:
  virtual std::vector<FishPlan> read(std::string_view script) const;

 private:
  std::vector<Ref<TextAsset>> levelScripts;
};

}  // namespace fishing
