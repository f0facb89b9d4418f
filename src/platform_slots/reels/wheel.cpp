/*
 * Turns one reel of a slot. Spin starts the Rotation routine, which moves the reel's object by one
 * symbol, sets it back and hands the symbols on from view to view, so that a few views look like
 * an endless strip. Stop queues the result; the routine lets it enter symbol by symbol,
 * overshoots, springs back and reports the stop. Init has to come first, as it measures the
 * distances from the laid out symbols. An optional fake rotation shows an animation in place of
 * the symbols while the result is awaited.
 */
#include "platform_slots/reels/wheel.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "platform_slots/core/slot_base_func.h"

REGISTER_COMPONENT(QEB_GAME_EX::CVUI_WheelEx)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_WheelFakeRotControllerEx)
REGISTER_COMPONENT(QEB_GAME_EX::CVUITest_WheelManager)

namespace QEB_GAME_EX {
namespace {

Vec3 unitOf(RotateDirection direction) {
  // Indexed by the value of RotateDirection, so the order must match that enum.
  constexpr Vec3 kUnits[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
  return kUnits[int(direction)];
}

SymbolInfos anySymbols(size_t count) {
  SymbolInfos all(count);
  for (SymbolInfomation& info : all) info.SpriteIndex = Random::global().range(0, 11);
  return all;
}

}  // namespace

void CVUI_WheelEx::Init(int index) {
  m_iWheelIndex = index;
  m_OriginWheelPos = m_ThisLocalPosition = object().pos();
  const Object& first = m_SymbolAryCVUI.at(0)->object();
  if (SymbolAmount() > 1) {
    // The step from one symbol to the next, signed by the way they travel: with views at y 200 and
    // 0, entry at the first gives -200, entry at the last +200.
    m_RotationDistance = (m_SymbolAryCVUI[1]->object().pos() - first.pos()) * (entersAtFirstView() ? 1 : -1);
  } else {
    const Vec3 way = unitOf(m_Direction);
    // With a single symbol there is no neighbour to measure, so its own position and size along
    // the direction serve instead.
    m_RotationDistance =
        way.x ? Vec3{first.pos().x + way.x * first.size().x, 0} : Vec3{0, first.pos().y + way.y * first.size().y};
  }
  m_SymbolChangingPos = m_OriginWheelPos + m_RotationDistance;
}

Ref<CVUI_SymbolEx> CVUI_WheelEx::GetSymbolEx(int index) const {
  return size_t(index) < m_SymbolAryCVUI.size() ? m_SymbolAryCVUI[size_t(index)] : nullptr;
}

void CVUI_WheelEx::SetRotateInfo(const WheelRotateInfo& info) {
  NowRotateInfo = info;
  m_Direction = info.Direction;
  m_DirectVector = unitOf(m_Direction);
  // Converts a speed per second into a distance per fixed step: 2500 at a step of 0.02 s is 50.
  m_RotationSpeed = float(info.WheelRotateSpeed) * Clock::fixedDt;
}

void CVUI_WheelEx::SetResultWheelSymbolAry(const SymbolInfos& infos) {
  // Surplus infos are ignored, and views without one keep their symbol.
  for (size_t i = 0; i < std::min(infos.size(), m_SymbolAryCVUI.size()); ++i)
    m_SymbolAryCVUI[i]->ChangeSymbol(infos[i]);
}

std::optional<SymbolInfomation> CVUI_WheelEx::GetNextFakeSymbol() {
  if (m_FakeWheelList.empty()) return {};
  // Steps before reading and starts over at the end, so the strip repeats endlessly.
  if (++m_FakeWheelCurrentIndex >= int(m_FakeWheelList.size())) m_FakeWheelCurrentIndex = 0;
  return m_FakeWheelList[size_t(m_FakeWheelCurrentIndex)];
}

float CVUI_WheelEx::GetSymbolRotationTime() const {
  // No settings have been given yet, so there is nothing to calculate with.
  if (!NowRotateInfo) return 0;
  const float way = std::abs(dot(m_RotationDistance, m_DirectVector)) * float(SymbolAmount() - 1);
  const int32_t speed = NowRotateInfo->WheelRotateSpeed;
  return (speed < 1 ? 0 : Clock::fixedDt * way / float(speed)) + NowRotateInfo->BreakAndBoundTime;
}

void CVUI_WheelEx::Spin(const WheelRotateInfo& info, Ref<CVUI_WheelFakeRotControllerEx> fakeRotation) {
  // A reel that is still turning or springing back ignores the call; a second Rotation would move
  // the same object.
  if (m_Status != Status::Idle && m_Status != Status::Stop) return;
  SetRotateInfo(info);
  m_FakeRotCtrl = fakeRotation;
  m_IsPrewining = false;
  m_Status = Status::Rotating;
  start(Rotation());
}

void CVUI_WheelEx::Stop(SymbolInfos result) {
  if (!awaitsResult()) return;
  // What enters first travels furthest. For A B C entering at the first view the queue must be C B
  // A: the views then read C, then B C, then A B C.
  if (entersAtFirstView()) std::ranges::reverse(result);
  m_ResultQueue.assign(result.begin(), result.end());
  Event_GetWheelResult(m_iWheelIndex, result);
  m_Status = Status::Stopping;
}

// --- the motion

void CVUI_WheelEx::place(Vec3 position) {
  m_ThisLocalPosition = position;
  object().setPos(position);
}

// Measured along the direction of travel, so it holds for all four directions. Exactly on the mark
// isn't past it yet.
bool CVUI_WheelEx::isPast(Vec3 mark) const { return dot(object().pos() - mark, m_DirectVector) > 0; }

void CVUI_WheelEx::PassTheSymbol(std::optional<SymbolInfomation> info) {
  // Setting the object back and moving the symbols on by one view belong together: the two shifts
  // cancel out for the eye.
  place(m_OriginWheelPos);
  shiftSymbols(info);
  Event_SymbolChanged(m_iWheelIndex, m_SymbolAryCVUI);
}

void CVUI_WheelEx::shiftSymbols(std::optional<SymbolInfomation> entering) {
  // If the strip is empty as well, the entry view keeps its symbol.
  if (!entering) entering = GetNextFakeSymbol();
  const size_t count = m_SymbolAryCVUI.size();
  const auto fromEntry = [&](size_t i) -> CVUI_SymbolEx& {
    return *m_SymbolAryCVUI[entersAtFirstView() ? i : count - 1 - i];
  };
  // Runs from the far end towards the entry, since the other way round would copy one symbol into
  // all views.
  for (size_t i = count - 1; i > 0; --i) fromEntry(i).ChangeSymbol(fromEntry(i - 1).m_SymbolInfo);
  if (entering) fromEntry(0).ChangeSymbol(*entering);
}

SymbolInfomation CVUI_WheelEx::nextResult() {
  // The queue must not be empty; Rotation checks that before calling.
  const SymbolInfomation next = m_ResultQueue.front();
  m_ResultQueue.pop_front();
  return next;
}

void CVUI_WheelEx::blur(float strength) {
  for (const Ref<CVUI_SymbolEx>& view : m_SymbolAryCVUI) view->GetImage().blur = strength;
}

void CVUI_WheelEx::showFakeRotation(bool on) {
  if (!m_FakeRotCtrl) return;
  on ? m_FakeRotCtrl->SetSingleFakeSpriteStart(m_iWheelIndex) : m_FakeRotCtrl->SetSingleFakeSpriteStop(m_iWheelIndex);
  // The animation and the real symbols take turns, so the views are off as long as the strip runs.
  for (const Ref<CVUI_SymbolEx>& view : m_SymbolAryCVUI) view->object().setActive(!on);
}

Routine CVUI_WheelEx::Rotation() {
  constexpr float kFullBlurSpeed = 28;
  showFakeRotation(true);
  while (awaitsResult()) {
    // With a fake rotation the reel itself stands still here, and only the animation moves.
    if (!m_FakeRotCtrl) {
      // The blur grows with the distance per step: 14 gives half strength, 28 or more the full
      // one.
      blur(std::min(1.f, m_RotationSpeed / kFullBlurSpeed));
      RotationMove();
      if (CheckOverSymbolChangingPos()) PassTheSymbol({});
    }
    co_await fixedStep();
  }

  beforeResultEnters();
  // With speed 0 behind an animation the reel could never reach the next symbol. The results are
  // then put in one per step, unseen, and the animation goes only when all are in place.
  const bool standsStill = m_FakeRotCtrl && m_RotationSpeed == 0;
  if (!standsStill) showFakeRotation(false);
  while (!m_ResultQueue.empty()) {
    if (!standsStill) RotationMove();
    if (standsStill || CheckOverSymbolChangingPos()) PassTheSymbol(nextResult());
    // Sharp again once at most one symbol is still to enter.
    if (m_ResultQueue.size() < 2) blur(0);
    co_await fixedStep();
  }

  m_Status = Status::BreakToBound;
  if (standsStill) {
    showFakeRotation(false);
    // The rotation speed is 0 in this case, so the overshoot takes its speed from BreakPosition,
    // per second on each axis.
    const Vec2 speed = NowRotateInfo->BreakPosition;
    for (int i = 0; i < NowRotateInfo->CVUI_BreakSneakingTime; ++i) {
      moveBy(Vec3{m_DirectVector.x * speed.x, m_DirectVector.y * speed.y} * Clock::fixedDt);
      co_await fixedStep();
    }
  }
  co_await BreakAndBound();
}

Routine CVUI_WheelEx::BreakAndBound() {
  beforeBreak();
  // Overshoots for a limited number of steps. A reel that stood still skips this, having made its
  // movement in Rotation.
  for (int i = 0; m_RotationSpeed > 0.001f && i < NowRotateInfo->CVUI_BreakSneakingTime; ++i) {
    moveBy(m_DirectVector * m_RotationSpeed);
    co_await fixedStep();
  }
  Event_SymbolSpecialPlay(m_iWheelIndex, m_SymbolAryCVUI);
  // The overshoot is fixed here and then shrinks: 30 below the origin becomes 15 below at a share
  // of 0.5, and 0 at the end.
  const Vec3 offset = m_ThisLocalPosition - m_OriginWheelPos;
  const auto springBack = [this, offset](float share) {
    place(m_OriginWheelPos + offset * share);
    Event_WheelBounding(m_iWheelIndex, m_SymbolAryCVUI);
  };
  const auto rest = [this] {
    m_Status = Status::Stop;
    Event_WheelStopped(m_iWheelIndex, m_SymbolAryCVUI);
  };
  // Only the end of this movement sets Status::Stop, so Spin is refused until then.
  tween::value(this, 1, 0, NowRotateInfo->BreakAndBoundTime, springBack).ease(Ease::OutQuart).onDone(rest);
  Event_WheelBreakAndBound(m_iWheelIndex, m_SymbolAryCVUI);
}

// --- tools

void CVUI_WheelFakeRotControllerEx::SetSingleFakeSpriteStart(int reel) {
  // Throws for a reel without an animation, so the list needs one for each reel that uses this.
  SlotBaseFunc::showAnew(*m_FakeAnimationAry.at(size_t(reel)));
}

void CVUI_WheelFakeRotControllerEx::SetAllFakeSpritesEnable(bool on) {
  for (const Ref<Object>& strip : m_FakeAnimationAry) strip->setActive(on);
}

void CVUITest_WheelManager::init() {
  for (int i = 0; const Ref<CVUI_WheelEx>& reel : m_WheelAry) {
    reel->Init(i++);
    reel->SetFakeWheelSymbolAry(anySymbols(30));
  }
}

void CVUITest_WheelManager::Spin() {
  WheelRotateInfo info;
  info.WheelStopGapTime = StopGapTime;
  info.BreakAndBoundTime = BreakingTime;
  for (const Ref<CVUI_WheelEx>& reel : m_WheelAry) reel->Spin(info);
}

Routine CVUITest_WheelManager::stopOneByOne() {
  for (const Ref<CVUI_WheelEx>& reel : m_WheelAry) {
    // Asks for as many symbols as the reel has views, so that each of them is replaced.
    reel->Stop(anySymbols(size_t(reel->SymbolAmount())));
    co_await realSeconds(StopGapTime);
  }
}

}  // namespace QEB_GAME_EX
