#pragma once

#include "framework/kit/anim/tween_setting.h"

// Short words for rows of the tween sheet, and for jobs. Each shows its object at once, in the row's first pose.
namespace caldrith_machine {

// The routine steps its own line, so it ends even while something above the object is hidden.
Routine played(Ref<Object>, std::string_view row);
Routine playedOut(Ref<Object>, std::string_view row);  // and hidden

// On the object's own line, in place of what that plays. Below 1: without end.
void play(Ref<Object>, std::string_view row, int32_t counts = 1, Callback<void()> then = {});
void playOut(Ref<Object>, std::string_view row);

Routine stepped(std::unique_ptr<kit::TweenLine>);  // closes the line and runs it once

// Side by side with the caller, and no longer than their owner lives.
kit::PSJob beside(Ref<Thing> owner, Routine);
kit::PSJob later(int32_t ms, Callback<void()>);
Routine ended(std::vector<kit::PSJob>);

}  // namespace caldrith_machine
