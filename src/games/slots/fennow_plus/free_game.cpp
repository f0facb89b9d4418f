#include "games/slots/fennow_plus/free_game.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "games/slots/fennow_plus/line_pattern.h"
#include "games/slots/fennow_plus/main_game.h"
#include "games/slots/fennow_plus/slot_mgt.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::FreeGameStage)

void FreeGameStage::Recv_FreeSpinAck(const Cmd_FreeSpinAck& ack) {
  if (ack.m_result < 0) return Main->refuse(plexaslib::GameErrorCode::BET_ERROR);
  checkLines(ack.m_winLineLeft);
  checkLines(ack.m_winLineRight);
  if (ack.m_win < Main->totalWin()) throw Error("the free games have lost something");
  if (ack.m_freePlusTimes > ack.m_freeGameRemainedTimes) throw Error("more free games were added than are left");
  Main->play.m_vecReelMatrix = faceOf(ack.m_resultSymbols);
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

Routine FreeGameStage::Play(int32_t times) {
  const Ref<SlotBars> bars = Main->Bars;
  m_isPlaying = true;
  m_credited = 0;
  m_bePlayFreeGmaeBg = false;
  _showUIBg(false);
  Main->m_slotMgt->m_beListening = false;
  Main->clearShow();
  showCount(m_left = times);
  Main->SndMgr->DelayPlay("SD_21FREE_01", 0.5f, true);
  co_await bars->waitForStart();
  Main->SndMgr->Play("SD_18_AutoON_01");

  do {
    co_await spin();
    const bool hasWon = !m_cmdFreeSpinAck.m_winLineLeft.empty() || !m_cmdFreeSpinAck.m_winLineRight.empty();
    co_await seconds(m_left == 0 ? 0.1 : hasWon ? 1 : 0.5);
  } while (m_left > 0);
  Main->play.m_vecCopyForMainFace = Main->play.m_vecReelMatrix;
}

Routine FreeGameStage::spin() {
  SlotMgt& reels = *Main->m_slotMgt;
  const Cmd_FreeSpinAck& ack = m_cmdFreeSpinAck;
  Main->clearShow();
  if (std::exchange(m_bePlayFreeGmaeBg, false)) Main->SndMgr->PlayBGM("SD_21FREE_01");
  showCount(--m_left);
  reels.Spin();
  Main->ask(FNW_U2G_FREEGAME_SPIN_REQ, FNW_G2U_FREEGAME_SPIN_ACK);
  co_await Main->answer();
  const int32_t win = ack.m_win - std::exchange(Main->play.m_iTotalWin, ack.m_win);
  co_await seconds(Main->rules.stopWait);
  reels.Stop(Main->play.m_vecReelMatrix);
  co_await reels.atRest();
  co_await seconds(0.1);

  co_await Main->m_linePatternCtl->Play(ack.m_winLineLeft, ack.m_winLineRight, Main->play.m_iBet, 0.5f);
  m_left = int32_t(ack.m_freeGameRemainedTimes);
  if (ack.m_result == FREE_PRIZE_FREE) {
    co_await Main->m_linePatternCtl->freePair(false);
    co_await _PlayAddFreeCounter();
    m_bePlayFreeGmaeBg = true;
  } else if (win > 0) {
    m_credited += win;
    Main->Bars->AddMoney(win);
  }
}

Routine FreeGameStage::_PlayAddFreeCounter() {
  for (int32_t shown = m_left - int32_t(m_cmdFreeSpinAck.m_freePlusTimes); shown <= m_left; ++shown) {
    showCount(shown);
    Main->SndMgr->Play("SD_01Coin_01");
    co_await seconds(0.3);
  }
}

}  // namespace FennowPlus
