#pragma once

#include "games/fish/brindor4/forts/skill_cannons.h"
#include "games/fish/common/forts/aimed_fort.h"

namespace Brindor4::Player {

// Fires plain bullets until its player chooses a skill: lightning, or bullets that follow their fish. Awards borrow it.
class Fort : public AimedFort {
 public:
  void SwitchSkill(int32_t skill);  // the active one: back to plain bullets
  bool isFree() const { return ActiveCannon() <= Focused && LockStatus() == 0; }  // no award has it
  const CannonBase& skill(int32_t type) const { return *cannon(type); }
  FocusTarget& target() { return *m_target; }
  Crosshair& crosshair() const { return *m_Crosshair; }

  Vec2 GetPullbackPosition() override;
  bool keepsPace() const override { return true; }

  FIELDS_ON(AimedFort, m_Crosshair)

 protected:
  std::vector<std::unique_ptr<CannonBase>> makeCannons() override;
  int32_t nextCannon() const override { return Fast; }
  const std::vector<int32_t>& bulletsPerSecond() const override;
  void updateLocal(float deltaTime) override;
  void aimAndShoot() override;
  void OnShootSuccess(int32_t cannon) override;
  bool checkIdle(float) override { return false; }

 private:
  Ref<Crosshair> m_Crosshair;  // its player's
  std::optional<FocusTarget> m_target;
};

}  // namespace Brindor4::Player
