/*
 * Counts whole seconds down on a label and raises a flag at zero, which its user polls.
 */
#include "games/slots/gravona/jp_count_down.h"

REGISTER_COMPONENT(GV_JpCountDown)

void GV_JpCountDown::show(int32_t secondsLeft) {
  m_fNowTime = 0;
  m_fCountNum = secondsLeft;
  JpCountDown->text = text::number(secondsLeft);
}

void GV_JpCountDown::CountStart() {
  m_bCountOver = false;
  JpCountDown->object().setActive(true);
  show(5);
  setEnabled(true);
}

void GV_JpCountDown::CountClose() {
  setEnabled(false);
  JpCountDown->object().setActive(false);
}

void GV_JpCountDown::onUpdate() {
  m_fNowTime += Clock::dt();
  if (m_fNowTime < 1) return;
  // show also restarts the second, so any excess over 1 is dropped. The ticks give 4, 3, 2, 1, 0.
  show(m_fCountNum - 1);
  m_bCountOver = m_fCountNum == 0;
  if (m_bCountOver) setEnabled(false);
}
