#pragma once

#include "games/fish/common/forts/flame_bonus_controller.h"
#include "games/fish/zanqui/forts/fort_system.h"

// The two bonuses that are a cannon of the fort.

namespace BD2PlusZQ {

// The item slot's one laser shot, which only the player's own seat is told of. Its banner comes with the result.
class BD2Plus_LaserBonusController : public BonusController {
 public:
  void CreateLaser();

  void Begin(const BlastResultInfo&, FishBase*) override {}
  void UpdateState(const BlastResultInfo&) override;
  void Cleanup() override;
  void Cleanup(int32_t player) override;

  FIELDS_ON(BonusController, m_UISystem)

 private:
  Routine EndNotificationInternal(int32_t win);
  int32_t seat() const { return forts().localUser().ID; }
  void forget();

  Ref<BD2Plus_UISystem> m_UISystem;
  bool m_isAwaited = false;
};

class BD2Plus_FlameBonusController : public fish::BD2Plus_FlameBonusController {
 public:
  FIELDS_ON(fish::BD2Plus_FlameBonusController, m_UISystem)

 protected:
  int32_t cannonAfterwards(const fish::Fort&) const override;

 private:
  Ref<BD2Plus_UISystem> m_UISystem;
};

}  // namespace BD2PlusZQ
