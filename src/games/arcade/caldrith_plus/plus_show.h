#pragma once

#include "games/arcade/caldrith_plus/ball_effect_ctl.h"
#include "games/arcade/common/caldrith_machine/show/dragon_show.h"

namespace caldrith_plus {

// The first machine's show, and two more things: the doubling ball, and the head that turns blue or red, with a beam of
// that colour, when a draw has one free stop or two.
class PlusShow : public caldrith_machine::DragonShow {
 public:
  Routine drawingBegins() override;
  void playRoundMusic() override;
  Routine PlayLazer() override;
  Routine StopLazer() override;
  void headFaded() override { showPlusHead(false); }
  Routine winPanelUp(kit::PSJob itsFadein) override;
  void Reset() override;

  FIELDS_ON(DragonShow, m_ballEffectCtl, m_dragonHeadNormal, m_dragonSeatNormal, m_dragonHeadPlus, m_dragonSeatPlus,
            m_lazerPlusRed, m_lazerPlusBlue, m_dragonHeadEffect, delayForStrartRedBlueDragonLazerTransform,
            dragonHeadEffectDelayTime, dragonHeadDelayTimeShowLazerForRedBluePrize)

 private:
  bool hasFreeStops() const;
  Routine transform(bool beRed);
  void showPlusHead(bool be);

  Ref<BallEffectCtl> m_ballEffectCtl;
  Ref<Object> m_dragonHeadNormal, m_dragonSeatNormal, m_lazerPlusRed, m_lazerPlusBlue;
  Ref<Image> m_dragonHeadPlus, m_dragonSeatPlus;
  Ref<Object> m_dragonHeadEffect;  // below the head, so that it turns with it
  int32_t delayForStrartRedBlueDragonLazerTransform = 0, dragonHeadEffectDelayTime = 0;
  int32_t dragonHeadDelayTimeShowLazerForRedBluePrize = 0;
};

}  // namespace caldrith_plus
