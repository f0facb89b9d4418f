#include "games/table/common/dice/result_state.h"

namespace table {

Routine ResultState::run() {
  constexpr double kRollTime = 1.5;
  const int32_t win = round().m_uiTotalWin;
  const float showTime = win < 1 ? DEF_SHOW_RESULT_TIME_NO_WIN : DEF_SHOW_RESULT_TIME_HAVE_WIN;
  TimeOutChk->StartCD(showTime + DEF_END_DELAY, -1, "ResultState");
  show();
  co_await seconds(showTime);
  shown();
  if (win > 0) {
    co_await seconds(0.5);
    m_TableGameBarMgr->SetWinMoneyRollingTime(kRollTime);
    m_TableGameBarMgr->SetWinMoney(0);
    TopBar->SetMoneyRollingTime(kRollTime);
    TopBar->AddMoney(win);
    co_await seconds(kRollTime);
  }
  TopBar->SetMoneyNow(money());
  taken();
  join->Send_ResultAck();

  m_next = GAME_STATE_BETTING;
  if (!join->hasParkedRound()) {
    join->awaitsBetting = true;
    co_await waitFor([this] { return round().m_bRecvBetting; });
  } else if (join->takesBets() && round().m_iBetTime >= leastToJoin) {
    join->NewRound();
  } else {
    m_next = GAME_STATE_WAIT;
  }
}

TieredResult::Size TieredResult::_ShowResult() {
  const int32_t win = round().m_uiTotalWin;
  const int64_t net = int64_t(win) - round().m_iTotalBet;
  if (win < 1) return You;
  m_TableGameBarMgr->SetWinMoneyRollingTime(0.8);
  m_TableGameBarMgr->SetWinMoney(win);
  if (net <= 0) return m_MessageHint->show("You Win " + text::number(win), hintColor, hintBand, 50, 1.5f), You;

  const Size size = net > 30000 ? Super : net > 10000 ? Mega : net > 3000 ? Big : You;
  winDisplay->ShowMoneyRoll(size, win, {.coins = size >= Mega, .flowers = size == Super});
  const std::vector<const char*> sounds[] = {{}, {"_bigWin"}, {"_sprayGold", "_megaWin"}, {"_sprayGold", "_superWin"}};
  for (const char* sound : sounds[size]) SndMgr->Play(sound);
  SndMgr->Play("_winCount");
  return size;
}

void TieredResult::shown() {
  SndMgr->SetMusicVolume(SndMgr->DEF_BGM_VOLUME);
  m_TableGameBarMgr->SetTotalBet(0);
}

}  // namespace table
