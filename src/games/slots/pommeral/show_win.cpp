#include "games/slots/pommeral/show_win.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Pommeral_ShowWin)

void Pommeral_ShowWin::ShowWin(int32_t type, int32_t win) {
  ShowWinInit();
  m_tier = type;
  m_win = win;
  m_imgBlackBG->setActive(true);
  start(climb());
  start(rollUp());
  if (type > You) start(offerSkip());
}

void Pommeral_ShowWin::ShowWinInit() {
  stopAll();
  m_imgBlackBG->setActive(false);
  m_unumWinNum->object().setActive(false);
}

void Pommeral_ShowWin::WinPannel(int32_t tier) {
  for (int32_t i = You; i <= Super; ++i) m_vecTier[size_t(i)]->setActive(i == tier);
}

Routine Pommeral_ShowWin::climb() {
  WinPannel(You);
  for (int32_t tier = You; tier < m_tier; ++tier) {
    co_await seconds(timeToRise(tier));
    WinPannel(tier + 1);
  }
}

Routine Pommeral_ShowWin::rollUp() {
  static constexpr double kRollTimes[] = {0.5, 2.6, 5.3, 7.5};
  co_await seconds(0.65);
  m_unumWinNum->object().setActive(true);
  m_unumWinNum->SetTargetNumberNow(0);
  m_unumWinNum->SetRollingTime(kRollTimes[m_tier]);
  m_unumWinNum->SetTargetNumber(inCents(m_win));
}

Routine Pommeral_ShowWin::offerSkip() {
  m_SlotBar->skips().set({this, &Pommeral_ShowWin::Immediately_ShowResult});
  m_SlotBar->SetSkipBtnDisable(false);
  m_SlotBar->SetSkipBtnActive(true);
  co_await seconds(m_tier == Big ? 1.5 : 4.5);
  m_SlotBar->SetSkipBtnActive(false);
}

void Pommeral_ShowWin::PlayMusic() {
  static constexpr const char* kMusic[] = {"YouWin", "BigWin", "MegaWin", "SuperWin_"};
  m_AudioMgr->playOn(6, kMusic[m_tier], 0, true);
}

void Pommeral_ShowWin::Immediately_ShowResult() {
  stopAll();
  m_SlotBar->SetSkipBtnActive(false);
  if (m_tier > Big) m_AudioMgr->StopMusic();
  PlayMusic();
  WinPannel(m_tier);
  m_unumWinNum->object().setActive(true);
  m_unumWinNum->SetTargetNumberNow(inCents(m_win));
  skipped();
}
