/*
 * Adds the last reel's race and the respin to ReelSet, through the hooks for a reel's turn,
 * landing and rest. Stop stores whether there is a race, and that holds until the next Stop or a
 * clear. The pay line below runs by itself, as an endless routine that its show and hide both end
 * first.
 */
#include "games/slots/gorrowin/wheel_mgr.h"

#include "games/slots/gorrowin/reel_ctrl.h"

REGISTER_COMPONENT(GR_WheelMgr)
REGISTER_COMPONENT(GR_WinLineCtrl)

GR_ReelCtrl& GR_WheelMgr::own(int index) const { return dynamic_cast<GR_ReelCtrl&>(reel(index)); }

void GR_WheelMgr::speedUp() {
  for (int i = 0; i < reels(); ++i) reel(i).SpeedUp(true);
}

void GR_WheelMgr::Stop(slot::Face face, bool bListen) {
  m_bListen = bListen;
  ReelSet::Stop(std::move(face));
}

float GR_WheelMgr::onTurn(int index) {
  constexpr float kRaceTime = 5;
  return opensRace(index) ? kRaceTime : m_fReelStopTime;
}

void GR_WheelMgr::onLand(int index, How how) {
  if (how != AtOnce) m_HideListeningCB();
  endListenSounds();
  // Reels landing at once share one sound, that of the last.
  if (how != AtOnce || index == reels() - 1) SndMgr->Play("SE_SPIN_STOP");
}

void GR_WheelMgr::onRest(int index, How how) {
  // A respin lands its reels Alone, so an m_bListen left from the spin starts no second race.
  if (how != InTurn || !opensRace(index)) return;
  SndMgr->Play("SE_LISTEN_FIRE");
  SndMgr->DelayPlay("SE_LISTEN", 0.2f);
  m_ShowListeningCB();
  reel(index + 1).SpeedUp(true);
}

void GR_WheelMgr::onClear() {
  // Otherwise the routine could still stop reels after the clear.
  m_respin.stop();
  m_bListen = false;
  m_HideListeningCB();
  endListenSounds();
}

void GR_WheelMgr::endListenSounds() {
  SndMgr->StopSoundByName("SE_LISTEN");
  SndMgr->StopSoundByName("SE_LISTEN_FIRE");
}

bool GR_WheelMgr::Respin(bool bRightNow) {
  if (!spinReels({0, 1, 2})) return false;
  if (bRightNow) speedUp();
  m_respin = start(stopRespin(bRightNow));
  return true;
}

Routine GR_WheelMgr::stopRespin(bool bRightNow) {
  co_await seconds(0.1);
  for (int i = 0; i < reels() - 1; ++i) {
    // Must come before the stop, which uses the mark up.
    own(i).repeatLastStop();
    stopReel(i, Alone);
    if (!bRightNow) co_await seconds(m_fReelStopTime);
  }
}

void GR_WheelMgr::ShowWinEffect() {
  for (int i = 0; i < reels(); ++i) own(i).ShowWinEffect();
}

// --- the line

void GR_WinLineCtrl::ShowWinEffect(Callback<void()> perCB) {
  // Ends an earlier flare, or two loops would work on the same image.
  stopAll();
  m_sptWin->setEnabled(true);
  m_sptWinAdd->setEnabled(true);
  start(flare(std::move(perCB)));
}

Routine GR_WinLineCtrl::flare(Callback<void()> perCB) {
  constexpr float kPause = 0.3f;
  for (;;) {
    killFlare();
    perCB();
    // Not awaited: the fade runs beside the growth below. It is over after 0.3 + 0.1 + 0.6 = 1 s,
    // the growth after 1.1 s, so each round ends dark.
    Sequence()
        .wait(kPause)
        .then(tween::fade(m_sptWinAdd, 0.8f, 0.1f).ease(Ease::OutCubic))
        .then(tween::fade(m_sptWinAdd, 0, 0.6f).ease(Ease::InQuad))
        .ease(Ease::Linear);
    co_await tween::scale(m_sptWinAdd->object(), {1, 1.5f, 1}, 0.8f).delay(kPause).ease(Ease::OutCubic);
  }
}

void GR_WinLineCtrl::killFlare() {
  tween::killOn(m_sptWinAdd);
  tween::killOn(m_sptWinAdd->object());
  m_sptWinAdd->color.a = 0;
  m_sptWinAdd->object().setScale({1, 1, 1});
}

void GR_WinLineCtrl::HideWinEffect() {
  // The loop ends first, so that it can't start new tweens after killFlare.
  stopAll();
  killFlare();
  m_sptWin->setEnabled(false);
  m_sptWinAdd->setEnabled(false);
}
