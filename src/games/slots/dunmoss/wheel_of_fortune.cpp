/*
 * Turns the wheel to a field with the wanted value and sends what it won to its place. StartSpin()
 * picks the stop, moves the wheel frame by frame through passPegs() and turnTo(), and lights the
 * field; the fly routines then carry a number or symbols away. m_angle links one spin to the next,
 * m_isMultiplied remembers odds that must be restored, and m_covered tells which flyer lies on
 * which cell.
 */
#include "games/slots/dunmoss/wheel_of_fortune.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/players.h"
#include "games/slots/dunmoss/odds_table.h"
#include "games/slots/dunmoss/show_mgr.h"
#include "games/slots/dunmoss/wheel_mgr.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::JQ_WheelOfFortunHnd)

constexpr float kFieldAngle = 360.f / kFields;

void JQ_WheelOfFortunHnd::onCreate() { Clear(); }

void JQ_WheelOfFortunHnd::Clear() {
  showFace(false);
  turnTo(0);
  m_light->setActive(false);
  WaldFire->setActive(false);
  m_covered.clear();
  for (const Ref<Object>& flyer : Trs_ShowMove) flyer->setActive(false);
  Trs_ShowNumMove->setActive(false);
  // Restores the odds just once, and only if a factor had changed them.
  if (std::exchange(m_isMultiplied, false)) OddsTable->MultipleOriColor();
}

void JQ_WheelOfFortunHnd::showFace(bool isPrizes) {
  TimesWheel->setActive(!isPrizes);
  FreeWheel->setActive(isPrizes);
}

void JQ_WheelOfFortunHnd::turnTo(float angle) {
  m_angle = angle;
  m_TransWheel->setAngles({0, 0, angle});
}

void JQ_WheelOfFortunHnd::SetBigWheel(int32_t prize) {
  showFace(true);
  const auto field = std::ranges::find(kFreePrizes, prize);
  // The first field with the prize is taken: X3 is at index 4, so the wheel turns to 3 * 10 * 4 =
  // 120 degrees. An unknown prize leaves the angle as it is.
  if (field != kFreePrizes.end()) turnTo(float(3 * kSectorAngle) * float(field - kFreePrizes.begin()));
}

// A peg stands between two fields. The last ones pass slowly, and each is heard again as it lets go of the pointer.
void JQ_WheelOfFortunHnd::passPegs(float from, float to) {
  constexpr float kSlow = 2;  // degrees in a fixed step
  constexpr float kContact = 0.12f;
  // Fields are 30 degrees wide: from 28 to 31 passes a peg, from 31 to 58 none. Several pegs in
  // one frame tick once.
  if (std::floor(from / kFieldAngle) == std::floor(to / kFieldAngle)) return;
  // Scaled to a fixed step, so the frame rate does not decide what counts as slow; the lower bound
  // keeps a frame of no time from dividing by zero.
  const float speed = std::abs(to - from) * Clock::fixedDt / std::max(float(Clock::dt()), 0.001f);
  SndMgr->Play("Free_BigWHeelCollider");
  if (speed <= kSlow) SndMgr->DelayPlay({"Free_BigWhellCollider_ReadyStop", m_iSoundIndex++ % 3}, kContact);
  tween::killOn(m_pointer);
  m_pointer->setAngles({0, 0, 14});
  tween::turn(m_pointer, {}, 0.2f).ease(Ease::OutBack);
}

Routine JQ_WheelOfFortunHnd::StartSpin(bool isPrizes, int32_t value) {
  constexpr float kPull = 5, kTurnBack = 0.88f;  // degrees too far, and when it falls back from there
  // Throws for a value on no field, before anything on the wheel has changed.
  const WheelStop stop = ComputeStopIndex(isPrizes ? kFreePrizes : kFreeTimes, value);
  showFace(isPrizes);
  WaldFire->setActive(false);
  m_iSoundIndex = 0;
  const float begin = m_angle;
  // Whole turns are added until the way exceeds miniLeastAngle. From 0 to a stop at 120 it grows
  // from 480 over 840 to 1200 degrees, which takes 3 seconds at 400 a second.
  float way = stop.angle() + 360 - begin;
  while (way <= float(miniLeastAngle)) way += 360;
  const float secs = way / float(perSecondAngle);
  // With a pull back, the wheel runs 5 degrees too far by 0.88 of the time and then returns. Both
  // parts meet at way + kPull, so there is no jump, and at t = 1 either kind of stop has gone
  // exactly its way.
  const auto angleAt = [&](float t) {
    if (!stop.pullsBack) return begin + way * ease(Ease::OutCubic, t);
    if (t < kTurnBack) return begin + (way + kPull) * ease(Ease::OutCubic, t / kTurnBack);
    return begin + way + kPull * (1 - ease(Ease::InOutSine, (t - kTurnBack) / (1 - kTurnBack)));
  };
  for (double gone = 0; gone < secs;) {
    co_await frame();
    gone = std::min(gone + Clock::dt(), double(secs));
    const float angle = angleAt(float(gone) / secs);
    // Comes before turnTo(), while m_angle still holds the last frame's angle.
    passPegs(m_angle, angle);
    turnTo(angle);
  }
  // The same position without the whole turns, so m_angle does not grow from spin to spin.
  turnTo(stop.angle());
  SndMgr->Play("Free_BigWheelStop");
  // Turned against the wheel, to the field's middle sector: field 4 gives -(12 + 1) * 10 = -130
  // degrees.
  m_light->setAngles({0, 0, -float((3 * stop.field() + 1) * kSectorAngle)});
  m_light->setActive(true);
  co_await seconds(showFrameDelayTime);
  m_light->setActive(false);
}

// From the field under the pointer.
void JQ_WheelOfFortunHnd::depart(Ref<Object> flyer) {
  flyer->setPos(flyer->parent()->toLocal(m_pointer->worldPos()));
  flyer->setScale({1, 1, 1});
  flyer->setActive(true);
}

Routine JQ_WheelOfFortunHnd::fly(Ref<Object> flyer, Vec3 worldPlace, float largest) {
  depart(flyer);
  tween::scale(flyer, {largest, largest, 1}, 0.8f).ease(Ease::OutQuart);
  tween::scale(flyer, {1, 1, 1}, 0.5f).ease(Ease::InCubic).delay(0.8f);
  // Growing for 0.8 and shrinking for 0.5 seconds fill the 1.3 of the way, so the flyer lands at
  // its usual size. It stays visible; hiding it is left to the caller.
  const Tween way = tween::moveWorld(flyer, worldPlace, 1.3f);
  co_await seconds(0.1);
  SndMgr->Play("Free_BigWHeelFly");
  co_await way;
  SndMgr->Play("Free_BigWHeelFlyIN");
  if (const Ref<Particles> burst = flyer->first<Particles>()) burst->play();
}

Routine JQ_WheelOfFortunHnd::flyTotal(int32_t times) {
  Trs_ShowNumMove->first<Label>()->text = text::number(times);
  // flyMultiple() uses the same flyer, so the two must not overlap.
  depart(Trs_ShowNumMove);
  co_await tween::moveWorld(Trs_ShowNumMove, m_TotalNum->worldPos(), 1);
  Trs_ShowNumMove->setActive(false);
}

Routine JQ_WheelOfFortunHnd::flyMultiple(int32_t factor) {
  Trs_ShowNumMove->first<Label>()->text = "X" + text::number(factor);
  co_await fly(Trs_ShowNumMove, m_OddsPlace->worldPos(), 3);
  Trs_ShowNumMove->setActive(false);
  WaldFire->setActive(true);
  m_isMultiplied = true;
  OddsTable->MultipleEffect(factor);
}

void JQ_WheelOfFortunHnd::DisableMultiEffect(int32_t lineBet) {
  WaldFire->setActive(false);
  if (!std::exchange(m_isMultiplied, false)) return;
  OddsTable->MultipleOriColor();
  OddsTable->UpdateOddsCent(lineBet);
}

Routine JQ_WheelOfFortunHnd::flySymbols(std::vector<int> cells, uint8_t symbol) {
  Run last;
  // Entry i belongs to flyer i, which is how DisableFreeSymbol() finds the one to hide. There may
  // be no more cells than flyers, or at() throws.
  m_covered = cells;
  for (size_t i = 0; i < cells.size(); ++i) {
    Trs_ShowMove.at(i)->first<Image>()->picture = Reels->picture(symbol);
    last = start(fly(Trs_ShowMove[i], Shows->m_vecCell.at(size_t(cells[i]))->object().worldPos(), 2));
  }
  // They start together and fly equally long, so waiting for the last is enough.
  co_await last;
  if (symbol != FEATURE) co_return;
  SndMgr->Play("Feature_Stop");
  for (size_t i = 0; i < cells.size(); ++i) tween::scale(Trs_ShowMove[i], {1.3f, 1.3f, 1}, 0.15f).loops(4, true);
}

void JQ_WheelOfFortunHnd::DisableFreeSymbol(int cell) {
  // A cell on which no symbol has flown matches nothing, and nothing changes.
  for (size_t i = 0; i < m_covered.size(); ++i)
    if (m_covered[i] == cell) Trs_ShowMove[i]->setActive(false);
}

}  // namespace Dunmoss
