// Mirrowen's free game.
#include "games/slots/mirrowen/main_game.h"

// Used for the first free game and for more spins alike. The wait is a fixed 3.4 s, not tied to
// the animation's end.
Routine Mrwn_MainGame::ShowFreeKingHowWIn() {
  m_ShowResult->WinFrameInit();
  m_ShowResult->SymAniClose();
  m_Result->animateChain(1.25f, false);
  co_await seconds(3.4);
  m_ShowResult->SymAniClose();
}

Routine Mrwn_MainGame::announceFree() {
  m_soundRestoreCall.stop();
  m_ShowResult->HideWinFrame();
  // The wins are cleared further down, so the wild objects must have landed before that.
  co_await m_WildObjMgr->landed();
  m_AudioMgr->PlayMusicFadeOut(0.1f);
  m_AudioMgr->SetMusicVolume(0);
  m_AudioMgr->StopSoundByOrder(kVoiceChannel);
  clearWins();
  ShowWinInit();
  hideMessages();
  co_await seconds(0.1);
  m_AudioMgr->playOn(3, "FreeAlarm");
  co_await ShowFreeKingHowWIn();
  m_AudioMgr->playOn(2, "FG_FreeGame");
}

void Mrwn_MainGame::playFreeTitle() {
  m_AudioMgr->playOn(4, "Jp_FinalPannelPopUp_Flip", 0.5f);
  m_AudioMgr->playOn(3, "FG_begining");
}

void Mrwn_MainGame::ChangeReelBackround(bool inFree) {
  // The change comes a quarter of a second later, after this method has returned, so inFree is
  // captured by value. It serves as the index: 0 for the normal picture, 1 for the free game's.
  invoke({this, [this, inFree] { ReelBackground->picture = m_arryReelBck[inFree]; }}, 0.25);
}

Routine Mrwn_MainGame::startFree() {
  m_AudioMgr->PlayMusicFadeIn("FG_BGM", rules.freeFadeIn, 0.5f);
  ChangeReelBackround(true);
  co_await changeToFreeLook();
}

// A win of just ten times the bet gets the shower, but no show.
Routine Mrwn_MainGame::showFreeResult() {
  // Taken before the early return, so that showFreeWin has the right total even when the last spin
  // won nothing.
  m_iFreeWin = play().m_iFreeAccumulateWin;
  if (win() <= 0) co_return;
  showWins();
  m_SlotBar->SetWinMoney(m_iFreeWin);
  playVoice();
  // Not awaited: the chain is announced while the credit and the shower go on.
  if (play().next == Next::FreeGame) start(announceChainIn(0.4f));
  co_await seconds(1);
  showCredit();
  if (rate() >= YouWin)
    co_await coinShower();
  else
    co_await seconds(1);
  m_AudioMgr->StopSoundByOrder(kVoiceChannel);
  showButtons(SlotBars::SPIN_UNENABLE);
  // Exactly YouWin still says YOU_WIN; BIG_WIN needs more.
  if (rate() > 0) say(rate() > YouWin ? SlidingMsgMgr::BIG_WIN : SlidingMsgMgr::YOU_WIN);
  // A rate from FiveWin to just below YouWin gets the show without the shower, and one above
  // YouWin gets both.
  if (rate() >= FiveWin && rate() != YouWin) co_await ShowWin();
  m_AudioMgr->SetMusicVolume(1);
}

Routine Mrwn_MainGame::announceMoreSpins() {
  m_AudioMgr->PlayMusicFadeOut(0.5f);
  m_AudioMgr->SetMusicVolume(0);
  m_AudioMgr->playOn(kAlarmChannel, "FreeAlarm");
  co_await ShowFreeKingHowWIn();
  // With the 3.4 s before it, the title sound is asked for 5.9 s after the alarm.
  co_await seconds(2.5);
  m_AudioMgr->PlayOnce("FG_begining", 0.5f);
}

Routine Mrwn_MainGame::showFreeWin() {
  m_AudioMgr->StopSoundByOrder(kVoiceChannel);
  m_AudioMgr->SetMusicFadeIn(0.2f, 0.5f);
  co_await seconds(1);
  m_AudioMgr->playOn(3, "Jp_FinalPannelPopUp_Flip", 0.5f);
  m_FreeFinalPannel->Open(m_iFreeWin, play().m_iFreeTotalTimes);
  co_await seconds(2);
  showCredit();
  co_await seconds(0.5);
  // The step changes after the credit is shown, 3.5 s into the routine. From then on the panel
  // stays until the player takes the win.
  enter(FREE_EXIT);
  co_await Bars->waitForTake();
  m_FreeFinalPannel->Close();
}

Routine Mrwn_MainGame::leaveFree(bool wasResumed) {
  ChangeReelBackround(false);
  // After a resumed game the line bet, the bar's cover and the level are put right before the
  // shared leaving runs.
  if (wasResumed) {
    restoreLineBet();
    m_SlotBarCover->followBar(false);
    applyLevel(true);
  }
  co_await EggBowlRound::leaveFree(wasResumed);
}
