#include "games/slots/bexalt/wheels_control.h"

#include <algorithm>

#include "games/slots/bexalt/rules/define.h"

REGISTER_COMPONENT(Bexalt_WheelsControl)

using namespace Bexalt_Define;

void Bexalt_WheelsControl::letSunsPass(bool is) {
  CellReel& middle = cellReel(kCentre);
  if (m_withSuns.empty()) m_withSuns = middle.m_vecReelChain;
  slot::Strip strip = m_withSuns;
  if (!is) std::ranges::replace(strip, uint8_t(M7_SUN), uint8_t(M0_FROG));
  middle.SetReelChain(std::move(strip));
}

bool Bexalt_WheelsControl::isNearWin() const {
  const uint8_t first = face()[last() == 0 ? 1 : 0];
  return count(first) - (face()[size_t(last())] == first ? 1 : 0) == reels() - 1;
}

void Bexalt_WheelsControl::onStop(How how) {
  if (how == AtOnce && isSpinning(last()) && isNearWin()) slowDown();
}

float Bexalt_WheelsControl::onTurn(int wheel) {
  if (wheel == last() && isNearWin()) slowDown();
  return m_fReelStopTime;
}

void Bexalt_WheelsControl::slowDown() {
  reel(last()).SpeedUp(true);
  if (!m_isHushed) SndMgr->Play("NEAR_WIN");
}

void Bexalt_WheelsControl::onLand(int wheel, How how) {
  if (wheel == last() && isNearWin())
    landLoudly();
  else if (how == InTurn || wheel == 0)
    SndMgr->Play("SE_SPIN_STOP");
}

void Bexalt_WheelsControl::landLoudly() {
  SndMgr->StopSound();
  SndMgr->Play("NEAR_STOP");
}
