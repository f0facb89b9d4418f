#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// What the gold-symbol level of the bet unlocks: golden symbols, on a bar that comes over the reels when the level
// changes, and the tree jackpot's levels, on their boards.
class GV_ActiveMgr : public Component {
 public:
  Ref<Object> m_rtActiveObjRoot;
  std::vector<Ref<Image>> m_vecActiveSymGoldImg;
  std::vector<Ref<Particles>> m_vecActiveParticle;
  std::vector<Ref<Image>> m_vecTopJpBlack;  // Mini, Minor, Major, Grand
  std::vector<Ref<Particles>> m_vecTopJpParticle;
  Ref<Object> m_goWheelDark;

  void SetActiveAndTopJp(int32_t type, bool bNow);  // by gold-symbol level
  void ShowActiveBar();                             // for two seconds
  void HideActiveBar();

  FIELDS(m_rtActiveObjRoot, sized(m_vecActiveSymGoldImg, 4), sized(m_vecActiveParticle, 4), sized(m_vecTopJpBlack, 4),
         sized(m_vecTopJpParticle, 4), m_goWheelDark)

 protected:
  void onCreate() override;

 private:
  struct Unlocked {  // one of the bar's symbols or of the jackpot's levels
    Ref<Image> cover;
    Ref<Particles> burst;
    float alphaOff = 0, alphaOn = 1, secsOn = 1;  // of the cover
    bool isOn = false;
    Run ending{};  // of the burst
  };
  void set(Unlocked&, bool on, bool now);
  Routine endBurst(Ref<Particles> burst, float after);
  Routine hideLater();
  void slideTo(float height);
  std::vector<Unlocked> m_jackpots, m_symbols;
  Run m_hiding;
};
