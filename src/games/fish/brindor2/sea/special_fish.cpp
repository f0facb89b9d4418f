#include "games/fish/brindor2/sea/special_fish.h"

namespace BD2 {

void FeatureFish::OnSpawned() {
  SmallFish::OnSpawned();
  mark(true);
}

void FeatureFish::mark(bool isOn) {
  m_Transform->find(m_feature == eFishKind::Flash_Fish ? "wind" : "lightning")->setActive(isOn);
}

void CannonCrab::ToGetting() {
  constexpr float kStruggles = 1;
  FishBase::ToGetting();
  PlayClip("get");
  ShowAward(BD2Plus_AwardManager::TEXT_PINK);
  after(kStruggles, {this, &CannonCrab::Die});
}

// --- the bomb crab

constexpr float kWaits = 2, kMostPatience = 10, kExplodesByItself = 120;

void BD2_fishBombHnd::OnSpawned() {
  FishBase::OnSpawned();
  circle().setActive(false);
  circle().setPos({});
  m_iBombPosIdx = 0;
}

void BD2_fishBombHnd::ToGetting() {
  FishBase::ToGetting();
  PlayClip("get");
  circle().setActive(true);
  tween::scale(m_Transform, Uniform(1.3f), 0.5f).ease(Ease::OutBack);
  after(kExplodesByItself, {this, [this] { doExplo(true); }});
}

void BD2_fishBombHnd::shootBomb(Vec2 to, Callback<void()> ready) {
  constexpr float kFlight = 1;
  if (!isSpawned()) return;
  m_ready = std::move(ready);
  m_forced.kill();
  m_forced = after(kMostPatience, {this, &BD2_fishBombHnd::arrived});
  const Vec2 target = m_iBombPosIdx++ == 0 ? Vec2{} : to;
  Sequence()
      .then(tween::move(m_Transform, vec3(target), kFlight).ease(Ease::InOutQuad))
      .with(tween::turn(m_Transform, {0, 0, 720}, kFlight).relative())
      .wait(kWaits)
      .onDone({this, &BD2_fishBombHnd::arrived});
}

void BD2_fishBombHnd::arrived() {
  m_forced.kill();
  if (const Callback<void()> ready = std::exchange(m_ready, {})) ready();
}

void BD2_fishBombHnd::doExplo(bool isLastOnce) {
  if (!isSpawned()) return;
  stage().effects->Create("bomb_blast", position());
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  PlaySFX(Sfx::SFX_BONUS_BOMB_BURST);
  if (isLastOnce) Die();
}

}  // namespace BD2
