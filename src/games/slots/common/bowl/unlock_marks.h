#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// A row of what a higher bet unlocks, golden symbols or the jackpot's levels: each has a picture that fades, perhaps a
// red glow, and a burst when it is unlocked.
class UnlockMarks : public Component {
 public:
  std::vector<Ref<Image>> m_vecImg;
  std::vector<Ref<Image>> m_vecGlow;  // or none at all
  std::vector<Ref<Particles>> m_vecParticle;
  float m_fAlphaOff = 0, m_fAlphaOn = 1;
  float m_fTimeOn = 1;  // locking takes half a second

  void setUnlocked(int32_t count, bool bNow);  // the first so many

  FIELDS(m_vecImg, m_vecGlow, m_vecParticle, m_fAlphaOff, m_fAlphaOn, m_fTimeOn)

 protected:
  void onCreate() override;

 private:
  void set(size_t mark, bool isOn, bool bNow);
  Routine endBurst(Ref<Particles> burst);
  int32_t m_unlocked = 0;
  std::vector<Run> m_endings;  // of the bursts
};
