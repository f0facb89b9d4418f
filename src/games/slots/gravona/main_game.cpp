/*
 * Fills in the steps of LongRound that are Gravona's own: bets, tree, win sounds and celebrations,
 * and the passages into and out of the free game and the egg game. Most steps are routines that
 * start a sound or a show and then hold the round for a fixed time.
 */
#include "games/slots/gravona/main_game.h"

REGISTER_COMPONENT(GV_MainGame)

namespace {

constexpr int32_t OneWin = 1, ThreeWin = 3, YouWin = 10, BigWin = 20, MegaWin = 30;  // times the bet

}  // namespace

void GV_MainGame::onStart() {
  LongRound::onStart();
  m_WildObjMgr->firstLanded.add({m_GravonaMgr.get(), &GV_GravonaMgr::GravonaGetCoin});
  m_WildObjMgr->allLanded.add({this, [this] {
    // Without a wild in the result the tree isn't checked, even if the server's level is ahead.
    if (m_ShowResult->m_bHaveWildSym) m_GravonaMgr->ChkTree(play().m_iBowlLv);
  }});
}

void GV_MainGame::setUpBets() {
  constexpr int32_t kFirstBaseBet = 128;
  const bowl::Recovery& before = m_Client->recovery;
  // A recovered base bet of 0 means there is none to restore.
  m_SlotBarCover->SetBaseForce(before.m_iCurBaseBet ? before.m_iCurBaseBet : kFirstBaseBet);
  forceLineBet(before.m_iCurLineBet);
}

void GV_MainGame::setUp() {
  LongRound::setUp();
  m_GravonaMgr->SetTreeInit(m_Client->recovery.m_iBowlLv);
}

void GV_MainGame::onLevelChanged() {
  LongRound::onLevelChanged();
  m_ActiveMgr->ShowActiveBar();
}

Routine GV_MainGame::afterStop() {
  co_await LongRound::afterStop();
  // Holds the round a little longer when a wild has landed.
  if (m_ShowResult->m_bHaveWildSym) co_await seconds(1.5);
}

void GV_MainGame::playWinSound() {
  if (win() < 1) return;
  // Tested from the top down: a rate of 3 plays Win3, 1 or 2 Win1to3, and a smaller win WinNor.
  m_AudioMgr->playOn(kWinChannel, rate() >= ThreeWin ? "Win3" : rate() >= OneWin ? "Win1to3" : "WinNor");
}

Routine GV_MainGame::showYouWin() {
  co_await seconds(rate() >= YouWin ? 1.75 : isAutoSpin() ? 0.3 : 0.1);
  if (rate() >= YouWin) co_await celebrate(win(), rate());
}

Routine GV_MainGame::celebrate(int32_t win, int32_t timesBet) {
  static constexpr const char* sounds[] = {"YouWin", "BigWin", "MegaWin"};
  // A rate of 25 gives level 1, BigWin, and holds for 4 + 2 * 1 = 6 s. Rates below 20 all give
  // level 0, so a free game's win is celebrated however small it is.
  const int32_t level = timesBet >= MegaWin ? 2 : timesBet >= BigWin ? 1 : 0;
  m_AudioMgr->SetMusicVolume(0);
  m_AudioMgr->playOn(kWinChannel, sounds[level]);
  say(SlidingMsgMgr::BIG_WIN);
  m_ShowWin->ShowWin(level, win);
  co_await seconds(4 + 2 * level);
}

// The free game

Routine GV_MainGame::announceFree() {
  co_await seconds(2.5);
  m_AudioMgr->playOn(kAlarmChannel, "FreeAlarm");
  co_await seconds(1.5);
}

Routine GV_MainGame::beforeChoice(bool isResumed) {
  co_await seconds(isResumed ? 1 : 2.5);
  m_AudioMgr->PlayOnce("FG_begining", 0.5f);
}

Routine GV_MainGame::holdFreeSpinWin(Run showing) {
  playWinSound();
  co_await showing;
}

Routine GV_MainGame::announceMoreSpins() {
  m_ShowResult->WinFrameInit();
  m_ShowResult->ShowFreeScatterWild();
  co_await seconds(2.5);
  co_await soundFreeAlarm();
  m_AudioMgr->PlayBGM("FG_begining", 0.5f);
}

Routine GV_MainGame::showFreeWin() {
  co_await seconds(1);
  co_await celebrate(m_iFreeWin, freeRate());
  co_await takeFreeWin();
  m_AudioMgr->PlayOnce("Spin", 0.5f);
}

// The egg game

Routine GV_MainGame::openBowl() {
  // Grows at least once and goes on to the top, a second for each level.
  do {
    m_GravonaMgr->GravonaLevelUp();
    co_await seconds(1);
  } while (!m_GravonaMgr->isGrown());
  m_AudioMgr->playOn(kAlarmChannel, "FreeAlarm");
  m_GravonaMgr->GravonaPrepareJP();
  co_await seconds(2);
  showButtons(SlotBars::DISABLE);
  m_GravonaMgr->GravonaJP();
}

Routine GV_MainGame::showAllEggs() {
  co_await seconds(0.5);
  m_JpEft->showHits();
  m_JpEft->OpenRemainEgg(m_Client->pick.left);
  co_await seconds(3);
}

void GV_MainGame::ShowJpWinPanel() {
  const PickResult& pick = m_Client->pick;
  m_AudioMgr->StopMusic();
  m_AudioMgr->PlayOnce("JP_award", 0.5f);
  m_jpShowWin->ShowJpWinPanel(pick.m_iJpWinType, pick.m_iJpWin, m_JpEft->m_bisSpecial, pick.m_iJpBonusWin);
}

// Starts the fades and returns without waiting for them.
void GV_MainGame::onEggsTaken() {
  constexpr float kFade = 2;  // the reels are back while the eggs still fade
  m_GravonaMgr->GravonaLevelDown();
  m_jpShowWin->FadeOut(kFade);
  m_JpEft->FadeOut(kFade);
}
