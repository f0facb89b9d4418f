/*
 * Runs the course of Zindle's free games: the scatters' show, the change of look, the spins with
 * their gold bats, and the way back. The routines override steps of SlotFreeGame, while counts and
 * wins come from the shared data(). changeLook serves both directions and swaps face, background
 * and reel speeds while the screen is hidden. The main game's face must be in m_vecCopyForMainFace
 * by the time of the return.
 */
#include "games/slots/zindle/free_game.h"

#include "framework/game/downbar/game_down_bar.h"
#include "games/slots/common/fa/free_ui_mgr.h"
#include "games/slots/common/fa/result_show_mgr.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/zindle/main_game.h"
#include "games/slots/zindle/rules/gold.h"
#include "games/slots/zindle/wheel_mgr.h"

REGISTER_COMPONENT(Zindle_FreeGame)

void Zindle_FreeGame::reset() {
  // Goes back without any animation, so what changeLook would undo is undone here by hand, the
  // reels' stop times among them.
  m_isOn = false;
  FreeUIMgr->BgCtrl->reset();
  FreeUIMgr->HideFreeUI();
  FGTurnInAni->object().setActive(false);
  MainGame->Reels->m_fFirstStopTime = m_fMainFirst;
  MainGame->Reels->m_fReelStopTime = m_fMainStop;
}

// --- into them

Routine Zindle_FreeGame::turnIn() {
  // Set as soon as turnIn is called, since this is a plain function that hands on showScatter's
  // routine.
  data().m_iFreeGameTotalCnt = MainGame->spin().mMainHitFGTimes;
  return showScatter();
}

// Scatters that gold has covered come back first.
Routine Zindle_FreeGame::showScatter() {
  Zindle_MainGame& game = *MainGame;
  game.Results->HideAllLines();
  game.Reels->ShowMaskAll();
  const std::vector<int> scatters = fa::cellsOf(game.spin().mMainReelFace, fa::kScatter);
  // The result's face has every scatter, but the reels may show gold over some. With three in the
  // result and two on the reels, one has to turn back, and the sound tells it.
  if (game.Reels->count(fa::kScatter) < int(scatters.size())) game.SndMgr->Play("SE_TO_SCATTER");
  co_await game.Results->ShowTurnToChgSyb(scatters, {fa::kGold}, fa::kScatter);
  co_await game.Results->ShowScatterResult();
}

// Behind the great bat one look gives way to the other.
Routine Zindle_FreeGame::changeLook(bool toFree) {
  Zindle_MainGame& game = *MainGame;
  if (toFree) {
    game.SndMgr->StopMusic();
    game.SndMgr->Play("SE_TURN_IN");
  }
  FGTurnInAni->object().setActive(true);
  FGTurnInAni->play(toFree ? "In" : "Back");
  co_await seconds(FGTurnInAni->lengthOf(toFree ? "In" : "Back"));

  // From here to "Out" the screen is hidden, so the order of the swaps doesn't show.
  FreeUIMgr->HideFreeUI();
  FreeUIMgr->BgCtrl->show(toFree);
  m_isOn = toFree;
  game.MustHit->show(toFree ? MustHitJackpot::Neither : MustHitJackpot::InPlay);
  // Has to come before SetEndFace, which puts this matrix on the reels.
  if (!toFree) game.play.m_vecReelMatrix = game.play.m_vecCopyForMainFace;
  game.clearShow();
  game.SndMgr->StopSound();
  // The free games go on from the round's win so far, and the main game starts again from 0.
  game.Bars->bottom().SetWinMoneyNow(toFree ? game.play.m_iTotalWin : 0);
  game.Reels->SetEndFace(game.play.m_vecReelMatrix);
  game.Reels->m_fFirstStopTime = toFree ? m_fFreeFirst : m_fMainFirst;
  game.Reels->m_fReelStopTime = toFree ? m_fFreeStop : m_fMainStop;
  FGTurnInAni->play("Out");
  co_await seconds(FGTurnInAni->lengthOf("Out"));
  FGTurnInAni->object().setActive(false);
}

Routine Zindle_FreeGame::waitForStart() {
  co_await changeLook(true);
  sounds().PlayBGM("BGM_FREE");
  co_await seconds(0.5);
  FreeUIMgr->ShowFreeTimesTitle(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalCnt);
  sounds().Play("SE_BAT_DROP");
  co_await FreeUIMgr->dropGoldBats();
  // The base's wait for Start comes last, after the new look and the bats.
  co_await SlotFreeGame::waitForStart();
}

// --- a spin

Routine Zindle_FreeGame::stopReels() {
  // The reels keep spinning while the bats spread, as Stop is called only after that. Without a
  // full reel of bats they stop directly.
  if (const std::vector<int> golden = zindle::batReels(data().m_vecReelMatrix); !golden.empty()) {
    sounds().Play("SE_GOLDBAT_EXTEND");
    co_await FreeUIMgr->ShowGoldBatEfft(golden);
  }
  reels().Stop(data().m_vecReelMatrix);
}

Routine Zindle_FreeGame::beforeSettle() {
  constexpr double kToSettle = 0.3;
  co_await MainGame->Reels->flashed();
  co_await seconds(kToSettle);
}

Routine Zindle_FreeGame::showResult() {
  // Gold falls before the wins are shown.
  co_await MainGame->showGoldFall(true);
  co_await MainGame->showWins();
}

Routine Zindle_FreeGame::addTimes() {
  constexpr double kPause = 1.5, kLook = 0.5, kToScatter = 2;
  const int32_t more = MainGame->spin().mMainHitFGTimes;
  // After a win the wins stay in view longer: 0.5 seconds, and 2 more if scatters follow. Without
  // a win neither pause is made.
  if (data().m_iFreeWin > 0) co_await seconds(kLook);
  if (more > 0) {
    if (data().m_iFreeWin > 0) co_await seconds(kToScatter);
    co_await showScatter();
    sounds().Play("SE_FREE_TOTAL_ADD");
    co_await FreeUIMgr->ShowAddFreeTimes("+" + text::number(more));
  }
  // Runs with or without new games; this is where a raised total first appears on the counter.
  updateFreeGameCounter(true);
  co_await seconds(kPause);
}

// Without the total: more free games are told after their spin.
void Zindle_FreeGame::updateFreeGameCounter(bool withTotal) {
  const int32_t played = data().m_iFreeGameRunCnt, total = data().m_iFreeGameTotalCnt;
  // The cast is to a reference, so a bar of another type throws std::bad_cast.
  auto& bar = dynamic_cast<PX_U_GameDownBar&>(Round->Bars->bottom());
  // Before a spin the total is held back as 0, so that the counter doesn't give away games which
  // that spin is yet to bring.
  FreeUIMgr->showCount(played, withTotal ? total : 0);
  withTotal ? bar.SetFreeTime(played, total) : bar.SetNowFreeTime(played);
}

// --- and out

Routine Zindle_FreeGame::showTotal() {
  Round->clearShow();
  sounds().StopSound();
  co_await MainGame->showPanel();
  // The player's money is brought up to date after the panel is done, not while it counts.
  Round->_updUsrMoney();
}

Routine Zindle_FreeGame::turnOut() {
  co_await seconds(1);
  co_await changeLook(false);
  sounds().PlayBGM("BGM_MAIN");
}
