#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/remblo/main_game.h"
#include "games/slots/common/remblo/rules/scatters.h"

// The two free games of a slot with a Remblo pool, from the choice between them to the way back.

using namespace remblo;

static int32_t asCredits(int64_t amount) { return int32_t(std::clamp<int64_t>(amount, INT32_MIN, INT32_MAX)); }

Routine RembloMainGame::freeGames(bool isRecovered) {
  Reels->isMainGame = false;
  if (isRecovered) {
    co_await _WaitStartClick();
  } else {
    co_await select();
    co_await enterFreeGame();
  }
  do {
    co_await freeSpin();
    co_await (m_iFreeSelectType == NormalFree ? showFreeWin() : showStep());
    if (m_iRembloJPWin != 0) co_await showPrize(m_iFreeSelectType);
  } while (play.m_iState == GAME_STU_FREEGAME);
  co_await endFreeGame();
  co_await handBack();
}

// --- the way in

// A full board leaves no choice.
Routine RembloMainGame::select() {
  constexpr double kWinRollTime = 1.5;
  const Values red = m_Scatters.m_vec_iRedScatterMatrix;
  FreeUICtrl->SetSelectFreeTimes(m_join.m_GameSetting.m_vec_iFreeGameTimes);
  SlotBar->SetWinMoneyRollingTime(kWinRollTime);
  m_iWinMoney = play.m_iTotalWin;
  m_iFreeRunIndex = play.m_iFreeGameRunCnt = 0;
  if (isFull(red) && m_iRembloJPWin != 0) {
    co_await showPrize(NoFreeType);
    co_await seconds(1);
  } else {
    m_iWinMoney = asCredits(int64_t(m_iWinMoney) + m_iRembloJPWin);
  }
  SndMgr->Play("SE_FREEGAME_ALARM");
  co_await seconds(manners.alarmTime);
  co_await ScatterAnimMgr->ShowScatterResult(play.m_vecReelMatrix, red);
  SlotBar->SetWinMoneyNow(m_iWinMoney);
  Bars->SetBtnState(SlotBars::SPIN_UNENABLE);

  if (isFull(red)) {
    FreeUICtrl->closeCurtain(false);
    co_await seconds(1);
    m_iFreeSelectType = NormalFree;
    co_await requestFreeStart();
    co_await seconds(0.5);
    switchToFree();
    co_await seconds(0.5);
    FreeUICtrl->openCurtain(false);
    co_return;
  }
  co_await FreeUICtrl->StartFreeSelect(
      play.m_vecReelMatrix, red,
      Reels->isExtraBet ? m_join.m_Extra.m_vec_iExtraBetFreeGameTimes : std::vector<int32_t>{});
  co_await until({this, [this] { return m_iFreeSelectType != NoFreeType; }});
  co_await requestFreeStart();
  co_await seconds(2);
  switchToFree();
  co_await seconds(1);
  FreeUICtrl->TurnOutWithType(m_iFreeSelectType);
  SndMgr->FadeOut(1);
}

Routine RembloMainGame::requestFreeStart() {
  Link->request(FREEGAME_START, Link->count.now, m_iFreeSelectType);
  co_await answer();
}

void RembloMainGame::switchToFree() {
  const bool isNormal = m_iFreeSelectType == NormalFree;
  FreeUICtrl->SetFreeUI(m_iFreeSelectType);
  Reels->SetReelChain(isNormal ? m_ReelInfo.m_vec_stNormalFreeReel : m_ReelInfo.m_vec_stStepFreeReel);
  isNormal ? FreeWinMgr->showValueBoard() : FreeEft->SetKeepScatter(m_Scatters, true);
  play.m_iFreeGameTotalTimes = play.m_iFreeGameTotalCnt;
  SlotBar->SetFreeTime(play.m_iFreeGameRunCnt, play.m_iFreeGameTotalTimes);
}

Routine RembloMainGame::enterFreeGame() {
  const bool isNormal = m_iFreeSelectType == NormalFree;
  if (isNormal) {
    Bars->SetBtnState(SlotBars::SHOW_FREE_TIME);
    PoolShows->SetScatter(m_Scatters.m_vec_iRedScatterMatrix);
  }
  co_await seconds(3);
  playFreeMusic();
  if (isNormal)
    co_await FreeEft->_RedScatterFly(m_Scatters.m_vec_iRedScatterMatrix, {PoolShows.get(), &RembloJPMgr::InitScatter});
}

Routine RembloMainGame::_WaitStartClick() {
  const int32_t withoutValue = asCredits(play.m_iTotalWin - int64_t(m_iFreeScatterOdds) * m_iBet);
  const bool isNormal = m_iFreeSelectType == NormalFree;
  m_iWinMoney = isNormal ? withoutValue : play.m_iTotalWin;
  SlotBar->SetWinMoneyNow(withoutValue);
  Reels->isRecoverState = !isNormal;
  switchToFree();
  if (isNormal) FreeEft->SetRecoverScatterOdds(m_iAllRedScatterOdds, m_iFreeScatterOdds);
  FreeUICtrl->OpenRecoverFreePromt(m_iFreeSelectType, play.m_iFreeGameRunCnt);
  co_await Bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  FreeUICtrl->HideRecoverFreePromt();
  Bars->SetBtnState(SlotBars::SHOW_FREE_TIME);
  co_await seconds(1);
  playFreeMusic();
}

void RembloMainGame::playFreeMusic() {
  SndMgr->PlayBGM(m_iFreeSelectType == NormalFree ? "BGM_FREE" : "BGM_STEPBYSTEP");
}

// --- the spins

// Step by step the counter learns of more spins only as they fly to it.
Routine RembloMainGame::freeSpin() {
  const bool isNormal = m_iFreeSelectType == NormalFree;
  const auto showCount = [this, isNormal] {
    SlotBar->SetFreeTime(play.m_iFreeGameRunCnt, isNormal ? play.m_iFreeGameTotalCnt : play.m_iFreeGameTotalTimes);
  };
  clearShow();
  SlotBar->SetWinMoneyNow(m_iWinMoney);
  SndMgr->StopSound();
  if (!isNormal) checkTotalTimes("0030");
  Bars->SetBtnState(SlotBars::SHOW_FREE_TIME);
  showCount();
  Link->request(FREEGAME_SPIN, Link->count.now, ++m_iFreeRunIndex);
  spinReels();
  SndMgr->Play("SE_SPIN_START");
  co_await answer();
  showCount();
  stopReels(false);
  co_await Reels->atRest();
  if (std::exchange(Reels->isRecoverState, false)) Reels->_UpdateShow();
  Link->request(FREEGAME_SETTLE, Link->count.now);
  co_await answer();
}

void RembloMainGame::checkTotalTimes(const char* where) {
  const int32_t ofServer = play.m_iFreeGameTotalCnt, own = std::exchange(play.m_iFreeGameTotalTimes, ofServer);
  if (own == ofServer) return;
  log::write(log::Warning,
             text::format("步步高總次數和Client預存總次數不同, Server = {0}, Client = {1}", {ofServer, own}));
  tell(text::format("{0}\n (70{1}0{2}{3})",
                    {LocalizationSystem::GetLocalizedValue("id_failed_network"), ofServer, own, where}));
}

Routine RembloMainGame::showFreeWin() {
  if (const int32_t win = play.m_iFreeWin; win >= 1) {
    playOddsSound(win);
    FreeUICtrl->showAddMoney(win);
    Bars->count(win);
    SlotBar->AddWinMoney(win);
    co_await Wins->ShowResult(play.m_vecReelMatrix, m_vecLineInfo, false);
    FreeUICtrl->showAddMoney(0);
    Wins->Clear();
  }
  SlotBar->SetWinMoneyNow(m_iWinMoney = asCredits(int64_t(m_iWinMoney) + play.m_iFreeWin));
  co_await FreeEft->_GreenScatterFly(m_Scatters.m_vec_iGreenScatterMatrix);
}

Routine RembloMainGame::showStep() {
  co_await seconds(manners.stepSettleWait);
  if (play.m_iFreeHitAgainTimes != 0) {
    const int32_t before = play.m_iFreeGameTotalTimes;
    play.m_iFreeGameTotalTimes = asCredits(int64_t(before) + play.m_iFreeHitAgainTimes);
    checkTotalTimes("0070");
    co_await FreeEft->SetAddSpin(play.m_vecReelMatrix, {this, [this, shown = int64_t(before)]() mutable {
      SlotBar->SetTotalFreeTime(asCredits(++shown));
    }});
  }
  FreeEft->SetKeepScatter(m_Scatters, false);
  co_await FreeEft->SetStepScatter(m_Scatters);
}

Routine RembloMainGame::showPrize(FreeType type) {
  co_await PoolShows->ShowAllScatter(type, m_Scatters.m_vec_iRedScatterMatrix);
  m_iWinMoney = asCredits(int64_t(m_iWinMoney) + m_iRembloJPWin);
  co_await payPrize(type);
  Pool->hit(std::nullopt);
  if (type == StepByStep || (type == NormalFree && manners.musicFollowsPrize)) playFreeMusic();
}

// --- the end

// The board shows only a sum that is the server's too.
Routine RembloMainGame::endFreeGame() {
  const bool isNormal = m_iFreeSelectType == NormalFree;
  if (!isNormal) {
    SndMgr->Play("SE_REMBLOSHOW");
    FreeWinMgr->showValueBoard();
    co_await FreeEft->SetCollectRemblo(m_Scatters);
  }
  const RembloFreeWinMgr::Sum sum{isNormal ? FreeEft->rembloValue() : m_iFreeScatterOdds, m_iBet,
                                  isNormal ? m_iWinMoney : 0};
  if (const int32_t paid = isNormal ? play.m_iTotalWin : play.m_iFreeWin; sum.total() != paid) {
    log::write(log::Warning, text::format("結算驗證失敗!!! Client = {0}, Server = {1}", {sum.total(), paid}));
    Link->leaveWith(isNormal ? wrongSum(sum.value, sum.total()) : RembloMainGame::wrongSum(sum.value, sum.total()));
    co_await until([] { return false; });
  }
  log::write(log::Debug, "結算驗證OK!");
  co_await FreeWinMgr->playEnd(m_iFreeSelectType, sum, {this, [this] { SlotBar->SetWinMoney(play.m_iTotalWin); }});
  co_await showTotal(std::max(bannerOf(play.m_iTotalWin), 0), play.m_iTotalWin);
  _updUsrMoney();

  co_await Bars->waitForTake();
  SndMgr->StopSoundByOrder(Slot_SoundMgr::kWinChannel);
  SndMgr->Play("SE_TAKE");
  SlotBar->SetWinMoney(0);
  onTake();
}

std::string RembloMainGame::wrongSum(int32_t, int64_t) const {
  return plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::DISCONNECTED_MASTER_KICKED);
}

Routine RembloMainGame::handBack() {
  constexpr double kStep = 2, kWinRollTime = 2;
  co_await seconds(kStep);
  SlotBar->SetWinMoneyNow(0);
  SlotBar->SetFreeTime(0, 0);
  SndMgr->StopMusic();
  FreeUICtrl->closeCurtain(true);
  co_await seconds(kStep);

  m_iFreeSelectType = NoFreeType;
  m_Scatters = {m_vecCopyForMainScatter, {}, {}};
  Bars->SetBtnState(SlotBars::DISABLE);
  clearShow();
  SndMgr->StopSound();
  resetFreeShows();
  SlotBar->SetWinMoneyRollingTime(kWinRollTime);
  SndMgr->PlayBGM("BGM_MAIN");
  FreeUICtrl->SetFreeUI(NoFreeType);
  Reels->show(play.m_vecReelMatrix = play.m_vecCopyForMainFace, shownValues());
  FreeUICtrl->openCurtain(true);
  co_await seconds(kStep);

  Reels->isMainGame = true;
  takeMainStrips();
  MustHit->show(MustHitJackpot::InPlay);
}

void RembloMainGame::resetFreeShows() {
  Reels->isRecoverState = false;
  FreeEft->Init();
  FreeWinMgr->Clear();
  PoolShows->InitScatter();
}
