/*
 * Runs the rounds as one endless routine, started once in onStart. Each turn opens the bets, waits
 * for the bar to close, sends the request, and goes on to the race and the result when the draw is
 * there. The steps meet through flags on server and the bar's open state, which are polled.
 */
#include "games/arcade/vantero/main_game.h"

REGISTER_COMPONENT(VTPLUS_BetMainGameCtrl)

void VTPLUS_BetMainGameCtrl::onStart() {
  link->left.add({this, &VTPLUS_BetMainGameCtrl::halt});
  server->open(3830, "PX_VantroPlus");
  start(run());
}

void VTPLUS_BetMainGameCtrl::halt() {
  // Must come before the bar is closed: _BetWait takes a closed bar for an accepted start and
  // would send the bet.
  stopAll();
  m_BtnBarMgr->setOpen(false);
  m_MonkeyGameCtrl->reset();
  m_BetPanelAllHnd->showBetPage();
  m_AudioManager->stopAllSoundAndBGM();
}

Routine VTPLUS_BetMainGameCtrl::run() {
  co_await _Init();
  for (;;) {
    co_await _BetWait();
    co_await until({this, [this] { return server->m_bDrawAck || server->m_bChargeFailed; }});
    // Without a charge there is no race: the next turn opens the bets again.
    if (server->m_bChargeFailed) continue;
    m_AudioManager->stopBGMLocal();
    // In speed mode the change of view runs alongside the race, otherwise the race waits for it.
    if (m_BtnBarMgr->isSpeedMode)
      start(waitCloudIn());
    else
      co_await waitCloudIn();
    co_await m_MonkeyGameCtrl->play(m_BtnBarMgr->isSpeedMode);
    co_await _ShowYouWin();
  }
}

Routine VTPLUS_BetMainGameCtrl::_Init() {
  co_await until({this, [this] { return server->m_bJoinLobbyComplete; }});
  record->setTheme(server->m_ThemeSetting);
  m_BtnBarMgr->BtnBarMgrInit();
  co_await seconds(0.3);
  m_HistoryAllHnd->SetHistoryData(server->m_vecGameHistory);
  record->RecordInit();
  link->ready();
}

void VTPLUS_BetMainGameCtrl::_SetBetOdds() {
  record->book.nextRound();
  record->setOdds(server->m_vecOddsTable);
  m_BetPanelAllHnd->m_BetPage->showBets(*record);
}

Routine VTPLUS_BetMainGameCtrl::_BetWait() {
  server->beginRound();
  m_BetPanelAllHnd->purse.end();
  _SetBetOdds();
  m_AudioManager->playBGMLocal(0);
  m_TopBtnMgr->object().setActive(true);
  VTPLUS_TopBtnMgr::SetHomeBtnDisable(false);
  m_BtnBarMgr->setOpen(true);
  co_await until({this, [this] { return !m_BtnBarMgr->isOpen(); }});
  VTPLUS_TopBtnMgr::SetHomeBtnDisable(true);
  m_BetPanelAllHnd->purse.begin();
  server->Send_BetReq();
}

Routine VTPLUS_BetMainGameCtrl::waitCloudIn() {
  co_await seconds(0.5);
  if (m_BtnBarMgr->isSpeedMode) m_MonkeyGameCtrl->m_MonkeyControl->showTop();
  co_await m_BetPanelAllHnd->moveToRace();
  m_TopBtnMgr->object().setActive(false);
}

Routine VTPLUS_BetMainGameCtrl::_ShowYouWin() {
  m_MonkeyGameCtrl->reset();
  // Uses the odds of the round just played, so it stands before _SetBetOdds sets them anew.
  m_HistoryAllHnd->push(server->draw.history(server->m_uiRoundNoForChk, record->odds));
  co_await m_BetPanelAllHnd->ChkPanelShow(server->draw, server->settlement.m_iTotalWin);
  _SetBetOdds();
  co_await m_BetPanelAllHnd->_MoveToBet(server->draw);
}
