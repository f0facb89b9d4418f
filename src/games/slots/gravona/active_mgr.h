#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// The bar that comes down over the reels when the gold-symbol level changes: which symbols are gold, which jackpot
// levels are open.
class GV_ActiveMgr : public Component {
 public:
  Ref<Object> m_rtActiveObjRoot;
  std::vector<Ref<Image>> m_vecActiveSymGoldImg;
  std::vector<Ref<Particles>> m_vecActiveParticle;
  std::vector<Ref<Image>> m_vecTopJpBlack;  // Mini, Minor, Major, Grand
  std::vector<Ref<Particles>> m_vecTopJpParticle;
  Ref<Object> m_goWheelDark;

  bool m_bisActive = false;  // set just before ShowActiveBar by who wants it to stay

  void SetActiveAndTopJp(int32_t type, bool bNow);  // by gold-symbol level
  void ShowActiveBar();
  void HideActiveBar();

  FIELDS(m_rtActiveObjRoot, sized(m_vecActiveSymGoldImg, 4), sized(m_vecActiveParticle, 4), sized(m_vecTopJpBlack, 4),
         sized(m_vecTopJpParticle, 4), m_goWheelDark)
};
