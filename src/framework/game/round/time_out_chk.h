#pragma once

#include <limits>

#include "engine/engine.h"

namespace betting {

// The watchdog of a timed game: each state arms it with the longest time that it may last, and stops it when it is
// left. When the server has not moved the round on by then, the game ends with a message. A line that brings nothing at
// all is waited for, as the player is told: soon when the server's word is due, and else once the line is surely dead.
// Then the time begins anew.
//
//   chk.init(150, {this, [this](float waited) { link.leaveWith(TimeOutChk::message(waited)); }});
class TimeOutChk : public Component {
 public:
  static constexpr float DEF_DELAY_WAIT_ADD = 30, DEF_DELAY_SPIN_WAIT_ADD = 90, DEF_DELAY_BET_WAIT_ADD = 90;
  static constexpr float kNever = std::numeric_limits<float>::infinity();

  void init(float timeout, Callback<void(float waited)> timeoutcb);
  // Waits `delay` and `delayAdd`, of which -1 means the usual margin; without a delay, the time-out that init gave. The
  // first arming holds until Stop. `dueAfter`: so many seconds later the server's word is due, if the game knows that.
  void StartCD(float delay, float delayAdd, std::string_view state, float dueAfter = kNever);
  void Stop();
  const std::string& startLog() const { return m_szStartLog; }  // which state armed it, and when

  static std::string message(float waited);

 protected:
  void onUpdate() override;

 private:
  float _timeout = 150, m_fDelayTime = 0, m_left = 0, m_dueAfter = 0;
  Callback<void(float)> _timeoutcb;
  std::string m_szStartLog;
};

}  // namespace betting
