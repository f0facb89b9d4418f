/*
 * Stops the reels one after another and counts the scatters as they come to rest. Only reel 0 is
 * in the stop order; onRest stops the next one, directly or, once two scatters are down, after a
 * timed run-up. Stopping all at once, or clearing, cancels that timer.
 */
#include "games/slots/sorvil/reel_face_ctl.h"

#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/sorvil/rules/protocol.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::ReelFaceCtl)

constexpr int kScattersForHandup = 2, kScattersForFree = 3;

void ReelFaceCtl::onCreate() {
  m_vecStopOrder = {0};  // the others follow in onRest
  dressed.add({this, [](Slot_SymbolCtrl& place, uint8_t symbol, int) {
    place.object().find("Flames")->setActive(IS_SYMBOL_HAS_FRAME(symbol));
  }});
  ReelSet::onCreate();
  endHandup();
}

void ReelFaceCtl::onStop(How how) {
  if (how == AtOnce) endHandup();
}

void ReelFaceCtl::onLand(int, How) {
  if (!SndMgr->isSoundPlaying("SD_Tqn_Reelstop2")) SndMgr->Play("SD_Tqn_Reelstop2");
}

void ReelFaceCtl::onRest(int index, How how) {
  m_anims.at(size_t(index))->setActive(false);
  const int before = m_scatterCounter;
  for (int row = 0; row < rows(); ++row) {
    const int entry = index * rows() + row;
    if (face()[size_t(entry)] != SYMBOL_Scatter) continue;
    ++m_scatterCounter;
    scatterLanded(entry);
  }
  // A reel that was stopped at once chains nothing, and a next one that no longer spins is left
  // alone.
  if (const int next = index + 1; how == InTurn && next < reels() && isSpinning(next))
    m_scatterCounter < kScattersForHandup ? stopReel(next, InTurn) : Handup(next);
  if (m_scatterCounter == before) return;
  // The hit plays just for the reel that brings the count to 3 or more; a first scatter alone
  // takes sound 0, a second one sound 1.
  if (before < kScattersForFree && m_scatterCounter >= kScattersForFree)
    SndMgr->Play("SD_freegame_in_hit");
  else
    SndMgr->Play({"SD_freegame_in", m_scatterCounter - 1});
}

void ReelFaceCtl::Handup(int index) {
  m_anims.at(size_t(index))->setActive(true);
  reel(index).SpeedUp(true);
  SndMgr->StopSound();
  SndMgr->Play("SD_Listen");
  invoke({this, [this, index] { stopReel(index, InTurn); }}, reelHandupDuration);
}

void ReelFaceCtl::endHandup() {
  cancelInvokes();
  for (const Ref<Object>& frame : m_anims) frame->setActive(false);
}

}  // namespace Sorvil
