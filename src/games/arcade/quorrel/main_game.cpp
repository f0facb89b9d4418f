#include "games/arcade/quorrel/main_game.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(Quorrel3D_MainGame)

using namespace animal_ring;

void Quorrel3D_MainGame::onStart() {
  join->dgJoinRoomAck.add({this, &Quorrel3D_MainGame::showRoundNo});
  join->dgBetUpdate.add({this, &Quorrel3D_MainGame::onBetUpdate});
  m_stateBetting->mayBeRepeated = {this, [this] { return !round().isClosed() && m_cdHnd->isCDing(); }};
  m_stateBetting->answered.add({this, [this] {
    if (join->m_iStu == GAME_STATE_PLAY && !round().m_bFinalBetErr) m_stateBetting->betResult->close();
  }});
  MainGame::onStart();
}

void Quorrel3D_MainGame::clear() {
  MainGame::clear();
  m_cdHnd->clear();
}

Routine Quorrel3D_MainGame::playRounds() {
  while (true) {
    if (!round().m_bRecvBetting) co_await waitForBetting();
    co_await takeBets();
    co_await play();
    co_await settle();
  }
}

void Quorrel3D_MainGame::showRoundNo() {
  m_txtRoundNo->text = text::format(LocalizationSystem::GetLocalizedValue("id_round_no"), {round().m_uiRoundNo});
}

void Quorrel3D_MainGame::onBetUpdate() {
  const int32_t secondsLeft = round().m_iBetTime / 1000;
  if (secondsLeft < m_cdHnd->remaining() - 1) m_cdHnd->updCDTime(secondsLeft);
}

Routine Quorrel3D_MainGame::waitForBetting() {
  enter(GAME_STATE_WAIT);
  TimeOutChk->StartCD(0, -1, "WaitState");
  join->watchRound();
  m_stateBetting->showTotal(0);
  WaitPanelRoot->setActive(true);
  TopBar->SetHomeBtnDisable(false);
  SndMgr->PlayBGM();
  co_await until([this] { return round().m_bRecvBetting; });
  WaitPanelRoot->setActive(false);
}

Routine Quorrel3D_MainGame::takeBets() {
  constexpr float kHandOverDelay = 0.7f;
  const int32_t betTime = room().m_iBetTime;
  showRoundNo();
  BetPanel->UpdateHistoryList(room().m_lastHisoryItem);
  beginBetting();
  TimeOutChk->StartCD(float(betTime), betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD, "BetState", float(betTime));
  m_cdHnd->clear();
  m_cdHnd->startCD(betTime, {m_stateBetting.get(), &StateBetting::_send_BET_REQ});
  SndMgr->Play("_gameStart");

  co_await until([this] { return round().isClosed(); });
  m_cdHnd->stopCD();
  co_await AnimalStageRotate(kHandOverDelay);
  co_await until([this] { return round().isDrawn(); });
}

Routine Quorrel3D_MainGame::play() {
  constexpr float DEF_WAIT_TO_RESULTING = 6;
  co_await showDrawing();
  invoke({join.get(), &betting::RoundLink::Send_DrawingAck}, DEF_WAIT_TO_RESULTING);
  co_await until([this] { return round().isPaid(); });
}

// A betting that has begun meanwhile is joined only while enough of it is left.
Routine Quorrel3D_MainGame::settle() {
  constexpr float DEF_SHOW_RESULT_TIME = 8, DEF_END_DELAY = 4, kSoundLead = 0.5f, kRollTime = 0.8f;
  constexpr int32_t DEF_CAN_BET_TIME = 16000;  // milliseconds
  showResult();
  TimeOutChk->StartCD(DEF_SHOW_RESULT_TIME + DEF_END_DELAY, -1, "ResultState");
  co_await seconds(DEF_SHOW_RESULT_TIME);
  if (data().m_iTotalWin > 0) {
    SndMgr->Play("_moneyAdd");
    co_await seconds(kSoundLead);
    co_await moveWin(kRollTime);
  }
  TopBar->purse.end();
  m_statePlay->ClearNewTurn();

  if (join->hasParkedRound()) {
    join->joinParked(DEF_CAN_BET_TIME);
  } else {
    join->awaitsBetting = true;
    join->Send_ResultAck();
    co_await until([this] { return round().m_bRecvBetting; });
  }
  closeResult(round().m_bRecvBetting);
}
