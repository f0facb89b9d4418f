/*
 * Moves a strip through the states of a spin by fixed ticks, with END lasting one tick before the
 * strip counts as at rest. The cells never change places: when the strip has come down by a cell
 * it is lifted again and each picture passes to the cell below, so that the run looks endless.
 * StopSpin only notes the wish, and the next two wraps bring the symbol in before the slowing down
 * begins.
 */
#include "games/arcade/common/lamp_ring/panel/reel_ctrl.h"

#include <algorithm>

REGISTER_COMPONENT(lamp_ring::ReelCtrl)

namespace lamp_ring {

void ReelCtrl::onCreate() {
  constexpr size_t kStrip = 100;
  m_vecView = {anySymbolBut(0, 0)};
  // The strip is read as a ring, so its last symbol must differ from its first as well as from the
  // one before.
  while (m_vecView.size() < kStrip)
    m_vecView.push_back(anySymbolBut(m_vecView.back(), m_vecView.size() == kStrip - 1 ? m_vecView[0] : 0));
  _setReelName();
  clear();
}

int ReelCtrl::anySymbolBut(int one, int other) const {
  // Two different exclusions need a third symbol, or this would not end. Symbols count from 1, so
  // a 0 excludes nothing.
  while (true)
    if (const int symbol = Random::global().range(1, int(m_vecPicture.size()) + 1); symbol != one && symbol != other)
      return symbol;
}

void ReelCtrl::clear() {
  m_sStu = NONE;
  m_bDoStop = false;
  m_fY = m_fGridHight;
  object().setPos({object().pos().x, m_fY});
}

void ReelCtrl::StartSpin() {
  if (m_sStu != NONE) return;
  m_sStu = START;
  m_iDisIndex = 0;
  m_befTime = Clock::real();
}

void ReelCtrl::StopSpin(int stopIndex) {
  if (m_sStu != LOOP || m_bDoStop) return;
  m_bDoStop = true;
  m_iEndIndex = std::clamp(stopIndex, 1, int(m_vecPicture.size()));
  m_iChgPreSymbol = m_iChgNextSymbol = 0;
}

void ReelCtrl::onUpdate() {
  if (m_sStu == NONE || Clock::real() - m_befTime < m_fTime) return;
  m_befTime = Clock::real();
  if (m_sStu == START) {
    _moveReel(m_vecSt.at(m_iDisIndex));
    if (++m_iDisIndex == m_vecSt.size()) m_sStu = LOOP;
  } else if (m_sStu == LOOP && m_bDoStop && m_iChgNextSymbol) {
    m_sStu = STOPPING;
    m_iDisIndex = 0;
    m_bDoStop = false;
    m_bSlowDown = true;
  } else if (m_sStu == LOOP) {
    _moveReel(m_fLoop);
  } else if (m_sStu == STOPPING) {
    tickStopping();
  } else {
    m_sStu = NONE;
  }
  for (const Ref<Image>& cell : m_vecSptReel) cell->blur = m_sStu == LOOP ? 0.6f : 0;
}

// The last distance of the slowing down is repeated until the strip has come down a whole cell.
void ReelCtrl::tickStopping() {
  if (m_bSlowDown) {
    const bool isLast = ++m_iDisIndex >= m_vecStop.size();
    // The last step is cut to what is left, so the strip lands on zero exactly: from 10 with a
    // last distance of 4 it goes 6, 2, 0.
    _moveReel(isLast ? std::min(m_vecStop.back(), m_fY) : m_vecStop[m_iDisIndex - 1]);
    if (isLast && m_fY <= 0) m_bSlowDown = false, m_iDisIndex = 0;
    return;
  }
  if (m_iDisIndex < m_vecEnd.size()) _moveReel(m_vecEnd[m_iDisIndex++]);
  if (m_iDisIndex == m_vecEnd.size()) m_sStu = END;
}

void ReelCtrl::_moveReel(float distance) {
  // While stopping, the strip may go below zero without a wrap, which would change the pictures in
  // the middle of the shaking.
  if (m_fY <= 0 && m_sStu != STOPPING) advance();
  m_fY -= distance;
  // With a stop noted, the wrap comes before zero is passed: with a cell of 110 and steps of 32,
  // 46 goes to 14 and at once up to 124.
  if (m_bDoStop && !m_iChgNextSymbol && m_fY - distance <= 0) advance();
  // The stop symbol is now in the middle cell, and from here the slowing down has exactly one cell
  // to cover.
  if (m_bDoStop && m_iChgNextSymbol) m_fY = m_fGridHight;
  object().setPos({object().pos().x, m_fY});
}

void ReelCtrl::advance() {
  m_iReelIndex = (m_iReelIndex + 1) % m_vecView.size();
  m_fY += m_fGridHight;
  _setReelName();
}

// A stop's three symbols come in over two wraps, and leave over the first two of the next spin.
void ReelCtrl::_setReelName() {
  // The fourth is not painted. It enters at the top on the next wrap, so the symbol above the stop
  // must differ from it.
  int shown[4];
  for (size_t i = 0; i < std::size(shown); ++i) shown[i] = m_vecView[(m_iReelIndex + i) % m_vecView.size()];
  if (m_bDoStop && !m_iChgPreSymbol) {
    shown[1] = m_iChgPreSymbol = anySymbolBut(m_iEndIndex, shown[0]);
  } else if (m_bDoStop) {
    shown[0] = m_iChgPreSymbol;
    shown[1] = m_iEndIndex;
    shown[2] = m_iChgNextSymbol = anySymbolBut(m_iEndIndex, shown[3]);
  } else if (m_iEndIndex && m_iChgNextSymbol) {
    shown[0] = std::exchange(m_iEndIndex, 0);
    shown[1] = m_iChgNextSymbol;
  } else if (m_iChgNextSymbol) {
    shown[0] = std::exchange(m_iChgNextSymbol, 0);
  }
  for (size_t i = 0; i < m_vecSptReel.size(); ++i) m_vecSptReel[i]->picture = m_vecPicture[size_t(shown[i] - 1)];
}

}  // namespace lamp_ring
