#pragma once

#include "engine/engine.h"

class PX_UNumberAnimation;

// What a free spin of Voskarn tells over the reels: its win, the wild's multiplier, and more free games. The last two
// are moved by their animators.
class Vkrn_FreeUIMgr : public Component {
 public:
  Ref<PX_UNumberAnimation> m_numAniWin;
  Ref<Panel> m_cgWin;
  Ref<Label> m_txtWildOdds, m_txtAddTimes;

  void ShowWinNum(int32_t win, bool rolling);  // else it pops in
  void HideWinNum();
  void ShowWildOdds(int32_t odds) { announce(*m_txtWildOdds, "x" + text::number(odds)); }
  Wait ShowAddFreeTimes(int32_t times) { return seconds(announce(*m_txtAddTimes, "+" + text::number(times))); }
  void Clear();

  FIELDS(m_numAniWin, m_cgWin, m_txtWildOdds, m_txtAddTimes)

 protected:
  void onCreate() override { Clear(); }

 private:
  static float announce(Label&, std::string words);  // how long that takes
};
