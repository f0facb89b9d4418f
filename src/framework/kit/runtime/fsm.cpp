#include "framework/kit/runtime/fsm.h"

#include <algorithm>

namespace kit {

void FSM::Update() {
  if (m_curStage) m_curStage->UpdateStage();
  if (!m_nextStage) return;
  if (m_curStage) m_curStage->EndStage();
  m_curStage = std::exchange(m_nextStage, nullptr);
  if (m_curStage) m_curStage->StartStage();
}

void FSM::OnCommand(Va2::Common::Command& cmd) {
  if (m_curStage) m_curStage->OnCommand(cmd);
}

void ProcessChain::Initialize(std::vector<Step> chain) {
  const auto unfit = [&](const Step& step) { return !step || std::count(chain.begin(), chain.end(), step) > 1; };
  if (m_state != STATE_NONE || chain.empty() || std::ranges::any_of(chain, unfit)) return;
  m_chain = std::move(chain);
  m_state = STATE_READY;
}

void ProcessChain::Start() {
  if (m_state != STATE_READY) return;
  m_state = STATE_PLAY;
  m_curIndex = 0;
  state()();
}

void ProcessChain::Next() {
  if (m_state != STATE_PLAY) return;
  m_curIndex = (m_curIndex + 1) % int32_t(m_chain.size());
  state()();
}

void ProcessChain::Reset() {
  if (m_state == STATE_NONE) return;
  m_state = STATE_READY;
  m_curIndex = -1;
}

ProcessChain::Step ProcessChain::state() const {
  return m_curIndex >= 0 && size_t(m_curIndex) < m_chain.size() ? m_chain[size_t(m_curIndex)] : Step();
}

}  // namespace kit
