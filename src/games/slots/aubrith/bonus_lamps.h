#pragma once

#include "engine/engine.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/run_light_mgr.h"

// The ring of lamps in the bonus game. A light runs round it, and comes to rest on one of those that stand for what it
// is told.
class AUBonusLampGroupCtrl : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> goLampGroup;  // each with "Picture", "Shade", "Odds", and a pulse
  std::vector<Ref<Picture>> m_vecTown;   // of the two lamps that lead there

  void init(int32_t town);  // all shine, the first pulses
  Routine run();            // until it may stop
  Routine stopOn(int32_t bonusSymbol);
  void showHitNormalOdds();  // they rise from the lamp on which it has stopped
  void showChangeStageImage(int32_t town);

  FIELDS(SndMgr, goLampGroup, m_vecTown)

 protected:
  void onCreate() override;
  void onUpdate() override { m_run.update(Clock::now()); }

 private:
  void step(int lamp);
  void darken(int lamp, float secs);
  void pulse(int lamp);  // none below 0
  void setTown(int32_t town);

  RunLightMgr m_run;
  int m_NowLampIndex = 0;
  size_t m_slowSteps = 0;
};
