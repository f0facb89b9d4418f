/*
 * Shows and hides the layers over a race, from EnterMain to ExitMain. The go call and the spinning
 * numbers are routines of this component, so the stopAll in ExitMain ends them all. While
 * m_goFollowCamera is active, onUpdate keeps handing the credit counter to the purse, which
 * EndMain sets rolling after a win.
 */
#include "games/arcade/vantero/monkey_ui_ctrl.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(VTPLUS_MonkeyUICtrl)

using climb::AudioManager;

void VTPLUS_MonkeyUICtrl::EnterMain(bool isSpeedMode) {
  // Comes first, since it also switches off the follow camera that is switched on below.
  ExitMain();
  m_isSpeedMode = isSpeedMode;
  m_goFollowCamera->setActive(true);
  m_uNumberAnimWins->SetTargetNumberNow(0);
  if (!isSpeedMode) start(callGo());
}

Routine VTPLUS_MonkeyUICtrl::callGo() {
  m_imgGo->setActive(true);
  co_await seconds(2.5);
  m_AudioManager->playSoundLocal(AudioManager::kCalls, "Go", 0.5f);
  co_await seconds(0.5);
  m_AudioManager->playSoundLocal(AudioManager::kCalls, "GoFx", 0.5f);
}

void VTPLUS_MonkeyUICtrl::showSpecialWin(const climb::Draw& draw) {
  const climb::Numbers& free = draw.m_vecFreeMonkey;
  if (!free.empty()) open(m_FreeMonkey, free);
  if (draw.m_iBonusOdds == 0) return;
  // The jackpot moves to the second place only when the free monkeys already hold the first.
  m_Jackpot.opening->object().setPos(free.empty() ? m_FirstPos : m_SecondPos);
  open(m_Jackpot, {draw.m_iBonusOdds});
}

void VTPLUS_MonkeyUICtrl::open(const Special& panel, const climb::Numbers& results) {
  for (const auto& number : panel.numbers) number->object().setActive(false);
  m_goSpecialWin->setActive(true);
  panel.opening->object().setActive(true);
  if (m_isSpeedMode)
    panel.opening->show(1);
  else
    panel.opening->reset(), panel.opening->play();
  m_AudioManager->playSoundLocal(AudioManager::kEvents, "Jackpot", 0.5f);
  // With more results than images the panel still opens, but its numbers stay hidden.
  if (results.size() > panel.numbers.size()) return;
  for (size_t i = 0; i < results.size(); ++i) start(_SpecialWinNumberScroll(panel, i, results[i]));
}

// The result is passed by value because the list given to open may be a temporary; the panel is a
// member and outlasts the routine.
Routine VTPLUS_MonkeyUICtrl::_SpecialWinNumberScroll(const Special& panel, size_t i, int32_t result) {
  Image& number = *panel.numbers.at(i);
  const auto show = [&](size_t entry) {
    number.object().setActive(entry < panel.pictures.size());
    if (entry < panel.pictures.size()) number.picture = panel.pictures[entry], number.nativeSize();
  };
  if (!m_isSpeedMode) {
    co_await seconds(1.5);
    m_AudioManager->playSoundLocal(AudioManager::kEvents, "Add", 0.5f);
    if (i > 0) co_await seconds(1);
    size_t entry = 0;
    // The first picture appears once, then the spin wraps to the second. With the default waits it
    // shows about eight pictures at 0.1 seconds, two at 0.15 and one at 0.25.
    for (float t = 0; t < 1.3f; entry = entry + 1 < panel.pictures.size() ? entry + 1 : 1) {
      show(entry);
      const float wait = t < 0.8f ? 0.1f : t < 1 ? panel.slowWait : panel.lastWait;
      co_await seconds(wait);
      t += wait;
    }
  }
  // With lowest 1, a result of 3 takes picture 2. A result under lowest wraps to a huge index,
  // which hides the image.
  show(size_t(result - panel.lowest));
}

void VTPLUS_MonkeyUICtrl::EndMain(const climb::Draw& draw, const climb::SettleAck& settlement) {
  // Smaller number first, whatever the order of arrival: first 5 and second 2 show as 2, 5.
  m_vecResultImg[0]->picture = m_vecResultSpr.at(size_t(std::min(draw.first(), draw.second()) - 1));
  m_vecResultImg[1]->picture = m_vecResultSpr.at(size_t(std::max(draw.first(), draw.second()) - 1));
  m_txtOdds->text = text::number(settlement.m_LastHistory.m_iPrizeOdds);
  if (settlement.m_iTotalWin <= 0) return;
  for (const auto& number : {m_uNumberAnimCoins, m_uNumberAnimWins}) number->SetRollingTime(2.5);
  m_uNumberAnimWins->AddTargetNumber(settlement.m_iTotalWin);
  m_BetPanelAllHnd->purse.count(inCents(settlement.m_iTotalWin), Purse::Rolling);
}

void VTPLUS_MonkeyUICtrl::onUpdate() {
  if (m_goFollowCamera->activeSelf()) m_BetPanelAllHnd->purse.show(*m_uNumberAnimCoins);
}

Routine VTPLUS_MonkeyUICtrl::ResultAnim() {
  // Ten half seconds, on at even steps, so the blinking ends hidden after 5 seconds.
  for (int step = 0; step < 10; ++step) {
    m_goResult->setActive(step % 2 == 0), m_goSpecialWin->setActive(step % 2 == 0);
    co_await seconds(0.5);
  }
}

void VTPLUS_MonkeyUICtrl::ExitMain() {
  stopAll();
  for (const auto& shown : {m_goResult, m_imgGo, m_goFollowCamera}) shown->setActive(false);
  m_FreeMonkey.opening->object().setActive(false), m_Jackpot.opening->object().setActive(false);
}
