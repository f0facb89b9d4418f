#pragma once

#include <memory>
#include <vector>

#include "engine/engine.h"

namespace kit {

// What a scheduled callback is told.
struct ICallItem {
  int32_t passTime = 0;  // the milliseconds that this run stands for
};

// Calls in every frame, or each time so many milliseconds of frames have gathered, in the order in which they were
// asked for. A callback is listed once; counts of 0 mean without end. What is added or removed during a pass counts
// from the next one.
class Call {
 public:
  using Step = Callback<void(const ICallItem&)>;
  static Call& instance();

  void AddUpdate(Step, int32_t exeCounts = 0);
  void AddTimeUpdate(Step, int32_t exeCounts, int32_t delayMs);
  void NextUpdate(Step cb) { AddUpdate(std::move(cb), 1); }
  void Remove(const Step&);
  void RemoveAll() { m_cbVec.clear(); }
  void CallItemUpdate(int32_t passTime);

 private:
  struct Item {
    Step cb;
    int32_t wanted = 0, delay = 0, runs = 0, gathered = 0;
    bool finished() const { return wanted > 0 && runs >= wanted; }
  };
  void add(Item);
  std::vector<std::shared_ptr<Item>> m_cbVec, m_exeVec;
};

}  // namespace kit
