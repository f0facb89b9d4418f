/*
 * Plays the tiger shark's clip by elapsed time and lets the frame shown decide everything else:
 * where the hit areas lie, when they count and when the whirlpools open. TigerAnimation adds up
 * the time, which Sync can set for a shark already under way. TigerShark::UpdateMoving reads the
 * frame and takes each step once, by two flags that OnSpawned resets.
 */
#include "games/fish/brindor2_plus/tiger_shark.h"

#include "games/fish/common/sea/fish_system.h"

REGISTER_COMPONENT(BD2Plus::TigerAnimation)

namespace BD2Plus {

using namespace fish;

void TigerAnimation::ResetToBeginning() {
  BD2Plus_FishSpriteAnimation::ResetToBeginning();
  m_iTotalTime = 0;
}

void TigerAnimation::onUpdate() {
  if (!isPlaying()) return;
  m_iTotalTime += frameTime();
  // Rounds down: at 20 frames a second 0.53 s gives 10.6, so frame 10 stays until 0.55 s.
  const auto frame = int32_t(m_iTotalTime * float(m_FPS));
  if (frame == currentFrame()) return;
  goTo(frame);
  if (isPlaying()) placeColliders();
}

void TigerAnimation::placeColliders() {
  // Needs ascending indexes. With layouts at 0, 10 and 20, frame 12 finds 20 and uses the one
  // before it, 10; from frame 20 on nothing moves.
  auto next = std::ranges::find_if(m_vecColliderInfo, [this](const auto& one) { return one.index > currentFrame(); });
  if (next == m_vecColliderInfo.end()) return;
  const std::vector<Vec2>& places = (next == m_vecColliderInfo.begin() ? next : next - 1)->collidersPos;
  // Colliders beyond the listed places share the last one, so a layout needs at least one place.
  for (size_t i = 0; i < m_vecTfColliders.size(); ++i)
    m_vecTfColliders[i]->setPos(vec3(places.at(std::min(i, places.size() - 1))));
}

void TigerShark::OnSpawned() {
  BossBase::OnSpawned();
  ToggleCollision(false);
  m_bSetCollider = m_bShowDisappearEfft = false;
  after(0.1f, {this, [this] {
    stage().sound->PlaySFX(Sfx::TIGER_SHARK_OUT);
    openSwirl("swirlPosition/appear");
  }});
}

void TigerShark::Sync(float syncTime) {
  BossBase::Sync(syncTime);
  // Synced at 12 s, a shark that started at 9 s is 3 s into its clip; a start still ahead counts
  // as 0.
  if (isSpawned()) dynamic_cast<TigerAnimation&>(sprite()).seek(std::max(0.f, syncTime - Info().StartTime));
}

void TigerShark::ToggleAnimation(bool isOn) {
  BossBase::ToggleAnimation(isOn);
  if (m_aniEfft) m_aniEfft->setEnabled(isOn);
}

void TigerShark::UpdateMoving(float gameTime) {
  constexpr int32_t kFirstFrameToHit = 10;
  BossBase::UpdateMoving(gameTime);
  if (!isSpawned()) return;
  // With 200 frames at 20 a second, hits count from frame 10, the second whirlpool opens at 160,
  // and at 180 the hits end and the shark fades.
  const int32_t frame = sprite().currentFrame(), last = sprite().frameCount(), second = sprite().m_FPS;
  if (frame >= kFirstFrameToHit && !std::exchange(m_bSetCollider, true)) ToggleCollision(true);
  if (!m_bSetCollider || frame < last - 2 * second) return;
  if (!std::exchange(m_bShowDisappearEfft, true)) openSwirl("swirlPosition/disappear");
  if (frame < last - second || hitAreas().empty()) return;
  ToggleCollision(false);
  sprite().FadeOut(1);
}

void TigerShark::openSwirl(std::string_view point) {
  constexpr float kShown = 2, kFades = 0.5f;
  const Vec2 at = vec2(m_Transform->find(point)->worldPos());
  const Ref<BD2Plus_SpriteAnimation> swirl = m_aniEfft =
      stage().effects->Create("tiger_swirl", at, 0, kShown + kFades).get<BD2Plus_SpriteAnimation>();
  swirl->setEnabled(true);
  swirl->ResetAlpha(0);
  swirl->FadeIn(0.2f);
  // The fade begins at 2 s and takes 0.5 s, which fills the 2.5 s the effect was created for.
  tween::call(swirl, kShown, {swirl.get(), [swirl] { swirl->FadeOut(kFades); }});
}

}  // namespace BD2Plus
