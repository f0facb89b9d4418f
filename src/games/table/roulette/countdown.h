#pragma once

#include "framework/game/round/count_down.h"
#include "games/table/common/roulette_table/sound_mgr.h"

// The seconds that are left for bets: blue, and for the last ten red and heard.
class RL_Countdown : public betting::CountDown {
 public:
  Ref<Object> dial;
  Ref<Label> m_txtNum;
  Ref<Font> m_fontRed, m_fontBlue;
  Ref<RL_SoundMgr> SndMgr;
  FIELDS_ON(CountDown, dial, m_txtNum, m_fontRed, m_fontBlue, SndMgr)

 protected:
  void onCreate() override { hide(); }
  void show() override;
  void hide() override { dial->setActive(false); }
};
