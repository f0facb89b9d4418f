#pragma once

#include "engine/engine.h"

namespace climb {
class AudioManager;
}

// The seconds that are left to bet. The last ten are red and pulse, the last three are heard.
class Drizzet_BetCountDown : public Component {
 public:
  Ref<climb::AudioManager> m_AudioManager;
  Ref<Object> m_goCountDownRoot;
  Ref<Label> m_lCountDownNum;
  Ref<Image> m_uisCountBG;
  Ref<Picture> m_sConutDownBG_G, m_sConutDownBG_R;
  Color m_uifCountDown_Y, m_uifCountDown_R;
  Ref<ScaleTween> m_tsCountNum;

  bool m_bIsTimeOut = false;  // a moment after it has shown 0

  void CountDownStart(float secs);
  void limit(float secs) { m_fNowCountTime = std::min(m_fNowCountTime, secs); }
  void CountDownHide() { m_goCountDownRoot->setActive(false); }
  FIELDS(m_AudioManager, m_goCountDownRoot, m_lCountDownNum, m_uisCountBG, m_sConutDownBG_G, m_sConutDownBG_R,
         m_uifCountDown_Y, m_uifCountDown_R, m_tsCountNum)

 private:
  Routine CountDownChk();
  Routine CountDownAlarm();

  float m_fNowCountTime = 0;
};
