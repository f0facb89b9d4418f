#include "games/slots/yarnock/fever_eft.h"

#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(YrnK_FeverEft)

void YrnK_FeverEft::restart(Object& show) {
  show.setActive(false);
  show.setActive(true);
}

void YrnK_FeverEft::PlayAllSameAni(int symbol) {
  m_imgAllSame->picture = m_vecAllSamePic.at(size_t(symbol - 1));
  restart(*m_trmAllSameRoot);
}

void YrnK_FeverEft::PlayAllSameWord(int symbol) {
  m_uilAllSameWord->text = m_vecAllSameWord.at(size_t(symbol - 1));
  restart(m_uilAllSameWord->object());
}

void YrnK_FeverEft::ShowAllSameWin(int32_t win) {
  constexpr double kRollTime = 0.8;
  m_pxnaWinNum->object().setActive(true);
  m_pxnaWinNum->SetTargetNumberNow(0);
  m_pxnaWinNum->SetRollingTime(kRollTime);
  m_pxnaWinNum->SetTargetNumber(win);
}

void YrnK_FeverEft::FeverEftInit() {
  for (const auto* all : {&m_vecFireFrame, &m_vecFireBall})
    for (const Ref<Object>& fire : *all) fire->setActive(false);
  m_trmAllSameRoot->setActive(false);
  m_uilAllSameWord->object().setActive(false);
  m_pxnaWinNum->object().setActive(false);
}
