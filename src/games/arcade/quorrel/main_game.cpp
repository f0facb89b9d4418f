#include "games/arcade/quorrel/main_game.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(Quorrel3D_MainGame)

using namespace animal_ring;

Routine Quorrel3D_MainGame::playRounds() {
  while (true) {
    if (!m_bRecvBetting) co_await waitForBetting();
    co_await takeBets();
    co_await play();
    co_await settle();
  }
}

void Quorrel3D_MainGame::showRoundNo() {
  m_txtRoundNo->text = text::format(LocalizationSystem::GetLocalizedValue("id_round_no"), {m_uiRoundNo});
}

void Quorrel3D_MainGame::breakOff() {
  clearTable();
  m_cdHnd->clear();
  m_bRecvBetting = false;
  start(playRounds());
}

Routine Quorrel3D_MainGame::waitForBetting() {
  enterState(GAME_STATE_WAIT);
  TimeOutChk->StartCD(0, -1, "WaitState");
  m_stateBetting->showTotal(0);
  WaitPanelRoot->setActive(true);
  TopBar->SetHomeBtnDisable(false);
  SndMgr->PlayBGM();
  m_bAwaitsBetting = true;
  while (!m_bRecvBetting) co_await frame();
  WaitPanelRoot->setActive(false);
}

Routine Quorrel3D_MainGame::takeBets() {
  constexpr float kHandOverDelay = 0.7f;
  const int32_t betTime = m_ThemeSettingAck.m_iBetTime;
  m_bRecvBetting = false;
  data.m_preTurnListColor = m_RecvBetting.m_preTurnListColor;
  data.odds = m_RecvBetting.odds;
  showRoundNo();
  BetPanel->UpdateHistoryList(m_RecvBetting.m_lastHisoryItem);
  beginBetting();
  TimeOutChk->StartCD(float(betTime), betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD, "BetState", float(betTime));
  m_cdHnd->clear();
  m_cdHnd->startCD(betTime, {m_stateBetting.get(), &StateBetting::_send_BET_REQ});
  SndMgr->Play("_gameStart");

  while (!m_bRecvStopBet) co_await frame();
  m_cdHnd->stopCD();
  co_await AnimalStageRotate(kHandOverDelay);
  while (!m_bRecvDrawing) co_await frame();
}

Routine Quorrel3D_MainGame::play() {
  constexpr float DEF_WAIT_TO_RESULTING = 6;
  co_await showDrawing();
  invoke({this, &Quorrel3D_MainGame::Send_Drawing_Ack}, DEF_WAIT_TO_RESULTING);
  while (!m_bRecvResulting) co_await frame();
}

// A betting that has begun meanwhile is joined only while enough of it is left.
Routine Quorrel3D_MainGame::settle() {
  constexpr float DEF_SHOW_RESULT_TIME = 8, DEF_END_DELAY = 4, kSoundLead = 0.5f, kRollTime = 0.8f;
  constexpr int32_t DEF_CAN_BET_TIME = 16;
  showResult();
  TimeOutChk->StartCD(DEF_SHOW_RESULT_TIME + DEF_END_DELAY, -1, "ResultState");
  co_await seconds(DEF_SHOW_RESULT_TIME);
  if (data.m_iTotalWin > 0) {
    SndMgr->Play("_moneyAdd");
    co_await seconds(kSoundLead);
    co_await moveWin(kRollTime);
  }
  TopBar->purse.end();
  m_statePlay->ClearNewTurn();

  if (m_RecvBetting.m_uiRoundNo == m_uiRoundNo) {
    Send_Resulting_Ack();
    m_bAwaitsBetting = true;
    while (!m_bRecvBetting) co_await frame();
  } else if (takesBets() && m_iUpdBetTime > DEF_CAN_BET_TIME) {
    joinRound();
  }
  closeResult(m_bRecvBetting);
}
