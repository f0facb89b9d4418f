#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "games/slots/common/column/audio_mgr.h"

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
  Ref<ColumnAudioMgr> m_AudioMgr;
  std::vector<GravonaLv> m_vecTreeLv;
  Ref<Object> m_goCoinHit;
  std::vector<Ref<Object>> m_goLevelDownStar;

  int32_t m_iLevel = 0;  // on show

  void SetTreeInit(int32_t level);
  void GravonaIdle();
  void ChkTree(int32_t due);  // grows by one level if the server is ahead
  void GravonaLevelUp();
  void GravonaGetCoin();
  void GravonaPrepareJP();
  void GravonaJP();
  void GravonaLevelDown();
  bool isGrown() const { return size_t(m_iLevel) + 1 == m_vecTreeLv.size(); }

  FIELDS(m_AudioMgr, sized(m_vecTreeLv, 3), m_goCoinHit, sized(m_goLevelDownStar, 2))
  METHODS(GravonaIdle)

 private:
  const GravonaLv& now() const { return m_vecTreeLv[size_t(m_iLevel)]; }
  void show(int32_t level);
  void resetTree(bool withStar);
};
