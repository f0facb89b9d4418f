/*
 * Moves one reel by a fixed step at a time. While it spins, onFixed slides the object down. After
 * each symbol's height the bottom entry of m_vecNowShow is dropped, a new one joins at the top and
 * the object jumps back by that height, so the strip seems endless. Stop only queues the result;
 * m_Status then leads through overshoot and return to rest, with m_StoppingCB called once the
 * result is in the window and m_CB at the end. Clear breaks this off without either call.
 */
#include "games/slots/common/reels/reel_ctrl.h"

REGISTER_COMPONENT(Slot_ReelCtrl)
REGISTER_COMPONENT(Slot_PlainReel)

Slot_PlainReel::Slot_PlainReel() {
  m_fPerMovDis = 35, m_fPreSpeedMovDis = 70;
  m_fPerStopMovDis = 20, m_fStopOverY = 50;
  m_fPerReturenMovDis = 5, m_fFilpOverY = 0, m_fPerFlipMovDis = 0;
  m_vecReelChain = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 2, 4, 6, 8, 10, 1, 3, 5, 7, 9, 11};
  m_vecFirstShow = {10, 9, 8};
}

void Slot_ReelCtrl::onCreate() {
  m_fRestY = object().pos().y;
  m_vecNowShow.resize(m_arrSymbolCtrl.size());
  // The field is emptied first, because SetReelChain ignores a strip equal to the one it has and
  // would then pick no random start.
  SetReelChain(std::exchange(m_vecReelChain, {}));
}

void Slot_ReelCtrl::onStart() {
  if (!m_bHasFace && int(m_vecFirstShow.size()) == rows()) SetReelShowNow(m_vecFirstShow);
}

Slot_SymbolCtrl& Slot_ReelCtrl::cell(int row) const { return *m_arrSymbolCtrl.at(size_t(rows() - row)); }

void Slot_ReelCtrl::SetReelChain(slot::Strip strip) {
  if (strip.empty() || strip == m_vecReelChain) return;  // what is on show goes on into the same one
  m_vecReelChain = std::move(strip);
  m_iChainIndex = Random::global().range(0, int32_t(m_vecReelChain.size()));
}

uint8_t Slot_ReelCtrl::ofStrip(int fromNext) const {
  const int n = int(m_vecReelChain.size());
  // Adding n before the second remainder keeps the index from being negative: with 23 symbols,
  // index 0 and fromNext -2 give -2, then 21.
  return n == 0 ? 0 : m_vecReelChain[size_t(((m_iChainIndex + fromNext) % n + n) % n)];
}

void Slot_ReelCtrl::SetReelShowNow(const Column& column) {
  if (isMoving()) return log::write(log::Debug, "Status not NONE and not END, return!!");
  m_bHasFace = true;
  m_vecNowShow.front() = {ofStrip(-2)};
  for (int i = 0; i < rows() && i < int(column.size()); ++i)
    m_vecNowShow[size_t(i) + 1] = {column[size_t(i)], rows() - 1 - i};
  m_vecNowShow.back() = {ofStrip(-1)};
  _UpdateShow();
}

void Slot_ReelCtrl::Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column& column) {
  if (m_Status != SPIN) return;
  m_CB = std::move(CB);
  m_StoppingCB = std::move(StoppingCB);
  // Symbols of the old face that are still on the reel lose their rows, so that only the coming
  // result is dressed with rows.
  for (Entry& shown : m_vecNowShow) shown.row = kOfStrip;
  if (leadIn)
    for (const uint8_t symbol : leadIn()) m_queResult.push_back({symbol});
  // The column runs from the bottom up, which is the order of entering: three symbols get the rows
  // 2, 1, 0.
  for (int row = int(column.size()); const uint8_t symbol : column) m_queResult.push_back({symbol, --row});
  m_bShowResultOK = false;
  m_Status = STOP;
}

void Slot_ReelCtrl::Clear() {
  m_Status = NONE;
  m_bSpeed = false;
  m_queResult.clear();
  moveTo(0);
  blur(0);
}

void Slot_ReelCtrl::onFixed() {
  const bool settles = m_fPerFlipMovDis > 0, isSlow = m_bSpeed && settles;
  switch (m_Status) {
    case SPIN:
      return _SpinReel();
    case STOP:
      _SpinReel();
      if (!m_bShowResultOK) return;
      blur(0);
      m_Status = STOPPING;
      if (m_StoppingCB) m_StoppingCB();
      return;
    case STOPPING:
      moveTo(m_fOffset - (isSlow ? m_fFilpOverY_Slow : m_fPerStopMovDis));
      if (m_fOffset <= -(isSlow ? m_fStopOverY_Slow : m_fStopOverY)) m_Status = RETURN;
      return;
    case RETURN:
      // With the steps of Slot_ReelCtrl, -42 goes to -30, -18, -6, 6 and 18, which is past 9.
      // Settling then takes 4, 5, 6 and 7 units: 14, 9, 3 and -4, which rest() sets to 0.
      moveTo(m_fOffset + (isSlow ? m_fFilpOverY_Slow : m_fPerReturenMovDis));
      if (m_fOffset < m_fFilpOverY) return;
      if (!settles) return rest();
      m_fSettleStep = m_fPerFlipMovDis;
      m_Status = BACK;
      return;
    case BACK:
      moveTo(m_fOffset - (isSlow ? m_fPerFlipMovDis_Slow : m_fSettleStep++));
      if (m_fOffset <= 0) rest();
      return;
    default:
      return;
  }
}

void Slot_ReelCtrl::rest() {
  moveTo(0);
  // END comes before the call, so that m_CB may already show a face or start the next spin.
  m_Status = END;
  if (m_CB) m_CB();
}

void Slot_ReelCtrl::_SpinReel() {
  const float step = m_bSpeed ? m_fPreSpeedMovDis : m_fPerMovDis;
  float offset = m_fOffset - step;
  if (offset <= -m_fSymbolHigh) {
    _UpdateReel();
    // One symbol at most is taken in for each step, so a step must not be longer than
    // m_fSymbolHigh, or the offset would run away.
    offset += m_fSymbolHigh;
  }
  moveTo(offset);
  blur(step);
}

// The result is in its rows once a symbol of the strip has followed it.
void Slot_ReelCtrl::_UpdateReel() {
  m_vecNowShow.pop_front();
  if (m_queResult.empty()) {
    m_vecNowShow.push_back({ofStrip(0)});
    if (!m_vecReelChain.empty()) m_iChainIndex = (m_iChainIndex + 1) % int(m_vecReelChain.size());
    m_bShowResultOK = m_Status == STOP;
  } else {
    m_vecNowShow.push_back(m_queResult.front());
    m_queResult.pop_front();
  }
  _UpdateShow();
  advanced();
}

void Slot_ReelCtrl::_UpdateShow() {
  if (!dress) return;
  for (size_t k = 0; k < m_vecNowShow.size(); ++k)
    dress(*m_arrSymbolCtrl[k], m_vecNowShow[k].symbol, m_vecNowShow[k].row);
}

void Slot_ReelCtrl::moveTo(float offset) {
  m_fOffset = offset;
  const Vec3 at = object().pos();
  object().setPos({at.x, m_fRestY + offset, at.z});
}

void Slot_ReelCtrl::blur(float units) {
  for (const Ref<Slot_SymbolCtrl>& place : m_arrSymbolCtrl) place->setBlur(units);
}
