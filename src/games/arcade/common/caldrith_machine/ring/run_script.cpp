#include "games/arcade/common/caldrith_machine/ring/run_script.h"

#include <cmath>

#include "framework/kit/anim/tween_setting.h"
#include "framework/kit/runtime/utility.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"

namespace caldrith_machine {
namespace {

constexpr float CIRCLE = 360;

float loweredBelow(float angle, float head) {
  while (angle >= head) angle -= CIRCLE;
  return angle;
}

}  // namespace

float wrapped(float degrees) {
  while (degrees < 0) degrees += CIRCLE;
  while (degrees >= CIRCLE) degrees -= CIRCLE;
  return degrees;
}

void RunScript::Play(float head) {
  m_head = head;
  m_stopPos.reset();
  m_runJob = kit::PSJob(_play());
}

void RunScript::PlayBonus(float head, float stopPos, bool beHalfTurnEarly) {
  const GameConfig& c = config();
  m_head = head;
  m_stopPos = stopPos;
  m_runJob = kit::PSJob(stop({c.runLoopSpeedBonus, c.preStopPosBonus - (beHalfTurnEarly ? CIRCLE / 2 : 0),
                              c.minBonusStopSpeed, c.dragonLerpStopPercentBonus, true}));
}

bool RunScript::Update(float& head) {
  if (!m_runJob.MoveNext()) return false;
  head = m_head;
  return true;
}

Routine RunScript::_play() {
  const GameConfig c = config();
  kit::TweenLine speedUp;
  kit::TweenLineSetting::Play(speedUp, "RunStartSpeedUp",
                              {"_startSpeed", {this, [this](double value) { _startSpeed = float(value); }}});
  for (float speed = 0; speed > c.runLoopSpeed || !m_stopPos; co_await frame()) {
    speedUp.Update(Clock::dt());
    speed = std::max(speed + _startSpeed * Clock::dt(), c.runLoopSpeed);
    m_head = wrapped(m_head + speed * Clock::dt());
  }
  // Stepped from here: waiting for it would let the light stand for a frame.
  kit::PSJob stopping(stop({c.runLoopSpeed, c.preStopPos, c.minStopSpeed, c.dragonLerpStopPercent}));
  while (stopping.MoveNext()) co_await frame();
}

Routine RunScript::stop(Profile p) {
  const float preStopPos = loweredBelow(*m_stopPos - p.preStopPos, m_head);
  log::write(log::Debug, text::format(p.beBonus ? "preStop angle:{1}, curHead:{0}" : "Triger PreStop, head: {0}",
                                      {m_head, preStopPos}));
  for (float hd = m_head; hd > preStopPos; co_await frame()) m_head = wrapped(hd += p.loopSpeed * Clock::dt());

  log::write(log::Debug,
             text::format(p.beBonus ? "[BONUS] stop angle:{1}, curHead:{0}" : "Triger Stop, head:{0}, stopPos:{1}",
                          {m_head, *m_stopPos}));
  const float stopPos = loweredBelow(*m_stopPos, m_head);
  for (float hd = m_head; hd > stopPos; co_await frame()) {
    const float dt = Clock::dt();
    hd = kit::Func::LerpEx2(hd, stopPos, p.lerpStopPercent * dt, p.minStopSpeed * dt, p.loopSpeed * dt);
    m_head = wrapped(hd > stopPos ? hd : *m_stopPos);
  }
}

}  // namespace caldrith_machine
