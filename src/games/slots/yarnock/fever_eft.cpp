#include "games/slots/yarnock/fever_eft.h"

#include "app/text/localization_system.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(YrnK_FeverEft)

void YrnK_FeverEft::restart(Object& show) {
  show.setActive(false);
  show.setActive(true);
}

void YrnK_FeverEft::PlayAllSameAni(int symbol) {
  if (const size_t index = size_t(symbol - 1); index < m_vecAllSamePic.size())
    m_imgAllSame->picture = m_vecAllSamePic[index];
  restart(*m_trmAllSameRoot);
}

void YrnK_FeverEft::PlayAllSameWord(int symbol) {
  const size_t index = size_t(symbol - 1);
  m_uilAllSameWord->text =
      index < m_vecAllSameWord.size() ? LocalizationSystem::GetLocalizedValue(m_vecAllSameWord[index]) : "";
  restart(m_uilAllSameWord->object());
}

void YrnK_FeverEft::ShowAllSameWin(int32_t win) {
  constexpr double kRollTime = 0.8;
  m_pxnaWinNum->object().setActive(true);
  m_pxnaWinNum->SetTargetNumberNow(0);
  m_pxnaWinNum->SetRollingTime(kRollTime);
  m_pxnaWinNum->SetTargetNumber(inCents(win));
}

void YrnK_FeverEft::FeverEftInit() {
  for (const auto* all : {&m_vecFireFrame, &m_vecFireBall})
    for (const Ref<Object>& fire : *all) fire->setActive(false);
  m_trmAllSameRoot->setActive(false);
  m_uilAllSameWord->object().setActive(false);
  m_pxnaWinNum->object().setActive(false);
}
