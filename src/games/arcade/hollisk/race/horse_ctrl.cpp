/*
 * Moves one horse through a queue of check points, one State to a stretch. ChangeState picks the
 * animation and takes the next point; onFixed then steps the horse until it reaches that point's
 * x, and finishStretch raises passed. Listeners of passed have to queue the points for the coming
 * stretch, since with an empty queue the horse keeps its old target.
 */
#include "games/arcade/hollisk/race/horse_ctrl.h"

#include "engine/motion/skeleton.h"
#include "games/arcade/hollisk/race/horse_manager.h"

REGISTER_COMPONENT(hollisk::HorseCtrl)

namespace hollisk {
namespace {

constexpr float kPace = 50, kStartPace = 30;

struct Stretch {
  const char* anim;
  float needSec;  // at the usual pace; 0: as the stretch before
};
// Indexed by State, so the rows must keep the order of that enum.
constexpr Stretch kStretches[] = {{"Idle", 0},
                                  {"Walk", 0},
                                  {"Walk", 0},
                                  {"Ready", 0},
                                  {"Run", 0},
                                  {"Run", 2.5f},
                                  {"Run", 1},
                                  {"Turn_Start", 1},
                                  {"Turn_Medium1", 0.9f},
                                  {"Turn_Medium2", 0.9f},
                                  {"Turn_Medium3", 0.9f},
                                  {"Turn_Medium4", 0.9f},
                                  {"Turn_End", 0.9f},
                                  {"Sprint", 2}};

}  // namespace

void HorseCtrl::Init(Vec2 readyPosition, Vec2 startPoint) {
  m_speedChanges.stop();
  tween::killOn(this);
  m_fSpeed = 0;
  m_iGroupIndex = m_iBreakTimes = 0;
  m_bClosedUp = false;
  ChangeAnimSpeed(1);
  place(readyPosition);
  m_CheckPointQ = {startPoint};
  // ChangeState takes no point for StartRun, so the way to the start point is set here, at 5
  // seconds. The state must not be Sprint at this moment, or the sprint's fixed unit would be
  // used; HorseManager::stop has set it to Stop.
  m_fNeedSec = 5;
  GetMoveTargetAndSetMoveUnit();
}

void HorseCtrl::place(Vec2 pos) {
  object().setPos(vec3(pos));
  ChangeSortingOrder();
}

void HorseCtrl::UpdateCheckPointQ(const Path& checkPointList) {
  m_CheckPointQ.insert(m_CheckPointQ.end(), checkPointList.begin(), checkPointList.end());
}

void HorseCtrl::ChangeState(State state) {
  m_State = state;
  if (state == State::Stop) return StopAnimator();
  const Stretch& stretch = kStretches[size_t(state)];
  if (state != State::Fight && state != State::FightEnd) ChangeAction(stretch.anim);  // there it runs on
  if (state == State::StartRun) m_speedChanges = start(RandomChangeSpeed());
  if (state <= State::StartRun) return;
  m_fNeedSec = stretch.needSec;
  GetMoveTargetAndSetMoveUnit();
}

// --- motion

void HorseCtrl::GetMoveTargetAndSetMoveUnit() {
  if (m_CheckPointQ.empty()) return;
  m_MoveTarget = m_CheckPointQ.front();
  m_CheckPointQ.pop_front();
  m_bGoRight = m_MoveTarget.x >= CurrentPos().x;
  // The sprint has a fixed unit to the left, so only m_fSpeed decides the arrival: at 50 it makes
  // 1100 a second. The point taken from the queue still marks the end.
  if (m_State == State::Sprint)
    m_MoveUnit = {-22, 0};
  else
    aim(m_fNeedSec);
}

// For 1000 units in 2.5 seconds the unit is 1000 / (50 * 2.5) = 8, which at the pace of 50 makes
// 400 a second. needSec must be above 0.
void HorseCtrl::aim(float needSec) { m_MoveUnit = (m_MoveTarget - CurrentPos()) * (1 / (kPace * needSec)); }

bool HorseCtrl::CheckReachTarget() const {
  return m_bGoRight ? CurrentPos().x >= m_MoveTarget.x : CurrentPos().x <= m_MoveTarget.x;
}

void HorseCtrl::onFixed() {
  if (m_State < State::StartRun || m_State == State::Stop) return;
  const float speed = pace();
  place(CurrentPos() + m_MoveUnit * (speed * Clock::fixedDt));
  ChangeAnimatorSpeed(m_State == State::Fight ? m_fSpeed : speed);
  constexpr float kClosingUpFrom = 8000;
  if (m_State == State::FightEnd && CurrentPos().x >= kClosingUpFrom) m_HorseMgr->closeUpGroupOf(*this);
  if (CheckReachTarget()) finishStretch();
}

// In the fight, each further step in a row behind a better group takes off 0.1, so the 11th step
// runs 1 slower; one step without such a group gives the full speed back.
float HorseCtrl::pace() {
  if (m_State == State::StartRun || m_State == State::Sprint) return m_fSpeed;
  if (m_State != State::Fight) return kPace;
  m_iBreakTimes = m_HorseMgr->isBehindBetterGroup(*this) ? m_iBreakTimes + 1 : 0;
  return m_fSpeed - 0.1f * float(std::max(m_iBreakTimes - 1, 0));
}

void HorseCtrl::finishStretch() {
  const State ended = m_State;
  if (ended == State::Turn_End) {  // whoever hears of it sets the sprint's pace
    m_speedChanges.stop();
    ChangeState(State::Sprint);
  }
  // ended is kept because the state may have changed by now: Turn_End has already become Sprint,
  // and at the end of Sprint the manager's finish sets Stop from within this event.
  passed(*this, ended);
  if (ended < State::Turn_End) ChangeState(State(int32_t(ended) + 1));
}

void HorseCtrl::closeUp() {
  // onFixed asks for this again on further steps, but only the first call in a race counts, until
  // Init clears the flag.
  if (std::exchange(m_bClosedUp, true)) return;
  m_speedChanges.stop();
  m_fSpeed = kPace;
  aim(0.5f);
}

Routine HorseCtrl::RandomChangeSpeed() {
  for (;;) {
    constexpr float kStartUpTo = 200;
    Random& random = Random::global();
    float target;
    if (m_State == State::StartRun && CurrentPos().x < kStartUpTo) {
      const bool isBest = m_HorseMgr->form(0) == m_iNumber, isNext = m_HorseMgr->form(1) == m_iNumber;
      // The best horse draws from 38 up and the second best no higher than 35, so the form tends
      // to show at the start.
      target = kStartPace + float(random.range(isBest ? 8 : -5, isNext ? 5 : 10));
    } else {
      target = kPace + float(random.range(-5, 5));
      // Group 1 aims around 50, group 2 around 45 and group 3 around 40, which draws the groups
      // apart.
      if (m_State == State::Fight) target -= 5 * float(m_iGroupIndex - 1);
    }
    tween::value(this, m_fSpeed, target, 1, {this, [this](float speed) { m_fSpeed = speed; }});
    co_await seconds(1);
  }
}

// --- looks

void HorseCtrl::ChangeAction(const std::string& animName) { m_Animator->play(0, animName, true); }

void HorseCtrl::ChangeAnimSpeed(float speed) { m_Animator->speed = speed; }

void HorseCtrl::ChangeAnimatorSpeed(float horseSpeed) {
  constexpr float kLeavesGateUpTo = 150;
  const bool leavesGate = m_State == State::StartRun && CurrentPos().x < kLeavesGateUpTo;
  ChangeAnimSpeed(leavesGate ? 0.75f : horseSpeed / (m_State == State::Sprint ? 20 : 35));
}

// A lower y gives a higher depth: y 300 makes 200, y 100 makes 400. place() calls this on each
// move, to keep the two in step.
void HorseCtrl::ChangeSortingOrder() { m_Animator->depth = m_NumSpriteRender->depth = -int(CurrentPos().y - 500); }

}  // namespace hollisk
