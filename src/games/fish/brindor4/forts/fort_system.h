#pragma once

#include "games/fish/brindor4/ui/bet_level_menu.h"
#include "games/fish/brindor4/ui/warning_handler.h"
#include "games/fish/common/forts/fort_system.h"

namespace Brindor4::Player {

using namespace fish;

// This game's numbers and templates of bullets, and why the player may not shoot.
class FortSystem : public BD2Plus_FortSystem {
 public:
  const Weapons& weapons() const override;
  bool CheckShoot(int32_t cannon) override;
  int32_t firstBonusCode(const BlastResultInfo&, int32_t award) const override;
  void onBonusTrouble(BonusTrouble, int32_t code) const override;

  FIELDS_ON(BD2Plus_FortSystem, m_BetLevelMenu, m_Warnings)

 protected:
  void onStart() override;
  std::string_view shapeOf(int32_t bulletType, bool isLocal) const override;
  HitData hitData(const BulletBase&, const std::vector<int16_t>&) const override { return {}; }
  bool bulletsLockHome() const override { return false; }
  void OnError(BulletBase&) override;

 private:
  Ref<UI::UIBetLevelMenu> m_BetLevelMenu;
  Ref<UI::WarningHandler> m_Warnings;
};

}  // namespace Brindor4::Player
