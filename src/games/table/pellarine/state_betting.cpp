#include "games/table/pellarine/state_betting.h"

REGISTER_COMPONENT(Pellarine_StateBetting)

Routine Pellarine_StateBetting::run() {
  beginBetting(float(round().m_iBettingTime) / 1000);
  fadeMusicTo(round().m_uiRoundNo % 2 ? "BGM_BETTING_2" : "BGM_BETTING_1", 3, 3);
  setSaveBtns(true);
  m_betBarMgr->clear();
  betResult->closeFailure();
  board->setOpen(true);
  m_ModelCtrl->ClearTable();
  start(BetBarBtnIn());

  for (; !round().m_bRecvStopBet; co_await frame()) {
    if (isClosing()) _send_FINAL_BET_REQ();
    if (m_cdHnd->isCDing() && !m_bConfirm) reportIfDue();
  }
  _send_FINAL_BET_REQ();
  m_cdHnd->stopCD();
  message->CloseMessage(false);
  co_await waitFor([this] { return server->data.m_bRecvChooseDice || round().m_bRecvDrawing; });
  m_next = round().m_bRecvDrawing ? GAME_STATE_PLAY : GAME_STATE_DICE_CHOOSE;
}

void Pellarine_StateBetting::limited(int area, bool isMax) {
  SndMgr->Play("_minBet");
  AutoBetting::limited(area, isMax);
}

// --- the other seats

void Pellarine_StateBetting::onRecvBetUpdate() {
  m_cdHnd->updCDTime(round().m_iBettingTime / 1000.0);
  m_Avatar->UpdatePlayerBet(m_betBtnMgr->placesOfOthers());
  start(FlyCoin());
}

Routine Pellarine_StateBetting::FlyCoin() {
  co_await seconds(0.5);
  for (const auto& area : m_betBtnMgr->areas()) area->UpdateOtherPlayerCoin(server->data.othersBet(area->m_BetID));
}
