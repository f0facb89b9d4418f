#pragma once

#include <memory>
#include <vector>

#include "engine/engine.h"

namespace kit {

// A routine that is stepped by the game and not by the engine: listed jobs in the game's own order of a frame, and all
// stopped at one blow; private ones by whoever holds them. Copies mean the same job. A routine that it waits for begins
// with the next step, and the one that waited goes on a step after its end.
//
//   PSJob::AddJob(this, fadeIn(), true, {this, &Board::onShown});
class PSJob {
 public:
  PSJob() = default;
  explicit PSJob(Routine, Callback<void()> finished = {});
  bool MoveNext();  // false: it had ended before this step
  bool running() const;
  explicit operator bool() const { return bool(m_body); }
  bool operator==(const PSJob&) const = default;

  static PSJob AddJob(Routine, bool beRightNow = true, Callback<void()> finished = {});
  // For a routine that is a method of something that may go before the game does: the job ends with its owner.
  static PSJob AddJob(Ref<Thing> owner, Routine, bool beRightNow = true, Callback<void()> finished = {});
  static void RemoveJob(const PSJob&);
  static void RemoveAllJob();
  static int32_t jobCounts();
  static void UpdateJobs();

 private:
  struct Body;
  static PSJob list(PSJob, bool beRightNow);
  std::shared_ptr<Body> m_body;
};

struct JobList {
  std::vector<PSJob> active, working;
  bool removeAllAsked = false;
};

// Both count real time, from the moment they are made.
Routine waitTime(int32_t ms);
Routine delayAction(int32_t ms, Callback<void()> toDo);

}  // namespace kit
