#include "games/table/common/roulette_table/result.h"

REGISTER_COMPONENT(RL_Result)

void RL_Result::init() {
  constexpr Vec3 kParked{-650, 400, 0};
  onUnPressedBetBtn();
  tween::killOn(m_flag->object());
  m_flag->object().setPos(kParked);
}

void RL_Result::onPressedBetBtnShowTipsBg(int btnID) {
  for (const int number : roulette_table::getRelativeBtnID(btnID)) m_aryBlockNum[size_t(number)]->setActive(true);
  if (btnID >= roulette_table::kFirstOutside)
    m_aryBlockCondition[size_t(btnID - roulette_table::kFirstOutside)]->setActive(true);
}

void RL_Result::onUnPressedBetBtn() {
  for (const auto* blocks : {&m_aryBlockNum, &m_aryBlockCondition})
    for (const Ref<Object>& block : *blocks) block->setActive(false);
}

Routine RL_Result::showResult(int num) {
  RL_BetBtnHnd& straight = BetBtnMgr->spot(num);
  const Vec3 onTheChips{0, float(straight.betChipNum()) * RL_ChipPool::DEF_CHIP_HEIGHT, 0};
  m_flag->depth = straight.BaseDepth() + straight.betChipNum();
  straight.m_cbChipH = {this, &RL_Result::_chgFlagWithChip};
  co_await tween::move(m_flag->object(), m_aryBlockNum[size_t(num)]->pos() + onTheChips, 1).ease(Ease::Linear);
  showYellowBlock(num);
}

void RL_Result::showYellowBlock(int num) {
  m_aryBlockNum[size_t(num)]->setActive(true);
  for (const int area : roulette_table::checkCondition(num)) m_aryBlockCondition[size_t(area)]->setActive(true);
}

void RL_Result::_chgFlagWithChip() {
  m_flag->object().setPos(m_flag->object().pos() - Vec3{0, RL_ChipPool::DEF_CHIP_HEIGHT, 0});
}
