/*
 * Carries a round through its free games: the choice of a mode, the entry, the spins and the way
 * back to the main game. The server's figures arrive in m_FreeGameData, while m_iFreeRunTimes is a
 * count kept here to check them against. The chosen mode is handed to the reels on entry and taken
 * back on leaving. Wins go to the counter and the bottom bar, with the golden run paid after the
 * lines. A join in the middle goes through showRecovered and enterAgain instead of the choice.
 */
#include "games/slots/tessily/free_game.h"

#include "app/config/game_error_code.h"
#include "games/slots/tessily/feature_wild_mgr.h"
#include "games/slots/tessily/jp_game.h"
#include "games/slots/tessily/main_game.h"
#include "games/slots/tessily/result_show_mgr.h"

namespace TSL {

REGISTER_COMPONENT(TSL_FreeGame)

void TSL_FreeGame::reset() {
  FreeSelectMgr->Clear();
  FreeSelectMgr->BgCtrl->reset();
  FreeWildMgr->ClearFreeWild();
  Counter->reset();
  MainGame->Reels->SetFreeWild(TSL_Protocol::None);
  m_goRecoverDeclare->setActive(false);
  m_txtAddTimes->object().setActive(false);
  m_imgWhiteMask->setEnabled(false);
}

void TSL_FreeGame::cleanScreen() {
  Round->clearShow();
  Round->MoreMsg->CloseMsgAndInit();
}

// --- into them

Routine TSL_FreeGame::turnIn() {
  // When a round is resumed, the scatters are not shown again before the choice.
  if (!MainGame->isResuming()) co_await showScatters();
  m_FreeGameData = {};
  m_iFreeRunTimes = 1;
  co_await FreeSelectMgr->choose();
  // The mode is only valid after choose() has ended, as it is None while the player decides.
  m_WildMode = FreeSelectMgr->mode();
  MainGame->Reels->SetFreeWild(m_WildMode);
  cleanScreen();
}

Routine TSL_FreeGame::showScatters() {
  sounds().Play("SE_SCATTER_HIT");
  // A plain function that hands on the routine, so the sound starts with the call itself.
  return MainGame->Reels->ResultShowMgr->showScatters(data().m_vecReelMatrix);
}

Routine TSL_FreeGame::enter() {
  co_await seconds(0.5);
  sounds().StopMusic();
  FreeSelectMgr->DragonSwin();
  co_await seconds(0.5);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalTimes, 0);
  FreeSelectMgr->hide();
  // Together with the half second above this makes three seconds, the time that the dragon's swim
  // takes.
  co_await seconds(2.5);
}

void TSL_FreeGame::showRecovered() {
  // The server tells how many spins have been played, while ours is the number of the next one:
  // after 3 played spins it is 4.
  m_iFreeRunTimes = m_FreeGameData.m_iFreeRunTimes + 1;
  for (int32_t mode = 0; const Ref<Object>& ball : m_vecColorBall) ball->setActive(mode++ == m_WildMode);
  m_goRecoverDeclare->setActive(true);
  FreeSelectMgr->BgCtrl->show(true);
  MainGame->Reels->SetFreeWild(m_WildMode);
  cleanScreen();
  data().m_iFreeGameTotalTimes = m_FreeGameData.m_iFreeTotalTimes;
  Counter->ShowFreeTimes(m_FreeGameData.m_iFreeTotalTimes, m_FreeGameData.m_iFreeRunTimes);
}

Routine TSL_FreeGame::enterAgain() {
  co_await seconds(1);
  m_goRecoverDeclare->setActive(false);
}

// --- a spin

Routine TSL_FreeGame::beforeSpin() {
  Round->MoreMsg->CloseMsgAndInit();
  co_return;
}

void TSL_FreeGame::showCount() {
  Counter->UpdateFreeTimes(m_FreeGameData.m_iFreeRunTimes, data().m_iFreeGameTotalTimes);
}

void TSL_FreeGame::onSpin() { sounds().Play("SE_SPIN_START", 1); }

Routine TSL_FreeGame::stopReels() {
  // Must come before showResult, which moves our count on to the next spin.
  checkRunTimes();
  co_await MainGame->FeatureWildMgr->ShowFeatureWild(false);
  co_await SlotFreeGame::stopReels();
}

void TSL_FreeGame::checkRunTimes() {
  if (m_FreeGameData.m_iFreeRunTimes == m_iFreeRunTimes) return;
  log::write(log::Warning,
             text::format("Free spin {0}, but the server says {1}", {m_iFreeRunTimes, m_FreeGameData.m_iFreeRunTimes}));
  // On a local link a difference is only logged; otherwise the player is told as well.
  if (!Round->Link->isLocal()) MainGame->tellOutOfStep(plexaslib::GameErrorCode::DISCONNECTED_TIMEOUT);
}

Routine TSL_FreeGame::showResult() {
  const int32_t win = m_FreeGameData.m_iFreeWin, ofFeature = MainGame->Reels->feature.m_iFeatureWin;
  co_await FreeWildMgr->SetFreeWildData(m_WildMode, m_FreeGameData.m_vec_ucFreeWildMultiple, data().m_vecLineInfo);
  ++m_iFreeRunTimes;
  MainGame->beginResult(win, true);
  if (win > 0) {
    Counter->showWin(win);
    pay(win);
    co_await MainGame->showLineWins(true);
  }
  // The total already holds the golden run's win, which is held back until that is shown: with a
  // total of 500 and 200 from the run, the bar stands at 300 and later rolls to 500.
  Round->Bars->bottom().SetWinMoneyNow(data().m_iTotalWin - ofFeature);
  Counter->showWin(0);
  FreeWildMgr->ClearFreeWild();
  if (!MainGame->Reels->feature.wins()) co_return;
  const auto FeatureAddMoney = [this] { Round->Bars->bottom().SetWinMoney(data().m_iTotalWin); };
  co_await MainGame->showFeatureWin({this, FeatureAddMoney}, "BGM_FREE");
}

Routine TSL_FreeGame::addTimes() {
  if (m_FreeGameData.m_iHitFreeTimes < 1) co_return;
  co_await showScatters();
  co_await ShowAddFreeTimes();
}

Routine TSL_FreeGame::ShowAddFreeTimes() {
  constexpr float kStandTime = 1.5f, kFlyTime = 1.5f;
  const Ref<Object> words = m_txtAddTimes->object();
  sounds().Play("SE_FREE_RETRIGGER");
  m_txtAddTimes->text = "+" + text::number(m_FreeGameData.m_iHitFreeTimes);
  // The last flight left the words transparent and without size, so colour, place and scale are
  // all set anew.
  m_txtAddTimes->color.a = 1;
  words->setPos({});
  words->setScale({1, 1, 1});
  words->setActive(true);
  co_await seconds(kStandTime);
  tween::moveWorld(words, Counter->m_txtTotalTimes->object().worldPos(), kFlyTime);
  tween::fade(m_txtAddTimes, 0, kFlyTime).ease(Ease::InQuad);
  // The three tweens last equally long, so waiting for this one is enough.
  co_await tween::scale(words, {0, 0, 1}, kFlyTime).ease(Ease::InQuad);
  words->setActive(false);
  // The total is raised only now, so that the counter changes when the words reach it.
  data().m_iFreeGameTotalTimes = m_FreeGameData.m_iFreeTotalTimes;
  showCount();
  co_await seconds(1);
}

// --- and out

Routine TSL_FreeGame::beforeTotal() {
  co_await seconds(1);
  Round->clearShow();
}

// Or the coin games that they have won.
Routine TSL_FreeGame::waitForTake() {
  SpinBar& bar = Round->Bars->bottom();
  // If the spins have won coin games, these are played instead of waiting for the player to take
  // the win. The win field is emptied before them, and in both cases it is set to zero at the end.
  if (data().m_iState == TSL_Protocol::GAME_STU_FEATUREJP) {
    cleanScreen();
    bar.SetWinMoneyNow(0);
    sounds().StopSound();
    Counter->HideFreeTimes();
    co_await MainGame->JpGame->EnterJp(true);
  } else {
    co_await Round->Bars->waitForTake();
    sounds().Play("SE_TAKE", 0.95f);
    sounds().Play("SE_TAKE");
  }
  bar.SetWinMoney(0);
}

Routine TSL_FreeGame::turnOut() {
  co_await seconds(2);
  Counter->HideFreeTimes();
  m_imgWhiteMask->color.a = 0;
  m_imgWhiteMask->setEnabled(true);
  // Everything is exchanged while the mask is fully white, so the change from free to main game is
  // not seen.
  co_await tween::fade(m_imgWhiteMask, 1, 0.3f);

  MainGame->Reels->SetFreeWild(TSL_Protocol::None);
  FreeSelectMgr->BgCtrl->show(false);
  backToMain();
  MainGame->showMainFace();
  Round->MoreMsg->CloseMsgAndInit();
  sounds().StopSound();
  Round->Bars->hideTurboPanel(false);
  sounds().StopMusic();
  sounds().PlayBGM("BGM_MAIN");
  co_await tween::fade(m_imgWhiteMask, 0, 0.5f).ease(Ease::InQuad);
  // Last, because it also disables the mask, which has to finish fading out first.
  reset();
}

}  // namespace TSL
