#pragma once

#include "engine/engine.h"

class QMR_SoundMgr;

// The time for a pick. Only its last three seconds are seen and heard.
class QMR_CountDownHnd : public Component {
 public:
  void StartCD(int32_t secs, Callback<void()> runOut);
  void clear();  // never calls back

  Ref<Label> m_txtNum;
  Ref<FadeTween> m_twAlpha;
  Ref<ScaleTween> m_twScale;
  Ref<QMR_SoundMgr> m_SndMgr;
  FIELDS(m_txtNum, m_twAlpha, m_twScale, m_SndMgr)

 private:
  Routine count(int32_t secs, Callback<void()> runOut);
};
