#include "games/arcade/common/lamp_ring/state_result.h"

REGISTER_COMPONENT(lamp_ring::StateResult)

namespace lamp_ring {

Routine StateResult::run() {
  constexpr int64_t kBigWinOdds = 15;
  const double began = Clock::real();
  const PrizeInfo prize = data().m_prizeInfo;
  watch(DEF_SHOW_RESULT_TIME + DEF_END_DELAY, DEF_DELAY_WAIT_ADD, "ResultState");
  betBar().m_slotBar->SetWinMoneyNow(inCents(totalWin()));
  BetPanel->showResultTitle(inCents(totalWin()), totalWin() >= kBigWinOdds * round().m_iTotalBet);
  BetPanel->m_historyHnd->clear();
  BetPanel->fadeIn({stage.get(), &Stage::resultIsIn});
  betButtons().showResult(prize);
  stage->resultBegins();
  co_await settle();

  betResult->close();
  if (stage->changesAfter(prize)) {
    stageChanges();
    co_await stage->change();
  }
  log::write(log::Debug, text::format("◈◇ 結算時間 = {0:F2} 秒 ◇◈", {Clock::real() - began}));
  const bool hasOpened = join->hasParkedRound();
  if (hasOpened && join->traits.isTimed) {
    m_next = join->joinParked(m_iLeastToJoin) ? GAME_STATE_BETTING : GAME_STATE_WAIT;
    co_return;
  }
  join->awaitsBetting = true;
  join->Send_ResultAck();
  if (hasOpened) join->NewRound();
  co_await until([this] { return round().m_bRecvBetting; });
  m_next = GAME_STATE_BETTING;
}

Routine StateResult::settle() {
  co_await seconds(DEF_SHOW_RESULT_TIME);
  if (totalWin() > 0) co_await takeWin();
  TopBar->purse.end();
  betBar().setTotalBet(0);
  betButtons().clear();
  stage->winIsTaken();
  co_await BetPanel->fadeOut();
}

Routine StateResult::takeWin() {
  SndMgr->Play("NOR_SE_TAKE");
  co_await seconds(kTakeDelay);
  co_await rollWin();
}

Routine StateResult::rollWin() {
  constexpr double kRollTime = 0.8;
  constexpr int kRollChannel = 2, kFramesATick = 3;
  betBar().m_slotBar->SetWinMoneyRollingTime(kRollTime);
  betBar().m_slotBar->SetWinMoney(0);
  TopBar->SetMoneyRollingTime(kRollTime);
  TopBar->purse.count(inCents(totalWin()), Purse::Rolling);
  const double end = Clock::now() + kRollTime;
  for (int frames = 0; Clock::now() < end; ++frames) {
    if (m_bRollIsHeard && frames % kFramesATick == 0) SndMgr->playSoftly("NOR_SE_TAKE", kRollChannel);
    co_await frame();
  }
}

void StateResult::clear() { stage->resultEnds(); }

}  // namespace lamp_ring
