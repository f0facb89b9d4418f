/*
 * Finds a level's script by name and turns its JSON into fish plans, parsing anew at each load.
 */
#include "games/fish/common/stage/assets_loader.h"

REGISTER_COMPONENT(fish::BD2Plus_AssetsLoader)

namespace fish {

std::vector<FishPlan> BD2Plus_AssetsLoader::LoadScript(const std::string& scriptName) { return read(text(scriptName)); }

const std::string& BD2Plus_AssetsLoader::text(const std::string& scriptName) const {
  for (const Ref<TextAsset>& script : levelScripts)
    if (script->name == scriptName) return script->text;
  throw Error("failed to load script - " + scriptName);
}

// Apart from the lookup, so that a derived loader can read another format and keep the search by
// name.
std::vector<FishPlan> BD2Plus_AssetsLoader::read(std::string_view script) const {
  return FishOf(PathScript::PathFactor::LoadScriptByJSON(script));
}

}  // namespace fish
