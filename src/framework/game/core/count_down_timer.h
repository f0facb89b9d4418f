#pragma once

#include "framework/game/core/singleton.h"

// Counts seconds down by the device's clock, so that time in the background counts. Whoever drives it calls Update() in
// each frame; it works at most once in a hundredth of a second.
class CountDownTimer : public Thing {
 public:
  using PreCB = Callback<void(int32_t seconds, int32_t hundredths)>;  // what is left
  explicit CountDownTimer(bool isUpdateSelf) : bUpdateSelf(isUpdateSelf) {}

  void StartCD(int32_t cdTime, PreCB perCB = {}, Callback<void()> endCB = {});  // a running one goes on untouched
  void PauseCD();
  void ContinueCD();
  void StopCD();                 // calls the end callback, also when nothing ran
  void addCDTime(int32_t secs);  // an idle one starts, with the end callback that it had
  void clear();                  // without a callback
  void Update();
  void Remove();   // its maker drops it
  void Release();  // forgets its callbacks

  const bool bUpdateSelf;  // its owner drives it
  bool enabled = false;    // checks are made
  bool isCDing() const { return m_bCDing; }
  Callback<void(CountDownTimer&)> RemoveCB;

 private:
  int64_t m_lStartTime = 0, m_lBefTime = 0, m_lPauseTimeOffset = 0;  // steady ticks
  int32_t m_iCDTime = 0;                                             // hundredths of a second
  PreCB m_preCB;
  Callback<void()> m_endCB;
  bool m_bCDing = false;
};

// Makes count-downs, drives those that their owners don't, and ends them with the scene.
class pX_CountDownTimerEx : public pX_SingletonMono<pX_CountDownTimerEx> {
 public:
  Ref<CountDownTimer> CreateCountDownTimer(bool isUpdateSelf);
  void RemoveTimer(CountDownTimer&);

 protected:
  void onFixed() override;
  void onDestroy() override;

 private:
  std::vector<CountDownTimer*> m_timers;
};

// One count-down for the whole scene.
class pX_CountDownTimer : public pX_SingletonMono<pX_CountDownTimer> {
 public:
  void init(bool isUpdateSelf);  // true: the owner calls Ticks()
  void StartCD(int32_t cdTime, CountDownTimer::PreCB perCB = {}, Callback<void()> endCB = {});
  void PauseCD() { m_timer.PauseCD(); }
  void ContinueCD() { m_timer.ContinueCD(); }
  void StopCD() { m_timer.StopCD(); }
  void addCDTime(int32_t secs) { m_timer.addCDTime(secs); }
  void clear() { m_timer.clear(); }
  void Ticks() { m_timer.Update(); }
  bool isCDing() const { return m_timer.isCDing(); }

 protected:
  void onFixed() override {
    if (!m_bUpdateSelf) Ticks();
  }

 private:
  CountDownTimer m_timer{false};
  bool m_bUpdateSelf = false;
};
