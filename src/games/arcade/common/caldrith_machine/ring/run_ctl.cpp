#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"

#include <cmath>

#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::RunCtl)

namespace caldrith_machine {

void RunCtl::Init() {
  constexpr int half = RUN_LEN / 2;
  for (int pos = 0; pos < RUN_LEN; ++pos) {
    const float angle = RUN_LIST_ANGLE[pos] * kRadians, away = m_distances.at(std::min(pos % half, half - pos % half));
    item(pos).object().setPos({away * std::sin(angle), -away * std::cos(angle)});
    item(pos).Init(pos, *m_data->edition);
  }
  SetDragonHeadRotation(RUN_LIST_ANGLE[m_data->runIndex]);
}

void RunCtl::ShowBg(bool beShow) {
  beShow ? play(m_bgMask, "DrawingBgMask_Fadein") : playOut(m_bgMask, "DrawingBgMask_Fadeout");
}

// --- the positions

void RunCtl::SetContinuePlay(bool bePlayWin) {
  for (int pos = 0; pos < RUN_LEN; ++pos)
    item(pos).SetContinuePlay(bePlayWin && RUN_LIST[pos].prizeIndex != ODDS_INDEX_DRAGON);
}

void RunCtl::PlaySeatIdle() {
  for (const auto& each : m_items) each->PlaySeatIdle();
}

Routine RunCtl::SeatBackToReadyPos() {
  std::vector<kit::PSJob> jobs;
  for (const auto& each : m_items) jobs.push_back(beside(each, each->SeatBackToReadyPos()));
  return ended(std::move(jobs));
}

void RunCtl::ClearSeatLight() {
  for (const auto& each : m_items) each->StopSeatLight();
}

// --- the head

void RunCtl::turnHead(float angle) { m_dragonHead->setAngles({0, 0, m_headAngle = wrapped(angle)}); }

void RunCtl::SetDragonHeadRotation(float angle) { turnHead(runAngle = wrapped(angle)); }

Routine RunCtl::FadeinDragonHead() { return played(m_dragonHead, "DragonHead_Fadein"); }

Routine RunCtl::FadeoutDragonHead() { return played(m_dragonHead, "DragonHead_Fadeout"); }

Routine RunCtl::swing() {
  for (const GameConfig c = config();;) {
    co_await kit::waitTime(c.dragonHeadIdleTime);
    const float side = Random::global().range(0, 2) == 0 ? 1 : -1;
    float speed = c.dragonHeadMoveSpeed;
    for (float left = Random::global().range(60.f, 160.f); left > 0; co_await frame()) {
      speed = std::max(speed + c.dragonHeadIdleMinusForce * Clock::dt(), c.dragonHeadMoveMinSpeed);
      const float move = std::min(speed * Clock::dt(), left);
      left -= move;
      turnHead(m_headAngle + side * move);
    }
  }
}

Routine RunCtl::rotate(float speed) {
  for (;; co_await frame()) turnHead(m_headAngle + speed * Clock::dt());
}

Routine RunCtl::DragonHeadReadyForPlay(float speed) {
  StopDragonHeadIdle();
  const float dest = RUN_LIST_ANGLE[m_data->runIndex];
  float left = 360 - wrapped(speed > 0 ? m_headAngle - dest : dest - m_headAngle);
  for (; (left -= std::abs(speed) * Clock::dt()) > 0; co_await frame()) turnHead(m_headAngle + speed * Clock::dt());
  turnHead(dest);
}

// --- the runs

Routine RunCtl::Play(int pos) {
  StopDragonHeadIdle();
  m_runScript.Play(runAngle);
  for (float countDown = config().runAutoStopTime; stepRun(); co_await frame())
    if ((countDown -= Clock::dt()) <= 0) m_runScript.Stop(RUN_LIST_ANGLE[pos]);
}

Routine RunCtl::PlayExtra(int pos) {
  StopDragonHeadIdle();
  const float chance = m_data->edition->bonusHalfTurnChance;
  const float randomPlus = chance > 0 ? Random::global().range(0.f, 1.f) : 1;
  if (chance > 0) log::write(log::Debug, text::format("[RANDOM_INFO] randomPlus:{0}", {randomPlus}));
  m_runScript.PlayBonus(runAngle, RUN_LIST_ANGLE[pos], randomPlus <= chance);
  while (stepRun()) co_await frame();
}

bool RunCtl::stepRun() {
  constexpr float flashesBefore = 5;
  const float preAngle = runAngle;
  if (!m_runScript.Update(runAngle)) return false;
  turnHead(runAngle);
  const float moved = wrapped(preAngle - runAngle);
  for (int pos = 0; m_beFocusMode && pos < RUN_LEN; ++pos) {
    const float ahead = wrapped(preAngle - RUN_LIST_ANGLE[pos] - flashesBefore);
    if (ahead > 0 && ahead <= moved) item(pos).PlayTrigerEffect();
  }
  return true;
}

}  // namespace caldrith_machine
