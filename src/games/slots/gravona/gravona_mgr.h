#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// The tree beside the reels: it grows through three levels as the server says, and calls the tree jackpot game at the
// top.
class GV_GravonaMgr : public Component {
 public:
  struct GravonaLv {
    Ref<Object> m_goTree;
    Ref<Animator> m_animTree;  // isGetCoin, isPrepareJP, isJackpot
    Ref<Object> m_TreeStar;
    FIELDS(m_goTree, m_animTree, m_TreeStar)
  };
  std::vector<GravonaLv> m_vecTreeLv;
  Ref<Object> m_goCoinHit;
  std::vector<Ref<Object>> m_goLevelDownStar;

  int32_t m_iLevel = 0;  // on show

  void SetTreeInit();
  void GravonaInit();
  void GravonaIdle();
  void ChkTree();  // grows by one level if the server is ahead
  void GravonaLevelUp();
  void GravonaGetCoin();
  void GravonaPrepareJP();
  void GravonaJP();
  void GravonaLevelDown();
  bool IsGrown() const { return size_t(m_iLevel) + 1 == m_vecTreeLv.size(); }

  FIELDS(sized(m_vecTreeLv, 3), m_goCoinHit, sized(m_goLevelDownStar, 2))

 private:
  const GravonaLv& now() const { return m_vecTreeLv[size_t(m_iLevel)]; }
  void show(int32_t level);
  void resetTree(bool withStar);
};

// On the animated tree: its animation says here when it has ended.
class GV_GravonaAnim : public Component {
 public:
  void ResetAnimState();

  METHODS(ResetAnimState)
};
