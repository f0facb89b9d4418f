#pragma once

#include "games/table/common/roulette_table/chip_pool.h"

// The stack of chips on one spot of the table. The table's manager puts one on each spot's button.
class RL_BetBtnHnd : public Component {
 public:
  static constexpr float DEF_CHIP_MOVE_TIME = 1.2f;
  Callback<void()> m_cbChipH;  // a chip has left the stack

  void create(RL_ChipPool& pool) { ChipPool = pool; }
  void showChip(int64_t bet);
  void clear();
  float _outChip(Object& anchor, bool isTake);  // gives the seconds until it is clear

  int64_t Bet() const { return m_iBet; }
  int betChipNum() const { return int(m_vecBetChip.size()); }
  int BaseDepth() const { return RL_ChipPool::DEF_DEPTH_BASE - int(object().pos().y); }  // nearer ones lie on top

 private:
  Ref<RL_ChipPool> ChipPool;
  RL_ChipPool::Chips m_vecBetChip;
  int64_t m_iBet = 0;
};
