#pragma once

#include "engine/engine.h"

// The arrow at the height of the level's target. Its hint blinks once that is reached and another level follows.
class QMR_GoalArrowHnd : public Component {
 public:
  void clear() { m_twAlphaArrow->object().setActive(false); }
  void showAlphaArrow();
  void setGoalPos(float height);
  void setGoalTo(float height);  // dropped while it moves

  Ref<MoveTween> m_twPosCntr;
  Ref<FadeTween> m_twAlphaArrow;
  Ref<Object> m_aniGoal;  // shines while it moves
  FIELDS(m_twPosCntr, m_twAlphaArrow, m_aniGoal)

 private:
  Routine move();
};
