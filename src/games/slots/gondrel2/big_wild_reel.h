#pragma once

#include "engine/engine.h"

// The elephant's wild, three cells tall, on a strip of its own over the second reel. It moves its object down by
// fixed steps; at height 0 the wild is above the window.
class Gondrel2_BigWildReel : public Component {
 public:
  ENUM(Status, int32_t, NONE, WAIT, SPIN, STOP, STOPPING, STOPPINGSLOW, RETURN, BACK, END)

  float m_fPerMovDis = 50, m_fPerStopMovDis = 32;
  float m_fSymbolHigh = 140;                                      // the strip's period
  std::vector<float> m_arrPerStopMoveDisSlowDown, m_arrSlowDown;  // taken off the step: in the last round, and after it
  Event<> passes, lands;

  void Spin() { m_Status = SPIN; }
  void Stop(int StopType);  // only while it spins
  void place(int StopType);
  void Clear();  // back above the window
  bool isMoving() const { return m_Status != NONE && m_Status != END; }

  FIELDS(m_fPerMovDis, m_fPerStopMovDis, m_fSymbolHigh, m_arrPerStopMoveDisSlowDown, m_arrSlowDown)

 protected:
  void onFixed() override;

 private:
  float slowStep(const std::vector<float>& table);
  void moveTo(float y) { object().setPos({object().pos().x, y}); }

  Status m_Status = NONE;
  float m_fStopPosition = 0;
  float m_iSlowDown = 0;  // the place in a table
};
