#include "games/table/roulette/countdown.h"

REGISTER_COMPONENT(RL_Countdown)

void RL_Countdown::show() {
  constexpr float DEF_SHOW_NUM_TIME = 0.4f;
  const bool isLate = remaining() <= 10;
  if (isLate) SndMgr->Play(remaining() > 0 ? "SE_TIME_CD" : "SE_TIME_OUT");
  dial->setActive(true);
  m_txtNum->font = isLate ? m_fontRed : m_fontBlue;
  m_txtNum->text = text::number(remaining());
  m_txtNum->color.a = 0;
  tween::fade(m_txtNum, 1, DEF_SHOW_NUM_TIME);
}
