/*
 * Turns the steps of the motion script into what the reel's cells show. Each frame takes a
 * distance from the script, moves the ring by it and shifts the whole object within one symbol's
 * height, while the ring tells which symbols the cells get. Spin comes first, then one Stop with
 * the result; a Stop on a resting reel, or a second one, is ignored.
 */
#include "games/slots/sorvil/reel_ctl.h"

#include "games/slots/sorvil/rules/protocol.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::ReelCtl)

void ReelCtl::onCreate() {
  m_restY = object().pos().y;
  SetReelChain({SYMBOL_9, SYMBOL_10, SYMBOL_J, SYMBOL_Q, SYMBOL_K, SYMBOL_A});
}

void ReelCtl::SetReelChain(slot::Strip strip) {
  if (strip.empty()) return;
  m_ring.InitRing(strip, int64_t(m_blockHeight * SCALE_VALUE), int(m_symbol.size()),
                  Random::global().range(0, int32_t(strip.size())));
  _UpdateShow();
}

void ReelCtl::SetReelShowNow(const Column& column) {
  if (isMoving()) return;
  m_ring.ClearOverrideValueNow();
  // Cell 0 lies above the window, so the top row is one further. The column runs from the bottom
  // up and is turned round.
  m_ring.SetOverrideValue(m_ring.index() + 1, {column.rbegin(), column.rend()});
  _UpdateShow();
}

void ReelCtl::Spin() {
  m_ring.ClearOverrideValue();
  m_ringBeginCursor = m_ring.viewCursor();
  m_resultSymbolID.clear();
  m_moveScript.Play(m_tuning, m_ring.blockHeight());
}

void ReelCtl::Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column& column) {
  if (!isMoving() || !m_resultSymbolID.empty()) return;
  m_stoped = std::move(CB);
  m_landed = std::move(StoppingCB);
  m_resultSymbolID.assign(column.rbegin(), column.rend());
  m_moveScript.Stop();
}

void ReelCtl::SpeedUp(bool isHandup) {
  if (isHandup) m_moveScript.Handup();
}

void ReelCtl::Clear() {
  // A new script stands at its end, so the reel counts as resting and neither callback of Stop is
  // run.
  m_moveScript = {};
  move(-m_ring.cursorModBlockHeight());
  blur(0);
}

void ReelCtl::onUpdate() {
  constexpr int kAbove = 2;  // the result waits above the window, its lowest symbol in the first cell
  if (!isMoving()) return;
  move(-m_moveScript.step(std::min(Clock::dt(), maxDeltaSafeTime)));
  if (const auto at = m_moveScript.takeOverridePos()) {
    // With the first cell at ring index 20 the three results go to 18, 19 and 20. Three symbols
    // later the index is 17, and they fill cells 1 to 3, the window.
    m_ring.SetOverrideValue(m_ring.CursorPosToIndex(m_ringBeginCursor - *at) - kAbove, m_resultSymbolID);
    _UpdateShow();
  }
  blur(m_moveScript.speed() * Clock::fixedDt);
  if (m_moveScript.takeLanding() && m_landed) m_landed();
  if (!isMoving() && m_stoped) std::exchange(m_stoped, {})();
}

void ReelCtl::move(int64_t by) {
  const int before = m_ring.index();
  m_ring.move(by);
  const Vec3 at = object().pos();
  // On the way down the remainder jumps from about 0 to nearly a full height just as the index
  // falls by one, so the object's jump up and the symbols' shift down cancel out.
  object().setPos({at.x, m_restY + float(m_ring.cursorModBlockHeight()) / SCALE_VALUE, at.z});
  if (m_ring.index() != before) _UpdateShow();
}

void ReelCtl::_UpdateShow() {
  if (!dress) return;
  for (int k = 0; k < int(m_symbol.size()); ++k) {
    const Ring::Value shown = m_ring.getViewValue(k);
    dress(*m_symbol[m_symbol.size() - 1 - size_t(k)], shown.symbol,
          shown.row == Ring::NULL_VALUE ? kOfStrip : shown.row);
  }
}

void ReelCtl::blur(float units) {
  for (const Ref<Slot_SymbolCtrl>& place : m_symbol) place->setBlur(units);
}

}  // namespace Sorvil
