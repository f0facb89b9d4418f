/*
 * Plays the end of a round as one coroutine, run(). The result panel comes up first, and then
 * clearPlay() puts away what the play has left. After that showBets() marks the bets that have
 * won, and the win is paid out. Once the finish is sent, the routine waits for the next bet state,
 * whose seed goes to the background.
 */
#include "games/arcade/wobblin/settle_state.h"

REGISTER_COMPONENT(wobblin::Wobblin_SettleState)

namespace wobblin {

void Wobblin_SettleState::onStart() {
  m_youWinCtl->changed.add({this, [this](int32_t left) { m_pxBtnBarCtl->setWin(left); }});
}

Routine Wobblin_SettleState::run() {
  constexpr float kResultStays = 3, kWinStays = 3, kWinRolls = 2;
  const int32_t win = app->inMoney(app->m_cmdStatePlay.m_win);
  m_betBtnPanelCtl->TrigerEnd();
  m_betBtnPanelCtl->hide();
  m_roomNum->setActive(false);
  co_await m_resultPanelCtl->Play(app->m_cmdStatePlay, app->m_cmdStateBet.m_oddsList,
                                  app->m_cmdJoinLobbyCompleted.m_moneyRatio);
  clearPlay();
  co_await seconds(kResultStays);
  co_await m_resultPanelCtl->End();

  m_blackMaskBet->setActive(true);
  m_youWinCtl->Play(win);
  showBets();
  co_await m_betBtnPanelCtl->FadeIn();
  m_roomNum->setActive(true);
  m_pxBtnBarCtl->setWin(win);
  co_await seconds(kWinStays);
  m_pxBtnBarCtl->payOut(win, kWinRolls);
  co_await m_youWinCtl->ScrollDown();
  m_pxBtnBarCtl->endRound();

  app->sendFinish(WOBBLIN_U2G_ROOM_SETTLE_FINISH);
  // The wait must come before the lines below, which read arrived.bet without asking whether it is
  // there.
  co_await app->expect({this, [this] { return bool(app->arrived.bet); }}, "next round");
  m_roomNum->setActive(false);
  scrollBg->ChangeBg(app->arrived.bet->m_randomSead);
  co_await m_betBtnPanelCtl->FadeOut();
  m_youWinCtl->End();
}

void Wobblin_SettleState::clearPlay() {
  m_monkeyReadyCtl->Idle();
  scrollBg->SpeedDown();
  m_wukonPrizeCtl->Fadeout();
  m_awardAnimCtl->hide();
  m_vsCtl->hide();
  m_battleCtl->hide();
  m_preSettleCtl->hide();
  m_runCtl->Reset();
}

void Wobblin_SettleState::showBets() {
  // A set, because two lamps can be the same bet: 2 and 14 are both bet 0.
  std::set<int> won{sideBetOf(app->m_cmdStatePlay.m_doubleResult)};
  for (const int lamp : app->m_cmdStatePlay.m_runList) won.insert(betAt(lamp));
  m_betBtnPanelCtl->Reset();
  m_betBtnPanelCtl->showOdds(app->m_winOdds);
  m_betBtnPanelCtl->flash(won);
}

}  // namespace wobblin
