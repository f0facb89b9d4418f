#pragma once

#include "engine/engine.h"
#include "net/transport/patience.h"

namespace betting {

// A timed game's patience with its server: each state arms it with the longest time that it may last, and stops it when
// it is left. When the server has not moved the round on by then, the player joins anew.
class TimeOutChk : public Component {
 public:
  static constexpr float DEF_DELAY_WAIT_ADD = 30, DEF_DELAY_SPIN_WAIT_ADD = 90, DEF_DELAY_BET_WAIT_ADD = 90;
  static constexpr float kLongestWait = 150;

  Event<const std::string& /*line*/> expired;  // for games that tell their server

  // Waits `delay` and `delayAdd`, of which -1 means the usual margin; without a delay, the longest time. The first
  // arming holds until Stop. `dueAfter`: so many seconds later the server's word is due, if the game knows that.
  void StartCD(float delay, float delayAdd, std::string_view state, double dueAfter = Patience::kNever);
  void Stop();

 protected:
  void onUpdate() override;

 private:
  float m_fDelayTime = 0;
  Patience m_patience;
  std::string m_szStartLog;  // which state armed it, and when
};

}  // namespace betting
