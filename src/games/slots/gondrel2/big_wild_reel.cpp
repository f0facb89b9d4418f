/*
 * Drives the strip by a small state machine in onFixed. SPIN wraps round at full speed; after
 * Stop() the present round is finished, a slower one follows, and then the strip runs down without
 * wrapping to its stop height, where BACK sets it exactly.
 */
#include "games/slots/gondrel2/big_wild_reel.h"

REGISTER_COMPONENT(Gondrel2_BigWildReel)

static float bigWildHeight(int StopType) { return -920 + 160 * float(StopType); }

void Gondrel2_BigWildReel::Stop(int StopType) {
  if (m_Status != SPIN) return;
  m_fStopPosition = bigWildHeight(StopType);
  m_Status = STOP;
}

void Gondrel2_BigWildReel::place(int StopType) {
  m_Status = END;
  moveTo(bigWildHeight(StopType));
}

void Gondrel2_BigWildReel::Clear() {
  m_Status = NONE;
  moveTo(0);
}

float Gondrel2_BigWildReel::slowStep(const std::vector<float>& table) {
  // Each entry serves about five steps, from entry 1 on, and the last one holds; the table must
  // not be empty.
  const size_t i = std::min(size_t(m_iSlowDown), table.size() - 1);
  m_iSlowDown += 0.2f;
  return m_fPerStopMovDis - table.at(i);
}

void Gondrel2_BigWildReel::onFixed() {
  if (!isMoving()) return;
  float y = object().pos().y;
  if (m_Status == BACK) {
    y = m_fStopPosition;
    m_Status = END;
  } else if (m_Status == STOPPINGSLOW) {
    y -= slowStep(m_arrSlowDown);
    if (y <= m_fStopPosition) {
      m_Status = BACK;
      lands();
    }
  } else {
    y -= m_Status == STOPPING ? slowStep(m_arrPerStopMoveDisSlowDown) : m_fPerMovDis;
    if (y <= -m_fSymbolHigh) {
      y += m_fSymbolHigh;
      m_iSlowDown = 1;
      if (m_Status != STOPPING) passes();
      if (m_Status != SPIN) m_Status = m_Status == STOP ? STOPPING : STOPPINGSLOW;
    }
  }
  moveTo(y);
}
