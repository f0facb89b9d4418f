/*
 * Carries out the steps of a round that the derived flows string together in run(). _Init fills
 * the table once the theme, history and odds are known, and _BetInit opens the betting. playRace
 * then swaps the board for the climb behind clouds, waitShowWin presents the result, and
 * _onWaitMoneyTake moves the win into the purse. The steps share the record, the bars and the
 * running sounds, so one step often ends what an earlier one began.
 */
#include "games/arcade/common/climb/table/bet_main_game_ctrl.h"

#include "framework/game/bars/top_bar.h"
#include "framework/game/chips/table_game_bar.h"
#include "framework/game/client/game_link.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"
#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/board/history.h"
#include "games/arcade/common/climb/race/events.h"
#include "games/arcade/common/climb/race/monkey_game_ctrl.h"
#include "games/arcade/common/climb/table/banners.h"
#include "games/arcade/common/climb/table/bet_panel_all_hnd.h"
#include "games/arcade/common/climb/table/btn_bar_mgr.h"
#include "games/arcade/common/climb/table/info_ctrl.h"

namespace climb {

void BetMainGameCtrl::onStart() {
  m_TopBar->SetHomeBtnClickedCB({link.get(), &GameLink::leaveForLobby});
  m_TopBar->SetInfoBtnClickedCB({m_InfoCtrl.get(), &InfoCtrl::onInfoClick});
  m_TopBar->SetAllBtnsDisable(true);
  m_BetPanelAllHnd->BetPanelAllDisable();
  m_BtnBarMgr->confirmed.set({this, &BetMainGameCtrl::ConfirmClick});
  m_MonkeyGameCtrl->started.set({m_BtnBarMgr->betResult.get(), &betting::BetResultBanner::closeSuccess});

  // Ends the flow, the timed calls, the race and the sounds together when the link is left, so
  // that nothing goes on playing.
  link->left.add({this, [this] {
    stopAll(), cancelInvokes();
    m_MonkeyGameCtrl->stop();
    m_AudioManager->stopAllSoundAndBGM();
  }});
  // Opened only after the callbacks above are in place, and before run() begins to wait for the
  // join.
  open();
  start(run());
}

void BetMainGameCtrl::beginAnew() {
  // The old flow has to end before run() starts again, or two flows would drive the same board.
  stopAll(), cancelInvokes();
  m_MonkeyGameCtrl->stop();
  // A flow that was stopped in the middle of playRace never reached its own CloudOut, and the
  // clouds would stay shut.
  if (m_MonkeyGameCtrl->m_CloudInOut->isClosed()) m_MonkeyGameCtrl->m_CloudInOut->CloudOut();
  start(run());
}

void BetMainGameCtrl::showBoard(bool isShown) {
  m_goBtnBar->setActive(isShown);
  m_goBetPanel->setActive(isShown);
  m_goClimbUI->setActive(!isShown);
}

void BetMainGameCtrl::_Init(const ThemeInfo& theme, const std::vector<GameHistory>& history, const Numbers& odds) {
  showBoard(true);
  record->setTheme(theme);
  record->RecordInit();
  m_BtnBarMgr->BtnBarMgrInit();

  // The most that all bets can take together: sixteen times the main limit, as the tie counts as a
  // pair, and twice the baccarat limit. With 100 and 500 that is 2600, and a round limit of 2000
  // is shown instead. The sum is 64 bits wide because eighteen 32-bit limits may overflow.
  int64_t most = 0;
  for (int id = 0; id < kBets; ++id) most += theme.maxOf(id);
  m_uilMinBet->text = text::number(theme.m_iMinBet != 0 ? theme.m_iMinBet : m_BtnBarMgr->m_iCopperCoin());
  m_uilMaxBet->text = text::number(std::min<int64_t>(most, theme.m_iMaxBet));

  m_HistoryAllHnd->SetHistoryData(history);
  m_BetPanelAllHnd->_SetBetOdds(odds);
  if (!odds.empty()) record->keyByOdds();
  m_BetPanelAllHnd->MultiBetInit();
  // The panels stay shut until _BetInit opens them.
  m_BetPanelAllHnd->BetPanelAllDisable();
  m_TopBar->SetAllBtnsDisable(false);
  link->ready();
}

void BetMainGameCtrl::_BetInit(const Numbers& odds) {
  m_AudioManager->restoreMusic();
  record->book.nextRound();
  m_BetPanelAllHnd->MultiBetInit();
  m_BetPanelAllHnd->_SetBetOdds(odds);
  m_BetPanelAllHnd->LightEffectInit();
  m_BetPanelAllHnd->BetPanelAllEnable();
  // While the info page is open, the board must not take presses meant for it.
  if (!m_InfoCtrl->isShown()) m_BetPanelAllHnd->AddBetBtnListener();
  m_ShowWin->HideShowWin();
  m_BtnBarMgr->betResult->closeFailure();
  m_BtnBarMgr->showTotal(0);
  m_BtnBarMgr->m_TableGameBarMgr->SetWinMoneyNow(0);
  m_BtnBarMgr->offerRebet();
  m_TopBar->SetAllBtnsDisable(false);
  m_TopBar->purse.end();
  m_AudioManager->playBGMLocal(0);
}

// The draw is taken by value, because the routine is suspended several times and a reference might
// not outlive the caller's draw.
Routine BetMainGameCtrl::playRace(Draw draw, float cloudTime, Callback<bool()> hasResult) {
  m_AudioManager->stopBGMLocal();
  m_MonkeyGameCtrl->m_CloudInOut->CloudIn();
  co_await seconds(cloudTime);
  // The board is swapped only after cloudTime, when the clouds have had time to cover it; it comes
  // back before they part again.
  showBoard(false);
  m_BtnBarMgr->showBetResultMsgChangePos(true);
  co_await m_MonkeyGameCtrl->ClimbFirstIn(draw, hasResult);
  showBoard(true);
  m_BtnBarMgr->showBetResultMsgChangePos(false);
  m_MonkeyGameCtrl->m_CloudInOut->CloudOut();
}

Routine BetMainGameCtrl::waitShowWin(Draw draw, int32_t win, Callback<void()> changeHistory) {
  m_BtnBarMgr->m_TableGameBarMgr->SetWinMoneyNow(win);
  m_BetPanelAllHnd->ChkPanelShow(draw);
  co_await seconds(1.5);
  changeHistory();
  // A negative win ends the step once the result and the history are shown. A win of 0 still goes
  // through the wait below.
  if (win < 0) co_return;
  if (win > 0) {
    m_BtnBarMgr->m_goCoinParticle->setActive(true);
    // The coin sound is called off in _onWaitMoneyTake, which therefore has to follow a win.
    invoke({this, &BetMainGameCtrl::_ShootMoneyAudio}, 0.0001, 2);
  }
  const auto grade = ShowWin::gradeOf(win, record->total());
  // Without a banner the result stands for 5 seconds in all, 1.5 + 3.5. With one it takes 8.5, and
  // the banner itself stays until _BetInit hides it.
  co_await seconds(grade ? 2 : 3.5);
  if (!grade) co_return;
  m_ShowWin->show(*grade, win);
  m_AudioManager->playSoundLocal(AudioManager::kEvents, grade == ShowWin::MegaWin ? "MegaWin" : "BigWin");
  co_await seconds(5);
}

Routine BetMainGameCtrl::_onWaitMoneyTake(int32_t win) {
  if (win > 0) {
    constexpr double kRollingTime = 0.8;
    cancelInvoke({this, &BetMainGameCtrl::_ShootMoneyAudio});
    m_AudioManager->playSoundLocal(AudioManager::kCalls, "TakeMoneyDindin");
    m_BtnBarMgr->m_goCoinParticle->setActive(false);
    pX_TableGameBarManager& bar = *m_BtnBarMgr->m_TableGameBarMgr;
    bar.m_WinMoneyAnimation->SetNumDisplayType("");
    bar.SetWinMoneyRollingTime(kRollingTime);
    // The win rolls down to zero while the purse rolls up by the same amount in the same 0.8
    // seconds; the wait below outlasts both.
    bar.SetWinMoney(0);
    m_TopBar->SetMoneyRollingTime(kRollingTime);
    m_TopBar->purse.count(inCents(win), Purse::Rolling);
    co_await seconds(1.5);
  }
  m_TopBar->purse.end();
}

void BetMainGameCtrl::_ShootMoneyAudio() { m_AudioManager->playSoundLocal(AudioManager::kCalls, "TakeMoney"); }

}  // namespace climb
