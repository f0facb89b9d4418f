#include "games/slots/elvarra/wheel_mgr.h"

#include "games/slots/common/reels/reel_ctrl.h"
#include "games/slots/elvarra/rules/reel_face.h"

REGISTER_COMPONENT(Elvarra_WheelMgr)

constexpr float kFastStep = 70;  // as Slot_PlainReel has it

void Elvarra_WheelMgr::onSpin() {
  ListeningReels::onSpin();
  m_iHaveListenIn = -1;
  for (int i = 0; i < reels(); ++i) fastStepOf(i) = kFastStep;
}

void Elvarra_WheelMgr::onStop(How how) {
  ListeningReels::onStop(how);
  m_iHaveListenIn = how == InTurn && mayListen ? elvarra::listensFrom(face()) : -1;
}

float Elvarra_WheelMgr::onTurn(int index) {
  constexpr float kListenTime = 2;
  return m_iHaveListenIn >= 0 && index + 1 >= m_iHaveListenIn ? kListenTime : m_fReelStopTime;
}

void Elvarra_WheelMgr::onLand(int index, How how) {
  ListeningReels::onLand(index, how);
  if (how == Alone && index < reels() - 1) SndMgr->Play("SE_SPIN_STOP");
}

void Elvarra_WheelMgr::onRest(int index, How) {
  const int next = index + 1;
  if (m_iHaveListenIn < 0 || next < m_iHaveListenIn || next >= reels()) return;
  reel(next).SpeedUp(true);
  listen(next);
}

void Elvarra_WheelMgr::respin(std::vector<int32_t> which) {
  m_respun = std::move(which);
  spinReels(m_respun);
  for (const int32_t index : m_respun) reel(index).SpeedUp(true);
}

Routine Elvarra_WheelMgr::stopRespin(slot::Face result) {
  constexpr int kSlowSteps = 50;
  constexpr float kSlowest = 14;
  for (const int32_t index : m_respun) {
    co_await seconds(1);
    for (int step = 0; step < kSlowSteps; ++step) {
      fastStepOf(index) -= (kFastStep - kSlowest) / kSlowSteps;
      co_await seconds(0.03);
    }
    co_await seconds(2);
    const auto top = result.begin() + index * rows();
    StopSingle(index, {top, top + rows()});
  }
  co_await atRest();
}

float& Elvarra_WheelMgr::fastStepOf(int index) const {
  return static_cast<Slot_ReelCtrl&>(reel(index)).m_fPreSpeedMovDis;
}
