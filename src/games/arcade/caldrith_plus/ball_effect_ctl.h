#pragma once

#include "engine/engine.h"

namespace caldrith_machine {
class DownInfoPanelCtl;
class GameData;
class WinPanelCtl;
}  // namespace caldrith_machine

namespace caldrith_plus {

// The ball that doubles one prize of a draw. It shows before the run, waits in a corner, and flies onto that prize when
// the win panel is up.
class BallEffectCtl : public Component {
 public:
  Routine PlayFadein();
  Routine PlayPlusOddsRate();
  void Clear() { m_container->setActive(false); }

  FIELDS(m_data, m_winPanelCtl, m_downInfoPanel, m_container, m_ball, objectsInShow, objectsInLoop, objectsInEnd,
         douableBallBGMDelayIn, delayPlayBallEffectBeginSound, doubleBallFadeoutTime, delayEndDoubleBallFadeout,
         playBallHitSoundDelayTime, ballEffectEndDelayTime, ballEffectCountDownTime, ballEffectLabelScaleTime,
         ballEffectLabelScaleValue)

 private:
  using Objects = std::vector<Ref<Object>>;
  void showOnly(const Objects&);

  Ref<caldrith_machine::GameData> m_data;
  Ref<caldrith_machine::WinPanelCtl> m_winPanelCtl;
  Ref<caldrith_machine::DownInfoPanelCtl> m_downInfoPanel;
  Ref<Object> m_container, m_ball;
  Objects objectsInShow, objectsInLoop, objectsInEnd;
  int32_t douableBallBGMDelayIn = 0, delayPlayBallEffectBeginSound = 0, delayEndDoubleBallFadeout = 0;
  int32_t playBallHitSoundDelayTime = 0, ballEffectEndDelayTime = 0, ballEffectCountDownTime = 1000,
          ballEffectLabelScaleTime = 300;
  float doubleBallFadeoutTime = 1, ballEffectLabelScaleValue = 1;
};

}  // namespace caldrith_plus
