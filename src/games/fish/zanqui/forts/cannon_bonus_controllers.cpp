/*
 * Handles the laser shot and the cannon that follows a flame. CreateLaser arms the local fort and
 * locks the home button; the matching result shows a banner and unlocks the button at its end.
 * m_isAwaited marks a laser whose result is still due, and the cleanups use it to give the lock
 * back.
 */
#include "games/fish/zanqui/forts/cannon_bonus_controllers.h"

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_LaserBonusController)
REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_FlameBonusController)

namespace BD2PlusZQ {

void BD2Plus_LaserBonusController::CreateLaser() {
  auto& fort = dynamic_cast<Fort&>(forts().GetLocalFort());
  fort.ChangeCannon(CANNON_LASER);
  m_UISystem->playerMenu->SetLaserMode({&fort, &Fort::LaserFire});
  // A second laser before the result takes no second lock, as the one result gives back only one.
  if (!std::exchange(m_isAwaited, true)) m_UISystem->LockHomeBtn();
}

void BD2Plus_LaserBonusController::UpdateState(const BlastResultInfo& blast) {
  if (!m_isAwaited || blast.m_BulletCode != codeOf(seat(), LASER_ID))
    return Debug::Log(Debug::ERROR, "laser ctrl - not found the state: {0}", blast.m_BulletCode);
  // Cleared now, so a cleanup no longer unlocks the button; the routine does that after 2 + 5
  // seconds.
  m_isAwaited = false;
  start(EndNotificationInternal(blast.Win()));
  forts().addStatistics(m_Type, blast.m_Bet, 0, blast.Win());
}

Routine BD2Plus_LaserBonusController::EndNotificationInternal(int32_t win) {
  const Banner notification = banner(seat(), "laser");
  co_await seconds(2);
  notification.SetValue(win);
  co_await seconds(5);
  m_UISystem->UnlockHomeBtn();
  notification.End();
}

void BD2Plus_LaserBonusController::forget() {
  if (std::exchange(m_isAwaited, false)) m_UISystem->UnlockHomeBtn();
}

// One that is not fired yet is kept for the next level. The result of one that is has come between the two, unseen.
void BD2Plus_LaserBonusController::Cleanup() {
  if (!m_UISystem->playerMenu->isLaserReady()) forget();
}

void BD2Plus_LaserBonusController::Cleanup(int32_t player) {
  if (player != seat()) return;
  m_UISystem->playerMenu->SetLaserMode({});
  if (m_isAwaited) Debug::Log({text::format("laser ctrl - cleanup {0} player", {player})});
  forget();
}

int32_t BD2Plus_FlameBonusController::cannonAfterwards(const fish::Fort& fort) const {
  if (!fort.isLocalPlayer()) return CANNON_FAST;
  // A laser won during the flame goes before the earlier cannon, since the fort must hold it for
  // the shot to be fired.
  if (m_UISystem->playerMenu->isLaserReady()) return CANNON_LASER;
  return fort.ActiveCannon() < CANNON_TARGETED ? fort.ActiveCannon() : CANNON_FAST;
}

}  // namespace BD2PlusZQ
