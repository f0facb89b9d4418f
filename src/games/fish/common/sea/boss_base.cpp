/*
 * Plays the end of a boss: caught, it trembles on the spot, then bursts into coins, announces its
 * win and vanishes. Dragon and JellyfishKing add their own motion and light to this. m_locksHome
 * records that this fish holds the lock on the home button; whichever of ToDying() and
 * OnDespawned() comes first clears it, so the lock is passed on or released once.
 */
#include "games/fish/common/sea/boss_base.h"

#include <algorithm>

#include "games/fish/common/sea/fish_system.h"

namespace fish {

bool BossBase::paysItself() const { return m_FishSystem.paysBossItself(m_BlastData.BulletType); }

// The base goes first: entering DEAD may despawn the fish and so release the home button. Then the
// claim is marked and its token ended.
void BossBase::Release() {
  FishBase::Release();
  m_claim.isReleased = true;
  m_claim.endToken();
}

// A killed boss can't be set moving again, whoever asks.
void BossBase::ToggleAnimation(bool isOn) { FishBase::ToggleAnimation(isOn && !isKilled()); }

void BossBase::ToDelayGetting() {
  FishBase::ToDelayGetting();
  ToggleCollision(false);
}

void BossBase::ToGetting() {
  FishBase::ToGetting();
  // Kept until the banner takes over the unlocking, or until the fish leaves without reaching its
  // death.
  m_locksHome = m_BlastData.IsLocal && paysItself();
  if (m_locksHome) stage().ui->LockHomeBtn();
  if (m_manner.caught) PlaySFX(*m_manner.caught);
  ToggleAnimation(false);
  _shakingTime = Clock::real();
  _originPosition = vec2(m_Transform->pos());
}

void BossBase::UpdateGetting(float gameTime) {
  // Measured by the real clock, while the offset follows the game's. Each offset is added to the
  // place of the catch, so the trembling doesn't drift.
  if (Clock::real() - _shakingTime >= m_manner.trembling.duration) return Die();
  m_Transform->setPos(vec3(_originPosition + m_manner.trembling.offsetAt(gameTime)));
}

void BossBase::ToDying() {
  burstIntoCoins();
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOSS_EXPRO);
  if (m_BlastData.IsLocal && !stage().data->isLowQuality()) stage().camera->Blur(position());
  PlaySFX(m_manner.dies);
  if (paysItself()) {
    m_claim.at = position();
    const Callback<void()> unlock{stage().ui.get(), &BD2Plus_UISystem::UnlockHomeBtn};
    // The exchange must come before vanish(): a Dragon enters DEAD there at once, and
    // OnDespawned() would otherwise unlock the button while the banner is still up.
    stage().notifier->ShowBossBonus(m_manner.banner, m_BlastData, m_claim,
                                    std::exchange(m_locksHome, false) ? unlock : Callback<void()>([] {}));
  }
  vanish();
}

void BossBase::burstIntoCoins() {
  const auto bursts = [step = m_manner.coinStep](int area) {
    // A step of 3 picks areas 0, 3, 6; a step of 0 picks 0, 1, 3, 5.
    return step ? area % step == 0 : area == 0 || area % 2 == 1;
  };
  const Ref<Object> points = m_Transform->find("coinEffect");
  // An object that has a "coinEffect" child bursts at each point below it, and coinStep is not
  // asked.
  for (const Ref<Object>& point : (points ? points : identifier()->colliders)->children())
    if (points || bursts(int(point->index()))) stage().effects->CreateBossCoinEffect(vec2(point->worldPos()));
}

// Since this ends in DEAD, a boss that fades through Leave() is gone for good as well.
void BossBase::FadeOut(float duration) {
  sprite().FadeOut(duration, {this, [this] { enter(State::DEAD); }});
}

void BossBase::OnDespawned() {
  if (std::exchange(m_locksHome, false)) stage().ui->UnlockHomeBtn();
}

// --- the dragon

void Dragon::OnSpawned() {
  BossBase::OnSpawned();
  if (const PathScript::LinePath* line = m_Plan.line()) {
    m_Transform->setPos(vec3(line->PtArray.front()));
    m_Transform->setAngles({0, 0, UpAngle(line->PtArray.back() - line->PtArray.front()) + 90});
  }
  ToggleAnimation(true);
  // Starts the crossing at its first frame, whatever the clock says now.
  Sync(Info().StartTime);
}

void Dragon::ToGetting() {
  BossBase::ToGetting();
  // The base has just raised it to the top layer.
  sprite().SetOrder(m_layerOrder);
}

void Dragon::Sync(float syncTime) {
  if (!isSpawned()) return;
  // The position is a share of the clip: 3 seconds after the start, a clip of 12 begins at 0.25.
  animator().play(m_crossing, std::max(0.f, syncTime - Info().StartTime) / animator().lengthOf(m_crossing));
  // Applies the new pose now, not at the next frame.
  animator().step(0);
}

void Dragon::ToggleAnimation(bool isOn) {
  BossBase::ToggleAnimation(isOn);
  animator().setEnabled(isOn && !isKilled());
}

// Doesn't call the base, so the path's motion is not used. A clock set back to the start hides the
// dragon again; otherwise it stays until its animator reaches the leaving state.
void Dragon::UpdateMoving(float gameTime) {
  if (gameTime <= Info().StartTime)
    enter(State::IDLE);
  else if (animator().state().name == m_leaveState)
    enter(State::DEAD);
}

// --- the jellyfish king

void JellyfishKing::UpdateMoving(float gameTime) {
  constexpr float kSwell = 1.4f, kPulse = 3, kCallEvery = 8;
  BossBase::UpdateMoving(gameTime);
  // The base may just have despawned it, and the lantern is read from its object.
  if (!isSpawned()) return;
  m_shineTick += Clock::dt();
  // Rises from 1 to 2.4 at 1.4 seconds, sinks back to 1 at 2.8 and rests there until the pulse
  // restarts at 3.
  const float light = std::max(1.f, 1 + kSwell - std::abs(m_shineTick - kSwell));
  if (m_shineTick >= kPulse) m_shineTick = 0;
  const Vec2 lantern = vec2(identifier()->colliders->children().at(0)->worldPos());
  stage().effects->lightMask().SetLightMask(LightMask::kKing, lantern, light);

  // The timer belongs to the fish system, so the pause between calls carries over from one king to
  // the next.
  float& sinceCall = m_FishSystem._moveAudioTimer += _deltaTime;
  if (sinceCall < kCallEvery) return;
  sinceCall = 0;
  stage().sound->PlaySFX(Sfx::JELLY_KING_MOVE);
}

void JellyfishKing::OnDespawned() {
  BossBase::OnDespawned();
  stage().effects->lightMask().ResetLightMask();
}

}  // namespace fish
