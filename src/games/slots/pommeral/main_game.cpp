/*
 * Fills in the steps of a LongRound with Pommeral's own shows: coins and lines after a spin, the
 * celebration, the free game and the eggs. The win in bets decides how much is shown: 8 brings the
 * coins, 10 the celebration, and 20, 30 and 50 its higher tiers. A win sound lowers the music and
 * books _ReturnMusic for its end; shows that take over the music cancel that booking first. A
 * skipped celebration leaves a flag that showYouWin and showFreeWin clear.
 */
#include "games/slots/pommeral/main_game.h"

REGISTER_COMPONENT(Pommeral_MainGame)

namespace {

constexpr int32_t EightWin = 8, YouWin = 10, BigWin = 20, MegaWin = 30, SuperWin = 50;  // times the bet
constexpr int32_t kShowerChannel = 1, kRiseChannel = 7;

const char* winSound(int32_t timesBet, bool isFree) {
  static constexpr std::pair<int32_t, const char*> sounds[] = {
      {50, "Win50"}, {30, "Win30"}, {20, "Win20"}, {15, "Win15"}, {10, "Win10"}, {8, "Win8"},
      {6, "Win6"},   {4, "Win4"},   {3, "Win3"},   {2, "Win2"},   {1, "Win1to3"}};
  // The list runs downwards, so the first match is the highest: 17 times the bet gives Win15. A
  // free game passes over the entry for 10, so 10 to 14 times the bet give Win8 there.
  for (const auto& [from, sound] : sounds)
    if (timesBet >= from && !(isFree && from == YouWin)) return sound;
  return "WinNor";
}

}  // namespace

Pommeral_MainGame::Pommeral_MainGame() {
  rules = {.goldAtFirst = 2,
           .lastLevel = INT32_MAX,
           .musicVolume = 0.8f,
           .fadeIn = 1,
           .freeFadeIn = 1,
           .listenVolume = 0.5f,
           .turboWait = 0.001f,
           .askForSpinAfter = 5};
}

void Pommeral_MainGame::onStart() {
  LongRound::onStart();
  m_WildObjMgr->firstLanded.add({m_GravonaMgr.get(), &Pommeral_GravonaMgr::GravonaGetCoin});
  m_WildObjMgr->allLanded.add({this, [this] {
    // The pot may rise only when all wilds have landed and the result really had some.
    if (m_ShowResult->m_bHaveWildSym) m_GravonaMgr->ChkTree(play().m_iBowlLv);
  }});
  m_JpGame->m_jpCountDown->warns.add({this, [this](int32_t left) {
    m_AudioMgr->PlayOnce("JP_TimeCountDown", 0.5f);
    if (left == 0) m_AudioMgr->PlayOnce("JP_TimeOut", 0.5f);
  }});
  m_ShowWin->skipped.add({this, [this] {
    // Stopping the routine cuts short its waits and also the two seconds it may hold at the end;
    // the flag makes showYouWin hold instead.
    m_Immediately_ShowResult = true;
    m_celebration.stop();
  }});
}

void Pommeral_MainGame::setUpBets() {
  m_SlotBarCover->SetBaseForce(room().m_vecBaseBetRange.front());
  forceLineBet(m_Client->recovery.m_iCurLineBet);
}

void Pommeral_MainGame::setUp() {
  LongRound::setUp();
  m_vecBaseText_GoldSymbol->text = text::number(m_SlotBarCover->GetNowBase());
  m_GravonaMgr->SetTreeInit(m_Client->recovery.m_iBowlLv);
  m_ActiveMgr->clearTopJp();
  CoinPatical_x8Func(false);
}

void Pommeral_MainGame::onRest() {
  // A celebration fades the music out, so it is started again here if it is silent or nearly so.
  if (m_AudioMgr->GetMusicVolume() <= 0.1f || !m_AudioMgr->isBGMPlaying())
    m_AudioMgr->PlayMusicFadeIn("MainGame", 0.1f, 1);
}

void Pommeral_MainGame::onLevelChanged() {
  LongRound::onLevelChanged();
  m_ActiveMgr->ShowActiveBar();
}

void Pommeral_MainGame::ShowWinInit() {
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  m_ShowWin->ShowWinInit();
}

// A spin

void Pommeral_MainGame::onSpin() {
  m_Result->Init_Scatter_sound_Bool();
  if (!m_bIsInFree) m_ActiveMgr->HideActiveBar();
}

Routine Pommeral_MainGame::beforeStop() {
  co_await LongRound::beforeStop();
  // In the free game the last win's sound may still be playing; it ends here and the music returns
  // before the reels stop.
  if (!m_bIsInFree) co_return;
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  _ReturnMusic();
}

void Pommeral_MainGame::ReelStopSound(int32_t reel) {
  m_AudioMgr->playOn(2, "ReelStop", 1);
  m_Result->Scatter_Stop_Sound(reel);
}

Routine Pommeral_MainGame::showResult() {
  // Started without waiting, so the lines are shown while the coins fall; whatever is left of them
  // is awaited after the shower.
  const Run result = start(_delayShowResult(0.2));
  if (rate() >= EightWin) {
    enter(SHOW_ODDS_COIN);
    CoinPatical_x8Func(true);
    co_await Bars->waitOrSkip(5);
    // At 8 or 9 times the bet the coins end here. From 10 they fall on until celebrate stops them,
    // unless something other than the main game comes next.
    if (rate() < YouWin) CoinPatical_x8Func(false);
    showButtons(SlotBars::DISABLE);
    enter(SHOW_RESULT);
  }
  if (result.running()) co_await result;
  if (play().next != Next::MainGame) CoinPatical_x8Func(false);
}

// The music makes room for it.
void Pommeral_MainGame::playWinSound() {
  const Ref<Sound> clip = m_AudioMgr->sound(win() > 0 ? winSound(rate(), m_bIsInFree) : "Tree_lvup");
  if (win() > 0) m_AudioMgr->SetMusicVolume(0.1f);
  m_AudioMgr->playOn(kWinChannel, clip);
  // The return booked by an earlier sound would raise the music in the middle of this one.
  cancelInvoke({this, &Pommeral_MainGame::_ReturnMusic});
  invoke({this, &Pommeral_MainGame::_ReturnMusic}, clip->length);
}

void Pommeral_MainGame::CoinPatical_x8Func(bool rains) {
  glod_x8->setActive(rains);
  if (rains)
    m_AudioMgr->playOn(kShowerChannel, "Coinx8_Loop");
  else
    m_AudioMgr->StopSoundByOrder(kShowerChannel);
}

Routine Pommeral_MainGame::showYouWin() {
  if (rate() >= YouWin) co_await celebrate(win(), rate());
  co_await seconds(win() != 0 ? 0.2 : isAutoSpin() ? 0.3 : 0.1);
  // Reading the flag also clears it, so one skip lengthens one round only.
  if (std::exchange(m_Immediately_ShowResult, false)) co_await seconds(2);
}

Routine Pommeral_MainGame::celebrate(int32_t win, int32_t timesBet) {
  CoinPatical_x8Func(false);
  // Each limit reached adds one: 12 times the bet gives tier 0, 35 gives 1 + 1 + 0 = 2, and 50
  // gives 3. The run is kept in a member so that a skip can stop it.
  m_celebration = start(_delayShowYouWin(win, (timesBet >= BigWin) + (timesBet >= MegaWin) + (timesBet >= SuperWin)));
  if (m_celebration.running()) co_await m_celebration;
}

// The sound of a free game's mega win goes from the first rise straight to its music.
Routine Pommeral_MainGame::_delayShowYouWin(int32_t win, int32_t tier) {
  static constexpr const char* riseSounds[] = {"BigWinUp_", "MegaWinUp_", "SuperWinUp_"};
  m_AudioMgr->PlayMusicFadeOut(0.1f);
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  m_AudioMgr->Play("YouWinIn", 0.5f);
  if (tier > Pommeral_ShowWin::You) m_AudioMgr->playOn(kWinChannel, "WinMusic", 0, true);
  if (!m_bIsInFree && tier < Pommeral_ShowWin::Super) m_AudioMgr->SetMusicVolume(0);
  m_ShowWin->ShowWin(tier, win);
  // One rise for each tier above the first, so a super win has three; a mega win in the free game
  // has one instead of two.
  const int32_t rises = m_bIsInFree && tier == Pommeral_ShowWin::Mega ? 1 : tier;
  for (int32_t rise = 0; rise < rises; ++rise) {
    co_await seconds(Pommeral_ShowWin::timeToRise(rise));
    m_AudioMgr->playOn(kRiseChannel, riseSounds[rise]);
  }
  if (rises > 0) {
    m_AudioMgr->StopSoundByOrder(kWinChannel);
    co_await seconds(rises == 1 ? 0.8 : 0.5);
  }
  m_ShowWin->PlayMusic();
  say(SlidingMsgMgr::BIG_WIN);
  // With turbo or auto spin the amount stays up two seconds longer before the round goes on.
  if (!m_bIsInFree && (m_SlotBar->isTurboMode() || isAutoSpin())) co_await seconds(2);
}

Routine Pommeral_MainGame::sharedJackpot() {
  // A return booked by the spin's win sound would otherwise bring the music up during the jackpot.
  cancelInvoke({this, &Pommeral_MainGame::_ReturnMusic});
  co_await LongRound::sharedJackpot();
}

// The free game

Routine Pommeral_MainGame::announceFree() {
  // The alarm waits until the scatter symbols have finished their own show.
  co_await until({m_Result.get(), &Pommeral_ShowResult::isShowFreeScatterWildOK});
  m_AudioMgr->playOn(kAlarmChannel, "FreeAlarm");
}

Routine Pommeral_MainGame::beforeChoice(bool isResumed) {
  if (isResumed) co_await seconds(1);
  m_AudioMgr->playOn(kWinChannel, "FG_begining", 0.5f);
}

Routine Pommeral_MainGame::holdFreeSpinWin(Run) {
  enter(SHOW_ODDS_COIN);
  playWinSound();
  // A large win can be skipped after the coins begin; a smaller one has a fixed 1.5 seconds.
  if (rate() >= EightWin) {
    CoinPatical_x8Func(true);
    co_await Bars->waitOrSkip(4.5);
  } else {
    co_await seconds(1.5);
  }
  CoinPatical_x8Func(false);
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  // Called at once, since the win sound has just been cut off and its booked return may still be
  // some way off.
  _ReturnMusic();
  showButtons(SlotBars::SPIN_UNENABLE);
  enter(SHOW_RESULT);
}

Routine Pommeral_MainGame::announceMoreSpins() {
  m_ShowResult->WinFrameInit();
  m_ShowResult->ShowFreeScatterWild();
  co_await seconds(2.5);
  m_AudioMgr->StopSoundByOrder(kRiseChannel);
  co_await soundFreeAlarm();
  m_AudioMgr->playOn(kWinChannel, "FG_begining", 0.5f);
}

Routine Pommeral_MainGame::showFreeWin() {
  cancelInvoke({this, &Pommeral_MainGame::_ReturnMusic});
  // The whole free game's win is measured here, and there is no lower limit: even less than 10
  // times the bet gets the first tier.
  co_await celebrate(m_iFreeWin, freeRate());
  co_await seconds(3);
  m_Immediately_ShowResult = false;  // the next spin owes no wait for it
  co_await takeFreeWin();
  m_AudioMgr->PlayOnce("Spin", 0.5f);
}

// The egg game

Routine Pommeral_MainGame::openBowl() {
  m_GravonaMgr->GravonaPrepareJP();
  // Opening and closing take 1.5 seconds, so the pot has closed before GravonaJP changes its
  // animation.
  co_await seconds(2);
  showButtons(SlotBars::SPIN_UNENABLE);
  m_GravonaMgr->GravonaJP();
}

Routine Pommeral_MainGame::showAllEggs() {
  m_AudioMgr->PlayMusicFadeOut(0.1f);
  m_AudioMgr->Play("JpWinMusic");
  // The server's pick names the board to light, and ShowJpWinPanel later takes the word and both
  // amounts from the same pick.
  m_ActiveMgr->SetTopJpShow(m_Client->pick.m_iJpWinType);
  m_JpEft->showHits();
  m_JpEft->OpenRemainEgg(m_Client->pick.left);
  co_await seconds(1);
}

void Pommeral_MainGame::ShowJpWinPanel() {
  const PickResult& pick = m_Client->pick;
  m_jpShowWin->ShowJpWinPanel(pick.m_iJpWinType, pick.m_iJpWin, pick.m_iJpBonusWin);
}

void Pommeral_MainGame::onEggsTaken() {
  m_JpGame->m_jpBoardMgr->CanUpdate();
  m_JpEft->FadeOut(0);
  m_jpShowWin->FadeOut();
  // The eggs have used up the pot, so it starts again from the lowest level.
  m_GravonaMgr->GravonaLevelDown();
  m_ActiveMgr->clearTopJp();
  m_ActiveMgr->HideActiveBar();
}
