#include "games/arcade/common/lamp_ring/state.h"

REGISTER_COMPONENT(lamp_ring::StateWait)

namespace lamp_ring {

void State::watch(float delay, float margin, std::string_view name, double dueAfter) {
  if (join->traits.isTimed) TimeOutChk->StartCD(delay, margin, name, dueAfter);
}

// --- waiting

void StateWait::onStart() { join->dgNotRecvBetting.add({this, &StateWait::_showWait}); }

Routine StateWait::run() {
  watch(0, DEF_DELAY_WAIT_ADD, "WaitState");
  lockHome(false);
  if (!round().m_bRecvBetting) join->watchRound();
  co_await until([this] { return round().m_bRecvBetting; });
  m_next = GAME_STATE_BETTING;
}

void StateWait::_showWait() {
  if (BetPanel->showsWait()) return;
  BetPanel->showWait(true);
  if (m_bPlaysWaitingTune) SndMgr->playWaitingTune();
  stage->showWait();
}

// --- the draw

float StatePlay::expectedLength() const {
  constexpr float DEF_NO_BATTLE_TIME = 20, kByEnemy[] = {0, 40, 60, 40, 40};
  const auto enemy = size_t(m_prize.m_vecEnemySlot[0]);
  return !m_prize.isBattle() ? DEF_NO_BATTLE_TIME : enemy < std::size(kByEnemy) ? kByEnemy[enemy] : 0;
}

Routine StatePlay::run() {
  const double began = Clock::real();
  m_prize = data().m_prizeInfo;
  watch(expectedLength(), DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  betButtons().showStopBetting();
  m_panelGoes = BetPanel->fadeOut();
  co_await show();
  log::write(log::Debug, text::format("◈◇ 開獎時間 = {0:F2} 秒 ◇◈", {Clock::real() - began}));
  join->Send_DrawingAck();
  co_await until([this] { return round().isPaid(); });
  m_next = GAME_STATE_SETTLE;
}

// The words of a bet that failed stay through the round.
void StatePlay::showBetStands() { round().m_bFinalBetErr ? betBar().setTotalBet(0) : betResult->close(); }

void StatePlay::checkPrizePosition() {
  if (data().m_prizeInfo.m_vecPrizeItemList[0].m_cPrizePosition != m_prize.m_vecPrizeItemList[0].m_cPrizePosition)
    join->report("___ PrizePos Err ___");
}

}  // namespace lamp_ring
