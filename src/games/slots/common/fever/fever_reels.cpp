#include "games/slots/common/fever/fever_reels.h"

#include <utility>

REGISTER_COMPONENT(FeverReels)

void FeverReels::onCreate() {
  CellSet::onCreate();
  setStrips(m_vecStrip);
}

void FeverReels::setStrips(const slot::Strip& strip) {
  for (int cell = 0; cell < reels(); ++cell) {
    slot::Strip own = strip;
    for (uint8_t& symbol : own) symbol = ofStrip(symbol, cell);
    reel(cell).SetReelChain(std::move(own));
  }
}

void FeverReels::beginFever(uint8_t symbol, bool holds) {
  m_iFeverSymbol = symbol;
  m_holds = holds;
  setStrips(m_vecFeverStrip);
  endBy(CellReel::Brake);
}

void FeverReels::endFever() {
  m_iFeverSymbol = 0;
  setStrips(m_vecStrip);
  endBy(CellReel::Drop);
}

Routine FeverReels::respin(slot::Face result) {
  constexpr float kFirstStop = 0.5f;
  std::vector<int32_t> free;
  for (int cell = 0; cell < reels(); ++cell)
    if (!m_holds || !isHeld(cell)) free.push_back(cell);
  m_holds = true;
  spinReels(free);
  const float ofSpin = std::exchange(m_fFirstStopTime, kFirstStop);
  Stop(std::move(result));
  m_fFirstStopTime = ofSpin;
  co_await atRest();
}

float FeverReels::onTurn(int) { return isInFever() ? m_fFeverStopTime : m_fReelStopTime; }

void FeverReels::onRest(int cell, How) {
  if (isInFever() && isHeld(cell)) locks(cell);
}
