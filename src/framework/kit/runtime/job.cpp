#include "framework/kit/runtime/job.h"

#include <optional>

#include "engine/core/world.h"
#include "framework/kit/runtime/game.h"

namespace kit {
namespace {

constexpr int64_t kTicksPerMs = 10000;

Routine waitForTicks(int64_t deadline, Callback<void()> then) {
  while (Clock::steadyTicks() < deadline) co_await frame();
  if (then) then();
}

// The engine's waits, for routines that the engine does not step.
Callback<bool()> endOf(Wait& wait) {
  if (wait.kind == Wait::Until) return std::move(wait.ready);
  if (wait.kind == Wait::Seconds) return [end = Clock::now() + wait.secs] { return Clock::now() >= end; };
  if (wait.kind == Wait::RealSeconds) return [end = Clock::real() + wait.secs] { return Clock::real() >= end; };
  return {};
}

}  // namespace

struct PSJob::Body {
  std::vector<Routine> stack;
  Callback<void()> finished;
  Callback<bool()> ready;
  std::optional<Ref<Thing>> owner;
};

PSJob::PSJob(Routine routine, Callback<void()> finished) : m_body(std::make_shared<Body>()) {
  if (!routine) throw Error("a job needs a routine");
  m_body->stack.push_back(std::move(routine));
  m_body->finished = std::move(finished);
}

bool PSJob::running() const { return m_body && !m_body->stack.empty() && (!m_body->owner || *m_body->owner); }

bool PSJob::MoveNext() {
  if (!running()) return false;
  const auto body = m_body;  // the step may drop the last holder
  if (body->ready && !body->ready()) return true;
  body->ready = {};
  if (Wait* wait = body->stack.back().step()) {
    if (wait->kind == Wait::Child)
      body->stack.push_back(std::move(wait->child));
    else
      body->ready = endOf(*wait);
    return true;
  }
  body->stack.pop_back();
  if (body->stack.empty() && body->finished) std::exchange(body->finished, {})();
  return true;
}

PSJob PSJob::list(PSJob job, bool beRightNow) {
  JobList& jobs = Game::current().jobs;
  if (beRightNow) job.MoveNext();
  jobs.active.push_back(job);
  return job;
}

PSJob PSJob::AddJob(Routine routine, bool beRightNow, Callback<void()> finished) {
  return list(PSJob(std::move(routine), std::move(finished)), beRightNow);
}

PSJob PSJob::AddJob(Ref<Thing> owner, Routine routine, bool beRightNow, Callback<void()> finished) {
  PSJob job(std::move(routine), std::move(finished));
  job.m_body->owner = owner;
  return list(job, beRightNow);
}

void PSJob::RemoveJob(const PSJob& job) {
  if (const auto game = Game::find()) std::erase(game->jobs.active, PSJob(job));
}

void PSJob::RemoveAllJob() {
  Game& game = Game::current();
  game.jobs.active.clear();
  if (!game.options.removeAllEndsPass) return;
  game.jobs.removeAllAsked = true;
  game.jobs.working.clear();
}

int32_t PSJob::jobCounts() { return int32_t(Game::current().jobs.active.size()); }

void PSJob::UpdateJobs() {
  JobList& jobs = Game::current().jobs;
  jobs.working = jobs.active;
  for (size_t i = 0; i < jobs.working.size(); ++i) {
    PSJob job = jobs.working[i];
    bool runs = false;
    attempt(&Game::current(), "job", [&] { runs = job.MoveNext(); });
    if (!runs) std::erase(jobs.active, job);
  }
  jobs.working.clear();
  if (std::exchange(jobs.removeAllAsked, false)) jobs.active.clear();
}

Routine waitTime(int32_t ms) { return delayAction(ms, {}); }

Routine delayAction(int32_t ms, Callback<void()> toDo) {
  return waitForTicks(Clock::steadyTicks() + ms * kTicksPerMs, std::move(toDo));
}

}  // namespace kit
