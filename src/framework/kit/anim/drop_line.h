#pragma once

#include "framework/kit/anim/go_adaptor.h"

namespace kit {

// Values that fall towards where they rest, and settle when they have crossed it so many times. Filled, closed and
// started like a tween line; its owner steps it. A speed is what is added in each update.
class DropLine {
 public:
  void Reset();
  void Push(const Target&, std::string_view attr, float from, float to, float speed, float gravity,
            int32_t crossCounter, Callback<void()> cb = {});
  void PushEnd();
  void Start(Callback<void()> finishCb);
  void Update(float time);

 private:
  struct DropData {
    Target::Writer write;
    float value, to, speed, gravity;
    int32_t crossCounter;
    Callback<void()> finCb;
    bool beFinish = false;
  };
  enum State : uint8_t { Collecting, Ready, Playing, Finished } m_state = Collecting;
  std::vector<DropData> m_drops;
  Callback<void()> m_finishCb;
};

// Whether the way from one value to the next arrives at the mark or passes it. Leaving it is neither.
inline bool reaches(float before, float now, float mark) {
  return (before < mark && now >= mark) || (before > mark && now <= mark);
}

}  // namespace kit
