#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// The tree of three levels beside the reels.
class GV_GravonaMgr : public Component {
 public:
  struct GravonaLv {
    int32_t m_iTreeLevel = 0;
    Ref<Object> m_goTree;
    Ref<Animator> m_animTree;  // isGetCoin, isPrepareJP, isJackpot
    Ref<Object> m_TreeStar;
    FIELDS(m_iTreeLevel, m_goTree, m_animTree, m_TreeStar)
  };
  std::vector<GravonaLv> m_vecTreeLv;
  Ref<Object> m_goCoinHit;
  std::vector<Ref<Object>> m_goLevelDownStar;

  GravonaLv m_goNowTree;  // the one on show
  int32_t m_iLevel = 0;

  void SetTreeInit();
  void GravonaInit();
  void GravonaIdle();
  void ChkTree();
  void GravonaLevelUp();
  void GravonaGetCoin();
  void GravonaPrepareJP();
  void GravonaJP();
  void GravonaLevelDown();

  FIELDS(sized(m_vecTreeLv, 3), m_goCoinHit, sized(m_goLevelDownStar, 2))
};
