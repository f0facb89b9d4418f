#pragma once

#include "engine/engine.h"

// The lamps of the nine lines, a pair for each, left and right of the window. A lamp has the children "Normal" and
// "HighLighted".
class FaLampMgr : public Component {
 public:
  enum LampStatus : uint8_t { Hide, Normal, HighLighted };

  std::vector<Ref<Object>> m_arrLeft, m_arrRight;
  float m_fFlashTime = 0.5f;  // that they are lit, and then dark

  void Clear(LampStatus);                        // all of them, and no flash
  size_t SetLampShow(LampStatus, size_t index);  // it goes round; the answer is the pair's
  void SetLampHighLightedFlash(std::vector<size_t> pairs);

  FIELDS(m_arrLeft, m_arrRight, m_fFlashTime)

 protected:
  void onCreate() override { Clear(Normal); }

 private:
  void SetAllLampShow(LampStatus);
  Routine flash(std::vector<size_t> pairs);
};
