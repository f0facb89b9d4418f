/*
 * Runs a caught fish through a bonus that others steer. StartBonus brings it to its place,
 * EndTutorial readies it, and then spit and NextAttack take turns until FinishAttack. Between
 * these calls it stands still, as only MOVE and DEATH do work each frame.
 */
#include "games/fish/zanqui/sea/poison_fish.h"

#include "games/fish/zanqui/stage/sounds.h"

namespace BD2PlusZQ {

void PoisonFish::OnSpawned() {
  RoamingFish::OnSpawned();
  _activeState = MOVE;
}

void PoisonFish::StartBonus(Vec2 place, Callback<void()> arrived) {
  OnGet();
  _activeState = NONE;
  tween::move(m_Transform, vec3(place), 1).ease(Ease::Linear).onDone(std::move(arrived));
}

void PoisonFish::EndTutorial() {
  // This counts once, after StartBonus; a repeated call finds another state and does nothing.
  if (!isSpawned() || _activeState != NONE) return;
  log::write(log::Info, "END TUTORIAL");
  _activeState = GET;
  m_Transform->setAngles(m_Transform->angles() + Vec3{0, 0, 180});  // from now on its pictures have the head at the top
  playClip("get", {this, &PoisonFish::NextAttack});
}

void PoisonFish::NextAttack() {
  _activeState = WAIT_ATK;
  playClip("wait");
  // The state is set before the call, so a handler already sees isWaiting as true and may spit at
  // once.
  if (onWait) onWait();
}

void PoisonFish::spit(Vec2 target) {
  _activeState = ATK;
  m_Transform->setAngles({0, 0, UpAngle(target - position())});
  playClip("fire1");
}

void PoisonFish::FinishAttack() {
  _activeState = DEATH;
  _timer = 0;
  toggleMark(false);
  playClip("fire2");
  stage().sound->PlaySFX(OwnSfx::SFX_POISON_DEATH);
}

void PoisonFish::UpdateGetting(float gameTime) {
  if (_activeState == MOVE) return UpdateMoving(gameTime);
  if (_activeState != DEATH) return;
  // It makes one full turn a second, thus two before it dies.
  m_Transform->setAngles(m_Transform->angles() + Vec3{0, 0, 360 * Clock::dt()});
  if ((_timer += Clock::dt()) >= 2) Die();
}

}  // namespace BD2PlusZQ
