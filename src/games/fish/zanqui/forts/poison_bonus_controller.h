#pragma once

#include "games/fish/common/forts/staged_bonus_controller.h"
#include "games/fish/zanqui/forts/fort.h"
#include "games/fish/zanqui/stage/effects.h"

namespace BD2PlusZQ {

// The poison fish sits at its catcher's fort and spits where they touch, or at the middle when ten seconds have passed.
class BD2Plus_PoisonBonusController : public StagedBonusController {
 public:
  BD2Plus_PoisonBonusController();

  void SyncShoot(const SyncBulletData&) override;

  FIELDS_ON(StagedBonusController, m_UISystem, m_AroundScreen)

 protected:
  bool isCarriedBy(Kind kind) const override { return kind == FISH_BONUS_POISON_FISH; }
  void create(Info&, const BlastResultInfo&) override;
  void nextStage(const Info&, const BlastResultInfo&) override;
  void lastStage(const Info&, const BlastResultInfo&) override;
  void close(const Info&) override;

 private:
  Routine countDown();
  Routine clearScreen();
  void endCountdown();
  void Shoot(Vec2 point);
  void spit(const Info&, Vec2 point);

  Ref<BD2Plus_UISystem> m_UISystem;
  Ref<AroundScreen> m_AroundScreen;
  int32_t m_ownCode = 0;  // of the player's next shot
  Run m_countdown;
};

}  // namespace BD2PlusZQ
