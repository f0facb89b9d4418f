#include "games/arcade/common/climb/race/events.h"

#include <algorithm>

#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/race/camera_ctrl.h"
#include "games/arcade/common/climb/race/monkey_ctrl.h"

REGISTER_COMPONENT(climb::CloudInOut)
REGISTER_COMPONENT(climb::CutInCtrl)
REGISTER_COMPONENT(climb::EagleCtrl)
REGISTER_COMPONENT(climb::CloudEventCtrl)

namespace climb {

void CloudInOut::play(bool closes) {
  m_isClosed = closes;
  m_aniCloud->stop();
  m_aniCloud->play(closes ? "In" : "Out");
  m_AudioManager->playSoundLocal(AudioManager::kCalls, closes ? "CloudIn" : "CloudOut");
}

// --- the banners

void CutInCtrl::CutInInitFalse() {
  stopAll();
  for (const Ref<Object>& part : {m_goSpeedLine, m_goLineOpen, m_goMonkeyTurn, m_goEagleTurn}) part->setActive(false);
}

Routine CutInCtrl::cutIn(Ref<Object> figure, float stay) {
  m_goSpeedLine->setActive(true);
  co_await seconds(0.1);
  m_goLineOpen->setActive(true);
  co_await seconds(0.1);
  figure->setActive(true);
  co_await seconds(stay);
  CutInInitFalse();
}

// --- the eagle

void EagleCtrl::hide() {
  m_aniEagleWanderAni->object().setActive(false);
  m_aniEagleAttack->object().setActive(false);
}

void EagleCtrl::PlayWanderEagleObj() {
  hide();
  m_aniEagleWanderAni->object().setActive(true);
  m_aniEagleWanderAni->state().speed = m_fEagleWanderSpeed;
}

void EagleCtrl::PlayEagleObjAnim(const Object& victim) {
  hide();
  m_aniEagleAttack->object().parent()->setWorldPos(victim.worldPos());
  m_aniEagleAttack->object().setActive(true);
}

// --- the cloud

void CloudEventCtrl::Init() {
  constexpr float kBackgroundRestY = -34;
  stopAll(), cancelInvokes();
  m_rising.clear();
  m_bMoveCamera = false;
  velocity = 0;
  m_MonkeyBGObj->setPos({0, kBackgroundRestY});
}

Routine CloudEventCtrl::PlayMonkeyCloud(Monkeys free, float FirstMonkeyPosY) {
  m_fCameraTargetY = std::min(free.front()->height(), free.back()->height());
  m_fBackgroundTargetY = (m_CameraCtrl->height() - m_fCameraTargetY) * m_fDistanceOdds;
  m_bMoveCamera = true;
  m_CameraCtrl->m_bIsUpdateCameraPosition = false;
  co_await seconds(m_MoveCameraDuringTime + m_fErrorTime);

  start(lift(free));
  co_await seconds(m_HideCloudMonkeyTime);

  m_fCameraTargetY = FirstMonkeyPosY;
  m_fBackgroundTargetY = 0;
  co_await seconds(m_MoveCameraDuringTime + m_fErrorTime);

  m_rising.clear();
  for (const Ref<MonkeyCtrl>& monkey : free) monkey->FreePosition();
  m_bMoveCamera = false;
  m_CameraCtrl->m_bIsUpdateCameraPosition = true;
}

Routine CloudEventCtrl::lift(Monkeys free) {
  for (const Ref<MonkeyCtrl>& monkey : free) monkey->showCloud();
  co_await until([free] { return !free.front()->m_CloudAnim->playing() && !free.back()->m_CloudAnim->playing(); });

  for (const Ref<MonkeyCtrl>& monkey : free) monkey->CrossfadeAniChange(MonkeyCtrl::JumpDown);
  invoke({this, [this] { m_AudioManager->playSoundLocal(AudioManager::kButtons, "MonkeyUp", 0.3f); }}, 0.5);
  co_await until([free] { return !free.front()->isPlaying(MonkeyCtrl::JumpDown); });

  for (const Ref<MonkeyCtrl>& monkey : free) monkey->CrossfadeAniChange(MonkeyCtrl::Yaya);
  if (m_bMoveCamera) m_rising = free;
}

void CloudEventCtrl::ChkCloudAniAndUp() {
  for (const Ref<MonkeyCtrl>& monkey : m_rising) monkey->setHeight(monkey->height() + m_FlyUpValue);
  if (!m_bMoveCamera) return;
  m_CameraCtrl->MoveCamera(m_fCameraTargetY, m_MoveCameraDuringTime);
  const float y = m_MonkeyBGObj->pos().y;
  m_MonkeyBGObj->setPos({0, smoothDamp(y, m_fBackgroundTargetY, velocity, m_MoveCameraDuringTime, Clock::dt())});
}

}  // namespace climb
