#pragma once

#include "games/fish/brindor4/forts/skill_cannons.h"
#include "games/fish/common/forts/aimed_fort.h"

namespace Brindor4::Player {

// What a seat shows of the skill that it has taken up: light that turns behind the cannon, and for a moment its name.
class SkillSign : public Component {
 public:
  int32_t skill = 0;
  void Launch(bool isActive);
  FIELDS(skill, m_name, m_Lights, m_Title, m_Camera)

 protected:
  void onCreate() override;

 private:
  Routine showTitle();

  int32_t m_name = 0;  // the number of its text
  Ref<Object> m_Lights, m_Title;
  Ref<BD2Plus_CameraManager> m_Camera;
};

// Fires plain bullets until its player chooses a skill: lightning, or bullets that follow their fish. Awards borrow it.
class Fort : public AimedFort {
 public:
  void SwitchSkill(int32_t skill);  // the active one: back to plain bullets
  bool isFree() const { return ActiveCannon() <= Focused && LockStatus() == 0; }  // no award has it
  const CannonBase& skill(int32_t type) const { return *cannon(type); }
  FocusTarget& target() { return *m_target; }
  Crosshair& crosshair() const { return *m_Crosshair; }

  using AimedFort::ChangeCannon;
  void ChangeCannon(int32_t cannon) override;
  Vec2 GetPullbackPosition() override;
  bool keepsPace() const override { return true; }
  bool aimsAlongTheEdge() const override { return true; }

  FIELDS_ON(AimedFort, m_Crosshair, m_Signs)

 protected:
  std::vector<std::unique_ptr<CannonBase>> makeCannons() override;
  int32_t nextCannon() const override { return Fast; }
  void resetAim(int32_t) override;
  const std::vector<int32_t>& bulletsPerSecond() const override;
  void updateLocal(float deltaTime) override;
  void aimAndShoot() override;
  void OnShootSuccess(int32_t cannon) override;
  bool checkIdle(float) override { return false; }

 private:
  Ref<Crosshair> m_Crosshair;  // its player's
  std::vector<Ref<SkillSign>> m_Signs;
  std::optional<FocusTarget> m_target;
};

}  // namespace Brindor4::Player
