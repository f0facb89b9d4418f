#include "games/slots/common/egg_bowl/round.h"

EggBowlRound::EggBowlRound() { rules = {.musicVolume = 0.4f, .fadeIn = 0.4f, .roundGap = 0.01f}; }

void EggBowlRound::onStart() {
  BowlRound::onStart();
  m_ShowResult->wildStopped.add({m_WildObjMgr.get(), &BowlWildObjMgr::ShowWildStopObj});
  m_WildObjMgr->allLanded.add({this, [this] { m_jpBowlCtrl->SetBowlBotPic(play().m_iBowlLv); }});
  m_JpGame->m_jpCountDown->warns.add({this, [this](int32_t) { m_AudioMgr->playOn(1, "CountDown"); }});
  m_JpEft->revealed.add({this, [this] {
    if (m_Client->pick.goesOn) return;
    m_AudioMgr->StopSoundByOrder(3);
    onLastChicken();
  }});
}

void EggBowlRound::setUp() {
  if (room().odds.size() > egg_bowl::Scatter) {
    const std::vector<int32_t>& freeGames = dynamic_cast<EggBowlClient&>(*m_Client).m_vecFreeTimes;
    std::vector<int32_t> figures = room().odds[egg_bowl::Scatter];
    figures.insert(figures.end(), freeGames.begin(), freeGames.end());  // one sentence tells both
    m_Info->tell("scatters", figures);
  }
  SetReelFacePreLater(false, false);
  m_ActiveMgr->ActiveInit(room().m_iJPMode > 0);
  m_jpBowlCtrl->SetBowlParent(false);
  m_jpBowlCtrl->BowlRootInit(m_Client->recovery.m_iBowlLv);
  m_JpEft->Clear();
  m_jpShowWin->HideJpWinPanel();
  m_goJpBlackBG_Bowl->setActive(false);
  m_goWheelRoot->setActive(true);
}

// The free game's strips have no cards, and none may come in from above as it begins.
void EggBowlRound::SetReelFacePreLater(bool bIsFree, bool isResumed) {
  for (const Ref<ColumnReel>& reel : m_WheelMgr->m_vecReel) {
    const std::vector<int8_t>& strip = reel->m_main.symbols;
    const int32_t last = strip[(size_t(reel->m_main.index) + strip.size() - 1) % strip.size()];
    if (!bIsFree) {
      reel->show(ColumnReel::Above, reel->m_main.any());
      reel->show(ColumnReel::Below, strip.front());
    } else if (isResumed) {
      reel->show(ColumnReel::Above, reel->m_free.any());
    } else if (last >= egg_bowl::A && last <= egg_bowl::Nine) {
      reel->show(ColumnReel::Above, Random::global().range(egg_bowl::Jade, egg_bowl::Coin + 1));
    }
  }
}

void EggBowlRound::onSpin() {
  if (!m_bIsInFree) m_ActiveMgr->ShowActRoot(false);
}

Routine EggBowlRound::beforeStop() {
  if (!m_bIsInFree && !m_ShowResult->m_bHaveWildSym) m_jpBowlCtrl->SetBowlBotPic(play().m_iBowlLv);
  co_return;
}

Routine EggBowlRound::showResult() {
  co_await showSpinResult();
  if (play().next != Next::SharedJackpot) co_return;
  enter(SHOW_YOU_WIN);
  co_await showYouWin();
}

Routine EggBowlRound::sharedJackpot() {
  _updUsrMoney();
  showButtons(SlotBars::DISABLE);
  co_await seconds(2);
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  _initShow();
  co_await playSharedJackpot();
  fadeInMainMusic();
}

// The free game

Routine EggBowlRound::enterFree(bool isResumed) {
  if (!isResumed) co_await announceFree();
  setInFree(true);
  showFreeTitle(isResumed);
  playFreeTitle();
  SetReelFacePreLater(true, isResumed);
  if (!isResumed) co_await seconds(3);
  enter(WAIT_START_CLICK);
  co_await Bars->waitForStart();
  m_SlotBar->SetWinMoneyNow(m_iFreeWin);  // theirs is counted from 0
  enter(CHANGE_INTO_FREE);
  co_await startFree();
}

Routine EggBowlRound::changeToFreeLook() {
  clearWins();
  m_jpBowlCtrl->BowlPosCheck(true);
  m_FreeEft->FreeBGChange(true);
  co_await freeLookChanged();
}

Routine EggBowlRound::leaveFree(bool) {
  fadeInMainMusic();
  m_jpBowlCtrl->BowlPosCheck(false);
  co_await freeLookChanged();
}

// The egg game

Routine EggBowlRound::pickJackpot() {
  co_await beforeBowl();
  if (!m_WildObjMgr->GetAllComplete()) co_await m_WildObjMgr->landed();
  hideMessages();
  _initShow();
  m_goJpBlackBG_Bowl->setActive(true);
  co_await m_jpBowlCtrl->ShowIntoJp();
  co_await seconds(m_fTitleTime);
  co_await m_JpEft->JpClothIn(false);
  m_goJpBlackBG_Bowl->setActive(false);
  m_goWheelRoot->setActive(false);
  showButtons(SlotBars::DISABLE);
  m_jpBowlCtrl->BowlInitInJp();

  const bool hasEggs = m_SlotBarCover->GetNowBaseIndex() != egg_bowl::kLevelWithoutEggs;
  co_await (hasEggs ? playEggs() : m_JpGame->winUnpicked(m_Client.get()));
  co_await showJpWin(hasEggs ? m_Client->pick.m_iJpWinType : MINI_NUM);
  co_await _WaitJpEndChange();
}

Routine EggBowlRound::playEggs() {
  m_JpEft->SetJpEftObjShow(true);
  m_JpEft->InitEgg();
  m_JpEft->SetEggBtnCanUse(!m_JpGame->m_bWaitsForOpen);
  start(m_AudioMgr->changeMusic("JP_BGM", 0.5f));
  co_await m_JpEft->JpClothOut();
  co_await m_JpGame->Pick(m_Client.get());
  co_await beforeRemainingEggs();
  m_AudioMgr->playOn(5, "JP_End");
  m_JpEft->OpenRemainEgg(m_Client->pick.left);
  co_await until({m_JpEft.get(), &PickJpEft::GetEggAllOpen});
  co_await seconds(3);
}

Routine EggBowlRound::showJpWin(int32_t level) {
  m_AudioMgr->SetMusicVolume(0);
  co_await openBowl();
  co_await m_jpShowWin->ShowJpWinPanel(level, m_Client->pick.m_iJpWin);
  m_SlotBar->SetWinMoneyNow(m_Client->pick.m_iJpWin);
  showCredit();
  co_await seconds(5);
  enter(JP_END);
  co_await Bars->waitForTake();
  enter(CHANGE_INTO_JP);
  m_JpGame->m_jpBoardMgr->CanUpdate();
}

Routine EggBowlRound::_WaitJpEndChange() {
  if (m_SlotBarCover->GetNowBaseIndex() > egg_bowl::kLevelWithoutEggs) {
    m_AudioMgr->PlayMusicFadeOut(0.5f);
    co_await m_JpEft->JpClothIn(true);
  }
  m_JpEft->SetJpEftObjShow(false);
  m_jpShowWin->HideJpWinPanel();
  m_goWheelRoot->setActive(true);
  co_await seconds(0.2);
  m_SlotBar->SetWinMoneyNow(0);
  fadeInMainMusic();
  co_await m_JpEft->JpClothOut();
  m_jpBowlCtrl->SetBowlParent(false);
}
