#include "games/slots/tessily/free_game.h"

#include "app/config/game_error_code.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/tessily/feature_wild_mgr.h"
#include "games/slots/tessily/jp_game.h"
#include "games/slots/tessily/main_game.h"
#include "games/slots/tessily/result_show_mgr.h"

namespace TSL {

REGISTER_COMPONENT(TSL_FreeGame)

using enum TSL_Protocol::Command;

void TSL_FreeGame::reset() {
  FreeSelectMgr->Clear();
  FreeSelectMgr->BgCtrl->reset();
  FreeWildMgr->ClearFreeWild();
  Counter->reset();
  Round->Reels->SetFreeWild(TSL_Protocol::None);
  m_goRecoverDeclare->setActive(false);
  m_txtAddTimes->object().setActive(false);
  m_imgWhiteMask->setEnabled(false);
}

Routine TSL_FreeGame::FreeGameStart(Entry entry) {
  const Ref<SlotBars> bars = Round->Bars;
  bars->hideTurboPanel(true);
  bars->bottom().SetWinMoneyRollingTime(1.5);
  m_iWinMoney = Round->play.m_iTotalWin;
  if (entry == Won) co_await showScatters();
  co_await (entry == BackInSpins ? comeBack() : chooseMode());
  bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  Round->SndMgr->PlayBGM("BGM_FREE");

  do co_await spin();
  while (Round->play.m_iState == TSL_Protocol::GAME_STU_FREEGAME);

  co_await showYouWin();
  if (Round->play.m_iState == TSL_Protocol::GAME_STU_FEATUREJP) {
    m_iWinMoney = 0;
    initShow(true);
    Counter->HideFreeTimes();
    co_await Round->JpGame->EnterJp(true);
  } else {
    co_await bars->waitForTake();
    Round->SndMgr->Play("SE_TAKE", 0.95f);
    Round->SndMgr->Play("SE_TAKE");
  }
  bars->bottom().SetWinMoney(0);
  co_await seconds(2);
  co_await ShowToMain();
}

Routine TSL_FreeGame::showScatters() {
  Round->SndMgr->Play("SE_SCATTER_HIT");
  return Round->Reels->ResultShowMgr->showScatters(Round->play.m_vecReelMatrix);
}

Routine TSL_FreeGame::chooseMode() {
  m_FreeGameData = {};
  m_iFreeRunTimes = 1;
  co_await FreeSelectMgr->choose();
  m_WildMode = FreeSelectMgr->mode();
  Round->ask(FREEGAME_START, FREEGAME_START, Round->counter(), m_WildMode);
  initShow(false);
  Round->Reels->SetFreeWild(m_WildMode);
  co_await Round->answer();
  co_await seconds(0.5);
  Round->SndMgr->StopMusic();
  FreeSelectMgr->DragonSwin();
  co_await seconds(0.5);
  Counter->ShowFreeTimes(m_FreeGameData.m_iFreeTotalTimes, 0);
  FreeSelectMgr->hide();
  co_await seconds(2.5);
}

Routine TSL_FreeGame::comeBack() {
  m_iFreeRunTimes = m_FreeGameData.m_iFreeRunTimes + 1;
  for (int32_t mode = 0; const Ref<Object>& ball : m_vecColorBall) ball->setActive(mode++ == m_WildMode);
  m_goRecoverDeclare->setActive(true);
  FreeSelectMgr->BgCtrl->show(true);
  Round->Reels->SetFreeWild(m_WildMode);
  initShow(false);
  Counter->ShowFreeTimes(m_FreeGameData.m_iFreeTotalTimes, m_FreeGameData.m_iFreeRunTimes);
  co_await Round->Bars->waitForStart();
  co_await seconds(1);
  m_goRecoverDeclare->setActive(false);
}

void TSL_FreeGame::initShow(bool bStopSound) {
  Round->clearShow();
  Round->Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  Round->MoreMsg->CloseMsgAndInit();
  if (bStopSound) Round->SndMgr->StopSound();
}

Routine TSL_FreeGame::spin() {
  const Ref<TSL_WheelMgr> reels = Round->Reels;
  initShow(true);
  Counter->UpdateFreeTimes(m_FreeGameData.m_iFreeRunTimes, m_FreeGameData.m_iFreeTotalTimes);
  Round->ask(FREEGAME_SPIN, FREEGAME_SPIN, Round->counter(), m_iFreeRunTimes).resent();
  reels->Spin();
  Round->SndMgr->Play("SE_SPIN_START", 1);
  co_await Round->answer();
  checkRunTimes();
  Counter->UpdateFreeTimes(m_FreeGameData.m_iFreeRunTimes, -1);
  co_await Round->FeatureWildMgr->ShowFeatureWild(false);
  reels->Stop(Round->play.m_vecReelMatrix);
  co_await reels->atRest();
  Round->ask(FREEGAME_SETTLE, FREEGAME_SETTLE, Round->counter()).resent();
  co_await Round->answer();

  co_await FreeWildMgr->SetFreeWildData(m_WildMode, m_FreeGameData.m_vec_ucFreeWildMultiple, Round->play.m_vecLineInfo);
  co_await showResult();
  if (reels->feature.wins()) {
    const auto FeatureAddMoney = [this] {
      Round->Bars->bottom().SetWinMoney(m_iWinMoney += Round->Reels->feature.m_iFeatureWin);
    };
    co_await Round->showFeatureWin({this, FeatureAddMoney}, "BGM_FREE");
  }
  if (m_FreeGameData.m_iHitFreeTimes < 1) co_return;
  co_await showScatters();
  co_await ShowAddFreeTimes();
}

void TSL_FreeGame::checkRunTimes() {
  if (m_FreeGameData.m_iFreeRunTimes == m_iFreeRunTimes) return;
  log::write(log::Warning,
             text::format("Free spin {0}, but the server says {1}", {m_iFreeRunTimes, m_FreeGameData.m_iFreeRunTimes}));
  if (!Round->Link->isLocal()) Round->tellOutOfStep(plexaslib::GameErrorCode::DISCONNECTED_TIMEOUT);
}

Routine TSL_FreeGame::showResult() {
  const int32_t win = m_FreeGameData.m_iFreeWin;
  ++m_iFreeRunTimes;
  Round->beginResult(win, true);
  if (win > 0) {
    Counter->showWin(win);
    Round->Bars->AddMoneyNow(win);
    Round->Bars->bottom().AddWinMoney(win);
    co_await Round->showLineWins(true);
  }
  m_iWinMoney += win;
  Round->Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  Counter->showWin(0);
  FreeWildMgr->ClearFreeWild();
}

Routine TSL_FreeGame::ShowAddFreeTimes() {
  constexpr float kStandTime = 1.5f, kFlyTime = 1.5f;
  const Ref<Object> words = m_txtAddTimes->object();
  Round->SndMgr->Play("SE_FREE_RETRIGGER");
  m_txtAddTimes->text = "+" + text::number(m_FreeGameData.m_iHitFreeTimes);
  m_txtAddTimes->color.a = 1;
  words->setPos({});
  words->setScale({1, 1, 1});
  words->setActive(true);
  co_await seconds(kStandTime);
  tween::moveWorld(words, Counter->m_txtTotalTimes->object().worldPos(), kFlyTime);
  tween::fade(m_txtAddTimes, 0, kFlyTime).ease(Ease::InQuad);
  co_await tween::scale(words, {0, 0, 1}, kFlyTime).ease(Ease::InQuad);
  words->setActive(false);
  Counter->UpdateFreeTimes(m_FreeGameData.m_iFreeRunTimes, m_FreeGameData.m_iFreeTotalTimes);
  co_await seconds(1);
}

// They always end with a banner, however little they have won.
Routine TSL_FreeGame::showYouWin() {
  co_await seconds(1);
  Round->clearShow();
  const int tier = Round->WinMgr->tierOf(slot::winRate(m_iWinMoney, Round->play.m_iTotalBet));
  co_await Round->showBanner(std::max(tier, 0), m_iWinMoney, true);
  Round->Bars->SetMoneyNow(Round->Link->money());
}

Routine TSL_FreeGame::ShowToMain() {
  m_iWinMoney = 0;
  Counter->HideFreeTimes();
  m_imgWhiteMask->color.a = 0;
  m_imgWhiteMask->setEnabled(true);
  co_await tween::fade(m_imgWhiteMask, 1, 0.3f);

  Round->Reels->SetFreeWild(TSL_Protocol::None);
  Round->Bars->SetBtnState(SlotBars::DISABLE);
  FreeSelectMgr->BgCtrl->show(false);
  initShow(true);
  Round->showMainFace();
  Round->Bars->hideTurboPanel(false);
  Round->Bars->bottom().SetWinMoneyRollingTime(2);
  Round->SndMgr->StopMusic();
  Round->SndMgr->PlayBGM("BGM_MAIN");
  co_await tween::fade(m_imgWhiteMask, 0, 0.5f).ease(Ease::InQuad);
  reset();
}

}  // namespace TSL
