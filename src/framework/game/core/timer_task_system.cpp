/*
 * Keeps two sets of tasks, one due by real milliseconds and one by a frame count, with ids from
 * one common pool. The public methods build a Task and add, remove or replace it. A new task waits
 * in `added` until run() moves it to `active`. Each update runs both sets, then frees the ids of
 * the tasks that have used up their count.
 */
#include "framework/game/core/timer_task_system.h"

#include <algorithm>

static double realMs() { return Clock::real() * 1000; }

static double inMs(float delay, PX_TimerTaskSystem::TimerUnit unit) {
  // Indexed by TimerUnit, so the order must match the enum: 5 Seconds are 5 * 1000 = 5000 ms.
  constexpr float kUnits[] = {1, 1000, 60 * 1000, 60 * 60 * 1000, 24 * 60 * 60 * 1000};
  if (unit >= PX_TimerTaskSystem::Millisecond && unit <= PX_TimerTaskSystem::Day) return double(delay * kUnits[unit]);
  log::write(log::Info, "Add Tssk Unit Type Error...");
  return double(delay);
}

static auto withId(int32_t id) {
  return [id](const auto& task) { return task.taskId == id; };
}

int32_t PX_TimerTaskSystem::newId() {
  // Skips ids still in use, which matters once the count has wrapped to 0.
  do taskId = taskId >= INT32_MAX - 1 ? 0 : taskId + 1;
  while (std::find(taskIdList.begin(), taskIdList.end(), taskId) != taskIdList.end());
  taskIdList.push_back(taskId);
  return taskId;
}

PX_TimerTaskSystem::Task PX_TimerTaskSystem::task(int32_t id, Callback<void()> callback, double now, double delay,
                                                  int32_t loopCount) {
  return {id, std::move(callback), now + delay, delay, loopCount, ++m_changes};
}

int32_t PX_TimerTaskSystem::add(Tasks& to, Task t) {
  to.added.push_back(std::move(t));
  return to.added.back().taskId;
}

bool PX_TimerTaskSystem::remove(Tasks& from, int32_t id) {
  for (std::vector<Task>* list : {&from.active, &from.added})
    if (const auto at = std::find_if(list->begin(), list->end(), withId(id)); at != list->end()) {
      list->erase(at);
      std::erase(taskIdList, id);
      return true;
    }
  return false;
}

bool PX_TimerTaskSystem::replace(Tasks& in, Task t) {
  for (std::vector<Task>* list : {&in.active, &in.added})
    if (const auto at = std::find_if(list->begin(), list->end(), withId(t.taskId)); at != list->end()) {
      *at = std::move(t);
      return true;
    }
  return false;
}

int32_t PX_TimerTaskSystem::AddTimerTask(Callback<void()> callback, float delay, int32_t loopCount, TimerUnit unit) {
  return add(m_byTime, task(newId(), std::move(callback), realMs(), inMs(delay, unit), loopCount));
}
// Looks only among the tasks by time: a frame task's id gives false here.
bool PX_TimerTaskSystem::DeleteTimerTask(int32_t id) { return remove(m_byTime, id); }
bool PX_TimerTaskSystem::ReplaceTimerTask(int32_t id, Callback<void()> callback, float delay, int32_t loopCount,
                                          TimerUnit unit) {
  return replace(m_byTime, task(id, std::move(callback), realMs(), inMs(delay, unit), loopCount));
}

int32_t PX_TimerTaskSystem::AddTimerFrameTask(Callback<void()> callback, int32_t delay, int32_t loopCount) {
  return add(m_byFrame, task(newId(), std::move(callback), frameCounter, delay, loopCount));
}
bool PX_TimerTaskSystem::DeleteTimerFrameTask(int32_t id) { return remove(m_byFrame, id); }
bool PX_TimerTaskSystem::ReplaceTimerFrameTask(int32_t id, Callback<void()> callback, int32_t delay,
                                               int32_t loopCount) {
  return replace(m_byFrame, task(id, std::move(callback), frameCounter, delay, loopCount));
}

void PX_TimerTaskSystem::run(Tasks& tasks, double now) {
  // Moved before the check, so a task without delay runs in this pass, while one added by a
  // callback waits for the next.
  for (Task& t : tasks.added) tasks.active.push_back(std::move(t));
  tasks.added.clear();
  std::vector<int64_t> due;  // callbacks may delete, replace and add
  for (const Task& t : tasks.active)
    if (now >= t.due) due.push_back(t.change);
  const auto find = [&](int64_t change) {
    return std::find_if(tasks.active.begin(), tasks.active.end(), [&](const Task& t) { return t.change == change; });
  };
  for (const int64_t change : due) {
    auto at = find(change);
    if (at == tasks.active.end()) continue;
    // A copy, so the callback can delete its own task while it runs.
    if (const auto callback = at->callback) {
      try {
        callback();
      } catch (const std::exception& e) {
        log::write(log::Info, e.what());
      }
      // The callback may have deleted or replaced the task. Either way its change number is gone,
      // and a replacement keeps its full count and delay.
      at = find(change);
      if (at == tasks.active.end()) continue;
    }
    if (at->loopCount == 1) {
      // The id stays taken until both sets have run, so no callback in this update is given it
      // anew.
      recycleTaskIdList.push_back(at->taskId);
      tasks.active.erase(at);
      continue;
    }
    if (at->loopCount > 1) --at->loopCount;
    // Counted from the due time, not from now: a 100 ms task that runs 20 ms late is due again 80
    // ms later.
    at->due += at->delay;
  }
}

void PX_TimerTaskSystem::onUpdate() {
  run(m_byTime, realMs());
  // Raised first, so a task with delay 1 is due in the first update after it was added.
  run(m_byFrame, ++frameCounter);
  for (const int32_t id : recycleTaskIdList) std::erase(taskIdList, id);
  recycleTaskIdList.clear();
}

REGISTER_COMPONENT(PX_TimerTaskSystem)
