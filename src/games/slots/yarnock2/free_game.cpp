#include "games/slots/yarnock2/free_game.h"

#include "app/config/game_error_code.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/yarnock2/battle_game.h"
#include "games/slots/yarnock2/main_game.h"
#include "games/slots/yarnock2/odds_table.h"
#include "games/slots/yarnock2/result_show_mgr.h"
#include "games/slots/yarnock2/turn_free_ui.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_FreeGame)

void YK2_FreeGame::onCreate() {
  Wins->heroLanded.add({this, [this] {
                          Battle->m_BattleUI->_FireFrame(true);
                          FreeBGM->SwitchBattle(true);
                        }});
}

void YK2_FreeGame::reset() {
  m_goRecoverHint->setActive(false);
  FreeBGM->EndFreeBGM();
  OddsTable->CloseOddsTable(true);
  Battle->_EndBattleInit();
  TurnFreeUI->reset();
}

void YK2_FreeGame::take(const FreeSpinAck& ack) {
  const YK2_BattleInfo& battle = ack.m_BattleInfo;
  int64_t win = 0;
  if (battle.m_iBattleTimes != 0) {
    for (const auto* list : {&battle.m_vecEnemyRun, &battle.m_vecEnemyReel, &battle.m_vecEnemyLastReel})
      Kinds::ofServer(*list);
    win = Kinds::ofServer(battle.m_vecEnemyWin).sum();
  }
  if (win > INT32_MAX) throw Error("the battle's win is too large");
  battleWin = int32_t(win);
  m_BattleInfo = battle;
  m_iFreeIndex = ack.m_iFreeIndex;
}

Routine YK2_FreeGame::FreeGameStart(std::optional<YK2_RecoverData> recovery) {
  const Ref<SlotBars> bars = Round->Bars;
  bars->hideTurboPanel(true);
  bars->bottom().SetWinMoneyRollingTime(1.5);
  bars->SetAllBtnsDisable(true);
  m_iWinMoney = Round->play.m_iTotalWin;
  m_iTime = recovery ? recovery->m_iFreeIndex : 0;
  if (recovery)
    recover(*recovery);
  else
    co_await announce();

  co_await bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  m_goRecoverHint->setActive(false);
  recovery ? TurnFreeUI->liftMask() : TurnFreeUI->ClosePronouncement();
  co_await seconds(1);
  if (!recovery) FreeBGM->PlayFreeBGM();

  do co_await spin();
  while (Round->play.m_iState == YK2_Protocol::GAME_STU_FREEGAME);
  FreeBGM->EndFreeBGM();

  co_await showYouWin();
  co_await bars->clicked(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked);
  co_await windUp();
}

Routine YK2_FreeGame::announce() {
  const bool isMystery = m_iHitFree == YK2_Protocol::MysteryHit;
  Round->SndMgr->Play(isMystery ? "SE_MYSTRY_FREEAlARM" : "SE_SCATTER_RESULT");
  if (!isMystery) co_await Wins->ShowScatterResult(Round->play.m_vecReelMatrix);
  initShow(false);
  Round->Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  if (isMystery) {
    constexpr float kAlarmTime = 3;
    tween::punch(TurnFreeUI->m_goWheelOri, {0.03f, 0.03f, 0}, kAlarmTime, 24, 1);
    co_await seconds(kAlarmTime);
  }
  TurnFreeUI->PlayInterlude(m_iHitFree);
  co_await seconds(6);
  TurnFreeUI->ChangeUI(true);
  Battle->_StartBattle(kOpeningBoard);
  co_await seconds(2);
}

void YK2_FreeGame::recover(const YK2_RecoverData& recovery) {
  Round->SndMgr->StopMusic();
  TurnFreeUI->ChangeUI(true);
  Battle->_StartBattle(recovery.m_iFreeIndex != 0 ? Kinds::ofServer(recovery.m_vecEnemyLastReel) : kOpeningBoard);
  initShow(false);
  m_goRecoverHint->setActive(true);
  invoke({FreeBGM.get(), &YK2_FreeBGM::PlayFreeBGM}, 1);
}

void YK2_FreeGame::initShow(bool bStopSound) {
  Round->clearShow();
  Round->Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  if (bStopSound) Round->SndMgr->StopSound();
}

Routine YK2_FreeGame::spin() {
  const Ref<ReelSet> reels = Round->WheelMgr;
  initShow(true);
  OddsTable->OpenOddsTable();
  Round->Send_FreeSpinReq(m_iFreeIndex);
  reels->Spin();
  co_await Round->answer();
  checkIndex();
  reels->Stop(Round->play.m_vecReelMatrix);
  co_await reels->atRest();
  Round->Send_FreeSettleReq();
  co_await Round->answer();

  if (const int32_t lineWin = Round->play.m_iTotalWin - battleWin; lineWin > 0) co_await showLineWin(lineWin);
  ++m_iTime;
  if (m_BattleInfo.m_iBattleTimes != 0) {
    Wins->Clear();
    co_await Battle->fight(m_BattleInfo, Round->play.m_vecReelMatrix, m_iWinMoney);
  }
  FreeBGM->SwitchBattle(false);
  Round->Bars->AddMoneyNow(battleWin);
  m_iWinMoney += battleWin;
}

void YK2_FreeGame::checkIndex() {
  if (m_iFreeIndex == m_iTime) return;
  log::write(log::Warning, text::format("FreeGame局數不對,Client: {0}, Server: {1}", {m_iTime, m_iFreeIndex}));
  Round->tellOutOfStep(plexaslib::GameErrorCode::LEAVEGAME_USER_DISCONNECT);
}

Routine YK2_FreeGame::showLineWin(int32_t win) {
  const SlotPlay& play = Round->play;
  Round->playWinSound();
  Round->Bars->AddMoneyNow(win);
  Round->Bars->bottom().AddWinMoney(win);
  Battle->m_BattleUI->showWin(win, 1.5f);
  co_await Wins->ShowResult(play.m_vecReelMatrix, play.m_iState, play.m_iTotalWin, play.m_iTotalBet,
                            play.m_vecLineInfo);
  m_iWinMoney += win;
  Round->Bars->bottom().SetWinMoneyNow(m_iWinMoney);
}

// It always ends with a banner, however little it has won.
Routine YK2_FreeGame::showYouWin() {
  co_await seconds(2);
  const int tier = Round->WinMgr->tierOf(slot::winRate(m_iWinMoney, Round->play.m_iTotalBet));
  co_await Round->showBanner(std::max(tier, 0), m_iWinMoney, true);
  Round->Bars->SetMoneyNow(Round->Link->money());
}

Routine YK2_FreeGame::windUp() {
  const Ref<SlotBars> bars = Round->Bars;
  Round->SndMgr->StopSoundByOrder(Slot_SoundMgr::kWinChannel);
  Round->SndMgr->Play("SE_TAKE");
  bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  bars->bottom().SetWinMoney(0);
  co_await seconds(2);

  m_iWinMoney = 0;
  bars->SetBtnState(SlotBars::DISABLE);
  Round->play.m_vecReelMatrix = Round->play.m_vecCopyForMainFace;
  Round->WheelMgr->SetEndFace(Round->play.m_vecReelMatrix);
  initShow(true);
  bars->hideTurboPanel(false);
  bars->bottom().SetWinMoneyRollingTime(2);
  Round->SndMgr->PlayBGM("BGM_MAIN");
  TurnFreeUI->ChangeUI(false);
  co_await seconds(2);
  reset();
}

}  // namespace YK2
