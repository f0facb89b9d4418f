#include "games/slots/fennow_plus/free_game.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "games/slots/fennow_plus/line_pattern.h"
#include "games/slots/fennow_plus/main_game.h"
#include "games/slots/fennow_plus/slot_mgt.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::FreeGameStage)

FreeGameStage::FreeGameStage() {
  rules = {.bar = SlotBars::START_UNENABLE, .music = "", .spinSound = "", .endsByTake = false};
}

void FreeGameStage::Recv_FreeSpinAck(const Cmd_FreeSpinAck& ack) {
  if (ack.m_result < 0) return Main->refuse(plexaslib::GameErrorCode::BET_ERROR);
  checkLines(ack.m_winLineLeft);
  checkLines(ack.m_winLineRight);
  if (ack.m_win < Main->totalWin()) throw Error("the free games have lost something");
  if (ack.m_freePlusTimes > ack.m_freeGameRemainedTimes) throw Error("more free games were added than are left");
  Main->play.m_vecReelMatrix = faceOf(ack.m_resultSymbols);
  Main->play.m_iFreeWin = ack.m_win - std::exchange(Main->play.m_iTotalWin, ack.m_win);
  m_cmdFreeSpinAck = ack;
  Main->answered();
}

void FreeGameStage::reset() {
  m_isPlaying = false;
  _showUIBg(true);
  Main->m_slotMgt->m_beListening = true;
}

void FreeGameStage::_showUIBg(bool beMainGame) {
  for (const Ref<Object>& part : m_mainBgObjects) part->setActive(beMainGame);
  for (const Ref<Object>& part : m_freeBgObjects) part->setActive(!beMainGame);
}

void FreeGameStage::showCount(int32_t left) {
  constexpr int32_t kMost = 99;
  m_freeCounter->text = text::number(std::min(left, kMost));
}

void FreeGameStage::begin(int32_t times) {
  m_isPlaying = true;
  m_credited = 0;
  m_bePlayFreeGmaeBg = false;
  _showUIBg(false);
  Main->m_slotMgt->m_beListening = false;
  Main->clearShow();
  showCount(m_left = times);
  sounds().DelayPlay("SD_21FREE_01", 0.5f, true);
}

Routine FreeGameStage::beforeSpin() {
  if (std::exchange(m_bePlayFreeGmaeBg, false)) sounds().PlayBGM("SD_21FREE_01");
  showCount(--m_left);
  co_return;
}

Routine FreeGameStage::stopReels() {
  co_await seconds(Main->rules.stopWait);
  co_await SlotFreeGame::stopReels();
}

Routine FreeGameStage::showResult() {
  const Cmd_FreeSpinAck& ack = m_cmdFreeSpinAck;
  co_await seconds(0.1);
  co_await Main->m_linePatternCtl->Play(ack.m_winLineLeft, ack.m_winLineRight, data().m_iBet, 0.5f);
  m_left = int32_t(ack.m_freeGameRemainedTimes);
  if (ack.m_result == FREE_PRIZE_FREE) {
    co_await Main->m_linePatternCtl->freePair(false);
    co_await _PlayAddFreeCounter();
    m_bePlayFreeGmaeBg = true;
  } else if (data().m_iFreeWin > 0) {
    m_credited += data().m_iFreeWin;
    Round->Bars->count(data().m_iFreeWin, Purse::Rolling);
  }
  const bool hasWon = !ack.m_winLineLeft.empty() || !ack.m_winLineRight.empty();
  co_await seconds(m_left == 0 ? 0.1 : hasWon ? 1 : 0.5);
}

Routine FreeGameStage::_PlayAddFreeCounter() {
  for (int32_t shown = m_left - int32_t(m_cmdFreeSpinAck.m_freePlusTimes); shown <= m_left; ++shown) {
    showCount(shown);
    sounds().Play("SD_01Coin_01");
    co_await seconds(0.3);
  }
}

// The main game tells the total, as it does for the other games.
Routine FreeGameStage::showTotal() {
  data().m_vecCopyForMainFace = data().m_vecReelMatrix;
  co_return;
}

}  // namespace FennowPlus
