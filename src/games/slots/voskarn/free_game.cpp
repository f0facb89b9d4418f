/*
 * Runs the free games from the scatter show and the choice of a mode, through the spins, back to
 * the main game. The hooks share the last spin's answer and the round's data, and the chosen mode
 * lives on the reels. A spin's win is paid in two parts, first the money bags and then the lines.
 */
#include "games/slots/voskarn/free_game.h"

#include <algorithm>

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/voskarn/free_select_btn_mgr.h"
#include "games/slots/voskarn/free_ui_mgr.h"
#include "games/slots/voskarn/main_game.h"
#include "games/slots/voskarn/result_show_mgr.h"
#include "games/slots/voskarn/wheel_mgr.h"

REGISTER_COMPONENT(Vkrn_FreeGame)

void Vkrn_FreeGame::reset() {
  cancelInvokes();
  BgCtrl->reset();
  Counter->reset();
  FreeSelectBtnMgr->Clear();
  FreeUIMgr->Clear();
}

// --- into them

Routine Vkrn_FreeGame::turnIn() {
  // A player who comes back to the choice doesn't see the scatter show again.
  if (!MainGame->isResuming()) co_await showScatter();
  Round->Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  co_await FreeSelectBtnMgr->ShowBtnList();
  // ShowBtnList has put off its music, which after a quick choice may still be due and would start
  // over the next sounds.
  sounds().StopDelayPlay();
  sounds().StopMusic();
  sounds().Play("SE_SELECT_EFFECT");
  MainGame->Reels->m_WildMode = FreeSelectBtnMgr->SelectMode();
  m_dChosenAt = Clock::now();
}

Routine Vkrn_FreeGame::showScatter() {
  // Aims for one second before the sound's end. If it lasts 4 s and the result takes 2 s, another
  // second is waited.
  const double due = Clock::now() + sounds().lengthOf("SE_TO_FREE") - 1;
  sounds().Play("SE_TO_FREE");
  co_await MainGame->Results->ShowScatterResult();
  co_await seconds(due - Clock::now());
}

Routine Vkrn_FreeGame::enter() {
  // Keeps a second between the choice and the change of scene, less whatever time has gone by
  // since turnIn.
  co_await seconds(m_dChosenAt + 1 - Clock::now());
  sounds().Play("SE_SELECT_TO_FREE");
  Round->clearShow();
  showRecovered();
  co_await FreeSelectBtnMgr->FadeOut();
  co_await seconds(0.5);
}

void Vkrn_FreeGame::showRecovered() {
  BgCtrl->show(true);
  Round->Bars->SetAllBtnsDisable(true);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalTimes, data().m_iFreeGameRunCnt);
}

// --- a spin

void Vkrn_FreeGame::showCount() { Counter->UpdateFreeTimes(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalTimes); }

Routine Vkrn_FreeGame::beforeSettle() {
  if (m_spin.m_iFeatureWin < 1) co_return;
  sounds().Play("SE_FREE_FEATURE");
  // The win is shown and paid from the callback, when the bags' show calls for it, not when this
  // routine starts.
  co_await MainGame->Results->ShowMoneyBagFeature({this, [this] {
    FreeUIMgr->ShowWinNum(m_spin.m_iFeatureWin, false);
    pay(m_spin.m_iFeatureWin);
  }});
}

Routine Vkrn_FreeGame::showWin() {
  // The bags' part is paid in beforeSettle. Of a total of 500 with 200 from bags, 300 are paid
  // here while the display goes to 500.
  const int32_t ofLines = m_spin.m_iTotalWin - m_spin.m_iFeatureWin;
  if (ofLines < 1) co_return;
  if (m_spin.m_iWildOdds < 1) {
    Round->playOddsSound(m_spin.m_iTotalWin);
  } else {
    sounds().Play("SE_WILD_WIN");
    invoke({this, &Vkrn_FreeGame::showWildOdds}, 0.5);
  }
  pay(ofLines);
  FreeUIMgr->ShowWinNum(m_spin.m_iTotalWin, m_spin.m_iFeatureWin > 0);
  co_await MainGame->Results->ShowResult(m_spin.m_vecLineInfo);
}

void Vkrn_FreeGame::showWildOdds() {
  const int32_t odds = m_spin.m_iWildOdds;
  FreeUIMgr->ShowWildOdds(odds);
  // A mode without an entry still shows its multiplier, but without a sound.
  const auto mode = std::ranges::find(m_arrFreeModeOddsInfo, MainGame->Reels->m_WildMode, &ModeOdds::freeMode);
  if (mode == m_arrFreeModeOddsInfo.end()) return;
  // Both limits belong to the higher sound. With 5 and 10, a 4 is small, 5 to 9 are middle and 10
  // is big.
  sounds().Play(odds >= mode->bigOdds     ? "SE_WILD_BIG_ODDS"
                : odds < mode->middleOdds ? "SE_WILD_SMALL_ODDS"
                                          : "SE_WILD_MIDDLE_ODDS");
}

Routine Vkrn_FreeGame::addTimes() {
  FreeUIMgr->HideWinNum();
  if (m_spin.m_iHitFreeTimes < 1) co_return;
  co_await showScatter();
  sounds().Play("SE_FREE_TOTAL_ADD");
  co_await FreeUIMgr->ShowAddFreeTimes(m_spin.m_iHitFreeTimes);
  // The new total is taken over only after the show, so the counter keeps the old one until then.
  data().m_iFreeGameTotalTimes = data().m_iFreeGameTotalCnt;
  showCount();
  co_await seconds(1);
}

// More free games won by the last spin keep the round going, whatever the base would say.
bool Vkrn_FreeGame::goesOn() const { return m_spin.m_iHitFreeTimes > 0 || SlotFreeGame::goesOn(); }

// --- and out

Routine Vkrn_FreeGame::turnOut() {
  constexpr float kToDark = 0.3f, kToLight = 0.5f;
  co_await seconds(2);
  Round->Bars->bottom().SetWinMoneyNow(0);
  Counter->HideFreeTimes();
  BgCtrl->fade(1, kToDark);
  // The fade isn't awaited itself, so this waits for its length. The look and the mode then change
  // behind the dark.
  co_await seconds(kToDark);

  MainGame->Reels->m_WildMode = Vkrn_Protocol::Green;
  BgCtrl->show(false);
  backToMain();
  sounds().StopSound();
  Round->Bars->hideTurboPanel(false);
  sounds().PlayBGM("BGM_MAIN");
  BgCtrl->fade(0, kToLight);
  co_await seconds(kToLight);
  FreeUIMgr->Clear();
}
