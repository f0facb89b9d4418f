#pragma once

#include <memory>

#include "framework/modular/core/singleton.h"

namespace plexaMobile {

struct Yielders {
  static Wait EndOfFrame() { return endOfFrame(); }
  static Wait WaitTime(float secs) { return seconds(secs); }
};

namespace Utils {

// A routine that belongs to no component: it outlives scenes, can be paused, and tells when it has ended. It runs on
// without anybody holding it. Where the routine uses an object, name that as its owner: once the owner is gone the
// task ends without a word.
class UTask : public std::enable_shared_from_this<UTask> {
 public:
  Event<> TaskFinished;  // after its last step, or after a Stop() once the wait that it was in is over

  static std::shared_ptr<UTask> CreateTask(Routine task, bool autoStart = true, Ref<Thing> owner = {});
  void Start();  // on from where it stands
  void Stop();
  void Pause() { m_paused = true; }
  void Resume() { m_paused = false; }
  bool running() const { return m_running; }
  bool paused() const { return m_paused; }

 private:
  UTask() = default;
  static Routine Running(std::shared_ptr<UTask>, int run);

  Routine _task;
  Ref<Thing> m_owner;
  int m_runs = 0;
  bool m_owned = false, m_running = false, m_paused = false;
};

// What all tasks run on; they end with it, without TaskFinished.
class UTaskManager : public SingletonMono<UTaskManager> {
 public:
  void StartTask(Routine task) { start(std::move(task)); }
  void DestroyInstance() override;

 protected:
  void OnInit() override {}
  void OnRelease() override { stopAll(); }
};

}  // namespace Utils
}  // namespace plexaMobile
