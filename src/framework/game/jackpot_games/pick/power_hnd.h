#pragma once

#include "engine/engine.h"

// The filling of the goal bar. A line carries its upper edge, and the clip through which it is seen follows the line.
class QMR_PowerHnd : public Component {
 public:
  void setPowerPos(float Goal);
  void setPowerTo(float Goal);  // dropped while it moves
  void clear() { setPowerPos(m_twPos->to.y); }
  float height() const { return m_twPos->object().pos().y; }

  Ref<Panel> m_pnlPowerAni;
  Ref<MoveTween> m_twPos;  // of the line
  FIELDS(m_pnlPowerAni, m_twPos)

 protected:
  void onLate() override { m_pnlPowerAni->clipOffset.y = height(); }
};
