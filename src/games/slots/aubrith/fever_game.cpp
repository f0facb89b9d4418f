#include "games/slots/aubrith/fever_game.h"

REGISTER_COMPONENT(Aubrith_FeverGame)

Routine Aubrith_FeverGame::showEntry() {
  co_await seconds(0.17);
  for (int cell = 0; cell < slot::kCells; ++cell)
    m_vecHitBox.at(size_t(cell))->setActive(Reels->face()[size_t(cell)] == Round->fever.m_feverSymbol);
  sounds().Play("FeverEntrySound");
  co_await seconds(1);
  sounds().Play("EffBomBomBom");
  co_await seconds(1);
  m_Fever_Entry->setActive(true);
  sounds().Play("FeverEntryWord");
  co_await seconds(2);
  sounds().PlayBGM("FeverBGM");
}

void Aubrith_FeverGame::Clear() {
  m_Fever_Entry->setActive(false);
  for (const auto* all : {&m_vecHitBox, &m_vecFullTrigger})
    for (const Ref<Object>& frame : *all) frame->setActive(false);
}

void Aubrith_FeverGame::onRespin() {
  m_Fever_Entry->setActive(false);
  for (const Ref<Object>& frame : m_vecFullTrigger) frame->setActive(false);
}

void Aubrith_FeverGame::onLock(int cell) {
  m_vecHitBox.at(size_t(cell))->setActive(true);
  m_vecFullTrigger.at(size_t(cell))->setActive(true);
  sounds().Play("FeverSameSymbol");
}

void Aubrith_FeverGame::onLastFace() {
  Clear();
  sounds().StopMusic();
}

Routine Aubrith_FeverGame::showTotal() {
  const int32_t win = Round->play.m_iTotalWin;
  const bool isAllSame = Round->fever.m_feverPrizeType == FeverProtocol::kAllSamePrize;
  Round->Bars->bottom().SetWinMoneyNow(win);
  const int32_t odds = Round->winRate(win);
  co_await Round->showBigWin(win, isAllSame ? 3 : odds >= 10 ? 2 : odds >= 5 ? 1 : 0);
}
