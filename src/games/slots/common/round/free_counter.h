#pragma once

#include "engine/engine.h"

// Which free spin of how many is being played, on a sign that fades in and out. While it is there the shared jackpot's
// board is not.
class FreeCounter : public Component {
 public:
  Ref<Panel> m_cgFreeTimesCntr;
  Ref<Label> m_txtAlreadyTimes, m_txtTotalTimes;
  Ref<Label> m_txtAddMoney;  // what a spin has won

  void UpdateFreeTimes(int32_t already, int32_t total);  // a total below 1 stays as it is
  void ShowFreeTimes(int32_t totalTimes, int32_t already);
  void HideFreeTimes();
  void showWin(int32_t);        // 0: none
  void reset();                 // gone at once
  static void showPools(bool);  // the jackpot's board, by itself: before the sign comes, or after it has gone

  FIELDS(m_cgFreeTimesCntr, m_txtAlreadyTimes, m_txtTotalTimes, m_txtAddMoney)

 private:
  void fade(bool isShown);
};
