/*
 * Runs the animator and this component together, and watches the state's time in onUpdate to call
 * back after one run.
 */
#include "framework/game/ui/animator_ctrl.h"

#include "framework/game/core/debug_console_log.h"

void pX_AnimatorCtrl::Init() {
  if (!m_ani) m_ani = object().get<Animator>();
  // A name that is set already is kept, and nothing is played until someone asks.
  if (!m_szDefultClipName.empty()) return;
  m_szDefultClipName = m_ani->state().name;
  SetClip(m_szDefultClipName, false);
}

void pX_AnimatorCtrl::run(bool on) {
  m_ani->setEnabled(on);
  setEnabled(on);
}

void pX_AnimatorCtrl::SetClip(std::string_view clipName, bool bPlay, Callback<void()> onComplete) {
  if (onComplete) m_cbComplete = std::move(onComplete);
  m_ani->play(clipName);
  // Read back from the animator, as clipName may be empty.
  m_szNowClipName = m_ani->state().name;
  m_ani->step(0);
  run(bPlay);
}

void pX_AnimatorCtrl::Play(Callback<void()> onComplete) {
  if (onComplete) {
    if (m_szNowClipName.empty()) m_szNowClipName = m_ani->state().name;
    m_cbComplete = std::move(onComplete);
  }
  run(true);
}

void pX_AnimatorCtrl::Stop() { run(false); }

void pX_AnimatorCtrl::onUpdate() {
  if (!m_cbComplete) return setEnabled(false);
  const Motion now = m_ani->state();
  if (now.name != m_szNowClipName)
    pX_DebugConsoleLog::Log("AnimatorCtrl Complete", "clipName != NowName(" + m_szNowClipName + ")", Color{1, 0, 0, 1});
  else if (now.time < 1)
    return;
  // Switched off before the call, so that a callback which starts the next play leaves it running.
  setEnabled(false);
  // A copy, since the callback may replace m_cbComplete while it runs.
  const Callback<void()> complete = m_cbComplete;
  complete();
}

REGISTER_COMPONENT(pX_AnimatorCtrl)
