/*
 * Marks and counts the cells that hold the fever symbol. showBubbles() must run before the game,
 * as it sets the count that onLock() carries on: with five cells held, the next one locked shows
 * 6. A respin hides the numbers but leaves the bubbles, and the last face clears both.
 */
#include "games/slots/murrelin/fever_ctrl.h"

#include "games/slots/common/fever/fever_wins.h"

REGISTER_COMPONENT(Murrelin_FeverCtrl)

void Murrelin_FeverCtrl::showBubbles() {
  m_iCount = 0;
  for (int cell = 0; cell < slot::kCells; ++cell) {
    const bool isHeld = Reels->face()[size_t(cell)] == Round->fever.m_feverSymbol;
    m_vecWheelBubble.at(size_t(cell))->setActive(isHeld);
    m_iCount += isHeld;
  }
}

void Murrelin_FeverCtrl::Clear() {
  m_FeverTitle->setActive(false);
  m_goAllSame->setActive(false);
  for (const Ref<Object>& bubble : m_vecWheelBubble) bubble->setActive(false);
  hideNumbers();
}

void Murrelin_FeverCtrl::hideNumbers() {
  for (const Ref<Object>& number : m_vecNumAni) number->setActive(false);
}

void Murrelin_FeverCtrl::onStartClick() {
  m_FeverTitle->setActive(false);
  sounds().PlayBGM("FEVER_BGM", 0.5f);
}

void Murrelin_FeverCtrl::onRespin() { hideNumbers(); }

void Murrelin_FeverCtrl::onLock(int cell) {
  Object& number = *m_vecNumAni.at(size_t(cell));
  m_vecWheelBubble.at(size_t(cell))->setActive(true);
  number.first<Label>()->text = text::number(++m_iCount);
  number.setActive(true);
  sounds().Play("FEVER_NUM_SHOW");
}

void Murrelin_FeverCtrl::onLastFace() {
  Clear();
  sounds().StopMusic();
}

Routine Murrelin_FeverCtrl::showTotal() {
  const int32_t win = Round->play.m_iTotalWin;
  const bool isAllSame = Round->fever.m_feverPrizeType == FeverProtocol::kAllSamePrize;
  Round->Bars->bottom().SetWinMoneyNow(win);
  // The usual total goes through Round's banner, which brings its own music. When all cells are
  // alike WinMgr is asked directly, so FEVER_WIN is heard without it.
  if (!isAllSame) co_return co_await Round->showBanner(0, win, true);
  m_goAllSame->setActive(true);
  sounds().Play("FEVER_WIN");
  co_await Round->WinMgr->Show(0, win);
}
