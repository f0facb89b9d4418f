/*
 * Shows the total win of a special game on the board that fits its size, with music and a rising
 * count. ShowSGEndWinBoard starts all of it along with two timers; Hide takes it down and raises
 * s_FinishEvent, whether the stay time, a press or the lack of a board has led there.
 */
#include "platform_slots/host/end_game_win_board.h"

#include <algorithm>

#include "platform_slots/core/slot_base_func.h"
#include "platform_slots/tools/number_animation.h"

REGISTER_COMPONENT(QEB_GAME_EX::SG_EndGameWinBoardBase)

namespace QEB_GAME_EX {

WinType SG_EndGameWinBoardBase::GetWinType(double total) const {
  constexpr double kAbove[] = {0, 1, 5, 10, 20, 50};  // times the bet, from NormalWin up
  const double ratio = total / SlotGameDataEx::s_dTotalBetValue;
  // The number of bounds passed is the type: a total of 12 at a bet of 2 is 6 times the bet, above
  // 0, 1 and 5, so 3. A ratio exactly on a bound does not pass it.
  return WinType(std::ranges::count_if(kAbove, [ratio](double bound) { return ratio > bound; }));
}

void SG_EndGameWinBoardBase::ShowSGEndWinBoard(double total) {
  m_isRollingFinish = false;
  m_heard.add(gdk().Event_ClickSpeedUpBtn, {this, [this] {
    if (m_isRollingFinish) Hide();
  }});
  gdk().Event_ActiveSpeedUpBtn(true);
  for (const SGEndWinBoardObj& board : m_SGEndWinBoardObjs)
    if (board.m_WinType == GetWinType(total)) m_EndWinBoard = &board;
  // Without a fitting board the finish event still has to go out, and Hide sends it.
  if (!m_EndWinBoard) return Hide();

  gdk().Event_ShowSGEndWinBoard();
  m_EndGameBgm = audio::loop(m_EndWinBoard->m_sMusicName);
  SlotBaseFunc::showAnew(*m_EndWinBoard->m_RootObj);
  m_EndWinBoard->m_WinAnim->SetNumberNow(0);
  m_EndWinBoard->m_WinAnim->SetTargetNumberAnimationEx(total, m_EndWinBoard->m_fWinAnimDuration);
  m_rollEnd =
      tween::call(this, m_EndWinBoard->m_fWinAnimDuration, {this, &SG_EndGameWinBoardBase::OnWinNumRollingFinish});
  // Runs from the start of the show, not from the end of the count, so a stay time shorter than
  // the count would cut it off.
  m_DelayCallHide =
      tween::call(this, m_EndWinBoard->m_fStayTime, {this, &SG_EndGameWinBoardBase::Hide}).clock(By::Real);
}

void SG_EndGameWinBoardBase::Hide() {
  // A press can hide the board before the timer does; left alive, the timer would call Hide again
  // and raise the finish event twice.
  m_DelayCallHide.kill();
  m_rollEnd.kill();
  gdk().Event_ActiveSpeedUpBtn(false);
  m_heard.clear();
  audio::stop(m_EndGameBgm);
  if (const auto* board = std::exchange(m_EndWinBoard, nullptr)) board->m_RootObj->setActive(false);
  s_FinishEvent();
}

}  // namespace QEB_GAME_EX
