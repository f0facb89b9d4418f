#pragma once

#include "engine/motion/animator.h"
#include "games/slots/kestrane/game_manager.h"

namespace Kestrane {

// The look of the free game around the reels, its announcement, and the show of spins that are won in it.
class Ksn_FreeObject : public Component {
 public:
  Ref<Ksn_GameManager> gameManager;
  std::vector<Ref<Object>> m_goMainGame, m_goFreeGame;  // shown in the one, and in the other
  Ref<Image> m_imgBlackCover;
  Ref<Animator> m_aniFreeAnnoucemntPannel, m_aninatorFree_Triggered;
  Ref<Label> m_textAnnoucementTotalPlayedTimes, m_textEveryPlayRate, m_txtFreeNumAgain, m_txtTotalFreeTimes;
  Ref<Object> m_goTriggerFreeParticleTrail, m_goTriggerGlowParticle;  // the trail flies to the glow's place

  void SetFreeGameTrans(bool isFree);
  void FreeBGChange(bool isFree, float delay);
  void announce();
  void endAnnouncement();
  Routine showRetrigger();
  void clear();

  FIELDS(gameManager, m_goMainGame, m_goFreeGame, m_imgBlackCover, m_aniFreeAnnoucemntPannel, m_aninatorFree_Triggered,
         m_textAnnoucementTotalPlayedTimes, m_textEveryPlayRate, m_txtFreeNumAgain, m_txtTotalFreeTimes,
         m_goTriggerFreeParticleTrail, m_goTriggerGlowParticle)

 private:
  void showCover();
  void hideCover(float fadeTime);
  Routine flyToCounter();
};

}  // namespace Kestrane
