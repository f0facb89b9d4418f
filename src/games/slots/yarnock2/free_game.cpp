#include "games/slots/yarnock2/free_game.h"

#include "app/config/game_error_code.h"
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

// --- into it

Routine YK2_FreeGame::turnIn() {
  m_iTime = 0;
  const bool isMystery = m_iHitFree == YK2_Protocol::MysteryHit;
  sounds().Play(isMystery ? "SE_MYSTRY_FREEAlARM" : "SE_SCATTER_RESULT");
  if (!isMystery) co_await Wins->ShowScatterResult(data().m_vecReelMatrix);
  Round->clearShow();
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

void YK2_FreeGame::showRecovered() {
  const YK2_RecoverData& recovery = MainGame->recovery();
  m_iTime = recovery.m_iFreeIndex;
  sounds().StopMusic();
  TurnFreeUI->ChangeUI(true);
  Battle->_StartBattle(m_iTime != 0 ? Kinds::ofServer(recovery.m_vecEnemyLastReel) : kOpeningBoard);
  Round->clearShow();
  m_goRecoverHint->setActive(true);
  invoke({FreeBGM.get(), &YK2_FreeBGM::PlayFreeBGM}, 1);
}

void YK2_FreeGame::onStartClick(bool isRecovered) {
  m_goRecoverHint->setActive(false);
  isRecovered ? TurnFreeUI->liftMask() : TurnFreeUI->ClosePronouncement();
}

Routine YK2_FreeGame::enter() {
  co_await seconds(1);
  FreeBGM->PlayFreeBGM();
}

// --- a spin

Routine YK2_FreeGame::beforeSpin() {
  OddsTable->OpenOddsTable();
  co_return;
}

Routine YK2_FreeGame::stopReels() {
  checkIndex();
  return SlotFreeGame::stopReels();
}

void YK2_FreeGame::checkIndex() {
  if (m_iFreeIndex == m_iTime) return;
  log::write(log::Warning, text::format("FreeGame局數不對,Client: {0}, Server: {1}", {m_iTime, m_iFreeIndex}));
  MainGame->tellOutOfStep(plexaslib::GameErrorCode::LEAVEGAME_USER_DISCONNECT);
}

Routine YK2_FreeGame::showResult() {
  const int32_t winSoFar = data().m_iTotalWin - battleWin;
  if (const int32_t lineWin = data().m_iFreeWin - battleWin; lineWin > 0) co_await showLineWin(lineWin);
  Round->Bars->bottom().SetWinMoneyNow(winSoFar);
  ++m_iTime;
  if (m_BattleInfo.m_iBattleTimes != 0) {
    Wins->Clear();
    co_await Battle->fight(m_BattleInfo, data().m_vecReelMatrix, winSoFar);
  }
  FreeBGM->SwitchBattle(false);
  Round->Bars->count(battleWin);
}

Routine YK2_FreeGame::showLineWin(int32_t win) {
  const SlotPlay& play = data();
  Round->playOddsSound(play.m_iFreeWin);
  pay(win);
  Battle->m_BattleUI->showWin(win, 1.5f);
  return Wins->ShowResult(play.m_vecReelMatrix, play.m_iState, play.m_iFreeWin, play.m_iTotalBet, play.m_vecLineInfo);
}

// --- and out

Routine YK2_FreeGame::beforeTotal() {
  FreeBGM->EndFreeBGM();
  co_return;
}

Routine YK2_FreeGame::turnOut() {
  co_await seconds(2);
  backToMain();
  sounds().StopSound();
  Round->Bars->hideTurboPanel(false);
  sounds().PlayBGM("BGM_MAIN");
  TurnFreeUI->ChangeUI(false);
  co_await seconds(2);
  reset();
}

}  // namespace YK2
