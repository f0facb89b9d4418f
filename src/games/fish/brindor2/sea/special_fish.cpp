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
  playClip("get");
  ShowAward(BD2Plus_AwardManager::TEXT_PINK);
  after(kStruggles, {this, &CannonCrab::Die});
}

// --- the bomb crab

constexpr float kWaits = 2, kMostPatience = 10, kExplodesByItself = 120;

void BD2_fishBombHnd::OnSpawned() {
  FishBase::OnSpawned();
  m_iBombPosIdx = 0;
}

void BD2_fishBombHnd::OnDespawned() {
  if (const Ref<Object> circle = std::exchange(m_circle, {})) stage().effects->Recycle(circle);
}

void BD2_fishBombHnd::ToGetting() {
  FishBase::ToGetting();
  playClip("get");
  m_circle = stage().effects->Create("bomb_range", position(), stage().camera->upright());
  showCircle(false);
  tween::scale(m_Transform, Uniform(1.3f), 0.5f).ease(Ease::OutBack);
  after(kExplodesByItself, {this, [this] { doExplo(true); }});
}

void BD2_fishBombHnd::showCircle(bool hasBomb) {
  constexpr float kOfOthers = 0.45f;
  m_circle->setActive(true);
  m_circle->setScale(Uniform(0));
  tween::scale(m_circle, Uniform(1), 0.4f).ease(Ease::OutBack);
  m_circle->get<Image>()->color.a = m_BlastData.IsLocal ? 1 : kOfOthers;
  m_circle->find("Bomb")->setActive(hasBomb);
  m_circle->find("Number")->get<Label>()->text = std::to_string(std::max(1, m_iBombPosIdx));
}

void BD2_fishBombHnd::shootBomb(Vec2 to, int32_t thrown, Callback<void()> ready) {
  constexpr float kFlight = 1;
  if (!m_circle) return;
  m_ready = std::move(ready);
  m_forced.kill();
  m_forced = after(kMostPatience, {this, &BD2_fishBombHnd::arrived});
  const bool isFirst = thrown <= 0;
  m_iBombPosIdx = thrown + 1;
  if (!isFirst) m_circle->setPos(m_Transform->pos());
  showCircle(!isFirst);
  tween::move(m_circle, vec3(isFirst ? Vec2{} : to), kFlight).ease(Ease::InOutQuad);
  if (isFirst) tween::move(m_Transform, {}, kFlight).ease(Ease::InOutQuad);
  tween::turn(m_Transform, {0, 0, 720}, kFlight).relative();
  after(kFlight + kWaits, {this, &BD2_fishBombHnd::arrived});
}

void BD2_fishBombHnd::arrived() {
  m_forced.kill();
  if (const Callback<void()> ready = std::exchange(m_ready, {})) ready();
}

void BD2_fishBombHnd::doExplo(bool isLastOnce) {
  if (!isSpawned()) return;
  stage().effects->Create("bomb_blast", BombEffectPos());
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  PlaySFX(Sfx::SFX_BONUS_BOMB_BURST);
  if (isLastOnce) return Die();
  if (m_circle) m_circle->setActive(false);
}

}  // namespace BD2
