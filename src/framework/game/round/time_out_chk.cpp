#include "framework/game/round/time_out_chk.h"

#include "engine/scene/scene.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/client/game_link.h"

REGISTER_COMPONENT(betting::TimeOutChk)

namespace betting {

void TimeOutChk::StartCD(float delay, float delayAdd, std::string_view state, double dueAfter) {
  if (m_patience.isOn()) return;
  if (delayAdd == -1) delayAdd = DEF_DELAY_WAIT_ADD;
  const Date now = Clock::local(Clock::unixMs());
  m_szStartLog = (state.empty() ? "" : text::format("[now state]{0} ", {state})) +
                 text::format("[startTime]{0}/{1}/{2} {3:D2}:{4:D2}:{5:D2}",
                              {now.year, now.month, now.day, now.hour, now.minute, now.second});
  m_fDelayTime = delay >= 0.02f ? delay + delayAdd : kLongestWait;
  m_patience.await(m_fDelayTime, dueAfter);
}

void TimeOutChk::Stop() {
  if (m_patience.isOn()) LoadingBar::goesOn();
  m_patience.stop();
}

void TimeOutChk::onUpdate() {
  if (!m_patience.isOver()) return;
  const std::string line = text::format("** TimeOut to close. [wait time]{0} {1}", {m_fDelayTime, m_szStartLog});
  log::write(log::Warning, line);
  expired(line);
  scene::one<GameLink>()->joinAnew();
}

}  // namespace betting
