#include "games/arcade/drizzet/main_game.h"

#include "app/top/top_view_model.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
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
  m_Receive->dgGameBetting.set({this, &Drizzet_BetMainGameCtrl::onGameBetting});
  m_Receive->dgGameStopBetting.set({this, [this] { m_bGameStopBetting = true; }});
  m_Receive->dgGameDrawing.set({this, [this] { m_bGameDrawing = true; }});
  m_Receive->dgGameResulting.set({this, [this] { m_bGameResulting = true; }});
  m_Receive->dgRoundLost.set({this, &Drizzet_BetMainGameCtrl::beginAnew});
  m_Receive->dgBetAck.set({this, &Drizzet_BetMainGameCtrl::onBetAck});
  m_CheatKey->chosen.set({m_Receive.get(), &Drizzet_Receive::Send_CheatReq});
  m_MonkeyGameCtrl->crossed.set({this, [this] {
                                   m_Receive->Send_GameDrawingAck();
                                   guard(DEF_DELAY_WAIT_RESULTING, "Wait Resulting");
                                 }});
  m_TimeOutCheck->expired.add({m_Receive.get(), &Drizzet_Receive::Send_ClientMessage});
  link->left.add({m_TimeOutCheck.get(), &betting::TimeOutChk::Stop});
  m_Receive->open(std::make_unique<drizzet::LocalServer>(m_fakeServer));
  m_HintCtrl->takeCommonStrings();
}

Routine Drizzet_BetMainGameCtrl::run() {
  co_await _WaitJoinRoom();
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

Routine Drizzet_BetMainGameCtrl::_WaitJoinRoom() {
  m_ChkStu = WATI_JOIN_ROOM;
  const DrizzetGameData& data = m_Receive->GameData;
  co_await until([&data] { return data.m_bJoinLobbyComplete && data.m_bJoinRoomComplete; });
  _Init(data.m_ThemeSetting.limits, data.m_vecHistoryData, data.m_vecOddsTable);
  m_bChangeAtShowWin = m_bWaitNext = false;
}

void Drizzet_BetMainGameCtrl::_WaitForNextGame(bool hasSkipped) {
  constexpr int32_t kRoundTime = 60;
  const DrizzetGameData& data = m_Receive->GameData;
  const int32_t wait = data.m_iWaitTime > 0 ? data.m_iWaitTime : kRoundTime + (hasSkipped ? data.m_iBettingTime : 0);
  m_TopBar->SetAllBtnsDisable(false);
  m_AudioManager->playBGMLocal(0);
  m_HintCtrl->StartWaitForNext(float(wait));
  guard(DEF_DELAY_WAIT_NEXT, "Wait Next Game");
}

// --- betting

void Drizzet_BetMainGameCtrl::onGameBetting(bool hasNewHistory) {
  m_bGameBetting = true;
  m_bWaitNext = m_ChkStu != BET_INIT;
  m_bCanChange = hasNewHistory && !m_bChangeAtShowWin;
  if (!m_bWaitNext) joinRound();
}

void Drizzet_BetMainGameCtrl::joinRound() {
  m_Receive->m_uiRoundNoForChk = m_Receive->GameData.m_uiRoundNo;
  m_Receive->m_isInRound = true;
  m_bGameStopBetting = m_bGameDrawing = m_bGameResulting = false;
}

Routine Drizzet_BetMainGameCtrl::waitForBetting() {
  constexpr int32_t kTooLate = 16;  // seconds of betting
  m_ChkStu = BET_INIT;
  m_Receive->m_isInRound = false;
  m_AudioManager->restoreMusic();
  for (;;) {
    co_await until({this, [this] { return std::exchange(m_bGameBetting, false); }});
    const bool beganEarlier = std::exchange(m_bWaitNext, false);
    if (m_Receive->m_isInRound) co_return;
    if (m_Receive->takesBets() && (!beganEarlier || m_Receive->GameData.m_iBettingTime > kTooLate))
      co_return joinRound();
    m_BetPanelAllHnd->MultiBetInit();
    m_BtnBarMgr->InitConfirmChk(false);
    _WaitForNextGame(true);
  }
}

void Drizzet_BetMainGameCtrl::_BetStart() {
  const DrizzetGameData& data = m_Receive->GameData;
  m_bIsSendBetReq = false;
  m_uilPlayerNum->text = text::number(data.m_iNumOfPlayer);
  m_HintCtrl->CloseWaitHint();
  _BetInit(data.m_vecOddsTable);
  if (std::exchange(m_bCanChange, false)) {
    m_HistoryAllHnd->SetHistoryData(data.m_vecHistoryData);
    m_HistoryAllHnd->slide();
  }
  guard(DEF_DELAY_WAIT_STOP_BETTING, "Wait STOP_BETTING");
  m_BetCountDown->CountDownStart(float(data.m_iBettingTime));
  m_HintCtrl->StartPressBet();
  m_AudioManager->playSoundLocal(climb::AudioManager::kCoins, "PressYourBet");
}

Routine Drizzet_BetMainGameCtrl::_BetWait() {
  constexpr float kReportTime = 2, kFirstRoomBets = 4, kRoomBetsTime = 1;
  m_ChkStu = BET_WAIT;
  float m_fChkBetStateTime = kReportTime, m_fChkTime = kFirstRoomBets;
  while (!m_BetCountDown->m_bIsTimeOut && !m_bGameStopBetting) {
    co_await frame();
    m_BetCountDown->limit(float(m_Receive->GameData.m_iBettingTime));
    if (!m_bIsSendBetReq && (m_fChkBetStateTime -= Clock::dt()) < 0) {
      m_fChkBetStateTime = kReportTime;
      report(DrizzetProtocol::kInterimBet);
    }
    if ((m_fChkTime -= Clock::dt()) <= 0) {
      m_fChkTime = kRoomBetsTime;
      showRoomBets();
    }
  }
}

void Drizzet_BetMainGameCtrl::showRoomBets() {
  constexpr int64_t kCoinWorth = 8000;
  const climb::Numbers& bets = m_Receive->GameData.m_multiBetInfo.m_vecBetList;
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
  if (m_bGameDrawing) return keepReported();
  if (!m_BtnBarMgr->isOverMinTotalBet()) m_BtnBarMgr->ConfirmErr();
  m_BetPanelAllHnd->RemoveBetBtnListener();
  report(DrizzetProtocol::kFinalBet);
}

// An empty table is not told to a server that may hold bets from before a lost connection.
void Drizzet_BetMainGameCtrl::report(DrizzetProtocol::BetState state) {
  betting::BetBook& book = record->book;
  if (book.total() == 0 && book.reported().empty() && m_Receive->mayHoldBets()) return;
  if (state == DrizzetProtocol::kInterimBet) book.report();
  if (state == DrizzetProtocol::kFinalBet && book.total() > 0) m_TopBar->purse.begin();
  m_Receive->Send_BetReq(record->total(), record->betInfo(), state);
}

// The draw has overtaken the final bet: what was reported last stands.
void Drizzet_BetMainGameCtrl::keepReported() {
  betting::BetBook& book = record->book;
  const bool hadBets = book.total() > 0;
  m_TopBar->purse.begin();
  book.stake(book.reported());
  m_BetPanelAllHnd->RemoveBetBtnListener();
  if (book.total() > 0)
    m_BtnBarMgr->ConfirmOK(record->total());
  else if (hadBets)
    m_BtnBarMgr->ConfirmErr();
}

void Drizzet_BetMainGameCtrl::onBetAck(const DzBetAck& ack) {
  if (ack.m_iResult == climb::BET_RESULT_ERROR_TIMING && !record->book.reported().empty())
    keepReported();
  else if (ack.m_iTotalBet == 0)
    m_BetPanelAllHnd->BetPanelAllDisable(), m_TopBar->purse.end();
  else if (ack.m_iTotalBet > 0)
    ack.m_iResult == climb::BET_RESULT_SUCCESS ? m_BtnBarMgr->ConfirmOK(ack.m_iTotalBet) : m_BtnBarMgr->ConfirmErr();
}

Routine Drizzet_BetMainGameCtrl::_BetExit() {
  m_ChkStu = BET_EXIT;
  m_TimeOutCheck->Stop();
  m_HintCtrl->StartNoMoreBet();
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
  m_ChkStu = SHOW_INTO_CLIMB;
  guard(DEF_DELAY_WAIT_DRAWING, "Wait GameDrawing", 0);
  co_await until({this, [this] { return m_bGameDrawing; }});
  m_TimeOutCheck->Stop();
  m_HintCtrl->CloseNoBet();
  co_await playRace(m_Receive->GameData.draw, 1, {this, [this] {
                                                    if (m_bGameResulting) m_TimeOutCheck->Stop();
                                                    return m_bGameResulting;
                                                  }});
  m_BetCountDown->CountDownHide();
}

Routine Drizzet_BetMainGameCtrl::_ShowYouWin() {
  m_ChkStu = SHOW_YOU_WIN;
  const DrizzetGameData& data = m_Receive->GameData;
  const auto ChangeDataAtShowWin = [this, &data] {
    const DzGameHistory round = data.draw.history(m_Receive->m_uiRoundNoForChk, record->odds);
    std::vector<DzGameHistory> before = data.m_vecHistoryData;  // the next betting may have brought this round
    std::erase_if(before, [&round](const DzGameHistory& each) { return each.m_uiRoundNo == round.m_uiRoundNo; });
    m_HistoryAllHnd->SetHistoryData(std::move(before));
    m_HistoryAllHnd->push(round);
    m_bChangeAtShowWin = true;
    m_bCanChange = false;
  };
  co_await waitShowWin(data.draw, data.m_iTotalWin, {this, ChangeDataAtShowWin});

  m_ChkStu = WAIT_MONEY_ROLLING;
  guard(DEF_DELAY_WAIT_BETTING, "Wait Betting");
  co_await _onWaitMoneyTake(data.m_iTotalWin);
  m_Receive->Send_GameResultingAck();
}

// --- a silent server

void Drizzet_BetMainGameCtrl::guard(float secs, std::string_view state, double dueAfter) {
  m_TimeOutCheck->Stop();
  m_TimeOutCheck->StartCD(secs, 0, state, dueAfter);
}
