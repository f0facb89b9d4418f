#include "games/slots/kestrane/free_game.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "games/slots/kestrane/msg_mgr.h"
#include "games/slots/kestrane/scatter_animation.h"
#include "games/slots/kestrane/show_result.h"
#include "games/slots/kestrane/wheel_mgr.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_FreeGame)

Routine Ksn_FreeGame::play(Entry entry) {
  data().m_bIsInFree = true;
  gameManager->m_WheelMgr->setInFree(true);
  gameManager->m_SlotBar->SetFinishRollingCB({this, &Ksn_FreeGame::StopRollSound});
  if (entry != Won) gameManager->m_SlotBar->SetWinMoneyNow(data().m_iTotalWin);
  co_await (entry == ResumedInSpins ? EnterFreeNonStart() : EnterFree(entry == ResumedAtStart));
  for (bool goesOn = true; goesOn;) {
    co_await spin();
    co_await _showWinFrame();
    co_await EveryFreeShowYouWin();
    goesOn = data().m_iNextStatus == PLAYER_STATE_FREEGAME_START || data().m_iNextStatus == PLAYER_STATE_FREEGAME_SPIN;
    if (goesOn && data().m_iAddFreeTimes > 0) co_await _FreeReTriggered();
  }
  co_await ShowFinalReward();
  audio().StopSound(true);
  audio().StopMusic();
  data().m_iFreeMultiple = data().m_iFreeCurrentRunTimes = 0;
}

void Ksn_FreeGame::FreeGameEndInit() {
  data().m_bIsInFree = false;
  gameManager->m_WheelMgr->setInFree(false);
  gameManager->m_scatterAnim->CloseScatterObj();
  FreeAnimatorState->FreeEndAnimatorInit();
  m_FreeObj->clear();
}

Routine Ksn_FreeGame::EnterFree(bool isRecovery) {
  FreeAnimatorState->Free_MutipleNumber(data().m_iFreeStartRate);
  m_FreeObj->announce();
  audio().playOn(Ksn_GameManager::kPanelChannel, "FreeGame_in");
  co_await seconds(0.3);
  audio().Play("Transfer_Bgm", 1, true);
  if (!isRecovery) {
    gameManager->m_WheelMgr->SetReelFacePreLater(true);
    co_await seconds(2);
  }
  co_await startClicked();
  m_FreeObj->endAnnouncement();
  m_FreeObj->FreeBGChange(true, 0.1f);
  audio().PlayMusicFadeOut(0.1f);
  co_await until({this, [this] { return audio().GetFadeOutOver() && audio().GetFadeInOver(); }});
}

Routine Ksn_FreeGame::EnterFreeNonStart() {
  gameManager->m_WheelMgr->showFace(data().m_RecoverData.m_vec_ucReelMatix);
  m_FreeObj->SetFreeGameTrans(true);
  m_FreeObj->m_txtTotalFreeTimes->text = std::to_string(data().m_iFreeCurrentRunTimes);
  FreeAnimatorState->RecoverCheckMultiBox();
  FreeAnimatorState->showSwitch();
  audio().PlayMusicFadeIn(FreeAnimatorState->GetFreeGameBGM(), 0.5f, 1);
  co_await startClicked();
}

Routine Ksn_FreeGame::startClicked() {
  co_await gameManager->Bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  audio().StopSound(true);
  audio().PlayMusicFadeIn(FreeAnimatorState->GetFreeGameBGM(), 0.5f, 1);
  gameManager->m_ShowResult->clear();
  gameManager->Bars->SetBtnState(SlotBars::SHOW_FREE_TIME);
  showCount(data().m_FreeBroadFreeTimes);
}

void Ksn_FreeGame::showCount(int32_t total) {
  gameManager->m_SlotBar->SetFreeTime(data().m_iFreeCurrentRunTimes, total);
}

Routine Ksn_FreeGame::spin() {
  Ksn_GameManager& game = *gameManager;
  game.m_scatterAnim->CloseScatterObj();
  game.m_ShowResult->clear();
  game.m_MsgMgr->m_bCanShowMessage = true;
  audio().StopSoundByOrder(Ksn_GameManager::kWinChannel);
  game.CheckCoroutineSoundStop();
  audio().SetMusicVolume(1);
  game.Bars->SetBtnState(SlotBars::SHOW_FREE_TIME);
  co_await seconds(0.1);

  game.m_WheelMgr->StartSpin();
  co_await game.ask(FREEGAME_SPIN, data().m_iFreeCurrentRunTimes + 1);
  showCount(data().m_iFreeTotalTimes - data().m_iAddFreeTimes);
  if (data().m_iFreeCurrentRunTimes > 1) {
    FreeAnimatorState->showSwitch();
    audio().Play("Add_odds");
  } else {
    FreeAnimatorState->Free_MutipleNumber(data().m_iFreeMultiple);
  }
  game.showCredit();
  m_FreeObj->m_txtTotalFreeTimes->text = std::to_string(data().m_iFreeCurrentRunTimes);
  game.m_WheelMgr->takeResult();
  game.m_WheelMgr->StopReel();
  co_await until({this, [&game] { return game.m_WheelMgr->m_bAllStop; }});
  co_await game.ask(FREEGAME_SETTLE);
}

Routine Ksn_FreeGame::_showWinFrame() {
  Ksn_GameManager& game = *gameManager;
  const int32_t win = data().m_iFreeSingleGameWin, multiple = data().m_iFreeMultiple;
  game.playWinSound();
  if (win < 1) {
    co_await seconds(0.1);
    co_return;
  }
  game.m_MsgMgr->m_bCanShowMessage = false;
  game.m_MsgMgr->End_MsgCoroutine();
  game.m_ShowResult->WinFrameShow();
  audio().Play("Use_odds");
  game.m_SlotBar->MsgMgr->ShowWinMsg("+" + std::to_string(inCents(multiple > 0 ? win / multiple : 0)));
  co_await FreeAnimatorState->showWin();
  audio().Play("odds_move", 1);
  game.showCredit();
  FreeAnimatorState->FreeGameMultiBoardHitRateDownShow();
  game.m_SlotBar->SetWinMoney(data().m_iFreeAccumulateWin);
  co_await seconds(2);
}

Routine Ksn_FreeGame::EveryFreeShowYouWin() {
  if (data().rate() >= 5 && data().rate() < Ksn_GameManager::kBigWin) co_await seconds(0.5);
  if (data().m_iFreeCurrentRunTimes != data().m_iFreeTotalTimes) gameManager->m_ShowResult->SymAniClose();
  if (data().rate() >= Ksn_GameManager::kBigWin) co_await gameManager->ShowWin();
  gameManager->Bars->SetBtnState(SlotBars::SHOW_FREE_TIME);
  audio().SetMusicVolume(1);
  if (data().m_iNextStatus == PLAYER_STATE_FREEGAME_SPIN && data().m_iAddFreeTimes > 0) {
    co_await seconds(0.5);
    gameManager->m_scatterAnim->ShowScatterWild();
    co_await seconds(4);
  }
  gameManager->m_MsgMgr->HideMsg();
}

Routine Ksn_FreeGame::_FreeReTriggered() {
  gameManager->m_scatterAnim->InitScatter();
  gameManager->m_ShowResult->InitWinFrame();
  return m_FreeObj->showRetrigger();
}

Routine Ksn_FreeGame::ShowFinalReward() {
  gameManager->CheckCoroutineSoundStop();
  audio().StopSoundByOrder(Ksn_GameManager::kWinChannel);
  audio().SetMusicVolume(0.2f);
  co_await seconds(1);
  m_CommonFreePannel->m_FreePannelAudio = {this, [this](Ref<Sound> reward) { audio().Play(reward, 1); }};
  m_CommonFreePannel->EndFreePannel(true, data().m_iFreeAccumulateWin, data().m_iFreeTotalTimes);
  co_await seconds(0.5);
  gameManager->m_ShowResult->clear();
  co_await seconds(3);
  gameManager->showCredit();
  co_await seconds(0.5);
  co_await gameManager->Bars->clicked(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked);
  gameManager->showButtons(SlotBars::TAKE_UNENABLE);
  m_CommonFreePannel->EndFreePannel(false);
  co_await seconds(0.3);
}

}  // namespace Kestrane
