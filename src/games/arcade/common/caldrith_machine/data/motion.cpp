/*
 * Runs rows of the tween sheet in two ways: as routines that step a line of their own, or on the
 * object's MonoTweenLine. The rest starts jobs beside the caller and waits for them.
 */
#include "games/arcade/common/caldrith_machine/data/motion.h"

namespace caldrith_machine {
namespace {

// The routine owns the line, which so lives as long as the motion. Stepping comes before the
// question, so a line that is over after its first step costs no frame.
Routine toItsEnd(std::unique_ptr<kit::TweenLine> line, Ref<Object> thenHidden) {
  for (line->Update(Clock::dt()); line->isPlaying(); line->Update(Clock::dt())) co_await frame();
  if (thenHidden) thenHidden->setActive(false);
}

std::unique_ptr<kit::TweenLine> begun(Ref<Object> object, std::string_view row) {
  auto line = std::make_unique<kit::TweenLine>();
  object->setActive(true);
  kit::TweenLineSetting::Play(*line, row, object);
  return line;
}

}  // namespace

// begun() is evaluated as an argument, so the object is shown and its row started in the call,
// even if the routine is awaited later.
Routine played(Ref<Object> object, std::string_view row) { return toItsEnd(begun(object, row), {}); }

Routine playedOut(Ref<Object> object, std::string_view row) { return toItsEnd(begun(object, row), object); }

void play(Ref<Object> object, std::string_view row, int32_t counts, Callback<void()> then) {
  object->setActive(true);
  kit::MonoTweenLine::of(object).Play(row, std::move(then), counts);
}

void playOut(Ref<Object> object, std::string_view row) {
  play(object, row, 1, {object.get(), [object] { object->setActive(false); }});
}

Routine stepped(std::unique_ptr<kit::TweenLine> line) {
  line->PushEnd();
  line->Start();
  return toItsEnd(std::move(line), {});
}

kit::PSJob beside(Ref<Thing> owner, Routine routine) { return kit::PSJob::AddJob(owner, std::move(routine)); }

kit::PSJob later(int32_t ms, Callback<void()> toDo) {
  return kit::PSJob::AddJob(kit::delayAction(ms, std::move(toDo)));
}

// Polls once a frame; with no jobs, or none running, it ends without waiting.
Routine ended(std::vector<kit::PSJob> jobs) {
  while (std::ranges::any_of(jobs, &kit::PSJob::running)) co_await frame();
}

}  // namespace caldrith_machine
