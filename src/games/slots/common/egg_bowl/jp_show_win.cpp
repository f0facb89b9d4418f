#include "games/slots/common/egg_bowl/jp_show_win.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(EggBowlJpShowWin)

constexpr Vec3 kShineHome{-650, 0, 0};

Routine EggBowlJpShowWin::ShowJpWinPanel(int32_t Chicken, int32_t WinNum) {
  constexpr float kRollTime = 1.5f, kGrowTime = 0.3f;
  Object& panel = m_imgJpWinPanel->object();
  m_goJpBlackBG->setActive(true);
  const size_t level = std::min<size_t>(size_t(Chicken), 3);
  m_imgJpWinPanel->picture = m_vecJpWinPanelSp[level];
  m_imgJPWord->picture = m_vecJpWinWord[level];
  m_imgJPWord->nativeSize();
  panel.setScale({0.3f, 0.3f, 1});
  panel.setActive(true);
  m_rtJpPanelShine->setPos(kShineHome);
  m_unumJpWinNum->SetTargetNumberNow(0);
  m_unumJpWinNum->SetRollingTime(kRollTime);
  m_unumJpWinNum->SetTargetNumber(inCents(WinNum));
  tween::scale(panel, {0.95f, 0.95f, 1}, kGrowTime).ease(Ease::Linear);
  invoke({this, &EggBowlJpShowWin::ShinePanel}, kGrowTime + 0.5, 3);
  co_await seconds(kRollTime);
}

void EggBowlJpShowWin::ShinePanel() {
  m_rtJpPanelShine->setPos(kShineHome);
  tween::move(m_rtJpPanelShine, {1000, 0, 0}, 1.5f).ease(Ease::Linear);
}

void EggBowlJpShowWin::HideJpWinPanel() {
  cancelInvokes();
  tween::killOn(m_rtJpPanelShine);
  m_goJpBlackBG->setActive(false);
  m_imgJpWinPanel->object().setActive(false);
}
