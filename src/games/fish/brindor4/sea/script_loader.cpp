#include "games/fish/brindor4/rules/level_fish.h"
#include "games/fish/common/stage/assets_loader.h"

namespace Brindor4 {

class ScriptLoader : public fish::BD2Plus_AssetsLoader {
 protected:
  std::vector<fish::FishPlan> read(std::string_view script) const override { return ReadLevel(script); }
};

}  // namespace Brindor4

REGISTER_COMPONENT(Brindor4::ScriptLoader)
