/*
 * Settles what a catch looks like for small, big, hero and bomb fish. For big fish and heroes
 * IsOrdinary splits the way: an ordinary catch gets the full show, any other ends at once.
 * Overrides that call FishBase by name leave out the steps of the classes between.
 */
#include "games/fish/zanqui/sea/ordinary_fish.h"

#include "games/fish/common/sea/fish_system.h"
#include "games/fish/zanqui/stage/sounds.h"

namespace BD2PlusZQ {

Vec2 SmallFish::force() const {
  // The words hold thousandths: 600 and 300 give a force of (0.6, 0.3). Anything longer than 1
  // keeps only its direction, so 3000 and 4000 give (0.6, 0.8).
  const Vec2 force = Vec2{float(m_BlastData.Hit.m_BulletX), float(m_BlastData.Hit.m_BulletY)} * 0.001f;
  return Length(force) > 1 ? unit(force) : force;  // the words may hold a drill fish's place
}

void BigFish::ToGetting() {
  if (!m_BlastData.IsOrdinary) {
    ShowAward(BD2Plus_AwardManager::TEXT_PINK);
    return enter(State::DEAD);
  }
  fish::BigFish::ToGetting();
  stage().sound->PlaySFX(Sfx::SFX_CATCH_BIG_FISH);
  stage().effects->CreateBigFishEffect(position());
}

void HeroFish::ToDelayGetting() {
  FishBase::ToGetting();
  ToggleAnimation(false);
}

void HeroFish::ToGetting() {
  ToDelayGetting();
  // Kinds beyond the princess share her banner but play no hero sound. Up to her, the sound is
  // found by offset, so sounds and kinds must stand in the same order.
  const Kind hero = std::min(Info().Kind, FISH_GOLDEN_HERO_PRINCESS);
  if (hero == Info().Kind) PlaySFX(OwnSfx::HERO_DRAGON_CATCH + (int32_t(hero) - int32_t(FISH_GOLDEN_HERO_DRAGON)));
  stage().effects->Create("heroKilled", position(), 0, 4);
  if (m_BlastData.IsLocal) stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BIG_FISH);
  if (!m_BlastData.IsOrdinary) return Die();
  _notification = stage().notifier->CreateBonusNotification(
      m_BlastData.Player, "hero_fish_" + std::to_string(int32_t(hero)), m_BlastData.IsLocal);
  _notification.SetValue(m_BlastData.Bet, m_BlastData.Odds);
  FadeOut(1);
}

void HeroFish::UpdateGetting(float) {
  // The fish stays only while its banner is rolling; with no banner it dies on the first update.
  if (_notification.get() && _notification.get()->isRolling()) return;
  _notification.End();
  Die();
}

void BonusFishBase::OnSpawned() {
  FishBase::OnSpawned();
  toggleMark(true);
}

void BonusFishBase::ToDelayGetting() {
  FishBase::ToDelayGetting();
  ToggleCollision(false);
}

void BonusFishBase::FadeOut(float duration) {
  FishBase::FadeOut(duration);
  toggleMark(false);
}

void BombFish::FadeOut(float duration) {
  sprite().ResetAlpha(1);
  BonusFishBase::FadeOut(duration);
}

void BombFish::ToGetting() {
  FishBase::ToGetting();
  playClip("get");
}

}  // namespace BD2PlusZQ
