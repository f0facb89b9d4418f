#pragma once

#include "games/table/common/roulette_table/bet_btn_mgr.h"

// The yellow blocks of the cloth, which show what a pressed spot covers and what a number wins, and the marker that is
// set on the drawn number.
class RL_Result : public Component {
 public:
  Ref<Image> m_flag;
  std::vector<Ref<Object>> m_aryBlockNum, m_aryBlockCondition;
  Ref<RL_BetBtnMgr> BetBtnMgr;

  void init();
  void onPressedBetBtnShowTipsBg(int btnID);
  void onUnPressedBetBtn();
  Routine showResult(int num);  // until the marker stands and the blocks are lit
  FIELDS(m_flag, sized(m_aryBlockNum, 37), sized(m_aryBlockCondition, 12), BetBtnMgr)

 protected:
  void onCreate() override { init(); }

 private:
  void showYellowBlock(int num);
  void _chgFlagWithChip();
};
