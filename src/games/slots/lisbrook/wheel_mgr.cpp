/*
 * Decides when Lisbrook's reels wait and which scatters are greeted, and lets the green man dance
 * once in a spin. onClear must run between spins, as it alone lowers the flag that holds back a
 * second dance.
 */
#include "games/slots/lisbrook/wheel_mgr.h"

#include "games/slots/lisbrook/main_game.h"
#include "games/slots/lisbrook/show_ctrl_flow.h"

REGISTER_COMPONENT(Lisbrook_WheelMgr)

bool Lisbrook_WheelMgr::waits(int reel, int scattersBefore) const {
  return reel >= 2 && (scattersBefore == 2 || (scattersBefore > 2 && reel > 2));
}

bool Lisbrook_WheelMgr::greets(int reel, int reelsBefore, How how) const {
  // Three must still be possible: the first three reels need none before them, the fourth needs
  // one and the fifth two.
  return how != AtOnce && reelsBefore >= reel - 2;
}

void Lisbrook_WheelMgr::onScatter(int reel) { Wins->PlayScatterInAnim(reel); }

void Lisbrook_WheelMgr::onHint(int) {
  constexpr float kFade = 0.2f, kDance = 3.4f;
  SndMgr->StopSoundByOrder(ShellRound::kTuneChannel);
  if (std::exchange(isGreenManShow, true)) return;
  m_cgGreenMan->object().setActive(true);
  m_skanimMain->play(0, "Dance", true);
  tween::fade(m_cgGreenMan, 1, kFade);
  tween::fade(m_cgGreenMan, 0, kFade).delay(kDance);
}

void Lisbrook_WheelMgr::onClear() {
  ShellReels::onClear();
  isGreenManShow = false;
  // The fade-out may still be waiting for its 3.4 s; left alive, it would dim the dance of a later
  // spin.
  tween::killOn(m_cgGreenMan);
  m_cgGreenMan->alpha = 0;
  m_cgGreenMan->object().setActive(false);
}
