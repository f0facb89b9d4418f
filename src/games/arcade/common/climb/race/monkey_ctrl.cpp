/*
 * Resets, poses and parks the climbers, gives out places at the finish and eases the scenery's
 * speed. A race first calls InitPosition, ResetEndCounter and ResetAnim, and the later calls build
 * on the state these leave.
 */
#include "games/arcade/common/climb/race/monkey_ctrl.h"

REGISTER_COMPONENT(climb::MonkeyCtrl)
REGISTER_COMPONENT(climb::ClimbEndPointCtrl)
REGISTER_COMPONENT(climb::ScrollCtrl)

namespace climb {

void MonkeyCtrl::InitPosition() {
  object().setActive(true);
  if (m_CloudWinMonkey) m_CloudWinMonkey->setActive(false);
  setHeight(0);
  m_Collider->setEnabled(true);
  m_aniMonkeySweat->setActive(false);
  m_CloudAnim->object().setActive(false);
  m_goOriginBalloom->setActive(true);
  m_goExplodeBalloom->setActive(false);
  AniChange(JumpDown);
}

void MonkeyCtrl::play(MonkeyAnimName pose, float blend) {
  m_aniMonkey->blend = blend;
  m_aniMonkey->play(0, enumName(pose), pose != JumpDown && pose != Fall);
}

bool MonkeyCtrl::isPlaying(MonkeyAnimName pose) const {
  const Track* track = m_aniMonkey->current();
  // A looping clip counts for as long as it is the current one, a one-shot (JumpDown, Fall) only
  // until its time reaches its length.
  return track && track->animation == enumName(pose) && (track->loop || track->time < track->length);
}

void MonkeyCtrl::PlayArriveEffect() {
  m_goOriginBalloom->setActive(false);
  m_goExplodeBalloom->setActive(true);
}

void MonkeyCtrl::showCloud() {
  m_CloudAnim->object().setActive(true);
  if (m_CloudWinMonkey) m_CloudWinMonkey->setActive(true);
}

void MonkeyCtrl::FreePosition() {
  if (m_CloudWinMonkey) return object().setActive(false);
  setHeight(m_fFreeHeight);
  PlayArriveEffect();
}

void ClimbEndPointCtrl::onEntered() {
  // Gives out 0, then 1; later entries, and those before the first ResetEndCounter, are ignored.
  if (!isOver()) arrived(m_iEndCounter++);
}

void ScrollCtrl::ResetAnim() {
  AllAnimStop();
  m_aniScroll->stop();
  m_aniScroll->play();
  m_aniScroll->step(0);
}

void ScrollCtrl::PlayAnim() {
  m_isPlaying = true;
  setTarget(m_fSpeed);
  speed() = m_fOriSpeed;
}

void ScrollCtrl::AllAnimStop() {
  m_isPlaying = false;
  speed() = 0;
}

void ScrollCtrl::onFixed() {
  // From 1 to a target of 1.8 takes about 40 steps of 0.02; from then on the speed hovers around
  // the target.
  if (m_isPlaying) speed() += speed() <= m_target ? m_fStepUp : -m_fStepDown;
}

}  // namespace climb
