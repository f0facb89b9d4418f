#include "games/slots/crelix/jp_wheel_mgr.h"

#include <cmath>

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/crelix/rules/tables.h"

REGISTER_COMPONENT(Crelix777_JPWheelMgr)

namespace crelix {
constexpr float kTurn = 360, kSegment = kTurn / Crelix777_Protocol::kSegments;
}  // namespace crelix

void Crelix777_JPWheelMgr::onCreate() {
  m_v3Pos = m_tfWholeWheel->pos();
  m_v3Scale = m_tfWholeWheel->scale();
  reset();
}

void Crelix777_JPWheelMgr::reset() {
  constexpr Vec3 kToWaitingPlace{1000, 0, 0};
  for (const Ref<Object>& moved : {m_tfWholeWheel, m_tfWheel}) tween::killOn(moved);
  for (const Ref<Object>& part : {m_tfWholeWheel, m_tfTrailCircle, m_tfHL.at(0), m_tfHL.at(1)}) part->setActive(false);
  m_tfWholeWheel->setPos(m_v3Pos + kToWaitingPlace);
  m_tfWholeWheel->setScale(m_v3Scale);
  m_tfWheel->setAngles({});
  m_tfPointer->setAngles({});
  m_fPointer = 0;
  m_iSparkCtr = m_iJPSpinSlowCtr = 0;
  tween::killOn(m_imgBlackMask);
  m_imgBlackMask->color.a = 0;
  m_imgBlackMask->setEnabled(false);
}

void Crelix777_JPWheelMgr::setPrize(const Crelix777_OwnJPOddsInfo& odds, int32_t totalBet, bool hasJackpot) {
  m_iArrWheelPrizes.assign(Crelix777_Protocol::kSegments, 0);
  for (size_t segment = 0; segment < m_iArrWheelPrizes.size(); ++segment) {
    const size_t type =
        segment < odds.m_vec_iWinTypeOnWheel.size() ? size_t(odds.m_vec_iWinTypeOnWheel[segment]) : SIZE_MAX;
    if (type < odds.m_vec_iCrelixJPOdds.size())
      m_iArrWheelPrizes[segment] = int64_t(odds.m_vec_iCrelixJPOdds[type]) * totalBet;
    m_txtPrize.at(segment)->text = text::number(inCents(m_iArrWheelPrizes[segment])) + " ";
  }
  m_imgJP->setActive(hasJackpot);
  m_txtPrize[0]->setEnabled(!hasJackpot);
}

Routine Crelix777_JPWheelMgr::enter() {
  constexpr float kFlight = 2;
  reset();
  m_imgBlackMask->setEnabled(true);
  tween::fade(m_imgBlackMask, m_fBlackMaskAlpha, 1);
  m_tfWholeWheel->setActive(true);
  tween::turn(m_tfWheel, {0, 0, crelix::kTurn}, kFlight).ease(Ease::Linear);
  SndMgr->Play("SE_JP_BEGIN");
  co_await tween::move(m_tfWholeWheel, m_v3Pos, kFlight).ease(Ease::Linear);
  m_tfTrailCircle->setAngles({});
  m_tfTrailCircle->setActive(true);
  co_await tween::turn(m_tfTrailCircle, {0, 0, -crelix::kTurn}, 1).ease(Ease::Linear);
  co_await seconds(0.5);
  m_tfTrailCircle->setActive(false);
}

// Up to speed; whole turns until the place is known; on to the place; and from there a curve of whole turns.
Routine Crelix777_JPWheelMgr::spin(Callback<int()> stopPlace) {
  constexpr float kSpeedUp = 0.5f;
  float angle = 0;
  for (float speed = 0; speed < m_fLoopSpd;) {
    co_await fixedStep();
    speed += kSpeedUp;
    rotate(angle += speed, speed);
  }

  const double loopEnd = Clock::now() + m_fLoopSec;
  do {
    co_await fixedStep();
    rotate(angle = std::fmod(angle + m_fLoopSpd, crelix::kTurn), m_fLoopSpd);
  } while (stopPlace() < 0 || Clock::now() < loopEnd || angle >= m_fLoopSpd);

  m_fGoalAngle = crelix::kSegment * float(stopPlace());
  angle = 0;
  do {
    co_await fixedStep();
    rotate(angle += m_fLoopSpd, m_fLoopSpd);
  } while (angle < m_fGoalAngle);

  const Slowing& slowing = setCurve(stopPlace());
  const double began = Clock::now();
  for (float t = 0, before = 0; t < 1;) {
    co_await fixedStep();
    t = std::min(float(Clock::now() - began) / slowing.durationTime, 1.0f);
    const float turned = slowing.curve.at(t) * crelix::kTurn;
    rotate(m_fGoalAngle + turned, turned - std::exchange(before, turned));
  }
}

const Crelix777_JPWheelMgr::Slowing& Crelix777_JPWheelMgr::setCurve(int place) const {
  const int suits = crelix::teasingCurve(m_iArrWheelPrizes, place), lots[] = {0, 1, 2, suits, suits, suits};
  return m_curve.at(size_t(lots[Random::global().range(0, int32_t(std::size(lots)))]));
}

void Crelix777_JPWheelMgr::rotate(float sumAngle, float step) {
  m_tfWheel->setAngles({0, 0, -sumAngle});
  ptrCtrl(sumAngle, step);
}

// Lengths are shares of the wheel's size: the pins stand 0.75 from its middle, the pointer's pivot 0.87.
void Crelix777_JPWheelMgr::ptrCtrl(float sumAngle, float spd) {
  constexpr float kPins = 0.75f, kPivot = 0.87f, kReach = 0.15f, kFast = 3, kFlicked = 45, kPinWidth = 9;
  constexpr int kSparkSteps = 3, kSlowClips = 3;
  const float pin = std::fmod(sumAngle + crelix::kSegment / 2, crelix::kSegment);  // how far it is past the pointer
  const float distance = std::sqrt(kPins * kPins + kPivot * kPivot - 2 * kPins * kPivot * std::cos(pin / kDegrees));
  const bool isFast = spd > kFast;
  if (isFast ? std::fmod(pin + 24, crelix::kSegment) < spd : distance <= kReach) {
    m_fPointer = isFast ? kFlicked : std::asin(kPins * std::sin(pin / kDegrees) / distance) * kDegrees + kPinWidth;
    if (m_iSparkCtr == 0 && isFast) SndMgr->Play("SE_JP_SPIN_FAST");
    if (m_iSparkCtr == 0 && !isFast) SndMgr->Play({"SE_JP_SPIN_SLOW", ++m_iJPSpinSlowCtr % kSlowClips});
    if (m_iSparkCtr++ < kSparkSteps) m_SparkCreater->emit(m_iEmit * (spd > 1 ? 3 : 2));
  } else {
    m_fPointer = m_fPointer < (isFast ? 5 : 6) ? 0 : m_fPointer - (isFast ? 4 : 6);
    m_iSparkCtr = 0;
  }
  m_tfPointer->setAngles({0, 0, m_fPointer});
}

// The marks run out along the segment's two edges, and meet in its middle.
void Crelix777_JPWheelMgr::showHighLight() {
  const auto at = [this](float angle) {
    return Vec3{std::cos(angle / kDegrees), std::sin(angle / kDegrees)} * m_fHLRadius;
  };
  for (float side = -1; const Ref<Object>& mark : m_tfHL) {
    mark->setPos({});
    mark->setActive(true);
    Sequence()
        .then(tween::move(mark, at(m_fGoalAngle + side * crelix::kSegment / 2), 0.5f))
        .then(tween::move(mark, at(m_fGoalAngle), 0.5f))
        .call([mark] { mark->setActive(false); });
    side = -side;
  }
}

Routine Crelix777_JPWheelMgr::leave(Vec3 worldGoal) {
  constexpr float kSmall = 0.0625f;
  SndMgr->Play("SE_JP_SCALE_DOWN");
  tween::fade(m_imgBlackMask, 0, 1);
  tween::moveWorld(m_tfWholeWheel, worldGoal, 1);
  co_await tween::scale(m_tfWholeWheel, m_v3Scale * kSmall, 1);
}
