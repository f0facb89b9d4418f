#include "games/slots/kestrane/free_object.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_FreeObject)

void Ksn_FreeObject::SetFreeGameTrans(bool isFree) {
  for (const Ref<Object>& part : m_goMainGame) part->setActive(!isFree);
  for (const Ref<Object>& part : m_goFreeGame) part->setActive(isFree);
}

void Ksn_FreeObject::FreeBGChange(bool isFree, float delay) {
  invoke({this, [this, isFree] { SetFreeGameTrans(isFree); }}, delay);
}

void Ksn_FreeObject::showCover() {
  tween::killOn(m_imgBlackCover);
  m_imgBlackCover->color.a = 0;
  tween::fade(m_imgBlackCover, 0.95f, 0.2f);
}

void Ksn_FreeObject::hideCover(float fadeTime) { tween::fade(m_imgBlackCover, 0, fadeTime); }

void Ksn_FreeObject::announce() {
  m_textAnnoucementTotalPlayedTimes->text = m_txtTotalFreeTimes->text =
      std::to_string(gameManager->data.m_FreeBroadFreeTimes);
  m_textEveryPlayRate->text = std::to_string(gameManager->data.m_iFreeStartRate);
  m_aniFreeAnnoucemntPannel->object().setActive(true);
  m_aniFreeAnnoucemntPannel->play("Triggered_start");
  showCover();
}

void Ksn_FreeObject::endAnnouncement() {
  m_aniFreeAnnoucemntPannel->play("Annoucement_end");
  invoke({this,
          [this] {
    m_aniFreeAnnoucemntPannel->object().setActive(false);
    hideCover(0.3f);
  }},
         0.5);
}

Routine Ksn_FreeObject::showRetrigger() {
  GameSoundMgr& audio = *gameManager->m_AudioMgr;
  m_txtFreeNumAgain->text = std::to_string(gameManager->data.m_iAddFreeTimes);
  m_aninatorFree_Triggered->object().setActive(true);
  m_aninatorFree_Triggered->play("Triggered_start");
  showCover();
  audio.playOn(Ksn_GameManager::kPanelChannel, "Frame_in");
  start(flyToCounter());
  co_await seconds(4);
  m_aninatorFree_Triggered->play("Triggered_end");
  m_goTriggerFreeParticleTrail->setActive(false);
  m_goTriggerGlowParticle->setActive(false);
  audio.playOn(Ksn_GameManager::kPanelChannel, "Frame_out");
  co_await seconds(1);
  hideCover(0.5f);
  co_await seconds(1);
  m_aninatorFree_Triggered->object().setActive(false);
}

Routine Ksn_FreeObject::flyToCounter() {
  constexpr float kJumpHeight = 120;
  co_await seconds(1.5);
  m_goTriggerFreeParticleTrail->setPos({0, 60, 0});
  m_goTriggerFreeParticleTrail->setActive(true);
  gameManager->m_AudioMgr->Play("times_move", 1);
  tween::jump(m_goTriggerFreeParticleTrail, m_goTriggerGlowParticle->pos(), kJumpHeight, 1, 1);
  co_await seconds(1);
  m_goTriggerGlowParticle->setActive(true);
  co_await seconds(0.2);
  gameManager->m_SlotBar->SetFreeTime(gameManager->data.m_iFreeCurrentRunTimes, gameManager->data.m_iFreeTotalTimes);
}

void Ksn_FreeObject::clear() {
  stopAll();
  SetFreeGameTrans(false);
  hideCover(0.3f);
  m_aniFreeAnnoucemntPannel->object().setActive(false);
  m_aninatorFree_Triggered->object().setActive(false);
  m_goTriggerFreeParticleTrail->setActive(false);
  m_goTriggerGlowParticle->setActive(false);
}

}  // namespace Kestrane
