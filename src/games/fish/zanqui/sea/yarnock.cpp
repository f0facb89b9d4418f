/*
 * Flies a fish along a timed route and ends it when caught or gone. OnSpawned picks the flight
 * from the plan's path type; without one, the first UpdateMoving ends the fish. A flight that
 * circles is handed to MoveOut once m_time reaches its duration, and other flights end there.
 */
#include "games/fish/zanqui/sea/yarnock.h"

#include "games/fish/zanqui/sea/roaming.h"

namespace BD2PlusZQ {

void Yarnock::OnSpawned() {
  KillAnotherFish(*this, m_FishSystem);
  playClip("move");
  FadeIn(1);
  m_flight = YarnokPathes::flightOf(m_Plan.law() ? m_Plan.law()->PathType : 0);
  if (!m_flight) return;
  m_Transform->setPos(vec3(m_flight->route.at(0)));
  if (!m_flight->circles) return;
  Face(*m_Transform, position() * -1);
  m_Transform->setScale(Uniform(4));
  m_shrinking = tween::scale(m_Transform, Uniform(1.2f), 2.5f);
}

void Yarnock::ToggleAnimation(bool isOn) {
  FishBase::ToggleAnimation(isOn);
  m_shrinking.pause(m_isPaused = !isOn);
}

void Yarnock::UpdateMoving(float) {
  if (!m_flight) return enter(State::DEAD);
  const auto& [route, duration, circles] = *m_flight;
  if (m_time >= duration) return circles ? MoveOut() : enter(State::DEAD);
  if (m_isPaused) return;
  m_time += Clock::dt();
  m_Transform->setPos(vec3(route.at(m_time / duration)));
  const float lookAhead = circles ? 0.25f : 0.1f;
  // The step that reaches the end of the route leaves the heading alone, because MoveOut dashes on
  // along it.
  if (m_time < duration) Face(*m_Transform, route.at((m_time + lookAhead) / duration) - position());
}

void Yarnock::MoveOut() {
  constexpr float kSpeed = 800;
  if (!kField.IsInsideScreen(position())) return enter(State::DEAD);
  m_Transform->setPos(vec3(position() + HeadingOf(*m_Transform) * (kSpeed * Clock::dt())));
}

// Getting leads straight to dying, and ToDying then enters DEAD after the coins and the shake.
void Yarnock::ToGetting() {
  FishBase::ToGetting();
  Die();
}

void Yarnock::ToDelayGetting() {
  FishBase::ToDelayGetting();
  ToggleCollision(false);
}

void Yarnock::ToDying() {
  stage().effects->CreateBossCoinEffect(vec2(identifier()->colliders->children().at(0)->worldPos()));
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOSS_EXPRO);
  enter(State::DEAD);
}

}  // namespace BD2PlusZQ
