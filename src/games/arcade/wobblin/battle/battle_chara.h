#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"
#include "engine/motion/skeleton.h"
#include "games/arcade/wobblin/board/audio.h"

namespace wobblin {

// A puppet of the fights: the monkey, or one of his six enemies. Its rig has the poses, and the attacks with all that
// they call up. The rig's keys say when a blow lands ("hit"), when the other one may recover ("end"), and what is
// heard.
class BattleChara : public Component {
 public:
  struct AttackInfo {
    std::string name;   // of the animation
    int32_t m_atk = 1;  // hit points
    FIELDS(name, m_atk)
  };
  Event<std::string> key;  // of an attack

  void Idle();
  void WinPose();
  void OnDamage();
  Routine EndDamage(bool isDead);  // gets up again, or not
  Routine HuLuHited();             // is drawn into the gourd
  Routine Attack(std::string name);
  void setInFront(bool be) { m_panel->depth = be ? m_attackDepth : 0; }

  const std::vector<AttackInfo>& AttackList() const { return m_attackList; }
  FIELDS(audio, m_body, m_panel, m_sparks, m_attackList, m_hitSound, m_diedSound, battleDelayToIdleTime)

 protected:
  void onStart() override;

 private:
  static constexpr int m_attackDepth = 1;
  Routine once(std::string pose);

  Ref<Wobblin_Audio> audio;
  Ref<Skeleton> m_body;
  Ref<Panel> m_panel;
  Ref<Particles> m_sparks;
  std::vector<AttackInfo> m_attackList;
  std::string m_hitSound, m_diedSound;
  float battleDelayToIdleTime = 0.35f;
  int m_hitIndex = 0, m_damage = 0;
};

}  // namespace wobblin
