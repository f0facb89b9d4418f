#pragma once

#include "engine/engine.h"

namespace Brindor4::Award {

// Over the red dragon's ball: how many strikes there were, how far the dragon is awake, and what all has paid so far.
class AwakenBar : public Component {
 public:
  void Show();
  void Strike(int32_t count);
  void SyncBarView(int32_t power);  // up to 10,000: then it is awake, and the bar has done its work
  void SetScore(int32_t value);
  void FadeOut();
  FIELDS(_Text, m_tfBarMask, m_txtScore, m_sptBarFullEfft, m_bar)

 private:
  void wake();

  Ref<Label> _Text, m_txtScore;
  Ref<Image> m_tfBarMask;       // the filling
  Ref<Image> m_sptBarFullEfft;  // flashes once
  Ref<Panel> m_bar;             // with its title
  int32_t _iScore = 0;
};

}  // namespace Brindor4::Award
