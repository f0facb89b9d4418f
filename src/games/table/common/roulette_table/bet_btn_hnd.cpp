#include "games/table/common/roulette_table/bet_btn_hnd.h"

REGISTER_COMPONENT(RL_BetBtnHnd)

void RL_BetBtnHnd::showChip(int64_t bet) {
  clear();
  m_iBet = bet;
  m_vecBetChip = ChipPool->take(bet, *object().parent());  // not below the button, which would rise with them
  for (int i = 0; i < betChipNum(); ++i) {
    m_vecBetChip[size_t(i)]->depth = BaseDepth() + i;
    m_vecBetChip[size_t(i)]->object().setPos(object().pos() + Vec3{0, float(i) * RL_ChipPool::DEF_CHIP_HEIGHT, 0});
  }
}

void RL_BetBtnHnd::clear() {
  cancelInvokes();
  m_iBet = 0;
  m_cbChipH = {};
  ChipPool->giveBack(m_vecBetChip);
}

float RL_BetBtnHnd::_outChip(Object& anchor, bool isTake) {
  const float flight = RL_ChipPool::fly(m_vecBetChip, anchor, DEF_CHIP_MOVE_TIME, isTake, m_cbChipH);
  if (flight > 0) invoke({this, &RL_BetBtnHnd::clear}, flight);
  return flight;
}
