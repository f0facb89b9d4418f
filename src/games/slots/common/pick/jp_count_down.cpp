#include "games/slots/common/pick/jp_count_down.h"

REGISTER_COMPONENT(PickJpCountDown)

void PickJpCountDown::show(int32_t secondsLeft) {
  m_fNowTime = 0;
  m_fCountNum = secondsLeft;
  JpCountDown->text = text::number(secondsLeft);
}

void PickJpCountDown::CountStart() {
  m_bCountOver = false;
  JpCountDown->object().setActive(true);
  show(5);
  setEnabled(true);
}

void PickJpCountDown::CountClose() {
  setEnabled(false);
  JpCountDown->object().setActive(false);
}

void PickJpCountDown::onUpdate() {
  m_fNowTime += Clock::dt();
  if (m_fNowTime < 1) return;
  show(m_fCountNum - 1);
  if (m_fCountNum < 4) warns(m_fCountNum);
  m_bCountOver = m_fCountNum == 0;
  if (m_bCountOver) setEnabled(false);
}
