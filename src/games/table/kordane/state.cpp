#include "games/table/kordane/state.h"

#include "entry/catalogue/lobby_game_def.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/client/game_link.h"

REGISTER_COMPONENT(Kordane_StateWait)

int32_t Kordane_Table::money() const { return join->link->money(); }

int32_t Kordane_Table::runningGameID() { return LobbyGameDef::Instance().GetGameIDByGameName(LoadingBar::m_sGameName); }

Routine Kordane_State::waitFor(Callback<bool()> isThere) {
  while (!isThere()) co_await frame();
}

void Kordane_State::joinNewRound() {
  join->followRound();
  data().initNewRound();
  history->SetHistoryData(data().m_vecHistory);
  waitLabel->stopCD();
  m_next = KordaneProtocol::GAME_STATE_BETTING;
}

Routine Kordane_StateWait::run() {
  Kordane_GameData& round = data();
  join->followRound();
  round.m_bWaitNextRound = true;
  m_bRecvBetting = round.m_bRecvStopBet = round.m_bRecvDrawing = round.m_bRecvResulting = false;
  SndMgr->FadeInMusic("BGM_WAITING", 0.5f);
  m_betBtnMgr->clear();
  m_betBarMgr->clear();
  m_betBarMgr->setStatus(betting::BarStatus::SPIN);
  TopBar->SetHomeBtnDisable(false);
  TopBar->SetInfoBtnDisable(false);
  topButtons->CloseSaveBtn();
  TimeOutChk->StartCD(0, 60, "WaitState");
  waitLabel->startCD();

  co_await waitFor(
      [&] { return m_bRecvBetting || round.m_bRecvStopBet || round.m_bRecvDrawing || round.m_bRecvResulting; });
  if (m_bRecvBetting) {
    joinNewRound();
  } else if (round.m_bRecvResulting) {
    m_next = KordaneProtocol::GAME_STATE_SETTLE;
  } else if (round.m_bRecvDrawing) {
    SndMgr->fadeToMusic("BGM_LISTEN", 1, 1);
    m_ModelCtrl->SetModelAni(Kordane_ModelCtrl::OnlyDeal);
    m_next = KordaneProtocol::GAME_STATE_PLAY;
  } else {
    m_next = KordaneProtocol::GAME_STATE_BETTING;
  }
}
