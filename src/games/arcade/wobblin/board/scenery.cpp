#include "games/arcade/wobblin/board/scenery.h"

#include <cmath>

REGISTER_COMPONENT(wobblin::ScrollBg)
REGISTER_COMPONENT(wobblin::MonkeyReadyCtl)
REGISTER_COMPONENT(wobblin::NewtonBallCtl)

namespace wobblin {

// --- the scroll

void ScrollBg::changeSpeed(float to, float secs) {
  m_tw.kill();
  if (secs <= 0)
    m_moveSpeed = to;
  else
    m_tw = tween::value(this, m_moveSpeed, to, secs, {this, [this](float speed) { m_moveSpeed = speed; }});
}

void ScrollBg::ChangeBg(int32_t seed) {
  const auto count = int32_t(m_bgTextureIds.size());
  if (count > 0) m_bg->picture = m_bgTextureIds[size_t((seed % count + count) % count)];
}

void ScrollBg::onUpdate() {
  float& x = m_bg->window.x;
  x = std::fmod(x + 1 - m_moveSpeed * Clock::dt(), 1.f);
}

// --- the monkey

constexpr int kOnStage = 1, kBesideBets = 7;

void MonkeyReadyCtl::play(std::string_view state, bool loop) {
  m_beDash = state == "dash";
  m_monkey->play(0, state, loop);
}

Routine MonkeyReadyCtl::once(std::string state) {
  const float length = m_monkey->play(0, state, false).length;
  co_await seconds(length);
}

void MonkeyReadyCtl::Wait() {
  m_panel->depth = kBesideBets;
  object().setPos(readyMonkeyCloudDefaultPos);
  Idle();
}

void MonkeyReadyCtl::Idle() {
  const Track* now = m_monkey->current();
  if (!now || now->animation != "ride") play("ride", true);
}

Routine MonkeyReadyCtl::Jump() {
  m_panel->depth = kOnStage;
  tween::jump(&object(), readyMonkeyCloudJumpPos, 70, 1, 0.9f);
  co_await once("jump");
}

Routine MonkeyReadyCtl::Dash() {
  play("dash", true);
  co_await seconds(m_monkey->current()->length);
}

void MonkeyReadyCtl::onUpdate() {
  const float step = m_upDownSpeed * (m_beDash ? m_upDownDashSpeedUpRate : 1) * Clock::dt();
  Vec3 at = m_upDownTarget->pos();
  at.y += m_upDownVector * step;
  if (std::abs(at.y) > m_upDownRange) {
    at.y = std::copysign(m_upDownRange, at.y);
    m_upDownVector = -m_upDownVector;
  }
  m_upDownTarget->setPos(at);
}

// --- the balls

// Hero and colour change together, so that all pairs come.
void NewtonBallCtl::_updateFace() {
  using D = Wobblin_Define;
  constexpr int kHeroes[] = {D::SYMBOL_SAND, D::SYMBOL_RED_BOY, D::SYMBOL_BULL, D::SYMBOL_WUKON};
  constexpr int kColors[] = {D::BET_COLOR_GREEN, D::BET_COLOR_YELLOW, D::BET_COLOR_RED};
  ++m_faceIndex;
  for (const auto& ball : m_balls) ball->first<Emblem>()->show(kHeroes[m_faceIndex % 4], kColors[m_faceIndex % 3]);
}

void NewtonBallCtl::Play() {
  stopAll();
  for (const auto& ball : m_balls) ball->setActive(false), ball->setAngles({});
  std::vector<Ref<Object>> working = m_balls;
  for (int pairs = Random::global().range(2, 4); pairs > 0 && working.size() > 3; --pairs)
    working.resize(working.size() - 2);
  for (const auto& ball : working) ball->setActive(true);
  start(_play(std::move(working)));
}

Routine NewtonBallCtl::_play(std::vector<Ref<Object>> working) {
  constexpr float kHalfTime = 0.5f;
  for (bool bePlayLeft = true; working.size() > 2; bePlayLeft = !bePlayLeft) {
    _updateFace();
    const auto angle = float(Random::global().range(25, 35));
    const Ref<Object> ball = working[working.size() - (bePlayLeft ? 2 : 1)];
    co_await tween::turn(ball, {0, 0, bePlayLeft ? -angle : angle}, kHalfTime).ease(Ease::OutQuad);
    co_await tween::turn(ball, {0, 0, bePlayLeft ? 360.f : 0.f}, kHalfTime).ease(Ease::InQuad);
  }
}

}  // namespace wobblin
