#include "games/fish/common/stage/assets_loader.h"

REGISTER_COMPONENT(fishing::BD2Plus_AssetsLoader)

namespace fishing {

PathScript::Paths BD2Plus_AssetsLoader::LoadScript(const std::string& scriptName) const {
  for (const Ref<TextAsset>& script : levelScripts)
    if (script->name == scriptName) return PathScript::PathFactor::LoadScriptByJSON(script->text);
  throw Error("failed to load script - " + scriptName);
}

}  // namespace fishing
