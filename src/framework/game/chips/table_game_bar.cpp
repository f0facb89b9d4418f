#include "framework/game/chips/table_game_bar.h"

#include "framework/game/bars/react.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(pX_TableGameBarManager)

pX_TableGameBar& pX_TableGameBar::Instance() {
  static pX_TableGameBar hub;
  return hub;
}

void pX_TableGameBarManager::SetChip(const std::vector<Chip>& chips) {
  if (chips.empty()) return;
  m_chips.insert(m_chips.end(), chips.begin(), chips.end());
  SetChipBtnActive(true);
  showChip();
}
void pX_TableGameBarManager::SetChip(const std::vector<UnitType>& units) {
  if (units.empty()) return;
  for (const UnitType& u : units) m_chips.push_back({.ChipCount = u.UnitCount, .ChipValue = u.UnitValue});
  SetUnitBtnActive(true);
  showUnit();
}

void pX_TableGameBarManager::next() { chipQueueNum = (chipQueueNum + 1) % m_chips.size(); }
void pX_TableGameBarManager::showChip() {
  const Chip& now = m_chips.at(chipQueueNum);
  const Ref<Object> picture = AllChip.at(size_t(now.ChipColor));
  picture->setActive(true);
  picture->first<Label>()->text = now.ChipCount;
}
void pX_TableGameBarManager::showUnit() {
  m_btnUnit->object().find("Label")->get<Label>()->text = m_chips.at(chipQueueNum).ChipCount;
}

void pX_TableGameBarManager::ChipChange() {
  if (m_chips.empty()) return;
  AllChip.at(size_t(m_chips[chipQueueNum].ChipColor))->setActive(false);
  next();
  showChip();
}
void pX_TableGameBarManager::ChipChangeUnit() {
  if (m_chips.empty()) return;
  next();
  showUnit();
}

int32_t pX_TableGameBarManager::value() const {
  const Chip& now = m_chips.at(chipQueueNum);
  int64_t shown = now.ChipValue;
  if (now.ChipValue == -1 && !text::parse(now.ChipCount, shown))
    throw Error("a chip without a value: " + now.ChipCount);
  return int32_t(shown);
}

void pX_TableGameBarManager::ConfirmOnClick() {
  pX_TableGameBar::Instance().ConfirmEvent(m_btnConfirm->object(), true);
  if (m_actConfirmClickEvent) m_actConfirmClickEvent();
}
void pX_TableGameBarManager::ChipOnClick() {
  ChipChange();
  pX_TableGameBar::Instance().ChipEvent(value());
}
void pX_TableGameBarManager::UnitOnClick() {
  ChipChangeUnit();
  pX_TableGameBar::Instance().UnitEvent(value());
}

void pX_TableGameBarManager::SetWinMoney(int32_t iMoney) { m_WinMoneyAnimation->SetTargetNumber(iMoney); }
void pX_TableGameBarManager::SetWinMoneyNow(int32_t iMoney) { m_WinMoneyAnimation->SetTargetNumberNow(iMoney); }
void pX_TableGameBarManager::SetWinMoneyRollingTime(double secs) { m_WinMoneyAnimation->SetRollingTime(secs); }

void pX_TableGameBarManager::SetAllBtnActive(bool isOpen) {
  for (const Ref<Button>& b :
       {m_btnConfirm, m_btnDouble, m_btnUndo, m_btnRebet, m_btnClear, m_btnChip, m_btnUnit, m_btnTake, m_btnOdds})
    b->object().setActive(isOpen);
  SetTakeLightBtnActive(isOpen);
}
void pX_TableGameBarManager::SetAllBtnDisable(bool isDisable) {
  for (const Ref<Button>& b :
       {m_btnConfirm, m_btnDouble, m_btnUndo, m_btnRebet, m_btnClear, m_btnTake, m_btnOdds, m_btnChip})
    lock(b, isDisable);
  SetTakeLightDisable(isDisable);
  lockUnit(isDisable, 0.5f);
}

void pX_TableGameBarManager::lock(const Ref<Button>& b, bool isLocked) { react(b, !isLocked); }

// The word on it has its own grey.
void pX_TableGameBarManager::lockUnit(bool isLocked, float grey) {
  m_btnUnit->interactable = !isLocked;
  const Color color = isLocked ? Color{grey, grey, grey, 1} : Color{};
  if (m_btnUnit->object().active()) m_btnUnit->object().find("Label")->get<Label>()->color = color;
}
