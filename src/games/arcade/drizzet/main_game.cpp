#include "games/arcade/drizzet/main_game.h"

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/purse/won_away.h"
#include "framework/game/round/bet_seat.h"
#include "framework/game/round/time_out_chk.h"
#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/board/history.h"
#include "games/arcade/common/climb/race/monkey_game_ctrl.h"
#include "games/arcade/common/climb/table/banners.h"
#include "games/arcade/common/climb/table/bet_panel_all_hnd.h"
#include "games/arcade/common/climb/table/bet_panel_show.h"
#include "games/arcade/common/climb/table/btn_bar_mgr.h"
#include "games/arcade/common/climb/table/info_ctrl.h"
#include "games/arcade/drizzet/bet_count_down.h"
#include "games/arcade/drizzet/hint_ctrl.h"
#include "games/arcade/drizzet/local_server.h"
#include "games/arcade/drizzet/receive.h"

REGISTER_COMPONENT(Drizzet_BetMainGameCtrl)

void Drizzet_BetMainGameCtrl::open() {
  m_Receive->dgJoinRoomAck.set({this, [this] { m_hasRoom = true; }});
  m_Receive->dgRoundLost.set({this, &Drizzet_BetMainGameCtrl::beginAnew});
  m_Receive->dgWonUnseen.set([](int32_t win) { WonAway::tell(inCents(win)); });
  m_Receive->dgBetAck.set({this, [this] { keepHeld(); }});
  m_CheatKey->chosen.set({m_Receive.get(), &Drizzet_Receive::Send_CheatReq});
  m_MonkeyGameCtrl->crossed.set({this, [this] {
    m_Receive->Send_DrawingAck();
    guard(DEF_DELAY_WAIT_RESULTING, "Wait Resulting");
  }});
  m_TimeOutCheck->expired.add({m_Receive.get(), &Drizzet_Receive::Send_ClientMessage});
  link->left.add({m_TimeOutCheck.get(), &betting::TimeOutChk::Stop});
  m_Receive->m_local = std::make_unique<drizzet::LocalServer>(m_fakeServer);
  m_Receive->open();
  m_HintCtrl->takeCommonStrings();
}

Routine Drizzet_BetMainGameCtrl::run() {
  co_await until({this, [this] { return m_hasRoom; }});
  _Init(m_Receive->m_ThemeSetting.limits, m_Receive->m_vecHistoryData, m_Receive->m_vecOddsTable);
  m_bChangeAtShowWin = false;
  _WaitForNextGame(false);
  for (;;) {
    co_await waitForBetting();
    _BetStart();
    co_await _BetWait();
    co_await _BetExit();
    co_await _ShowIntoClimb();
    co_await _ShowYouWin();
  }
}

betting::RoundData& Drizzet_BetMainGameCtrl::round() const { return m_Receive->round; }

void Drizzet_BetMainGameCtrl::_WaitForNextGame(bool hasSkipped) {
  constexpr int32_t kRoundTime = 60;
  const int32_t told = std::exchange(m_Receive->m_iWaitTime, 0);  // at the join
  const int32_t wait = told > 0 ? told : kRoundTime + (hasSkipped ? m_Receive->parkedTime() / 1000 : 0);
  m_TopBar->SetAllBtnsDisable(false);
  m_AudioManager->playBGMLocal(0);
  m_HintCtrl->StartWaitForNext(float(wait));
  guard(DEF_DELAY_WAIT_NEXT, "Wait Next Game");
}

// --- betting

// One that has begun during the last race is joined only while enough of it is left.
Routine Drizzet_BetMainGameCtrl::waitForBetting() {
  constexpr int32_t kTooLate = 16000;  // milliseconds
  m_Receive->m_iStu = GAME_STATE_WAIT;
  m_AudioManager->restoreMusic();
  if (m_Receive->hasParkedRound() && !m_Receive->joinParked(kTooLate)) {
    record->book.nextRound();
    m_BtnBarMgr->showTotal(0);
    m_BetPanelAllHnd->MultiBetInit();
    m_BetPanelAllHnd->BetPanelAllDisable();
    m_BtnBarMgr->betResult->closeFailure();
    _WaitForNextGame(true);
    m_Receive->watchRound();
  }
  co_await until({this, [this] { return std::exchange(round().m_bRecvBetting, false); }});
  m_Receive->m_iStu = GAME_STATE_BETTING;
}

void Drizzet_BetMainGameCtrl::_BetStart() {
  m_uilPlayerNum->text = text::number(m_Receive->m_iNumOfPlayer);
  m_uilPlayerNum->object().parent()->setActive(true);
  m_HintCtrl->CloseWaitHint();
  _BetInit(m_Receive->m_vecOddsTable);
  m_bIsSendBetReq = betting::BetSeat::layOldBet(round(), *m_TopBar, record->book);
  if (m_bIsSendBetReq) showHeld();
  if (m_Receive->m_hasNewHistory && !m_bChangeAtShowWin) {
    m_HistoryAllHnd->SetHistoryData(m_Receive->m_vecHistoryData);
    m_HistoryAllHnd->slide();
  }
  constexpr float kForTheStop = 30;
  const float betTime = float(round().m_iBettingTime) / 1000;
  guard(std::max(DEF_DELAY_WAIT_STOP_BETTING, betTime + kForTheStop), "Wait STOP_BETTING");
  m_BetCountDown->CountDownStart(betTime);
  if (m_bIsSendBetReq) return;  // his bet stands already
  start(inviteBets());
  m_AudioManager->playSoundLocal(climb::AudioManager::kCoins, "PressYourBet");
}

Routine Drizzet_BetMainGameCtrl::inviteBets() {
  co_await until([] { return !scene::one<WonAway>(); });  // it stands where the hint comes
  if (!round().isClosed()) m_HintCtrl->StartPressBet();
}

Routine Drizzet_BetMainGameCtrl::_BetWait() {
  constexpr float kReportTime = 2, kFirstRoomBets = 4, kRoomBetsTime = 1;
  float m_fChkBetStateTime = kReportTime, m_fChkTime = kFirstRoomBets;
  while (!m_BetCountDown->m_bIsTimeOut && !round().isClosed()) {
    co_await frame();
    m_BetCountDown->limit(float(round().m_iBettingTime) / 1000);
    if (!m_bIsSendBetReq && (m_fChkBetStateTime -= Clock::dt()) < 0) {
      m_fChkBetStateTime = kReportTime;
      report(bet_result::Tables::BET_REQ_TYPE_NORMAL);
    }
    if ((m_fChkTime -= Clock::dt()) <= 0) {
      m_fChkTime = kRoomBetsTime;
      showRoomBets();
    }
  }
}

void Drizzet_BetMainGameCtrl::showRoomBets() {
  constexpr int64_t kCoinWorth = 8000;
  const climb::Numbers& bets = m_Receive->m_multiBetInfo.m_vecBetList;
  for (size_t id = 0; id < bets.size() && id < climb::kBets; ++id)
    m_BetPanelAllHnd->panel(int(id)).ChkMultiCoin(bets[id], kCoinWorth);
}

void Drizzet_BetMainGameCtrl::ConfirmClick() {
  m_BtnBarMgr->setBtnState(climb::BtnBarMgr::BTN_DISABLE);
  sendFinalBet();
  m_TopBar->SetHomeBtnDisable(true);
  m_AudioManager->playSoundLocal(climb::AudioManager::kButtons, "BtnInfoAndOther");
}

// Bets below the room's minimum are taken back, and go out as zeros.
void Drizzet_BetMainGameCtrl::sendFinalBet() {
  m_bIsSendBetReq = true;
  if (round().isDrawn()) return keepHeld();  // it has overtaken the final bet
  if (!m_BtnBarMgr->isOverMinTotalBet()) m_BtnBarMgr->ConfirmErr();
  m_BetPanelAllHnd->RemoveBetBtnListener();
  report(bet_result::Tables::BET_REQ_TYPE_FINAL);
}

// An empty table is not told to a server that may hold bets from before a lost connection.
void Drizzet_BetMainGameCtrl::report(bet_result::Tables::BET_REQ_TYPE type) {
  betting::BetBook& book = record->book;
  if (book.total() == 0 && book.reported().empty() && m_Receive->mayHoldBets()) return;
  const bool isFinal = type == bet_result::Tables::BET_REQ_TYPE_FINAL;
  if (!isFinal) book.report();
  if (isFinal) m_TopBar->purse.begin();
  m_Receive->Send_Bet(type, book);
}

// As the server has them. What it has taken plays, also if the player has cleared the board since.
void Drizzet_BetMainGameCtrl::keepHeld() {
  betting::BetBook& book = record->book;
  const climb::Numbers& held = round().m_vecBetAmount;
  const bool hadBets = book.total() > 0;
  book.stake({held.begin(), held.end()});
  m_TopBar->purse.hold(inCents(book.total()));
  if (book.total() > 0) return showHeld();
  m_BetPanelAllHnd->RemoveBetBtnListener();
  m_TopBar->purse.end();
  hadBets ? m_BtnBarMgr->ConfirmErr() : m_BetPanelAllHnd->BetPanelAllDisable();
}

void Drizzet_BetMainGameCtrl::showHeld() {
  m_BetPanelAllHnd->RemoveBetBtnListener();
  m_BtnBarMgr->setBtnState(climb::BtnBarMgr::BTN_DISABLE);
  m_BtnBarMgr->ConfirmOK(record->total());
}

Routine Drizzet_BetMainGameCtrl::_BetExit() {
  m_TimeOutCheck->Stop();
  m_HintCtrl->StartNoMoreBet();
  m_BetPanelAllHnd->endCoinDrops();  // they would cut the voice short
  m_AudioManager->playSoundLocal(climb::AudioManager::kCoins, "NoMoreBet");
  m_BtnBarMgr->setBtnState(climb::BtnBarMgr::BTN_DISABLE);
  if (!m_bIsSendBetReq) sendFinalBet();
  if (record->total() > 0) {
    m_InfoCtrl->InfoHide();
    m_TopBar->SetAllBtnsDisable(true);
  }
  m_BetPanelAllHnd->RemoveBetBtnListener();
  co_await until({m_HintCtrl.get(), &Drizzet_HintCtrl::m_bCanCloudIn});
}

// --- the race and the win

Routine Drizzet_BetMainGameCtrl::_ShowIntoClimb() {
  m_Receive->m_iStu = GAME_STATE_PLAY;
  guard(DEF_DELAY_WAIT_DRAWING, "Wait GameDrawing", 0);
  co_await until({this, [this] { return round().isDrawn(); }});
  m_TimeOutCheck->Stop();
  m_HintCtrl->CloseNoBet();
  co_await playRace(m_Receive->draw, 1, {this, [this] {
    if (round().isPaid()) m_TimeOutCheck->Stop();
    return round().isPaid();
  }});
  m_BetCountDown->CountDownHide();
}

Routine Drizzet_BetMainGameCtrl::_ShowYouWin() {
  m_Receive->m_iStu = GAME_STATE_SETTLE;
  const int32_t win = round().m_uiTotalWin;
  const auto ChangeDataAtShowWin = [this] {
    m_HistoryAllHnd->SetHistoryData(m_Receive->m_vecHistoryData);
    m_HistoryAllHnd->push(m_Receive->draw.history(round().m_uiRoundNo, record->odds));
    m_bChangeAtShowWin = true;
  };
  co_await waitShowWin(m_Receive->draw, win, {this, ChangeDataAtShowWin});

  guard(DEF_DELAY_WAIT_BETTING, "Wait Betting");
  co_await _onWaitMoneyTake(win);
  m_Receive->Send_ResultAck();
}

// --- a silent server

void Drizzet_BetMainGameCtrl::guard(float secs, std::string_view state, double dueAfter) {
  m_TimeOutCheck->Stop();
  m_TimeOutCheck->StartCD(secs, 0, state, dueAfter);
}
