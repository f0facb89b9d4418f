#include "games/slots/bexalt/scatter_wheels_control.h"

REGISTER_COMPONENT(Bexalt_ScatterWheelsControl)

Routine Bexalt_ScatterWheelsControl::ScatterWheelsIn(slot::Face symbols) {
  constexpr double kQuakeTime = 2;
  SndMgr->Play("QUAKE");
  m_MainGame->play("Quake");
  co_await seconds(kQuakeTime);
  m_Group->object().setActive(true);
  m_Group->play("In");
  Spin();
  SndMgr->Play("SLAB");
  co_await seconds(m_Group->lengthOf("In"));
  SndMgr->Play("CALLED_WHEELS");
  Stop(std::move(symbols));
  co_await atRest();

  const bool hasWon = count(face()[0]) == reels();
  co_await seconds(hasWon ? 0.5 : 1);
  SndMgr->StopSound();
  if (!hasWon) co_return;
  for (int wheel = 0; wheel < reels(); ++wheel) {
    SetSymbolVisible(wheel, false);
    m_vecGlow.at(size_t(wheel))->ShowWinFrame();
    m_vecGlow[size_t(wheel)]->ShowAni("cheer", picture(face()[0]));
  }
}

void Bexalt_ScatterWheelsControl::onLand(int wheel, How how) {
  wheel == last() ? landLoudly() : Bexalt_WheelsControl::onLand(wheel, how);
}

// In a near win the two equal ones glow together, once only the last one still turns.
void Bexalt_ScatterWheelsControl::onRest(int, How) {
  std::vector<int> resting;
  for (int wheel = 0; wheel < reels(); ++wheel)
    if (!reel(wheel).isMoving()) resting.push_back(wheel);
  if (int(resting.size()) != reels() - 1 || !reel(last()).isMoving() || !isNearWin()) return;
  for (const int wheel : resting) m_vecGlow.at(size_t(wheel))->ShowWinFrame();
}

Routine Bexalt_ScatterWheelsControl::leave(float waitSecs) {
  co_await seconds(waitSecs);
  SndMgr->Play("SLAB_LEAVES");
  hideGlow();
  m_Group->play("Out");
  co_await seconds(m_Group->lengthOf("Out"));
  m_Group->object().setActive(false);
}

void Bexalt_ScatterWheelsControl::hideGlow() {
  for (const Ref<Slot_ResultReelCtrl>& glow : m_vecGlow) {
    glow->Hide();
    glow->HideWinFrame();
  }
}

void Bexalt_ScatterWheelsControl::onClear() {
  m_out.stop();
  hideGlow();
  m_Group->object().setActive(false);
}
