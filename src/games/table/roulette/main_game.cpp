#include "games/table/roulette/main_game.h"

#include "app/config/common_string_table.h"

REGISTER_COMPONENT(RL_MainGame)

using plexaslib::CommonStringTable;

void RL_MainGame::onStart() {
  bets->book().rules.ignoresPressAtMax = true;
  bets->seat.take(*join, *TopBar, bets->book());
  bets->seat.answered.add({this, &RL_MainGame::onAnswer});
  bets->confirmed.add({this, &RL_MainGame::_send_BET_REQ});
  join->ballDrawn.add({UIMgr->HistoryMgr.get(), &RL_HistoryMgr::addNewBall});
  join->dgBetUpdate.add({this, [this] { m_cdHnd->updCDTime(round().m_iBetTime / 1000); }});
  RoundGame::onStart();
}

Routine RL_MainGame::setUp() {
  const pX07_ThemeSetting& room = join->m_ThemeSetting;
  UIMgr->HistoryMgr->updateData_History(join->lastBalls);
  UIMgr->enterRoom(room, RL_BetBarBtnMgr::unitsOf(room.m_iMinBet, room.m_sBetLevel));
  co_return;
}

void RL_MainGame::clear() {
  cancelInvokes();
  m_cdHnd->clear();
  bets->seat.rest();
  UIMgr->clear();
}

// --- the round

Routine RL_MainGame::playRounds() {
  while (true) {
    if (!round().m_bRecvBetting) co_await stateWait();
    co_await stateBetting();
    co_await statePlay();
    co_await stateResult();
  }
}

Routine RL_MainGame::stateWait() {
  enter(GAME_STATE_WAIT);
  TimeOutChk->StartCD(0, -1, "WaitState");
  TopBar->SetHomeBtnDisable(false);
  UIMgr->showPrompt(CommonStringTable::SYS_WAIT_NEW_GAME_START);
  UIMgr->SndMgr->music("BGM_BET");
  UIMgr->BetBarBtnMgr->setTotalBet(0);
  co_await until([this] { return round().m_bRecvBetting; });
}

Routine RL_MainGame::stateBetting() {
  constexpr double kPromptTime = 2;
  const int32_t betTime = join->m_ThemeSetting.m_iBetTime;
  enter(GAME_STATE_BETTING);
  TimeOutChk->StartCD(float(betTime), betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD, "BetState", float(betTime));
  join->awaitsDrawing = false;
  UIMgr->beginRound(join->m_RecvBetting.m_vecHotBall, join->m_RecvBetting.m_vecColdBall);
  UIMgr->HistoryMgr->setRouenNum(round().m_uiRoundNo);
  m_goNumOfPlayerRoot->setActive(true);
  m_uilNumOfPlayer->text = text::number(join->m_RecvBetting.m_iNumOfPlayer);
  UIMgr->showPrompt(CommonStringTable::SYS_PLACE_YOUR_BETS);
  invoke({UIMgr.get(), &RL_UIMgr::hidePrompt}, kPromptTime);
  bets->seat.open();

  m_cdHnd->startCD(betTime);
  co_await until([this] { return !m_cdHnd->isCDing(); });
  cancelInvokes();
  _send_BET_REQ();
  co_await noMoreBets();
  co_await until([this] { return round().isDrawn(); });
}

Routine RL_MainGame::noMoreBets() {
  constexpr float kPromptTime = 2;
  RL_SoundMgr& sounds = *UIMgr->SndMgr;
  const float voiceLeft = sounds.sound("VOICE_BET_END")->length - kPromptTime;
  TopBar->SetAllBtnsDisable(true);
  TopBar->SetHomeBtnDisable(bets->book().total() > 0);
  UIMgr->hidePanels();
  UIMgr->InfoHnd->clear();
  UIMgr->showPrompt(CommonStringTable::SYS_NO_MORE_BET);
  sounds.Play("VOICE_BET_END");
  sounds.throwBall();
  co_await seconds(kPromptTime);
  UIMgr->hidePrompt();
  join->awaitsDrawing = true;
  if (!round().m_bFinalBetErr) UIMgr->betResult->close();
  UIMgr->bringWheel();
  if (voiceLeft > 0) co_await seconds(voiceLeft);
}

Routine RL_MainGame::statePlay() {
  enter(GAME_STATE_PLAY);
  TimeOutChk->StartCD(RL_RouletteCtrl::DEF_WAIT_TO_SHOW_RESULT_TIME + RL_RouletteCtrl::DEF_SHOW_RESULT_TO_END_TIME,
                      betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  if (round().m_bFinalBetErr) {
    UIMgr->betResult->ShowBetResult(false);
    UIMgr->BetBarBtnMgr->setTotalBet(0);
  } else {
    UIMgr->betResult->close();
  }
  co_await UIMgr->RouletteCtrl->Stop(join->m_Draw);
  co_await UIMgr->markResult(join->m_Draw.m_iBallNum, bets->book().total() > 0);
  co_await until([this] { return round().isPaid(); });
}

Routine RL_MainGame::stateResult() {
  constexpr float DEF_SHOW_RESULT_TIME = 10;
  const int32_t win = round().m_uiTotalWin;
  enter(GAME_STATE_SETTLE);
  TimeOutChk->StartCD(DEF_SHOW_RESULT_TIME, -1, "ResultState");
  co_await UIMgr->payOut(join->m_Draw.m_iBallNum, win);
  UIMgr->cheer(win);
  co_await UIMgr->showWin(win);
  if (win > 0) co_await UIMgr->takeWin(win);
  TopBar->purse.end();
  if (!join->hasParkedRound()) {
    join->awaitsBetting = true;
    co_await until([this] { return round().m_bRecvBetting; });
  }
  UIMgr->endRound();
}

// --- the bet

// When the player confirms, and when the time is over. Too little goes back, and so does all that the draw overtakes.
void RL_MainGame::_send_BET_REQ() {
  if (bets->seat.isClosed()) return;
  const bool hasTime = m_cdHnd->isCDing();
  if (!bets->_isOverMinTotalBet() || round().isDrawn()) {
    if (bets->book().total() > 0 && !hasTime) round().m_bFinalBetErr = true;
    bets->seat.giveBack();
  }
  if (bets->book().total() > 0) {
    bets->seat.close();
    UIMgr->SndMgr->Play("SE_CONFIRM");
  } else if (!hasTime || round().isDrawn()) {
    bets->seat.rest();
  }
}

void RL_MainGame::onAnswer(betting::BetSeat::Answer answer) {
  using enum betting::BetSeat::Answer;
  if (answer == NoBet || (answer == Taken ? join->m_iStu != GAME_STATE_BETTING : bets->seat.staked() == 0)) return;
  UIMgr->betResult->ShowBetResult(answer == Taken);
  round().m_bFinalBetErr |= answer != Taken;
}
