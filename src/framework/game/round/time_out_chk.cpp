#include "framework/game/round/time_out_chk.h"

#include "app/config/game_error_code.h"
#include "net/transport/line.h"

REGISTER_COMPONENT(betting::TimeOutChk)

namespace betting {

void TimeOutChk::init(float timeout, Callback<void(float)> timeoutcb) {
  _timeout = timeout;
  _timeoutcb = std::move(timeoutcb);
}

void TimeOutChk::StartCD(float delay, float delayAdd, std::string_view state, float dueAfter) {
  if (m_left > 0) return;
  if (delayAdd == -1) delayAdd = DEF_DELAY_WAIT_ADD;
  const Date now = Clock::local(Clock::unixMs());
  m_szStartLog = (state.empty() ? "" : text::format("[now state]{0} ", {state})) +
                 text::format("[startTime]{0}/{1}/{2} {3:D2}:{4:D2}:{5:D2}",
                              {now.year, now.month, now.day, now.hour, now.minute, now.second});
  m_left = m_fDelayTime = delay >= 0.02f ? delay + delayAdd : _timeout;
  m_dueAfter = dueAfter;
}

void TimeOutChk::Stop() {
  m_left = 0;
  m_szStartLog.clear();
}

void TimeOutChk::onUpdate() {
  if (m_left <= 0) return;
  const bool isSilent = Clock::dt() > 0 && Line::dt() == 0;
  if (isSilent || m_fDelayTime - m_left >= m_dueAfter) Line::awaited();
  m_left = isSilent ? m_fDelayTime : m_left - Clock::dt();
  if (m_left > 0) return;
  log::write(log::Warning, text::format("** TimeOut to close. [wait time]{0} {1}", {m_fDelayTime, m_szStartLog}));
  if (_timeoutcb) _timeoutcb(m_fDelayTime);
}

std::string TimeOutChk::message(float waited) {
  using plexaslib::GameErrorCode;
  return text::format("{0} - TimeOut {1}",
                      {GameErrorCode::withNumber(GameErrorCode::CLIENT_IDLE_TOO_LONG_CLOSED, "\n"), waited});
}

}  // namespace betting
