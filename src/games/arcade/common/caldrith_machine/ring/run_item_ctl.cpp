#include "games/arcade/common/caldrith_machine/ring/run_item_ctl.h"

#include <cmath>

#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/data/sprites.h"

REGISTER_COMPONENT(caldrith_machine::RunItemCtl)

namespace caldrith_machine {

void RunItemCtl::Init(int index, const Edition& edition) {
  const RUN_ITEM_DEFINE& define = RUN_LIST[index];
  m_sprites = {figureSprite(edition, define.animalIndex, false), figureSprite(edition, define.animalIndex, true)};
  m_seat->show(COLOR_SPRITES[define.seatColorIndex].seat);
  for (const auto& light : m_seatLight->below<Widget>()) light->color = m_seatColors.at(define.seatColorIndex);
  playAnimAtRandom(false);
}

void RunItemCtl::onUpdate() {
  m_pass.Update(Clock::dt());
  if (m_drift) drift();
}

// --- the figure

void RunItemCtl::PlayAnim(bool beWin) {
  m_beContinuePlayWinAnim = beWin;
  m_animal->show(m_sprites[beWin]);
  m_animal->object().setActive(true);
  kit::TweenLineSetting::Play(m_pass, beWin ? "run_win" : "run_ready", m_animal->object(),
                              {this, [this] { PlayAnim(m_beContinuePlayWinAnim); }});
}

void RunItemCtl::playAnimAtRandom(bool beWin) {
  PlayAnim(beWin);
  m_pass.Update(Random::global().range(0.f, beWin ? 0.8f : 1.8f));
}

void RunItemCtl::PlayHitAnim() { playOut(m_hitAnim, "RunItemHitAnim"); }

Routine RunItemCtl::PlayDragonSStartAnim() {
  m_pass.Reset();
  return playedOut(m_animal->object(), "DragonS_ItemStartAnim");
}

Routine RunItemCtl::PlayDragonSEndAnim() {
  co_await played(m_animal->object(), "DragonS_ItemEndAnim");
  m_animal->show(m_sprites[true]);
  co_await played(m_animal->object(), "run_win_dragon_half");
  PlayAnim(true);
}

// --- the seat

void RunItemCtl::PlaySeatIdle() {
  constexpr float minV = 2;
  Random& random = Random::global();
  const auto anySign = [&] { return random.range(0, 2) == 1 ? -1.f : 1.f; };
  const float speed = config().seatIdleSpeed, vx = random.range(minV, speed - minV);
  m_drift = {vx * anySign(), std::sqrt(speed * speed - vx * vx) * anySign()};
}

void RunItemCtl::drift() {
  const auto bounced = [](float at, float& speed, float bound) {
    at += speed * Clock::dt();
    if (std::abs(at) > bound) speed = std::copysign(speed, -at);
    return std::clamp(at, -bound, bound);
  };
  const Vec2 bound = config().runItemIdleBound;
  const Vec3 pos = m_container->pos();
  m_container->setPos({bounced(pos.x, m_drift->x, bound.x), bounced(pos.y, m_drift->y, bound.y)});
}

Routine RunItemCtl::SeatBackToReadyPos() {
  m_drift.reset();
  for (Vec3 pos = m_container->pos(); std::abs(pos.x) > 0.1f || std::abs(pos.y) > 0.1f; co_await frame())
    m_container->setPos(pos = lerp(pos, {}, config().seatBackToReadyPosSpeed * Clock::dt()));
  m_container->setPos({});
}

void RunItemCtl::PlaySeatLight() { m_seatLight->setActive(true); }

void RunItemCtl::PlayTrigerEffect() { playOut(m_runFocus, "RunItemFocus"); }

}  // namespace caldrith_machine
