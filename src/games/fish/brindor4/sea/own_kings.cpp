#include "games/fish/brindor4/sea/own_kings.h"

#include "engine/motion/skeleton.h"
#include "games/fish/common/sea/fish_system.h"

namespace Brindor4 {

using namespace fish;

void FlyingKing::Leave() {
  King::Leave();
  m_hurries = true;
}

void FlyingKing::UpdateMoving(float gameTime) {
  constexpr float DEF_ESCAPE_TIME_SCALE = 3.5f;
  if (m_hurries) m_ahead += (DEF_ESCAPE_TIME_SCALE - 1) * _deltaTime;
  King::UpdateMoving(gameTime + m_ahead);
}

void FlyingKing::show(Moment moment) {
  if (moment == Moment::Calls && m_call) return stage().sound->PlaySFX(*m_call);
  King::show(moment);
}

// --- the crab

void CrabKing::OnSpawned() {
  KingCrabFish::OnSpawned();
  m_hitTimes = 0;
  for (const Ref<Skeleton>& figure : m_Transform->below<Skeleton>()) figure->clear();
}

void CrabKing::OnHit(bool isLocal) {
  constexpr Claw kClaws[] = {{2, 100, "area_2", "lose_right"}, {1, 50, "area_1", "lose_left"}};
  KingCrabFish::OnHit(isLocal);
  ++m_hitTimes;
  for (const Claw& claw : kClaws)
    if (m_hitTimes > claw.hits && !std::ranges::count(m_lost, claw.track)) return lose(claw);
}

void CrabKing::lose(const Claw& claw) {
  constexpr float kFades = 1;
  m_lost.push_back(claw.track);
  dropHitArea(claw.area);
  for (const Ref<Skeleton>& figure : m_Transform->below<Skeleton>()) {
    figure->play(claw.track, claw.loss, false);
    tween::value(this, 0, kFades, kFades, {this, [figure, claw](float time) {
      if (Track* loss = figure->current(claw.track)) loss->time = time;
    }});
  }
}

void CrabKing::ToGetting() {
  KingCrabFish::ToGetting();
  FishBase::ToggleAnimation(false);
}

void CrystalKing::ToGetting() {
  KingCrystalFish::ToGetting();
  FishBase::ToggleAnimation(false);
}

void CrystalKing::vanish() {
  if (hasBegunPowerup()) PlaySFX(SoundData::SE_POWERUP_EXPLO);
  KingCrystalFish::vanish();
}

}  // namespace Brindor4
