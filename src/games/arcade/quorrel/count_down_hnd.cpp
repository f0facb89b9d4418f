#include "games/arcade/quorrel/count_down_hnd.h"

#include "games/arcade/common/animal_ring/stage/showing.h"

REGISTER_COMPONENT(QR3D_CountDownHnd)

void QR3D_CountDownHnd::show() {
  constexpr float DEF_SHOW_NUM_TIME = 0.4f;
  const bool isLate = remaining() <= 5;
  if (isLate) SndMgr->Play(remaining() > 0 ? "_countDown" : "_countDownFinish");
  m_txtNum->text = text::number(remaining());
  m_txtNum->font = isLate ? m_fontRed : m_fontBlue;
  m_txtNum->color.a = 0;
  animal_ring::fadeTo(m_txtNum, 1, DEF_SHOW_NUM_TIME);
}
