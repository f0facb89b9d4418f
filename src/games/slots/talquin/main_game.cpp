/*
 * Plays the sounds, messages and win panels of one slot round on top of EggBowlRound, whose steps
 * it overrides. A spin's win is first shown and credited in showSpinResult, and showYouWin then
 * either celebrates it or just waits a little. Free spins keep their running total in m_iFreeWin,
 * which showFreeResult writes and showFreeWin later celebrates, so at least one result has to be
 * shown before the total. Celebrations leave the dark background and the panel up until
 * ShowWinInit clears them.
 */
#include "games/slots/talquin/main_game.h"

REGISTER_COMPONENT(Tqn_MainGame)

namespace {

constexpr int32_t OneWin = 1, ThreeWin = 3, YouWin = 10, BigWin = 20, MegaWin = 30;  // times the bet

}  // namespace

void Tqn_MainGame::onStart() {
  EggBowlRound::onStart();
  m_TopBar->SetSettingBtnClickedCB({this, [this] {
    if (!m_Info->isShown()) playInfoSound();  // closing them sounds the same
    m_Info->HideInfo();
  }});
  m_Result->wildStopped.add({this, [this](int32_t) { m_AudioMgr->Play("wild_coin3_bad"); }});
  m_Result->chains.add({this, [this](size_t, BowlShowResult::Mark) { m_AudioMgr->Play("scatter_stop"); }});
  m_WildObjMgr->firstLanded.add({this, [this] { m_AudioMgr->playOn(1, "wild_coin02"); }});
}

void Tqn_MainGame::setUpBets() {
  m_SlotBarCover->SetBaseForce(m_Client->recovery.m_iCurBaseBet);
  forceLineBet(m_Client->recovery.m_iCurLineBet);
}

void Tqn_MainGame::setUp() {
  EggBowlRound::setUp();
  // The cast is to a reference, so a client of another type throws std::bad_cast here. There must
  // be at least as many scatter labels as entries in the list, as the loop runs over the entries.
  const std::vector<int32_t>& freeSpins = dynamic_cast<EggBowlClient&>(*m_Client).m_vecFreeTimes;
  for (size_t i = 0; i < freeSpins.size(); ++i) m_vecOddsText_Scatter[i]->text = text::number(freeSpins[i]);
}

void Tqn_MainGame::onLevelChanged() {
  const BowlSlotBarCover& cover = *m_SlotBarCover;
  const bool hasRisen = cover.GetJpOpenClose();
  m_AudioMgr->PlayOnce(hasRisen ? "JP_06_open" : "JP_06_close", 1);
  // Sounds only when the top level is entered or left: with a top level of 4, moves from 3 to 4
  // and from 4 to 2 count, but 2 to 3 does not.
  if (cover.level() != cover.levelBefore() && std::max(cover.level(), cover.levelBefore()) == cover.topLevel())
    m_AudioMgr->playOn(4, hasRisen ? "JP_GoldG_on" : "JP_GoldG_off");
  m_ActiveMgr->ShowActRoot(true);
}

void Tqn_MainGame::ShowWinInit() {
  m_ActiveMgr->clearBlackBG();
  m_ShowWin->ShowWinInit();
}

Routine Tqn_MainGame::showSpinResult() {
  if (win() > 0) showWins();
  // A win of ten bets or more that leads back to the main game stays quiet here, because celebrate
  // has its own sound and message. If another stage follows, it gets the ordinary ones: 12 times
  // the bet then plays YouWin3.
  if (win() > 0 && (rate() < YouWin || play().next != Next::MainGame)) {
    m_AudioMgr->playOn(kWinChannel, rate() >= ThreeWin ? "YouWin3" : rate() >= OneWin ? "Win1to3" : "WinNorOnce");
    say(SlidingMsgMgr::YOU_WIN);
  }
  m_SlotBar->SetWinMoneyNow(win());
  if (win() > 0) co_await seconds(1);
  showCredit();
}

Routine Tqn_MainGame::showYouWin() {
  if (rate() >= YouWin)
    co_await celebrate(win(), rate());
  else if (win() != 0)
    co_await seconds(isAutoSpin() ? 1 : 0.5);
  else
    co_await seconds(isAutoSpin() ? 0.1 : 0.01);
}

Routine Tqn_MainGame::celebrate(int32_t win, int32_t timesBet) {
  // Each comparison adds one: 12 times the bet gives level 0, 25 gives 1 and 30 gives 2. The level
  // picks the panel and the sound, and the wait below becomes 4, 6 or 8 seconds. A free total
  // below ten bets also gets level 0.
  const int32_t level = (timesBet >= BigWin) + (timesBet >= MegaWin);
  m_AudioMgr->SetMusicVolume(0);
  m_ActiveMgr->ShowBlackBG(true);
  m_ShowWin->ShowWin(level, win);
  m_AudioMgr->playOn(kWinChannel, std::array{"YouWin", "BigWin", "MegaWin"}[size_t(level)], level == 2 ? 0.25f : 0,
                     true);
  say(SlidingMsgMgr::BIG_WIN);
  co_await seconds(4 + 2 * level);
}

// The free game

Routine Tqn_MainGame::soundFreeAlarm() {
  m_AudioMgr->PlayMusicFadeOut(0.5f);
  m_AudioMgr->playOn(kAlarmChannel, "FreeAlarm");
  co_await seconds(2.5);
}

Routine Tqn_MainGame::announceFree() {
  // The wilds have to land before their wins are cleared away and the scatters are shown.
  co_await m_WildObjMgr->landed();
  clearWins();
  ShowWinInit();
  hideMessages();
  co_await soundFreeAlarm();
  m_ShowResult->ShowFreeScatterWild();
  m_AudioMgr->playOn(kAlarmChannel, "scatter");
  co_await seconds(2);
}

Routine Tqn_MainGame::startFree() {
  co_await changeToFreeLook();
  co_await m_AudioMgr->changeMusic("FG_BGM", rules.freeFadeIn);
}

Routine Tqn_MainGame::showFreeResult() {
  // This is the total of the free spins so far, while win() is tested for this spin alone. The bar
  // therefore shows the total even though a losing spin skips the block.
  m_iFreeWin = play().m_iFreeAccumulateWin;
  if (win() > 0) {
    showWins();
    say(SlidingMsgMgr::YOU_WIN);
    m_SlotBar->SetWinMoney(m_iFreeWin);
    m_AudioMgr->playOn(kListenChannel, "WinNorLoop", 0, true);
    co_await seconds(1);
    showCredit();
  }
  co_await seconds(1);
}

Routine Tqn_MainGame::announceMoreSpins() {
  co_await soundFreeAlarm();
  playFreeTitle();
}

Routine Tqn_MainGame::showFreeWin() {
  co_await seconds(1);
  co_await celebrate(m_iFreeWin, freeRate());
  co_await takeFreeWin();
}

Routine Tqn_MainGame::openBowl() {
  m_jpBowlCtrl->OpenBowlCover();
  m_AudioMgr->playOn(kWinChannel, "JP_award");
  co_return;
}
