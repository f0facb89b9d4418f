#pragma once

#include "engine/engine.h"

class JP_SoundMgr;
class PX_NumberAnimation;

// Presents the wheel's prize: each pool with a picture and ornaments of its own, a score plainly; the amount rolls up.
class JP_WinMgr : public Component {
 public:
  struct Award {  // of one pool
    Ref<Object> m_goWinResult, m_sptAwardWord;
    std::vector<Ref<Object>> m_arrTfStar;  // each grows in a time of its own
    float m_fGrowFrom = 0.3f, m_fGrowTo = 1, m_fRollingTime = 5;
    FIELDS(m_goWinResult, m_sptAwardWord, m_arrTfStar, m_fGrowFrom, m_fGrowTo, m_fRollingTime)
  };

  Routine ShowWin(int32_t winType, int32_t amount);  // ends when the amount stands
  void Clear();

  Ref<Object> m_goAwardCntr, m_tfJPAwardIconCntr, m_tfScoreAwardCntr, m_tfWinWord;
  std::vector<Award> m_arrWinResult;  // Mini to Grand
  Ref<PX_NumberAnimation> m_numaniJpWin, m_numaniScoreWin;
  Ref<JP_SoundMgr> SndMgr;
  FIELDS(m_goAwardCntr, m_tfJPAwardIconCntr, m_tfScoreAwardCntr, m_tfWinWord, sized(m_arrWinResult, 4), m_numaniJpWin,
         m_numaniScoreWin, SndMgr)

 protected:
  void onCreate() override { Clear(); }

 private:
  Routine showPool(int32_t pool, int32_t amount);
  Routine showScore(int32_t amount);
};
