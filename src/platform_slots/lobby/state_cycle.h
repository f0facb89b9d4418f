#pragma once

#include "engine/engine.h"
#include "framework/game/core/debug_console_log.h"

namespace VyrnSlotGame {

// A lobby's states, which only ever follow each other in their order; after End the cycle begins again at WaitForSpin.
template <class State>
class StateCycle {
 public:
  State now() const { return m_NowState; }
  void set(State state) { m_NowState = state; }

  bool GoNextState(State next) {  // false: it is not its turn
    if (m_NowState == State::End) m_NowState = State::InitFinish;
    const std::string_view before = enumName(State(next - 1));
    if (m_NowState + 1 != next) {
      pX_DebugConsoleLog::Log(text::format("[SlotPlatform] GoNextState StateError. NowState: {0} | CallAtState: {1}",
                                           {enumName(m_NowState), before}),
                              "", plexaMobile::LogType::Error);
      return false;
    }
    log::write(log::Warning,
               text::format("[SlotPlatform] GoNextState. NowState: {0} | NextState: {1}", {before, enumName(next)}));
    m_NowState = next;
    return true;
  }

  bool allows(bool isAllowed, std::string_view press) const {
    if (!isAllowed)
      pX_DebugConsoleLog::Log(text::format("<color='#ffff00'>[SlotPlatform] {0} Failed. m_NowState:{1}</color>",
                                           {press, enumName(m_NowState)}),
                              "", plexaMobile::LogType::Warning);
    return isAllowed;
  }

 private:
  State m_NowState = State::Init;
};

}  // namespace VyrnSlotGame
