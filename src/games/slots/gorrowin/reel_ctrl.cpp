/*
 * Makes five places look like an endless strip: the reel sinks by fixed steps, and after one
 * symbol's height it jumps back to 0 while the entries move down a place. Stop queues the result,
 * which enters at the top and sinks to the middle; then the reel dips, comes back and calls m_CB.
 * Stop does nothing unless Spin came before it.
 */
#include "games/slots/gorrowin/reel_ctrl.h"

#include "games/slots/gorrowin/pulse.h"
#include "games/slots/gorrowin/rules/records.h"

REGISTER_COMPONENT(GR_ReelCtrl)

static bool areOfAKind(uint8_t a, uint8_t b) { return (a == GR_Protocol::SPACE) == (b == GR_Protocol::SPACE); }

void GR_ReelCtrl::onCreate() { Clear(); }

void GR_ReelCtrl::SetReelChain(slot::Strip strip) {
  if (strip.empty() || strip == m_vecReelChain) return;  // what is on show goes on into the same one
  m_vecReelChain = std::move(strip);
  m_iChainIndex = Random::global().range(0, int32_t(m_vecReelChain.size()));
  // If the top place and the next entry are both symbols or both blanks, one entry is skipped to
  // keep them taking turns.
  if (areOfAKind(m_vecNowShow.back(), ofStrip(0))) ++m_iChainIndex;
}

uint8_t GR_ReelCtrl::ofStrip(int fromNext) const {
  const int n = int(m_vecReelChain.size());
  // The remainder of a negative number is negative in C++, hence the second one: with n = 20, -5
  // gives -5, then 15.
  return m_vecReelChain[size_t(((m_iChainIndex + fromNext) % n + n) % n)];
}

void GR_ReelCtrl::SetReelShowNow(const Column& column) {
  if (isMoving()) return log::write(log::Debug, "Status not NONE, return!!");
  // The result stands in for entry -3, which on an alternating strip is of the other kind than
  // entry 0. If the kinds match, moving on by one puts that right.
  if (areOfAKind(column.at(0), ofStrip(0))) ++m_iChainIndex;
  m_vecNowShow =
      m_bRespin ? m_arrRespinShow : std::deque<uint8_t>{ofStrip(-5), ofStrip(-4), column[0], ofStrip(-2), ofStrip(-1)};
  _UpdateShow();
}

void GR_ReelCtrl::Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column& column) {
  if (m_Status != SPINNING) return;
  m_CB = std::move(CB);
  m_StoppingCB = std::move(StoppingCB);
  m_bRespin = std::exchange(m_bRepeats, false);
  m_bFirstGetResult = !m_bRespin;
  m_queResult = m_bRespin ? m_arrRespinShow : std::deque<uint8_t>{column.at(0)};
  m_iAfterResult = 0;
  m_bShowResultOK = false;
  m_Status = SHOW_RESULT_SYMBOL;
}

void GR_ReelCtrl::Clear() {
  m_Status = NONE;
  m_bSpeed = m_bRepeats = false;
  m_queResult.clear();
  moveTo(0);
  blur(0);
  gorrowin::endPulse(cell(0).object());
  if (m_sptSymbolAdd) gorrowin::endGlow(m_sptSymbolAdd);
}

void GR_ReelCtrl::onFixed() {
  switch (m_Status) {
    case NONE:
      return;
    case SPINNING:
      return spinStep();
    case SHOW_RESULT_SYMBOL:
      spinStep();
      if (!m_bShowResultOK) return;
      // A respin leaves this alone, so several in a row repeat the same five places.
      if (!m_bRespin) m_arrRespinShow = m_vecNowShow;
      blur(0);
      m_Status = STOPPING;
      m_StoppingCB();
      if (m_bSpeed) rest();
      return;
    case STOPPING:
      moveTo(m_fOffset - m_fPerStopMovDis);
      // With the default distances the dip takes 5 steps down and 10 back.
      if (m_fOffset <= -m_fStopOverY) m_Status = RETURNING;
      return;
    case RETURNING:
      moveTo(m_fOffset + m_fPerReturenMovDis);
      if (m_fOffset >= 0) rest();
  }
}

void GR_ReelCtrl::rest() {
  moveTo(0);
  // At rest before the callback, which may thus set the reel spinning again.
  m_Status = NONE;
  m_CB();
}

void GR_ReelCtrl::spinStep() {
  const float step = m_bSpeed ? m_fPreSpeedMovDis : m_fPerMovDis, offset = m_fOffset - step;
  blur(step * 1.5f);  // its symbols are lower than the usual ones
  // What goes beyond the height is dropped. By default a symbol takes five steps of 23.25, or two
  // of 47.5 when sped up.
  moveTo(offset > -m_fSymbolHigh ? offset : 0);
  if (offset > -m_fSymbolHigh) return;
  m_vecNowShow.pop_front();
  m_vecNowShow.push_back(nextEntry());
  m_iChainIndex %= int(m_vecReelChain.size());
  _UpdateShow();
}

// A result takes the place of the next entry of its own kind, symbol or blank.
uint8_t GR_ReelCtrl::nextEntry() {
  if (m_queResult.empty()) {
    // The result enters at place 4, so two more entries bring it to place 2.
    m_bShowResultOK = m_Status == SHOW_RESULT_SYMBOL && ++m_iAfterResult == int(kResult);
    ++m_iChainIndex;
    return ofStrip(-1);
  }
  const uint8_t result = m_queResult.front();
  if (std::exchange(m_bFirstGetResult, false)) {
    // If the entry that came in last is of the result's kind, one more strip entry goes between
    // them and the result stays queued for the next call.
    const bool waits = areOfAKind(result, ofStrip(-1));
    m_iChainIndex += waits ? 2 : 1;
    if (waits) return ofStrip(-2);
  }
  m_queResult.pop_front();
  // A respin's queue fills all five places, so its last entry completes the picture.
  m_bShowResultOK = m_bRespin && m_queResult.empty();
  return result;
}

void GR_ReelCtrl::_UpdateShow() {
  for (size_t i = 0; i < m_vecNowShow.size(); ++i)
    dress(*m_arrSymbolObj[i], m_vecNowShow[i], i == kResult && !isMoving() ? 0 : kOfStrip);
}

void GR_ReelCtrl::ShowWinEffect() {
  gorrowin::pulse(cell(0).object(), 1.2f);
  if (!m_sptSymbolAdd || !cell(0).image().picture) return;
  m_sptSymbolAdd->picture = cell(0).image().picture;
  m_sptSymbolAdd->nativeSize();
  gorrowin::glow(m_sptSymbolAdd, 0.5f, 2);
}

void GR_ReelCtrl::moveTo(float offset) { object().setPos({object().pos().x, m_fOffset = offset}); }

void GR_ReelCtrl::blur(float units) {
  for (const Ref<Slot_SymbolCtrl>& place : m_arrSymbolObj) place->setBlur(units);
}
