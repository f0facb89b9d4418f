#include "games/slots/common/round/free_counter.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"

REGISTER_COMPONENT(FreeCounter)

void FreeCounter::UpdateFreeTimes(int32_t already, int32_t total) {
  m_txtAlreadyTimes->text = text::number(already);
  if (total > 0) m_txtTotalTimes->text = text::number(total);
}

void FreeCounter::ShowFreeTimes(int32_t totalTimes, int32_t already) {
  UpdateFreeTimes(already, totalTimes);
  fade(true);
}

void FreeCounter::HideFreeTimes() { fade(false); }

void FreeCounter::showWin(int32_t win) {
  m_txtAddMoney->text = "+" + text::number(inCents(win));
  Object& words = m_txtAddMoney->object();
  words.setActive(win > 0);
  words.setScale({0.3f, 0.3f, 1});
  tween::scale(words, {1, 1, 1}, 0.3f).ease(Ease::OutBack);
}

void FreeCounter::reset() {
  showWin(0);
  if (m_cgFreeTimesCntr->alpha > 0) fade(false);
  tween::killOn(m_cgFreeTimesCntr);
  m_cgFreeTimesCntr->alpha = 0;
}

void FreeCounter::fade(bool isShown) {
  tween::killOn(m_cgFreeTimesCntr);
  tween::fade(m_cgFreeTimesCntr, isShown ? 1 : 0, 1);
  showPools(!isShown);
}

void FreeCounter::showPools(bool is) {
  constexpr float kTime = 0.5f;
  if (pX_JpCtrlMgr::Instance().JpMode() <= 0) return;
  if (const Ref<pX_JpBoardMgr> board = pX_JpCtrlMgr::Instance().JpCtrl()->JpBoardMgr)
    is ? board->FadeInBarBoard(kTime) : board->FadeOutBarBoard(kTime);
}
