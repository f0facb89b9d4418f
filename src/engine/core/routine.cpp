#include "engine/core/routine.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/state.h"

namespace eng {

namespace {
constexpr double kLittle = 1e-6;  // sums of frames reach a whole second a hair early
constexpr double kLongWait = 20;  // seconds on one condition before the log tells
}  // namespace

Wait* Routine::step() {
  if (!m_frame || m_frame.done()) return nullptr;
  m_frame.resume();
  if (std::exception_ptr error = std::exchange(m_frame.promise().error, nullptr)) std::rethrow_exception(error);
  return m_frame.done() ? nullptr : &m_frame.promise().wait;
}

bool Run::running() const {
  const auto& tasks = World::it().tasks;
  const auto it = tasks.find(m_id);
  return it != tasks.end() && !it->second->over;
}

void Run::stop() {
  auto& tasks = World::it().tasks;
  if (const auto it = tasks.find(m_id); it != tasks.end()) World::it().stop(*std::shared_ptr<Task>(it->second));
}

Run::operator Wait() const {
  return until([run = *this] { return !run.running(); });
}

Run Component::start(Routine body) {
  World& w = World::it();
  if (!m_object || !m_object->active()) {
    log::write(log::Warning, "no routine can start on " + typeName(typeid(*this)) +
                                 " while its object is inactive: " + (m_object ? m_object->path() : "none"));
    return {};
  }
  auto task = std::make_shared<Task>();
  task->id = w.nextId++;
  task->owner = this;
  task->stack.push_back(std::move(body));
  w.tasks[task->id] = task;
  ++m_routines;
  w.advance(task);
  return Run(task->id);
}

void Component::stopAll() { World::it().stopAll(*this); }

void World::stop(Task& task) {
  if (task.over) return;
  task.over = true;
  --task.owner->m_routines;
  if (!task.running) task.stack.clear();  // else its own step clears it
  tasks.erase(task.id);
}

void World::stopAll(Component& owner) {
  if (owner.m_routines == 0) return;
  std::vector<std::shared_ptr<Task>> its;
  for (const auto& [id, task] : tasks)
    if (task->owner == &owner) its.push_back(task);
  for (const auto& task : its) stop(*task);
}

// Runs the task to its next wait. An error in a nested routine ends all that wait for it.
void World::advance(const std::shared_ptr<Task>& task) {
  const Ref<Component> owner = task->owner;
  task->running = true;
  const bool sound = attempt(task->owner, "routine", [&] {
    while (!task->stack.empty()) {
      Wait* wait = task->stack.back().step();
      if (task->over) return;
      if (!wait) {
        task->stack.pop_back();
      } else if (wait->kind == Wait::Child) {
        Routine child = std::move(wait->child);  // first: push_back may move what `wait` lies in
        task->stack.push_back(std::move(child));
      } else {
        task->wait = std::move(*wait);
        return;
      }
    }
  });
  task->running = false;
  if (task->over) {
    task->stack.clear();
  } else if (!sound || task->stack.empty()) {
    stop(*task);
  } else {
    task->frame = Clock::frame();
    task->step = fixedSteps;
    task->began = Clock::real();
    task->told = false;
    task->due = task->wait.secs + (task->wait.kind == Wait::RealSeconds ? Clock::real() : Clock::now());
    waiting.push_back(task);
  }
}

bool World::isDue(Task& t, Phase phase) {
  switch (t.wait.kind) {
    case Wait::FixedStep:
      return phase == AtFixed && t.step < fixedSteps;
    case Wait::EndOfFrame:
      return phase == AtEnd;
    default:
      break;
  }
  if (phase != AtUpdate || t.frame == Clock::frame()) return false;
  switch (t.wait.kind) {
    case Wait::Seconds:
      return Clock::now() >= t.due - kLittle;
    case Wait::RealSeconds:
      return Clock::real() >= t.due - kLittle;
    case Wait::Until: {
      bool ready = false;
      t.running = true;  // the question may stop the routine that asks it
      const bool sound = attempt(t.owner, "wait", [&] { ready = t.wait.ready(); });
      t.running = false;
      if (t.over) {
        t.stack.clear();
        return false;
      }
      if (!sound) {
        stop(t);
        return false;
      }
      if (!ready && !t.told && Clock::real() - t.began > kLongWait) {
        t.told = true;
        log::write(log::Debug, "a routine of " + typeName(typeid(*t.owner)) +
                                   " waits for more than 20 s: " + t.owner->object().path());
      }
      return ready;
    }
    default:
      return true;
  }
}

void World::runRoutines(Phase phase) {
  const auto now = std::exchange(waiting, {});
  std::vector<std::shared_ptr<Task>> still;
  still.reserve(now.size());
  for (const auto& task : now) {
    if (task->over) continue;
    if (isDue(*task, phase))
      advance(task);
    else if (!task->over)
      still.push_back(task);
  }
  still.insert(still.end(), waiting.begin(), waiting.end());  // those whose next wait began in this pass
  waiting = std::move(still);
}

void Component::invoke(Callback<void()> call, double delay, double every) {
  World& w = World::it();
  w.calls.push_back(std::make_shared<DelayedCall>(
      DelayedCall{this, std::move(call), Clock::now() + delay, every, Clock::frame(), w.nextId++}));
  ++m_calls;
}

void Component::cancelInvoke(const Callback<void()>& call) {
  for (const auto& c : World::it().calls) {
    if (c->over || c->owner != this || !(c->call == call)) continue;
    c->over = true;
    --m_calls;
  }
}

void Component::cancelInvokes() { World::it().dropCalls(*this); }

bool Component::isInvoking(const Callback<void()>& call) const {
  const auto& all = World::it().calls;
  return std::any_of(all.begin(), all.end(),
                     [&](const auto& c) { return !c->over && c->owner == this && c->call == call; });
}

void World::dropCalls(Component& owner) {
  if (owner.m_calls == 0) return;
  for (const auto& c : calls)
    if (c->owner == &owner) c->over = true;
  owner.m_calls = 0;
}

void World::runCalls() {
  std::vector<std::shared_ptr<DelayedCall>> due;
  for (const auto& c : calls)
    if (!c->over && c->frame != Clock::frame() && Clock::now() >= c->due - kLittle) due.push_back(c);
  std::stable_sort(due.begin(), due.end(), [](const auto& a, const auto& b) { return a->due < b->due; });
  for (const auto& c : due) {
    while (!c->over && Clock::now() >= c->due - kLittle) {
      if (c->every > 0) {
        c->due += c->every;
      } else {
        c->over = true;
        --c->owner->m_calls;
      }
      attempt(c->owner, "delayed call", [&] { c->call(); });
    }
  }
  std::erase_if(calls, [](const auto& c) { return c->over; });
}

}  // namespace eng
