#include "games/arcade/drizzet_single/main_game.h"

#include "framework/game/bars/top_bar.h"
#include "framework/game/client/game_link.h"
#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/board/history.h"
#include "games/arcade/common/climb/board/single_link.h"
#include "games/arcade/common/climb/race/monkey_game_ctrl.h"
#include "games/arcade/common/climb/table/banners.h"
#include "games/arcade/common/climb/table/bet_panel_all_hnd.h"
#include "games/arcade/common/climb/table/bet_panel_show.h"
#include "games/arcade/common/climb/table/btn_bar_mgr.h"
#include "games/arcade/common/climb/table/info_ctrl.h"
#include "games/arcade/drizzet_single/hint_ctrl.h"

REGISTER_COMPONENT(DZSP_BetMainGameCtrl)

void DZSP_BetMainGameCtrl::open() {
  record->book.changed.add({this, &DZSP_BetMainGameCtrl::ChkShowCoinDrop});
  m_BtnBarMgr->taken.set({this, [this] { m_bTakeClicked = true; }});
  m_MonkeyGameCtrl->crossed.set({server.get(), &climb::SingleLink::Send_SettleReq});
  server->open(3814, "PX_DrizzetSP");
}

Routine DZSP_BetMainGameCtrl::run() {
  co_await until({this, [this] { return server->m_bJoinLobbyComplete; }});
  m_HintCtrl->InitInBetMain();
  _Init(server->m_ThemeSetting, server->m_vecGameHistory, server->m_vecOddsTable);
  for (;;) {
    co_await _BetWait();
    co_await seconds(0.8);
    co_await until({this, [this] { return server->m_bDrawAck || server->m_bChargeFailed; }});
    if (server->m_bChargeFailed) {
      m_BtnBarMgr->betResult->closeSuccess();
      continue;
    }
    co_await playRace(server->draw, 0.5f, {this, [this] { return server->m_bSettleAck; }});
    co_await _ShowYouWin();
  }
}

Routine DZSP_BetMainGameCtrl::_BetWait() {
  server->beginRound();
  m_bConFirmClicked = m_bTakeClicked = false;
  _BetInit(server->m_vecOddsTable);
  m_HintCtrl->StartPressBet();
  m_AudioManager->playSoundLocal(climb::AudioManager::kEvents, "PressYourBet");
  co_await until({this, [this] { return m_bConFirmClicked; }});
  m_AudioManager->playSoundLocal(climb::AudioManager::kEvents, "NoMoreBet");
  m_TopBar->SetAllBtnsDisable(true);
}

void DZSP_BetMainGameCtrl::ChkShowCoinDrop(int betId) {
  constexpr int32_t kCoinsAtMax = 20;
  m_BetPanelAllHnd->panel(betId).ChkMultiCoin(record->book.bet(betId), record->theme.maxOf(betId) / kCoinsAtMax);
}

void DZSP_BetMainGameCtrl::ConfirmClick() {
  if (!m_BtnBarMgr->isOverMinTotalBet()) {
    m_TopBar->SetHomeBtnDisable(false);
    return m_BtnBarMgr->setBtnState(climb::BtnBarMgr::BTN_CLEAR_NO_CONFIRM);
  }
  m_BtnBarMgr->setBtnState(climb::BtnBarMgr::BTN_DISABLE);
  m_BetPanelAllHnd->RemoveBetBtnListener();
  m_TopBar->purse.begin();
  server->Send_BetReq();
  m_bConFirmClicked = true;
  m_HintCtrl->CloseAllBetTitleWord();
  m_BtnBarMgr->ConfirmOK(record->total());
  m_AudioManager->playSoundLocal(climb::AudioManager::kButtons, "BtnInfoAndOther");
}

Routine DZSP_BetMainGameCtrl::_ShowYouWin() {
  const int32_t win = server->settlement.m_iTotalWin;
  const climb::GameHistory round = server->draw.history(server->m_uiRoundNoForChk, record->odds);
  co_await waitShowWin(server->draw, win, {this, [this, round] { m_HistoryAllHnd->push(round); }});
  if (win > 0) {
    m_BtnBarMgr->setBtnState(climb::BtnBarMgr::BTN_CAN_TAKE);
    co_await until({this, [this] { return m_bTakeClicked; }});
  }
  co_await _onWaitMoneyTake(win);
}
