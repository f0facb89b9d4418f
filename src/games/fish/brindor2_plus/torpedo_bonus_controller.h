#pragma once

#include "games/fish/brindor2_plus/drag_panel.h"
#include "games/fish/common/forts/bonus_controller.h"

namespace BD2Plus {

// The torpedo crab takes the fort's place. Its player has fifteen seconds to say where the torpedo comes down.
class BD2Plus_TorpedoBonusController : public fish::FishBonusController {
 public:
  BD2Plus_TorpedoBonusController();
  void SyncShoot(const fish::SyncBulletData&) override;
  FIELDS_ON(FishBonusController, m_PlayerDragPanel)

 protected:
  bool isCarriedBy(fish::Kind kind) const override { return kind == fish::Kind::FISH_BONUS_TORPEDO_CRAB; }
  void create(Info&, const fish::BlastResultInfo&) override;
  void update(Info, const fish::BlastResultInfo&) override;
  void close(const Info&) override;

 private:
  Routine WaitNotificationFinished(int32_t code);
  Routine ShootInternal(int32_t code, Vec2 worldPos);
  void endAiming();
  void CreateTorpedoDown(Vec2 position, bool isLocal);

  Ref<PlayerDragPanel> m_PlayerDragPanel;
  Run m_step;  // of the player's own torpedo
};

}  // namespace BD2Plus
