/*
 * Turns each phase of play into the state of the bar's buttons and lets routines wait for a press.
 * setSlotBtnStu changes the stored flags that a phase speaks of and then sends them all, so the
 * rest keep their last values. The waits go through offer, which shows the phase and returns the
 * callback that notes the press.
 */
#include "games/slots/common/column/btn_states.h"

#include "framework/game/bars/slot_bar.h"

REGISTER_COMPONENT(SlotBtnStates)

void SlotBtnStates::setSlotBtnStu(BtnState state) {
  switch (state) {
    case DISABLE:
    case WAIT_TO_SPIN:
    case WAIT_TO_STOP:
      // The bet can be changed only in WAIT_TO_SPIN, and not during auto spin.
      bPND = state != WAIT_TO_SPIN || m_bIsAutoSpin;
      bSpinD = state == DISABLE;
      bSpinA = bStartD = true;
      bStartA = false;
      bAutoA = m_bIsAutoSpin;
      break;
    case WAIT_TO_START:
    case START:
      bPND = bSpinD = bStartA = true;
      bSpinA = bAutoA = false;
      bStartD = state == START;
      break;
    case WAIT_TO_TAKE:
      break;
    case TAKE:
      if (m_bTakeHidesAuto) bAutoA = false;
      break;
    case SKIP:
      if (m_bSkipHidesStart) bStartD = true, bStartA = false;
      break;
    case InJpGame:
      bSpinD = bSpinA = true;
      bAutoA = false;
      break;
  }
  betsLocked(bPND);
  PX_SlotBar& bar = *m_SlotBar;
  bar.SetPositiveNegativeBtnsDisable(bPND);
  bar.SetSpinBtnDisable(bSpinD);
  bar.SetSpinBtnActive(bSpinA);
  bar.SetStartBtnDisable(bStartD);
  bar.SetStartBtnActive(bStartA);
  bar.SetAutoSpinBtnActive(bAutoA);
  // Take and Skip follow from the phase alone, so any other phase shuts them. In TAKE the button
  // still shows but is disabled.
  bar.SetTakeBtnDisable(state != WAIT_TO_TAKE);
  bar.SetTakeBtnActive(state == WAIT_TO_TAKE || state == TAKE);
  bar.SetTakeLightActive(state == WAIT_TO_TAKE);
  bar.SetSkipBtnDisable(state != SKIP);
  bar.SetSkipBtnActive(state == SKIP);
}

Callback<void()> SlotBtnStates::offer(BtnState state) {
  // A press left from an earlier wait would end this one at once.
  m_isPressed = false;
  setSlotBtnStu(state);
  return {this, [this] { m_isPressed = true; }};
}

Routine SlotBtnStates::waitForStart() {
  m_SlotBar->SetStartBtnClickedCB(offer(WAIT_TO_START));
  co_await until({this, [this] { return m_isPressed; }});
  setSlotBtnStu(START);
}

Routine SlotBtnStates::waitForTake() {
  m_SlotBar->SetTakeBtnClickedCB(offer(WAIT_TO_TAKE));
  co_await until({this, [this] { return m_isPressed; }});
  setSlotBtnStu(TAKE);
}

Routine SlotBtnStates::waitOrSkip(float secs) {
  m_SlotBar->SetSkipBtnClickedCB(offer(SKIP));
  // m_isPressed stays as it is for wasSkipped, and the bar stays in SKIP until the next phase is
  // set.
  co_await until({this, [this, end = Clock::now() + secs] { return m_isPressed || Clock::now() >= end; }});
}
