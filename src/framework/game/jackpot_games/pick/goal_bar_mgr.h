#pragma once

#include "framework/game/jackpot_games/pick/goal_arrow_hnd.h"

class PX_NumberAnimation;
class QMR_PowerHnd;

// The bar beside the board. Each level's target is a mark on it, with the pool that it earns; the collected score fills
// it from the last target to the next. Scores come in credits and show in cents.
class QMR_GoalBarMgr : public Component {
 public:
  void init();
  void clear();
  void setGoal(int32_t target, int32_t level, bool atOnce);
  void setPower(int32_t score, bool atOnce);
  Wait rollGoalValue(int32_t score);
  void updJpValue(int32_t grand, int32_t major, int32_t minor, int32_t mini);
  float getGoalY(int32_t score) const;
  bool hasReached(size_t mark) const;
  void showAwardFrame(size_t mark);

  Ref<QMR_PowerHnd> m_pwrHnd;
  Ref<QMR_GoalArrowHnd> m_GlArrwHnd;
  Ref<Object> m_goAwardFrame;
  Ref<Label> m_txtGoal, m_txtGoalS;  // behind the collected score; on the arrow
  Ref<PX_NumberAnimation> m_numAniNowValue;
  std::vector<Ref<PX_NumberAnimation>> m_vecNumAniJpScore;  // Mini to Grand
  std::vector<float> m_vecGoalY;                            // the marks' heights
  FIELDS(m_pwrHnd, m_GlArrwHnd, m_goAwardFrame, m_txtGoal, m_txtGoalS, m_numAniNowValue, sized(m_vecNumAniJpScore, 4),
         sized(m_vecGoalY, 4))

 private:
  size_t m_iNowLevel = 0;
  int32_t m_iNowGoalValue = 0, m_iBefGoalValue = 0;
};
