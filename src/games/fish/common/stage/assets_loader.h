#pragma once

#include "engine/engine.h"
#include "games/fish/common/rules/roster.h"

namespace fish {

// The scripts of a game's levels, each known by its file's name.
class BD2Plus_AssetsLoader : public Component {
 public:
  virtual std::vector<FishPlan> LoadScript(const std::string& scriptName);  // throws when there is none

  FIELDS(levelScripts)

 protected:
  virtual std::vector<FishPlan> read(std::string_view script) const;

  const std::string& text(const std::string& scriptName) const;

 private:
  std::vector<Ref<TextAsset>> levelScripts;
};

}  // namespace fish
