#pragma once

#include "engine/core/callback.h"

namespace fish {

// A state and the one before it. The entry action runs at every transition, also at one into the same state.
template <class StateEnum>
struct BD2Plus_StateMachine {
  StateEnum Current{}, Last{};
  eng::Callback<void()> OnEntryAction;

  void Transition(StateEnum state) {
    Last = Current;
    Current = state;
    if (OnEntryAction) OnEntryAction();
  }
};

}  // namespace fish
