/*
 * Prepares bosses whose travel comes from an animation and not from a path followed frame by
 * frame. The constructors choose the clips from the plan, and OnSpawned then puts the body at the
 * origin and turns it, which sets the direction of the whole crossing.
 */
#include "games/fish/zanqui/sea/bosses.h"

#include "games/fish/zanqui/sea/roaming.h"
#include "games/fish/zanqui/stage/sounds.h"

namespace BD2PlusZQ {

void AnimatedBoss::ToDelayGetting() {
  fish::Dragon::ToDelayGetting();
  ToggleAnimation(false);
}

Dragon::Dragon(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : AnimatedBoss(plan, system, {"king_dragon", Sfx::SFX_DRAGON_CATCH, Sfx::SFX_BOSS_CATCH, 3}) {
  if (m_Plan.law()) m_crossing = "over_the_middle";
}

void Dragon::OnSpawned() {
  AnimatedBoss::OnSpawned();
  if (!m_Plan.law()) return;
  m_Transform->setPos({});
  // PathType counts quarter turns, so 3 gives 270 degrees.
  m_Transform->setAngles({0, 0, float(m_Plan.law()->PathType) * 90});
}

MonsterFish::MonsterFish(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : AnimatedBoss(plan, system, {"king_monster", OwnSfx::FISH_MONSTER_CATCH, Sfx::SFX_BOSS_CATCH, 2}) {
  // A plan without a law crosses to the right, just as PathType 0 does.
  m_crossing = m_Plan.law() && m_Plan.law()->PathType != 0 ? "left" : "right";
  m_leaveState = "exit";
}

void MonsterFish::OnSpawned() {
  AnimatedBoss::OnSpawned();
  KillAnotherFish(*this, m_FishSystem);
  m_Transform->setPos({});
  m_Transform->setAngles({0, 0, stage().camera->upright()});
  stage().sound->PlaySFX(OwnSfx::FISH_MONSTER_MOVE);
}

void MonsterFish::ToggleAnimation(bool isOn) {
  AnimatedBoss::ToggleAnimation(isOn);
  // Once killed, it stays without its effect even if the animation is switched on again.
  effect().setActive(isOn && !isKilled());
}

void MonsterFish::FadeOut(float duration) {
  AnimatedBoss::FadeOut(duration);
  effect().setActive(false);
}

JellyfishKing::JellyfishKing(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : fish::JellyfishKing(plan, system, {"king_jellyfish", Sfx::SFX_ELE_JELLY_CATCH, Sfx::SFX_BOSS_CATCH, 1}) {}

void JellyfishKing::ToDelayGetting() {
  // Naming FishBase here passes over whatever the nearer base classes do on a catch.
  FishBase::ToGetting();
  ToggleAnimation(false);
}

}  // namespace BD2PlusZQ
