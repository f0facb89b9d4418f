#pragma once

#include "engine/motion/players.h"
#include "games/arcade/common/caldrith_machine/show/draw_show.h"

namespace caldrith_wc {

// Paper streamers, over the stands and in the middle of the pitch.
class RibbonCtl : public Component {
 public:
  Routine PlayDuration();  // they go on after it
  void StopWithoutCenter();
  void Stop();
  FIELDS(particles, centerParticles, ribbonPlayTime)

 private:
  std::vector<Ref<Particles>> particles, centerParticles;
  int32_t ribbonPlayTime = 0;
};

// The football machine's set pieces: the floodlights that come on for a draw, the ball that spins in the head's cup,
// and for a champion ribbons, spotlights, a volley, and a shot at the position on which the light has stopped.
class ChampionShow : public caldrith_machine::DrawShow {
 public:
  ChampionShow();
  Routine betsClosed() override;
  Routine dragonOpening() override;
  Routine PlayLazer() override;
  Routine dragonLanded(int pos) override;
  void dragonMusicFaded() override;
  Routine StopLazer() override;
  void resultEnds() override;
  void Reset() override { m_dragonOMgt->Reset(); }

  FIELDS_ON(DrawShow, m_playingBg, m_soccerAnim, m_dragonHeadLazerAnim, m_ribbonCtl, m_spotLight, m_spotLightOut,
            m_dragonOMgt, m_dragonS, WhistleLongDelayTime, dragonHeadWinRotateSpeed, DragonSSoundScript,
            DragonS2SoundScript, DragonSSoundOffsetTime, delayTimeToScaleDownBgm, scaleDownBgmVolume, scaleDownBgmTime)

 private:
  void _bgmScaleDown();

  Ref<Object> m_playingBg, m_soccerAnim, m_dragonHeadLazerAnim, m_spotLight, m_spotLightOut;
  Ref<RibbonCtl> m_ribbonCtl;
  Ref<caldrith_machine::DragonOMgt> m_dragonOMgt;
  Ref<Object> m_dragonS;  // like each shot of the volley it holds a "Ball" and a "Bg"
  int32_t WhistleLongDelayTime = 0, DragonSSoundOffsetTime = 0, delayTimeToScaleDownBgm = 0;
  float dragonHeadWinRotateSpeed = 360, scaleDownBgmVolume = 1, scaleDownBgmTime = 1;
  std::vector<int32_t> DragonSSoundScript, DragonS2SoundScript;  // in frames of 32 ms
  float m_originalBgVolume = 1;
};

}  // namespace caldrith_wc
