#pragma once

#include "games/slots/common/remblo/scatter_anim_mgr.h"

class PX_UNumberAnimation;

// The pool's shows: the red scatters that open the normal free game, the celebration of a full board, and the panel on
// which its prize is counted.
class RembloJPMgr : public Component {
 public:
  Ref<RembloScatterAnimMgr> ScatterAnimMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goPromtGroup;  // says how the pool is won, unless the red scatters are on show
  Ref<Image> m_imgBgShineA, m_imgBgShineB;
  Ref<Object> m_goJPParticle;
  Ref<Object> m_goGroup_Sw;  // the panel, with an "Amount"
  Ref<PX_UNumberAnimation> m_uniaWinNum_Sw;
  float m_fShineTime = 0.25f, m_fBigShineTime = 0.25f;  // that a pair of shines is given
  float rollWaitTime = 2.5f, showWaitTime = 13;

  void SetScatter(const remblo::Values& red);
  void InitScatter();
  Routine ShowAllScatter(remblo::FreeType, remblo::Values red);  // NoFreeType: the main game's board is full
  Routine ShowRembloWin(int32_t win, Callback<void()> OnShowWin);
  void Clear();

  FIELDS(ScatterAnimMgr, SndMgr, m_goPromtGroup, m_imgBgShineA, m_imgBgShineB, m_goJPParticle, m_goGroup_Sw,
         m_uniaWinNum_Sw, m_fShineTime, m_fBigShineTime, rollWaitTime, showWaitTime)

 private:
  void shine(float to, float growTime, float fadeTime);
};
