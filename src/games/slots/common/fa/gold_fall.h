#pragma once

#include "engine/engine.h"

class FaWheelMgr;

// The gold that falls down a reel: an ingot appears on a gold fa, rises to the top, and on its way down turns cell
// after cell into a gold fa behind a white flash. An ingot's Animator has the states Appear and Fall.
class FaGoldFall : public Component {
 public:
  Ref<FaWheelMgr> WheelMgr;
  std::vector<Ref<Object>> m_arrIngot;  // by reel
  std::vector<Ref<Image>> m_arrWhite;   // by cell
  float m_fFrameRate = 60;              // at which the two states count their frames
  float m_fIngotUpY = 0, m_fUpTime = 0.4f;

  Routine ShowFaFall(std::vector<int> cells);  // at most one on each reel
  void Clear();

  FIELDS(WheelMgr, m_arrIngot, m_arrWhite, m_fFrameRate, m_fIngotUpY, m_fUpTime)

 private:
  Routine fall(int cell);
  Routine flash(int cell);
};
