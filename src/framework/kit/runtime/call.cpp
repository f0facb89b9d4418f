#include "framework/kit/runtime/call.h"

#include <algorithm>

#include "framework/kit/runtime/game.h"

namespace kit {

Call& Call::instance() { return Game::current().call; }

void Call::add(Item item) {
  if (!item.cb) throw Error("cb is null");
  if (std::ranges::none_of(m_cbVec, [&](const auto& listed) { return listed->cb == item.cb; }))
    m_cbVec.push_back(std::make_shared<Item>(std::move(item)));
}

void Call::AddUpdate(Step cb, int32_t exeCounts) { add({std::move(cb), exeCounts}); }

void Call::AddTimeUpdate(Step cb, int32_t exeCounts, int32_t delayMs) {
  if (exeCounts < 0) throw Error("exeTime < 0");
  if (delayMs <= 0) throw Error("delayMs < 0");
  add({std::move(cb), exeCounts, delayMs});
}

void Call::Remove(const Step& cb) {
  std::erase_if(m_cbVec, [&](const auto& item) { return item->cb == cb; });
}

void Call::CallItemUpdate(int32_t passTime) {
  m_exeVec = m_cbVec;
  for (const auto& item : m_exeVec) {
    if (item->finished()) continue;  // in a pass that a failure has cut short
    ICallItem told{passTime};
    if (item->delay > 0) {
      item->gathered += passTime;
      if (item->gathered < item->delay) continue;
      told.passTime = item->gathered;
      item->gathered -= item->delay;
    }
    ++item->runs;
    item->cb(told);
  }
  std::erase_if(m_cbVec, [](const auto& item) { return item->finished(); });
}

}  // namespace kit
