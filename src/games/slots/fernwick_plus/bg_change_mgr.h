#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

class GameSoundMgr;

// Day and dusk over the canyon. The way to dusk shakes the ground and lets fires flare up beside the reels.
class FRWP_BgChangeMgr : public Component {
 public:
  enum BgIndex : uint8_t { DAYLIGHT = 1, SUNSET = 2 };

  Ref<GameSoundMgr> SndMgr;
  Ref<Animator> m_animatorBG;  // has Morning_Loop, Morning_Transition, Evening_Loop and Evening_Transition
  Ref<Image> m_imgReelBg2;     // the reels' ground at dusk, over that of the day
  Ref<Animator> m_aniShake;    // of what shakes; it has the state Shake
  std::vector<Ref<Panel>> m_vecAnimToSunSetEffect;

  void PlayBgChange(BgIndex, bool bRightNow);  // while one look gives way to the other nothing happens
  bool GetNowIsChanging() const { return m_change.running(); }
  const char* music() const { return m_iNowBGIndex == SUNSET ? "BGM_DUSK" : "BGM_MAIN"; }

  FIELDS(SndMgr, m_animatorBG, m_imgReelBg2, m_aniShake, m_vecAnimToSunSetEffect)

 protected:
  void onStart() override { PlayBgChange(DAYLIGHT, true); }

 private:
  Routine toSunset();
  Routine toDaylight();
  void complete(BgIndex);

  BgIndex m_iNowBGIndex = DAYLIGHT;
  Run m_change;
};
