#pragma once

#include "framework/game/core/singleton.h"

// Runs callbacks later and again and again, by real time or by frames, under numbers by which they can be deleted or
// replaced. A task first comes up in the frame after it was added.
//
//   m_iHint = PX_TimerTaskSystem::Instance().AddTimerTask({this, &Lobby::ShowHint}, 5, 0, PX_TimerTaskSystem::Second);
class PX_TimerTaskSystem : public pX_SingletonMono<PX_TimerTaskSystem> {
 public:
  ENUM(TimerUnit, int32_t, Millisecond, Second, Minute, Hour, Day)

  int32_t AddTimerTask(Callback<void()> callback, float delay, int32_t loopCount = 1,  // 0: until it is deleted
                       TimerUnit timerUnit = Millisecond);
  bool DeleteTimerTask(int32_t taskId);  // false: there is none
  bool ReplaceTimerTask(int32_t taskId, Callback<void()> callback, float delay, int32_t loopCount = 1,
                        TimerUnit timerUnit = Millisecond);

  int32_t AddTimerFrameTask(Callback<void()> callback, int32_t delay, int32_t loopCount = 1);
  bool DeleteTimerFrameTask(int32_t taskId);
  bool ReplaceTimerFrameTask(int32_t taskId, Callback<void()> callback, int32_t delay, int32_t loopCount = 1);

 protected:
  void onUpdate() override;

 private:
  struct Task {
    int32_t taskId = 0;
    Callback<void()> callback;
    double due = 0, delay = 0;  // milliseconds since the start, or frames
    int32_t loopCount = 1;
    int64_t change = 0;  // another one after each replacement
  };
  struct Tasks {
    std::vector<Task> active, added;
  };
  int32_t newId();
  Task task(int32_t id, Callback<void()>, double now, double delay, int32_t loopCount);
  int32_t add(Tasks&, Task);
  bool remove(Tasks&, int32_t id);
  static bool replace(Tasks&, Task);
  void run(Tasks&, double now);

  Tasks m_byTime, m_byFrame;
  std::vector<int32_t> taskIdList, recycleTaskIdList;
  int32_t taskId = 0, frameCounter = 0;
  int64_t m_changes = 0;
};
