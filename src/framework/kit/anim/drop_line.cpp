/*
 * Steps a list of falling values, each with its own writer. The state keeps the calls in order and
 * ignores the others: Push and PushEnd while collecting, Start once closed, Update while playing.
 */
#include "framework/kit/anim/drop_line.h"

#include <algorithm>

namespace kit {

void DropLine::Reset() {
  m_drops.clear();
  m_state = Collecting;
}

void DropLine::Push(const Target& target, std::string_view attr, float from, float to, float speed, float gravity,
                    int32_t crossCounter, Callback<void()> cb) {
  if (m_state == Collecting)
    m_drops.push_back({target.property(attr), from, to, speed, gravity, crossCounter, std::move(cb)});
}

void DropLine::PushEnd() {
  if (m_state == Collecting) m_state = Ready;
}

void DropLine::Start(Callback<void()> finishCb) {
  if (m_state != Ready) return;
  m_finishCb = std::move(finishCb);
  m_state = Playing;
  // Already moves each drop once, as the speed is not scaled by time. An empty line finishes here.
  Update(0);
}

void DropLine::Update(float time) {
  // A drop's callback may call Reset, so the state is asked again before each drop.
  for (size_t i = 0; m_state == Playing && i < m_drops.size(); ++i) {
    DropData& drop = m_drops[i];
    if (drop.beFinish) continue;
    drop.speed += drop.gravity * time;
    const float before = std::exchange(drop.value, drop.value + drop.speed);
    drop.crossCounter -= reaches(before, drop.value, drop.to);
    drop.beFinish = drop.crossCounter <= 0;
    drop.write(drop.beFinish ? drop.to : drop.value);
    if (drop.beFinish && drop.finCb) drop.finCb();
  }
  if (m_state != Playing || !std::ranges::all_of(m_drops, &DropData::beFinish)) return;
  m_state = Finished;
  if (m_finishCb) m_finishCb();
}

}  // namespace kit
