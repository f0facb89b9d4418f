/*
 * Gives the common loader this game's way of reading a level, so that its scripts pass through
 * ReadLevel.
 */
#include "games/fish/brindor3/rules/level_fish.h"
#include "games/fish/common/stage/assets_loader.h"

namespace Brindor3::Fish {

class ScriptLoader : public BD2Plus_AssetsLoader {
 protected:
  std::vector<FishPlan> read(std::string_view script) const override { return ReadLevel(script); }
};

}  // namespace Brindor3::Fish

REGISTER_COMPONENT(Brindor3::Fish::ScriptLoader)
