/*
 * Slides a column of five images down in fixed steps and, at each full row, lifts it back while
 * the symbols move on one place. onUpdate() runs spin() until the stop symbols are used up, then
 * comeToRest() for the last row and the bounce. StartSpin() resets the stop symbols to kFromStrip,
 * so setStopSymbols() has to come after it; StopSpin() takes effect at the next row.
 */
#include "games/slots/common/column/reel.h"

#include <algorithm>

REGISTER_COMPONENT(ColumnReel)

void ColumnReel::show(pX_UImageCorrect& cell, const Ref<Picture>& picture) {
  cell.show(picture);
  cell.image().setEnabled(bool(picture));  // without one it would be a plain box
}

void ColumnReel::show(Place place, int32_t symbol) {
  m_symbols[place] = symbol;
  show(*m_vecImgCorrect[place], pictureOf(symbol));
}

void ColumnReel::onCreate() {
  m_v3PosOri = object().pos();
  m_fNowY = m_v3PosOri.y;
}

void ColumnReel::StartSpin() {
  m_fScrollDis = m_fScrollDisNor;
  m_iDisIndex = 0;
  m_fTime = 0;
  m_bRevStop = m_bCanShake = m_bIsStop = false;
  m_iEndChangeTimes = m_vecStopSymbol.size();
  std::ranges::fill(m_vecStopSymbol, kFromStrip);
  setEnabled(true);
}

void ColumnReel::setStopSymbols(int32_t top, int32_t middle, int32_t bottom) {
  std::ranges::copy(std::array{top, middle, bottom}, m_vecStopSymbol.begin());
}

void ColumnReel::StopSpinNow() {
  if (m_fScrollDisLis_forceStop > 0) m_fScrollDis = m_fScrollDisLis_forceStop;
  StopSpin();
}

void ColumnReel::fill() {
  // It takes five rounds for the first symbol to get from Above to Below. The limit also ends the
  // loop when the strip is empty and due() keeps giving kFromStrip.
  for (int i = 0; i < kPlaces && symbolAt(Below) == kFromStrip; ++i) moveSymbolsDown(), feed();
}

void ColumnReel::onUpdate() {
  m_fTime += Clock::dt();
  if (m_fTime <= m_fScrollTime) return;
  m_fTime = 0;  // a slow frame slows the reel, it never jumps
  if (m_iEndChangeTimes == 0)
    comeToRest();
  else
    spin();
  object().setPos({m_v3PosOri.x, m_fNowY, m_v3PosOri.z});
}

bool ColumnReel::passesRow() {
  m_fNowY -= m_fScrollDis;
  return m_fNowY < m_v3PosOri.y - m_fScrollY;
}

void ColumnReel::spin() {
  if (!passesRow()) return;
  // The overshoot is kept: with steps of 52 and rows of 130, the third step is 156 down and the
  // column goes on from 26.
  m_fNowY += m_fScrollY;
  blur(m_fScrollDis < m_fScrollDisNor ? 0.5f : 1);
  moveSymbolsDown();
  // Taken from the back, bottom first, so that the later ones push each down to its own row.
  const int32_t symbol = m_bRevStop ? m_vecStopSymbol[--m_iEndChangeTimes] : kFromStrip;
  if (symbol == kFromStrip)
    feed();
  else
    show(Above, symbol);
  if (m_iEndChangeTimes == 0 && cbShake) cbShake();
}

void ColumnReel::comeToRest() {
  if (!m_bCanShake) {
    if (!passesRow()) return;
    m_fNowY = m_v3PosOri.y - m_fShakeFirst;
    m_bCanShake = true;
    blur(0);
    moveSymbolsDown();
    land();
    if (cbBounce) cbBounce();
    return;
  }
  // With the default values the column starts 14 below its place, sinks by 16 to 30, then climbs
  // by 30 to 0.
  if (m_iDisIndex < m_vecfShakeDis.size()) m_fNowY -= m_vecfShakeDis[m_iDisIndex++];
  if (m_iDisIndex < m_vecfShakeDis.size()) return;
  m_fNowY = m_v3PosOri.y;
  m_bIsStop = true;
  setEnabled(false);
  if (cbStop) cbStop();
}

// Pictures move along with their symbols: one that came in golden stays so.
void ColumnReel::moveSymbolsDown() {
  // From the bottom up, or the symbol of Above would be copied into all the places.
  for (size_t place = Below; place > Above; --place) {
    m_symbols[place] = m_symbols[place - 1];
    show(*m_vecImgCorrect[place], m_vecImgCorrect[place - 1]->image().picture);
  }
}

void ColumnReel::feed() {
  show(Above, strip().due());
  strip().goTo(strip().index + 1);
}

void ColumnReel::blur(float amount) {
  for (const Ref<pX_UImageCorrect>& cell : m_vecImgCorrect) cell->image().blur = amount;
}
