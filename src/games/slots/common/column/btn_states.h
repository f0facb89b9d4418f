#pragma once

#include "engine/engine.h"

class PX_SlotBar;

// Sets the slot bar's buttons for each phase of play, and waits for Start, Take and Skip. A phase leaves alone the
// buttons that it says nothing of.
class SlotBtnStates : public Component {
 public:
  ENUM(BtnState, int32_t, DISABLE, WAIT_TO_SPIN, WAIT_TO_STOP, WAIT_TO_START, START, WAIT_TO_TAKE, TAKE, SKIP, InJpGame)
  Ref<PX_SlotBar> m_SlotBar;
  bool m_bTakeHidesAuto = false, m_bSkipHidesStart = false;

  bool m_bIsAutoSpin = false;
  Event<bool> betsLocked;  // with each phase: for more bet buttons than the bar's

  void setSlotBtnStu(BtnState);
  bool showsAutoSpin() const { return bAutoA; }
  Routine waitForStart();
  Routine waitForTake();
  Routine waitOrSkip(float secs);
  bool wasSkipped() const { return m_isPressed; }  // the last of those waits

  FIELDS(m_SlotBar, m_bTakeHidesAuto, m_bSkipHidesStart)

 private:
  Callback<void()> offer(BtnState);
  bool bPND = true, bSpinD = true, bSpinA = true, bStartD = true, bStartA = false, bAutoA = false;
  bool m_isPressed = false;
};
