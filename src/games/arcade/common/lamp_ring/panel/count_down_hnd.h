#pragma once

#include "framework/game/round/count_down.h"
#include "games/arcade/common/lamp_ring/panel/sound_mgr.h"

namespace lamp_ring {

// The seconds that are left for betting: each number fades in, the last ones are red and are heard.
class CountDownHnd : public betting::CountDown {
 public:
  Ref<Label> m_txtNum;
  Ref<Font> m_fontRed, m_fontBlue;
  Ref<SoundMgr> SndMgr;
  int32_t m_iRedFrom = 9;

  void takeServerTime(int32_t secondsLeft);  // only what is less than the next number
  FIELDS_ON(betting::CountDown, m_txtNum, m_fontRed, m_fontBlue, SndMgr, m_iRedFrom)

 protected:
  void onCreate() override;
  void show() override;
  void hide() override;
};

}  // namespace lamp_ring
