#include "games/fish/brindor2/rules/own_sounds.h"
#include "games/fish/common/forts/flame_bonus_controller.h"

namespace BD2 {

// The fire storm, whose win sounds by its size.
class BD2_FireCtrl : public fish::BD2Plus_FlameBonusController {
 protected:
  void settled(int32_t win, int32_t bet) override { stage().sound->PlaySFX(ResultOf(win, bet)); }
  int32_t readyTime(int32_t seconds) const override { return std::max(seconds - 30, 0); }  // with half a minute left
  float rollTime() const override { return 5; }
};

}  // namespace BD2

REGISTER_COMPONENT(BD2::BD2_FireCtrl)
