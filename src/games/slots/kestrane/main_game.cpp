#include "games/slots/kestrane/main_game.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/rules/slot_play.h"
#include "games/slots/kestrane/msg_mgr.h"
#include "games/slots/kestrane/scatter_animation.h"
#include "games/slots/kestrane/show_result.h"
#include "games/slots/kestrane/wheel_mgr.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_MainGame)

Routine Ksn_MainGame::run() {
  co_await gameManager->ask(REEL_INFO);
  setUp();
  gameManager->Link->ready();
  const int32_t status = data().m_iNextStatus;
  const bool isFree = status == PLAYER_STATE_FREEGAME_START || status == PLAYER_STATE_FREEGAME_SPIN;
  m_stu = isFree ? CHK_FREE_END : SHOW_RESULT;
  MustHit->show(moment());
  if (isFree) {
    seat().resume();
    gameManager->m_SlotBar->SetBetForce(data().m_RecoverData.m_iCurLineBet);
    gameManager->m_MsgMgr->HideMsg();
    co_await freeGame(status == PLAYER_STATE_FREEGAME_SPIN ? Ksn_FreeGame::ResumedInSpins
                                                           : Ksn_FreeGame::ResumedAtStart);
  } else {
    audio().PlayBGM("MainGame", 1);
  }
  for (;;) {
    if (data().m_iNextStatus == PLAYER_STATE_QMRJPGAME) co_await jackpotGame();
    co_await round();
  }
}

void Ksn_MainGame::setUp() {
  Ksn_GameManager& game = *gameManager;
  const Ksn_GameData& d = data();
  game.m_WheelMgr->setMainStrips(m_ReelInfo.m_vecMainGameReel);
  game.m_WheelMgr->setFreeStrips(m_ReelInfo.m_vecFreeGameReel);
  game.m_WheelMgr->showFace(d.m_vecReelFace);
  game.m_WheelMgr->SetReelFacePreLater(false);

  pX_RatioCtrl::Instance().Ratio(d.m_ThemeInfo.m_iRatio);
  PX_U_GameDownBar& bar = *game.m_SlotBar;
  bar.SetMoney(game.Link->money());
  bar.SetBetLevel(d.m_ThemeInfo.m_vecLineBetRange);
  bar.SetBaseLevel({kBaseValue});
  bar.SetBaseForce(kBaseValue);
  bar.SetBetForce(d.firstBet(inCredits(game.Link->money()), kBaseValue));
  game.showButtons(SlotBars::DISABLE);
  game.showCredit();

  game.Bars->joinJackpot(m_jackpot, {.m_iJPMode = d.m_JpSetting.m_iJPMode,
                                     .m_pjpLevel = d.m_vecPJPLevel_QMR,
                                     .m_vecJPBroadcastValue = d.m_JpSetting.m_vecJPBroadcastValue});
  m_Info->SetJpInfo(d.m_JpSetting.m_pjpLevel);
  m_Info->SetInfoPage(d.m_JpSetting.m_iJPMode);
  m_Info->SetInfoOdds(d.m_GameSettings.m_vecMainSymbolOdds);
  m_Info->tell("free games", {d.m_GameSettings.m_iFreeTimes});
  m_Info->HideInfo();
  m_FreeGame->FreeGameEndInit();
  game.m_ShowResult->InitWinFrame();
  _initShow(false);
}

MustHitJackpot::Moment Ksn_MainGame::moment() const {
  if (m_stu == WAIT_JOIN_COMPLETE) return MustHitJackpot::NotJoined;
  if (data().m_iNextStatus == PLAYER_STATE_QMRJPGAME) return MustHitJackpot::JackpotGame;
  return m_stu == CHK_FREE_END ? MustHitJackpot::InPlay : MustHitJackpot::AtRest;
}

Routine Ksn_MainGame::round() {
  init();
  co_await seat().clicked();
  co_await spin();
  co_await stop();
  if (std::exchange(m_isRefused, false)) co_return;
  co_await gameManager->ask(MAINGAME_SETTLE);
  if (data().m_iTotalWin > 0 || data().m_iNextStatus != PLAYER_STATE_MAINGAME)
    gameManager->m_MsgMgr->m_bCanShowMessage = false;  // none of them is for who has won
  if (data().m_iNextStatus == GAME_STU_MUSTHITJPGAME) co_await mustHitJackpot();
  co_await _delayShowResult();

  if (data().m_iNextStatus == PLAYER_STATE_FREEGAME_START) {
    co_await _ChangeIntoFree();
    co_await freeGame(Ksn_FreeGame::Won);
    co_return;
  }
  if (data().m_iNextStatus == PLAYER_STATE_QMRJPGAME) gameManager->m_ShowResult->InitWinFrame();
  co_await _delayShowYouWin();
  gameManager->showCredit();
  gameManager->showButtons(SlotBars::DISABLE);
  co_await seconds(0.01);
}

void Ksn_MainGame::init() {
  Ksn_GameManager& game = *gameManager;
  game.m_scatterAnim->InitScatter();
  game.m_MsgMgr->m_bCanShowMessage = true;
  seat().rest();
  m_jackpot.betChanged();
  audio().StopSoundByOrder(Ksn_GameManager::kReelChannel);
  audio().StopSoundByOrder(Ksn_GameManager::kShowChannel);
  if (!game.isMusicHeld()) {
    audio().SetMusicVolume(1);
    audio().StopSoundByOrder(Ksn_GameManager::kWinChannel);
  }
  game.m_MsgMgr->UpMsg();
  m_stu = WAIT_SPIN_CLICK;
}

Routine Ksn_MainGame::spin() {
  Ksn_GameManager& game = *gameManager;
  m_stu = WAIT_SPIN_ACK;
  game.CheckCoroutineSoundStop();
  game.m_MsgMgr->HideMsg();
  game.m_ShowResult->clear();
  game.m_scatterAnim->CloseScatterObj();
  audio().StopSoundByOrder(Ksn_GameManager::kWinChannel);
  audio().SetMusicVolume(1);
  seat().hold();
  game.m_WheelMgr->StartSpin();
  co_await game.ask(MAINGAME_SPIN, data().m_iTotalBet / kBaseValue);
  seat().updateMoney();
}

Routine Ksn_MainGame::stop() {
  Ksn_WheelMgr& wheels = *gameManager->m_WheelMgr;
  wheels.takeResult();
  wheels.showRows();
  m_stu = WAIT_STOP;
  wheels.StopReel();
  if (!m_isRefused && !gameManager->m_SlotBar->isFastMode()) {
    seat().turn(SlotSeat::Turn::Stop);
    gameManager->showButtons(SlotBars::WAIT_TO_STOP);
    co_await until({this, [this, &wheels] { return seat().isClicked() || wheels.m_bAllStop; }});
    seat().turn(SlotSeat::Turn::Nothing);
  }
  m_stu = SHOW_RESULT;
  gameManager->showButtons(SlotBars::DISABLE);
  if (!wheels.m_bAllStop) wheels.StopReelNow();
  co_await until({this, [&wheels] { return wheels.m_bAllStop; }});
}

Routine Ksn_MainGame::mustHitJackpot() {
  MustHit->hit();
  co_await gameManager->ask(MUSTHITBY_JPGAME_SPIN);
  co_await MustHit->reward(m_iMustHitJPWin);
  co_await gameManager->ask(MUSTHITBY_JPGAME_SETTLE);
}

Routine Ksn_MainGame::_delayShowResult() {
  Ksn_GameManager& game = *gameManager;
  const bool hasWon = data().m_iTotalWin > 0, winsFree = data().m_iNextStatus == PLAYER_STATE_FREEGAME_START;
  if (hasWon) {
    game.m_ShowResult->WinFrameShow();
    audio().SetMusicVolume(0);
    co_await seconds(game.m_ShowResult->playLineWin());
  }
  const float soundLength = game.playWinSound();
  game.m_SlotBar->SetWinMoneyNow(data().m_iTotalWin);
  seat().updateMoney();  // or the bottom bar would lower a bet that only the win covers
  if (winsFree && game.isHurried()) start(game.m_scatterAnim->FastMode_ShowScatter());
  const float lookTime = game.m_SlotBar->isFastMode() ? 0.5f : 0.7f;
  co_await seconds(!hasWon ? 0.1f : data().rate() < Ksn_GameManager::kBigWin ? soundLength : lookTime);
  if (!winsFree) co_return;
  co_await seconds(0.5);
  game.m_scatterAnim->ShowScatterWild();
  co_await seconds(2);
}

Routine Ksn_MainGame::_delayShowYouWin() {
  const bool isAuto = seat().isAutoSpin();
  if (data().rate() < 1) {
    co_await seconds(data().m_iTotalWin != 0 ? 0.1 : 0.001);
    co_return;
  }
  gameManager->m_MsgMgr->HideMsg();
  if (data().rate() < Ksn_GameManager::kBigWin) {
    co_await seconds(isAuto && !gameManager->m_SlotBar->isFastMode() ? 0.3 : 0.1);
    co_return;
  }
  co_await gameManager->ShowWin();
  co_await seconds(isAuto ? 0.3 : 0.5);
}

Routine Ksn_MainGame::_ChangeIntoFree() {
  Ksn_GameManager& game = *gameManager;
  co_await seconds(2);
  invoke({game.m_scatterAnim.get(), &Ksn_ScatterAnimation::CloseScatterObj}, 1);
  Wait answer = game.ask(FREEGAME_START);
  game.CheckCoroutineSoundStop();
  const Run alarm = start(soundAlarm());
  if (!m_IsSendFreeReq)
    co_await alarm;  // later free games of a visit are announced as soon as the server has begun them
  co_await std::move(answer);
}

Routine Ksn_MainGame::soundAlarm() {
  co_await seconds(0.3);
  audio().SetMusicVolume(0);
  audio().StopSoundByOrder(Ksn_GameManager::kWinChannel);
  audio().StopSoundByOrder(Ksn_GameManager::kReelChannel);
  gameManager->m_ShowResult->clear();
  gameManager->m_MsgMgr->HideMsg();
  co_await seconds(0.1);
  audio().playOn(Ksn_GameManager::kReelChannel, "FreeAlarm");
  co_await seconds(0.1);
  m_IsSendFreeReq = true;
}

Routine Ksn_MainGame::freeGame(Ksn_FreeGame::Entry entry) {
  m_stu = CHK_FREE_END;
  co_await m_FreeGame->play(entry);
  m_FreeGame->FreeGameEndInit();
  MustHit->show(MustHitJackpot::InPlay);
  audio().PlayMusicFadeIn("MainGame", 1, 0.5f);
  _initShow(false);
  gameManager->m_MsgMgr->HideMsg();
}

Routine Ksn_MainGame::jackpotGame() {
  m_stu = CHK_MEGAJP_END;
  gameManager->showButtons(SlotBars::DISABLE);
  co_await seconds(2);
  _initShow(false);
  MustHit->show(MustHitJackpot::JackpotGame);
  co_await m_jackpot.play();
  data().m_iNextStatus = PLAYER_STATE_MAINGAME;
  seat().updateMoney();
  audio().PlayMusicFadeIn("MainGame", 1, 0.5f);
  MustHit->show(MustHitJackpot::InPlay);
}

void Ksn_MainGame::_initShow(bool IsBtn) {
  audio().StopSoundByOrder(Ksn_GameManager::kCoinChannel);
  gameManager->m_SlotBar->SetWinMoneyNow(0);
  if (!IsBtn) gameManager->m_ShowResult->SymAniClose();
}

}  // namespace Kestrane
