#include "games/table/roulette/main_game.h"

#include "app/config/common_string_table.h"

REGISTER_COMPONENT(RL_MainGame)

using plexaslib::CommonStringTable;

void RL_MainGame::onStart() {
  TimeOutChk->expired.add({join.get(), &pX07_Join::Send_Client_Log});
  bets->book().rules.ignoresPressAtMax = true;
  bets->confirmed.add({this, &RL_MainGame::_send_BET_REQ});
  join->link->left.add({this, &RL_MainGame::stop});
  join->cbJoinLobbyComplete.add({this, &RL_MainGame::onJoinLobbyComplete});
  join->cbTimeUpd.add({this, [this](int32_t secondsLeft) { m_cdHnd->updCDTime(secondsLeft); }});
  join->ballDrawn.add({UIMgr->HistoryMgr.get(), &RL_HistoryMgr::addNewBall});
  join->cbBetAck.add({this, &RL_MainGame::onRecvBetAck});
  join->cbDrawing.add({this, &RL_MainGame::onRecvDrawing});
  join->cbRoundLost.add({this, [this] { breakOff(), start(playRounds()); }});
  join->open();
}

void RL_MainGame::onJoinLobbyComplete(const roulette_table::Numbers& lastBalls) {
  const pX07_ThemeSetting& room = join->m_ThemeSetting;
  UIMgr->HistoryMgr->updateData_History(lastBalls);
  UIMgr->enterRoom(room, RL_BetBarBtnMgr::unitsOf(room.m_iMinBet, room.m_sBetLevel));
  start(playRounds());
}

void RL_MainGame::stop() {
  breakOff();
  join->reset();
}

void RL_MainGame::breakOff() {
  stopAll();
  cancelInvokes();
  TimeOutChk->Stop();
  m_cdHnd->clear();
  bets->close();
  UIMgr->clear();
}

// --- the round

void RL_MainGame::enter(pX07_Protocol::EM_GAME_STATE stu) {
  log::write(log::Debug, "# " + std::string(enumName(stu)));
  join->stu = stu;
  join->awaitsBetting = join->awaitsDrawing = false;
  TimeOutChk->Stop();
}

Routine RL_MainGame::playRounds() {
  while (true) {
    if (!data().m_bRecvBetting) co_await stateWait();
    co_await stateBetting();
    co_await statePlay();
    co_await stateResult();
  }
}

Routine RL_MainGame::stateWait() {
  enter(pX07_Protocol::WAIT);
  TimeOutChk->StartCD(0, -1, "WaitState");
  UIMgr->TopBar->SetHomeBtnDisable(false);
  UIMgr->showPrompt(CommonStringTable::SYS_WAIT_NEW_GAME_START);
  UIMgr->SndMgr->music("BGM_BET");
  UIMgr->BetBarBtnMgr->setTotalBet(0);
  co_await until([this] { return data().m_bRecvBetting; });
}

Routine RL_MainGame::stateBetting() {
  constexpr double kPromptTime = 2;
  const int32_t betTime = join->m_ThemeSetting.m_iBetTime;
  enter(pX07_Protocol::BETTING);
  TimeOutChk->StartCD(float(betTime), betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD, "BetState", float(betTime));
  data().m_bRecvBetting = false;
  m_iSendTotalBet = 0;
  UIMgr->beginRound(data().m_RecvBetting.m_vecHotBall, data().m_RecvBetting.m_vecColdBall);
  UIMgr->HistoryMgr->setRouenNum(data().m_uiRoundNo);
  m_goNumOfPlayerRoot->setActive(true);
  m_uilNumOfPlayer->text = text::number(data().m_RecvBetting.m_iNumOfPlayer);
  UIMgr->showPrompt(CommonStringTable::SYS_PLACE_YOUR_BETS);
  invoke({UIMgr.get(), &RL_UIMgr::hidePrompt}, kPromptTime);
  bets->open();

  m_cdHnd->startCD(betTime);
  co_await until([this] { return !m_cdHnd->isCDing(); });
  cancelInvokes();
  _send_BET_REQ();
  co_await noMoreBets();
  co_await until([this] { return data().m_bRecvDrawing; });
}

Routine RL_MainGame::noMoreBets() {
  constexpr float kPromptTime = 2;
  RL_SoundMgr& sounds = *UIMgr->SndMgr;
  const float voiceLeft = sounds.sound("VOICE_BET_END")->length - kPromptTime;
  UIMgr->TopBar->SetAllBtnsDisable(true);
  UIMgr->TopBar->SetHomeBtnDisable(m_iSendTotalBet > 0);
  UIMgr->hidePanels();
  UIMgr->InfoHnd->clear();
  UIMgr->showPrompt(CommonStringTable::SYS_NO_MORE_BET);
  sounds.Play("VOICE_BET_END");
  sounds.throwBall();
  co_await seconds(kPromptTime);
  UIMgr->hidePrompt();
  join->awaitsDrawing = true;
  if (!data().m_bFinalBetErr) UIMgr->BetBarBtnMgr->unShowBetResultMsg();
  UIMgr->bringWheel();
  if (voiceLeft > 0) co_await seconds(voiceLeft);
}

Routine RL_MainGame::statePlay() {
  enter(pX07_Protocol::DRAWING);
  TimeOutChk->StartCD(RL_RouletteCtrl::DEF_WAIT_TO_SHOW_RESULT_TIME + RL_RouletteCtrl::DEF_SHOW_RESULT_TO_END_TIME,
                      betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  if (data().m_bFinalBetErr) {
    UIMgr->BetBarBtnMgr->showBetResultMsg(false);
    UIMgr->BetBarBtnMgr->setTotalBet(0);
  } else {
    UIMgr->BetBarBtnMgr->unShowBetResultMsg();
  }
  co_await UIMgr->RouletteCtrl->Stop(data().m_Draw);
  co_await UIMgr->markResult(data().m_Draw.m_iBallNum, bets->book().total() > 0);
  co_await until([this] { return data().m_bRecvResulting; });
}

Routine RL_MainGame::stateResult() {
  constexpr float DEF_SHOW_RESULT_TIME = 10;
  const int32_t win = data().m_iTotalWin;
  enter(pX07_Protocol::RESULTING);
  TimeOutChk->StartCD(DEF_SHOW_RESULT_TIME, -1, "ResultState");
  co_await UIMgr->payOut(data().m_Draw.m_iBallNum, win);
  UIMgr->cheer(win);
  co_await UIMgr->showWin(win);
  if (win > 0) co_await UIMgr->takeWin(win);
  if (data().m_RecvBetting.m_uiRoundNo == data().m_uiRoundNo) {  // no newer round has begun
    join->awaitsBetting = true;
    co_await until([this] { return data().m_bRecvBetting; });
  }
  UIMgr->endRound();
}

// --- the bet

void RL_MainGame::_send_BET_REQ() {
  if (!bets->isOpen()) return;
  const bool hasTime = m_cdHnd->isCDing();
  if (!bets->_isOverMinTotalBet() || data().m_bRecvDrawing) {
    if (bets->book().total() > 0 && !hasTime) data().m_bFinalBetErr = true;
    bets->_clearBet();
  }
  m_iSendTotalBet = bets->book().total();
  if (m_iSendTotalBet == 0 && hasTime && !data().m_bRecvDrawing) return;
  bets->close();
  if (m_iSendTotalBet == 0) return;
  join->Send_Bet(bets->book().bets(), m_iSendTotalBet);
  UIMgr->SndMgr->Play("SE_CONFIRM");
}

void RL_MainGame::onRecvBetAck(bool bSucess) {
  const pX07_RollAck& ack = data().m_RollAck;
  const bool hasBet = bSucess && ack.m_iTotalBet > 0;
  bets->close();
  if (hasBet) {
    bets->book().set(roulette_table::BetLists<int32_t>{ack.m_vecBetID, ack.m_vecBetAmount}.table());
    bets->book().remember();
  }
  if (!bSucess) bets->_clearBet();
  if ((hasBet && join->stu == pX07_Protocol::BETTING) || (!bSucess && m_iSendTotalBet > 0)) {
    UIMgr->BetBarBtnMgr->showBetResultMsg(bSucess);
    data().m_bFinalBetErr |= !bSucess;
  }
  UIMgr->BetBarBtnMgr->setTotalBet(bSucess ? ack.m_iTotalBet : 0);
  UIMgr->TopBar->SetHomeBtnDisable(hasBet);
  UIMgr->showSessionMoney();
}

void RL_MainGame::onRecvDrawing() {
  if (join->awaitsDrawing) return;
  join->Send_Client_Log(std::string("bet state - onRecv_GAME_DRAWING(), stu = WAIT befStu = RECV_STOP_BETTING"));
}
