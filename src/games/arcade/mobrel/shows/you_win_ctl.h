#pragma once

#include "engine/engine.h"
#include "engine/motion/clips.h"
#include "games/arcade/mobrel/rules/bets.h"

namespace mobrel {

// The large banner of a round that has won much, with a number that climbs to the win.
class YouWinCtl : public Component {
 public:
  Event<int32_t /*money*/> counted;  // the number is there
  Routine Play(WinLevel, int32_t money);
  void Hide();
  FIELDS(m_show, m_logos, m_num, youWinDelayStartCountDown, youWinCountDownDuration, YouWinDelayHideTime)

 protected:
  void onStart() override { Hide(); }

 private:
  void setWinNum(int32_t money);

  Ref<Clips> m_show;                 // "come" and "go"
  std::vector<Ref<Object>> m_logos;  // from YouWin on
  Ref<Label> m_num;
  float youWinDelayStartCountDown = 0.3f, youWinCountDownDuration = 2, YouWinDelayHideTime = 1.6f;
  int32_t m_countDownWinNum = 0;
};

}  // namespace mobrel
