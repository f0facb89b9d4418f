#include "framework/game/round/result_state.h"

namespace betting {

Routine ResultState::run() {
  constexpr double kRollTime = 1.5;
  const int32_t win = round().m_uiTotalWin;
  const float showTime = win < 1 ? DEF_SHOW_RESULT_TIME_NO_WIN : DEF_SHOW_RESULT_TIME_HAVE_WIN;
  TimeOutChk->StartCD(showTime + DEF_END_DELAY, -1, "ResultState");
  co_await show();
  co_await seconds(showTime);
  shown();
  if (win > 0) {
    co_await seconds(0.5);
    m_TableGameBarMgr->SetWinMoneyRollingTime(kRollTime);
    m_TableGameBarMgr->SetWinMoney(0);
    TopBar->SetMoneyRollingTime(kRollTime);
    TopBar->purse.count(win, Purse::Rolling);
    co_await seconds(kRollTime);
  }
  TopBar->purse.end();
  join->Send_ResultAck();
  co_await taken();

  m_next = GAME_STATE_BETTING;
  if (join->hasParkedRound()) {
    if (!join->joinParked(leastToJoin - 1)) m_next = GAME_STATE_WAIT;
  } else if (round().m_bWaitNextRound) {
    m_next = GAME_STATE_WAIT;
  } else {
    join->awaitsBetting = true;
    co_await until([this] { return round().m_bRecvBetting; });
  }
}

}  // namespace betting
