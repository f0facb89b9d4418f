/*
 * Draws each second of the betting time, and lets the server's time shorten the count but never
 * lengthen it.
 */
#include "games/arcade/common/lamp_ring/panel/count_down_hnd.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::CountDownHnd)

namespace lamp_ring {

void CountDownHnd::onCreate() {
  stopCuts = true;
  hide();
}

void CountDownHnd::takeServerTime(int32_t secondsLeft) {
  // With 10 remaining, 8 is taken over, while 9, 10 and anything below zero are ignored.
  if (secondsLeft >= 0 && secondsLeft < remaining() - 1) updCDTime(secondsLeft);
}

void CountDownHnd::show() {
  constexpr float DEF_SHOW_NUM_TIME = 0.4f;
  constexpr int32_t kHeardFrom = 3;
  if (remaining() <= kHeardFrom) SndMgr->Play(remaining() > 0 ? "NOR_SE_CD321" : "NOR_SE_TIMEOUT");
  m_txtNum->font = remaining() <= m_iRedFrom ? m_fontRed : m_fontBlue;
  m_txtNum->text = text::number(remaining());
  m_txtNum->color.a = 0;
  fadeTo(m_txtNum, 1, DEF_SHOW_NUM_TIME);
}

void CountDownHnd::hide() {
  // A fade still under way would raise the alpha again after it is set to zero.
  tween::killOn(m_txtNum);
  m_txtNum->color.a = 0;
}

}  // namespace lamp_ring
