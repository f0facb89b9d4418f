#include "games/fish/zanqui/sea/yarnock.h"

#include "games/fish/zanqui/sea/roaming.h"

namespace BD2PlusZQ {

void Yarnock::OnSpawned() {
  constexpr int32_t kFirstCrossing = 2, kCrossings = 4;
  KillAnotherFish(*this, m_FishSystem);
  PlayClip("move");
  FadeIn(1);
  const int32_t type = m_PathBehav.law() ? m_PathBehav.law()->PathType : 0;
  m_time = 0;
  m_circles = type < kFirstCrossing;
  if (m_circles)
    OnEnter(type == 1);
  else if (type < kFirstCrossing + kCrossings)
    m_route.emplace(YarnokPathes::GetMovePath(type - kFirstCrossing));
  if (m_route) m_Transform->setPos(vec3(m_route->at(0)));
}

void Yarnock::OnEnter(bool isFromTheRight) {
  constexpr size_t ENTER_LOOPS_COUNT = 2;
  const Vec2 start{isFromTheRight ? 700.f : -700.f, 0};
  std::vector<Vec2> points = YarnokPathes::GetEnterPath(YarnokPathes::GetEnterNearestPoint(start), ENTER_LOOPS_COUNT);
  points.insert(points.begin(), start);
  m_route.emplace(points);
  Face(*m_Transform, start * -1);
  m_Transform->setScale(Uniform(4));
  m_shrinking = tween::scale(m_Transform, Uniform(1.2f), 2.5f);
}

void Yarnock::ToggleAnimation(bool isOn) {
  FishBase::ToggleAnimation(isOn);
  m_shrinking.pause(m_isPaused = !isOn);
}

void Yarnock::UpdateMoving(float) {
  const float duration = m_circles ? 15 : 12, lookAhead = m_circles ? 0.25f : 0.1f;
  if (!m_route || (m_time >= duration && !m_circles)) return enter(State::DEAD);
  if (m_time >= duration) return MoveOut();
  if (m_isPaused) return;
  m_time += Clock::dt();
  m_Transform->setPos(vec3(m_route->at(m_time / duration)));
  if (m_time < duration) Face(*m_Transform, m_route->at((m_time + lookAhead) / duration) - position());
}

void Yarnock::MoveOut() {
  constexpr float kSpeed = 800;
  if (!IsInsideScreen(position())) return enter(State::DEAD);
  m_Transform->setPos(vec3(position() + HeadingOf(*m_Transform) * (kSpeed * Clock::dt())));
}

void Yarnock::ToGetting() {
  FishBase::ToGetting();
  Die();
}

void Yarnock::ToDying() {
  stage().effects->CreateBossCoinEffect(vec2(identifier()->colliders->children().at(0)->worldPos()));
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOSS_EXPRO);
  enter(State::DEAD);
}

}  // namespace BD2PlusZQ
