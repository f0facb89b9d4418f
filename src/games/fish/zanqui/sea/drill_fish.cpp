/*
 * Swims until it is caught, then works off a number of attacks. Each bounce ends a stretch,
 * reports the fish along it through onAttack and uses up one attack. chooseAttack then picks the
 * state from what is left, and the last state takes the fish to the origin, where its death clip
 * ends in the explosion.
 */
#include "games/fish/zanqui/sea/drill_fish.h"

#include "games/fish/zanqui/stage/effects.h"
#include "games/fish/zanqui/stage/sounds.h"

namespace BD2PlusZQ {

constexpr float kDrillLength = 50;

void Drillfish::OnSpawned() {
  RoamingFish::OnSpawned();
  toggleMark(!stage().data->isLowQuality());
  _activeState = MOVE;
}

void Drillfish::ToGetting() {
  RoamingFish::ToGetting();
  // The place and angle come from the hit's data and not from where the fish happens to swim here.
  m_Transform->setPos(vec3(StartOf(m_BlastData.Hit)));
  m_Transform->setAngles({0, 0, AngleOf(m_BlastData.Hit)});
}

void Drillfish::StartAttack(int32_t times) {
  OnGet();
  _atkTimes = times;
  _startPos = position();
  chooseAttack();
}

void Drillfish::chooseAttack() {
  // The drill states are used as offsets from CANNON_DRILL, so they must keep the order of
  // ATTACK01 to ATTACK03.
  const auto due = ENUM_BEHAVIOR_STATE(ATTACK01 + GetDrillState(_atkTimes) - CANNON_DRILL);
  // The new state is stored either way, but a clip that already suits it runs on without a
  // restart.
  if (std::exchange(_activeState, due) == due) return;
  if (due != ATTACK03) return playClip(due == ATTACK01 ? "roll" : "pitch");
  Face(*m_Transform, position() * -1);
  tween::move(m_Transform, {}, 0.75f).onDone({this, [this] {
    // NONE stops the trail and the hit effects while the death clip plays.
    _activeState = NONE;
    playClip("death", {this, &Drillfish::FinishAtk03});
  }});
}

void Drillfish::UpdateGetting(float gameTime) {
  constexpr float ATK01_SPD = 1200, ATK02_SPD = 800, CAMERA_FORCE = 8;
  // Until StartAttack sets another state, a caught fish swims on as before.
  if (_activeState == MOVE) return UpdateMoving(gameTime);
  if (_activeState == NONE) return;
  showEffects();
  if (_activeState == ATTACK03) return;
  const float step = (_activeState == ATTACK01 ? ATK01_SPD : ATK02_SPD) * Clock::dt();
  if (const auto heading = Ricochet(*m_Transform, step, kDrillLength, *stage().camera, CAMERA_FORCE)) bounce(*heading);
}

void Drillfish::bounce(Vec2 heading) {
  constexpr float ATK_RANGE = 75;
  const Vec2 back = HeadingOf(*m_Transform) * -1;
  const float stretch = Length(position() - _startPos);
  // The lane is searched backwards from the bounce to the start of the stretch. This must come
  // before Face and the new _startPos, which wipe out both its direction and its length.
  if (onAttack) onAttack(m_attacksDone++, m_FishSystem.fishInLane(position(), ATK_RANGE, back, stretch), false);
  --_atkTimes;
  Face(*m_Transform, heading);
  _startPos = position();
  PlaySFX(OwnSfx::SFX_DRILL_BOUND);
  chooseAttack();
}

void Drillfish::showEffects() {
  constexpr float GHOST_EFFECT_INTERVAL = 0.1f, HIT_EFFECT_INTERVAL = 0.1f;
  BD2Plus_EffectManager& effects = *stage().effects;
  if ((_ghostEffectTimer += Clock::dt()) >= GHOST_EFFECT_INTERVAL) {
    effects.Create("ghostSprite", position(), m_Transform->angles().z)
        .get<GhostSprite>()
        ->Apply(*m_Transform->get<SwimmingImage>());
    // In low quality the timer restarts at -0.1, so a ghost comes every 0.2 seconds and not every
    // 0.1.
    _ghostEffectTimer = stage().data->isLowQuality() ? -GHOST_EFFECT_INTERVAL : 0;
  }
  if ((_hitEffectTimer += Clock::dt()) < HIT_EFFECT_INTERVAL) return;
  const Vec2 heading = HeadingOf(*m_Transform);
  const std::vector<FishHit> hits = m_FishSystem.Cast(position(), 0, heading * kDrillLength);
  if (hits.empty()) return;
  effects.Create("drillHitEffect", position() + heading * hits.front().distance, 0, 2);
  // Only a hit restarts the wait. With nothing ahead, the cast is repeated each frame until it
  // meets a fish.
  _hitEffectTimer = 0;
}

void Drillfish::FinishAtk03() {
  constexpr float kRange = 60;
  stage().effects->Create("drillBoomEffect", position(), 0, 5);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  if (onAttack) onAttack(m_attacksDone, m_FishSystem.fishInBlast(position(), kRange), true);
  PlaySFX(OwnSfx::SFX_DRILL_DEATH);
  Die();
}

void Drillfish::ToDying() {
  constexpr float kFades = 2.5f;
  FadeOut(kFades);
  // DEAD waits as long as the fade lasts, so that the fade can be seen to its end.
  after(kFades, {this, [this] { enter(State::DEAD); }}).clock(By::Real);
}

}  // namespace BD2PlusZQ
