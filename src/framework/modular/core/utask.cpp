#include "framework/modular/core/utask.h"

namespace plexaMobile::Utils {

std::shared_ptr<UTask> UTask::CreateTask(Routine task, bool autoStart, Ref<Thing> owner) {
  if (!task) throwNull("task");
  const std::shared_ptr<UTask> made(new UTask);
  made->_task = std::move(task);
  made->m_owner = owner;
  made->m_owned = bool(owner);
  if (autoStart) made->Start();
  return made;
}

void UTask::Start() {
  if (m_running) return;
  m_running = true;
  m_paused = false;
  UTaskManager::Instance().StartTask(Running(shared_from_this(), ++m_runs));
}

void UTask::Stop() {
  if (m_running) m_running = m_paused = false;
}

// A run that was stopped leaves the routine to a newer one.
Routine UTask::Running(std::shared_ptr<UTask> task, int run) {
  while (task->m_running && task->m_runs == run) {
    if (task->m_owned && !task->m_owner) {
      task->Stop();
      co_return;
    }
    if (task->m_paused)
      co_await Yielders::EndOfFrame();
    else if (Wait* wait = task->_task.step())
      co_await std::move(*wait);
    else
      task->Stop();
  }
  task->TaskFinished();
}

// The object lasts to the end of the frame, but the game that the tasks work on has exited already.
void UTaskManager::DestroyInstance() {
  stopAll();
  SingletonMono::DestroyInstance();
}

}  // namespace plexaMobile::Utils

REGISTER_COMPONENT(plexaMobile::Utils::UTaskManager)
