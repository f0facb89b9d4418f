#include "games/fish/common/ui/ui_system.h"

namespace Brindor3::UI {

// The way out is open at any time: the server pays what is left of a bonus to a player who goes.
class UISystem : public fish::BD2Plus_UISystem {
 public:
  void LockHomeBtn() override {}
};

}  // namespace Brindor3::UI

REGISTER_COMPONENT(Brindor3::UI::UISystem)
