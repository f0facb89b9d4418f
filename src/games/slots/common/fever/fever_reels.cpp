#include "games/slots/common/fever/fever_reels.h"

REGISTER_COMPONENT(FeverReels)

void FeverReels::onCreate() {
  CellSet::onCreate();
  setStrips(m_vecStrip);
}

void FeverReels::setStrips(const slot::Strip& strip) {
  for (int cell = 0; cell < reels(); ++cell) reel(cell).SetReelChain(strip);
}

void FeverReels::beginFever(uint8_t symbol) {
  m_iFeverSymbol = symbol;
  setStrips(m_vecFeverStrip);
  endBy(CellReel::Brake);
}

void FeverReels::endFever() {
  m_iFeverSymbol = 0;
  setStrips(m_vecStrip);
  endBy(CellReel::Drop);
}

Routine FeverReels::respin(slot::Face result) {
  std::vector<int32_t> free;
  for (int cell = 0; cell < reels(); ++cell)
    if (!isHeld(cell)) free.push_back(cell);
  spinReels(free);
  Stop(std::move(result));
  co_await atRest();
}

float FeverReels::onTurn(int) { return isInFever() ? m_fFeverStopTime : m_fReelStopTime; }

void FeverReels::onRest(int cell, How) {
  if (isInFever() && isHeld(cell)) locks(cell);
}
