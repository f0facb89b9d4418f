#pragma once

#include "engine/engine.h"

class PX_NumberAnimation;

namespace table {

// A win in one of its tiers, from the template table/win: the words, what stands behind them and a light spring
// up one after the other while the amount rolls, and after five seconds all is gone.
class WinDisplay : public Component {
 public:
  Ref<Object> m_Root, m_WinBG, m_Effect, m_WinCoin, m_PaperFlowerGobj;
  Ref<Image> m_WinFG;
  Ref<PX_NumberAnimation> m_WinScore;
  std::vector<Ref<Picture>> words;  // by tier, the smallest first
  float showTime = 5, rollTime = 1.125f;

  struct Extras {
    bool coins = false, flowers = false;
  };
  void ShowMoneyRoll(size_t tier, int64_t Score, Extras, Callback<void()> FinishCB = {});  // in place of one that shows
  void hide();
  FIELDS(m_Root, m_WinBG, m_Effect, m_WinCoin, m_PaperFlowerGobj, m_WinFG, m_WinScore, words, showTime, rollTime)

 protected:
  void onCreate() override { hide(); }
};

}  // namespace table
