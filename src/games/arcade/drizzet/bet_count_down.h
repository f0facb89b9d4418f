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
  float m_fWaitBetTime = 30;        // without a session
  bool m_bCanUseCheatTime = false;  // there, the keys A, S and D leave 1, 3 and 5 seconds

  bool m_bIsTimeOut = false;  // a moment after it has shown 0

  void CountDownStart(float secs);
  void limit(float secs) { m_fNowCountTime = std::min(m_fNowCountTime, secs); }
  void takeCheatKeys();
  void CountDownHide() { m_goCountDownRoot->setActive(false); }
  FIELDS(m_AudioManager, m_goCountDownRoot, m_lCountDownNum, m_uisCountBG, m_sConutDownBG_G, m_sConutDownBG_R,
         m_uifCountDown_Y, m_uifCountDown_R, m_tsCountNum, m_fWaitBetTime, m_bCanUseCheatTime)

 private:
  Routine CountDownChk();
  Routine CountDownAlarm();

  float m_fNowCountTime = 0;
};
