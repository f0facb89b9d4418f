#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// Plays one state of an animator and calls back when it has run through once, looping or not. The callback stays for
// the next play, until it is replaced.
class pX_AnimatorCtrl : public Component {
 public:
  Ref<Animator> m_ani;             // none: the one beside it
  std::string m_szDefultClipName;  // "": the state in which the animator begins

  void Init();
  void SetClip(std::string_view clipName, bool bPlay, Callback<void()> onComplete = {});  // "": the present one anew
  void ResetToBegining() { SetClip(m_szDefultClipName, false); }
  void ResetToBeginingAndPlay() { SetClip(m_szDefultClipName, true); }
  void Play(Callback<void()> onComplete = {});
  void Stop();
  void SetFinishCB(Callback<void()> cb) { m_cbComplete = std::move(cb); }
  void RemoveFinishCB() { m_cbComplete = {}; }

  FIELDS(m_ani, m_szDefultClipName)

 protected:
  void onCreate() override { Init(); }
  void onUpdate() override;

 private:
  void run(bool on);
  std::string m_szNowClipName;
  Callback<void()> m_cbComplete;
};
